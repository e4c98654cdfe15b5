/*
 * Leads the player through the reward track, the pass, the shop and the locked parts of the island
 * as a chain of states in the order of their enum. Dismissed texts, opened or closed popups and a
 * collected milestone move the state on, while closing the reward track too early moves it back to
 * the step that opens it. The start check stores the locked building and the chest, and
 * GetNextState uses them to leave out steps that have nothing to show.
 */
#include "Model/Tutorials/EventIslands/GPEIIntroTutorial.h"

#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/EventIslands/Events/EventIslandPopupRequests.h"
#include "Model/EventIslands/GoldPass/GPEIPopupRequests.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Tiles/ExpansionChest.h"

namespace vtl {
namespace {

bool HidesBuildings(ExpansionBlock& block) {
    // A block may have no chest, so the pointer is tested before its rewards are read.
    const ExpansionChest* chest = block.GetChest();
    return !block.IsUnlocked() && chest && !chest->GetExpansionChestProperties().buildingRewards.empty();
}

} // namespace

bool GPEIIntroTutorial::HasMetHardStartRequirements() {
    // The tour's check comes first because the island is used without a null test after it. A
    // missing chest doesn't prevent the start; it clears what an earlier attempt may have stored,
    // and the chest's step is then skipped.
    if (!EventIslandTour::HasMetHardStartRequirements()) {
        return false;
    }
    const auto landWithChests = GetCurrentIsland()->GetExpansionManager().FindExpansionBlocks(HidesBuildings);
    _expansionChest = landWithChests.empty() ? nullptr : landWithChests.front()->GetChest();
    return true;
}

GPEIRewardTrack& GPEIIntroTutorial::GetRewardTrack() const {
    // Needs a current event of this type: the cast to a reference throws std::bad_cast on another.
    return dynamic_cast<GoldPassEventIslandEvent&>(*GetCurrentEvent()).GetRewardTrack();
}

void GPEIIntroTutorial::OnBegin() {
    _whileRunning.AddPlain(GetRewardTrack().MilestoneIsCollectedChangedEvent, [this] {
        // A gift collected early, say in LotsOfRewardsText, skips the remaining texts about it. In
        // later states the event is ignored, or it would throw the player back to the pass.
        if (GetCurrentState() <= TutorialState::CollectGift) {
            LeaveGift();
        }
    });
    SetCurrentState(TutorialState::WelcomeText);
}

bool GPEIIntroTutorial::CanInteractWithBuilding(IGridObject& object) const {
    return (IsIn(TutorialState::PreBuiltBuilding) && &object == GetLockedBuilding()) ||
           (IsIn(TutorialState::ExpansionChest) && &object == GetExpansionChest());
}

GPEIIntroTutorialState GPEIIntroTutorial::GetNextState() const {
    const auto isLeftOut = [this](TutorialState state) {
        switch (state) {
        case TutorialState::IslandText:
            return !GetLockedBuilding() && !_expansionChest;
        case TutorialState::PreBuiltBuilding:
        case TutorialState::PreBuiltConstructionRewardText:
            return !GetLockedBuilding();
        case TutorialState::ExpansionChest:
            return !_expansionChest;
        default:
            return false;
        }
    };
    // From ShopConstructionRewardText, an island with a chest but no locked building goes to
    // IslandText and then to ExpansionChest, and one with neither goes straight to
    // MoveToStartExpansion. The loop ends because no state after ExpansionChest is left out.
    int step = GetStep() + 1;
    while (isLeftOut(TutorialState(step))) {
        ++step;
    }
    return TutorialState(step);
}

// The state first, so that the closing popups find a later one.
void GPEIIntroTutorial::GoOnWithoutPopups(TutorialState state) {
    SetCurrentState(state);
    GetDependencies().popups.CloseAllPopups(false);
}

void GPEIIntroTutorial::LeaveGift() {
    // An owner of the pass skips its step, and the popups close to clear the way to the shop. For
    // others they stay open, since the pass is shown next.
    GetRewardTrack().HasPurchasedGoldPass() ? GoOnWithoutPopups(TutorialState::OpenShopPopup)
                                            : SetCurrentState(TutorialState::OpenGoldPassInfoPopup);
}

void GPEIIntroTutorial::TextDismissed() {
    switch (GetCurrentState()) {
    case TutorialState::WelcomeText:
    case TutorialState::TemporaryIslandText:
    case TutorialState::StartFromScratchText:
    case TutorialState::LotsOfRewardsText:
    case TutorialState::GiftText:
    case TutorialState::IslandText:
        return SetCurrentState(GetNextState());
    case TutorialState::UnlockRewardsText:
        // With nothing to collect from the first milestone, CollectGift would wait in vain, so the
        // gift's steps are passed over.
        return GetRewardTrack().GetMilestones().front()->GetFreePassReward().CanCollect() ? Advance() : LeaveGift();
    case TutorialState::ShopConstructionRewardText:
    case TutorialState::PreBuiltConstructionRewardText:
        return GoOnWithoutPopups(GetNextState());
    case TutorialState::OutroText:
        return Finish();
    default:
        return;
    }
}

void GPEIIntroTutorial::OnPopupOpened(const PopupRequest& request) {
    const auto* about = dynamic_cast<const BuildingPopupRequest*>(&request);
    if ((IsIn(TutorialState::OpenRewardTrackPopup) && IsRequest<GPEIRewardTrackPopupRequest>(request)) ||
        (IsIn(TutorialState::OpenShopPopup) && IsRequest<EventIslandShopPopupRequest>(request)) ||
        (IsIn(TutorialState::PreBuiltBuilding) && about && about->GetBuilding().get() == GetLockedBuilding())) {
        Advance();
    }
}

void GPEIIntroTutorial::OnPopupClosed(const PopupRequest& request) {
    using State = TutorialState;
    // Closing the reward track anywhere in this range, even in GiftText, starts its part over.
    if (IsBetween(State::OpenRewardTrackPopup, State::OpenGoldPassInfoPopup) &&
        IsRequest<GPEIRewardTrackPopupRequest>(request)) {
        SetCurrentState(State::OpenRewardTrackPopup);
    } else if (IsIn(State::OpenGoldPassInfoPopup) && IsRequest<GPEIGoldPassPopupRequest>(request)) {
        // A buyer stays to see the locks open.
        GetRewardTrack().HasPurchasedGoldPass() ? Advance() : GoOnWithoutPopups(State::OpenShopPopup);
    } else if ((IsIn(State::ShopConstructionRewardText) && IsRequest<EventIslandShopPopupRequest>(request)) ||
               (IsIn(State::PreBuiltConstructionRewardText) && IsRequest<BuildingPopupRequest>(request)) ||
               (IsIn(State::ExpansionChest) && IsRequest<ExpansionChestPreviewPopupRequest>(request))) {
        // Closing the popup by hand leads to the same state as dismissing the text would.
        SetCurrentState(GetNextState());
    }
}

} // namespace vtl
