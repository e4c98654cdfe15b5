/*
 * Answers requests by rules, or leaves them to the test. New rules go to the front and Send takes
 * the first that matches, which is why the latest one wins.
 */
#include "Support/TestNetwork.h"

#include <algorithm>

namespace tests {

void TestNetwork::AnswerAll(std::string address, std::int64_t status, std::string body, engine::WebHeaders headers) {
    _rules.insert(_rules.begin(), {std::move(address), status, std::move(body), std::move(headers)});
}

void TestNetwork::Send(std::shared_ptr<engine::WebExchange> exchange) {
    const auto rule = std::ranges::find_if(_rules, [&](const Rule& candidate) {
        return exchange->GetQuestion().url.find(candidate.address) != std::string::npos;
    });
    if (rule != _rules.end()) {
        exchange->Answer(rule->status, rule->headers, rule->body);
    }
    // Answered requests are listed as well, after their answer was given.
    exchanges.push_back(std::move(exchange));
}

} // namespace tests
