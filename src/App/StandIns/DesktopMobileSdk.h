#pragma once

#include "App/StandIns/StandInLog.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Services/MobileServices/MobileSdk.h"

namespace vtl {

// What it is told stands in mobile-services.log. Remote values come from the server "mobile". A push message is a file
// NAME.txt in the folder "push" beside the save, with lines "key = value": "from", "id", and its data. This one gives
// 50 gold:
//
//     from = vantreel6
//     type = gift
//     giftgold = 50
class DesktopMobileSdk : public IMobileSdk {
public:
    std::shared_ptr<const SdkTask> CheckAndFixDependencies() override;
    void CreateApp() override { _log.Add("start"); }

    void SetConsent(const std::map<SdkConsentType, bool>& granted) override;
    void SetAnalyticsEnabled(bool enabled) override { _log.Add(enabled ? "analytics on" : "analytics off"); }
    void LogEvent(const std::string& name, const SdkParameters& parameters) override;
    void SetUserId(const std::string& userId) override { _log.Add("user " + userId); }
    void SetUserProperty(const std::string& name, const std::string& text) override;

    void ReportUncaughtExceptionsAsFatal() override { _log.Add("crash reports on"); }
    void SetCrashUserId(const std::string& userId) override { _log.Add("crash user " + userId); }
    void SetCrashKey(const std::string& key, const std::string& value) override;
    void RecordException(const std::string& description) override { _log.Add("exception " + description); }

    std::shared_ptr<const SdkTask> Fetch() override;
    std::shared_ptr<const SdkTask> Activate() override;
    std::vector<std::pair<std::string, std::string>> GetRemoteValues() const override;

    void StartMessaging(engine::Callback<const std::string&> onToken,
                        engine::Callback<const PushMessage&> onMessage) override;

private:
    engine::Routine FetchRoutine(std::string server, std::shared_ptr<SdkTask> task);
    static engine::Routine WatchForMessages(engine::Callback<const PushMessage&> onMessage);

    StandInLog _log{"mobile-services.log"};
    std::string _fetched;
    RoutineRunner _runner{"DesktopMobileSdk"};
};

} // namespace vtl
