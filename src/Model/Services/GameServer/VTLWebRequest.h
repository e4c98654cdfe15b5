#pragma once

#include "Engine/Network/WebRequest.h"
#include "Engine/Scene/Routine.h"

#include <optional>
#include <string>

namespace vtl {

struct VTLWebRequestError {
    std::string GetMessage() const; // "[WebService] Not found [HTTP code: 404]"

    bool isNetworkError = false;
    bool isHttpError = false;
    bool hasTimedOut = false;
    std::int64_t responseCode = -1; // without an answer
    std::string error;
    std::string context;
};

// Posts a form, and gives up when the answer doesn't get on for some seconds. An error status is a failure.
class VTLWebRequest {
public:
    // The context names the caller in errors. No time limit below one second.
    VTLWebRequest(std::string context, std::string url, const engine::WebForm& form, int timeoutSeconds);

    engine::Routine SendWebRequest();

    const std::optional<VTLWebRequestError>& GetError() const { return _error; }
    const std::string& GetText() const { return _request.GetText(); }

private:
    std::string _context;
    engine::WebRequest _request;
    int _timeoutSeconds;
    std::optional<VTLWebRequestError> _error;
};

} // namespace vtl
