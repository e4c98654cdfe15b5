#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Scene/Routine.h"

#include <optional>
#include <string>

namespace vtl::PackagedFileUtility {

// Hands on a text that was delivered with the game, or nothing if there is none of that name.
engine::Routine LoadPackagedFileAsync(std::string relativePath, engine::Callback<std::optional<std::string>> onLoaded);

} // namespace vtl::PackagedFileUtility
