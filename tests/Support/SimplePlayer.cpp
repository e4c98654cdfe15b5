/*
 * Makes one investment per call, judged afresh from the game's state. GetWanted picks the type of
 * building that the city lacks. A purchase of that type is tried first, then land if no suitable
 * kind has room, and last an upgrade of a building of the same type.
 */
#include "Support/SimplePlayer.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Tiles/ExpansionChest.h"

#include <algorithm>

namespace tests {

using namespace vtl;

bool SimplePlayer::InvestInSomething() const {
    return _game.Get<CraneManager>().GetAvailableCraneCount() > 0 && (BuySomething() || UpgradeSomething());
}

BuildingType SimplePlayer::GetWanted() const {
    const auto& state = _game.Get<GameState>();
    // Housing 10, happiness 12 and jobs 8 give Commercial, since even the lower of the two covers
    // the jobs. With jobs at 15 the answer is Residential, as housing is the lower one. Equal
    // housing and happiness below the jobs also give Residential.
    if (std::min(state.GetHousing(), state.GetHappiness()) >= state.GetJobs()) {
        return BuildingType::Commercial;
    }
    return state.GetHousing() <= state.GetHappiness() ? BuildingType::Residential : BuildingType::Community;
}

bool SimplePlayer::CanPay(const Currency& price) const {
    // A price in another currency is refused, whatever the player owns.
    return price.IsMatchingName(CurrencyType::Cash) &&
           price.GetValue() <= _game.Get<Balance>().GetValue(CurrencyType::Cash);
}

bool SimplePlayer::BuySomething() const {
    const auto& shop = _game.Get<BuildingsManager>();
    auto kinds = GetSection<BuildingPropertiesList>(_game).GetBuildings(
        BuildingAvailability::Shop, GetWanted(), [&](const BuildingProperties& kind) {
            return kind.IsUnlocked(_game.Get<XPLevel>().GetLevel()) && CanPay(shop.GetConstructionCost(kind));
        });
    // The highest unlock level comes first, and kinds of the same level keep the order of the
    // list.
    std::ranges::stable_sort(kinds, std::greater(), &BuildingProperties::GetFirstUnlockLevel);
    const auto found = std::ranges::find_if(kinds, [this](const auto* kind) { return _mayor.HasRoomFor(*kind); });
    return found != kinds.end() ? _mayor.Buy((*found)->baseKey) != nullptr : BuyLandIfNeeded();
}

bool SimplePlayer::BuyLandIfNeeded() const {
    // The bakery is the measure of free room: where one still fits, land isn't what is missing.
    if (_mayor.HasRoomFor(_mayor.GetKind("bakery"))) {
        return false;
    }
    ExpansionBlock& block = *_mayor.GetIsland().GetExpansionManager().FindClosestUnlockableExpansionBlock({24, 24});
    if (!CanPay(block.GetCosts().normalCost)) {
        return false;
    }
    block.TryPurchase(block.GetCosts().normalCost);
    if (ExpansionChest* chest = block.GetChest()) {
        chest->EarnRewardWithPopup();
    }
    _mayor.DrawStreets();
    // Land alone counts as an investment. The building for it has to wait for a later call.
    return true;
}

bool SimplePlayer::UpgradeSomething() const {
    auto* building = _game.Get<IslandsManager>().FindBuilding([this](const AnyBuilding& candidate) {
        return candidate.CanUpgrade() && candidate.GetBuildingProperties().buildingType == GetWanted() &&
               CanPay(candidate.GetTimedUpgradeCost());
    });
    if (building) {
        building->StartUpgrade(building->GetTimedUpgradeCost(), false);
    }
    return building != nullptr;
}

} // namespace tests
