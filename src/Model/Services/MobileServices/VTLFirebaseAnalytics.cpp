/*
 * Turns the game's analytics and crash reports into calls of IMobileSdk. Event parameters and user
 * properties first pass the Privacy check, then become one of the SDK's kinds, and long text is
 * logged as an error and cut. Crash data goes on as it comes, without that check or any cutting.
 */
#include "Model/Services/MobileServices/VTLFirebaseAnalytics.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"
#include "Model/Core/Device/Privacy.h"
#include "Model/Services/MobileServices/MobileSdk.h"

#include <fmt/format.h>

#include <concepts>

namespace vtl {
namespace {

std::string TrimParameter(const std::string& text) {
    constexpr std::size_t Limit = VTLFirebaseAnalytics::MaxParameterValueLength;
    // Length counts UTF-16 units, not bytes. A text of 120 units is logged in full and sent as a
    // prefix of at most 100; it is shortened, never dropped.
    if (const auto length = engine::LengthInUtf16(text); length > Limit) {
        engine::Log::Error("Firebase event value is too long!\nLength: {} > {}\nValue: {}", length, Limit, text);
    }
    return std::string(engine::PrefixInUtf16(text, Limit));
}

SdkParameter CreateParameter(const AnalyticsValue& value) {
    return std::visit(
        []<class T>(const T& content) -> SdkParameter {
            // Must come before the integral branch, because bool is an integral type too and would
            // otherwise be sent as a number.
            if constexpr (std::same_as<T, bool>) {
                return Analytics::ToLowerText(content);
            } else if constexpr (std::integral<T>) {
                return std::int64_t(content);
            } else if constexpr (std::floating_point<T>) {
                return double(content);
            } else {
                return TrimParameter(content);
            }
        },
        value);
}

std::string ToFirebaseValue(const std::string& key, const AnalyticsValue& value) {
    constexpr std::size_t Limit = Analytics::MaxUserPropertyLength;
    // Each kind becomes text here, so 5 turns into "5" and true into "true". The limit is that of
    // user properties, not that of event values.
    const std::string text = std::visit([](const auto& content) { return fmt::format("{}", content); }, value);
    if (const auto length = engine::LengthInUtf16(text); length > Limit) {
        engine::Log::Error("Firebase UserProperty '{}' value is too long!\nLength: {} > {}.\nValue: {}", key, length,
                           Limit, text);
    }
    return std::string(engine::PrefixInUtf16(text, Limit));
}

} // namespace

void VTLFirebaseAnalytics::SetConsent(bool hasConsent) {
    _sdk.SetConsent({{SdkConsentType::AdPersonalization, hasConsent},
                     {SdkConsentType::AdStorage, hasConsent},
                     {SdkConsentType::AnalyticsStorage, hasConsent},
                     {SdkConsentType::AdUserData, hasConsent}});
}

void VTLFirebaseAnalytics::LogEvent(const std::string& name, const AnalyticsParameters& parameters) {
    SdkParameters converted;
    for (const auto& [key, value] : parameters) {
        // Leaves out single parameters only. The event is still sent, even if no parameter is
        // left.
        if (Privacy::Get().MayTell(name, key)) {
            converted.Add(key, CreateParameter(value));
        }
    }
    _sdk.LogEvent(name, converted);
}

void VTLFirebaseAnalytics::SetUserProperty(const std::string& key, const AnalyticsValue& value) {
    const std::string text = Privacy::Get().MayTellProperty(key) ? ToFirebaseValue(key, value) : ""; // which removes it
    if (key == "install_id") {
        // The user id takes the text that was already checked and cut, so it can't tell more than
        // the property does.
        _sdk.SetUserId(text);
    }
    _sdk.SetUserProperty(key, text);
}

VTLFirebaseCrashlytics::VTLFirebaseCrashlytics(IMobileSdk& sdk) : _sdk(sdk) {
    // Runs on construction, so the SDK's CreateApp has to come before this object is made.
    _sdk.ReportUncaughtExceptionsAsFatal();
}

void VTLFirebaseCrashlytics::SetUserId(const std::string& userId) {
    _sdk.SetCrashUserId(userId);
}

void VTLFirebaseCrashlytics::SetLogMetadata(const std::string& key, const std::string& value) {
    _sdk.SetCrashKey(key, value);
}

void VTLFirebaseCrashlytics::LogCaughtException(const engine::LogMessage& exception) {
    _sdk.RecordException(exception.trace.empty() ? exception.text : exception.text + "\n" + exception.trace);
}

} // namespace vtl
