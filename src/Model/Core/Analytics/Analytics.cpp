/*
 * Passes events and user properties on to the sinks of the service that hangs on the application.
 * The static methods keep nothing themselves: sinks, flags and properties live in that service,
 * which is looked up on each call. Without an application or service, calls do nothing and the
 * flags read as all off. Events are not stored, while properties are, so that they can be sent
 * again.
 */
#include "Model/Core/Analytics/Analytics.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"

namespace vtl {
namespace {

Analytics::Service* FindService() {
    return engine::Application::IsRunning() ? engine::Application::Get().FindService<Analytics::Service>() : nullptr;
}

} // namespace

void Analytics::LogEvent(const std::string& name, const AnalyticsParameters& parameters) {
    if (engine::Application::IsRunning() && !engine::Application::Get().IsMainThread()) {
        // Captures copies, because the caller's references may be gone when the main thread runs
        // this. There LogEvent starts anew and takes the other branch. LogOwnEvent and the
        // property methods make no such switch and run on the calling thread.
        engine::Application::Get().InvokeOnMainThread([name, parameters] { LogEvent(name, parameters); });
    } else if (const Service* service = FindService()) {
        for (IAnalyticsSink* sink : service->_sinks) {
            sink->LogEvent(name, parameters);
        }
    }
}

void Analytics::LogOwnEvent(const std::string& name, const AnalyticsParameters& parameters) {
    if (const Service* service = FindService()) {
        for (IAnalyticsSink* sink : service->_sinks) {
            if (sink->IsOwn()) {
                sink->LogEvent(name, parameters);
            }
        }
    }
}

void Analytics::LogEventsWhenPassingThreshold(std::span<const AnalyticsMilestone> milestones, std::int64_t oldValue,
                                              std::int64_t newValue) {
    for (const auto& [threshold, name] : milestones) {
        // The old value must lie below the threshold and the new one reach it. With thresholds 25
        // and 50, going from 20 to 60 logs both, and going from 25 to 26 logs neither.
        if (oldValue < threshold && newValue >= threshold) {
            LogEvent(std::string(name));
        }
    }
}

void Analytics::ApplyFeatureFlags(const AnalyticsFlags& flags) {
    if (Service* service = FindService()) {
        // Replaces the whole set, so a flag that the caller leaves at its default is switched off.
        service->_flags = flags;
    }
}

AnalyticsFlags Analytics::GetFeatureFlags() {
    const Service* service = FindService();
    return service ? service->_flags : AnalyticsFlags();
}

void Analytics::SetUserProperty(const std::string& key, const AnalyticsValue& value) {
    if (Service* service = FindService()) {
        // Remembered as well as sent, since ForceSetAllUserProperties repeats what is stored here.
        service->_userProperties.Set(key, value);
        for (IAnalyticsSink* sink : service->_sinks) {
            sink->SetUserProperty(key, value);
        }
    }
}

void Analytics::SetAbGroupUserProperty(const std::string& key, const std::string& groups, std::size_t maxProperties) {
    // Cuts by length alone, so a group's name may be split between two properties. A text of 80
    // characters becomes pieces of 36, 36 and 8. If only two properties are allowed, the first two
    // pieces are still set before the error is logged. An empty text sets nothing.
    for (std::size_t i = 0; i * MaxUserPropertyLength < groups.size(); ++i) {
        const auto piece = groups.substr(i * MaxUserPropertyLength, MaxUserPropertyLength);
        if (i == maxProperties) {
            engine::Log::Error(
                "Too many ab groups to fit into {} user properties for '{}'. Excess groups will not be tracked:\n{}",
                maxProperties, key, piece);
            return;
        }
        SetUserProperty(i == 0 ? key : key + "_" + std::to_string(i), piece);
    }
}

void Analytics::ForceSetAllUserProperties() {
    if (const Service* service = FindService()) {
        for (const auto& [key, value] : service->_userProperties) {
            for (IAnalyticsSink* sink : service->_sinks) {
                sink->SetUserProperty(key, value);
            }
        }
    }
}

std::string Analytics::PrefixWithContext(std::string_view value, GameContext context) {
    const auto prefix = GameContextExtensions::Abbreviate(context);
    // A value that already starts with the prefix is left alone, so it isn't prefixed twice.
    const bool isPlain = context == GameContext::Default || value.starts_with(prefix);
    return isPlain ? std::string(value) : prefix + "_" + std::string(value);
}

AnalyticsParameters Analytics::DeltaAndValue(std::int32_t delta, std::int32_t absoluteValue) {
    return {{"delta", delta}, {"abs_value", absoluteValue}};
}

} // namespace vtl
