#include "Model/Core/Device/UserDetailsCache.h"

#include "Engine/Scene/Application.h"
#include "Model/Core/Analytics/Analytics.h"

namespace vtl::UserDetailsCache {
namespace {

engine::Preferences& Preferences() {
    return engine::Application::Get().GetPreferences();
}

} // namespace

std::string GetUserKey() {
    return Preferences().GetText("UserKey");
}
std::string GetUserId() {
    return Preferences().GetText("UserId");
}
std::string GetReferrer() {
    return Preferences().GetText("Referrer");
}
int GetXPLevel() {
    return Preferences().GetInt("Game_XPLevel");
}
bool IsDeveloper() {
    return Preferences().GetBool("User_IsDeveloper");
}

void SetInstallId(const std::string& installId) {
    Analytics::SetUserProperty("install_id", installId);
}

void SetOstrinUserId(const std::string& userId, const std::string& userKey) {
    Preferences().SetText("UserId", userId);
    Preferences().SetText("UserKey", userKey);
}

void SetReferrer(const std::string& referrer) {
    Preferences().SetText("Referrer", referrer);
}
void SetXPLevel(int level) {
    Preferences().SetInt("Game_XPLevel", level);
}
void SetIsDeveloper(bool isDeveloper) {
    Preferences().SetBool("User_IsDeveloper", isDeveloper);
}

} // namespace vtl::UserDetailsCache
