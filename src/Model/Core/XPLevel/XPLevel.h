#pragma once

#include "Definitions/Levels/XPLevelsProperties.h"
#include "Engine/Base/Callback.h"
#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/GameState/TrackedProperty.h"
#include "Model/Core/Rewards/ISpecialRewards.h"

#include <cstdint>

namespace vtl {

struct FlyingCurrenciesData;
class Balance;
class GameState;
class GameStats;
class PopupManager;
class RewardedAdsManager;

// The player's level. It rises by itself with the experience that is earned; what comes with a level (its reward and
// everything it unlocks) comes when that level is paid, which the screen asks for level by level.
class XPLevel : public engine::Subscriber, public IStorable, public ISpecialRewards {
public:
    struct Dependencies {
        const XPLevelsProperties& properties;
        Balance& balance;
        GameState& state;
        GameStats& stats;
        PopupManager& popups;
        RewardedAdsManager& rewardedAds;
    };

    XPLevel(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;

    engine::Event<int> LevelUpEvent; // the reward of that level was paid

    TrackedProperty<std::int32_t, XPLevel> LevelTracker;
    int GetLevel() const { return LevelTracker.GetValue(); }
    int GetLastRewardedLevel() const { return _lastRewardedLevel; }
    int GetMaxLevel() const { return _properties.GetMaxLevel(); }
    bool HasReachedMaxLevel() const { return GetLevel() >= GetMaxLevel(); }
    const XPLevelsProperties& GetProperties() const { return _properties; }

    std::int64_t GetCurrentXP() const;
    std::int64_t GetFromXP() const { return _properties.GetXpRequiredForLevel(GetLevel()); }
    std::int64_t GetToXP() const { return _properties.GetXpRequiredForLevel(GetLevel() + 1); }
    float GetLevelProgress() const; // 0 to 1
    std::int64_t GetRemainingXpUntilLevelUp() const;

    // Pays the level and then calls back, also if there is nothing to pay.
    void EarnLevelUpReward(int level, engine::Callback<> onDone = {});

    // The experience that would carry the player so many levels further.
    std::int64_t ConvertLevelsUpToXP(const engine::Decimal& levels) const;

    // Whole levels and hundredths of one can be won: they turn into experience.
    std::optional<Spending> FindSpending(const Currency& held) const override;
    void EarnReward(const Currency& spent) override;

private:
    void ValidateXP();
    void ProcessXP();
    void LevelUp();
    void ReportLevel() const;
    const XPLevelProperties* FindUnpaidLevel(int level) const;
    Currency GetBonus(const Currencies& reward) const;
    void Pay(const XPLevelProperties& level, const Currency& bonus);
    void OnCurrenciesEarned(const Currencies&, CurrenciesEarnedReason, const FlyingCurrenciesData&) { ProcessXP(); }

    StorageDictionary _storage;
    const XPLevelsProperties& _properties;
    Balance& _balance;
    GameState& _state;
    GameStats& _stats;
    PopupManager& _popups;
    RewardedAdsManager& _rewardedAds;

    std::int32_t _lastRewardedLevel;
    // The bounds of the level when they were last looked at: new balance data may have moved them since.
    std::int64_t _fromXP;
    std::int64_t _toXP;
};

} // namespace vtl
