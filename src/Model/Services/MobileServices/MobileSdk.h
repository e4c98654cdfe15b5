#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Base/Enum.h"
#include "Engine/Base/Error.h"
#include "Engine/Base/OrderedMap.h"

#include <cstdint>
#include <exception>
#include <map>
#include <memory>
#include <string>
#include <variant>
#include <vector>

namespace vtl {

class FirebaseException : public engine::Error {
public:
    static constexpr int Unreachable = 1; // the one code that is nobody's mistake

    FirebaseException(int code, const std::string& message) : Error(message), errorCode(code) {}
    int errorCode;
};

ENUM(SdkTaskStatus, Running, RanToCompletion, Canceled, Faulted)

// Work of the SDK that ends later. The game looks at it once a frame.
struct SdkTask {
    SdkTaskStatus status = SdkTaskStatus::Running;
    int result = 0;
    std::exception_ptr exception; // if it has faulted
};

ENUM(SdkConsentType, AdPersonalization, AdStorage, AnalyticsStorage, AdUserData)
using SdkParameter = std::variant<std::string, std::int64_t, double>;
using SdkParameters = engine::OrderedMap<std::string, SdkParameter>;

struct PushMessage {
    std::string from;
    std::string messageId; // the same if a message is delivered again; may be empty
    std::map<std::string, std::string> data;
};

// Another maker's services for analytics, crash reports, remote values and push messages. A service of the application;
// the game runs the same without one. Every call may fail. Tasks end and callbacks come on the main thread.
class IMobileSdk {
public:
    virtual ~IMobileSdk() = default;

    virtual std::shared_ptr<const SdkTask> CheckAndFixDependencies() = 0; // its result is 0 if they are there
    virtual void CreateApp() = 0;                                         // before all that follows

    virtual void SetConsent(const std::map<SdkConsentType, bool>& granted) = 0;
    virtual void SetAnalyticsEnabled(bool enabled) = 0;
    virtual void LogEvent(const std::string& name, const SdkParameters& parameters) = 0;
    virtual void SetUserId(const std::string& userId) = 0;
    virtual void SetUserProperty(const std::string& name, const std::string& text) = 0;

    virtual void ReportUncaughtExceptionsAsFatal() = 0;
    virtual void SetCrashUserId(const std::string& userId) = 0;
    virtual void SetCrashKey(const std::string& key, const std::string& value) = 0;
    virtual void RecordException(const std::string& description) = 0;

    virtual std::shared_ptr<const SdkTask> Fetch() = 0;    // null if there is no server to ask
    virtual std::shared_ptr<const SdkTask> Activate() = 0; // what was fetched; it stays over restarts
    virtual std::vector<std::pair<std::string, std::string>> GetRemoteValues() const = 0; // the active ones

    virtual void StartMessaging(engine::Callback<const std::string&> onToken,
                                engine::Callback<const PushMessage&> onMessage) = 0;
};

} // namespace vtl
