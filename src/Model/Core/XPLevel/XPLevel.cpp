/*
 * Turns the experience held in the balance into levels, and pays their rewards in a separate step.
 * On loading, the experience is first fitted to the current table, then ProcessXP climbs every
 * level it covers. Climbing pays nothing: EarnLevelUpReward does that on request, and
 * _lastRewardedLevel remembers how far payment has come. Currencies that stand for levels are
 * converted to experience and earned through the same balance.
 */
#include "Model/Core/XPLevel/XPLevel.h"

#include "Engine/Base/Log.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Device/UserDetailsCache.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/IconSettings.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/RewardedInterstitialPopupRequest.h"

#include <algorithm>

namespace vtl {

using engine::Decimal;

// The base class is built before the members, so the level is read before the storage is moved
// away. Missing bounds default to those of the table, and ValidateXP then finds nothing to move.
XPLevel::XPLevel(StorageDictionary storage, const Dependencies& dependencies)
    : LevelTracker(storage.Get("Level", 1)),
      _storage(std::move(storage)),
      _properties(dependencies.properties),
      _balance(dependencies.balance),
      _state(dependencies.state),
      _stats(dependencies.stats),
      _popups(dependencies.popups),
      _rewardedAds(dependencies.rewardedAds),
      _lastRewardedLevel(_storage.Get("LastRewardedLevel", 1)),
      _fromXP(_storage.Get("FromXP", GetFromXP())),
      _toXP(_storage.Get("ToXP", GetToXP())) {
    // Comes before the subscription, so that a correction of the experience does not reach this
    // object's own handler. ProcessXP comes last and works with the corrected amount.
    ValidateXP();
    ReportLevel();
    _balance.CurrenciesEarnedEvent.Subscribe(this, &XPLevel::OnCurrenciesEarned);
    ProcessXP();
}

StorageDictionary XPLevel::Serialize() {
    _storage.Set("Level", GetLevel());
    _storage.Set("LastRewardedLevel", _lastRewardedLevel);
    _storage.Set("FromXP", _fromXP);
    _storage.Set("ToXP", _toXP);
    return _storage;
}

// When new balance data moved the bounds of the player's level, the experience moves with them, so that the bar on the
// screen stays where it was.
void XPLevel::ValidateXP() {
    const std::int64_t from = GetFromXP(), to = GetToXP();
    // At the top of the table there was no bar: the experience counts as it is.
    if ((from != _fromXP || to != _toXP) && _toXP > _fromXP) {
        // With 150 experience between the old bounds 100 and 200 the share is 0.5. If the new
        // bounds are 100 and 300, the target is 200, and 50 are earned.
        const Decimal share = Decimal(GetCurrentXP() - _fromXP) / Decimal(_toXP - _fromXP);
        const std::int64_t target = from + Currency::Multiply(to - from, share, RoundingMethod::Ceiling);
        const std::int64_t change = target - GetCurrentXP();
        if (change > 0) {
            _balance.EarnCurrencies(Currency::XPCurrency(change), CurrenciesEarnedReason::XPValidation,
                                    GameContext::Default, FlyingCurrenciesData::None());
        } else if (change < 0) {
            _balance.SpendCurrencies(Currency::XPCurrency(-change), CurrenciesSpentReason::XPValidation,
                                     GameContext::Default);
        }
    }
    _fromXP = from;
    _toXP = to;
}

std::int64_t XPLevel::GetCurrentXP() const {
    return _balance.GetValue(CurrencyType::XP);
}

float XPLevel::GetLevelProgress() const {
    // An empty span counts as full, which also keeps the division below from having a zero
    // divisor.
    const std::int64_t from = GetFromXP(), to = GetToXP();
    return HasReachedMaxLevel() || to <= from ? 1.0f
                                              : std::clamp(float(GetCurrentXP() - from) / float(to - from), 0.0f, 1.0f);
}

std::int64_t XPLevel::GetRemainingXpUntilLevelUp() const {
    return HasReachedMaxLevel() ? 0 : GetToXP() - GetCurrentXP();
}

void XPLevel::ProcessXP() {
    // The next entry is looked up again after each step, so one large gain can climb several
    // levels. A missing entry ends the climb.
    for (const auto* next = _properties.GetLevelProperties(GetLevel() + 1);
         next && GetCurrentXP() >= next->GetXpNeeded(); next = _properties.GetLevelProperties(GetLevel() + 1)) {
        LevelUp();
    }
}

void XPLevel::LevelUp() {
    LevelTracker.Increment(1);
    // The bounds belong to the level, so they are read after the increment. ValidateXP compares
    // them with the table after the next load.
    _fromXP = GetFromXP();
    _toXP = GetToXP();
    ReportLevel();
    _stats.LevelUp(
        GetLevel() - 1, GetLevel(),
        {_state.GetPopulation(), _state.GetHappiness(), _state.GetJobs(), _state.TotalMinutesPlayed.GetValue()});
}

void XPLevel::ReportLevel() const {
    UserDetailsCache::SetXPLevel(GetLevel());
    Analytics::SetUserProperty("level", GetLevel());
}

// Without a bonus to offer, this pays and calls onDone at once; otherwise both wait for the
// popup's answer. onDone is also called when there is nothing to pay, so that a caller waiting for
// it can go on.
void XPLevel::EarnLevelUpReward(int level, engine::Callback<> onDone) {
    const XPLevelProperties* properties = FindUnpaidLevel(level);
    const Currency bonus = properties ? GetBonus(properties->GetReward()) : Currency();
    if (!properties) {
        onDone();
    } else if (!bonus.IsValid()) {
        Pay(*properties, bonus);
        onDone();
    } else {
        // Asked again when the answer comes: the level may have been paid meanwhile.
        const engine::Callback<bool> onAnswer(this, [this, level, bonus, onDone](bool hasWatched) {
            if (const XPLevelProperties* unpaid = FindUnpaidLevel(level)) {
                // The bonus is the one shown in the popup, not worked out anew.
                Pay(*unpaid, hasWatched ? bonus : Currency());
            }
            onDone();
        });
        _popups.RequestInActiveSequence(std::make_shared<RewardedInterstitialPopupRequest>(
            RewardedInterstitialPopupRequest::Content{.rewardedAds = _rewardedAds,
                                                      .analyticsScreenName = "levelup",
                                                      .currencies = bonus,
                                                      .icon = IIconSettings::Currency(CurrencyType::LevelUp),
                                                      .videoSource = VideoSource::LevelUp,
                                                      .title = Localization::Key("reward_congratulations"),
                                                      .description = Localization::Key("increase_reward_watch_ad"),
                                                      .onAnswer = onAnswer}));
    }
}

// The level's entry in the table, or null, with the reason in the log, if there is nothing to pay.
const XPLevelProperties* XPLevel::FindUnpaidLevel(int level) const {
    using engine::Log::Warning;
    if (level <= _lastRewardedLevel) {
        Warning("Can't earn reward for level {}, as it was already rewarded.", level);
        return nullptr;
    }
    if (GetLevel() < level) {
        Warning("Can't earn level reward for level {}, as the player has not reached this level yet.", level);
        return nullptr;
    }
    // A gap is logged but does not stop the payment. If 3 was the last level paid and 5 is paid
    // now, 4 counts as rewarded from then on.
    if (level != _lastRewardedLevel + 1) {
        Warning("The player has skipped a level up reward (LastRewardedLevel = {}, level = {}).", _lastRewardedLevel,
                level);
    }
    const XPLevelProperties* properties = _properties.GetLevelProperties(level);
    if (!properties) {
        Warning("Can't earn reward for level {}, as there are no available properties.", level);
    }
    return properties;
}

// The cash that watching a video adds; the invalid currency if no video is offered.
Currency XPLevel::GetBonus(const Currencies& reward) const {
    // The reward itself is paid anyway, so only the part above 1 is the bonus: a multiplier of 1.5
    // on 200 cash adds 100.
    const Decimal more = _properties.GetBonusCashRewardAdMultiplier() - Decimal(1);
    const bool isOffered = _properties.IsBonusCashRewardAdEnabled() && more > Decimal(0) && _rewardedAds.IsReady() &&
                           reward.Contains(CurrencyType::Cash);
    return isOffered ? reward.GetCurrency(CurrencyType::Cash) * more : Currency();
}

void XPLevel::Pay(const XPLevelProperties& level, const Currency& bonus) {
    // Set before the currencies and the event go out, so that a handler asking for this level
    // again finds it paid.
    _lastRewardedLevel = level.GetLevel();
    const bool hasBonus = bonus.IsValid();
    _balance.EarnCurrencies(hasBonus ? level.GetReward() + bonus : level.GetReward(), CurrenciesEarnedReason::LevelUp,
                            GameContext::Default, FlyingCurrenciesData::WithIcons(hasBonus ? 2 : 1));
    LevelUpEvent.Raise(level.GetLevel());
}

// Keeps the player's relative place in the level. Say levels 4 and 5 start at 400 and 600, and the
// player is halfway through level 3 with 350. One level up then takes 50 to reach level 4 and half
// of its 200, 150 in all, and ends halfway through level 4.
std::int64_t XPLevel::ConvertLevelsUpToXP(const Decimal& levels) const {
    const auto xpAt = [this](int level) { return _properties.GetXpRequiredForLevel(level); };
    const auto part = [](std::int64_t span, const Decimal& share) {
        return Currency::Multiply(span, share, RoundingMethod::Ceiling);
    };
    const int level = GetLevel();
    const Decimal leftOfLevel = Decimal(1) - Decimal(GetLevelProgress());
    std::int64_t xp = 0;
    // The gain ends within the current level, so it is a share of that level's whole span, not of
    // what is left.
    if (leftOfLevel >= levels) {
        xp = part(xpAt(level + 1) - xpAt(level), levels);
    } else {
        Decimal rest = levels - leftOfLevel;
        // The smaller of the full levels asked for and those left up to the maximum. The rest is
        // above 0 in this branch, so the upper bound is not below the lower one, as std::clamp
        // requires.
        const int whole = int(std::clamp<std::int64_t>(GetMaxLevel() - level, 0, rest.Floor().ToInt64()));
        rest = std::max(rest - Decimal(whole), Decimal(0));
        xp = xpAt(level + whole + 1) - GetCurrentXP() + part(xpAt(level + whole + 2) - xpAt(level + whole + 1), rest);
    }
    // Cut off at the top of the table: with a maximum of 1000 and 950 held, at most 50 are given.
    return std::min(_properties.GetMaxXP() - GetCurrentXP(), xp);
}

std::optional<ISpecialRewards::Spending> XPLevel::FindSpending(const Currency& held) const {
    const bool isLevel =
        held.IsMatchingName(CurrencyType::LevelUp) || held.IsMatchingName(CurrencyType::LevelPercentage);
    return isLevel ? std::optional(Spending{held}) : std::nullopt;
}

void XPLevel::EarnReward(const Currency& spent) {
    const Decimal amount(spent.GetValue());
    // Percentages are hundredths of a level: 150 make 1.5 levels. Whatever is not LevelUp is read
    // this way, which fits the two currencies that FindSpending accepts.
    const Decimal levels = spent.IsMatchingName(CurrencyType::LevelUp) ? amount : amount / Decimal(100);
    _balance.EarnCurrencies(Currency::XPCurrency(ConvertLevelsUpToXP(levels)), CurrenciesEarnedReason::LevelUpCurrency,
                            GameContext::Default);
}

} // namespace vtl
