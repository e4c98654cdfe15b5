#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Log.h"

#include <string>
#include <string_view>

namespace vtl {

// For the default branch of a mapping that has no case for the value: logs an error and gives the fallback.
template <class Value, class Fallback>
Fallback GetFallbackValue(const Value& value, Fallback fallback, std::string_view message = "Unknown value") {
    if constexpr (engine::NamedEnum<Value>) {
        engine::Log::Error("{}: '{}'", message, engine::ToText(value));
    } else {
        engine::Log::Error("{}: '{}'", message, value);
    }
    return fallback;
}

// "01-05-2024 09:30:00 (1.02:03:04 ago)", for people who look into the game.
std::string ToAgoFormat(engine::DateTime date, engine::DateTime now);

} // namespace vtl
