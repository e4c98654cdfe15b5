/*
 * Turns web requests and their answers into text for the log.
 */
#include "Foundation/Servers/WebRequestExtensions.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"

#include <fmt/format.h>

namespace vtl {

std::string Excerpt(std::string_view answer) {
    constexpr std::size_t Longest = 1000;
    // The cut counts bytes, so it can fall inside a multi-byte character before the text goes
    // through UTF-16 and back. An answer of exactly 1000 bytes gets no dots, one of 1001 does.
    return engine::ToUtf8(engine::ToUtf16(answer.substr(0, Longest))) + (answer.size() > Longest ? "..." : "");
}

void LogState(const engine::WebRequest& request) {
    std::string state =
        fmt::format("Result: {}\nResponse code: {}\n", engine::ToText(request.GetResult()), request.GetStatus());
    if (!request.GetText().empty()) {
        state += fmt::format("Message: {}\n", request.GetText());
    }
    if (!request.GetError().empty()) {
        state += fmt::format("Error: {}\n", request.GetError());
    }
    engine::Log::Write(engine::LogType::Log, std::move(state));
}

} // namespace vtl
