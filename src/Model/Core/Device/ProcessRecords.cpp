/*
 * Deals with the system's records of how earlier runs ended. During a run, Record leaves a short
 * JSON summary with the system; a later run reads it back from the exit record with Parse and
 * judges the ending with IsExpected.
 */
#include "Model/Core/Device/ProcessRecords.h"

#include "Engine/Base/Json.h"
#include "Foundation/Json/JsonHelper.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Foundation/Utilities/VTLGameVersion.h"
#include "Model/Core/Analytics/OutsideEvents.h"

#include <fmt/format.h>

namespace vtl {

std::string ApplicationExitInfoData::GetUniqueId() const {
    // A timestamp of 5, uids 1, 2 and 3 and the name "game" give "5_1_2_3_game".
    return fmt::format("{}_{}_{}_{}_{}", timestamp, definingUid, realUid, packageUid, processName);
}

bool ApplicationExitInfoData::IsExpected() const {
    constexpr int KillSignal = 9;
    switch (reason) {
    case ExitReason::ExitSelf:
    case ExitReason::PermissionChange:
    case ExitReason::UserRequested:
    case ExitReason::UserStopped:
    case ExitReason::PackageStateChange:
    case ExitReason::PackageUpdated:
        return true;
    case ExitReason::Signaled:
        // Here status is the signal number: 9 is expected, 11 is not.
        return status == KillSignal;
    case ExitReason::LowMemory:
        return importance == ProcessImportance::Cached;
    default:
        // Unknown and Other land here too, so a new reason counts as a failure until it gets a
        // case.
        return false;
    }
}

void ProcessStateSummary::Record(const std::string& screenView) {
    TellIfThere<IProcessRecords>([&](IProcessRecords& records) {
        // Doubled braces print as single ones. Only the screen is free text and needs encoding,
        // which also brings its quotes. The keys must match those in Parse.
        records.SetProcessStateSummary(fmt::format(R"({{"v":"{}","b":{},"sv":{}}})", ToText(VTLGameVersion::Current),
                                                   VTLGameConstants::BuildNumber, JsonTool::Encode(screenView)));
    });
}

ProcessStateSummary ProcessStateSummary::Parse(const std::string& json) {
    if (json.empty()) {
        return {};
    }
    try {
        const JsonHelper summary(engine::ParseJson(json));
        return {summary.GetString("v"), summary.GetInt("b"), summary.GetString("sv")};
    } catch (const engine::Error& error) {
        engine::Log::Warning("Failed to deserialize ProcessStateSummary json with exception:\n{}", error.what());
        return {};
    }
}

void LogMetadata::SetUserMetadata(const std::string& key, const std::string& value) {
    TellIfThere<IProcessRecords>([&](IProcessRecords& records) { records.SetUserMetadata(key, value); });
}

} // namespace vtl
