#pragma once

#include "Engine/Base/Enum.h"

#include <array>

namespace vtl {

// The ground. A tile has exactly one kind, or none; what stands on tiles names all those it may stand on.
ENUM(SurfaceType, None = 0, Grass = 1, Beach = 2, Water = 4, Sand = 8, Rock = 16, Mud = 32, Snow = 64,
     AnyTypeOfLand = 123, All = -1)
ENUM_FLAGS(SurfaceType)

namespace SurfaceTypeExtensions {

inline constexpr std::array BaseSurfaceTypes = {SurfaceType::Grass, SurfaceType::Beach, SurfaceType::Water,
                                                SurfaceType::Sand,  SurfaceType::Rock,  SurfaceType::Mud,
                                                SurfaceType::Snow};

// Land and nothing else.
constexpr bool IsLand(SurfaceType type) {
    return type != SurfaceType::None && (type & ~SurfaceType::AnyTypeOfLand) == SurfaceType::None;
}
constexpr bool ContainsLand(SurfaceType type) {
    return (type & SurfaceType::AnyTypeOfLand) != SurfaceType::None;
}

} // namespace SurfaceTypeExtensions
} // namespace vtl
