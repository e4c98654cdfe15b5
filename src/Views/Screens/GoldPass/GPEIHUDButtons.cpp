/*
 * Shows the Gold Pass and its reward track on HUD buttons. Buying the pass changes the look of the
 * event button and of the styled buttons through GoldPassPurchasedEvent. The reward track button
 * keeps its own count of passed milestones and its own fill, which trail the model: OnUpdate moves
 * them on as points land, one milestone at a time. The badge counts rewards by what the ring has
 * shown, so the two agree.
 */
#include "Views/Screens/GoldPass/GPEIHUDButtons.h"

#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"
#include "Views/UI/Flights/Flights.h"
#include "Views/UI/HUD/CurrencyAnimationTarget.h"
#include "Views/World/HUD/HUDBase.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace vtl {

void GoldPassEventIslandEventButton::InitializeEvent(EventIslandEventBase& event) {
    EventIslandEventButton::InitializeEvent(event);
    // This button is for Gold Pass events: with another kind the cast throws std::bad_cast.
    auto& mode = dynamic_cast<GoldPassEventIslandEvent&>(event);
    _whileShown.Add(mode.GetRewardTrack().GoldPassPurchasedEvent, [this, &mode] { ShowPass(mode); });
    ShowPass(mode);
}

void GoldPassEventIslandEventButton::ShowPass(GoldPassEventIslandEvent& event) {
    const bool hasPass = event.GetRewardTrack().HasPurchasedGoldPass();
    SetButtonSprite(hasPass ? event.GetAssets()->hudButtonGoldPass : event.GetAssets()->hudButton);
    _shine->SetActive(hasPass);
}

void GPEIHUDButtonBGStyler::Initialize(GPEIRewardTrack& track) {
    // The style is applied once, now or at the purchase. A track that already has the pass needs
    // no subscription.
    if (track.HasPurchasedGoldPass()) {
        ApplyStyle();
    } else {
        track.GoldPassPurchasedEvent.Subscribe(this, &GPEIHUDButtonBGStyler::ApplyStyle);
    }
}

void GPEIHUDButtonBGStyler::ApplyStyle() {
    engine::Ref<VTLButton>(GetObject().GetComponent<VTLButton>())->SetStyle(_activeButtonStyle);
}

void GPEIRewardTrackHUDButton::OnInitialized() {
    _track = &GetEvent<GoldPassEventIslandEvent>().GetRewardTrack();
    const GPEIMilestone* current = _track->GetCurrentMilestone();
    // With milestone 3 current, three are passed and the ring starts at the progress towards it.
    // With none current all are passed, the ring is full and OnUpdate has nothing more to do.
    _passedMilestones = current ? std::size_t(current->GetIndex()) : _track->GetMilestones().size();
    _fill = current ? _track->GetProgressPercent(*current) : 1;
    _radial->SetFillAmount(_fill);
    Get<CurrencyIconView>().Initialize(_track->GetCurrencyType());
    GetHUD().GetTargetFinder().RegisterDynamicCurrencyAnimationTarget(_track->GetCurrencyType(),
                                                                      Get<CurrencyAnimationTarget>());
    _track->MilestoneIsCollectedChangedEvent.Subscribe(this, [this](const auto&...) { UpdateBadge(); });
    _track->GoldPassPurchasedEvent.Subscribe(this, &GPEIRewardTrackHUDButton::UpdateBadge);
    GetEvent().GetLevelRequirement().UnlockedEvent.Subscribe(this, [this](const auto&...) { UpdateBadge(); });
    UpdateBadge();
    // The stylers are looked for in the whole HUD, so other buttons change their style with the
    // pass too.
    std::vector<GPEIHUDButtonBGStyler*> stylers;
    GetHUD().GetObject().CollectComponents(stylers);
    for (GPEIHUDButtonBGStyler* styler : stylers) {
        styler->Initialize(*_track);
    }
}

void GPEIRewardTrackHUDButton::OnUpdate() {
    // Waits for a running animation, so that fills and milestones play one after another. The
    // check for the last milestone also keeps the index below within the list.
    if (!_track || _passedMilestones == _track->GetMilestones().size() || _numberTweener->IsTweening() ||
        _milestoneReachedTweener->IsPlaying()) {
        return;
    }
    // Points still flying are already in the model but not yet on the button. With 120 in the
    // model and 20 under way, the ring goes by 100.
    const std::int64_t landed =
        _track->GetProgressAmount() - Flights::Get().GetAmountUnderWay(_track->GetCurrencyType());
    const float goal = _track->GetProgressPercent(*_track->GetMilestones()[_passedMilestones], landed);
    if (goal > _fill) {
        // _fill takes the goal at once while the tween starts from the old value. From 0.4 to 0.7,
        // say, the next comparison after the tween is against 0.7.
        _numberTweener->StartTweening(
            engine::Decimal(std::exchange(_fill, goal)), engine::Decimal(goal),
            {this, [this](const engine::Decimal& fill) { _radial->SetFillAmount(fill.ToFloat()); }});
    } else if (_fill < 1) {
        // Draws the ring empty after a milestone: _fill was set to 0 there, but the ring stayed
        // full while the animation played.
        _radial->SetFillAmount(_fill);
    } else {
        // The ring is full, so the milestone counts as passed. The next one starts from 0, and if
        // the points reach beyond it too, the same steps repeat after the animation.
        ++_passedMilestones;
        _fill = 0;
        _milestoneReachedTweener->PlayFromStart();
        UpdateBadge();
    }
}

void GPEIRewardTrackHUDButton::UpdateBadge() {
    int count = 0;
    // Rewards of a milestone that the ring hasn't reached yet are left out, even if the model
    // already has it.
    for (std::size_t index = 0; index < _passedMilestones; ++index) {
        count += _track->GetMilestones()[index]->GetPendingRewardCount();
    }
    _countBadge->SetAmount(count);
    // Draws attention to the pass when the player doesn't own it and has no free rewards left to
    // collect.
    _exclamationBadge->SetActive(!_track->HasPurchasedGoldPass() && _track->HasCollectedAllFreePassRewards());
}

void GPEIRewardTrackHUDButton::OnClicked() {
    GetEvent<GoldPassEventIslandEvent>().TryOpenRewardTrackPopup();
}

} // namespace vtl
