#pragma once

#include <string>
#include <vector>

// Who the player is, kept outside the save, so that a report of a crash can tell before the save is read.
namespace vtl::UserDetailsCache {

std::string GetUserKey();
std::string GetUserId();
std::string GetReferrer(); // empty without consent, like all that others know the device by
int GetXPLevel();
bool IsDeveloper();

void SetInstallId(const std::string& installId);
void SetOstrinUserId(const std::string& userId, const std::string& userKey);
void SetReferrer(const std::string& referrer);
void SetXPLevel(int level);
void SetBreadCrumbs(const std::vector<std::string>& screens); // for reports of crashes only
void SetIsDeveloper(bool isDeveloper);

} // namespace vtl::UserDetailsCache
