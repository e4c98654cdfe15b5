/*
 * Groups rewarded buildings by base key, gives each building to the receiver for its part of the
 * game, and raises one event that sums up the groups. Receivers are looked up anew for each group,
 * so an event that has ended in between is noticed.
 */
#include "Model/Core/Rewards/BuildingDistributor.h"

#include "Definitions/Rewards/RewardExtensions.h"
#include "Engine/Base/Log.h"

namespace vtl {

void BuildingDistributor::DistributeBuildingRewards(const BuildingRewards& buildings, BuildingObtainSource source,
                                                    const FlyingCurrenciesData& flying) {
    std::vector<DistributedBuildingData> distributed;
    for (const auto& group : RewardExtensions::GroupBuildings(buildings, BuildingGroupingType::BaseKey)) {
        // The first building speaks for its group, so a group must not be empty or mix contexts.
        const auto& kind = group.front()->buildingProperties;
        IBuildingReceiver* receiver = FindReceiver(kind.context);
        if (receiver && receiver->TakesBuildings()) {
            for (const auto& building : group) {
                receiver->EarnBuilding(*building, source);
            }
        } else {
            engine::Log::Error("Failed to distribute EventIslandBuildingProperties reward for GameContext {}: {}",
                               engine::ToText(kind.context), kind.baseKey);
        }
        // Three buildings of one kind mean three EarnBuilding calls, but one entry with amount 3.
        distributed.push_back(
            {group.front(), receiver ? receiver->GetBuildingSource() : BuildingSource::Warehouse, int(group.size())});
    }
    // The list is local: a listener that needs it later has to copy it.
    RewardDistributedEvent.Raise(distributed, flying);
}

IBuildingReceiver* BuildingDistributor::FindReceiver(GameContext context) const {
    // The order of the list counts: the first that knows the context wins.
    for (IBuildingReceivers* receivers : _receivers) {
        if (IBuildingReceiver* receiver = receivers->FindReceiver(context)) {
            return receiver;
        }
    }
    return nullptr;
}

} // namespace vtl
