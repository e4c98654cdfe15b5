#pragma once

#include "Engine/Base/Enum.h"

#include <cstdint>
#include <string>
#include <vector>

namespace vtl {

// The server knows both by these names.
ENUM(ExitReason, Unknown, ExitSelf, Signaled, LowMemory, Crash, CrashNative, ANR, InititalizationFailure,
     PermissionChange, ExcessiveResourceUsage, UserRequested, UserStopped, DependencyDied, Other, Freezer,
     PackageStateChange, PackageUpdated)
ENUM(ProcessImportance, Foreground = 100, ForeGroundService = 125, Visible = 200, Perceptible = 230, Service = 300,
     TopSleeping = 325, CantSaveState = 350, Cached = 400, Gone = 1000)

// How an earlier run of the game ended.
struct ApplicationExitInfoData {
    std::string GetUniqueId() const;
    bool IsExpected() const; // nothing went wrong

    std::int32_t definingUid = 0;
    std::int32_t describeContents = 0;
    std::string description;
    ProcessImportance importance = ProcessImportance::Foreground;
    std::int32_t packageUid = 0;
    std::int32_t pid = 0;
    std::string processName;
    std::string processStateSummary; // as that run left it
    std::int64_t pss = 0;
    std::int32_t realUid = 0;
    ExitReason reason = ExitReason::Unknown;
    std::int64_t rss = 0;
    std::int32_t status = 0;    // the exit code or signal
    std::int64_t timestamp = 0; // in milliseconds since 1970
    std::string traceAsString;
};

// What the system remembers of the game's runs. A service of the application.
class IProcessRecords {
public:
    virtual ~IProcessRecords() = default;

    virtual std::vector<ApplicationExitInfoData> GetExitRecords(int maxCount) = 0; // the newest first; may fail
    // Both come back in the record of this run.
    virtual void SetProcessStateSummary(const std::string& summary) = 0;
    virtual void SetUserMetadata(const std::string& key, const std::string& value) = 0;
};

// Which game was running, and where the player was.
struct ProcessStateSummary {
    static void Record(const std::string& screenView);
    static ProcessStateSummary Parse(const std::string& json); // an empty one if it can't be read

    std::string GetGameVersion() const { return gameVersion.empty() ? "0.0.0" : gameVersion; }

    std::string gameVersion;
    std::int32_t buildNumber = 0;
    std::string screenView;
};

namespace LogMetadata {

void SetUserMetadata(const std::string& key, const std::string& value);

} // namespace LogMetadata

} // namespace vtl
