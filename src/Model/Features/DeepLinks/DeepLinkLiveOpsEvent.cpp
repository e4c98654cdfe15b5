/*
 * Builds a live event out of raw property lines, either from the event's JSON or from saved data,
 * and writes the same lines back when it is saved. The lines are what counts: the parsed codes are
 * derived from them in the header and are neither saved nor compared.
 */
#include "Model/Features/DeepLinks/DeepLinkLiveOpsEvent.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Properties/Properties.h"
#include "Model/Services/LiveOps/LiveOpsJsonDictionary.h"

#include <utility>

namespace vtl {

DeepLinkLiveOpsEvent::DeepLinkLiveOpsEvent(const LiveOpsEventSchedule& schedule,
                                           const LiveOpsEventDependencies& dependencies,
                                           std::vector<std::string> propertyLines)
    : LiveOpsEvent(schedule, dependencies),
      _lines(GetId(), Type, std::move(propertyLines)) {}

// The key has to match the one in SerializeTo. The base is built before _lines, which is why
// GetId() can be used here.
DeepLinkLiveOpsEvent::DeepLinkLiveOpsEvent(StorageDictionary storage, const LiveOpsEventDependencies& dependencies)
    : LiveOpsEvent(storage, dependencies),
      _lines(GetId(), Type, storage.GetList<std::string>("EventProperties")) {}

std::shared_ptr<LiveOpsEvent> DeepLinkLiveOpsEvent::FromJson(const LiveOpsJsonDictionary& json,
                                                             const LiveOpsEventSchedule& schedule,
                                                             const LiveOpsEventDependencies& dependencies) {
    return MakeIfComplete<DeepLinkLiveOpsEvent>(schedule, dependencies,
                                                json.TryGet<std::vector<std::string>>("properties"));
}

void DeepLinkLiveOpsEvent::CheckLines(const PropertyDictionary& root, const Properties& main) {
    // The table is dropped at once, as building it is the whole check.
    const AllDeepLinkingProperties codes(root, main.Get<BuildingPropertiesList>());
}

bool DeepLinkLiveOpsEvent::Equals(const LiveOpsEvent& other) const {
    // The base comparison comes first, and the cast is reached only if it holds.
    return LiveOpsEvent::Equals(other) && _lines == static_cast<const DeepLinkLiveOpsEvent&>(other)._lines;
}

void DeepLinkLiveOpsEvent::SerializeTo(StorageDictionary& storage) const {
    storage.Set("EventProperties", _lines.GetEventPropertyLines());
}

} // namespace vtl
