/*
 * Keeps the factor for extra experience and makes sure that a newly scheduled event has a
 * noticeable one. The factor from JSON goes through the constructor with a schedule, which raises
 * it to the minimum if needed; a saved one is read back as it stands.
 */
#include "Model/Services/Sales/ExtraXPEvent.h"

#include "Model/Services/LiveOps/LiveOpsJsonDictionary.h"

#include <algorithm>

namespace vtl {
namespace {

engine::Decimal GetMinimumMultiplier() {
    return engine::Decimal(11) / 10;
}

} // namespace

// A factor of 1.05 becomes 1.1, while 2 stays 2. The result of std::max may refer to a temporary,
// so it has to be copied into the field right here.
ExtraXPEvent::ExtraXPEvent(const LiveOpsEventSchedule& schedule, const LiveOpsEventDependencies& dependencies,
                           const engine::Decimal& multiplier)
    : LiveOpsEvent(schedule, dependencies),
      _multiplier(std::max(multiplier, GetMinimumMultiplier())) {}

ExtraXPEvent::ExtraXPEvent(const StorageDictionary& storage, const LiveOpsEventDependencies& dependencies)
    : LiveOpsEvent(storage, dependencies),
      _multiplier(storage.Get("Multiplier", GetMinimumMultiplier())) {}

std::shared_ptr<LiveOpsEvent> ExtraXPEvent::FromJson(const LiveOpsJsonDictionary& json,
                                                     const LiveOpsEventSchedule& schedule,
                                                     const LiveOpsEventDependencies& dependencies) {
    return MakeIfComplete<ExtraXPEvent>(schedule, dependencies, json.TryGet<engine::Decimal>("multiplier"));
}

void ExtraXPEvent::SerializeTo(StorageDictionary& storage) const {
    storage.Set("Multiplier", _multiplier);
}

bool ExtraXPEvent::Equals(const LiveOpsEvent& other) const {
    return LiveOpsEvent::Equals(other) && _multiplier == static_cast<const ExtraXPEvent&>(other)._multiplier;
}

} // namespace vtl
