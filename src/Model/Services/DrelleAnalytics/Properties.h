#pragma once

#include "Engine/Scene/Routine.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <cstdint>
#include <string>

namespace vtl::DrelleAnalyticsPackage {

struct EventQueueHandlerProperties {
    std::string tablePrefix;
    double sendIntervalSeconds = 10;    // of real time, from the beginning of one send to the next
    std::int32_t maxQueueLength = 1000; // so many events are sent without waiting
    std::int32_t chunkSize = 100;       // a batch holds one event more
};

// How events are sent: as delivered, or as the collector said last.
class Properties {
public:
    explicit Properties(StorageDictionary storage); // an error if the game has no table prefix

    const EventQueueHandlerProperties& GetEventQueueHandlerProperties() const { return _properties; }
    engine::Routine RequestOverrides(std::string collector);

private:
    bool TryApplyOverrides(const std::string& text);

    StorageDictionary _storage;
    EventQueueHandlerProperties _properties;
};

} // namespace vtl::DrelleAnalyticsPackage
