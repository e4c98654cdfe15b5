/*
 * Restores the player's identity and playtime from the save and passes the identity on to
 * analytics, attribution and the cache outside the save. Playtime is a stored sum plus the stretch
 * since the game last came to the front; pausing and resuming move that stretch into the sum.
 * Serializing writes the members back into the same dictionary they were read from.
 */
#include "Model/Core/Device/User.h"

#include "Engine/Scene/Application.h"
#include "Foundation/Utilities/Guid.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Analytics/OutsideEvents.h"
#include "Model/Core/Device/UserDetailsCache.h"
#include "Model/Core/Time/AntiCheatDateTime.h"

namespace vtl {
namespace {

double GetSecondsNow() {
    return engine::Application::Get().GetClock().GetSecondsSinceStart();
}

} // namespace

// A save without an install id is a new one, so its playtime counts as tracked from the start. A
// save that has an id but no such flag gets false.
User::User(StorageDictionary storage)
    : _storage(std::move(storage)),
      _isPayingUser(_storage.Get("IsPayingUser", false)),
      _isTrackingPlaytimeFromFirstOpen(_storage.Get("TrackedPlaytimeFromTheStart", !_storage.Contains("InstallId"))),
      _installId(_storage.Get("InstallId", CreateGuid())),
      _didSendInstallId(_storage.Get("DidSendInstallId", false)),
      _isFirstAppOpen(!_storage.Contains("FirstAppOpen")),
      _firstAppOpenDate(_storage, "FirstAppOpen", AntiCheatDateTime::GetUtcNow()),
      _secondsPlayedBefore(_storage.Get("SecondsPlayed", 0.0)),
      _enteredGameAt(GetSecondsNow()) {
    SetOstrinServerIds(_storage.Get("UserId", std::int64_t(-1)), _storage.Get("UserKey", ""));
    TellIfThere<IAttributionService>([this](auto& service) {
        // The flag changes only when this callback runs, so without an attribution service the id
        // stays marked as unsent and a later start can still send it.
        if (!std::exchange(_didSendInstallId, true)) {
            service.SetInstallId(_installId);
        }
        _routineRunner.StartRoutine(service.SetUserProperties());
    });
    UserDetailsCache::SetInstallId(_installId);
    UserDetailsCache::SetIsDeveloper(false);
}

StorageDictionary User::Serialize() {
    _storage.Set("UserId", _userId);
    _storage.Set("UserKey", _userKey);
    _storage.Set("IsPayingUser", _isPayingUser);
    _storage.Set("InstallId", _installId);
    _storage.Set("DidSendInstallId", _didSendInstallId);
    _firstAppOpenDate.Write(_storage, "FirstAppOpen");
    _storage.Set("SecondsPlayed", GetTotalSecondsPlayed());
    _storage.Set("TrackedPlaytimeFromTheStart", _isTrackingPlaytimeFromFirstOpen);
    return _storage;
}

void User::SetOstrinServerIds(std::int64_t userId, const std::string& userKey) {
    _userId = userId;
    _userKey = userKey;
    Analytics::SetUserProperty("ostrin_id", userKey);
    UserDetailsCache::SetOstrinUserId(std::to_string(userId), userKey);
}

// In the background only the stored sum counts, so this can be asked at any time.
double User::GetTotalSecondsPlayed() const {
    return _secondsPlayedBefore + (_enteredGameAt ? GetSecondsNow() - *_enteredGameAt : 0);
}

// The sum must be taken before the start of the stretch is changed, or that stretch is lost. Say
// 100 seconds are stored and the game was entered at 5: a pause at 65 stores 160. A resume at 200
// adds nothing for the time away, and at 230 the total is 190. A second pause in a row adds
// nothing either.
void User::ApplicationPaused(bool paused) {
    _secondsPlayedBefore = GetTotalSecondsPlayed();
    if (paused) {
        _enteredGameAt.reset();
        _isFirstAppOpen = false;
    } else {
        _enteredGameAt = GetSecondsNow();
    }
}

// Works without a user too: the cached key stands in while there is no user or the server hasn't
// given a key yet.
std::string GetUserKey(const User* user) {
    if (user && !user->GetUserKey().empty()) {
        return user->GetUserKey();
    }
    const auto cached = UserDetailsCache::GetUserKey();
    return cached.empty() ? "unknown" : cached;
}

} // namespace vtl
