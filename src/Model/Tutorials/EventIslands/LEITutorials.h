#pragma once

#include "Foundation/Grid/GridArea.h"
#include "Model/Tutorials/EventIslands/EventIslandTutorial.h"

namespace vtl {

class AnyBuilding;

ENUM(LEIIntroTutorialState, None, WelcomeText, GoalText, TemporaryIslandText, StartFromScratchText, XpLevelText,
     SupplyBuildings, OpenWarehouse, InvestText, OpenLockedBuilding, ActivateBuilding, OpenLeaderboard, CurrentRankText,
     ShowLeaderboardInfo, LeaderboardRewardsText, MoveToStartExpansion, GoodLuckText)

// Shows the player around the island of a leaderboard event, and who else plays for what.
class LEIIntroTutorial : public StateTutorial<LEIIntroTutorialState, EventIslandTutorial> {
public:
    explicit LEIIntroTutorial(const TutorialSetup& setup)
        : StateTutorial(setup, GameContext::LeaderboardEventIslandEvent) {}

    const GridArea& GetFirstExpansionBlock() const { return _firstExpansionBlock; }
    AnyBuilding* GetLockedBuilding() const { return _lockedBuilding.Get(); } // without one its steps are left out

    void TextDismissed() override;
    void CameraMovedToStartExpansion();

    bool CanInteractWithGrid() const override { return true; }
    bool CanInteractWithBuilding(IGridObject& object) const override;

protected:
    bool HasMetHardStartRequirements() override;
    void OnPopupOpened(const PopupRequest& request) override;
    void OnPopupClosed(const PopupRequest& request) override;

private:
    void GoOn();

    GridArea _firstExpansionBlock;
    engine::Ref<AnyBuilding> _lockedBuilding;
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
