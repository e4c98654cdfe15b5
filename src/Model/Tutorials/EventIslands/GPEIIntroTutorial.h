#pragma once

#include "Model/Tutorials/EventIslands/EventIslandTour.h"

namespace vtl {

class ExpansionChest;
class GPEIRewardTrack;

ENUM(GPEIIntroTutorialState, None, WelcomeText, TemporaryIslandText, StartFromScratchText, OpenRewardTrackPopup,
     LotsOfRewardsText, UnlockRewardsText, GiftText, CollectGift, OpenGoldPassInfoPopup, OpenShopPopup,
     ShopConstructionRewardText, IslandText, PreBuiltBuilding, PreBuiltConstructionRewardText, ExpansionChest,
     MoveToStartExpansion, OutroText)

// Shows the reward track with its first gift, the pass, the shop, and what waits on the rest of the island.
class GPEIIntroTutorial : public EventIslandTour<GPEIIntroTutorialState> {
public:
    explicit GPEIIntroTutorial(const TutorialSetup& setup)
        : EventIslandTour(setup, GameContext::GoldPassEventIslandEvent) {}

    // While it runs. The states of a building or a chest that the island lacks are left out.
    const ExpansionChest* GetExpansionChest() const { return _expansionChest.Get(); }

    void TextDismissed() override;

    bool CanInteractWithGrid() const override { return true; }
    bool CanInteractWithBuilding(IGridObject& object) const override;

protected:
    bool HasMetHardStartRequirements() override;
    void OnBegin() override;
    void OnPopupOpened(const PopupRequest& request) override;
    void OnPopupClosed(const PopupRequest& request) override;

private:
    GPEIRewardTrack& GetRewardTrack() const;
    TutorialState GetNextState() const;
    void GoOnWithoutPopups(TutorialState state);
    void LeaveGift();

    engine::Ref<ExpansionChest> _expansionChest;
};

} // namespace vtl
