/*
 * Routines that wait and then, for the two web requests, report the answer to a callback. Their
 * arguments are taken by value, since they have to outlast the caller's own while the routine is
 * suspended.
 */
#include "Foundation/Routines/Package/Utilities.h"

#include "Engine/Base/Log.h"
#include "Engine/Network/WebRequest.h"
#include "Engine/Scene/Waits.h"

namespace vtl::Routines::Utilities {
namespace {

constexpr double PostTimeout = 60;

} // namespace

engine::Routine YieldSeconds(float seconds, bool realTime) {
    if (realTime) {
        co_yield engine::RealSeconds(seconds);
    } else {
        co_yield engine::Seconds(seconds);
    }
}

engine::Routine SendWebRequestRoutine(std::shared_ptr<engine::WebRequest> request,
                                      engine::Callback<engine::WebRequest&> callback) {
    co_yield request;
    // Others may share the request, so it is disposed of by hand; the guard keeps a failing
    // callback from skipping that.
    engine::Guard("SendWebRequest", [&] { callback(*request); });
    request->Dispose();
}

engine::Routine PostRoutine(std::string url, engine::WebForm form, WebRunnerCallbackType callback) {
    engine::WebRequest request(std::move(url), form);
    request.GetQuestion().timeout = PostTimeout;
    co_yield request;
    if (request.GetResult() == engine::WebRequestResult::Success) {
        callback(true, request.GetText());
        co_return;
    }
    // Error "Not found" with text "no user" gives "Not found: no user"; without a text the error
    // stands alone.
    const std::string message = request.GetError() + (request.GetText().empty() ? "" : ": " + request.GetText());
    engine::Log::Warning("{}", message);
    callback(false, message);
}

} // namespace vtl::Routines::Utilities
