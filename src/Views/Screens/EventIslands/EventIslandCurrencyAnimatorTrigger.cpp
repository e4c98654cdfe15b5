/*
 * Turns buildings gained in one event into flights. The constructor listens for additions to the
 * warehouse and for unlocked amounts in the shop, while ShowStartBuildings is called from outside
 * for the start reward.
 */
#include "Views/Screens/EventIslands/EventIslandCurrencyAnimatorTrigger.h"

#include "Definitions/Rewards/RewardExtensions.h"
#include "Model/EventIslands/Events/EventIslandEventBase.h"
#include "Model/EventIslands/Ground/EventIslandBuildingWarehouseManager.h"
#include "Model/EventIslands/Ground/EventIslandBuildingsManager.h"

namespace vtl {

// The handlers capture this, so the object must stay where it was built.
EventIslandCurrencyAnimatorTrigger::EventIslandCurrencyAnimatorTrigger(EventIslandEventBase& event) : _event(event) {
    event.GetGround().GetBuildingWarehouseManager().WarehouseBuildingAddedEvent.Subscribe(
        this, [this](const auto& entry, const BuildingImageData& look, const FlyingCurrenciesData& flying) {
            ShowBuilding({&entry->GetBuildingProperties(), look, BuildingSource::EventIslandWarehouse}, 1, flying);
        });
    event.GetGround().GetBuildingsManager().UnlockedBuildingAmountIncreasedEvent.Subscribe(
        this, [this](const auto& kind, int, const BuildingImageData& look, const FlyingCurrenciesData& flying) {
            ShowBuilding({&kind, look, BuildingSource::EventIslandShop}, 1, flying);
        });
}

void EventIslandCurrencyAnimatorTrigger::ShowStartBuildings() const {
    const BuildingRewards& buildings = _event.GetProperties().event.startReward.GetBuildings();
    float delay = 0;
    // Copies share one flight: three of one house and one tower give two, the second an interval
    // after the first.
    for (const auto& copies : RewardExtensions::GroupBuildings(buildings, BuildingGroupingType::BaseKey)) {
        const BuildingReward& first = *copies.front();
        // The amount is 0 here but 1 for the gains above, as the start buildings are in the count
        // already.
        ShowBuilding({&first.buildingProperties,
                      {.accessoryIndex = first.accessoryIndex},
                      _event.GetGround().GetBuildingSource()},
                     0, FlyingCurrenciesData::Default(), delay);
        delay += IntervalBetweenBuildings;
    }
}

} // namespace vtl
