/*
 * Fetches the player's test groups, reports changes to analytics and keeps the answer for the next
 * start. SyncWithServer posts a form built on the web service's parameters and passes a good
 * answer to HandleResponse; the constructor passes the stored answer the same way. HandleResponse
 * replaces the properties from which overrides are read, then compares the groups with the known
 * ones. After a failed request the last answer stays in force.
 */
#include "Model/Services/GameServer/MABManager.h"

#include "Engine/Base/Log.h"
#include "Foundation/Servers/ServerAddresses.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Analytics/GameAnalytics.h"
#include "Model/Core/Device/User.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/GameServer/WebService.h"

#include <cctype>

namespace vtl {
namespace {

constexpr int SecondsWithoutProgress = 5;
constexpr std::size_t MaxUserProperties = 3;

bool IsDigit(char letter) {
    return letter >= '0' && letter <= '9';
}
// std::isalpha is undefined for the negative values that a plain char may hold.
bool IsLetter(char letter) {
    return std::isalpha(static_cast<unsigned char>(letter)) != 0;
}

} // namespace

MABManager::MABManager(StorageDictionary storage, WebService& webService, const User& user, const std::string& saveGuid)
    : _storage(std::move(storage)),
      _webService(webService),
      _user(user),
      _saveGuid(saveGuid),
      _groups(_storage.GetDictionary<std::string>("ABGroups")),
      _properties("", GetName()) {
    // The stored groups have to be loaded by now, or the groups in the stored answer would be
    // reported as added again.
    HandleResponse(_storage.Get("LastResponse", ""));
}

void MABManager::Serialize() {
    _storage.Set("LastResponse", _lastResponse);
    _storage.Set("ABGroups", _groups);
}

engine::Routine MABManager::SyncWithServer() {
    const std::string server = GetServerAddress("ab");
    if (server.empty()) {
        co_return;
    }
    VTLWebRequest request("MABManager", server + "/vtl6", CreateForm(), SecondsWithoutProgress);
    co_yield request.SendWebRequest();
    if (const auto& error = request.GetError()) {
        engine::Log::Warning("{}", error->GetMessage());
    } else {
        HandleResponse(request.GetText());
    }
}

engine::WebForm MABManager::CreateForm() const {
    auto form = _webService.GenerateRequestParameters();
    form.AddField("environment", "production");
    form.AddField("platform", VTLGameConstants::CurrentPlatform);
    form.AddField("payer", _user.IsPayingUser());
    form.AddField("save-id", _saveGuid);
    if (_user.IsTrackingPlaytimeFromFirstOpen()) {
        form.AddField("firstOpen", _user.IsFirstAppOpen());
        form.AddField("daysSinceFirstOpen", (AntiCheatDateTime::GetUtcNow() - _user.GetFirstAppOpenDate()).GetDays());
        form.AddField("secondsPlayed", std::int64_t(_user.GetTotalSecondsPlayed()));
    } else {
        for (const char* field : {"firstOpen", "daysSinceFirstOpen", "secondsPlayed"}) {
            form.AddField(field, "n/a");
        }
    }
    return form;
}

void MABManager::HandleResponse(const std::string& response) {
    _properties = ServerProperties(response, GetName());
    const auto& groupText = _properties.GetABGroup();
    // No text is known before the first answer, so even an empty one is sent once after each
    // start.
    if (_groupText != groupText) {
        _groupText = groupText;
        Analytics::SetAbGroupUserProperty("abgroup_mab", groupText, MaxUserProperties);
    }
    CheckForNewGroups(groupText);
    _lastResponse = response;
}

void MABManager::CheckForNewGroups(std::string_view text) {
    auto groups = ParseGroups(text);
    if (!groups) {
        return;
    }
    // With 12a and 3b known, "12c4d" reports 12c as changed, 3b as removed and 4d as added.
    // _groups is replaced only after both loops, which need the old state.
    for (const auto& [number, letter] : _groups) {
        const auto* newLetter = groups->Find(number);
        if (!newLetter) {
            GameAnalytics::MABGroupChanged("removed", number + letter);
        } else if (*newLetter != letter) {
            GameAnalytics::MABGroupChanged("changed", number + *newLetter);
        }
    }
    for (const auto& [number, letter] : *groups) {
        if (!_groups.Contains(number)) {
            GameAnalytics::MABGroupChanged("added", number + letter);
        }
    }
    _groups = std::move(*groups);
}

std::optional<MABManager::Groups> MABManager::ParseGroups(std::string_view text) {
    // No groups can be read from these, so the known ones stay; an empty text instead gives an
    // empty map, which removes them all.
    if (text == "notset" || text.find("error") != text.npos || text.find("undefined") != text.npos) {
        return std::nullopt;
    }
    Groups groups;
    std::string number;
    // A letter closes the number before it, so "12ab" gives 12 the group a and drops the b. Other
    // characters are skipped without ending a number: "1-2a" also means 12a. Digits at the end
    // without a letter count for nothing.
    for (const char letter : text) {
        if (IsDigit(letter)) {
            number += letter;
        } else if (IsLetter(letter) && !number.empty()) {
            groups.Set(number, std::string(1, letter)); // of two groups for one test the later counts
            number.clear();
        }
    }
    return groups;
}

} // namespace vtl
