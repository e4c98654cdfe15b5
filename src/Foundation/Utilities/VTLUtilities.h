#pragma once

#include "Engine/Base/Decimal.h"
#include "Engine/Base/Enum.h"
#include "Foundation/Localizations/LocalizedString.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace vtl {

ENUM(RoundingMethod, Nearest, Floor, Ceiling, None)

ENUM(RandomStringFlags, None = 0, LowerCase = 1, UpperCase = 2, Number = 4, All = -1)
ENUM_FLAGS(RandomStringFlags)

namespace VTLUtilities {

// "True" or "False", as logs and servers have it.
constexpr std::string_view ToText(bool value) {
    return value ? "True" : "False";
}

// To so many places; ties go to the even neighbour. None leaves the value as it is.
engine::Decimal Round(const engine::Decimal& value, RoundingMethod method, int precision = 0);

// The nearest number that fits.
std::int32_t ToInt(std::int64_t value);

// The minimum if the limits are the wrong way round, where std::clamp is undefined.
std::int64_t Clamp(std::int64_t value, std::int64_t min, std::int64_t max);
engine::Decimal Clamp(const engine::Decimal& value, const engine::Decimal& min, const engine::Decimal& max);

// For moving bars and counters: as exact as a float, cut toward zero. The share may lie outside 0 to 1.
std::int64_t Lerp(std::int64_t a, std::int64_t b, float share);

// Whether they differ by less than a millionth of the larger one.
bool Approximately(double a, double b);

// The same on every device and in every version.
std::int32_t GetDeterministicHashCode(std::string_view text);

bool EqualsWithoutWhitespace(std::string_view a, std::string_view b);

bool RandomBool();
std::string RandomString(int length, RandomStringFlags flags = RandomStringFlags::All);

// "Your game version: 6.3.1", with or without the build.
LocalizedString GameVersionLocalization(bool includeBuild);

} // namespace VTLUtilities
} // namespace vtl
