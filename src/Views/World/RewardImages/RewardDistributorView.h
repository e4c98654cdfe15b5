#pragma once

#include "Engine/Scene/Component.h"
#include "Views/World/RewardImages/RewardItemData.h"

#include <memory>
#include <optional>

namespace vtl {

class Game;

// Tells popups what to show of a reward.
class RewardDistributorView : public engine::Component {
public:
    void Initialize(Game& game) { _game = &game; }

    bool CanShowCurrency(CurrencyType type) const; // not that of an event that is over
    bool CanShowCurrency(const Currency& currency) const { return CanShowCurrency(currency.ToCurrencyType()); }

    RewardItemData GetRewardItemData(std::shared_ptr<const BuildingReward> building) const;
    std::optional<RewardItemData> GetRewardItemData(const Currency& currency) const;

private:
    Game* _game = nullptr;
};

} // namespace vtl
