#pragma once

#include "Model/Tutorials/EventIslands/EventIslandTour.h"

namespace vtl {

ENUM(LEIIntroTutorialState, None, WelcomeText, GoalText, TemporaryIslandText, StartFromScratchText, XpLevelText,
     SupplyBuildings, OpenWarehouse, InvestText, OpenLockedBuilding, ActivateBuilding, OpenLeaderboard, CurrentRankText,
     ShowLeaderboardInfo, LeaderboardRewardsText, MoveToStartExpansion, GoodLuckText)

// Shows the player around the island of a leaderboard event, and who else plays for what.
class LEIIntroTutorial : public EventIslandTour<LEIIntroTutorialState> {
public:
    explicit LEIIntroTutorial(const TutorialSetup& setup)
        : EventIslandTour(setup, GameContext::LeaderboardEventIslandEvent) {}

    void TextDismissed() override;

    bool CanInteractWithGrid() const override { return true; }
    bool CanInteractWithBuilding(IGridObject& object) const override;

protected:
    void OnPopupOpened(const PopupRequest& request) override;
    void OnPopupClosed(const PopupRequest& request) override;

private:
    void GoOn(); // without a locked building its steps are left out
};

ENUM(LEICurrencyConversionTutorialState, None, OpenBuilding, ShowConversion)

// Shows where points are made, as soon as the player can afford some.
class LEICurrencyConversionTutorial : public StateTutorial<LEICurrencyConversionTutorialState, EventIslandTutorial> {
public:
    explicit LEICurrencyConversionTutorial(const TutorialSetup& setup)
        : StateTutorial(setup, GameContext::LeaderboardEventIslandEvent) {}

    AnyBuilding& GetCurrencyConversionBuilding() const { return *_building; } // while it runs

    void TextDismissed() override;

    bool CanInteractWithGrid() const override { return true; }
    bool CanInteractWithBuilding(IGridObject& object) const override;

protected:
    bool HasMetHardStartRequirements() override;
    void OnIslandOpened(BuildableIsland& island) override;
    void OnPopupOpened(const PopupRequest& request) override;
    void OnPopupClosed(const PopupRequest& request) override;

private:
    engine::Ref<AnyBuilding> _building;
};

} // namespace vtl
