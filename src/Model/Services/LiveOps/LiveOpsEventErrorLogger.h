/*
 * Writes errors and warnings to the log with the type and id of the live event in front.
 */
#pragma once

#include "Engine/Base/Log.h"
#include "Model/Services/LiveOps/LiveOpsEventType.h"

#include <cstdint>
#include <string_view>

// Problems of live events are worded alike: "ExtraXP #12: ...".
namespace vtl::LiveOpsEventErrorLogger {

// Takes the type as text, since a definition may bear a name that matches no LiveOpsEventType.
inline void LogError(std::string_view type, std::int64_t id, std::string_view message) {
    engine::Log::Error("{} #{}: {}", type, id, message);
}

inline void LogError(LiveOpsEventType type, std::int64_t id, std::string_view message) {
    LogError(engine::ToText(type), id, message);
}

inline void LogWarning(LiveOpsEventType type, std::int64_t id, std::string_view message) {
    engine::Log::Warning("{} #{}: {}", engine::ToText(type), id, message);
}

// Covers both an absent key and a value of the wrong type; the log doesn't tell which.
inline void LogMissingJSONKey(std::string_view type, std::int64_t id, std::string_view key, std::string_view dataType) {
    LogError(type, id, fmt::format("Missing JSON key or invalid data type for '{}' (datatype '{}').", key, dataType));
}

} // namespace vtl::LiveOpsEventErrorLogger
