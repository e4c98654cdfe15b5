#pragma once

#include "Engine/Network/CurlTransport.h"

#include <memory>
#include <vector>

namespace engine {

// Real HTTP for an application whose time is stepped. An answer arrives before the next frame, however long it took on
// the wall, so that a script goes the same way every time. A server that doesn't answer soon counts as hanging: the
// game goes on, and the question's time-out runs in the game's time.
class SteppedTransport : public IWebTransport {
public:
    void Send(std::shared_ptr<WebExchange> exchange) override;
    void AwaitAnswers(double) override { AwaitNewAnswers(); }
    // Between frames.
    void Deliver();

private:
    struct Pending {
        std::shared_ptr<WebExchange> asked, sent;
        double start = 0; // in the game's seconds
        bool isNew = true;
    };

    void AwaitNewAnswers();
    static bool TryFinish(const Pending& pending);

    CurlTransport _transport;
    std::vector<Pending> _pending;
};

} // namespace engine
