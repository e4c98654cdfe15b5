/*
 * Holds which kinds of land price a sale lowers, and carries that choice between the server's
 * JSON, the running event and the save. An event from JSON gets its schedule from the caller,
 * while one from a save hands the storage to the base class as well.
 */
#include "Model/Services/Sales/ExpansionSaleEvent.h"

#include "Model/Services/LiveOps/LiveOpsJsonDictionary.h"

namespace vtl {

ExpansionSaleEvent::ExpansionSaleEvent(const LiveOpsEventSchedule& schedule,
                                       const LiveOpsEventDependencies& dependencies, DiscountType discountType)
    : LiveOpsEvent(schedule, dependencies),
      _discountType(discountType) {}

ExpansionSaleEvent::ExpansionSaleEvent(const StorageDictionary& storage, const LiveOpsEventDependencies& dependencies)
    : LiveOpsEvent(storage, dependencies),
      _discountType(storage.GetEnum("ActiveDiscountType", DiscountType::Cash)) {}

std::shared_ptr<LiveOpsEvent> ExpansionSaleEvent::FromJson(const LiveOpsJsonDictionary& json,
                                                           const LiveOpsEventSchedule& schedule,
                                                           const LiveOpsEventDependencies& dependencies) {
    // No default is given here, unlike in the constructor from storage, which falls back to Cash.
    return MakeIfComplete<ExpansionSaleEvent>(schedule, dependencies, json.TryGet<DiscountType>("discount_type"));
}

void ExpansionSaleEvent::SerializeTo(StorageDictionary& storage) const {
    storage.SetEnum("ActiveDiscountType", _discountType);
}

bool ExpansionSaleEvent::Equals(const LiveOpsEvent& other) const {
    // The cast is unchecked, so the base comparison has to stay in front of it.
    return LiveOpsEvent::Equals(other) && _discountType == static_cast<const ExpansionSaleEvent&>(other)._discountType;
}

} // namespace vtl
