/*
 * Records analytics events and user properties for a test to look up. Install takes the sink and
 * the analytics service from the application, adding whichever isn't there yet, and connects the
 * two; reports then arrive through LogEvent and SetUserProperty.
 */
#pragma once

#include "Engine/Scene/Application.h"
#include "Model/Core/Analytics/Analytics.h"

#include <map>
#include <memory>
#include <string>
#include <vector>

namespace tests {

// Hears what the running application reports from now on.
class TestAnalytics : public vtl::IAnalyticsSink {
public:
    static TestAnalytics& Install() {
        auto& application = engine::Application::Get();
        auto& sink = application.GetOrAddService<TestAnalytics>();
        application.GetOrAddService<vtl::Analytics::Service>().AddSink(sink);
        return sink;
    }

    std::map<std::string, std::vector<vtl::AnalyticsParameters>> events; // by name
    std::map<std::string, vtl::AnalyticsValue> userProperties;

    void LogEvent(const std::string& name, const vtl::AnalyticsParameters& parameters) override {
        // Repeated events are all kept, in order, while a user property keeps only its latest
        // value.
        events[name].push_back(parameters);
    }
    void SetUserProperty(const std::string& key, const vtl::AnalyticsValue& value) override {
        userProperties.insert_or_assign(key, value);
    }
    bool IsOwn() const override { return true; }
};

} // namespace tests
