/*
 * Asks for consent to the terms on a sheet and stores the moment of acceptance as text in the
 * preferences. That time is the whole state: HasConsent merely checks that it is above 0.
 */
#include "App/StandIns/DesktopConsentRequester.h"

#include "App/StandIns/PhoneSheet.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Utilities/VTLGameConstants.h"

#include <cstdlib>

namespace vtl {
namespace {

constexpr auto ConsentTimeKey = "StandIn_ConsentTime";

} // namespace

std::int64_t DesktopConsentRequester::GetConsentRequestTimeStamp() const {
    // strtoll makes 0 of an empty text, so a time that was never stored reads as no consent.
    return std::strtoll(engine::Application::Get().GetPreferences().GetText(ConsentTimeKey).c_str(), nullptr, 10);
}

void DesktopConsentRequester::ShowConsentDialog(const ConsentDialog& dialog, engine::Callback<bool> onAnswer) {
    auto& application = engine::Application::Get();
    // Capturing the reference binds to the application itself and not to a local variable, so
    // these functions can still use it after this method has returned.
    const auto showTerms = [&application] { application.GetDevice().OpenAddress(VTLGameConstants::TermsOfServiceUrl); };
    const auto accept = [&application, onAnswer] {
        const auto now = application.GetClock().GetUtcNow().GetUnixMilliseconds();
        application.GetPreferences().SetText(ConsentTimeKey, std::to_string(now));
        onAnswer(true);
    };
    // There is no answer for declining, so onAnswer only ever gets true. Opening the terms isn't
    // an answer either: it leaves the sheet open.
    PhoneSheet::Show({dialog.title,
                      dialog.message,
                      {{.label = dialog.termsOfServiceLabel, .action = showTerms, .closes = false},
                       {.label = dialog.acceptLabel, .action = accept, .name = "acceptButton"}}});
}

} // namespace vtl
