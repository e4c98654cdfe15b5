/*
 * Turns events of the city's model into icons that fly. The constructor subscribes to the managers
 * and to the one tap collection of each island, and the handlers translate what they get into
 * calls of ShowCurrencies or ShowBuilding in the base class. Those raise TriggeredEvent once for
 * each icon. Handlers with several things to show pass a growing delay along, so that the icons
 * leave one after another.
 */
#include "Views/World/Flights/CityCurrencyAnimatorTrigger.h"

#include "Foundation/Currencies/CurrencyCategories.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Rewards/BuildingDistributor.h"
#include "Model/Core/Roads/RoadsManager.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/OneTapCollect/OneTapCollect.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Views/UI/Audio/AudioManager.h"

namespace vtl {
namespace {

// Both intervals are in seconds.
constexpr float IntervalBetweenRewardBuildings = 0.1f;
constexpr float IntervalBetweenOneTapIcons = 0.02f;

} // namespace

CityCurrencyAnimatorTrigger::CityCurrencyAnimatorTrigger(const Game& game) {
    using Self = CityCurrencyAnimatorTrigger;
    game.Get<Balance>().BalanceChangedEvent.Subscribe(this, &Self::OnBalanceChanged);
    game.Get<CraneManager>().CraneCountChangedEvent.Subscribe(this, &Self::OnCraneCountChanged);
    game.Get<CraneManager>().TemporaryCraneCountChangedEvent.Subscribe(this, &Self::OnCranesChanged);
    game.Get<BuildingWarehouseManager>().WarehouseBuildingAddedEvent.Subscribe(this, &Self::OnBuildingStored);
    game.Get<RoadsManager>().RoadUnlockedEvent.Subscribe(this, &Self::OnRoadUnlocked);
    game.Get<BuildingDistributor>().RewardDistributedEvent.Subscribe(this, &Self::OnBuildingsDistributed);
    // Goes through the islands once, so the list must be filled before this object is made.
    for (const auto& island : game.Get<IslandsManager>().GetIslands()) {
        island->GetOneTapCollect().CurrencyVisualisationEvent.Subscribe(this, &Self::OnCollectedWithOneTap);
    }
}

void CityCurrencyAnimatorTrigger::OnBalanceChanged(const Currencies& before, const Currencies& now,
                                                   const FlyingCurrenciesData& flying) const {
    float delay = 0;
    // Only gains fly. If coins rise by 50 while supplies fall by 20, just the 50 coins get icons.
    for (const Currency& gain : (now - before).OnlyPositive().ToCurrencyList()) {
        const auto category = ToCurrencyCategoryType(gain.ToCurrencyType());
        if (category == CurrencyCategoryType::Basic || category == CurrencyCategoryType::Event) {
            // Each currency starts where the one before it ended: five icons, 0.1 seconds apart,
            // let the next currency begin at 0.5.
            delay = ShowCurrencies(gain, flying, delay);
        }
    }
}

void CityCurrencyAnimatorTrigger::OnCranesChanged(int change, CurrencyType type) const {
    // The change serves both as the value and as the number given to WithIcons.
    ShowCurrencies({type, change}, FlyingCurrenciesData::WithIcons(change));
}

void CityCurrencyAnimatorTrigger::OnBuildingStored(const std::shared_ptr<StoredBuilding>& building,
                                                   const BuildingImageData& image,
                                                   const FlyingCurrenciesData& flying) const {
    // One stored building has the value 1, whatever number of icons it flies with.
    ShowBuilding({&building->GetBuildingProperties(), image, BuildingSource::Warehouse}, 1, flying);
}

void CityCurrencyAnimatorTrigger::OnBuildingsDistributed(const std::vector<DistributedBuildingData>& buildings,
                                                         const FlyingCurrenciesData& flying) const {
    // The amount is used only as a switch here. The calls below pass on the earn source alone and
    // leave the number of icons at its default.
    if (flying.amountOfFlyingCurrencies <= 0) {
        return;
    }
    float delay = 0;
    for (const auto& [reward, source, amount] : buildings) {
        ShowBuilding({&reward->buildingProperties, {.accessoryIndex = reward->accessoryIndex}, source}, amount,
                     {.earnSource = flying.earnSource}, delay);
        // Counts from the start of the previous building, not from its last icon: the third reward
        // starts at 0.2 seconds.
        delay += IntervalBetweenRewardBuildings;
    }
}

// These icons carry nothing: the wallet has its own flights.
void CityCurrencyAnimatorTrigger::OnCollectedWithOneTap(const OneTapCollect::Collected& collected) const {
    AudioManager::PlayClip(Clip::CollectCoinsCash);
    float delay = 0;
    for (const auto& [currencies, building] : collected) {
        for (const auto& [name, amount] : currencies) {
            // The result is ignored on purpose of pacing: icons follow every 0.02 seconds, closer
            // than the interval that ShowCurrencies would return. The value 0 keeps the amount
            // from being counted twice.
            ShowCurrencies({name, 0}, {.earnSource = building}, delay);
            delay += IntervalBetweenOneTapIcons;
        }
    }
}

} // namespace vtl
