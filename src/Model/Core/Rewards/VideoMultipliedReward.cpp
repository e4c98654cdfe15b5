/*
 * Works out a reward with and without its video, and pays one of the two amounts once. The named
 * amount is the source: ExchangeWorthless derives both amounts from it until Collect freezes them.
 * MultiplyWithVideo only requests the video, and its callback switches the reward to the full
 * amount. The persistent variant stores the named amount next to the two flags.
 */
#include "Model/Core/Rewards/VideoMultipliedReward.h"

#include "Engine/Base/Log.h"
#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/IconSettings.h"
#include "Storage/StorageDictionaryExtensions.h"

#include <type_traits>

namespace vtl {
namespace {

// Overloads for both kinds of T let Collect use the same code. Currencies other than XP pass
// unchanged.
Currency MultiplyXP(const Currency& reward, const engine::Decimal& multiplier) {
    return reward.IsMatchingName(CurrencyType::XP) ? reward * multiplier : reward;
}
Currencies MultiplyXP(const Currencies& reward, const engine::Decimal& multiplier) {
    return reward.Multiply(CurrencyType::XP, multiplier);
}

// Experience that counts several times flies in as several icons.
FlyingCurrenciesData GetFlying(const Currency& reward, const engine::Decimal& xpMultiplier) {
    // The icon count is the rounded multiplier, so a multiplier of 3 gives three icons.
    return reward.IsMatchingName(CurrencyType::XP)
               ? FlyingCurrenciesData::WithIcons(int(xpMultiplier.Round().ToInt64()), xpMultiplier)
               : FlyingCurrenciesData();
}
FlyingCurrenciesData GetFlying(const Currencies&, const engine::Decimal&) {
    return {};
}

std::shared_ptr<IIconSettings> GetIcon(const Currency& reward) {
    return IIconSettings::Currency(reward);
}
std::shared_ptr<IIconSettings> GetIcon(const Currencies& reward) {
    // The first currency stands for the whole set, which therefore must not be empty.
    return IIconSettings::Currency(CurrencyName(reward.GetCurrencyAt(0).GetName()));
}

// The key depends on T, so an amount that was saved as a single currency is not found when read as
// a set.
template <class T>
constexpr auto RewardKey = std::is_same_v<T, Currency> ? "MultipliedCurrency" : "MultipliedCurrencies";

} // namespace

// ExchangeWorthless runs once here, because the worth may have changed since the amount was named.
// A collected reward skips it and keeps the amounts it was loaded with.
template <class T>
VideoMultipliedReward<T>::VideoMultipliedReward(StorageDictionary storage, T multipliedReward,
                                                const VideoMultipliedRewardSettings& settings)
    : _storage(std::move(storage)),
      _settings(settings),
      _namedReward(std::move(multipliedReward)),
      _multipliedReward(_namedReward),
      _dividedReward(_multipliedReward / _settings.multiplier),
      _isMultiplied(_storage.Get("IsMultiplied", false)),
      _isCollected(_storage.Get("IsCollected", false)) {
    ExchangeWorthless();
    settings.balance.GetRewardWorth().ChangedEvent.Subscribe(this, &VideoMultipliedReward::ExchangeWorthless);
}

template <class T>
void VideoMultipliedReward<T>::ExchangeWorthless() {
    if (!_isCollected) {
        // Starts from the named reward and not from the last result, so an exchange can be undone
        // when the worth changes back. A named 100 with a multiplier of 4 gives 100 with the video
        // and 25 without.
        _multipliedReward = _settings.balance.GetRewardWorth().Exchange(_namedReward);
        _dividedReward = _multipliedReward / _settings.multiplier;
    }
}

template <class T>
StorageDictionary VideoMultipliedReward<T>::Serialize() {
    _storage.Set("IsMultiplied", _isMultiplied);
    _storage.Set("IsCollected", _isCollected);
    return _storage;
}

// True means only that the video was accepted; the reward is still the divided one until the
// callback comes.
template <class T>
bool VideoMultipliedReward<T>::MultiplyWithVideo() {
    if (_isMultiplied) {
        engine::Log::Error("Cannot multiply reward with video, as it is already multiplied!");
        return false;
    }
    return _settings.rewardedAds.ShowAd({this, &VideoMultipliedReward::MultiplyWithoutVideo}, _settings.videoSource,
                                        GetIcon(GetReward()), true);
}

template <class T>
void VideoMultipliedReward<T>::MultiplyWithoutVideo() {
    // The flag is set before the event, so listeners see the full reward, and a repeated call
    // raises nothing.
    if (!std::exchange(_isMultiplied, true)) {
        RewardMultipliedEvent.Raise();
    }
}

template <class T>
T VideoMultipliedReward<T>::Collect(engine::Ref<engine::Subscriber> earnSource, CurrenciesEarnedReason reason,
                                    GameContext context, const engine::Decimal& xpMultiplier) {
    // Computed before the check, so a later call still returns an amount, using the multiplier
    // given to that call. 25 XP with an `xpMultiplier` of 2 are paid as 50.
    const T reward = MultiplyXP(GetReward(), xpMultiplier);
    if (!std::exchange(_isCollected, true)) {
        // Set before the payment, as is the flag, so a change of worth that the payment causes no
        // longer alters the amounts. A persistent reward also saves this value, and after a
        // restart it is not exchanged again.
        _namedReward = _multipliedReward;
        auto flying = GetFlying(reward, xpMultiplier);
        flying.earnSource = earnSource;
        _settings.balance.EarnCurrencies(reward, reason, context, flying);
    }
    return reward;
}

// Saves the full named amount, never the divided one; the constructor divides it again after
// loading.
template <class T>
StorageDictionary PersistentVideoMultipliedReward<T>::Serialize() {
    if constexpr (std::is_same_v<T, Currency>) {
        this->GetStorage().Set(RewardKey<T>, vtl::Serialize(this->GetNamedReward()));
    } else {
        this->GetStorage().Set(RewardKey<T>, this->GetNamedReward());
    }
    return VideoMultipliedReward<T>::Serialize();
}

// The counterpart of Serialize. It runs before the base class is constructed, so it is static and
// gets the storage passed in.
template <class T>
T PersistentVideoMultipliedReward<T>::ReadReward(StorageDictionary& storage) {
    if constexpr (std::is_same_v<T, Currency>) {
        return GetPrize(storage, RewardKey<T>);
    } else {
        return GetCurrencies(storage, RewardKey<T>);
    }
}

// The templates are defined in this source file, so these are the kinds of T that other sources
// can link against. A new one has to be added here.
template class VideoMultipliedReward<Currency>;
template class VideoMultipliedReward<Currencies>;
template class PersistentVideoMultipliedReward<Currency>;
template class PersistentVideoMultipliedReward<Currencies>;

} // namespace vtl
