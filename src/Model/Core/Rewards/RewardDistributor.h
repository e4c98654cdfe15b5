#pragma once

#include "Definitions/Rewards/Reward.h"
#include "Engine/Base/Ref.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/Balance/FlyingCurrenciesData.h"

#include <memory>
#include <vector>

namespace vtl {

class Balance;
class BuildingDistributor;
class IBuildingPropertiesList;
class PopupManager;
class PopupRequest;
class RoadsManager;

// For what the player gets a reward, and how it is shown.
struct RewardEarnParameters {
    GameContext context = GameContext::Default;
    BuildingObtainSource buildingObtainSource = BuildingObtainSource::Unknown;
    CurrenciesEarnedReason currenciesEarnedReason = CurrenciesEarnedReason::Unknown;
    engine::Decimal xpMultiplier = 1;
    FlyingCurrenciesData flyingCurrenciesData;
};

// Everything that the player wins goes through here, and is handed out at once. What is won before all who take a part
// of it are there waits for them, also in the save.
class RewardDistributor : public engine::Subscriber, public IStorable {
public:
    RewardDistributor(StorageDictionary storage, const IBuildingPropertiesList& buildings);
    StorageDictionary Serialize() override;

    // From now on rewards are handed out, and popups that show one pay it when they go.
    void Begin(Balance& balance, BuildingDistributor& buildings, RoadsManager& roads, PopupManager& popups);
    void AddPendingReward(Reward reward, RewardEarnParameters parameters);

private:
    struct PendingReward {
        Reward reward;
        RewardEarnParameters parameters;

        StorageDictionary Serialize() const;
    };

    void HandOutPendingRewards();
    void HandOut(const PendingReward& pending);
    void OnPopupGone(const std::shared_ptr<PopupRequest>& request);

    StorageDictionary _storage;
    std::vector<PendingReward> _pendingRewards; // in the order in which they were won
    Balance* _balance = nullptr;
    RoadsManager* _roads = nullptr;
    engine::Ref<BuildingDistributor> _buildings; // the last to come and the first to go
};

} // namespace vtl
