#pragma once

#include "Engine/Base/Decimal.h"
#include "Engine/Base/Enum.h"

#include <cstdint>

namespace vtl {

ENUM(RoundingMethod, Nearest, Floor, Ceiling, None)

namespace VTLUtilities {

// To so many places; ties go to the even neighbour. None leaves the value as it is.
engine::Decimal Round(const engine::Decimal& value, RoundingMethod method, int precision = 0);

} // namespace VTLUtilities

} // namespace vtl
