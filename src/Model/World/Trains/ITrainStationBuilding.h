#pragma once

#include <memory>
#include <string>

namespace vtl {

class RailroadRegistration;
class TimingProcess;
class TrainRegistration;
class TrainRoute;
struct TrainStationBuildingProperties;

// A station as its train and its route know it, in the player's city or in one that is visited.
class ITrainStationBuilding {
public:
    virtual ~ITrainStationBuilding() = default;

    virtual const TrainStationBuildingProperties& GetStationProperties() const = 0;
    virtual const std::string& GetStationIdentifier() const = 0; // the same for all its life
    virtual int GetWagonCount() const = 0;

    // Each may be null.
    virtual const RailroadRegistration* GetRailroadRegistration() const = 0;
    virtual const std::shared_ptr<TrainRegistration>& GetTrainRegistration() const = 0;
    virtual const TrainRoute* GetTrainRoute() const = 0;
    virtual const TimingProcess* GetTravelProcess() const = 0; // the train makes one round in that time

    int GetMaxWagonCount() const;
    int GetTrackLength() const; // 0 without a route
    int GetTrainLength() const; // in sections
};

} // namespace vtl
