#pragma once

#include "Engine/Network/WebExchange.h"

#include <string>
#include <vector>

namespace tests {

// The servers of a test: requests stay without an answer until the test gives one.
class TestNetwork : public engine::IWebTransport {
public:
    // From now on every request whose address holds the text gets this answer at once. The latest rule counts.
    void AnswerAll(std::string address, std::int64_t status, std::string body = {}, engine::WebHeaders headers = {});
    void Send(std::shared_ptr<engine::WebExchange> exchange) override;

    // What was asked so far; the test may answer or fail what has no answer yet.
    std::vector<std::shared_ptr<engine::WebExchange>> exchanges;

private:
    struct Rule {
        std::string address;
        std::int64_t status;
        std::string body;
        engine::WebHeaders headers;
    };
    std::vector<Rule> _rules;
};

} // namespace tests
