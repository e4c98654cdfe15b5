/*
 * Describes a scheduled event whose whole effect is one multiplier, which other code reads and
 * applies itself.
 */
#pragma once

#include "Engine/Base/Decimal.h"
#include "Model/Services/LiveOps/LiveOpsEvent.h"

namespace vtl {

// Everything brings more experience.
class ExtraXPEvent final : public LiveOpsEvent {
public:
    static constexpr auto Type = LiveOpsEventType::ExtraXP;

    ExtraXPEvent(const LiveOpsEventSchedule& schedule, const LiveOpsEventDependencies& dependencies,
                 const engine::Decimal& multiplier);
    // Takes the stored multiplier without raising it to the minimum, which serves here as the
    // default for a missing value.
    ExtraXPEvent(const StorageDictionary& storage, const LiveOpsEventDependencies& dependencies);
    static std::shared_ptr<LiveOpsEvent> FromJson(const LiveOpsJsonDictionary& json,
                                                  const LiveOpsEventSchedule& schedule,
                                                  const LiveOpsEventDependencies& dependencies);

    LiveOpsEventType GetLiveOpsEventType() const override { return Type; }
    const engine::Decimal& GetMultiplier() const { return _multiplier; }
    bool Equals(const LiveOpsEvent& other) const override;

private:
    void SerializeTo(StorageDictionary& storage) const override;

    // Part of Equals, so two events that differ just in this factor count as different.
    engine::Decimal _multiplier;
};

} // namespace vtl
