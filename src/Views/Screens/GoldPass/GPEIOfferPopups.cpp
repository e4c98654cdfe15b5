/*
 * Fills the three popups that sell something on the reward track: the pass while the event runs,
 * the pass after its end, and the skip of a single milestone. The opening method of each sets the
 * texts and adds a frame for each reward on offer. The skip popup also follows the track's
 * progress while it is open, and shows its price again or closes when points land. Its purchase
 * then goes one of two ways, depending on whether the event is still active.
 */
#include "Views/Screens/GoldPass/GPEIOfferPopups.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Views/Screens/EventIslands/EventIslandHUDView.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"

namespace vtl {

void GPEIGoldPassPopup::OnPopupOpen(GPEIGoldPassPopupRequest&) {
    using Localization::Format, Localization::Key;
    const GPEIGoldPassInfoProperties& info = GetEvent().GetProperties().goldPassInfo;
    const LocalizedString pass = GetEvent().GetGoldPassName();
    ShowTexts(pass, Format(Key("get_the_0_unlock_premium_rewards"), {pass}));
    // The frame is switched off when there is no final reward, and an image is made only for a
    // reward that isn't empty.
    _finalReward->GetObject().SetActive(!info.finalReward.IsEmpty());
    if (!info.finalReward.IsEmpty()) {
        _finalReward->Initialize(GetGPEIRewardImage(info.finalReward), *GetEvent().GetAssets(), true,
                                 GetPopupManager());
    }
    for (const Reward& reward : info.rewards) {
        AddReward(GetGPEIRewardImage(reward));
    }
}

void GPEILastChancePopup::OnPopupOpen(GPEILastChancePopupRequest&) {
    using namespace Localization;
    // The body is two sentences on separate lines, the first with the event's title and the second
    // with the name of the pass.
    ShowTexts(Key("gpei_last_chance"),
              Concat({Format(Key("event_x_has_wrapped_up_still_time"), {GetEvent().GetTitle()}), LiteralNewLine(),
                      Format(Key("buy_x_collect_bonus_rewards_instantly"), {GetEvent().GetGoldPassName()})}));
    _currencyView->Initialize(GetTrack().GetCurrencyType());
    // What goes with the island is worth no money any more.
    for (const auto& reward :
         GetGPEIRewardImages(GetEvent().WithoutWorthlessThings(GetTrack().GetTotalPendingGoldPassReward()))) {
        AddReward(reward);
    }
}

void GPEISkipMilestonePopup::OnPopupOpen(GPEISkipMilestonePopupRequest& request) {
    _goldBar->Initialize(CurrencyType::Gold, GetGame().Get<Balance>(),
                         EventIslandOpenShopButtonBehaviour(GetEvent(), GetPopupManager()));
    _buyMoreGoldButton->SetActive(GetEvent().IsActive());
    // The finder is initialized before the gold bar is registered with it, and both are let go
    // again in OnPopupClosed.
    _targetFinder->Initialize();
    _targetFinder->RegisterDynamicCurrencyAnimationTarget(*_goldBar);
    // The free reward comes first in the row. One that isn't owed, or whose worth is empty, gets
    // no frame, and NeedsGoldPass picks the frame of the others.
    for (const auto* reward : {&request.milestone.GetFreePassReward(), &request.milestone.GetGoldPassReward()}) {
        if (const Reward worth = GetTrack().GetWorthOf(*reward); reward->IsOwed() && !worth.IsEmpty()) {
            AddReward(GetGPEIRewardImage(worth), reward->NeedsGoldPass());
        }
    }
    // Points can still land while the popup is open, and each change shows a new price or closes
    // it.
    _whileOpen.Add(GetTrack().ProgressChangedEvent, [this] { ShowPrice(); });
    ShowPrice(); // last: it closes the popup if the points have come meanwhile
}

void GPEISkipMilestonePopup::ShowPrice() {
    using namespace Localization;
    const GPEIMilestone& milestone = GetRequest().milestone;
    // Closing returns before the subtraction below, so no price is shown for a milestone that is
    // already reached. For one at 300 with 260 points, 40 are missing.
    if (milestone.IsReached()) {
        return ClosePopup();
    }
    const Currency missing(GetTrack().GetCurrencyType(),
                           milestone.GetMilestoneAmount() - GetTrack().GetProgressAmount());
    if (GetEvent().IsActive()) {
        ShowTexts(Key("gpei_skip_ahead"),
                  Format(Key("gpei_skip_body"),
                         {Integer(missing.GetValue()), CurrencySpriteAssetCollection::GetLocalization(missing)}));
    } else {
        ShowTexts(Key("gpei_last_chance"), Key("gpei_last_chance_body"));
    }
    _buyButton->Initialize(GetTrack().GetCurrentMilestoneSkipCost());
}

void GPEISkipMilestonePopup::OnPurchaseClicked() {
    // The track skips whatever milestone is current, not the one in the request. If the two
    // differ, or the popup is already closing, the click is dropped so that it can't buy something
    // other than what is shown.
    if (IsClosing() || GetTrack().GetCurrentMilestone() != &GetRequest().milestone) {
        return;
    }
    // The points of a skip close the popup by themselves.
    GetEvent().IsActive() ? GetTrack().SkipCurrentMilestone() : GetTrack().CollectLastChanceReward(GetCloser());
}

void GPEISkipMilestonePopup::OnPopupClosed() {
    _targetFinder->Deinitialize();
    _goldBar->Deinitialize();
}

} // namespace vtl
