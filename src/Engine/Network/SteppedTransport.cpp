/*
 * Sends a copy of each question through curl and keeps it paired with the exchange that was asked.
 * Deliver first waits on the wall clock for answers to new questions, then hands over what is due
 * by the game's clock, or fails what has waited too long.
 */
#include "Engine/Network/SteppedTransport.h"

#include "Engine/Base/Numbers.h"
#include "Engine/Scene/Application.h"

#include <chrono>
#include <thread>

namespace engine {

namespace {

// Long enough for the stand-in server to fill its database on a busy machine, under the sanitizers.
constexpr std::chrono::seconds Patience{30};

// A server that is told to be late says by how many seconds, instead of wasting real ones.
double GetDelay(const WebAnswer& answer) {
    return ParseDouble(answer.FindHeader("X-Stepped-Delay").value_or("")).value_or(0);
}

} // namespace

void SteppedTransport::Send(std::shared_ptr<WebExchange> exchange) {
    const auto& clock = Application::Get().GetClock();
    auto question = exchange->GetQuestion();
    question.headers.emplace_back("X-Stepped-Now", std::to_string(std::int64_t(clock.GetUtcNow().GetUnixSeconds())));
    // Curl would measure these on the wall clock. TryFinish applies the original limits in game
    // time.
    question.timeout = question.stallTimeout = 0;
    auto sent = std::make_shared<WebExchange>(std::move(question));
    _transport.Send(sent);
    _pending.push_back({std::move(exchange), std::move(sent), clock.GetSecondsSinceStart()});
}

void SteppedTransport::Deliver() {
    AwaitNewAnswers();
    // Calls TryFinish once for each entry, which hands over the answer and tells whether the entry
    // can go.
    std::erase_if(_pending, TryFinish);
}

void SteppedTransport::AwaitNewAnswers() {
    using namespace std::chrono;
    // One deadline for all new questions together, not 30 seconds for each.
    const auto patience = steady_clock::now() + Patience;
    for (Pending& pending : _pending) {
        while (pending.isNew && !pending.sent->FindAnswer() && steady_clock::now() < patience) {
            std::this_thread::sleep_for(microseconds(200));
        }
        // Each question is waited for just once, so a hanging server doesn't hold up every later
        // frame.
        pending.isNew = false;
    }
}

bool SteppedTransport::TryFinish(const Pending& pending) {
    if (pending.asked->IsAborted()) {
        pending.sent->Abort();
        return true;
    }
    const double waited = Application::Get().GetClock().GetSecondsSinceStart() - pending.start;
    // Asked at second 10 with a delay of 3, it is delivered from second 13 on. An answer that is
    // due wins over a time-out in the same frame.
    if (const auto* answer = pending.sent->FindAnswer(); answer && waited >= GetDelay(*answer)) {
        if (answer->result == WebRequestResult::Success || answer->result == WebRequestResult::ProtocolError) {
            pending.asked->Answer(answer->status, answer->headers, answer->body);
        } else {
            pending.asked->Fail(answer->result, answer->error);
        }
        return true;
    }
    const auto& question = pending.asked->GetQuestion();
    // The stall limit counts only without a total one, and from the sending. With both at 0 it
    // waits on.
    const double limit = question.timeout > 0 ? question.timeout : question.stallTimeout;
    if (limit > 0 && waited >= limit) {
        pending.sent->Abort();
        pending.asked->Fail(WebRequestResult::ConnectionError, "Request timeout");
        return true;
    }
    return false;
}

} // namespace engine
