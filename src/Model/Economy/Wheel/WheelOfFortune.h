#pragma once

#include "Definitions/Wheel/WheelOfFortuneProperties.h"
#include "Engine/Base/DateTime.h"
#include "Foundation/Routines/RestartableRoutine.h"
#include "Model/Core/GameplayFeatures/GameplayFeature.h"
#include "Model/Core/Popups/PopupRequest.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/Economy/Wheel/WheelOfFortuneRewards.h"

#include <functional>
#include <memory>
#include <optional>

namespace vtl {

class GameplayFeaturesCollection;
class GameplayFeaturesUnlockManager;
class LiveOpsEventQueryManager;
class PopupManager;
struct FeatureFlagProperties;
struct FlyingCurrenciesData;

class WheelOfFortunePopupRequest : public PopupRequest {
public:
    WheelOfFortunePopupRequest() : PopupRequest({.hiddenHudRegions = HUDRegionFlags::All}) {}
};

// A wheel of prizes with equal odds. A spin is decided at once and waits in the save until it is collected; only then
// is there a new wheel, and another spin.
class WheelOfFortune : public engine::Subscriber,
                       public IStorable,
                       public IGameplayFeatureWithCurrency,
                       public IHasLevelRequirement {
public:
    static constexpr int Multiplier = 2; // of a prize, for a video

    struct Dependencies {
        const WheelOfFortuneProperties& properties;
        const FeatureFlagProperties& flags;
        Balance& balance;
        const XPLevel& xpLevel;
        LiveOpsEventQueryManager& liveOps;
        RoutineRunner& runner;
        PopupManager& popups;
        RewardedAdsManager& videoAds;        // for free spins and doubling
        RewardedAdsManager& interstitialAds; // for extra spins
        GameplayFeaturesCollection& features;
        const GameplayFeaturesUnlockManager& unlocks;
        std::function<bool()> isPresentsEventEnabled = {}; // whoever answers calls ValidateRewards when it changes
    };

    WheelOfFortune(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;

    engine::Event<> CanPlayChangedEvent;                      // perhaps
    engine::Event<int> SpinEvent;                             // with the slot that has won
    engine::Event<int, const Currency&> RewardCollectedEvent; // with that slot and what was paid
    engine::Event<> RewardsReplacedEvent;                     // without a spin

    const WheelOfFortuneRewards& GetCurrentRewards() const { return _currentRewards; }
    const std::optional<WheelOfFortuneReward>& GetPendingReward() const { return _pendingReward; }
    const Currency& GetNormalCost() const { return _dependencies.properties.normalPrice; }
    const Currency& GetPremiumCost() const { return _dependencies.properties.premiumPrice; }
    RewardedAdsManager& GetRewardedVideoAdsManager() const { return _dependencies.videoAds; }
    bool UsePresentsEventStreaks() const;

    bool CanAffordNormalCost() const;
    bool CanFreeSpin() const;
    bool CanPlay() const { return CanAffordNormalCost() || CanFreeSpin(); }
    bool CanExtraSpin() const;
    bool CanDoubleReward(const WheelOfFortuneReward& reward) const;

    // What is left of them.
    double GetFreeSpinCooldownSeconds() const;
    double GetExtraSpinCooldownSeconds() const;
    double GetDoubleRewardCooldownSeconds() const;
    bool IsFreeSpinOnCooldown() const { return GetFreeSpinCooldownSeconds() > 0; }
    bool IsExtraSpinOnCooldown() const { return GetExtraSpinCooldownSeconds() > 0; }
    engine::DateTime GetNextFreeSpinTime() const;

    void RequestPopup(bool inActiveSequence);
    void NormalSpin() { SpinFor(GetNormalCost()); }
    void PremiumSpin() { SpinFor(GetPremiumCost()); }
    bool TryFreeSpin(); // whether the video was accepted to be shown
    // Offers one more for an ad to a player who has run out of tokens, and shows what was won so far.
    void TryExtraSpin(const Currencies& winnings);
    // Perhaps after the offer to double it. The prize flies from the source.
    void CollectReward(const engine::Ref<engine::Subscriber>& earnSource);
    // Changes to or from the wheels of the presents event, unless a prize waits.
    void ValidateRewards();

    UnlockableFeatureXPLevelRequirement& GetLevelRequirement() const override { return *_requirement; }
    GameplayFeatureType GetGameplayFeatureType() const override { return GameplayFeatureType::WheelOfFortune; }
    bool IsAvailable() const override { return true; }
    std::vector<CurrencyType> GetEarnableCurrencies() const override;
    AnimationBuilder CallToAction(CurrencyType type) override;

private:
    VideoMultipliedRewardSettings GetVideoSettings() const;
    WheelOfFortuneRewards GetRandomRewards() const;
    void RestoreRewards();
    void ExchangeWorthlessRewards();
    void ReplaceRewards(); // unless a prize waits
    void SpinFor(const Currency& price);
    void Spin();
    void Collect(const engine::Ref<engine::Subscriber>& earnSource);
    engine::Routine WaitForFreeSpin();

    void OnUnlocked();
    void OnSpinPaid(bool isPaid);
    void OnFreeSpinWatched();
    void OnExtraSpinAnswered(bool isWatched);
    void OnCanPlayChanged() { CanPlayChangedEvent.Raise(); }
    void OnBalanceChanged(const Currencies&, const Currencies&, const FlyingCurrenciesData&) { OnCanPlayChanged(); }

    StorageDictionary _storage;
    Dependencies _dependencies;
    std::unique_ptr<UnlockableFeatureXPLevelRequirement> _requirement;
    std::vector<CurrencyType> _normalCurrencies, _presentsEventCurrencies;
    WheelOfFortuneRewards _currentRewards;
    std::optional<WheelOfFortuneReward> _pendingReward;
    Moment _lastDoubleRewardTime, _lastFreeSpinTime, _lastExtraSpinTime;
    RestartableRoutine _freeSpinRoutine;
};

} // namespace vtl
