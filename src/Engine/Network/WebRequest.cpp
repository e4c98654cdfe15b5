/*
 * Lets a routine wait for an exchange that a transport answers. The state is read from the
 * exchange once it has an answer, and otherwise from the request's own.
 */
#include "Engine/Network/WebRequest.h"

#include "Engine/Network/CurlTransport.h"
#include "Engine/Scene/Application.h"

namespace engine {
namespace {

IWebTransport& GetTransport() {
    auto& application = Application::Get();
    auto* transport = application.FindService<IWebTransport>();
    return transport ? *transport : application.AddService<IWebTransport>(std::make_unique<CurlTransport>());
}

} // namespace

void WebRequest::Send() {
    // KeepWaiting comes here each time it is asked. A request aborted before sending is done and
    // is never sent.
    if (!_exchange && !IsDone()) {
        _exchange = std::make_shared<WebExchange>(_question);
        GetTransport().Send(_exchange);
    }
}

bool WebRequest::KeepWaiting() {
    Send();
    return !IsDone();
}

void WebRequest::Abort() {
    if (!IsDone()) {
        if (_exchange) {
            _exchange->Abort();
        }
        _exchange = nullptr;
        _ownAnswer = {.result = WebRequestResult::ConnectionError, .error = "Request aborted"};
    }
}

void WebRequest::Dispose() {
    Abort();
    // Copied before the exchange goes, as the getters read from it. Headers and body are left out.
    _ownAnswer = {.result = GetResult(), .status = GetStatus(), .error = GetError()};
    _exchange = nullptr;
}

const WebAnswer& WebRequest::GetAnswer() const {
    const WebAnswer* answer = _exchange ? _exchange->FindAnswer() : nullptr;
    return answer ? *answer : _ownAnswer;
}

} // namespace engine
