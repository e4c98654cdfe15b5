/*
 * Keeps which island prices a sale lowers and by how much. Values from JSON pass through the
 * constructor with a schedule, which brings the multiplier into the permitted range before it is
 * stored, compared or saved. The constructor from storage restores both values under the same keys
 * that SerializeTo writes.
 */
#include "Model/Services/Sales/IslandSaleEvent.h"

#include "Model/Services/LiveOps/LiveOpsJsonDictionary.h"

namespace vtl {

// A multiplier of 0.05 becomes 0.1 and one of 1.5 becomes 1, so a sale can't raise a price.
IslandSaleEvent::IslandSaleEvent(const LiveOpsEventSchedule& schedule, const LiveOpsEventDependencies& dependencies,
                                 DiscountType discountType, const engine::Decimal& multiplier)
    : LiveOpsEvent(schedule, dependencies),
      _discountType(discountType),
      _discountMultiplier(LimitMultiplier(multiplier)) {}

IslandSaleEvent::IslandSaleEvent(const StorageDictionary& storage, const LiveOpsEventDependencies& dependencies)
    : LiveOpsEvent(storage, dependencies),
      _discountType(storage.GetEnum("ActiveDiscountType", DiscountType::TimedPrice)),
      _discountMultiplier(storage.Get("DiscountMultiplier", engine::Decimal(1))) {}

std::shared_ptr<LiveOpsEvent> IslandSaleEvent::FromJson(const LiveOpsJsonDictionary& json,
                                                        const LiveOpsEventSchedule& schedule,
                                                        const LiveOpsEventDependencies& dependencies) {
    return MakeIfComplete<IslandSaleEvent>(schedule, dependencies, json.TryGet<DiscountType>("discount_type"),
                                           json.TryGet<engine::Decimal>("discount_multiplier"));
}

void IslandSaleEvent::SerializeTo(StorageDictionary& storage) const {
    storage.SetEnum("ActiveDiscountType", _discountType);
    storage.Set("DiscountMultiplier", _discountMultiplier);
}

bool IslandSaleEvent::Equals(const LiveOpsEvent& other) const {
    const auto* sale = dynamic_cast<const IslandSaleEvent*>(&other);
    // The base comparison goes first, so the result of the cast is not touched when that one
    // fails.
    return LiveOpsEvent::Equals(other) && _discountType == sale->_discountType &&
           _discountMultiplier == sale->_discountMultiplier;
}

} // namespace vtl
