#pragma once

#include "Definitions/Rewards/BuildingReward.h"
#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/Balance/FlyingCurrenciesData.h"

#include <memory>
#include <vector>

namespace vtl {

// Takes buildings that the player was given and didn't place yet: the warehouse, or a running event island.
class IBuildingReceiver {
public:
    virtual ~IBuildingReceiver() = default;
    virtual bool TakesBuildings() const = 0; // false once an event is over
    virtual BuildingSource GetBuildingSource() const = 0;
    virtual void EarnBuilding(const BuildingReward& building, BuildingObtainSource source) = 0;
};

// Knows who takes the buildings of some parts of the game. Its row in the game names this interface.
class IBuildingReceivers {
public:
    virtual ~IBuildingReceivers() = default;
    virtual IBuildingReceiver* FindReceiver(GameContext context) = 0; // null if that part isn't there now
};

struct DistributedBuildingData {
    std::shared_ptr<const BuildingReward> buildingReward; // the first of its kind
    BuildingSource buildingSource;                        // where the player finds it
    int amount;
};

// Hands the buildings of rewards to where the player can place them.
class BuildingDistributor : public engine::Subscriber {
public:
    explicit BuildingDistributor(std::vector<IBuildingReceivers*> receivers) : _receivers(std::move(receivers)) {}

    engine::Event<const std::vector<DistributedBuildingData>&, const FlyingCurrenciesData&> RewardDistributedEvent;

    void DistributeBuildingRewards(const BuildingRewards& buildings, BuildingObtainSource source,
                                   const FlyingCurrenciesData& flying);

private:
    IBuildingReceiver* FindReceiver(GameContext context) const;

    std::vector<IBuildingReceivers*> _receivers;
};

} // namespace vtl
