/*
 * Turns a building or a currency into the data of one reward item, with the game looked up for
 * prices and availability. Initialize must have set the game before.
 */
#include "Views/World/RewardImages/RewardDistributorView.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/World/Ownership/BuildingsManager.h"

namespace vtl {

bool RewardDistributorView::CanShowCurrency(CurrencyType type) const {
    return _game->Get<Balance>().IsCurrencyAvailable(type);
}

RewardItemData RewardDistributorView::GetRewardItemData(std::shared_ptr<const BuildingReward> building) const {
    // Taken before the pointer is moved into the result, since building is null after that. The
    // result then keeps the reward alive.
    const AnyBuildingProperties& kind = building->buildingProperties;
    return {.buildingReward = std::move(building),
            .text = kind.localizedName,
            .buildingPrice = _game->Get<BuildingsManager>().GetConstructionCost(kind),
            .maxImageWidth = RewardItemData::BuildingMaxImageWidth};
}

std::optional<RewardItemData> RewardDistributorView::GetRewardItemData(const Currency& currency) const {
    return CanShowCurrency(currency) ? RewardItemData::GetRewardItemData(currency) : std::nullopt;
}

} // namespace vtl
