/*
 * Builds the definition of an event from raw JSON and gives up at the first of its two required
 * keys that is missing.
 */
#include "Model/Services/LiveOps/LiveOpsJsonDictionary.h"

#include "Model/Services/LiveOps/LiveOpsEventErrorLogger.h"

namespace vtl {

std::optional<LiveOpsJsonDictionary> LiveOpsJsonDictionary::TryParse(const MiniJsonDictionary& json) {
    LiveOpsJsonDictionary definition(json);
    const auto id = definition.TryGet<std::int64_t>("id");
    if (!id) {
        return std::nullopt;
    }
    // The id is stored before the type is read, so an error about a missing type can already name
    // the event.
    definition._id = *id;
    const auto type = definition.TryGet<std::string>("event_type");
    if (!type) {
        return std::nullopt;
    }
    definition._type = *type;
    return definition;
}

void LiveOpsJsonDictionary::LogMissingJSONKey(std::string_view key, std::string_view dataType) const {
    LiveOpsEventErrorLogger::LogMissingJSONKey(_type, _id, key, dataType);
}

} // namespace vtl
