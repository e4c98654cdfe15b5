/*
 * Implements the buttons and texts that show one process and the ways to shorten it.
 * UpspeedableProcessView gives them the process and then passes states to UpdateVisuals, from
 * which they set visibility, price, time and style. Clicks go the other way, to the process or to
 * the surrounding popup. Prices, time and text style are set anew only when they change, since
 * updates come frame by frame.
 */
#include "Views/Screens/Common/Processes/UpspeedableProcessComponents.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Views/UI/Popups/BasePopup.h"
#include "Views/UI/Popups/PopupManagerView.h"

#include <utility>

namespace vtl {

namespace {

// Whether it is new. Once the process is over its price stays: it is what the player has paid.
bool TakeCost(std::optional<std::int64_t>& shown, const UpspeedableProcessViewState& state) {
    // Compares the amount alone. With 50 shown and a cost of 40, 40 is stored and the answer is
    // true; the next call with 40 gives false. If the process then finishes at cost 0, the stored
    // 40 stays. An empty shown differs from every amount, so a first price is taken even from a
    // finished process.
    const std::int64_t cost = state.upspeedCost.GetValue();
    return !(shown && state.isFinished) && std::exchange(shown, cost) != cost;
}

} // namespace

void UpspeedableProcessCancelButtonView::OnInitialized(const std::shared_ptr<IIconSettings>&) {
    // Decided once per process: later updates change whether the button can be pressed, not
    // whether it is seen.
    GetObject().SetActive(GetProcess()->CanCancel());
}

void UpspeedableProcessCancelButtonView::Deinitialize() {
    // An answer given later would act through a view that no longer shows the process.
    DropQuestion();
    UpspeedableProcessButtonView::Deinitialize();
}

void UpspeedableProcessCancelButtonView::UpdateVisuals(const State& state) {
    UpspeedableProcessButtonView::UpdateVisuals(state);
    // The process may run out while the question is still open.
    if (state.isFinished) {
        DropQuestion();
    }
}

PopupManager& UpspeedableProcessCancelButtonView::GetPopups() const {
    return GetObject().GetComponentInParents<PopupManagerView>()->GetPopupManager();
}

// There is nothing left to cancel.
void UpspeedableProcessCancelButtonView::DropQuestion() {
    // The member is emptied before the request is removed, so a second call does nothing.
    if (const auto question = std::exchange(_question, nullptr)) {
        GetPopups().RemovePopupRequest(question, false);
    }
}

void UpspeedableProcessCancelButtonView::OnCancelClicked() {
    if (const auto& process = GetProcess()) {
        process->LosesPriceIfCancelled() ? Ask() : Cancel(*process);
    }
}

void UpspeedableProcessCancelButtonView::Cancel(UpspeedableProcess& process) {
    process.Cancel();
    // Raised after the process has been cancelled, so listeners find that done.
    _cancelled.Raise();
}

void UpspeedableProcessCancelButtonView::Ask() {
    using Localization::Key;
    // The copied pointer keeps the process alive for the answer, even if the view has let go of
    // its own.
    const auto cancel = [this, process = GetProcess()] { Cancel(*process); };
    auto question = std::make_shared<GenericPopupRequest>("process_stop_confirm");
    question->SetTexts(Key("confirmspend.sure"), Key("process_stop_confirm"))
        .SetLeftButton(
            {.style = ButtonStyleType::RectangleLarge_Red, .text = Key("timewarp_confirm"), .action = {this, cancel}})
        .SetRightButton(Key("timewarp_cancel"), {}, ButtonStyleType::RectangleLarge_Green);
    _question = question;
    GetPopups().RequestInActiveSequence(question);
}

void UpspeedableProcessCurrencySpeedupButtonView::UpdateVisuals(const State& state) {
    UpspeedableProcessButtonView::UpdateVisuals(state);
    UpdateVisibility(state, state.canSpeedUpWithCurrency);
    if (TakeCost(_shownCost, state)) {
        _currencyView->Initialize(state.upspeedCost);
    }
}

void UpspeedableProcessCurrencySpeedupButtonView::OnSpeedupClicked() {
    if (const auto process = GetProcess()) {
        process->PaidSpeedup();
    }
}

void UpspeedableProcessWaitButtonView::UpdateVisuals(const State& state) {
    UpspeedableProcessButtonView::UpdateVisuals(state);
    const bool offersVideo = state.canSpeedupWithVideo || state.canHalfTimeWithVideo;
    // With both flags off the button shows only when the process cannot be cancelled and no video
    // is offered; a flag that is set lifts its own condition. The process is read here, so
    // Initialize must have come first.
    GetObject().SetActive((_showIfCanCancel || !GetProcess()->CanCancel()) && (_showIfVideoAvailable || !offersVideo));
}

void UpspeedableProcessWaitButtonView::OnWaitClicked() {
    // Hands the click to the popup's own close handler, so a BasePopup must stand above this
    // object.
    GetObject().GetComponentInParents<BasePopup>()->OnCloseClicked();
}

void UpspeedableProcessVideoButtonView::OnInitialized(const std::shared_ptr<IIconSettings>& icon) {
    // Process, icon and type are copied into the callback, so a click does not read this view's
    // fields.
    const auto watch = [process = GetProcess(), icon, type = _speedupType] {
        return type == SpeedupType::Instant ? process->VideoSpeedup(icon) : process->VideoHalfTime(icon);
    };
    _watchVideoButton->Initialize(GetProcess()->GetRewardedAdsManager(), watch);
    _watchVideoButton->Show();
}

void UpspeedableProcessVideoButtonView::Deinitialize() {
    _watchVideoButton->Hide();
    _watchVideoButton->Deinitialize();
    UpspeedableProcessComponentView::Deinitialize();
}

void UpspeedableProcessVideoButtonView::UpdateVisuals(const State& state) {
    UpdateVisibility(state,
                     _speedupType == SpeedupType::Instant ? state.canSpeedupWithVideo : state.canHalfTimeWithVideo);
    _watchVideoButton->SetInteractable(state.interactable);
}

void UpspeedableProcessTimeLeftView::UpdateVisuals(const State& state) {
    // An empty _shownSeconds differs from every number, so the first update writes the text; after
    // that it is rebuilt only when the whole second changes.
    if (std::exchange(_shownSeconds, state.timeLeftSeconds) != state.timeLeftSeconds) {
        _text->SetLocalizedString(Localization::TimeSpan(engine::TimeSpan::FromSeconds(state.timeLeftSeconds), true));
    }
}

void UpspeedableProcessTextStyle::UpdateVisuals(const State& state) {
    if (std::exchange(_wasPaused, state.isPaused) != state.isPaused) {
        _text->ApplyStyle(state.isPaused ? _pausedStyle : _defaultStyle);
    }
}

void UpspeedableProcessSpeedupPopupBodyView::UpdateVisuals(const State& state) {
    if (TakeCost(_shownCost, state)) {
        _bodyText->SetLocalizedString(Localization::Format(Localization::Key("building_speedup"),
                                                           {Localization::Integer(state.upspeedCost.GetValue())}));
    }
}

} // namespace vtl
