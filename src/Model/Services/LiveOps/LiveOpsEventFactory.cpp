/*
 * Turns server definitions and saved storage into live events, by finding a row in a table of
 * kinds and calling the function it holds. Definitions are matched by name, saves by their enum
 * value. Failures on either way end in a null pointer instead of an exception for the caller.
 */
#include "Model/Services/LiveOps/LiveOpsEventFactory.h"

#include "Foundation/Collections/Queries.h"
#include "Model/Services/LiveOps/LiveOpsEventErrorLogger.h"
#include "Model/Services/LiveOps/LiveOpsJsonDictionary.h"

namespace vtl {

std::shared_ptr<LiveOpsEvent> LiveOpsEventFactory::TryParseFromJson(const LiveOpsJsonDictionary& definition) const {
    try {
        return ParseFromJson(definition);
    } catch (const std::exception& error) { // a time or a number beyond all bounds
        LiveOpsEventErrorLogger::LogError(definition.GetLiveOpsEventType(), definition.GetLiveOpsEventId(),
                                          engine::Describe(error));
        return nullptr;
    }
}

std::shared_ptr<LiveOpsEvent> LiveOpsEventFactory::ParseFromJson(const LiveOpsJsonDictionary& definition) const {
    const auto start = definition.TryGet<std::int64_t>("start_timestamp");
    const auto end = definition.TryGet<std::int64_t>("end_timestamp");
    if (!start || !end) {
        return nullptr;
    }
    // isCancelled isn't read here and stays false; without pre_start_days the event is announced
    // no earlier than its start.
    const LiveOpsEventSchedule schedule{.id = definition.GetLiveOpsEventId(),
                                        .start = engine::DateTime::FromUnixSeconds(double(*start)),
                                        .end = engine::DateTime::FromUnixSeconds(double(*end)),
                                        .preStartDays = definition.GetOptional().GetValue("pre_start_days", 0.0)};
    const std::string& name = definition.GetLiveOpsEventType();
    const auto* kind = QuorLinq::FindBy(_kinds, &LiveOpsEventKind::name, name);
    // Rows made by Stored have an empty name and no fromJson, so the second test keeps a nameless
    // definition from calling a null function.
    if (!kind || !kind->fromJson) {
        LiveOpsEventErrorLogger::LogError(LiveOpsEventType::Unknown, schedule.id,
                                          "Unknown LiveOpsEventType string: '" + name + "'");
        return nullptr;
    }
    return kind->fromJson(definition, schedule, _dependencies);
}

std::shared_ptr<LiveOpsEvent> LiveOpsEventFactory::TryDeserialize(const StorageDictionary& storage) const {
    std::shared_ptr<LiveOpsEvent> event;
    engine::Guard("LiveOpsEventFactory", [&] {
        // The number is cast unchecked; a value without a row, from whatever save, is turned away
        // by the lookup below.
        const auto type = LiveOpsEventType(storage.Get("LiveOpsEventType", int(LiveOpsEventType::Unknown)));
        if (const auto* kind = QuorLinq::FindBy(_kinds, &LiveOpsEventKind::type, type)) {
            event = kind->fromStorage(storage, _dependencies);
        } else {
            engine::Log::Error("Unknown value: '{}'", engine::ToText(type));
        }
    });
    // Still null if the lookup failed or an exception left the guarded block before the
    // assignment.
    return event;
}

} // namespace vtl
