/*
 * Gathers troubles from the log, the freeze watchdog and the native crash handler, and moves them
 * to the main thread before it looks at them. Log messages pass through LogFilter; freezes, native
 * crashes and exits of earlier runs depend on switches in the preferences instead. Reports builds
 * the content and SendReport sends it. What happens afterwards hangs on the callback given to
 * SendReport: for a crash it leads to HandleReportSent, which ends the game, so that callback has
 * to run even when nothing can be sent.
 */
#include "Model/Services/Diagnostics/ExceptionReporter.h"

#include "Definitions/Features/DiagnosticsProperties.h"
#include "Engine/Network/WebRequest.h"
#include "Foundation/Diagnostics/PluginBreadcrumbs.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Analytics/OutsideEvents.h"
#include "Model/Core/Analytics/ScreenView.h"
#include "Model/Core/Device/NativeBindings.h"
#include "Model/Core/Device/Privacy.h"
#include "Model/Core/Device/ProcessRecords.h"
#include "Model/Services/Diagnostics/CrashWatchers.h"
#include "Model/Services/Diagnostics/Reports.h"
#include "Model/Services/GameServer/OstrinServerUrl.h"
#include "Model/Services/Notifications/NotificationData.h"
#include "Model/Services/Notifications/Notifier.h"

#include <utility>

namespace vtl {
namespace {

constexpr auto FreezesKey = "ANRReporter_IsEnabled";
constexpr auto ExitsKey = "ApplicationExitInfoReporter_IsEnabled";
constexpr auto NativeCrashesKey = "WSANativeCrashReporter_IsEnabled";

constexpr std::chrono::milliseconds FreezeTimeout(5000);
constexpr std::chrono::milliseconds FreezePollingInterval(100);

bool IsReporterEnabled(const char* key) {
    return engine::Application::Get().GetPreferences().GetBool(key);
}

void InviteBack() {
    constexpr int DelaySeconds = 3;
    Notifier::TryScheduleNotification({NotificationId::Crash, NotificationChannelId::General, DelaySeconds,
                                       Localization::Key("notification.crashed")},
                                      1);
}

// For troubles that are noticed on any thread and at any depth: they are looked at when the next frame begins.
template <class... A>
std::function<void(const A&...)> InNextFrame(engine::Application& application, engine::Callback<const A&...> handler) {
    // The arguments are captured by value, since the caller's message or freeze data may be gone
    // when the next frame runs. The application is held by reference and must outlive the
    // function.
    return [&application, handler](const A&... trouble) {
        application.InvokeOnMainThread([handler, trouble...] { handler(trouble...); });
    };
}

} // namespace

void ExceptionReporter::Initialize() {
    auto& application = engine::Application::Get();
    application.AddService(std::make_unique<ExceptionReporter>(application));
}

// The listener is the last field, so it is built after the filter and the flags that its handler
// uses, and is destroyed before them.
ExceptionReporter::ExceptionReporter(engine::Application& application)
    : _logListener([handle = InNextFrame(application, engine::Callback(this, &ExceptionReporter::OnLogMessage))](
                       const engine::LogMessage& message, bool isUnhandled) {
          // Ordinary lines are dropped at once, so they cost neither a copy nor a call in the next
          // frame.
          if (message.type != engine::LogType::Log) {
              handle(message, isUnhandled);
          }
      }) {
    // The watchdog calls from its own thread, but the handler waits for the main one. A freeze is
    // therefore reported when the main thread runs again.
    TellIfThere<IANRWatchdog>([&](IANRWatchdog& watchdog) {
        const auto call = PluginBreadcrumbs::AddBreadcrumb("anr_watchdog_create");
        watchdog.Start(InNextFrame(application, engine::Callback(this, &ExceptionReporter::OnAnr)), FreezeTimeout,
                       FreezePollingInterval);
    });
    TellIfThere<INativeCrashHandler>([&](INativeCrashHandler& handler) {
        handler.NativeExceptionCaughtEvent.Subscribe(
            InNextFrame(application, engine::Callback(this, &ExceptionReporter::OnNativeCrashCaught)));
    });
    ProcessStateSummary::Record(ScreenView::ScreenNone);
}

void ExceptionReporter::ApplyFeatureFlags(const ExceptionReporterProperties& properties) {
    // The switches are read anew for each report, so a change works at once. The watchers
    // themselves are started regardless of them.
    TellIfThere<ExceptionReporter>([&](const ExceptionReporter&) {
        auto& preferences = engine::Application::Get().GetPreferences();
        preferences.SetBool(FreezesKey, properties.anrWatchdogEnabled);
        preferences.SetBool(ExitsKey, properties.applicationExitInfoEnabled);
        preferences.SetBool(NativeCrashesKey, properties.wsaNativeCrashEnabled);
    });
}

void ExceptionReporter::ReportExceptionWithoutExit(const std::exception_ptr& exception, std::string_view where) {
    engine::LogMessage message{engine::LogType::Exception, Reports::WithoutSecrets(engine::Describe(exception)),
                               std::string(where)};
    // Logged as a warning, which LogFilter turns away, so the listener doesn't report the same
    // failure twice. The report comes from the direct call of HandleLog below, where the message
    // still has the type Exception.
    engine::Log::Write(engine::LogType::Warning, std::string(HandledException) + message.text, message.trace);
    TellIfThere<IFirebaseCrashlytics>([&](auto& crashes) { crashes.LogCaughtException(message); });
    message.text.insert(0, "Handled exception: ");
    TellIfThere<ExceptionReporter>([&](ExceptionReporter& reporter) { reporter.HandleLog(message, true, false); });
}

void ExceptionReporter::ReportExit(const ApplicationExitInfoData& exit, engine::Callback<> onSent) {
    auto* reporter = engine::Application::Get().FindService<ExceptionReporter>();
    if (reporter && IsReporterEnabled(ExitsKey)) {
        reporter->SendReport(OstrinServerUrl::CreateNextGenLoggingRequest(Reports::DescribeExit(exit), "AEI"),
                             std::move(onSent));
    }
}

// A failure that the game has caught and lives with, such as a full disk, is an error. What follows an unhandled one is
// mostly its consequence.
void ExceptionReporter::OnLogMessage(const engine::LogMessage& message, const bool& isUnhandled) {
    // The flag is never reset, so after the first unhandled exception the log brings no more
    // reports. Until then a handled error is sent as an error and the game goes on.
    if (!_hasSeenException) {
        _hasSeenException = isUnhandled;
        HandleLog(message, isUnhandled, isUnhandled);
    }
}

void ExceptionReporter::HandleLog(const engine::LogMessage& message, bool isCrash, bool exit) {
    // Unscaled time keeps the filter's cooldown in real seconds, however slow or fast the game's
    // own time runs.
    if (!_filter.TryPass(message, engine::Application::Get().GetTime().unscaled)) {
        return;
    }
    const auto form = Reports::DescribeError(message.text + "\n" + message.trace, isCrash);
    SendReport(std::make_shared<engine::WebRequest>(OstrinServerUrl::GetErrorUrl(), form),
               [isCrash, exit] { HandleReportSent(isCrash, exit); });
}

void ExceptionReporter::OnAnr(const ANRData& freeze) {
    if (IsReporterEnabled(FreezesKey)) {
        engine::Log::Warning("Sending ANR webrequest");
        SendReport(OstrinServerUrl::CreateNextGenLoggingRequest(Reports::DescribeFreeze(freeze), "ANR"), [] {});
    }
}

void ExceptionReporter::OnNativeCrashCaught() {
    // The exchange sets the flag and returns its old value, so only the first call goes on.
    if (std::exchange(_hasReportedCrashThisSession, true)) {
        return;
    }
    // The switch stops the report, not the consequences: the game still ends.
    if (!IsReporterEnabled(NativeCrashesKey)) {
        HandleReportSent(true, true);
        return;
    }
    engine::Log::Warning("Sending Native Crash webrequest");
    SendReport(OstrinServerUrl::CreateNextGenLoggingRequest(Reports::DescribeNativeCrash(), "native-crash"),
               [] { HandleReportSent(true, true); });
}

void ExceptionReporter::SendReport(std::shared_ptr<engine::WebRequest> request, engine::Callback<> onSent) {
    // Without a server or the player's consent the callback runs before this method returns.
    // Skipping it would leave a crashed game running and an exit unmarked.
    if (!OstrinServerUrl::HasServer() || !Privacy::Get().MayReport()) {
        onSent();
        return;
    }
    request->GetQuestion().timeout = SecondsToReport;
    // The outcome of the request is ignored: an answer, an error and a timeout all lead to the
    // callback, so a crashed game waits no longer than the timeout.
    _routineRunner.SendWebRequest("ExceptionReporter", std::move(request),
                                  [onSent = std::move(onSent)](engine::WebRequest&) { onSent(); });
}

void ExceptionReporter::HandleReportSent(bool isCrash, bool exit) {
    // A plain error passes through without effect. A handled exception brings the invitation and
    // the event, while an unhandled one or a native crash brings the event and the end of the
    // game.
    if (isCrash && !exit) {
        engine::Guard("ExceptionReporter", InviteBack);
    }
    if (isCrash) {
        engine::Guard("ExceptionReporter", [] { Analytics::LogEvent("exceptionreport"); });
    }
    // The subscription has to stand before ForceQuit, or the quit could pass without the
    // invitation.
    if (exit) {
        // After the game, which replaces all notifications with its own when it ends.
        engine::Application::Get().QuitEvent.Subscribe([] { InviteBack(); });
        VTLApp::ForceQuit();
    }
}

} // namespace vtl
