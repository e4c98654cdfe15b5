#pragma once

#include "Engine/Base/Enum.h"

#include <string>
#include <string_view>

namespace vtl {

// How long what a storage holds is meant to last.
ENUM(StorageLifecycle, Forever, Player, Game, Session, Purchases)

namespace Lifecycles {

inline constexpr std::string_view DefaultPlayer = "Player";

// The folder of such a storage. Empty for a session's, which lives in memory only.
std::string GetPath(StorageLifecycle lifecycle, std::string_view player = DefaultPlayer);

} // namespace Lifecycles

} // namespace vtl
