#pragma once

#include "Engine/Base/Log.h"

#include <string>
#include <string_view>

namespace vtl {

// The log of one package: its name stands in front of every message. What isn't a problem is dropped.
class DebugUtility {
public:
    explicit DebugUtility(std::string packageName) : _packageName(std::move(packageName)) {}

    void LogWarning(std::string_view message) const { engine::Log::Warning("[{}] {}", _packageName, message); }
    void LogError(std::string_view message) const { engine::Log::Error("[{}] {}", _packageName, message); }
    void Log(std::string_view message, engine::LogType type) const {
        if (type == engine::LogType::Warning) {
            LogWarning(message);
        } else if (type == engine::LogType::Error || type == engine::LogType::Exception) {
            LogError(message);
        }
    }

private:
    std::string _packageName;
};

} // namespace vtl
