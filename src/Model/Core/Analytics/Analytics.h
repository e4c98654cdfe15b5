#pragma once

#include "Engine/Base/OrderedMap.h"
#include "Foundation/Utilities/GameContext.h"

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace vtl {

using AnalyticsValue = std::variant<std::string, std::int32_t, std::int64_t, float, double, bool>;
using AnalyticsParameters = engine::OrderedMap<std::string, AnalyticsValue>;

// A service that takes the game's events and what is known of the user.
class IAnalyticsSink {
public:
    virtual ~IAnalyticsSink() = default;
    virtual void LogEvent(const std::string& name, const AnalyticsParameters& parameters) = 0;
    virtual void SetUserProperty(const std::string& key, const AnalyticsValue& value) = 0;
    virtual bool IsOwn() const { return false; } // the maker's own service
};

// An event that is logged once, when a counter reaches its threshold.
struct AnalyticsMilestone {
    std::int64_t threshold;
    std::string_view eventName;
};

// Which reports the balance data wants. Without a game, none of these.
struct AnalyticsFlags {
    bool sessionLength = false;
    bool adImpression = false;
    bool videoWatched = false;
};

// The one entry for all that the game reports. Events of a feature are worded beside that feature, in functions of
// their own, and go through here. Whoever isn't listening misses an event; nothing is queued.
class Analytics {
public:
    // The service that keeps the sinks; without one nothing is reported.
    class Service;

    static void LogEvent(const std::string& name, const AnalyticsParameters& parameters = {});
    static void LogOwnEvent(const std::string& name, const AnalyticsParameters& parameters); // to own sinks only
    // Every milestone that the change passes, in order. A counter that falls passes none.
    static void LogEventsWhenPassingThreshold(std::span<const AnalyticsMilestone> milestones, std::int64_t oldValue,
                                              std::int64_t newValue);

    static void ApplyFeatureFlags(const AnalyticsFlags& flags);
    static void ClearFeatureFlags() { ApplyFeatureFlags({}); }
    static AnalyticsFlags GetFeatureFlags();

    static constexpr std::size_t MaxUserPropertyLength = 36; // services cut longer texts
    static void SetUserProperty(const std::string& key, const AnalyticsValue& value);
    // A long text is spread over at most so many properties: "key", "key_1" and so on.
    static void SetAbGroupUserProperty(const std::string& key, const std::string& groups, std::size_t maxProperties);
    // Sends every property again, for services that forgot them in the background.
    static void ForceSetAllUserProperties();

    // "EI_Quest": what happened, with the part of the game in front unless it is the main one.
    static std::string PrefixWithContext(std::string_view value, GameContext context);
    static AnalyticsParameters DeltaAndValue(std::int32_t delta, std::int32_t absoluteValue);
    static std::string ToLowerText(bool value) { return value ? "true" : "false"; }
};

// Hangs on the application.
class Analytics::Service {
public:
    // Must outlive the application.
    void AddSink(IAnalyticsSink& sink) { _sinks.push_back(&sink); }

private:
    friend class Analytics;

    std::vector<IAnalyticsSink*> _sinks;
    AnalyticsFlags _flags;
    engine::OrderedMap<std::string, AnalyticsValue> _userProperties;
};

} // namespace vtl
