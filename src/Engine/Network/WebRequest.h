#pragma once

#include "Engine/Network/WebExchange.h"
#include "Engine/Network/WebForm.h"
#include "Engine/Scene/WaitInstruction.h"

#include <memory>

namespace engine {

// A question to a server that a routine can wait for; no frame ever does:
//
//     WebRequest request({.url = address, .timeout = 15});
//     co_yield request;
//     if (request.GetResult() == WebRequestResult::Success) ... request.GetText()
//
// Gone before the answer comes, it aborts.
class WebRequest : public WaitInstruction {
public:
    explicit WebRequest(WebQuestion question) : _question(std::move(question)) {}
    WebRequest(std::string url, const WebForm& form)
        : WebRequest({.method = WebMethod::Post, .url = std::move(url), .body = form.Encode()}) {}
    ~WebRequest() override { Abort(); }
    WebRequest(const WebRequest&) = delete;
    WebRequest& operator=(const WebRequest&) = delete;

    // Changes count until it is sent.
    WebQuestion& GetQuestion() { return _question; }
    // Once only. Waiting for a request sends it too.
    void Send();
    bool KeepWaiting() override;

    bool IsDone() const { return GetResult() != WebRequestResult::InProgress; }
    void Abort();   // nothing happens once it is done
    void Dispose(); // also drops the answer

    const WebAnswer& GetAnswer() const;
    WebRequestResult GetResult() const { return GetAnswer().result; }
    std::int64_t GetStatus() const { return GetAnswer().status; }
    const std::string& GetError() const { return GetAnswer().error; }
    const std::string& GetText() const { return GetAnswer().body; } // or bytes
    std::optional<std::string> FindHeader(std::string_view name) const { return GetAnswer().FindHeader(name); }
    float GetDownloadProgress() const { return _exchange ? _exchange->GetProgress() : 0; } // 0 to 1

private:
    WebQuestion _question;
    std::shared_ptr<WebExchange> _exchange; // from sending until it is aborted
    WebAnswer _ownAnswer;                   // when there is no other
};

} // namespace engine
