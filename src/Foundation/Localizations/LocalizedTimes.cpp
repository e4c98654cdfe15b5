/*
 * Makes localized texts from dates, durations and counts of time. The functions at the end wrap
 * their arguments in small immutable text objects or in a plural format. No words are chosen at
 * that moment: a date or duration keeps its raw values, and Translate turns them into text for
 * whichever culture is passed in. ToText gives a culture-free form that shows the raw values.
 */
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizedStringBase.h"

#include "Engine/Base/Text.h"

#include <fmt/format.h>

#include <array>

// Texts that are dates and durations.
namespace vtl {

namespace {

class RawDateTimeString final : public LocalizedStringBase<RawDateTimeString> {
public:
    RawDateTimeString(engine::DateTime date, std::string format) : _dateTime(date), _format(std::move(format)) {}

    std::string Translate(const LocalizationCulture& culture) const override {
        // Only the four-letter month is shortened: "MMMM yyyy" becomes "MMM yyyy", while "dd MMM
        // yyyy H:mm" has no "MMMM" in it and stays as it is.
        const bool isThai = culture.GetLanguageType() == LanguageType::Thai; // whose long names don't fit
        return culture.GetInfo().FormatDate(_dateTime, isThai ? engine::ReplaceAll(_format, "MMMM", "MMM") : _format);
    }
    std::string ToText() const override {
        return fmt::format("[RawDateTimeString: DateTime={:02}/{:02}/{:04} {:02}:{:02}:{:02}, Format={}]",
                           _dateTime.GetMonth(), _dateTime.GetDay(), _dateTime.GetYear(), _dateTime.GetHour(),
                           _dateTime.GetMinute(), _dateTime.GetSecond(), _format);
    }
    bool operator==(const RawDateTimeString&) const = default;

private:
    engine::DateTime _dateTime;
    std::string _format;
};

class RawTimeSpanString final : public LocalizedStringBase<RawTimeSpanString> {
public:
    RawTimeSpanString(engine::TimeSpan duration, bool hidePartWhenZero, TimeSpanFormatting showParts)
        : _duration(duration),
          _hidePartWhenZero(hidePartWhenZero),
          _showParts(showParts) {}

    std::string Translate(const LocalizationCulture& culture) const override {
        // The parts are still untranslated here. Joining them first and translating the whole lets
        // one culture apply to the numbers' unit texts and the spaces alike.
        return Localization::Join(Localization::LiteralSpace(), GetParts()).Translate(culture);
    }
    std::string ToText() const override {
        return fmt::format("[RawTimeSpanString: DateTime={}, HideZero={}, #Parts={}]", engine::ToText(_duration),
                           _hidePartWhenZero, engine::ToText(_showParts));
    }
    bool operator==(const RawTimeSpanString&) const = default;

private:
    struct Unit {
        LocalizedString text;
        int value;
    };

    // Begins with the largest unit that isn't zero. The parts may be fewer than wished: zeros in between count too.
    std::vector<LocalizedString> GetParts() const {
        // Ordered from largest to smallest, which the search for the first unit and the cut after
        // it both rely on.
        const std::array<Unit, 4> units = {{{Localization::Key("day_symbol"), _duration.GetDays()},
                                            {Localization::Key("hour_symbol"), _duration.GetHours()},
                                            {Localization::Key("minute_symbol"), _duration.GetMinutes()},
                                            {Localization::Key("second_symbol"), _duration.GetSeconds()}}};
        std::size_t first = 0;
        // Stops at index 3 at the latest, so a duration of zero still yields its seconds, as 0,
        // instead of an empty text.
        while (first < 3 && units[first].value < 1) {
            ++first;
        }
        // The enum's number is used as the count of units, cut off at the seconds: starting at
        // minutes (2) with three wished gives min(5, 4) = 4, so minutes and seconds.
        const auto end = std::min(first + std::size_t(_showParts), units.size());
        std::vector<LocalizedString> parts;
        for (auto i = first; i < end; ++i) {
            // The leading unit is kept even when it is zero. For 5 hours, 0 minutes, 30 seconds
            // and two parts, the range is hours and minutes; with hiding on, only the hours
            // remain, and the seconds don't move up.
            if (i == first || !_hidePartWhenZero || units[i].value >= 1) {
                parts.push_back(
                    Localization::Format(units[i].text, {Localization::Literal(std::to_string(units[i].value))}));
            }
        }
        return parts;
    }

    engine::TimeSpan _duration;
    bool _hidePartWhenZero;
    TimeSpanFormatting _showParts;
};

} // namespace

namespace Localization {

LocalizedString Date(engine::DateTime date, DateFormatting formatting) {
    // Indexed by the number of the DateFormatting member, so the order here must follow that enum.
    // A number past the end makes at() throw.
    static constexpr std::array Patterns = {"d", "dd MMM yyyy H:mm", "MMMM yyyy", "t"};
    return std::make_shared<RawDateTimeString>(date, Patterns.at(std::size_t(formatting)));
}

LocalizedString TimeSpan(engine::TimeSpan duration, bool hidePartWhenZero, TimeSpanFormatting formatting) {
    return std::make_shared<RawTimeSpanString>(duration, hidePartWhenZero, formatting);
}

LocalizedString Days(int count) {
    return Format(PluralKey("days", count), {Integer(count)});
}

LocalizedString Hours(int count) {
    return Format(PluralKey("hours", count), {Integer(count)});
}

LocalizedString Minutes(int count) {
    return Format(PluralKey("minutes", count), {Integer(count)});
}

} // namespace Localization
} // namespace vtl
