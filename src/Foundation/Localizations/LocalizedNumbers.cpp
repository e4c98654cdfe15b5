/*
 * Makes texts from numbers and percentages. The public functions choose a format string, and
 * MakeNumber stores it with the value in a RawNumberString, wrapped in a pattern if a sign or
 * suffix is wanted. Digits are written only on translation, when the culture's FormatNumber
 * receives the plain digits and the format. Percentages build such a number anew at each
 * translation and put it into the pattern of the current language.
 */
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizedStringBase.h"

#include <fmt/format.h>

#include <array>
#include <cmath>
#include <type_traits>

// Texts that are numbers.
namespace vtl {

namespace {

constexpr auto WholeNumber = "N0";

// How the kinds of numbers are called in logs.
template <class T>
constexpr std::string_view NumberName = "";
template <>
constexpr std::string_view NumberName<std::int32_t> = "Integer";
template <>
constexpr std::string_view NumberName<std::int64_t> = "Long";
template <>
constexpr std::string_view NumberName<float> = "Float";
template <>
constexpr std::string_view NumberName<double> = "Double";
template <>
constexpr std::string_view NumberName<engine::Decimal> = "Decimal";

// In plain digits.
template <class T>
std::string WriteNumber(const T& value) {
    // Decimal isn't an arithmetic type for the compiler, so it takes the other branch and its own
    // ToText.
    if constexpr (std::is_arithmetic_v<T>) {
        return fmt::format("{}", value);
    } else {
        return ToText(value);
    }
}

// Each T makes a kind of its own, so an int32 5 and an int64 5 are unequal texts even though they
// read the same.
template <class T>
class RawNumberString final : public LocalizedStringBase<RawNumberString<T>> {
public:
    RawNumberString(T value, std::string format) : _value(value), _format(std::move(format)) {}

    std::string Translate(const LocalizationCulture& culture) const override {
        return culture.GetInfo().FormatNumber(WriteNumber(_value), _format);
    }
    std::string ToText() const override {
        const auto value = fmt::format("[Raw{0}String: {0}={1}", NumberName<T>, WriteNumber(_value));
        // Whole types are always made with the same format, so the log leaves it out:
        // "[RawIntegerString: Integer=5]", but "[RawFloatString: Float=2.5, Format=N0]".
        return std::is_integral_v<T> ? value + "]" : fmt::format("{}, Format={}]", value, _format);
    }
    bool operator==(const RawNumberString&) const = default;

private:
    T _value;
    std::string _format;
};

// The value is in percent, not a fraction: 12.5 stands for 12.5%.
class RawPercentageString final : public LocalizedStringBase<RawPercentageString> {
public:
    RawPercentageString(float percentage, int decimals) : _percentage(percentage), _decimals(decimals) {}

    std::string Translate(const LocalizationCulture& culture) const override {
        // The sign is taken off here and put before the finished text below. With -12.5, one
        // decimal and a pattern "{0}%", the number becomes "12.5", the text "12.5%" and the result
        // "-12.5%". A negative count of decimals throws here, so only at translation.
        const auto number = Localization::Float(std::abs(_percentage), _decimals, false);
        const std::string text = Localization::Format(Localization::Key("percentage"), {number}).Translate(culture);
        return _percentage < 0 ? "-" + text : text; // also where the sign of percent comes first
    }
    std::string ToText() const override {
        return fmt::format("[RawPercentageString: Percentage={}, Decimals={}]", _percentage, _decimals);
    }
    bool operator==(const RawPercentageString&) const = default;

private:
    float _percentage;
    int _decimals;
};

template <class T>
LocalizedString MakeNumber(T value, std::string format, NumberFormatting formatting) {
    // Indexed by the value of NumberFormatting, so the order must match that enum; an index past
    // the end throws. The first entry only holds the place of None, which returns the bare number.
    static constexpr std::array Patterns = {"{0}", "x{0}", "{0}x", "+{0}", "{0}+", "+{0}%", "-{0}", "{0}-"};
    const LocalizedString number = std::make_shared<RawNumberString<T>>(value, std::move(format));
    return formatting == NumberFormatting::None ? number
                                                : Localization::Format(Patterns.at(std::size_t(formatting)), {number});
}

// 2 decimals give "N2" with trailing zeroes and "0.##" without. A negative count means plain "N"
// in the first case and is an error in the second, which needs a number of '#' to write.
std::string GetDecimalFormat(int decimals, bool showTrailingZeroes) {
    if (showTrailingZeroes) {
        return decimals < 0 ? "N" : fmt::format("N{}", decimals);
    }
    if (decimals < 0) {
        throw engine::Error(fmt::format("Failed to make a number with {} decimals.", decimals));
    }
    return "0." + std::string(std::size_t(decimals), '#');
}

} // namespace

namespace Localization {

LocalizedString Integer(std::int32_t value, NumberFormatting formatting) {
    return MakeNumber(value, WholeNumber, formatting);
}

LocalizedString Integer(std::int64_t value, NumberFormatting formatting) {
    return MakeNumber(value, WholeNumber, formatting);
}

LocalizedString Integer(float value, NumberFormatting formatting) {
    // The value isn't rounded here: 2.2 and 2.4 remain unequal texts, and the format alone asks
    // for no decimals.
    return MakeNumber(value, WholeNumber, formatting);
}

LocalizedString Integer(double value, NumberFormatting formatting) {
    return MakeNumber(value, WholeNumber, formatting);
}

LocalizedString Integer(const engine::Decimal& value, NumberFormatting formatting) {
    return MakeNumber(value, WholeNumber, formatting);
}

LocalizedString Float(float value, int decimals, bool showTrailingZeroes, NumberFormatting formatting) {
    return MakeNumber(value, GetDecimalFormat(decimals, showTrailingZeroes), formatting);
}

LocalizedString Float(double value, int decimals, bool showTrailingZeroes, NumberFormatting formatting) {
    return MakeNumber(value, GetDecimalFormat(decimals, showTrailingZeroes), formatting);
}

LocalizedString Float(const engine::Decimal& value, int decimals, bool showTrailingZeroes,
                      NumberFormatting formatting) {
    return MakeNumber(value, GetDecimalFormat(decimals, showTrailingZeroes), formatting);
}

LocalizedString Percentage(int percent) {
    return std::make_shared<RawPercentageString>(float(percent), 0);
}

LocalizedString Percentage(float fraction, int decimals) {
    // A fraction becomes percent: 0.125 gives 12.5. The overload for int takes percent already, so
    // an int 1 is 1% and a float 1 is 100%.
    return std::make_shared<RawPercentageString>(fraction * 100, decimals);
}

} // namespace Localization
} // namespace vtl
