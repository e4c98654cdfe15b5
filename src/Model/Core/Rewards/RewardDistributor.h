#pragma once

#include "Definitions/Rewards/Reward.h"
#include "Engine/Base/Event.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/Balance/FlyingCurrenciesData.h"

#include <vector>

namespace vtl {

class Balance;
class BuildingDistributor;
class IBuildingPropertiesList;
class RoadsManager;

// For what the player gets a reward, and how it is shown.
struct RewardEarnParameters {
    GameContext context = GameContext::Default;
    BuildingObtainSource buildingObtainSource = BuildingObtainSource::Unknown;
    CurrenciesEarnedReason currenciesEarnedReason = CurrenciesEarnedReason::Unknown;
    engine::Decimal xpMultiplier = 1;
    FlyingCurrenciesData flyingCurrenciesData;
};

// Everything that the player wins goes through here. A reward is kept in the save from the moment it is won until it
// is handed out, which normally happens at once.
class RewardDistributor : public IStorable {
public:
    RewardDistributor(StorageDictionary storage, const IBuildingPropertiesList& buildings);
    StorageDictionary Serialize() override;

    engine::Event<> PendingRewardAddedEvent;

    void AddPendingReward(Reward reward, RewardEarnParameters parameters);
    // Each reward once, also if more are added meanwhile.
    void ReceivePendingRewards(Balance& balance, BuildingDistributor& buildings, RoadsManager& roads);

private:
    struct PendingReward {
        Reward reward;
        RewardEarnParameters parameters;

        StorageDictionary Serialize() const;
    };

    static void HandOut(const PendingReward& pending, Balance& balance, BuildingDistributor& buildings,
                        RoadsManager& roads);

    StorageDictionary _storage;
    std::vector<PendingReward> _pendingRewards; // in the order in which they were won
};

} // namespace vtl
