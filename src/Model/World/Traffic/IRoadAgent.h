#pragma once

#include <memory>
#include <vector>

namespace vtl {

struct RoadAgentProperties;

// A walker or a section of a train: what the camera can follow.
class IRoadAgent {
public:
    virtual ~IRoadAgent() = default;
};

// One of those that a building brings into the city.
struct RoadAgentReservation {
    const RoadAgentProperties& properties;
    std::shared_ptr<IRoadAgent> roadAgent = {}; // null while it isn't under way
};

using RoadAgentReservations = std::vector<std::shared_ptr<const RoadAgentReservation>>;

} // namespace vtl
