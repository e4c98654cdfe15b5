/*
 * Fills the balloons and overlays with what their owners pass in. Each Initialize of a button
 * balloon first hands the tap callback to ButtonGridTileIcon, which also decides whether it can be
 * tapped, and then sets its own texts, pictures and colours. It may run again on a living icon, so
 * whatever an earlier call left behind has to be overwritten or undone. Two go on changing by
 * themselves: MultiTapProfitBalloon follows the events of its profit, and ProgressOverlay asks its
 * process on every update.
 */
#include "Views/World/Overlays/Balloons.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Processes/TimingProcess.h"
#include "Model/World/Profit/ProfitCollectBehaviour.h"

#include <utility>

namespace vtl {

namespace {

// Nothing changes if there is none.
void ShowFirstCurrency(CurrencyView& view, const Currencies& currencies) {
    if (!currencies.IsEmpty()) {
        view.Initialize(currencies.GetCurrencyAt(0));
    }
}

} // namespace

void BuildingLevelBalloon::Initialize(engine::Callback<> onClicked, int level, bool canPayForNext) {
    ButtonGridTileIcon::Initialize(std::move(onClicked));
    _levelText->SetLocalizedString(Localization::Integer(level));
    _ground->SetColor(canPayForNext ? _payableColor : _color);
}

void BuildingPropertyBalloon::Initialize(GameContext context, engine::Callback<> onClicked) {
    ButtonGridTileIcon::Initialize(std::move(onClicked));
    _buildingPropertyIconView->Initialize(context);
}

void CurrenciesTraderBalloon::Initialize(engine::Callback<> onClicked, const Moment& endUtc, bool showBadge) {
    ButtonGridTileIcon::Initialize(std::move(onClicked));
    _timerView->StartTimer(endUtc);
    _badgeRoot->SetActive(showBadge);
}

// The idle animation runs only in the Showing state; any other state stops it and puts it back to
// its start, so that the next showing begins cleanly.
void DemolishIcon::OnStateChanged(VisibilityStatus status) {
    status == VisibilityStatus::Showing ? _idleTweener->PlayIfStopped() : _idleTweener->StopAndReset();
}

void GeneratedOxygenIcon::Initialize(int maximumOxygen, int providedOxygen, engine::Callback<> onClicked) {
    ButtonGridTileIcon::Initialize(std::move(onClicked));
    // Shows what is left to give: with a maximum of 50 and 35 provided, the text is 15.
    _text->SetLocalizedString(Localization::Integer(maximumOxygen - providedOxygen));
}

void MissingRequirementBalloon::Initialize(engine::Callback<> onClicked, BuildingProperty requirement,
                                           GameContext context) {
    ButtonGridTileIcon::Initialize(std::move(onClicked));
    _requirementIcon->SetSprite(BuildingPropertyAssetCollection::GetAsset(requirement, context)->defaultIcon);
}

void MissingRoadBalloon::Initialize(engine::Callback<> onClicked, RoadType requiredRoadType) {
    ButtonGridTileIcon::Initialize(std::move(onClicked));
    const auto road = RoadSettingsAssetCollection::GetAsset(requiredRoadType);
    // A road type without settings clears the picture, so that none stays from an earlier call.
    _roadIcon->SetSprite(road ? road->iconSprite : nullptr);
}

void ProfitBalloon::Initialize(const FullProfitCollectBehaviour& profit, engine::Callback<> onClicked) {
    ButtonGridTileIcon::Initialize(std::move(onClicked));
    ShowFirstCurrency(*_currencyView, profit.GetProfit());
    _balloonImage->SetColor(profit.IsMaxed() ? engine::Color::White : _notFullColor);
    // Colour and size are set in both cases, because the same balloon may be filled again after
    // the profit has become full or has been collected. With a _notFullScale of 0.8 it shrinks to
    // 0.8 in width and height, while depth stays 1.
    const float scale = profit.IsMaxed() ? 1 : _notFullScale;
    _balloonImage->GetTransform().SetLocalScale({scale, scale, 1});
}

void MultiTapProfitBalloon::Initialize(engine::Callback<> onClicked, engine::Callback<engine::Vector2> onPressDown,
                                       engine::Callback<> onPressUp, engine::Callback<engine::Vector2> onDrag,
                                       std::shared_ptr<MultiTapProfitCollectBehaviour> profit) {
    ButtonGridTileIcon::Initialize(std::move(onClicked));
    _onPressDown = std::move(onPressDown);
    _onPressUp = std::move(onPressUp);
    _onDrag = std::move(onDrag);
    // Lets go of the former profit first. Otherwise it would go on updating this balloon, and the
    // same profit passed twice would be subscribed twice.
    if (_profit) {
        _profit->CollectedEvent.Unsubscribe(this, &MultiTapProfitBalloon::UpdateContent);
    }
    _profit = std::move(profit);
    _profit->CollectedEvent.Subscribe(this, &MultiTapProfitBalloon::UpdateContent);
    // The event tells only of later collecting, so the present amount is shown right away. The
    // profit must not be null.
    UpdateContent();
}

void MultiTapProfitBalloon::UpdateContent() {
    // Once nothing positive remains, ShowFirstCurrency leaves the view alone and the last amount
    // stays.
    ShowFirstCurrency(*_currencyView, _profit->GetRemainingProfit().OnlyPositive());
}

void MultiTapProfitBalloon::OnPointerDown(engine::PointerEvent& event) {
    // Set before the callback, so that a callback that disables the balloon still gets its
    // release.
    _isHeld = true;
    _onPressDown(event.position);
}

void MultiTapProfitBalloon::OnPointerUp(engine::PointerEvent&) {
    Release();
}

// A balloon that goes under the finger never hears it lift.
void MultiTapProfitBalloon::OnDisabled() {
    Release();
    ButtonGridTileIcon::OnDisabled();
}

void MultiTapProfitBalloon::Release() {
    // Clears the flag before calling, so that a lifted finger followed by OnDisabled gives one
    // _onPressUp and not two.
    if (std::exchange(_isHeld, false)) {
        _onPressUp();
    }
}

void UnlockAtLevelBalloon::Initialize(engine::Callback<> onClicked, const XPLevelRequirement& requirement) {
    ButtonGridTileIcon::Initialize(std::move(onClicked));
    _levelIconView->Initialize(requirement);
}

void ProgressOverlay::Initialize(std::shared_ptr<TimingProcess> process, ProgressBarType style) {
    _process = std::move(process);
    _progressBar->ApplyStyle(style);
    _timerView->StartTimer(_process);
    // Sets the bar at once, or it would show its old progress until the next update.
    OnUpdate();
}

void ProgressOverlay::OnUpdate() {
    if (_process) {
        _progressBar->SetProgress(_process->GetCompletionPercentage());
    }
}

} // namespace vtl
