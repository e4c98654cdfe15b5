/*
 * Takes the network's place without any connection: calls are answered at once or end as lines in
 * a log, and none depends on an earlier one.
 */
#pragma once

#include "App/StandIns/StandInLog.h"
#include "Model/Services/SocialNetwork/FacebookManager.h"

#include <optional>
#include <string>

namespace vtl {

// Writes into social-network.log what the network would be told.
class DesktopSocialSdk : public ISocialSdk {
public:
    bool IsInitialized() const override { return true; }
    void SetConsent(bool hasConsent) override { _log.Add(hasConsent ? "consent granted" : "consent denied"); }
    // Calls back before it returns, so whatever onInitialized uses must be ready beforehand.
    void Initialize(engine::Callback<> onInitialized) override { onInitialized(); }
    void ActivateApp() override { _log.Add("activated"); }
    void LogAppEvent(const std::string& name, std::optional<float> valueToSum,
                     const AnalyticsParameters& parameters) override;

private:
    StandInLog _log{"social-network.log"};
};

} // namespace vtl
