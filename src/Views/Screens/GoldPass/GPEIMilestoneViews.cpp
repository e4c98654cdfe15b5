/*
 * Drives the milestone pieces of the reward track: the part of the bar that belongs to each
 * milestone, its skip and last chance buttons, and the rewards hanging on it. Initialize stores
 * the model pointers and ends in UpdateProgress, which is also the refresh for every later change.
 * The base view owns the bar and the buttons, while the two derived views fill in their rewards
 * through OnInitialized, UpdateVisuals and MakeRoomForLastChance. A refresh puts the last chance
 * look away, so ToggleLastChanceBar has to be called after it to bring that look back.
 */
#include "Views/Screens/GoldPass/GPEIMilestoneViews.h"

#include "Definitions/Rewards/BuildingReward.h"
#include "Engine/Interface/RebuildRegistry.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/EventIslands/GoldPass/GPEIPopupRequests.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"

#include <algorithm>
#include <utility>

namespace vtl {

void GPEIMilestoneBaseView::Initialize(GoldPassEventIslandEvent& event, GPEIMilestone& milestone,
                                       PopupManager& popups) {
    // The pointers come first, because GetTrack reaches the track through _milestone and the
    // segment's setup below already needs it. OnInitialized must run before UpdateProgress, whose
    // UpdateVisuals works on the views set up there.
    _event = &event;
    _milestone = &milestone;
    _popups = &popups;
    _segment->Initialize({.from = GetTrack().GetAmountBefore(milestone),
                          .amount = milestone.GetMilestoneAmount(),
                          .currency = GetTrack().GetCurrencyType(),
                          .isFirst = milestone.GetIndex() == 0,
                          .isLast = &milestone == GetTrack().GetMilestones().back().get()});
    OnInitialized();
    UpdateProgress();
}

void GPEIMilestoneBaseView::UpdateProgress() {
    _segment->ShowProgress(GetShownAmount(), GetTrack().GetProgressAmount());
    // Skipping ahead is offered on one milestone at a time: the track's current one, while the
    // event is active and the cost is valid.
    _skipAheadButton->SetActive(_event->IsActive() && GetTrack().GetCurrentMilestone() == _milestone &&
                                _milestone->GetSkipCost().IsValid());
    // From here the last chance look is undone without asking whether it was on, so a plain
    // refresh leaves neither button nor extra width behind.
    _lastChanceButton->GetObject().SetActive(false);
    _lastChanceBarTweener->StopAndReset(true);
    MakeRoomForLastChance(false);
    UpdateVisuals();
}

engine::Routine GPEIMilestoneBaseView::AnimateProgressRoutine() {
    // The segment gets the track's SetProgressShown to report to. The refresh afterwards reads the
    // shown amount anew, so the bar rests on what the track has noted by then.
    co_yield _segment->AnimateProgress(GetShownAmount(), GetTrack().GetProgressAmount(),
                                       {&GetTrack(), &GPEIRewardTrack::SetProgressShown});
    UpdateProgress();
}

void GPEIMilestoneBaseView::ToggleLastChanceBar(bool active) {
    // The refresh first takes back any earlier last chance look, so calling this twice with true
    // doesn't widen the view twice.
    UpdateProgress();
    if (active) {
        _lastChanceButton->GetObject().SetActive(true);
        _lastChanceButton->Initialize(GetTrack().GetCurrentMilestoneSkipCost());
        _segment->ShowWayToGo();
        _lastChanceBarTweener->PlayFromStart();
        MakeRoomForLastChance(true);
    }
}

void GPEIMilestoneBaseView::OnSkipClicked() {
    // A milestone with no free reward gives a player without the pass nothing, so the pass is
    // offered in place of the skip.
    if (_milestone->GetFreePassReward().GetReward().IsEmpty() && !GetTrack().HasPurchasedGoldPass()) {
        _event->TryOpenGoldPassPopup(); // without it there would be nothing to get
    } else {
        _popups->RequestInActiveSequence(std::make_shared<GPEISkipMilestonePopupRequest>(*_event, *_milestone));
    }
}

void GPEIMilestoneView::OnInitialized() {
    _goldReward->Initialize(GetEvent(), GetMilestone(), GetMilestone().GetGoldPassReward(), GetPopupManager());
    _freeReward->Initialize(GetEvent(), GetMilestone(), GetMilestone().GetFreePassReward(), GetPopupManager());
}

void GPEIMilestoneView::UpdateVisuals() {
    _goldReward->UpdateContents();
    _freeReward->UpdateContents();
}

void GPEIEndMilestoneView::VisitFields(engine::FieldBinder& binder) {
    GPEIMilestoneBaseView::VisitFields(binder);
    BIND_FIELDS(binder, _backgroundImage, _legendaryBuildingBackgroundSprite, _regularRewardBackgroundSprite);
    BIND_FIELDS(binder, _rewardImage, _rewardSource, _collectButton, _collectedRoot);
    BIND_FIELDS(binder, _buyGoldPassRoot, _buyGoldPassText, _buyGoldPassButtonText, _goldPassBoughtText);
    BIND_FIELDS(binder, _pointsToGoRoot, _pointsToGoAmountText, _pointsToGoText);
    BIND_FIELDS(binder, _way, _lastChanceSpacing);
}

// Tells the track view whether the last milestone gets this view or an ordinary one: its free side
// must be empty and its pass side must not.
bool GPEIEndMilestoneView::CanShow(GPEIMilestone& last) {
    return last.GetFreePassReward().GetReward().IsEmpty() && !last.GetGoldPassReward().GetReward().IsEmpty();
}

void GPEIEndMilestoneView::OnInitialized() {
    using Localization::Format, Localization::Key;
    const Reward& prize = GetMilestone().GetGoldPassReward().GetReward();
    // HasBuildings is asked first because front() needs a non-empty list. The first building alone
    // decides the background.
    const bool isLegendary =
        prize.HasBuildings() && prize.GetBuildings().front()->buildingProperties.rarity == BuildingRarity::Legendary;
    _backgroundImage->SetSprite(isLegendary ? _legendaryBuildingBackgroundSprite : _regularRewardBackgroundSprite);
    _rewardImage->Initialize(GetGPEIRewardImage(prize), GetPopupManager());
    _rewardSource->Initialize(GetMilestone().GetGoldPassReward());
    _buyGoldPassText->SetLocalizedString(Format(Key("buy_the_0_access_grand_prize"), {GetEvent().GetGoldPassName()}));
    _buyGoldPassButtonText->SetLocalizedString(Format(Key("get_0"), {GetEvent().GetGoldPassName()}));
}

void GPEIEndMilestoneView::UpdateVisuals() {
    const bool hasPass = GetTrack().HasPurchasedGoldPass();
    const bool canCollect = GetMilestone().CanCollect(), isCollected = GetMilestone().IsCollected(true);
    // The rest is held at zero once the points go past the milestone: at 500 with 420 points 80
    // are left, at 520 the difference of -20 becomes 0 and the points to go are hidden.
    const Currency left(
        GetTrack().GetCurrencyType(),
        std::max<std::int64_t>(GetMilestone().GetMilestoneAmount() - GetTrack().GetProgressAmount(), 0));
    _buyGoldPassRoot->SetActive(!hasPass);
    // This text fills the time between buying the pass and being able to collect; after that the
    // button or the collected mark takes its place.
    _goldPassBoughtText->SetActive(hasPass && !canCollect && !isCollected);
    _collectButton->SetActive(canCollect);
    _collectedRoot->SetActive(isCollected);
    _pointsToGoRoot->SetActive(left.GetValue() > 0 && !isCollected);
    _pointsToGoAmountText->SetLocalizedString(Localization::Integer(left.GetValue()));
    _pointsToGoText->SetLocalizedString(Localization::Format(Localization::Key("points_0_to_go"),
                                                             {CurrencySpriteAssetCollection::GetLocalization(left)}));
}

// The bar lies half a width to the left of its way, and must still begin at the bubble before.
void GPEIEndMilestoneView::MakeRoomForLastChance(bool isShown) {
    // Only the difference to the width already added is applied. With a spacing of 120 the first
    // true gives a growth of 120, a second true gives 0, and false gives -120, which restores the
    // old size. The way then moves by half of that, 60.
    const float extraWidth = isShown ? _lastChanceSpacing : 0;
    const engine::Vector2 growth{extraWidth - std::exchange(_extraWidth, extraWidth), 0};
    auto& root = engine::RectTransform::GetOrAdd(GetObject());
    root.SetSizeDelta(root.GetSizeDelta() + growth);
    // The ladder's layout has to follow the new size, which is why the track view waits a frame
    // before it scrolls to the end.
    engine::RebuildRegistry::Get().RequestLayout(root);
    _way->SetSizeDelta(_way->GetSizeDelta() + growth);
    _way->SetAnchoredPosition(_way->GetAnchoredPosition() + growth * 0.5f);
}

void GPEIEndMilestoneView::OnCollectClicked() {
    // The sound plays on the click itself, whatever TryCollect returns. The views are refreshed by
    // the popup when the track reports a changed milestone.
    AudioManager::PlayClip(Clip::QuestComplete);
    GetMilestone().TryCollect();
}

} // namespace vtl
