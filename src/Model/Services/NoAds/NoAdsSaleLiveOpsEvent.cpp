#include "Model/Services/NoAds/NoAdsSaleLiveOpsEvent.h"

#include "Model/Services/LiveOps/LiveOpsJsonDictionary.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <utility>

namespace vtl {

NoAdsSaleEventProperties::NoAdsSaleEventProperties(const PropertyDictionary& root)
    : saleIAPGameProductName(root.GetNested("noAdsSale").GetProperty<std::string>("saleIAPGameProductName")) {}

NoAdsSaleLiveOpsEvent::NoAdsSaleLiveOpsEvent(const LiveOpsEventSchedule& schedule,
                                             const LiveOpsEventDependencies& dependencies, std::string contentKey,
                                             std::vector<std::string> propertyLines)
    : LiveOpsEventWithContent(Type, schedule, dependencies, std::move(contentKey)),
      _lines(GetId(), Type, std::move(propertyLines)) {}

NoAdsSaleLiveOpsEvent::NoAdsSaleLiveOpsEvent(StorageDictionary storage, const LiveOpsEventDependencies& dependencies)
    : LiveOpsEventWithContent(Type, storage, dependencies),
      _lines(GetId(), Type, storage.GetList<std::string>("EventProperties")) {}

std::shared_ptr<LiveOpsEvent> NoAdsSaleLiveOpsEvent::FromJson(const LiveOpsJsonDictionary& json,
                                                              const LiveOpsEventSchedule& schedule,
                                                              const LiveOpsEventDependencies& dependencies) {
    return MakeIfComplete<NoAdsSaleLiveOpsEvent>(schedule, dependencies, json.TryGet<std::string>("content_asset_key"),
                                                 json.TryGet<std::vector<std::string>>("properties"));
}

void NoAdsSaleLiveOpsEvent::CheckLines(const PropertyDictionary& root, const Properties&) {
    const NoAdsSaleEventProperties sale(root);
}

bool NoAdsSaleLiveOpsEvent::Equals(const LiveOpsEvent& other) const {
    return LiveOpsEventWithContent::Equals(other) && _lines == static_cast<const NoAdsSaleLiveOpsEvent&>(other)._lines;
}

void NoAdsSaleLiveOpsEvent::SerializeTo(StorageDictionary& storage) const {
    LiveOpsEventWithContent::SerializeTo(storage);
    storage.Set("EventProperties", _lines.GetEventPropertyLines());
}

} // namespace vtl
