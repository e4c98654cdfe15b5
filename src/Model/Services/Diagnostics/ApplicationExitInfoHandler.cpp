/*
 * Looks through the system's latest exit records when it is built and hands the unexpected ones to
 * ExceptionReporter, until it meets one that was reported before. The ids of finished reports are
 * kept in the storage, which carries them into the next run.
 */
#include "Model/Services/Diagnostics/ApplicationExitInfoHandler.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Device/ProcessRecords.h"
#include "Model/Services/Diagnostics/ExceptionReporter.h"

#include <algorithm>

namespace vtl {
namespace {

std::vector<ApplicationExitInfoData> GetUnexpectedExits() {
    constexpr int MaxRecords = 5;
    auto* system = engine::Application::Get().FindService<IProcessRecords>();
    try {
        auto records = system ? system->GetExitRecords(MaxRecords) : std::vector<ApplicationExitInfoData>();
        std::erase_if(records, [](const auto& record) { return record.IsExpected(); });
        return records;
    } catch (const std::exception& error) {
        // A missing permission is only a warning, which LogFilter turns away; other failures are
        // logged as errors, which can become reports themselves.
        if (const std::string text = engine::Describe(error); text.find("android.permission.DUMP") != text.npos) {
            engine::Log::Warning("Failed to get AEI data with permission exception:\n{}", text);
        } else {
            engine::Log::Error("Failed to get AEI data with exception:\n{}", text);
        }
        return {};
    }
}

} // namespace

ApplicationExitInfoHandler::ApplicationExitInfoHandler(StorageDictionary storage)
    : _storage(std::move(storage)),
      _reportsSent(_storage.GetList<std::string>("ReportsSent")) {
    for (const ApplicationExitInfoData& exit : GetUnexpectedExits()) {
        const std::string id = exit.GetUniqueId();
        if (std::ranges::find(_reportsSent, id) != _reportsSent.end()) {
            break; // and so were all older ones
        }
        // The id is copied because the answer may come after the loop. While such reports are
        // switched off nothing calls back, so the id isn't noted and the exit is tried again in a
        // later run.
        ExceptionReporter::ReportExit(exit, {this, [this, id] { _reportsSent.push_back(id); }});
    }
}

StorageDictionary ApplicationExitInfoHandler::Serialize() {
    _storage.Set("ReportsSent", _reportsSent);
    return _storage;
}

} // namespace vtl
