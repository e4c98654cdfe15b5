/*
 * Shows the mission's two amounts on HUD buttons: progress towards the launch, and progress on the
 * reward track. Both gauges are counting bars that supply GetEndValue, the amount to count to, and
 * ShowValue, which draws a value on the way. Amounts still in flight are left out of the end
 * value, so a gauge rises as they land. The buttons connect each gauge to its event and register
 * it as the place where its currency flies to.
 */
#include "Views/Screens/Mission/M2MHUDButtons.h"

#include "Engine/Interface/UIImage.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/EventIslands/Mission/M2MEventIslandEvent.h"
#include "Views/UI/Bars/ProgressBar.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"
#include "Views/UI/Flights/Flights.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/World/HUD/HUDBase.h"

namespace vtl {

void M2MHudButton::VisitFields(engine::FieldBinder& binder) {
    // The base has fields of its own, which would stay unbound without this call.
    CountingBar::VisitFields(binder);
    BIND_FIELDS(binder, _rocketImage, _fillBackgroundImage, _fillImage, _scaleTweener);
}

void M2MHudButton::Initialize(M2MEventIslandEvent& event) {
    const M2MEventHudButtonAssets& pictures = event.GetAssets()->hudButtonAssets;
    // Must be set before StartCounting, since GetEndValue and ShowValue both read it.
    _event = &event;
    _rocketImage->SetSprite(pictures.rocket);
    _fillBackgroundImage->SetSprite(pictures.fillBackground);
    _fillImage->SetSprite(pictures.fill);
    _whileShown.AddPlain(event.GetLaunchProgressor().ProgressChangedEvent, [this] { OnProgressChanged(); });
    StartCounting();
    OnProgressChanged();
}

void M2MHudButton::Deinitialize() {
    _whileShown.Clear();
    StopCounting();
}

void M2MHudButton::OnProgressChanged() {
    const M2MLaunchProgressor& rocket = _event->GetLaunchProgressor();
    // Counts upwards but jumps down. The comparison uses the full progress, without taking off
    // what is in flight: at progress 100 with 20 under way and 80 shown, nothing has dropped, so
    // it doesn't jump. If progress falls to 0, it does.
    rocket.GetCurrentProgress() < GetShownValue() ? JumpToEndValue() : CountToEndValue();
    // Pulses only between the last part and the launch. Called again while it pulses,
    // PlayIfStopped doesn't start it over.
    rocket.IsReadyForLaunch() && !rocket.HasLaunched() ? _scaleTweener->PlayIfStopped() : _scaleTweener->StopAndReset();
}

std::int64_t M2MHudButton::GetEndValue() const {
    // With a progress of 50 and 10 parts still flying, the bar stops at 40.
    return _event->GetLaunchProgressor().GetCurrentProgress() -
           Flights::Get().GetAmountUnderWay(M2MLaunchProgressor::TrackedCurrency);
}

void M2MHudButton::ShowValue(std::int64_t value) {
    _fillImage->SetFillAmount(_event->GetLaunchProgressor().GetShareOf(value));
}

void M2MEventButton::InitializeEvent(EventIslandEventBase& event) {
    EventIslandEventButton::InitializeEvent(event);
    auto& gauge = Get<M2MHudButton>();
    gauge.Initialize(dynamic_cast<M2MEventIslandEvent&>(event));
    // From here on, flying parts find their way to this gauge.
    GetHUD().GetTargetFinder().RegisterDynamicCurrencyAnimationTarget(M2MLaunchProgressor::TrackedCurrency,
                                                                      gauge.GetCurrencyAnimationTarget());
}

void M2MEventButton::DeinitializeEvent() {
    // Undoes InitializeEvent in reverse: the target goes first, so that no new flight is sent to a
    // gauge that has stopped.
    GetHUD().GetTargetFinder().UnregisterDynamicCurrencyAnimationTarget(M2MLaunchProgressor::TrackedCurrency);
    Get<M2MHudButton>().Deinitialize();
    EventIslandEventButton::DeinitializeEvent();
}

void M2MRewardTrackGauge::VisitFields(engine::FieldBinder& binder) {
    CountingBar::VisitFields(binder);
    BIND_FIELDS(binder, _icon, _amount, _progressBar, _markerTemplate, _markersParent, _onSprite, _offSprite);
}

void M2MRewardTrackGauge::Initialize(const M2MRewardTrack& track, Balance& balance) {
    _track = &track;
    _icon->Initialize(track.GetCurrencyType());
    for (const auto& milestone : track.GetMilestones()) {
        engine::SceneObject& marker = Instantiate(*_markerTemplate, *_markersParent);
        // Uses the same scale as the bar in ShowValue, so a marker stands just where the bar ends
        // when its milestone is reached. ShowValue later reads the place back from the anchors.
        const engine::Vector2 place{track.CalcEvenlyDistProgressPercent(milestone->GetMilestoneAmount()).first, 0.5f};
        engine::RectTransform::GetOrAdd(marker).SetAnchors({place, place});
        // Markers are only ever added, so Initialize is meant to run once for each gauge.
        _markers.emplace_back(marker.GetComponent<engine::UIImage>());
    }
    // Any change of the balance leads here, whichever currency it concerns; the end value is
    // worked out afresh from the track.
    balance.BalanceChangedEvent.Subscribe(this, [this](const auto&...) { CountToEndValue(); });
    // Comes last, as drawing a value needs both the track and the markers.
    StartCounting();
}

std::int64_t M2MRewardTrackGauge::GetEndValue() const {
    return _track->GetProgressAmount() - Flights::Get().GetAmountUnderWay(_track->GetCurrencyType());
}

void M2MRewardTrackGauge::ShowValue(std::int64_t value) {
    const auto [reached, mined] = _track->CalcEvenlyDistProgressPercent(value);
    // Must be read before SetProgress, which replaces the percentage it is compared with.
    const bool isFurther = reached > _progressBar->GetCurrentPercentage();
    _amount->SetLocalizedString(Localization::Integer(value));
    _progressBar->SetProgress(reached, mined);
    for (const auto& marker : _markers) {
        // At exactly the milestone's amount both sides come from the same calculation with the
        // same input, so they are equal and the marker is already on.
        marker->SetSprite(marker->GetRectTransform().GetAnchorMin().x <= reached ? _onSprite : _offSprite);
    }
    if (isFurther) {
        // Raised last, so that listeners find the gauge up to date.
        MilestoneReachedEvent.Raise();
    }
}

void M2MRewardTrackHUDButton::OnInitialized() {
    const M2MRewardTrack& track = GetEvent<M2MEventIslandEvent>().GetRewardTrack();
    auto& gauge = Get<M2MRewardTrackGauge>();
    gauge.Initialize(track, GetGame().Get<Balance>());
    // Subscribed after Initialize, so a value drawn while the gauge is being set up puts no badge
    // on the button.
    gauge.MilestoneReachedEvent.Subscribe(this, [this] { ShowBadge(true); });
    GetHUD().GetTargetFinder().RegisterDynamicCurrencyAnimationTarget(track.GetCurrencyType(),
                                                                      gauge.GetCurrencyAnimationTarget());
}

void M2MRewardTrackHUDButton::OnClicked() {
    GetEvent<M2MEventIslandEvent>().TryOpenRewardTrackPopup();
    // A tap clears the badge whether or not the popup opened.
    ShowBadge(false);
}

} // namespace vtl
