#pragma once

#include "Foundation/Currencies/Currency.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/Rewards/VideoMultipliedReward.h"

#include <memory>
#include <vector>

namespace vtl {

// The slots of a wheel, in their order.
struct WheelOfFortuneRewards {
    static WheelOfFortuneRewards FromStorage(StorageDictionary storage);
    StorageDictionary Serialize() const;

    GameContext context = GameContext::Default;
    std::vector<Currency> rewards;
};

// What a spin has won.
struct WheelOfFortuneReward {
    static WheelOfFortuneReward FromStorage(StorageDictionary storage, const VideoMultipliedRewardSettings& settings);
    StorageDictionary Serialize() const;

    const Currency& GetReward() const { return videoReward->GetReward(); } // doubled once the video was watched

    int index = 0; // of its slot
    GameContext context = GameContext::Default;
    std::shared_ptr<PersistentVideoMultipliedCurrency> videoReward;
};

} // namespace vtl
