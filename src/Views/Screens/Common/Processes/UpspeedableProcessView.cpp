/*
 * Turns a process into states for single frames and hands them to the component views. Initialize
 * gathers the views and listens for speedups; OnUpdate then reads the process anew. After a
 * speedup the shown values run from the last drawn state to the present one within SpeedupSeconds,
 * with the buttons off. The end is drawn first and then reported through the callback, after which
 * updates rest until the next Initialize.
 */
#include "Views/Screens/Common/Processes/UpspeedableProcessView.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"
#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Views/UI/Audio/AudioManager.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

namespace vtl {

namespace {

// Cuts off fractions, so 59.9 gives 59. Negative times, infinity and NaN give 0. The clamp comes
// before the cast because converting a double beyond the range of int is undefined.
int ToWholeSeconds(double seconds) {
    return std::isfinite(seconds) ? int(std::clamp<double>(seconds, 0, std::numeric_limits<int>::max())) : 0;
}

} // namespace

UpspeedableProcessViewState UpspeedableProcessViewState::Of(const UpspeedableProcess& process, bool interactable) {
    // While ads are on cooldown neither video offer is made, whatever the process allows.
    const bool hasVideo = !process.GetRewardedAdsManager().IsOnCooldown();
    return {.timeLeftSeconds = ToWholeSeconds(process.GetTimeLeft()),
            .completionPercentage = process.GetCompletionPercentage(),
            .isPaused = process.IsPaused(),
            .isFinished = process.IsFinished(),
            .upspeedCost = process.GetUpspeedCost(),
            .canSpeedUpWithCurrency = process.CanSpeedUpWithCurrency(),
            .canSpeedupWithVideo = hasVideo && process.CanSpeedupWithVideo(),
            .canHalfTimeWithVideo = hasVideo && process.CanHalfTimeWithVideo(),
            .interactable = interactable};
}

UpspeedableProcessViewState UpspeedableProcessViewState::Lerp(const UpspeedableProcessViewState& from,
                                                              const UpspeedableProcessViewState& to, float share) {
    share = std::clamp(share, 0.0f, 1.0f);
    // Starting from the new state makes pause, end and price those of the process now. Between 600
    // and 300 seconds, a share of 0.5 shows 450.
    UpspeedableProcessViewState state = to;
    state.timeLeftSeconds = ToWholeSeconds(std::lerp(float(from.timeLeftSeconds), float(to.timeLeftSeconds), share));
    state.completionPercentage = std::lerp(from.completionPercentage, to.completionPercentage, share);
    state.canSpeedUpWithCurrency = from.canSpeedUpWithCurrency;
    state.canSpeedupWithVideo = from.canSpeedupWithVideo;
    state.canHalfTimeWithVideo = from.canHalfTimeWithVideo;
    return state;
}

void UpspeedableProcessComponentView::Initialize(std::shared_ptr<UpspeedableProcess> process,
                                                 const std::shared_ptr<IIconSettings>& icon) {
    // Set first, since overrides of OnInitialized read GetProcess.
    _process = std::move(process);
    OnInitialized(icon);
}

void UpspeedableProcessComponentView::UpdateVisibility(const State& state, bool visible) const {
    // Lerp keeps the earlier offers during the run-down only; the state drawn at the end is a
    // fresh one and would otherwise still switch buttons.
    if (!state.isFinished) {
        GetObject().SetActive(visible);
    }
}

void UpspeedableProcessView::Initialize(std::shared_ptr<UpspeedableProcess> process,
                                        const std::shared_ptr<IIconSettings>& icon, engine::Callback<> onFinished) {
    // Lets a repeated call start afresh: the former process is unsubscribed and its views released
    // before the new one comes in. The new process must not be null.
    Deinitialize();
    _process = std::move(process);
    _onFinished = std::move(onFinished);
    _process->SpeedupEvent.Subscribe(this, &UpspeedableProcessView::OnSpeedup);

    std::vector<UpspeedableProcessComponentView*> components;
    GetObject().CollectComponents(components);
    _components.assign(components.begin(), components.end());
    for (const auto& component : _components) {
        component->Initialize(_process, icon);
    }
    // Draws at once and fills _lastState, from which a speedup starts. A process that is finished
    // already gets its callback from OnUpdate, not from here.
    UpdateVisuals(UpspeedableProcessViewState::Of(*_process, !_process->IsFinished()));
}

void UpspeedableProcessView::Deinitialize() {
    // Emptying the member first means that a second call finds nothing to unsubscribe.
    if (const auto process = std::exchange(_process, nullptr)) {
        process->SpeedupEvent.Unsubscribe(this, &UpspeedableProcessView::OnSpeedup);
    }
    for (const auto& component : std::exchange(_components, {})) {
        component->Deinitialize();
    }
    _onFinished = {};
    _stateBeforeSpeedup.reset();
    _hasShownEnd = false;
}

void UpspeedableProcessView::OnEnabled() {
    // A run-down cut short by switching the object off is not resumed; the next update shows the
    // process as it is.
    _stateBeforeSpeedup.reset();
}

void UpspeedableProcessView::OnSpeedup(SpeedupType, SpeedupCostType) {
    // Taken from what was drawn last, even in the middle of another run-down, so the numbers go on
    // from where they stand.
    _stateBeforeSpeedup = _lastState;
    _secondsSinceSpeedup = 0;
    AudioManager::PlayClip(Clip::Speedup, true); // several views may show the process
}

void UpspeedableProcessView::OnUpdate() {
    if (!_process || _hasShownEnd) {
        return;
    }
    // The elapsed time is added after drawing, so the first frame has share 0 and still shows the
    // old values. The end is not reported in this branch, so a process finished by the speedup
    // waits until the run-down is over.
    if (_stateBeforeSpeedup && _secondsSinceSpeedup < SpeedupSeconds) {
        const auto now = UpspeedableProcessViewState::Of(*_process, false);
        UpdateVisuals(
            UpspeedableProcessViewState::Lerp(*_stateBeforeSpeedup, now, _secondsSinceSpeedup / SpeedupSeconds));
        _secondsSinceSpeedup += engine::Application::Get().GetTime().scaledDelta;
        return;
    }
    _hasShownEnd = _process->IsFinished();
    UpdateVisuals(UpspeedableProcessViewState::Of(*_process, !_hasShownEnd));
    if (_hasShownEnd) {
        // The callback leaves the member before it runs, since it may lead to Deinitialize or
        // Initialize, which replace _onFinished. For the same reason nothing follows it.
        std::exchange(_onFinished, {})();
    }
}

void UpspeedableProcessView::UpdateVisuals(const UpspeedableProcessViewState& state) {
    _lastState = state;
    for (const auto& component : _components) {
        component->UpdateVisuals(state);
    }
}

} // namespace vtl
