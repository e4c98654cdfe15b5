/*
 * Two adapters between the game's reporting interfaces and one IMobileSdk, for analytics and for
 * crash reports. Both keep only a reference, so the SDK must outlive them.
 */
#pragma once

#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Analytics/OutsideEvents.h"

namespace vtl {

class IMobileSdk;

// Hands on what the game reports, in the kinds and lengths that the SDK takes.
class VTLFirebaseAnalytics : public IAnalyticsSink {
public:
    // In UTF-16 units, for text in event parameters. User properties have a limit of their own in
    // Analytics.
    static constexpr std::size_t MaxParameterValueLength = 100;

    explicit VTLFirebaseAnalytics(IMobileSdk& sdk) : _sdk(sdk) {}

    void SetConsent(bool hasConsent);
    void LogEvent(const std::string& name, const AnalyticsParameters& parameters) override;
    void SetUserProperty(const std::string& key, const AnalyticsValue& value) override;

private:
    IMobileSdk& _sdk;
};

class VTLFirebaseCrashlytics : public IFirebaseCrashlytics {
public:
    explicit VTLFirebaseCrashlytics(IMobileSdk& sdk);

    void SetUserId(const std::string& userId) override;
    void SetLogMetadata(const std::string& key, const std::string& value) override;
    void LogCaughtException(const engine::LogMessage& exception) override;

private:
    IMobileSdk& _sdk;
};

} // namespace vtl
