/*
 * Turns what a transport reports into the answer that the requester reads.
 */
#include "Engine/Network/WebExchange.h"

#include "Engine/Base/Text.h"

#include <fmt/format.h>

#include <algorithm>

namespace engine {

std::optional<std::string> WebAnswer::FindHeader(std::string_view name) const {
    const auto found =
        std::ranges::find_if(headers, [&](const auto& header) { return EqualsIgnoringCaseAscii(header.first, name); });
    return found == headers.end() ? std::nullopt : std::optional(found->second);
}

void WebExchange::Answer(std::int64_t status, WebHeaders headers, std::string body) {
    // With the flag set, 404 gives a ProtocolError, yet headers and body are kept.
    const bool hasFailed = status >= 400 && _question.isErrorStatusAFailure;
    _answer = {.result = hasFailed ? WebRequestResult::ProtocolError : WebRequestResult::Success,
               .status = status,
               .error = hasFailed ? fmt::format("HTTP error status {}", status) : "",
               .headers = std::move(headers),
               .body = std::move(body)};
    _progress = 1;
    // Comes last: from here on the requester's thread may read the answer, so nothing may change
    // it any more.
    _isOver = true;
}

void WebExchange::Fail(WebRequestResult result, std::string error) {
    _answer = {.result = result, .error = std::move(error)};
    _isOver = true;
}

} // namespace engine
