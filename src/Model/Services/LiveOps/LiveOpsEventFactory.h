#pragma once

#include "Model/Services/LiveOps/LiveOpsEvent.h"

#include <memory>
#include <span>
#include <string_view>

namespace vtl {

class Properties;
class PropertyDictionary;

// How one class of events is made.
struct LiveOpsEventKind {
    using Event = std::shared_ptr<LiveOpsEvent>;

    std::string_view name; // as servers call it; empty for one that is only restored
    LiveOpsEventType type;
    Event (*fromJson)(const LiveOpsJsonDictionary&, const LiveOpsEventSchedule&, const LiveOpsEventDependencies&);
    Event (*fromStorage)(StorageDictionary, const LiveOpsEventDependencies&);
    // Reads its lines and forgets them, for tools/check-balance. Null for a class without lines.
    void (*checkLines)(const PropertyDictionary& root, const Properties& main) = nullptr;

    template <class T>
    static constexpr LiveOpsEventKind Stored() {
        return {{}, T::Type, nullptr, [](StorageDictionary storage, const LiveOpsEventDependencies& dependencies) {
                    return Event(std::make_shared<T>(std::move(storage), dependencies));
                }};
    }

    template <class T>
    static constexpr LiveOpsEventKind Named(std::string_view name) {
        LiveOpsEventKind kind{name, T::Type, &T::FromJson, Stored<T>().fromStorage};
        if constexpr (requires { &T::CheckLines; }) {
            kind.checkLines = &T::CheckLines;
        }
        return kind;
    }
};

// Makes events from the definitions of the server and from the save. What can't be made is logged and gives null.
class LiveOpsEventFactory {
public:
    LiveOpsEventFactory(std::span<const LiveOpsEventKind> kinds, const LiveOpsEventDependencies& dependencies)
        : _kinds(kinds),
          _dependencies(dependencies) {}

    std::shared_ptr<LiveOpsEvent> TryParseFromJson(const LiveOpsJsonDictionary& definition) const;
    std::shared_ptr<LiveOpsEvent> TryDeserialize(const StorageDictionary& storage) const;

private:
    std::shared_ptr<LiveOpsEvent> ParseFromJson(const LiveOpsJsonDictionary& definition) const;

    std::span<const LiveOpsEventKind> _kinds;
    const LiveOpsEventDependencies& _dependencies;
};

} // namespace vtl
