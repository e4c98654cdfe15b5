/*
 * Follows a building under construction and derives the step from its state alone, both at the
 * beginning and after each change or replacement. It finishes once the building is in its normal
 * state.
 */
#include "Model/Tutorials/FirstMinutes/FinishConstructionTutorial.h"

#include "Model/World/Buildings/AnyBuilding.h"

namespace vtl {

bool FinishConstructionTutorial::BuildingPredicate(const AnyBuilding& building) const {
    return building.GetState() == BuildingState::Constructing ||
           building.GetState() == BuildingState::WaitingForConstructionFinish;
}

void FinishConstructionTutorial::FollowBuilding(AnyBuilding& building, Subscriptions& whileFollowed) {
    whileFollowed.AddPlain(building.StateChangedEvent, [this] { UpdateState(); });
}

void FinishConstructionTutorial::UpdateState() {
    const BuildingState state = GetBuilding()->GetState();
    if (state == BuildingState::Normal) {
        Finish();
    } else {
        // Any state other than Normal and WaitingForConstructionFinish counts as still waiting.
        SetCurrentState(state == BuildingState::WaitingForConstructionFinish ? TutorialState::TapBuilding
                                                                             : TutorialState::WaitForConstruction);
    }
}

} // namespace vtl
