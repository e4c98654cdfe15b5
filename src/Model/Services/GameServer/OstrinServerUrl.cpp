/*
 * Builds the addresses of the server's scripts from its base address, the platform's folder and
 * the script's name; for iOS the API is at v2/vtl6-ios/api.php below the base.
 */
#include "Model/Services/GameServer/OstrinServerUrl.h"

#include "Engine/Base/Log.h"
#include "Engine/Network/WebRequest.h"
#include "Foundation/Servers/ServerAddresses.h"

namespace vtl::OstrinServerUrl {
namespace {

std::string GetScriptUrl(std::string_view script) {
    return fmt::format("{}/v2/{}/{}", GetServerAddress("game"),
                       GetPlatformString(VTLGameConstants::CurrentPlatformType), script);
}

} // namespace

bool HasServer() {
    return !GetServerAddress("game").empty();
}

std::string GetUserPropsUrl() {
    return GetScriptUrl("userprops.php");
}

std::string GetApiUrl() {
    return GetScriptUrl("api.php");
}

std::string GetErrorUrl() {
    return GetScriptUrl("error.php");
}

std::string GetNextGenLoggingUrl() {
    return GetScriptUrl("ng_log.php");
}

std::string GetPlatformString(PlatformType platform) {
    switch (platform) {
    case PlatformType::Playstore:
        return "vtl6";
    case PlatformType::IOS:
        return "vtl6-ios";
    case PlatformType::WSA:
        return "vtl6-windows";
    }
    // The switch has no default, so compilers that check enums can name a forgotten platform.
    // Other values end here and get the Playstore folder.
    engine::Log::Error("Invalid PlatformType: {}. Fallback to Playstore", engine::ToText(platform));
    return "vtl6";
}

std::shared_ptr<engine::WebRequest> CreateNextGenLoggingRequest(std::string json, std::string logType) {
    engine::WebForm form;
    // The JSON travels as a form field, not as the body itself.
    form.AddField("data", std::move(json));
    form.AddField("lType", std::move(logType));
    return std::make_shared<engine::WebRequest>(GetNextGenLoggingUrl(), form);
}

} // namespace vtl::OstrinServerUrl
