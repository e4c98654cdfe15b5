/*
 * Declares a live event that holds its raw lines and, next to them, the table of codes parsed from
 * those lines. Both constructors fill the lines and the table follows from them, so a lookup
 * through GetProperties() needs no parsing.
 */
#pragma once

#include "Definitions/DeepLinks/DeepLinkProperties.h"
#include "Model/Services/LiveOps/LiveOpsEvent.h"
#include "Model/Services/LiveOps/LiveOpsEventProperties.h"

namespace vtl {

// Brings codes that hold for as long as it runs.
class DeepLinkLiveOpsEvent final : public LiveOpsEvent {
public:
    static constexpr auto Type = LiveOpsEventType::DeepLink;

    DeepLinkLiveOpsEvent(const LiveOpsEventSchedule& schedule, const LiveOpsEventDependencies& dependencies,
                         std::vector<std::string> propertyLines);
    DeepLinkLiveOpsEvent(StorageDictionary storage, const LiveOpsEventDependencies& dependencies);
    static std::shared_ptr<LiveOpsEvent> FromJson(const LiveOpsJsonDictionary& json,
                                                  const LiveOpsEventSchedule& schedule,
                                                  const LiveOpsEventDependencies& dependencies);
    static void CheckLines(const PropertyDictionary& root, const Properties& main);

    LiveOpsEventType GetLiveOpsEventType() const override { return Type; }
    bool Equals(const LiveOpsEvent& other) const override;

    const AllDeepLinkingProperties* GetProperties() const { return _properties.get(); } // null if they can't be read

private:
    void SerializeTo(StorageDictionary& storage) const override;

    LiveOpsEventProperties _lines;
    // Has to stay below _lines: members are initialized in the order of their declaration, and
    // this one parses _lines. As a default initializer it serves both constructors.
    std::shared_ptr<const AllDeepLinkingProperties> _properties =
        _lines.TryParseToProperties<AllDeepLinkingProperties>(GetDependencies().buildingPropertiesList);
};

} // namespace vtl
