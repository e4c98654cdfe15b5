#pragma once

#include "Foundation/Utilities/VTLGameConstants.h"

#include <memory>
#include <string>

namespace engine {
class WebRequest;
}

// The scripts of the game's older server.
namespace vtl::OstrinServerUrl {

bool HasServer(); // without one the addresses lead nowhere

std::string GetUserPropsUrl();
std::string GetApiUrl();
std::string GetErrorUrl();
std::string GetNextGenLoggingUrl();
std::string GetPlatformString(PlatformType platform);

// Not sent yet.
std::shared_ptr<engine::WebRequest> CreateNextGenLoggingRequest(std::string json, std::string logType);

} // namespace vtl::OstrinServerUrl
