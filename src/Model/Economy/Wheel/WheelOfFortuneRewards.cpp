/*
 * Turns a wheel's prizes and a spin's result into storage dictionaries and back. Each FromStorage
 * reads the keys that its Serialize writes, so a key has to change in both or saved values fall
 * back to their defaults.
 */
#include "Model/Economy/Wheel/WheelOfFortuneRewards.h"

#include "Storage/StorageDictionaryExtensions.h"

namespace vtl {

WheelOfFortuneRewards WheelOfFortuneRewards::FromStorage(StorageDictionary storage) {
    return {.context = storage.GetEnum("Context", GameContext::Default),
            .rewards = storage.GetModels("Rewards", ReadCurrency)};
}

StorageDictionary WheelOfFortuneRewards::Serialize() const {
    StorageDictionary storage;
    storage.SetEnum("Context", context);
    storage.Set("Rewards", rewards);
    return storage;
}

// The video settings come from the caller at each load. An entry without an index reads as slot 0.
WheelOfFortuneReward WheelOfFortuneReward::FromStorage(StorageDictionary storage,
                                                       const VideoMultipliedRewardSettings& settings) {
    return {.index = storage.Get("Index", 0),
            .context = storage.GetEnum("Context", GameContext::Default),
            .videoReward =
                std::make_shared<PersistentVideoMultipliedCurrency>(storage.GetStorageDict("Reward"), settings)};
}

StorageDictionary WheelOfFortuneReward::Serialize() const {
    StorageDictionary storage;
    storage.Set("Index", index);
    storage.SetEnum("Context", context);
    storage.Set("Reward", videoReward);
    return storage;
}

} // namespace vtl
