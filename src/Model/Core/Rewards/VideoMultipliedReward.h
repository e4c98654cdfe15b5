#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Currencies/Currencies.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/Ads/AdEnums.h"
#include "Model/Core/Balance/FlyingCurrenciesData.h"

#include <utility>

namespace vtl {

class Balance;
class IIconSettings;
class RewardedAdsManager;

// What the popup that collects such a reward needs of it.
class IVideoMultipliedReward {
public:
    virtual ~IVideoMultipliedReward() = default;
    virtual RewardedAdsManager& GetRewardedAdsManager() const = 0;
    virtual const engine::Decimal& GetMultiplier() const = 0;
    virtual bool IsMultiplied() const = 0;
    // Without and with the video.
    virtual std::pair<Currencies, Currencies> GetFromAndToCurrencies() const = 0;
    virtual bool MultiplyWithVideo() = 0; // whether the video was accepted to be shown

    engine::Event<> RewardMultipliedEvent;
};

struct VideoMultipliedRewardSettings {
    RewardedAdsManager& rewardedAds;
    Balance& balance;
    VideoSource videoSource;
    engine::Decimal multiplier;
};

// A reward that watching a video multiplies. The owner names the full amount; without the video the player gets it
// divided by the multiplier. It is paid once, and in gold if the player has no use for it then.
//
// T is a Currency or a set of Currencies.
template <class T>
class VideoMultipliedReward : public engine::Subscriber, public IVideoMultipliedReward, public IStorable {
public:
    VideoMultipliedReward(StorageDictionary storage, T multipliedReward, const VideoMultipliedRewardSettings& settings);
    StorageDictionary Serialize() override;

    RewardedAdsManager& GetRewardedAdsManager() const override { return _settings.rewardedAds; }
    const engine::Decimal& GetMultiplier() const override { return _settings.multiplier; }
    bool IsMultiplied() const override { return _isMultiplied; }
    bool IsCollected() const { return _isCollected; }
    std::pair<Currencies, Currencies> GetFromAndToCurrencies() const override {
        return {Currencies(_dividedReward), Currencies(_multipliedReward)};
    }

    const T& GetReward() const { return _isMultiplied ? _multipliedReward : _dividedReward; }
    bool MultiplyWithVideo() override;
    void MultiplyWithoutVideo();

    // Pays the reward unless it was paid before, and tells in any case how much it is.
    T Collect(engine::Ref<engine::Subscriber> earnSource, CurrenciesEarnedReason reason, GameContext context,
              const engine::Decimal& xpMultiplier);

protected:
    StorageDictionary& GetStorage() { return _storage; }
    const T& GetNamedReward() const { return _namedReward; }

private:
    void ExchangeWorthless();

    StorageDictionary _storage;
    VideoMultipliedRewardSettings _settings;
    T _namedReward; // once it is collected, what was paid
    T _multipliedReward;
    T _dividedReward;
    bool _isMultiplied;
    bool _isCollected;
};

using VideoMultipliedCurrency = VideoMultipliedReward<Currency>;
using VideoMultipliedCurrencies = VideoMultipliedReward<Currencies>;

// Also keeps the amount, for rewards that have to outlive a restart by themselves.
template <class T>
class PersistentVideoMultipliedReward : public VideoMultipliedReward<T> {
public:
    PersistentVideoMultipliedReward(T multipliedReward, const VideoMultipliedRewardSettings& settings)
        : VideoMultipliedReward<T>({}, std::move(multipliedReward), settings) {}
    PersistentVideoMultipliedReward(StorageDictionary storage, const VideoMultipliedRewardSettings& settings)
        : VideoMultipliedReward<T>(storage, ReadReward(storage), settings) {}
    StorageDictionary Serialize() override;

private:
    static T ReadReward(StorageDictionary& storage);
};

using PersistentVideoMultipliedCurrency = PersistentVideoMultipliedReward<Currency>;
using PersistentVideoMultipliedCurrencies = PersistentVideoMultipliedReward<Currencies>;

} // namespace vtl
