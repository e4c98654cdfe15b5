#pragma once

#include "Engine/Scene/Component.h"
#include "Views/World/RewardImages/RewardItemData.h"

#include <memory>
#include <optional>

namespace vtl {

class Game;
class PopupRequest;

// Tells popups what to show of a reward, and pays the rewards of those that end without the player.
class RewardDistributorView : public engine::Component {
public:
    void Initialize(Game& game);

    bool CanShowCurrency(CurrencyType type) const; // not that of an event that is over
    bool CanShowCurrency(const Currency& currency) const { return CanShowCurrency(currency.ToCurrencyType()); }

    RewardItemData GetRewardItemData(std::shared_ptr<const BuildingReward> building) const;
    std::optional<RewardItemData> GetRewardItemData(const Currency& currency) const;

private:
    void OnPopupClosed(const std::shared_ptr<PopupRequest>& request, bool) { Collect(request); }
    void Collect(const std::shared_ptr<PopupRequest>& request);

    Game* _game = nullptr;
};

} // namespace vtl
