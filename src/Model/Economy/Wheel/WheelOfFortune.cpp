/*
 * Runs a wheel of prizes that is spun for currency, for a video or, when the player can't pay, for
 * an extra ad. These ways end in Spin, which draws a slot and holds the prize in _pendingReward;
 * CollectReward pays it, perhaps multiplied after a video, and Collect then draws the next wheel.
 * While a prize is pending, no new spin can be started and ReplaceRewards leaves the wheel alone,
 * so the slot index stays right. The wheel, the pending prize and the cooldown times are saved,
 * and the constructor repairs what it loads.
 */
#include "Model/Economy/Wheel/WheelOfFortune.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Engine/Base/Log.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Collections/QuorLinq.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Model/Core/Animations/AnimationBuilders.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"
#include "Model/Core/Popups/IconSettings.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/RewardedInterstitialPopupRequest.h"
#include "Model/Core/Rewards/CollectVideoMultipliedRewardPopupRequest.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"

#include <algorithm>

namespace vtl {
namespace {

constexpr char WheelScreenName[] = "wof";

// Time still to wait, but not below zero: with a cooldown of 3600 seconds, 600 passed give 3000
// and 4000 passed give 0.
double GetCooldownLeft(const Moment& since, double seconds) {
    return std::max(seconds - since.GetSecondsSince(), 0.0);
}

std::vector<CurrencyType> GetCurrenciesOfWheels(const std::vector<WheelOfFortuneStreakProperties>& wheels) {
    return QuorLinq::Distinct(
        QuorLinq::Select(QuorLinq::SelectMany(wheels, std::identity()), &Currency::ToCurrencyType));
}

} // namespace

// The three times read from _storage, so it has to be initialised before them.
WheelOfFortune::WheelOfFortune(StorageDictionary storage, const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _requirement(dependencies.unlocks.GetUnlockableFeatureLevelRequirement(GameplayFeatureType::WheelOfFortune,
                                                                             dependencies.properties.unlockLevel)),
      _normalCurrencies(GetCurrenciesOfWheels(dependencies.properties.streaks)),
      _presentsEventCurrencies(GetCurrenciesOfWheels(dependencies.properties.presentEventStreaks)),
      _lastDoubleRewardTime(_storage, "LastDoubleRewardDateTime"),
      _lastFreeSpinTime(_storage, "LastFreeSpinDateTime"),
      _lastExtraSpinTime(_storage, "LastExtraSpinDateTime"),
      _freeSpinRoutine(dependencies.runner, [this] { return WaitForFreeSpin(); }) {
    RestoreRewards();
    _dependencies.videoAds.AvailabilityChangedEvent.Subscribe(this, &WheelOfFortune::OnCanPlayChanged);
    _dependencies.balance.BalanceChangedEvent.Subscribe(this, &WheelOfFortune::OnBalanceChanged);
    _dependencies.balance.GetRewardWorth().ChangedEvent.Subscribe(this, [this] {
        ExchangeWorthlessRewards();
        RewardsReplacedEvent.Raise();
    });
    _requirement->UnlockedEvent.Subscribe(this, &WheelOfFortune::OnUnlocked);
    // A cooldown that outlived the last session needs its routine again, or nothing would report
    // its end.
    if (IsFreeSpinOnCooldown()) {
        _freeSpinRoutine.StartRoutine(true);
    }
    // Comes after the restore, since it compares the loaded wheel with the event as it is now and
    // may spin again for a prize whose currency is gone.
    ValidateRewards();
    _dependencies.features.RegisterFeature(*this);
}

void WheelOfFortune::RestoreRewards() {
    _currentRewards = WheelOfFortuneRewards::FromStorage(_storage.GetStorageDict("CurrentRewards"));
    // An empty wheel or a single invalid slot has all of it drawn anew.
    if (_currentRewards.rewards.empty() || !std::ranges::all_of(_currentRewards.rewards, &Currency::IsValid)) {
        _currentRewards = GetRandomRewards();
    }
    ExchangeWorthlessRewards();
    if (const auto stored = _storage.TryGetStorageDict("PendingReward")) {
        _pendingReward = WheelOfFortuneReward::FromStorage(*stored, GetVideoSettings());
        const Currency prize = _pendingReward->videoReward->GetFromAndToCurrencies().first.GetCurrencyAt(0);
        // A prize worth nothing is dropped, and the player can spin again.
        if (prize.GetValue() <= 0) {
            _pendingReward.reset();
            return;
        }
        // Whatever the save says, the wheel stops on what it pays.
        auto& slots = _currentRewards.rewards;
        // With 8 slots a saved index of 9 becomes 7 and one of -1 becomes 0.
        _pendingReward->index = std::clamp(_pendingReward->index, 0, int(slots.size()) - 1);
        slots[std::size_t(_pendingReward->index)] = prize;
    }
}

StorageDictionary WheelOfFortune::Serialize() {
    _storage.Set("CurrentRewards", _currentRewards);
    // With no prize pending the key is removed, so a collected prize can't come back from the
    // save.
    _storage.SetOrRemove("PendingReward", _pendingReward);
    _lastDoubleRewardTime.Write(_storage, "LastDoubleRewardDateTime");
    _lastFreeSpinTime.Write(_storage, "LastFreeSpinDateTime");
    _lastExtraSpinTime.Write(_storage, "LastExtraSpinDateTime");
    return _storage;
}

bool WheelOfFortune::UsePresentsEventStreaks() const {
    const auto& isEventEnabled = _dependencies.isPresentsEventEnabled;
    // The callback may be empty, so it is tested before the call.
    return _dependencies.properties.presentsEnabled && isEventEnabled && isEventEnabled();
}

bool WheelOfFortune::CanAffordNormalCost() const {
    return _dependencies.balance.CanAfford(GetNormalCost());
}

bool WheelOfFortune::CanFreeSpin() const {
    return !IsFreeSpinOnCooldown() && _dependencies.videoAds.IsReady();
}

bool WheelOfFortune::CanExtraSpin() const {
    return !CanAffordNormalCost() && !IsExtraSpinOnCooldown() && _dependencies.interstitialAds.IsReady();
}

bool WheelOfFortune::CanDoubleReward(const WheelOfFortuneReward& reward) const {
    return !reward.videoReward->IsMultiplied() && _dependencies.flags.wheelOfFortuneDoubleRewardsWithVideoEnabled &&
           GetDoubleRewardCooldownSeconds() <= 0;
}

double WheelOfFortune::GetFreeSpinCooldownSeconds() const {
    return GetCooldownLeft(_lastFreeSpinTime, _dependencies.properties.freeSpinCooldownSeconds);
}

double WheelOfFortune::GetExtraSpinCooldownSeconds() const {
    return GetCooldownLeft(_lastExtraSpinTime, _dependencies.properties.extraSpinCooldownSeconds);
}

double WheelOfFortune::GetDoubleRewardCooldownSeconds() const {
    return GetCooldownLeft(_lastDoubleRewardTime, _dependencies.properties.doubleRewardCooldownSeconds);
}

engine::DateTime WheelOfFortune::GetNextFreeSpinTime() const {
    return AntiCheatDateTime::GetUtcNow().AddSeconds(GetFreeSpinCooldownSeconds());
}

void WheelOfFortune::RequestPopup(bool inActiveSequence) {
    _dependencies.popups.RequestPopup(std::make_shared<WheelOfFortunePopupRequest>(), inActiveSequence);
}

bool WheelOfFortune::TryFreeSpin() {
    if (_pendingReward) {
        engine::Log::Error("Cannot free spin, as there are pending rewards!");
        return false;
    }
    return _dependencies.videoAds.ShowAd({this, &WheelOfFortune::OnFreeSpinWatched},
                                         VideoSource::WheelOfFortuneFreeSpin,
                                         IIconSettings::Sprite(UISpriteType::WheelOfFortune), true);
}

void WheelOfFortune::TryExtraSpin(const Currencies& winnings) {
    if (_pendingReward || !CanExtraSpin()) {
        return;
    }
    _dependencies.popups.RequestInActiveSequence(std::make_shared<RewardedInterstitialPopupRequest>(
        RewardedInterstitialPopupRequest::Content{.rewardedAds = _dependencies.interstitialAds,
                                                  .analyticsScreenName = WheelScreenName,
                                                  .currencies = winnings,
                                                  .icon = IIconSettings::Sprite(UISpriteType::WheelOfFortune),
                                                  .videoSource = VideoSource::WheelOfFortuneExtraSpin,
                                                  .title = Localization::Key("rewards.winnings_title"),
                                                  .description = Localization::Key("extra_spin"),
                                                  .onAnswer = {this, &WheelOfFortune::OnExtraSpinAnswered}}));
}

// Pays at once, or first offers to multiply the prize by a video. In the second case the prize
// stays pending until the popup calls back.
void WheelOfFortune::CollectReward(const engine::Ref<engine::Subscriber>& earnSource) {
    if (!_pendingReward) {
        return;
    }
    if (!CanDoubleReward(*_pendingReward)) {
        return Collect(earnSource);
    }
    // Remembers which prize was offered. If a late payment or ad made Spin collect it while the
    // popup was open, another prize is pending by then, and the comparison of pointers keeps this
    // callback from paying that one early. The cooldown starts in either case.
    const engine::Callback<> onCollect(this, [this, earnSource, offered = _pendingReward->videoReward] {
        _lastDoubleRewardTime = AntiCheatDateTime::GetUtcNow();
        if (_pendingReward && _pendingReward->videoReward == offered) {
            Collect(earnSource);
        }
    });
    _dependencies.popups.RequestInActiveSequence(std::make_shared<CollectVideoMultipliedRewardPopupRequest>(
        _pendingReward->videoReward, WheelScreenName, onCollect, PopupDismissableType::None));
}

void WheelOfFortune::ValidateRewards() {
    if (_pendingReward && !_dependencies.balance.IsCurrencyRegistered(_pendingReward->GetReward().ToCurrencyType())) {
        _pendingReward.reset(); // its event took the currency along: the spin is due once more
        // The new wheel has to be there before Spin, which draws from _currentRewards.
        _currentRewards = GetRandomRewards();
        Spin();
    }
    // The kind of wheel is told from its slots, not from its context. So an event wheel needs at
    // least one slot of presents and a normal one must have none, or it would be drawn anew at
    // each check.
    const bool hasPresents = QuorLinq::Any(
        _currentRewards.rewards, [](const Currency& slot) { return slot.IsMatchingName(CurrencyType::Present); });
    if (hasPresents != UsePresentsEventStreaks()) {
        ReplaceRewards();
    }
}

void WheelOfFortune::ReplaceRewards() {
    // A pending prize is tied to its slot by index, so the wheel waits until Collect draws the
    // next one.
    if (!_pendingReward) {
        _currentRewards = GetRandomRewards();
        RewardsReplacedEvent.Raise();
    }
}

std::vector<CurrencyType> WheelOfFortune::GetEarnableCurrencies() const {
    return UsePresentsEventStreaks() ? _presentsEventCurrencies : _normalCurrencies;
}

AnimationBuilder WheelOfFortune::CallToAction(CurrencyType) {
    return PerformActionAnimationBuilder([this](Game&) { RequestPopup(true); });
}

VideoMultipliedRewardSettings WheelOfFortune::GetVideoSettings() const {
    return {_dependencies.videoAds, _dependencies.balance, VideoSource::DoubleWheelOfFortuneReward, Multiplier};
}

WheelOfFortuneRewards WheelOfFortune::GetRandomRewards() const {
    const WheelOfFortuneProperties& properties = _dependencies.properties;
    WheelOfFortuneRewards wheel;
    if (UsePresentsEventStreaks()) {
        // Event wheels keep the order of their slots, while the normal ones are shuffled.
        wheel = {GameContext::PresentsEvent, QuorLinq::PickRandom(properties.presentEventStreaks)};
    } else {
        wheel = {GameContext::Default, QuorLinq::Shuffle(QuorLinq::PickRandom(properties.streaks))};
    }
    for (Currency& slot : wheel.rewards) {
        // Scaled to the level first, then exchanged, so that the exchange judges the final amount.
        slot =
            _dependencies.balance.GetRewardWorth().Exchange(properties.Scale(slot, _dependencies.xpLevel.GetLevel()));
    }
    return wheel;
}

// Each slot keeps its place, so the index of a pending prize still fits.
void WheelOfFortune::ExchangeWorthlessRewards() {
    for (Currency& slot : _currentRewards.rewards) {
        slot = _dependencies.balance.GetRewardWorth().Exchange(slot);
    }
}

void WheelOfFortune::SpinFor(const Currency& price) {
    if (!_pendingReward) {
        // The payment answers through OnSpinPaid, so another spin can get in between; Spin deals
        // with that.
        _dependencies.balance.SpendCurrencies(price, CurrenciesSpentReason::WheelOfFortune, _currentRewards.context,
                                              {this, &WheelOfFortune::OnSpinPaid});
    }
}

void WheelOfFortune::Spin() {
    if (_pendingReward) {
        Collect({}); // won while a payment or an ad for this spin was under way
    }
    // Drawn after the Collect above, which puts a new wheel in place of the old.
    const int index = EngineRandomProvider::GetInstance().Range(0, int(_currentRewards.rewards.size()));
    // The prize is built from the multiplied amount: with a Multiplier of 2, a slot of 50 gives
    // 100 here.
    const Currency doubled = _currentRewards.rewards[std::size_t(index)] * Multiplier;
    _pendingReward = {index, _currentRewards.context,
                      std::make_shared<PersistentVideoMultipliedCurrency>(doubled, GetVideoSettings())};
    // Raised with the prize already pending, so a listener may call CollectReward straight away.
    SpinEvent.Raise(index);
}

// Callers check that a prize is pending, as value() throws without one.
void WheelOfFortune::Collect(const engine::Ref<engine::Subscriber>& earnSource) {
    const WheelOfFortuneReward reward = _pendingReward.value();
    const Currency paid = reward.videoReward->Collect(earnSource, CurrenciesEarnedReason::WheelOfFortune,
                                                      reward.context, _dependencies.liveOps.GetXPMultiplier());
    // Listeners still find the old wheel here, to which the index belongs; the next one is drawn
    // just after, without RewardsReplacedEvent.
    RewardCollectedEvent.Raise(reward.index, paid);
    _pendingReward.reset();
    _currentRewards = GetRandomRewards();
}

engine::Routine WheelOfFortune::WaitForFreeSpin() {
    co_yield engine::WaitUntil([this] { return !IsFreeSpinOnCooldown(); });
    OnCanPlayChanged();
}

// The first wheel was made when the city began, for a player of level 1.
void WheelOfFortune::OnUnlocked() {
    ReplaceRewards();
    OnCanPlayChanged();
}

void WheelOfFortune::OnSpinPaid(bool isPaid) {
    if (isPaid) {
        Spin();
    }
}

void WheelOfFortune::OnFreeSpinWatched() {
    Spin();
    // Set before the routine starts, which would otherwise find no cooldown and end at once.
    _lastFreeSpinTime = AntiCheatDateTime::GetUtcNow();
    _freeSpinRoutine.StartRoutine(true);
}

void WheelOfFortune::OnExtraSpinAnswered(bool isWatched) {
    // A refusal doesn't start the cooldown, so the extra spin can be offered again.
    if (isWatched) {
        _lastExtraSpinTime = AntiCheatDateTime::GetUtcNow();
        Spin();
    }
}

} // namespace vtl
