/*
 * Counts down in a label, either to an end time or along a process. The StartTimer overloads
 * choose the source and meet in Begin, which hides the view, exchanges the source and shows it
 * again. The routine Count then writes the time and sleeps in turns until none is left. The time
 * left is worked out afresh for each update, so late wake-ups do not add up.
 */
#include "Views/UI/Bars/TimerView.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Processes/TimingProcess.h"
#include "Model/Core/Time/AntiCheatDateTime.h"

#include <algorithm>

namespace vtl {

void TimerView::StartTimer(End findEndUtc) {
    _findEndDateTime = std::move(findEndUtc);
    _useAntiCheatDateTime = true;
    Begin(nullptr, {});
}

void TimerView::StartTimer(Moment endUtc) {
    // The end is asked for again at each update, not fixed when the timer starts.
    StartTimer([endUtc] { return endUtc.Get(); });
}

void TimerView::StartTimer(engine::DateTime endUtc, bool useAntiCheatDateTime) {
    StartTimer(endUtc, LocalizedString(), useAntiCheatDateTime);
}

void TimerView::StartTimer(engine::DateTime endUtc, LocalizedString format, bool useAntiCheatDateTime) {
    _findEndDateTime = [endUtc] { return endUtc; };
    _useAntiCheatDateTime = useAntiCheatDateTime;
    Begin(nullptr, std::move(format));
}

void TimerView::StartTimer(std::shared_ptr<TimingProcess> process, LocalizedString format) {
    Begin(std::move(process), std::move(format));
}

void TimerView::Begin(std::shared_ptr<TimingProcess> process, LocalizedString format) {
    // This must come before the process is replaced, since HideInternal unsubscribes from the one
    // that is still stored.
    Hide(); // also one that has run out counts again
    _timingProcess = std::move(process);
    _formatLocalization = std::move(format);
    Show();
    // Writes the label right away, whether or not the routine has taken its first step.
    UpdateTime();
}

double TimerView::GetTimeLeftSeconds() const {
    // A process goes before an end time, so a function left from an earlier start is not asked.
    // The other overloads pass no process and thereby clear it.
    if (_timingProcess) {
        return std::max(0.0, _timingProcess->GetTimeLeft());
    }
    const engine::DateTime now =
        _useAntiCheatDateTime ? AntiCheatDateTime::GetUtcNow() : engine::Application::Get().GetClock().GetUtcNow();
    // An end that has passed gives 0, not a negative time.
    return std::max(0.0, (_findEndDateTime() - now).GetTotalSeconds());
}

void TimerView::ShowInternal() {
    if (_timingProcess) {
        _timingProcess->TimingChangedEvent.Subscribe(this, &TimerView::Restart);
    }
    Restart();
}

void TimerView::HideInternal() {
    if (_timingProcess) {
        _timingProcess->TimingChangedEvent.Unsubscribe(this, &TimerView::Restart);
    }
    StopRoutine(_timerRoutine);
}

void TimerView::Restart() {
    // When the timing changes, the sleep under way was measured at the old speed, so it is dropped
    // and the count begins anew.
    StopRoutine(_timerRoutine);
    _timerRoutine = Count();
    StartRoutine(_timerRoutine);
}

engine::Routine TimerView::Count() {
    // The label is written before each check, so the final time is shown before the loop ends.
    for (UpdateTime(); HasTimeRemaining(); UpdateTime()) {
        const double speed =
            _timingProcess ? _timingProcess->GetTiming().GetTimeScale(_timingProcess->GetDeltaTimeType()) : 1;
        // One second of the process passes per step: at a time scale of 2 the wait is half a
        // second.
        co_yield engine::Seconds(1 / speed);
    }
}

void TimerView::UpdateTime() {
    const bool hidesZeroes = _timingProcess || _formatLocalization;
    const LocalizedString time =
        Localization::TimeSpan(engine::TimeSpan::FromSeconds(GetTimeLeftSeconds()), hidesZeroes,
                               _useShortTimeSpan ? TimeSpanFormatting::OnePart : TimeSpanFormatting::TwoParts);
    // The format receives the time as its one argument; without a format the time stands alone.
    _timerLabel->SetLocalizedString(_formatLocalization ? Localization::Format(_formatLocalization, {time}) : time);
}

} // namespace vtl
