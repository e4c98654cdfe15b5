/*
 * Describes a sale with a fixed discount on land, where the variable part is the kinds of price
 * that it covers. A price lookup first asks whether the sale covers its kind and then applies the
 * multiplier.
 */
#pragma once

#include "Definitions/Islands/ExpansionCostProperties.h"
#include "Model/Services/LiveOps/LiveOpsEvent.h"
#include "Model/Services/Sales/IDiscountEvent.h"

namespace vtl {

// New land costs half.
class ExpansionSaleEvent final : public LiveOpsEvent, public IDiscountEvent {
public:
    using DiscountType = ExpansionDiscountType;
    static constexpr auto Type = LiveOpsEventType::Expansion;

    ExpansionSaleEvent(const LiveOpsEventSchedule& schedule, const LiveOpsEventDependencies& dependencies,
                       DiscountType discountType);
    ExpansionSaleEvent(const StorageDictionary& storage, const LiveOpsEventDependencies& dependencies);
    static std::shared_ptr<LiveOpsEvent> FromJson(const LiveOpsJsonDictionary& json,
                                                  const LiveOpsEventSchedule& schedule,
                                                  const LiveOpsEventDependencies& dependencies);

    LiveOpsEventType GetLiveOpsEventType() const override { return Type; }
    DiscountType GetActiveDiscountType() const { return _discountType; }
    // The division is done in Decimal, as 1 / 2 in integers would be 0. A price of 500 becomes
    // 250.
    engine::Decimal GetDiscountMultiplier() const override { return engine::Decimal(1) / 2; }
    // One shared flag is enough, and None on either side gives false.
    bool IsSaleAllowed(DiscountType allowed) const { return (allowed & _discountType) != DiscountType::None; }
    bool Equals(const LiveOpsEvent& other) const override;

private:
    void SerializeTo(StorageDictionary& storage) const override;

    DiscountType _discountType;
};

} // namespace vtl
