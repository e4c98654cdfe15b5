#include "Foundation/Utilities/VTLUtilities.h"

#include <cmath>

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

} // namespace

Decimal Round(const Decimal& value, RoundingMethod method, int precision) {
    if (method == RoundingMethod::None || precision <= 0) {
        return RoundToWhole(value, method);
    }
    const Decimal factor(std::pow(10.0, precision));
    return RoundToWhole(value * factor, method) / factor;
}

} // namespace vtl::VTLUtilities
