/*
 * Sends a form and watches its download frame by frame, giving up when progress stands still.
 * SendWebRequest leaves its result in the object: the caller yields the routine to its end, then
 * looks at GetError before using GetText. The object has to outlive the routine.
 */
#include "Model/Services/GameServer/VTLWebRequest.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"

#include <fmt/format.h>

namespace vtl {
namespace {

// These answers are a few lines, and are kept in the save.
constexpr std::size_t LongestAnswer = 1 << 20;

} // namespace

std::string VTLWebRequestError::GetMessage() const {
    // A timeout leaves the code at -1, so its message has no HTTP part; an empty context drops the
    // brackets.
    return (context.empty() ? "" : "[" + context + "] ") + error +
           (responseCode == -1 ? "" : fmt::format(" [HTTP code: {}]", responseCode));
}

VTLWebRequest::VTLWebRequest(std::string context, std::string url, const engine::WebForm& form, int timeoutSeconds)
    : _context(std::move(context)),
      _request(std::move(url), form),
      _timeoutSeconds(timeoutSeconds) {
    _request.GetQuestion().maxBytes = LongestAnswer;
}

engine::Routine VTLWebRequest::SendWebRequest() {
    // Not the trusted clock: that may jump at any moment, when a server confirms the time.
    const auto& clock = engine::Application::Get().GetClock();
    const double start = clock.GetSecondsSinceStart();
    double lastProgressAt = start;
    float progress = 0;
    for (_request.Send(); !_request.IsDone();) {
        const double now = clock.GetSecondsSinceStart();
        // Each change of progress restarts the limit, so a slow answer may take far longer than
        // it: with 5 seconds and the last change at second 12, the first frame from second 17 on
        // gives up.
        if (_request.GetDownloadProgress() != progress) {
            progress = _request.GetDownloadProgress();
            lastProgressAt = now;
        } else if (_timeoutSeconds >= 1 && now - lastProgressAt >= _timeoutSeconds) {
            _request.Abort();
            _error = {.hasTimedOut = true,
                      .error = fmt::format("VTLWebRequest custom timeout at {:.0f}% progress after {:.1f} seconds",
                                           progress * 100, now - start),
                      .context = _context};
            co_return;
        }
        co_yield engine::NextFrame();
    }
    if (const auto result = _request.GetResult(); result != engine::WebRequestResult::Success) {
        // Status 0 means that no answer came, which the error shows as -1.
        _error = {.isNetworkError = result == engine::WebRequestResult::ConnectionError,
                  .isHttpError = result == engine::WebRequestResult::ProtocolError,
                  .responseCode = _request.GetStatus() == 0 ? -1 : _request.GetStatus(),
                  .error = _request.GetError(),
                  .context = _context};
    }
}

} // namespace vtl
