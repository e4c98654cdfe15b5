/*
 * Writes a reward into a dictionary of the save and reads it back, under the keys "Currencies",
 * "Buildings" and "Roads". SerializeReward and ReadReward must agree on these names, or parts of
 * saved rewards are lost. GetReward is for a reward nested in a larger dictionary and leaves the
 * reading to ReadReward.
 */
#include "Definitions/Rewards/RewardStorage.h"

#include "Definitions/Buildings/IBuildingPropertiesList.h"
#include "Engine/Base/Log.h"
#include "Storage/StorageDictionaryExtensions.h"

namespace vtl {

StorageDictionary SerializeReward(const Reward& reward) {
    std::vector<std::string> buildings;
    for (const auto& building : reward.GetBuildings()) {
        buildings.push_back(building->buildingProperties.baseKey);
    }
    StorageDictionary storage;
    storage.Set("Currencies", reward.GetCurrencies());
    storage.Set("Buildings", buildings);
    storage.SetEnums("Roads", reward.GetRoads());
    return storage;
}

Reward GetReward(const StorageDictionary& storage, std::string_view key, const IBuildingPropertiesList& buildings) {
    auto stored = storage.TryGetStorageDict(key);
    return stored ? ReadReward(*stored, buildings) : Reward();
}

Reward ReadReward(StorageDictionary stored, const IBuildingPropertiesList& buildings) {
    Reward reward(GetCurrencies(stored, "Currencies"), {}, stored.GetEnums<RoadType>("Roads"));
    // The reward starts without buildings because each key must first be found in the list; a key
    // stored twice is added twice.
    for (const auto& baseKey : stored.GetList<std::string>("Buildings")) {
        if (const auto* properties = buildings.GetIBuildingProperties(baseKey)) {
            reward.AddBuilding(*properties);
        } else {
            engine::Log::Warning("Invalid key for BuildingProperties: '{}'", baseKey);
        }
    }
    return reward;
}

} // namespace vtl
