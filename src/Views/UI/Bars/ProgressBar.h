#pragma once

#include "Views/UI/Bars/BaseProgressBar.h"

#include <cstdint>
#include <optional>
#include <string>

namespace vtl {

// Shows a fraction.
class ProgressBar : public BaseProgressBar {
public:
    void SetProgress(float fraction, std::optional<float> background = {}) { SetFill(fraction, background); }
    void AnimateProgress(float to, std::optional<float> background = {}, AnimationProgressCallback callback = {}) {
        AnimateFill(GetCurrentPercentage(), to, background, std::move(callback));
    }
};

// "7 left", "3/10", "2m 5s", "30%" or "0.5/1.0 MB". The amounts of a timer are seconds.
ENUM(TextFormat, Remaining, CurrentAndMax, Timer, Percentage, CurrentAndMaxAsFileSizeAbbreviated)

// Shows an amount out of a maximum, and says it too.
class ProgressBarWithText : public BaseProgressBar {
public:
    FIELDS(BaseProgressBar, _label, _textFormat, _fullLocalizationKey)

    // Where there is nothing to reach, it is reached.
    static float GetProgressPercentage(std::int64_t current, std::int64_t max);

    std::int64_t GetCurrentAmount() const { return _currentAmount; }
    void SetProgress(std::int64_t current, std::int64_t max, std::optional<float> background = {});
    void AnimateProgress(std::int64_t to, std::int64_t max, std::optional<float> background = {});
    void SetError(LocalizedString text);
    void SetLabel(std::int64_t current, std::int64_t max);

private:
    LocalizedString GetProgressText(std::int64_t current, std::int64_t max) const;

    engine::Ref<VTLText> _label;
    TextFormat _textFormat = TextFormat::CurrentAndMax;
    std::string _fullLocalizationKey; // what a full bar says instead
    std::int64_t _currentAmount = 0;
};

} // namespace vtl
