#pragma once

#include "Foundation/Json/MiniJsonDictionary.h"
#include "Model/Services/LiveOps/LiveOpsEvent.h"
#include "Storage/Properties/PropertiesParser.h"

#include <optional>
#include <string>
#include <vector>

namespace vtl {

// One event as the server defines it.
class LiveOpsJsonDictionary {
public:
    // Nothing, with an error in the log, if it lacks its id or its type.
    static std::optional<LiveOpsJsonDictionary> TryParse(const MiniJsonDictionary& json);

    std::int64_t GetLiveOpsEventId() const { return _id; }
    const std::string& GetLiveOpsEventType() const { return _type; } // as the server calls it
    const MiniJsonDictionary& GetOptional() const { return _json; }  // for keys that may be missing

    // A flag, number, text, enumeration or list of texts. Logs an error if it is missing or of another kind.
    template <class T>
    std::optional<T> TryGet(std::string_view key) const {
        std::optional<T> value;
        if constexpr (engine::NamedEnum<T>) {
            value = _json.TryGetEnum<T>(key);
        } else if constexpr (std::same_as<T, std::vector<std::string>>) {
            value = _json.TryGetTextList(key);
        } else {
            value = _json.TryGetValue<T>(key);
        }
        if (!value) {
            LogMissingJSONKey(key, PropertiesParser::GetTypeName<T>());
        }
        return value;
    }

private:
    explicit LiveOpsJsonDictionary(MiniJsonDictionary json) : _json(std::move(json)) {}
    void LogMissingJSONKey(std::string_view key, std::string_view dataType) const;

    MiniJsonDictionary _json;
    std::int64_t _id = -1;
    std::string _type = "Unknown";
};

// For FromJson: the event with these settings, or null if one of them is missing.
template <class Event, class... Settings>
std::shared_ptr<LiveOpsEvent> MakeIfComplete(const LiveOpsEventSchedule& schedule,
                                             const LiveOpsEventDependencies& dependencies,
                                             const std::optional<Settings>&... settings) {
    return (settings && ...) ? std::make_shared<Event>(schedule, dependencies, *settings...) : nullptr;
}

} // namespace vtl
