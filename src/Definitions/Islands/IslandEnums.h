#pragma once

#include "Engine/Base/Enum.h"

#include <span>

namespace vtl {

// The player's own islands below 100, those of live events above. The names stand in save files.
ENUM(IslandId, None = -1, IslandA = 0, IslandB, IslandC, IslandD, IslandE, IslandF, IslandG, IslandH, IslandI, IslandJ,
     IslandK, IslandL, IslandM, IslandN, EventIsland01 = 100, EventIsland02, EventIsland03, LEI_EventIsland01,
     GPEI_EventIsland01, M2M_EventIsland01)

// Unavailable: there is no such island.
ENUM(IslandLockState, Unavailable = -1, Locked, Unlocking, Unlocked)

namespace IslandEnumExtensions {

inline constexpr int RegularIslandCount = 14;
inline constexpr int AllIslandCount = 20;

// By number, without None.
std::span<const IslandId> AllIslandIds();
std::span<const IslandId> AllRegularIslandIds();
std::span<const IslandId> AllEventIslandIds();

constexpr bool IsRegularIsland(IslandId id) {
    return id >= IslandId::IslandA && id <= IslandId::IslandN;
}
constexpr bool IsEventIsland(IslandId id) {
    return id >= IslandId::EventIsland01 && id <= IslandId::M2M_EventIsland01;
}

} // namespace IslandEnumExtensions
} // namespace vtl
