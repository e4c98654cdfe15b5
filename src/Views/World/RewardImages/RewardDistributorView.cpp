#include "Views/World/RewardImages/RewardDistributorView.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Base/Log.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/RewardPopupRequest.h"
#include "Model/World/Ownership/BuildingsManager.h"

namespace vtl {

void RewardDistributorView::Initialize(Game& game) {
    _game = &game;
    game.Get<PopupManager>().PopupClosedEvent.Subscribe(this, &RewardDistributorView::OnPopupClosed);
    game.Get<PopupManager>().PopupDroppedEvent.Subscribe(this, &RewardDistributorView::Collect);
}

bool RewardDistributorView::CanShowCurrency(CurrencyType type) const {
    return _game->Get<Balance>().IsCurrencyAvailable(type);
}

RewardItemData RewardDistributorView::GetRewardItemData(std::shared_ptr<const BuildingReward> building) const {
    const AnyBuildingProperties& kind = building->buildingProperties;
    return {.buildingReward = std::move(building),
            .text = kind.localizedName,
            .buildingPrice = _game->Get<BuildingsManager>().GetConstructionCost(kind),
            .maxImageWidth = RewardItemData::BuildingMaxImageWidth};
}

std::optional<RewardItemData> RewardDistributorView::GetRewardItemData(const Currency& currency) const {
    return CanShowCurrency(currency) ? RewardItemData::GetRewardItemData(currency) : std::nullopt;
}

void RewardDistributorView::Collect(const std::shared_ptr<PopupRequest>& request) {
    if (const auto reward = std::dynamic_pointer_cast<RewardPopupRequest>(request)) {
        engine::Guard("RewardDistributorView", [&] { reward->Collect(_game->Get<RewardDistributor>()); });
    }
}

} // namespace vtl
