/*
 * Turns whole amounts into a fraction for the bar and a text for the label, and keeps the two in
 * step. SetProgress does both at once, while AnimateProgress leaves the bar to AnimateFill and
 * writes the label from the callback. The current amount moves along with the animation, so one
 * that interrupts another starts from the amount reached by then.
 */
#include "Views/UI/Bars/ProgressBar.h"

#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationUtils.h"
#include "Foundation/Utilities/FileSizeUtils.h"
#include "Foundation/Utilities/VTLUtilities.h"

#include <algorithm>

namespace vtl {

float ProgressBarWithText::GetProgressPercentage(std::int64_t current, std::int64_t max) {
    // Avoids a division by zero: 0 of 0 is full, while a negative amount of 0 is empty.
    if (max == 0) {
        return current >= max ? 1 : 0;
    }
    // 3 of 10 gives 0.3, and 15 of 10 stays at 1.
    return std::clamp(float(current) / float(max), 0.0f, 1.0f);
}

void ProgressBarWithText::SetProgress(std::int64_t current, std::int64_t max, std::optional<float> background) {
    SetFill(GetProgressPercentage(current, max), background);
    _currentAmount = current;
    SetLabel(current, max);
}

void ProgressBarWithText::AnimateProgress(std::int64_t to, std::int64_t max, std::optional<float> background) {
    // A copy is needed, because the callback overwrites _currentAmount while it still interpolates
    // from the start.
    const std::int64_t from = _currentAmount;
    AnimateFill(GetProgressPercentage(from, max), GetProgressPercentage(to, max), background,
                [this, from, to, max](float progress, bool isFinished) {
                    // On the way a float is exact enough, but not at the end.
                    _currentAmount = isFinished ? to : VTLUtilities::Lerp(from, to, progress);
                    SetLabel(_currentAmount, max);
                });
}

void ProgressBarWithText::SetError(LocalizedString text) {
    // Empties the fill over a full background. This also writes an amount into the label, so the
    // error text has to follow it.
    SetProgress(0, 100, 1.0f);
    _label->SetLocalizedString(std::move(text));
}

void ProgressBarWithText::SetLabel(std::int64_t current, std::int64_t max) {
    _label->SetLocalizedString(GetProgressText(current, max));
}

LocalizedString ProgressBarWithText::GetProgressText(std::int64_t current, std::int64_t max) const {
    // The text for a full bar goes before all formats. Without a key, a full bar is written like
    // any other.
    if (current >= max && !_fullLocalizationKey.empty()) {
        return Localization::Key(_fullLocalizationKey);
    }
    // 3 of 10 leaves 7, and 12 of 10 leaves 0 rather than a negative amount.
    const std::int64_t remaining = current < max ? max - current : 0;
    switch (_textFormat) {
    case TextFormat::CurrentAndMax:
        return LocalizationUtils::FormatXY(current, max);
    case TextFormat::Timer:
        return Localization::TimeSpan(engine::TimeSpan::FromSeconds(double(remaining)), false);
    case TextFormat::Percentage:
        return Localization::Percentage(GetProgressPercentage(current, max), 0);
    case TextFormat::CurrentAndMaxAsFileSizeAbbreviated: {
        const auto size = FileSizeUtils::CalcSize(current, max);
        return Localization::Format("{0}/{1} {2}",
                                    {Localization::Float(size.current, 1, true), Localization::Float(size.max, 1, true),
                                     Localization::Literal(std::string(size.unit))});
    }
    case TextFormat::Remaining:
        // Leaves the switch for the return below, which also serves a value outside the list.
        break;
    }
    return Localization::Format(Localization::Key("amount_remaining"), {Localization::Integer(remaining)});
}

} // namespace vtl
