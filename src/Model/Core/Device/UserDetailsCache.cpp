/*
 * Keeps a few facts about the player in the application's preferences and passes some of them on
 * as metadata for crash reports. The getters read the preferences alone, so they need neither a
 * User nor a loaded save. The setters differ in where a value goes: some are stored, some are only
 * reported, and some are both.
 */
#include "Model/Core/Device/UserDetailsCache.h"

#include "Engine/Base/Text.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Analytics/OutsideEvents.h"
#include "Model/Core/Device/Privacy.h"
#include "Model/Core/Device/ProcessRecords.h"

namespace vtl::UserDetailsCache {
namespace {

engine::Preferences& Preferences() {
    return engine::Application::Get().GetPreferences();
}

// Goes to the log's own metadata as well as to Crashlytics, so the first still has the value where
// the second isn't there.
void SetCrashMetadata(const std::string& key, const std::string& value) {
    LogMetadata::SetUserMetadata(key, value);
    TellIfThere<IFirebaseCrashlytics>([&](auto& crashes) { crashes.SetLogMetadata(key, value); });
}

} // namespace

std::string GetUserKey() {
    return Preferences().GetText("UserKey");
}
std::string GetUserId() {
    return Preferences().GetText("UserId");
}
std::string GetReferrer() {
    // Consent is asked for at each reading and not when the referrer is stored. One stored earlier
    // therefore becomes readable once consent is given, and unreadable again if it is withdrawn.
    return Privacy::Get().MayTellDevice() ? Preferences().GetText("Referrer") : "";
}
int GetXPLevel() {
    return Preferences().GetInt("Game_XPLevel");
}
bool IsDeveloper() {
    return Preferences().GetBool("User_IsDeveloper");
}

// Not stored in the preferences: User keeps the id in the save and hands it over again whenever it
// is constructed.
void SetInstallId(const std::string& installId) {
    Analytics::SetUserProperty("install_id", installId);
    TellIfThere<IFirebaseCrashlytics>([&](auto& crashes) { crashes.SetUserId(installId); });
}

void SetOstrinUserId(const std::string& userId, const std::string& userKey) {
    Preferences().SetText("UserId", userId);
    Preferences().SetText("UserKey", userKey);
    SetCrashMetadata("user_key", userKey);
}

void SetReferrer(const std::string& referrer) {
    Preferences().SetText("Referrer", referrer);
}
void SetXPLevel(int level) {
    Preferences().SetInt("Game_XPLevel", level);
    SetCrashMetadata("xp_level", std::to_string(level));
}
void SetBreadCrumbs(const std::vector<std::string>& screens) {
    // The screens become one text in the order given: "Map" and "Shop" give "Map, Shop".
    SetCrashMetadata("breadcrumbs", engine::Join(screens, ", "));
}
void SetIsDeveloper(bool isDeveloper) {
    Preferences().SetBool("User_IsDeveloper", isDeveloper);
    SetCrashMetadata("is_developer", isDeveloper ? "True" : "False");
}

} // namespace vtl::UserDetailsCache
