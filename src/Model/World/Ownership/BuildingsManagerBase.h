#pragma once

#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/World/Ownership/IBuildingsManager.h"

#include <string>
#include <vector>

namespace vtl {

class GoldCostBuckets;

// What the shops of the city and of events share: what the player has looked at, and the price of not waiting.
class BuildingsManagerBase : public engine::Subscriber, public IBuildingsManager, public IStorable {
public:
    StorageDictionary Serialize() override;

    Currency GetInstantConstructionCost(const AnyBuildingProperties& kind) const final;
    Currency GetConstructionTimeSpeedupCost(const AnyBuildingProperties& kind) const final;
    bool AddViewedShopBuilding(const AnyBuildingProperties& kind) override;
    bool HasViewedShopBuilding(const AnyBuildingProperties& kind) const final;

protected:
    BuildingsManagerBase(StorageDictionary storage, const GoldCostBuckets& constructionGoldCosts);

    StorageDictionary& GetStorage() { return _storage; }

private:
    StorageDictionary _storage;
    const GoldCostBuckets& _constructionGoldCosts;
    std::vector<std::string> _viewedBuildingHistory;
};

} // namespace vtl
