/*
 * Turns serialized batches of analytics into one line of protobuf text for each event, and filters
 * such lines by name. The filter searches for the field just as the printer writes it.
 */
#include "Support/DecodedEvents.h"

#include "Engine/Base/Error.h"

#include <QVAnalyticsEvent.pb.h>
#include <fmt/format.h>
#include <google/protobuf/text_format.h>

namespace tests {

std::vector<std::string> DecodeEvents(const std::string& batches) {
    QVAnalyticsContainer container; // that of several batches has all their events
    if (!container.ParseFromString(batches)) {
        throw engine::Error("Failed to decode the batches.");
    }
    google::protobuf::TextFormat::Printer printer;
    printer.SetSingleLineMode(true);
    std::vector<std::string> events;
    for (const auto& event : container.qvanalyticsevents()) {
        printer.PrintToString(event, &events.emplace_back());
    }
    return events;
}

std::vector<std::string> EventsNamed(std::vector<std::string> events, const std::string& name) {
    const std::string field = fmt::format("event_name: \"{}\"", name);
    // The quotes are part of the search, so "level" doesn't find an event named "level_up".
    std::erase_if(events, [&](const std::string& event) { return event.find(field) == event.npos; });
    return events;
}

} // namespace tests
