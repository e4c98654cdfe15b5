/*
 * Answers the game's calls for analytics, crash reports, remote values and push messages on a
 * computer. What the game reports becomes a line in the log. Remote values take two steps: Fetch
 * asks the server and keeps the answer in memory, then Activate moves it into the preferences, the
 * only place GetRemoteValues reads. So Activate belongs after the task of Fetch has completed.
 * Push messages are files that a routine takes from a folder until a file operation fails.
 */
#include "App/StandIns/DesktopMobileSdk.h"

#include "Engine/Base/Log.h"
#include "Engine/Network/WebRequest.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Servers/ServerAddresses.h"
#include "Storage/Properties/PropertiesFileParser.h"
#include "Storage/Properties/PropertyOverrides.h"

#include <fmt/format.h>

namespace vtl {
namespace {

constexpr auto RemoteValuesKey = "StandIn_RemoteValues";
constexpr std::string_view RemoteValuesHeading = "[remote values]\n"; // tells them from a garbled answer
constexpr double SecondsToFetch = 2;
constexpr double SecondsBetweenLooksForMessages = 2;

std::shared_ptr<const SdkTask> CompletedTask() {
    return std::make_shared<SdkTask>(SdkTask{.status = SdkTaskStatus::RanToCompletion});
}

PushMessage ParsePushMessage(const std::string& text) {
    PushMessage message;
    // The last choice alone touches data, so "from" and "id" leave no entry there, while "giftgold
    // = 50" ends up under the key "giftgold".
    for (const auto& [key, value] : PropertiesFileParser::ParsePropertyLines(text)) {
        (key == "from" ? message.from : key == "id" ? message.messageId : message.data[key]) = value;
    }
    return message;
}

// Like a real service it delivers a message again if the game dies before it has heard of it. Whether all went well:
// one that can't be deleted would come for ever.
bool DeliverPushMessages(const engine::Callback<const PushMessage&>& onMessage) {
    auto& files = engine::Application::Get().GetFiles();
    const std::string folder = files.GetPersistentFolder() + "/push/";
    try {
        // A FileError ends the whole round, so the files after the failing one stay for later.
        for (const std::string& name : files.List(folder)) {
            if (name.ends_with(".txt")) {
                const PushMessage message = ParsePushMessage(files.Read(folder + name));
                engine::Guard("DesktopMobileSdk", [&] { onMessage(message); });
                files.Delete(folder + name);
            }
        }
        return true;
    } catch (const engine::FileError& failure) {
        engine::Log::Warning("Failed to take a push message: {}", failure.what());
        // This ends the loop in WatchForMessages, and no more messages come until StartMessaging
        // is called again.
        return false;
    }
}

} // namespace

std::shared_ptr<const SdkTask> DesktopMobileSdk::CheckAndFixDependencies() {
    return CompletedTask();
}

void DesktopMobileSdk::SetConsent(const std::map<SdkConsentType, bool>& granted) {
    std::string line = "consent";
    for (const auto& [type, isGranted] : granted) {
        line += fmt::format(" {}={}", engine::ToText(type), isGranted ? "granted" : "denied");
    }
    _log.Add(line);
}

void DesktopMobileSdk::LogEvent(const std::string& name, const SdkParameters& parameters) {
    std::string line = "event " + name;
    for (const auto& [key, value] : parameters) {
        // A parameter is a variant; the visit formats whichever type it holds, so 3 under "level"
        // adds " level=3".
        line += " " + key + std::visit([](const auto& content) { return fmt::format("={}", content); }, value);
    }
    _log.Add(line);
}

void DesktopMobileSdk::SetUserProperty(const std::string& name, const std::string& text) {
    _log.Add(fmt::format("property {}={}", name, text));
}

void DesktopMobileSdk::SetCrashKey(const std::string& key, const std::string& value) {
    _log.Add(fmt::format("crash key {}={}", key, value));
}

// Null means that no server is set and nothing was begun, so test for it before looking at the
// status.
std::shared_ptr<const SdkTask> DesktopMobileSdk::Fetch() {
    const std::string server = GetServerAddress("mobile");
    if (server.empty()) {
        return nullptr;
    }
    auto task = std::make_shared<SdkTask>();
    // The routine and the caller share this one task: the routine writes the outcome into it, the
    // caller reads it.
    _runner.StartRoutine(FetchRoutine(server, task));
    return task;
}

// Both parameters are taken by value, because the routine goes on after Fetch has returned.
engine::Routine DesktopMobileSdk::FetchRoutine(std::string server, std::shared_ptr<SdkTask> task) {
    engine::WebRequest request({.url = server + "/remote-values", .timeout = SecondsToFetch, .maxBytes = 1 << 20});
    co_yield request;
    const bool isAnswered = request.GetResult() == engine::WebRequestResult::Success;
    if (isAnswered && request.GetText().starts_with(RemoteValuesHeading)) {
        // Only a good answer changes _fetched, so a failed fetch keeps the values of the last good
        // one.
        _fetched = request.GetText().substr(RemoteValuesHeading.size());
        task->status = SdkTaskStatus::RanToCompletion;
    } else {
        const FirebaseException failure(FirebaseException::Unreachable,
                                        isAnswered ? "The answer is damaged." : request.GetError());
        *task = {.status = SdkTaskStatus::Faulted, .exception = std::make_exception_ptr(failure)};
    }
}

std::shared_ptr<const SdkTask> DesktopMobileSdk::Activate() {
    engine::Application::Get().GetPreferences().SetText(RemoteValuesKey, _fetched);
    return CompletedTask();
}

std::vector<std::pair<std::string, std::string>> DesktopMobileSdk::GetRemoteValues() const {
    // Parsed anew at each call from the text last activated; what was merely fetched doesn't show.
    const std::string text = engine::Application::Get().GetPreferences().GetText(RemoteValuesKey);
    return ServerProperties(text, "remote values").GetProperties();
}

void DesktopMobileSdk::StartMessaging(engine::Callback<const std::string&> onToken,
                                      engine::Callback<const PushMessage&> onMessage) {
    onToken("desktop");
    _runner.StartRoutine(WatchForMessages(std::move(onMessage)));
}

engine::Routine DesktopMobileSdk::WatchForMessages(engine::Callback<const PushMessage&> onMessage) {
    // Looks first and waits afterwards, so the pause lies between two looks and not before the
    // first.
    while (DeliverPushMessages(onMessage)) {
        co_yield engine::RealSeconds(SecondsBetweenLooksForMessages);
    }
}

} // namespace vtl
