#include "Support/DecodedEvents.h"

#include "Engine/Base/Text.h"
#include "Engine/Platform/Files.h"
#include "Support/TemporaryFolder.h"

#include <fmt/format.h>

#include <cstdlib>
#include <fstream>

namespace tests {

std::vector<std::string> DecodeEvents(const std::string& batches) {
    const TemporaryFolder folder;
    std::ofstream(folder.GetPath() + "/batches", std::ios::binary) << batches;
    const auto command = fmt::format("protoc --decode=QVAnalyticsContainer -I src/Model/Services/DrelleAnalytics "
                                     "QVAnalyticsEvent.proto < '{0}/batches' > '{0}/text'",
                                     folder.GetPath());
    if (std::system(command.c_str()) != 0) {
        throw engine::Error("Failed to decode the batches.");
    }
    const std::string text = engine::ReadFile(folder.GetPath() + "/text");
    std::vector<std::string> events;
    for (const auto line : engine::Split(text, '\n')) {
        if (line.starts_with("qvAnalyticsEvents")) {
            events.emplace_back();
        } else if (line.starts_with(' ')) {
            events.back().append(engine::Trim(line)).append(" ");
        }
    }
    return events;
}

std::vector<std::string> EventsNamed(std::vector<std::string> events, const std::string& name) {
    const std::string field = fmt::format("event_name: \"{}\"", name);
    std::erase_if(events, [&](const std::string& event) { return event.find(field) == event.npos; });
    return events;
}

} // namespace tests
