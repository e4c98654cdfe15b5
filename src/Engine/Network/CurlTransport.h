#pragma once

#include "Engine/Network/WebExchange.h"

namespace engine {

// Speaks with real servers, on a thread of its own. Certificates are always checked.
class CurlTransport : public IWebTransport {
public:
    CurlTransport();
    ~CurlTransport() override; // aborts what is on its way
    void Send(std::shared_ptr<WebExchange> exchange) override;
    void AwaitAnswers(double seconds) override;

private:
    class Worker;
    std::unique_ptr<Worker> _worker;
};

} // namespace engine
