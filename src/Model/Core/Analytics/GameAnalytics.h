/*
 * Free functions that the game calls at the moment something happens; each builds its events and
 * passes them on at once. They keep no counters, so a caller must read the old value before it
 * changes its counter and pass both. They don't depend on each other and need no order of calls.
 */
#pragma once

#include "Foundation/Currencies/Currency.h"
#include "Foundation/Utilities/GameContext.h"

#include <cstdint>
#include <string>

// The events of the game's core: sessions, currencies, levels, settings, islands. Counters come with their value
// before and after, the number of play sessions with those that differ in the first days.
namespace vtl::GameAnalytics {

// The session number itself isn't checked; the event goes out on every call.
void Session(std::int32_t delta, std::int32_t absoluteValue);
void SessionStats(std::int64_t sessionCount, std::int64_t level, std::int64_t goldBalance, std::int64_t buildingCount,
                  std::int64_t expansionsBought);
// Has to be called often enough that no two session lengths are passed at once, as one call logs
// at most one of them.
void MinutePlayed(std::int64_t oldMinutes, std::int64_t newMinutes, std::int64_t sessionCount);
void DayPlayed();
void DayReached(std::int64_t oldCount, std::int64_t newCount);

// May be called for any currency; only gold amounts other than zero become an event.
void SpendVirtualCurrency(const Currency& currency, CurrenciesSpentReason reason, GameContext context);
void EarnVirtualCurrency(const Currency& currency, CurrenciesEarnedReason reason, GameContext context,
                         std::int64_t currentTotal);
// Here the new value stands before the old one, unlike in MinutePlayed or LevelUp. The compiler
// can't tell them apart.
void GoldSpent(std::int64_t newValue, std::int64_t oldValue, std::int64_t sessionCount);
void CurrencyMenuWatched(std::int64_t minutesSinceCleanGame, std::int64_t daysSinceCleanGame, std::int64_t sessionCount,
                         std::int64_t oldValue, std::int64_t newValue);

// What LevelUp adds to its level_stats event. A figure that isn't filled in is sent as 0, which
// looks like a real value.
struct CityFigures {
    std::int32_t population = 0;
    std::int32_t happiness = 0;
    std::int32_t jobs = 0;
    std::int64_t minutesPlayed = 0;
};
void LevelUp(std::int32_t oldLevel, std::int32_t newLevel, const CityFigures& figures, std::int64_t sessionCount);
// The old value comes after the new one, which is called absoluteValue.
void Speedup(std::int32_t delta, std::int32_t absoluteValue, std::int32_t oldValue, std::int64_t sessionCount);
void DailyBonusStreakCompleted(std::int32_t delta, std::int32_t absoluteValue, std::int32_t oldValue);

void IslandUnlocked(std::int32_t totalUnlocked, const std::string& island, std::int32_t totalIslands,
                    const Currency& cost);
// Negative hours are counted as late, together with 4 and more.
void IslandPurchased(const std::string& island, const Currency& cost, std::int32_t islandsUnlocked,
                     std::int64_t hoursPlayed);
void FirstExpansionBought(std::int64_t sessionCount);

void KeyDealPurchased(const std::string& building, const Currency& cost);
void OneTimeOfferBuildingPurchased(const std::string& building, const Currency& cost, std::int32_t delta,
                                   std::int32_t absoluteValue);
void OneTimeOfferTreasureChestPurchased(const std::string& chestType, const std::string& cost, std::int32_t delta,
                                        std::int32_t absoluteValue);
void DeepLinkOneTimeOfferTreasureChestPurchased(const std::string& chestType, const std::string& code,
                                                const std::string& cost, std::int32_t delta,
                                                std::int32_t absoluteValue);
void DeepLinkOneTimeOfferCranePurchased(const std::string& offer, const std::string& code, std::int32_t delta,
                                        std::int32_t absoluteValue);

// New value first, as in the two functions that follow.
void IAPConsumed(std::int64_t newValue, std::int64_t oldValue, std::int64_t sessionCount);
void IAPTabOpened(std::int64_t newValue, std::int64_t oldValue);
void MoneySpent(std::int64_t newDollars, std::int64_t oldDollars);

void SettingsMusicChanged(bool on);
void SettingsSFXChanged(bool on);
void SettingsNotificationsChanged(bool on);
void SettingsLanguageChanged(const std::string& identifier);
void SocialAuthenticationChanged(bool enabled);
void MABGroupChanged(const std::string& changeType, const std::string& group);

} // namespace vtl::GameAnalytics
