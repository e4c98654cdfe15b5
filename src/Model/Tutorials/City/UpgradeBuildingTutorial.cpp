/*
 * Has the player open the chosen community building and upgrade it, then shows a closing text.
 * Texts lead up to OpenBuilding, the building's popup leads to UpgradeBuilding, and the building's
 * own upgrade events lead to RewardText.
 */
#include "Model/Tutorials/City/UpgradeBuildingTutorial.h"

#include "Model/Core/GameState/GameState.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Buildings/HappinessBuilding.h"

namespace vtl {

bool UpgradeBuildingTutorial::HasMetSoftStartRequirements() const {
    const GameState& city = GetDependencies().state;
    return Tutorial::HasMetSoftStartRequirements() && city.GetHappiness() < city.GetHousing();
}

bool UpgradeBuildingTutorial::BuildingPredicate(const AnyBuilding& building) const {
    return dynamic_cast<const CommunityBuilding*>(&building) && building.IsAvailableForInteraction() &&
           building.CanUpgrade();
}

void UpgradeBuildingTutorial::FollowBuilding(AnyBuilding& building, Subscriptions& whileFollowed) {
    // The start of an upgrade is enough, so nobody has to wait for a timed one to end.
    const auto congratulate = [this] { SetCurrentState(TutorialState::RewardText); };
    whileFollowed.AddPlain(building.UpgradeStartedEvent, congratulate);
    whileFollowed.AddPlain(building.UpgradeFinishedEvent, congratulate);
}

void UpgradeBuildingTutorial::TextDismissed() {
    if (!IsIn(TutorialState::OpenBuilding)) {
        AdvanceOrFinishAfter(TutorialState::RewardText);
    }
}

void UpgradeBuildingTutorial::OnPopupOpened(const PopupRequest& request) {
    const auto* built = dynamic_cast<const BuiltBuildingPopupRequest*>(&request);
    if (built && built->GetBuilding().get() == GetBuilding() && GetCurrentState() <= TutorialState::OpenBuilding) {
        // Closing the popup without upgrading returns to OpenBuilding, so opening it again passes
        // through here once more.
        GiveWhatIsMissing(GetBuilding()->GetTimedUpgradeCost());
        SetCurrentState(TutorialState::UpgradeBuilding);
    }
}

void UpgradeBuildingTutorial::OnPopupClosed(const PopupRequest& request) {
    // RewardText lies beyond this range, so closing the popup after the upgrade has started does
    // not undo the step.
    if (IsRequest<BuiltBuildingPopupRequest>(request) && GetCurrentState() <= TutorialState::UpgradeBuilding) {
        SetCurrentState(TutorialState::OpenBuilding);
    }
}

} // namespace vtl
