#pragma once

#include "Engine/Base/Enum.h"

namespace vtl {

// Why the game is saved.
ENUM(SaveContext, Unknown, ForceSave, AutoSave, PauseGame, QuitGame, ModelReload, CloudLoaded)

} // namespace vtl
