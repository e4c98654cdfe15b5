/*
 * Lets at most one drawing process run for an island and tells others when it starts and ends.
 * StartProcess returns the running one, or makes a new one, gives it an allowed road type,
 * announces it and then asks for the selection popup. When the process finishes, the builder lets
 * go of it and passes its result on.
 */
#include "Model/World/Roads/RoadBuilder.h"

#include "Definitions/Buildings/IBuildingPropertiesList.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Roads/RoadsManager.h"
#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Roads/RoadSelectionPopupRequest.h"
#include "Model/World/Roads/RoadsGrid.h"

#include <utility>

namespace vtl {

RoadBuilder::RoadBuilder(BuildableIsland& island, PopupManager& popups, const RoadsManager& roads,
                         const IBuildingPropertiesList& buildings)
    : _island(island),
      _popups(popups),
      _roads(roads),
      _buildings(buildings) {}

std::shared_ptr<RoadBuilderProcess> RoadBuilder::StartProcess(RoadType roadType,
                                                              std::shared_ptr<const AnyBuilding> target) {
    if (_currentProcess) {
        return _currentProcess;
    }
    auto process = std::make_shared<RoadBuilderProcess>(_island, _buildings.GetRoadProperties(), std::move(target));
    _currentProcess = process;
    process->FinishedEvent.Subscribe(this, &RoadBuilder::OnProcessFinished);
    process->SetRoadType(EvaluateRoadType(roadType));
    ProcessStartedEvent.Raise(process);
    _popups.RequestSinglePopup(std::make_shared<RoadSelectionPopupRequest>(process, roadType));
    return process;
}

RoadType RoadBuilder::EvaluateRoadType(RoadType roadType) const {
    auto roads = _roads.GetSortedRoads(_island.GetGameContext());
    // This list is a local copy, so dropping the locked roads leaves the manager's list as it is.
    // Their order stays, so front() below is the first unlocked road.
    std::erase_if(roads, [](const RoadUnlockStatus* road) { return !road->levelRequirement.IsUnlocked(); });
    if (std::ranges::find(roads, roadType, &RoadUnlockStatus::roadType) != roads.end()) {
        return roadType;
    }
    return roads.empty() ? RoadType::None : roads.front()->roadType;
}

void RoadBuilder::OnProcessFinished(const RoadBuilderResult& result) {
    _currentProcess->FinishedEvent.Unsubscribe(this, &RoadBuilder::OnProcessFinished);
    // Cleared before the events, so a handler that calls StartProcess gets a new process and not
    // the finished one.
    _currentProcess = nullptr;
    RoadsAppliedEvent.Raise(result);
    ProcessEndedEvent.Raise();
}

} // namespace vtl
