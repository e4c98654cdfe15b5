/*
 * Declares a tutorial that adds its own states, start condition and upgrade events to the handling
 * of one building in its base.
 */
#pragma once

#include "Model/Tutorials/BuildingTutorial.h"

namespace vtl {

// The order matters: popups are handled by comparing states with <=, so RewardText must stay
// behind UpgradeBuilding.
ENUM(UpgradeBuildingTutorialState, None, WelcomeText, HappinessText, BuildOrUpgradeText, OpenBuilding, UpgradeBuilding,
     RewardText)

// When the city has more homes than happiness: the player upgrades a community building.
class UpgradeBuildingTutorial : public StateTutorial<UpgradeBuildingTutorialState, BuildingTutorial> {
public:
    using StateTutorial::StateTutorial;
    void TextDismissed() override;

protected:
    bool HasMetSoftStartRequirements() const override;
    bool BuildingPredicate(const AnyBuilding& building) const override;
    bool CanInteractWithBuildings() const override { return IsIn(TutorialState::OpenBuilding); }
    void FollowBuilding(AnyBuilding& building, Subscriptions& whileFollowed) override;
    void OnPopupOpened(const PopupRequest& request) override;
    void OnPopupClosed(const PopupRequest& request) override;
};

} // namespace vtl
