#pragma once

#include "Model/Core/Time/Moment.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Widgets/ActivatableBehaviour.h"

#include <functional>
#include <memory>

namespace vtl {

class TimingProcess;

// Counts down to a moment or to the end of a process, and stays at zero. A format has the time as its one argument.
class TimerView : public ActivatableBehaviour {
public:
    FIELDS(ActivatableBehaviour, _timerLabel, _useShortTimeSpan)

    using End = std::function<engine::DateTime()>;
    void StartTimer(End findEndUtc); // for one that may change meanwhile
    void StartTimer(Moment endUtc);
    void StartTimer(engine::DateTime endUtc, bool useAntiCheatDateTime = true);
    void StartTimer(engine::DateTime endUtc, LocalizedString format, bool useAntiCheatDateTime = true);
    void StartTimer(std::shared_ptr<TimingProcess> process, LocalizedString format = {});
    void StopTimer() { Hide(); }

    double GetTimeLeftSeconds() const;
    bool HasTimeRemaining() const { return GetTimeLeftSeconds() > 0; }
    bool CanShow() const override { return HasTimeRemaining(); }

protected:
    void ShowInternal() override;
    void HideInternal() override;

private:
    void Begin(std::shared_ptr<TimingProcess> process, LocalizedString format);
    void Restart();
    engine::Routine Count();
    void UpdateTime();

    engine::Ref<VTLText> _timerLabel;
    bool _useShortTimeSpan = false; // only the largest unit

    std::shared_ptr<TimingProcess> _timingProcess; // without one it counts to the moment
    End _findEndDateTime = [] { return engine::DateTime(); };
    bool _useAntiCheatDateTime = true;
    LocalizedString _formatLocalization;
    engine::Routine _timerRoutine;
};

} // namespace vtl
