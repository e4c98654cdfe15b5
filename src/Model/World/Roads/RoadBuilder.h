#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Grid/GridArea.h"
#include "Model/World/Roads/RoadBuilderResult.h"

#include <memory>

namespace vtl {

class AnyBuilding;
class BuildableIsland;
class IBuildingPropertiesList;
class PopupManager;
class RoadBuilderProcess;
class RoadsManager;

// Opens and closes the mode in which the player draws the roads of one island.
class RoadBuilder : public engine::Subscriber {
public:
    RoadBuilder(BuildableIsland& island, PopupManager& popups, const RoadsManager& roads,
                const IBuildingPropertiesList& buildings);

    engine::Event<const std::shared_ptr<RoadBuilderProcess>&> ProcessStartedEvent;
    engine::Event<const RoadBuilderResult&> RoadsAppliedEvent; // with nothing in it if the player gave up
    engine::Event<> ProcessEndedEvent;

    // One that is running already goes on as it is. If a building is the target, no other hides the ground meanwhile.
    std::shared_ptr<RoadBuilderProcess> StartProcess(RoadType roadType,
                                                     std::shared_ptr<const AnyBuilding> target = nullptr);
    const std::shared_ptr<RoadBuilderProcess>& GetCurrentProcess() const { return _currentProcess; } // may be null

    // That kind if the player may build it here, or else the first that is allowed.
    RoadType EvaluateRoadType(RoadType roadType) const;

private:
    void OnProcessFinished(const RoadBuilderResult& result);

    BuildableIsland& _island;
    PopupManager& _popups;
    const RoadsManager& _roads;
    const IBuildingPropertiesList& _buildings;
    std::shared_ptr<RoadBuilderProcess> _currentProcess;
};

} // namespace vtl
