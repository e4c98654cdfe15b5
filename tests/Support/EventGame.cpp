#include "Support/EventGame.h"

#include "Engine/Base/Text.h"

#include <algorithm>
#include <fmt/format.h>
#include <fstream>
#include <sstream>
#include <vector>

namespace tests {
namespace {

std::string GetKeyOfLine(const std::string& line) {
    return std::string(engine::Trim(line.substr(0, line.find('='))));
}

} // namespace

std::string ServedEvent::ToJson() const {
    std::vector<std::string> lines;
    std::ifstream file(fmt::format("{}/server/events/{}.txt", VTL_CONTENT, name));
    for (std::string line; std::getline(file, line);) {
        lines.push_back(line);
    }
    std::istringstream more(moreLines);
    for (std::string line; std::getline(more, line);) {
        const auto same = std::ranges::find(lines, GetKeyOfLine(line), GetKeyOfLine);
        (same == lines.end() ? lines.emplace_back() : *same) = line;
    }
    for (std::string& line : lines) {
        line = fmt::format("{:?}", line);
    }
    return fmt::format(R"({{"id": {}, "event_type": "{}", "start": {}, "end": {}, "pre_start_days": 3, )"
                       R"("cancelled": {}, "content_asset_key": "{}", "properties": [{}]}})",
                       id, type, start, end, isCancelled, name, engine::Join(lines, ", "));
}

void EventGame::StartWith(const ServedEvent& event, double secondsAway) {
    SetEvents(event.ToJson());
    Start(secondsAway);
    Wait(2);
}

} // namespace tests
