/*
 * Describes a sale on islands with two independent settings: the ways of buying that it covers,
 * and the part of the price that remains. Price lookups check the first before they use the
 * second.
 */
#pragma once

#include "Model/Services/LiveOps/LiveOpsEvent.h"
#include "Model/Services/Sales/IDiscountEvent.h"

namespace vtl {

// The values are bits: 1 and 2 combine to 3, and All is -1 so that it overlaps with both. No flag
// operators are declared for this enum here, so callers convert to int before they combine values.
ENUM(IslandDiscountType, All = -1, None = 0, TimedPrice = 1, InstantPrice = 2, TimedAndInstantPrice = 3)

// Islands are cheaper.
class IslandSaleEvent final : public LiveOpsEvent, public IDiscountEvent {
public:
    using DiscountType = IslandDiscountType;
    static constexpr auto Type = LiveOpsEventType::Island;

    IslandSaleEvent(const LiveOpsEventSchedule& schedule, const LiveOpsEventDependencies& dependencies,
                    DiscountType discountType, const engine::Decimal& multiplier);
    IslandSaleEvent(const StorageDictionary& storage, const LiveOpsEventDependencies& dependencies);
    static std::shared_ptr<LiveOpsEvent> FromJson(const LiveOpsJsonDictionary& json,
                                                  const LiveOpsEventSchedule& schedule,
                                                  const LiveOpsEventDependencies& dependencies);

    LiveOpsEventType GetLiveOpsEventType() const override { return Type; }
    DiscountType GetActiveDiscountType() const { return _discountType; }
    // The share still to be paid, not the share taken off: 0.7 turns 200 into 140.
    engine::Decimal GetDiscountMultiplier() const override { return _discountMultiplier; }
    bool Equals(const LiveOpsEvent& other) const override;

private:
    void SerializeTo(StorageDictionary& storage) const override;

    DiscountType _discountType;
    engine::Decimal _discountMultiplier;
};

} // namespace vtl
