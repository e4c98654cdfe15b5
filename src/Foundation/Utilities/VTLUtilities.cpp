/*
 * Small helpers for numbers, texts and chance that share no state of their own; the random ones
 * draw from the engine's shared provider. The numeric ones settle their edge cases, such as values
 * that don't fit or limits in the wrong order, instead of leaving them to the caller.
 */
#include "Foundation/Utilities/VTLUtilities.h"

#include "Engine/Base/Text.h"
#include "Foundation/Collections/RandomProvider.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Foundation/Utilities/VTLGameVersion.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace vtl::VTLUtilities {

using engine::Decimal;

namespace {

Decimal RoundToWhole(const Decimal& value, RoundingMethod method) {
    switch (method) {
    case RoundingMethod::Nearest:
        return value.Round();
    case RoundingMethod::Floor:
        return value.Floor();
    case RoundingMethod::Ceiling:
        return value.Ceiling();
    default:
        return value;
    }
}

// Unicode's white space too.
std::u16string RemoveWhitespace(std::string_view text) {
    constexpr std::u16string_view rare = u"\u0085\u00A0\u1680\u2028\u2029\u202F\u205F\u3000";
    // In UTF-8 the rarer spaces take several bytes, but in UTF-16 each is a single unit, so
    // testing unit by unit is enough.
    std::u16string result = engine::ToUtf16(text);
    std::erase_if(result, [&](char16_t unit) {
        return unit == u' ' || (unit >= u'\t' && unit <= u'\r') || (unit >= u'\u2000' && unit <= u'\u200A') ||
               rare.find(unit) != rare.npos;
    });
    return result;
}

} // namespace

Decimal Round(const Decimal& value, RoundingMethod method, int precision) {
    // A negative precision doesn't round to tens or hundreds; it acts like 0.
    if (method == RoundingMethod::None || precision <= 0) {
        return RoundToWhole(value, method);
    }
    // Shifts the wanted places before the point, rounds, and shifts back. With precision 2, 2.345
    // becomes 234.5; Nearest takes the even 234 and gives 2.34, while Ceiling gives 2.35.
    const Decimal factor(std::pow(10.0, precision));
    return RoundToWhole(value * factor, method) / factor;
}

std::int32_t ToInt(std::int64_t value) {
    using Limits = std::numeric_limits<std::int32_t>;
    return std::int32_t(std::clamp<std::int64_t>(value, Limits::min(), Limits::max()));
}

std::int64_t Clamp(std::int64_t value, std::int64_t min, std::int64_t max) {
    // The minimum is applied last and therefore wins: for value 4, minimum 5 and maximum 3, the
    // inner step gives 3 and the outer one 5.
    return std::max(min, std::min(value, max));
}

Decimal Clamp(const Decimal& value, const Decimal& min, const Decimal& max) {
    return std::max(min, std::min(value, max));
}

std::int64_t Lerp(std::int64_t a, std::int64_t b, float share) {
    constexpr float largest = 9.223371e18f; // that fits
    // Converting a float outside the range of int64 is undefined, so the clamp must come before
    // the cast. From 10 to 20 with share 0.25 the sum is 12.5, which becomes 12.
    return std::int64_t(std::clamp(float(b) * share + (1 - share) * float(a), -largest, largest));
}

bool Approximately(double a, double b) {
    constexpr double smallest = 8 * double(std::numeric_limits<float>::denorm_min());
    // The tiny lower bound lets two zeros count as equal, since the comparison is strict. It gives
    // hardly any room near zero: 0 and 1e-9 differ.
    return std::abs(b - a) < std::max(1e-6 * std::max(std::abs(a), std::abs(b)), smallest);
}

// Runs two hashes side by side, the second leaving out the first unit, and mixes them at the end.
// Unsigned arithmetic makes overflow wrap in a defined way. Hashing UTF-16 units instead of bytes
// matters for non-ASCII texts, and changing that or a constant changes the results.
std::int32_t GetDeterministicHashCode(std::string_view text) {
    constexpr std::uint32_t start = (5381u << 16) + 5381u;
    std::uint32_t first = start, second = start;
    bool isFirstUnit = true;
    for (const char16_t unit : engine::ToUtf16(text)) {
        first = (first * 33) ^ unit;
        second = isFirstUnit ? second : (second * 33) ^ unit;
        isFirstUnit = false;
    }
    return std::int32_t(first + second * 1'566'083'941u);
}

bool EqualsWithoutWhitespace(std::string_view a, std::string_view b) {
    return RemoveWhitespace(a) == RemoveWhitespace(b);
}

bool RandomBool() {
    return EngineRandomProvider::GetInstance().Range() > 0.5f;
}

std::string RandomString(int length, RandomStringFlags flags) {
    // All is -1, which has every bit set, so it passes this test for each group.
    const auto has = [&](RandomStringFlags flag) { return (flags & flag) != RandomStringFlags::None; };
    std::string alphabet;
    alphabet += has(RandomStringFlags::LowerCase) ? "abcdefghijklmnopqrstuvwxyz" : "";
    alphabet += has(RandomStringFlags::UpperCase) ? "ABCDEFGHIJKLMNOPQRSTUVWXYZ" : "";
    alphabet += has(RandomStringFlags::Number) ? "123456789" : "";
    // The length must not be negative, as the cast would make it huge. If no group is chosen, the
    // text stays all zeros; '0' is not in the alphabet of digits.
    std::string text(std::size_t(length), '0');
    if (!alphabet.empty()) {
        for (char& letter : text) {
            letter = alphabet[std::size_t(EngineRandomProvider::GetInstance().Range(0, int(alphabet.size())))];
        }
    }
    return text;
}

LocalizedString GameVersionLocalization(bool includeBuild) {
    const std::string version = includeBuild ? VTLGameConstants::GetVersionString() : ToText(VTLGameVersion::Current);
    return Localization::Format(Localization::Key("your_game_version"), {Localization::Verbatim(version)});
}

} // namespace vtl::VTLUtilities
