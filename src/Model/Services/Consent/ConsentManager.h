#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Base/Enum.h"
#include "Engine/Scene/Routine.h"

#include <cstdint>
#include <string>

namespace vtl {

class User;

struct ConsentDialog {
    std::string title, message, termsOfServiceLabel, acceptLabel;
};

// The system's dialog for the terms of service and the privacy policy, which also keeps the answer. A service of the
// application; every call may fail.
class IConsentRequester {
public:
    virtual ~IConsentRequester() = default;

    virtual bool HasConsent() const = 0;
    virtual std::int64_t GetConsentRequestTimeStamp() const = 0; // of the answer, in milliseconds since 1970
    // Calls back on the main thread, with whether the player agreed.
    virtual void ShowConsentDialog(const ConsentDialog& dialog, engine::Callback<bool> onAnswer) = 0;
};

ENUM(TrackingPermissionStatus, NotDetermined, Authorized, Denied, Restricted, Unknown, UnavailableOnOSVersion)

// The leave to follow the player across apps. A service of the application on systems that ask for it.
class ITrackingPermission {
public:
    virtual ~ITrackingPermission() = default;

    virtual bool IsPermissionRequired() const = 0;
    virtual TrackingPermissionStatus GetStatus() const = 0;
    virtual void RequestPermission(engine::Callback<TrackingPermissionStatus> onAnswer) = 0;
};

// Asks at every start what is still unanswered. Whatever the player says, the game goes on.
namespace ConsentManager {

engine::Routine RequestConsentRoutine();

} // namespace ConsentManager

namespace QuorvaneConsentManager {

bool HasConsent();
void TellPrivacy(); // whether the player has ever answered
// Ends at once if the dialog can't be shown; the next start asks again.
engine::Routine RequestConsentRoutine();
void TrySendDataToServer(const User& user, const std::string& saveGuid, const std::string& googlePlayId);

} // namespace QuorvaneConsentManager

namespace AppleATTManager {

bool HasConsent(); // also where none is needed
engine::Routine RequestATTIfRequiredRoutine();

} // namespace AppleATTManager

} // namespace vtl
