#pragma once

#include "Engine/Base/Log.h"

#include <string_view>

namespace vtl {

// Questions about the call in progress that only an editor can answer. In the game they warn whoever left one behind.
namespace StackTraceUtility {

inline bool IsCalledFrom(std::string_view methodName, int depth = 1, bool logIfFound = false) {
    engine::Log::Warning("IsCalledFrom is not supposed to be used out of the editor. Please remove it from your code.");
    return false;
}
inline void LogMethodCallAttempt(std::string_view details, int skippedFrames = 0) {
    IsCalledFrom(details, skippedFrames);
}
inline bool LogIfNull(const void* object) {
    return false;
}

} // namespace StackTraceUtility
} // namespace vtl
