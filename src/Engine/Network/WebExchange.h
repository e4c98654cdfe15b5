#pragma once

#include "Engine/Base/Enum.h"

#include <atomic>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

ENUM(WebMethod, Get, Head, Post, Patch, Delete)

// ConnectionError: no answer, because the server wasn't reached, took too long, or the request was aborted.
// ProtocolError: an HTTP error status. DataProcessingError: an answer that can't be taken in.
ENUM(WebRequestResult, InProgress, Success, ConnectionError, ProtocolError, DataProcessingError)

using WebHeaders = std::vector<std::pair<std::string, std::string>>;

// What is asked of a server. Only https is spoken, and http with this very machine.
struct WebQuestion {
    WebMethod method = WebMethod::Get;
    std::string url;
    WebHeaders headers;
    std::string body;
    std::function<std::string()> makeBody; // instead of the body: called on the transport's thread
    std::string contentType = "application/x-www-form-urlencoded"; // of the body
    double timeout = 0;                                            // seconds for everything; 0 for no limit
    double stallTimeout = 60;                                      // seconds in which not a byte moves; 0 for no limit
    std::size_t maxBytes = 64 << 20;                               // a longer answer is a failure
    bool isErrorStatusAFailure = true;                             // otherwise any answer is a success
};

struct WebAnswer {
    WebRequestResult result = WebRequestResult::InProgress;
    std::int64_t status = 0; // of HTTP; 0 without an answer
    std::string error;       // empty for a success
    WebHeaders headers;
    std::string body;

    // The first header of the name, in any letter case.
    std::optional<std::string> FindHeader(std::string_view name) const;
};

// One question on its way. The requester and the transport share it, each on its own thread.
class WebExchange {
public:
    explicit WebExchange(WebQuestion question) : _question(std::move(question)) {}

    const WebQuestion& GetQuestion() const { return _question; }

    // The transport's side. It calls one of the two last ones once, unless the requester has lost interest.
    bool IsAborted() const { return _isAborted; }
    void SetProgress(float progress) { _progress = progress; }
    void Answer(std::int64_t status, WebHeaders headers, std::string body);
    void Fail(WebRequestResult result, std::string error);

    // The requester's side.
    void Abort() { _isAborted = true; }
    float GetProgress() const { return _progress; }
    const WebAnswer* FindAnswer() const { return _isOver ? &_answer : nullptr; } // null until there is one

private:
    const WebQuestion _question;
    std::atomic<bool> _isAborted = false;
    std::atomic<float> _progress = 0;
    WebAnswer _answer; // written before _isOver is set, only read afterwards
    std::atomic<bool> _isOver = false;
};

// Carries questions to servers and answers back. A service of the application; without one, requests go through curl.
class IWebTransport {
public:
    virtual ~IWebTransport() = default;
    virtual void Send(std::shared_ptr<WebExchange> exchange) = 0;
    // Holds on until all that was sent is answered, or so many seconds are over.
    virtual void AwaitAnswers(double seconds) {}
};

} // namespace engine
