#pragma once

#include "Engine/Base/DateTime.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Time/Moment.h"

#include <cstdint>
#include <optional>
#include <string>

namespace vtl {

// Who plays on this device, and for how long in all.
class User : public engine::Subscriber, public IStorable {
public:
    explicit User(StorageDictionary storage);
    StorageDictionary Serialize() override;
    void ApplicationPaused(bool paused);
    void Release() { _routineRunner.Release(); }

    // Given by the game server when it first answers: -1 and empty until then.
    std::int64_t GetUserId() const { return _userId; }
    const std::string& GetUserKey() const { return _userKey; }
    void SetOstrinServerIds(std::int64_t userId, const std::string& userKey);

    const std::string& GetInstallId() const { return _installId; } // made here, random
    bool IsPayingUser() const { return _isPayingUser; }
    void SetPayingUser() { _isPayingUser = true; }

    engine::DateTime GetFirstAppOpenDate() const { return _firstAppOpenDate; }
    bool IsFirstAppOpen() const { return _isFirstAppOpen; } // until the first pause
    // False for those who played before this was counted.
    bool IsTrackingPlaytimeFromFirstOpen() const { return _isTrackingPlaytimeFromFirstOpen; }
    double GetTotalSecondsPlayed() const; // without the time in the background

private:
    StorageDictionary _storage;
    RoutineRunner _routineRunner{"UserRoutineRunner"};
    std::int64_t _userId;
    std::string _userKey;
    bool _isPayingUser;
    bool _isTrackingPlaytimeFromFirstOpen;
    std::string _installId;
    bool _didSendInstallId;
    bool _isFirstAppOpen;
    Moment _firstAppOpenDate;
    double _secondsPlayedBefore;
    // Empty in the background. On the clock that nobody can set: a correction of the trusted time is no playing time.
    std::optional<double> _enteredGameAt;
};

// What support asks the player for.
std::string GetUserKey(const User* user);

} // namespace vtl
