#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Event.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Time/DeviceTime.h"
#include "Storage/SaveGame/SaveFile.h"

#include <memory>

namespace vtl {

// Where a confirmed time came from.
ENUM(TimestampSource, Guess, Device, Server)

// The trusted clock, which every timer, daily reset and offer reads. Setting the device's clock doesn't move it: it
// counts the time played since a moment that was confirmed by a server, or by the time since the device was switched
// on. Between two frames it stands still. It begins at its first use and lives as long as the application.
class AntiCheatDateTime : public engine::Subscriber {
public:
    static engine::DateTime GetUtcNow();
    static engine::DateTime GetNow(); // in the device's time zone
    static engine::DateTime GetToday();
    // What the device's own clock will show at that moment, for whatever the system schedules.
    static engine::DateTime ConvertToSystemDateTime(engine::DateTime dateTime, engine::DateTimeKind kind);

    static AntiCheatDateTime& Get();
    AntiCheatDateTime();

    const std::string& GetSaveFilePath() const { return _saveFile.GetFilePath(); }
    bool IsAskingServer() const { return !_serverRoutine.IsOver(); }
    TimestampSource GetLastConfirmedTimestampSource() const { return _lastConfirmedTimestampSource; }
    engine::ConcurrentEvent<TimestampSource> LastConfirmedTimestampUpdateEvent;

private:
    void CountPlayTime();
    void OnPaused(bool paused);
    void OnFocusChanged(bool focus);
    void UpdateDeviceTime();
    void AskServer();
    void Confirm(engine::DateTime time, std::int64_t deviceUptime, TimestampSource source);
    void Load();
    void Save();
    engine::Routine RequestServerTime(std::string url);

    SaveGame::SaveFile _saveFile;
    RoutineRunner _runner{"AntiCheatDateTime"};
    std::unique_ptr<IDeviceTime> _deviceTime;
    engine::Routine _serverRoutine;
    int _requestsThisSession = 0;

    double _currentPlayTime = 0; // seconds
    double _countedUntil;        // since the start of the application
    bool _hasPaused = false;     // since then

    engine::DateTime _lastConfirmedDateTime; // "never" before the first one
    engine::DateTime _lastConfirmedSystemDateTime;
    std::int64_t _lastConfirmedDeviceUptime = 0;
    double _lastConfirmedPlayTime = 0;
    TimestampSource _lastConfirmedTimestampSource = TimestampSource::Guess;
};

} // namespace vtl
