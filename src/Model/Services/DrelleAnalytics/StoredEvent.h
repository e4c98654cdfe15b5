#pragma once

#include "Engine/Base/Enum.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Analytics/Analytics.h"

#include <array>
#include <cstdint>
#include <span>
#include <string>

namespace engine {
class Random;
}

namespace vtl::DrelleAnalyticsPackage {

ENUM(DrelleUserPropertyType, User, Device, App, Campaign)

// What is known of the player, in four groups that last from run to run. A group never changes, it is replaced: so all
// events between two changes share one.
class UserProperties {
public:
    explicit UserProperties(StorageDictionary storage);

    // An empty text leaves the value that is there.
    void SetUserProperty(DrelleUserPropertyType type, std::string_view key, const AnalyticsValue& value);
    void WriteTo(StorageDictionary storage) const;

private:
    std::array<StorageDictionary, 4> _groups;
};

// An event with the properties of its moment. It is kept in the form that it has in the file, so that saving a long
// queue builds nothing.
class StoredEvent {
public:
    // The timestamp in microseconds since 1970. Parameters that are empty texts are left out.
    StoredEvent(const std::string& name, std::int64_t timestamp, const AnalyticsParameters& parameters,
                const UserProperties& properties);
    explicit StoredEvent(StorageDictionary storage) : _storage(std::move(storage)) {}

    // By it the collector knows an event that reaches it twice. Whoever has one keeps it.
    void GiveId(engine::Random& ids);
    std::string GetName() const;
    StorageDictionary Serialize() const { return _storage; }

private:
    StorageDictionary _storage;
};

// The bytes of a QVAnalyticsContainer, without what may not be told now. What is damaged in an event reads as missing.
std::string EncodeBatch(std::span<const StoredEvent> events, const std::string& tablePrefix);

} // namespace vtl::DrelleAnalyticsPackage
