#pragma once

#include "Engine/Base/LogListener.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Services/Diagnostics/LogFilter.h"

#include <exception>
#include <memory>
#include <string>
#include <string_view>

namespace engine {
class Application;
}

namespace vtl {

struct ANRData;
struct ApplicationExitInfoData;
struct ExceptionReporterProperties;

// Tells the game's server of errors and exceptions in the log, of freezes and of crashes. The first exception that
// nobody handled ends the game, which is saved, once its report is answered or has timed out. A service of the
// application; without it nothing is reported.
class ExceptionReporter : public engine::Subscriber {
public:
    static constexpr double SecondsToReport = 10;
    static constexpr std::string_view HandledException = "Handled exception occured: "; // begins its warning

    static void Initialize();

    // They are kept in the preferences, so they hold in the next run before its balance is read.
    static void ApplyFeatureFlags(const ExceptionReporterProperties& properties);
    // For a failure after which the game can go on.
    static void ReportExceptionWithoutExit(const std::exception_ptr& exception, std::string_view where);
    // Calls back whatever came of it, unless such reports are switched off.
    static void ReportExit(const ApplicationExitInfoData& exit, engine::Callback<> onSent);

    explicit ExceptionReporter(engine::Application& application);

private:
    void OnLogMessage(const engine::LogMessage& message, const bool& isUnhandled);
    void HandleLog(const engine::LogMessage& message, bool isCrash, bool exit);
    void OnAnr(const ANRData& freeze);
    void OnNativeCrashCaught();

    void SendReport(std::shared_ptr<engine::WebRequest> request, engine::Callback<> onSent);
    static void HandleReportSent(bool isCrash, bool exit);

    RoutineRunner _routineRunner{"ExceptionReporter"};
    LogFilter _filter;
    bool _hasSeenException = false;
    bool _hasReportedCrashThisSession = false;
    engine::LogListener _logListener;
};

} // namespace vtl
