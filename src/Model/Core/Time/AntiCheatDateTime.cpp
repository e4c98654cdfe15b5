/*
 * Answers what time it is by adding the play time counted since the last confirmation to the time
 * confirmed then. On creation the clock loads its last confirmation from the save file, extends it
 * by the device's uptime or the system clock, and then asks the server, whose reply replaces that
 * estimate. Getting the focus back repeats the last two steps. A new time is taken over in
 * Confirm, which renews the reference values together, saves them and tells the listeners.
 */
#include "Model/Core/Time/AntiCheatDateTime.h"

#include "Engine/Base/Log.h"
#include "Engine/Network/WebRequest.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Servers/ServerAddresses.h"

namespace vtl {

using engine::Application;
using engine::DateTime;
using engine::DateTimeKind;
using engine::TimeSpan;

namespace {

constexpr int MaxRequestsPerSession = 100;
constexpr auto TimePage = "/time.html";

// Others come from servers that are broken, and leave no room to reckon with.
bool IsDateOfOurTimes(DateTime time) {
    return time.GetYear() >= 1970 && time.GetYear() < 3000;
}

DateTime GetSystemUtcNow() {
    return Application::Get().GetClock().GetUtcNow();
}

std::unique_ptr<IDeviceTime> CreateDeviceTime() {
    auto& application = Application::Get();
    auto deviceTime = std::make_unique<DeviceTime>(application.GetClock(), application.GetPreferences());
    if (deviceTime->SupportsRestartCheck()) {
        return deviceTime;
    }
    return std::make_unique<FallbackDeviceTime>(application.GetClock());
}

} // namespace

AntiCheatDateTime& AntiCheatDateTime::Get() {
    return Application::Get().GetOrAddService<AntiCheatDateTime>();
}

DateTime AntiCheatDateTime::GetUtcNow() {
    AntiCheatDateTime& clock = Get();
    if (clock._hasPaused && !Application::Get().IsPaused()) { // whoever hears of the return first sees the absence
        clock.CountPlayTime();
    }
    // Confirmed at 12:00:00 with 40 seconds played, the clock shows 12:00:15 once 55 are counted.
    return clock._lastConfirmedDateTime + TimeSpan::FromSeconds(clock._currentPlayTime - clock._lastConfirmedPlayTime);
}

DateTime AntiCheatDateTime::GetNow() {
    return GetUtcNow().ToLocalTime();
}

DateTime AntiCheatDateTime::GetToday() {
    return GetNow().GetDate();
}

// Carries the distance from the trusted now over to the system clock: if that is two hours ahead,
// a moment at 15:00 trusted time comes out as 17:00.
DateTime AntiCheatDateTime::ConvertToSystemDateTime(DateTime dateTime, DateTimeKind kind) {
    return kind == DateTimeKind::Local ? GetSystemUtcNow().ToLocalTime() + (dateTime - GetNow())
                                       : GetSystemUtcNow() + (dateTime - GetUtcNow());
}

AntiCheatDateTime::AntiCheatDateTime()
    : _saveFile(SaveGame::SaveFile::TryLoad(Application::Get().GetFiles().GetPersistentFolder() + "/progress.dat")),
      _deviceTime(CreateDeviceTime()),
      _countedUntil(Application::Get().GetClock().GetSecondsSinceStart()) {
    auto& application = Application::Get();
    application.GetPhaseEvent(engine::FramePhase::Input).Subscribe(this, &AntiCheatDateTime::CountPlayTime);
    application.PausedEvent.Subscribe(this, &AntiCheatDateTime::OnPaused);
    application.FocusChangedEvent.Subscribe(this, &AntiCheatDateTime::OnFocusChanged);
    const bool isFileSound = engine::Guard("AntiCheatDateTime", [this] {
        Load();
        UpdateDeviceTime();
    });
    // A load that failed may have set some of the fields. Clearing the confirmed time makes
    // UpdateDeviceTime start over from the system clock instead of extending it.
    if (!isFileSound) {
        _lastConfirmedDateTime = {};
        UpdateDeviceTime();
    }
    AskServer();
}

void AntiCheatDateTime::Load() {
    const auto& root = _saveFile.GetRoot();
    _lastConfirmedDateTime = root.GetDateTime("LastConfirmedDateTime", DateTime());
    _lastConfirmedSystemDateTime = root.GetDateTime("LastConfirmedSystemDateTime", DateTime());
    _lastConfirmedDeviceUptime = root.Get("LastConfirmedDeviceUptime", std::int64_t(0));
}

void AntiCheatDateTime::Save() {
    auto& root = _saveFile.GetRoot();
    root.SetDateTime("LastConfirmedDateTime", _lastConfirmedDateTime);
    root.SetDateTime("LastConfirmedSystemDateTime", _lastConfirmedSystemDateTime);
    root.Set("LastConfirmedDeviceUptime", _lastConfirmedDeviceUptime);
    root.Set("LastConfirmedPlayTime", float(_lastConfirmedPlayTime));
    _saveFile.Save();
}

void AntiCheatDateTime::CountPlayTime() {
    const double now = Application::Get().GetClock().GetSecondsSinceStart();
    _currentPlayTime += now - std::exchange(_countedUntil, now);
    _hasPaused = false;
}

void AntiCheatDateTime::OnPaused(bool paused) {
    _hasPaused |= paused;
}

// The time spent away is counted by the confirmation that follows, not as time played.
void AntiCheatDateTime::OnFocusChanged(bool focus) {
    if (focus) {
        // Skips the absence without adding it to the play time. UpdateDeviceTime adds it to the
        // confirmed time, and the next count would otherwise add it again.
        _countedUntil = Application::Get().GetClock().GetSecondsSinceStart();
        UpdateDeviceTime();
        AskServer();
    } else if (!_serverRoutine.IsOver()) {
        _runner.StopRoutine(_serverRoutine);
    }
}

void AntiCheatDateTime::AskServer() {
    const std::string server = GetServerAddress("game");
    // One request runs at a time. The count goes up before the reply, so failed requests use up
    // the limit too, while calls that return here don't.
    if (server.empty() || !_serverRoutine.IsOver() || _requestsThisSession >= MaxRequestsPerSession) {
        return;
    }
    ++_requestsThisSession;
    _serverRoutine = RequestServerTime(server + TimePage);
    _runner.StartRoutine(_serverRoutine);
}

void AntiCheatDateTime::UpdateDeviceTime() {
    if (_lastConfirmedDateTime.IsNever()) {
        Confirm(GetSystemUtcNow(), _deviceTime->GetTimeSinceBoot(), TimestampSource::Guess);
    } else if (!_deviceTime->HasRestartedSinceLastCheck(_lastConfirmedDeviceUptime)) {
        const std::int64_t uptime = _deviceTime->GetTimeSinceBoot();
        // An uptime of 5000 at the last confirmation and 8600 now moves the time on by 3600
        // seconds, whatever the system clock shows.
        const auto elapsed = TimeSpan((uptime - _lastConfirmedDeviceUptime) * TimeSpan::TicksPerSecond);
        Confirm(_lastConfirmedDateTime + elapsed, uptime, TimestampSource::Device);
    } else {
        // After a restart the uptimes can't be subtracted, so the system clock bridges the gap and
        // the result ranks as a guess.
        const TimeSpan elapsed = GetSystemUtcNow() - _lastConfirmedSystemDateTime;
        Confirm(_lastConfirmedDateTime + elapsed, _deviceTime->GetTimeSinceBoot(), TimestampSource::Guess);
    }
}

// The url is taken by value because the routine outlives the temporary string in AskServer; a
// reference would dangle once it resumes.
engine::Routine AntiCheatDateTime::RequestServerTime(std::string url) {
    engine::WebRequest request({.method = engine::WebMethod::Head, .url = url});
    co_yield request;
    if (request.GetResult() != engine::WebRequestResult::Success) {
        co_return;
    }
    const std::string date = request.FindHeader("Date").value_or("");
    if (const auto time = DateTime::ParseHttp(date); time && IsDateOfOurTimes(*time)) {
        Confirm(*time, _deviceTime->GetTimeSinceBoot(), TimestampSource::Server);
    } else {
        engine::Log::Warning("[AntiCheatDateTime] Could not parse '{}' to a 'DateTime'.", date);
    }
}

void AntiCheatDateTime::Confirm(DateTime time, std::int64_t deviceUptime, TimestampSource source) {
    _lastConfirmedDateTime = time;
    _lastConfirmedSystemDateTime = GetSystemUtcNow();
    // From here the difference in GetUtcNow is zero, so play time up to now isn't added on top of
    // the new time.
    _lastConfirmedPlayTime = _currentPlayTime;
    _lastConfirmedDeviceUptime = deviceUptime;
    Save();
    _lastConfirmedTimestampSource = source;
    // Raised last, so that listeners already read the new time and its source.
    RaiseGuarded("LastConfirmedTimestampUpdateEvent", LastConfirmedTimestampUpdateEvent, source);
}

} // namespace vtl
