/*
 * Keeps the player's progress as counters and totals that are saved with the game, along with the
 * dates and hours that tell how long the player was away. Callers report an event through a
 * method, and the simple reports change a counter of the GameStatistics base right here. Such a
 * change runs through TrackedProperty, which stores the value and then raises ValueChangedEvent,
 * so followers need no call from this class. The counters' setters are private with GameStats as
 * friend, so reports have to pass through here.
 */
#pragma once

#include "Definitions/Chests/TreasureChestType.h"
#include "Definitions/Islands/IslandEnums.h"
#include "Definitions/Islands/SurfaceType.h"
#include "Definitions/Traffic/TrafficEnums.h"
#include "Engine/Base/DateTime.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/Ads/AdEnums.h"
#include "Model/Core/Analytics/GameAnalytics.h"
#include "Model/Core/Device/SocialMediaLinks.h"
#include "Model/Core/GameState/GameStatistics.h"
#include "Model/Core/Time/Moment.h"

#include <span>
#include <string>

namespace vtl {

// What the player has done since this game began. Features report what happened; most reports go on to the analytics
// together with the new count. Building it counts the session and the day; a session that goes on after midnight counts
// the next day, too. Days are those of the player's clock.
class GameStats : public GameStatistics, public IStorable {
public:
    explicit GameStats(StorageDictionary storage);
    StorageDictionary Serialize() override;
    void ApplicationPaused(bool paused);

    engine::Event<> SpeedupExecutedEvent; // one that was paid with currencies

    engine::DateTime GetFirstDateTimePlayed() const { return _firstDateTimePlayed; }
    bool IsFirstSessionOfDay() const { return _isFirstSessionOfDay; }
    int GetHoursSinceLastPlayed() const { return _hoursSinceLastPlayed; }
    // After a week away the city is enough to look at: invitations and lessons wait for the next visit, however late.
    bool IsReunion() const { return _isReunion; }
    int GetTotalMinutesSinceCleanGame() const;
    int GetTotalHoursSinceCleanGame() const;
    int GetTotalDaysSinceCleanGame() const;
    int GetTotalNumberOfChestsOpened() const;
    // The read-only type lets callers read the value and subscribe to ValueChangedEvent, while
    // SetValue() stays out of their reach. The reference is not const because subscribing changes
    // the event.
    TrackedPropertyReadOnly<std::int32_t>& GetWalkerBalloonTapCountProperty(WalkerType type);
    TrackedPropertyReadOnly<bool>& GetTrackedSocialMediaLink(SocialMediaType type);

    void CountSession(std::int32_t level, std::int64_t goldBalance, std::int32_t numberOfBuildings);
    void MinutePlayed(std::int64_t oldMinutes, std::int64_t newMinutes);
    void LevelUp(std::int32_t oldLevel, std::int32_t newLevel, const GameAnalytics::CityFigures& figures);

    void CurrenciesEarned(const Currencies& currencies, CurrenciesEarnedReason reason, GameContext context,
                          const Currencies& currentBalance);
    void CurrenciesSpent(const Currencies& currencies, CurrenciesSpentReason reason, GameContext context);
    void AddCurrenciesSpentSpeedup(const Currencies& currencies);

    void RewardedAdOpened(AdType type, VideoSource source, GameContext context);
    void RewardedAdWatched(AdType type, VideoSource source, GameContext context);
    void RewardedAdCancelled(AdType type, VideoSource source, GameContext context);
    void RewardedAdSkipped(AdType type, VideoSource source, GameContext context);

    // The count is a balance, not a running total: adding 3 layers and removing 2 leaves 1. Both
    // methods expect a positive number, as RoadRemoved() turns the sign itself.
    void RoadAdded(int layers) { NumberOfRoadsBuilt.Increment(layers); }
    void RoadRemoved(int layers) { NumberOfRoadsBuilt.Increment(-layers); }
    // The span only views the caller's surfaces, so they must stay alive during the call.
    void BuildingAdded(BuildingType type, BuildingRarity rarity, std::span<const SurfaceType> surfaces);
    void BuildingUpgraded(BuildingType type, int level);
    void ProfitCollected() { TimesCollected.Increment(1); }
    void TrainStationProfitCollected(int trackLength);

    void IAPConsumed(const engine::Decimal& dollarPrice);
    void IAPTabOpened(bool isCurrencyMenu);
    void IAPViewed() { NumberOfPurchaseOffersViewed.Increment(1); }

    void ExpansionsPurchased(const Currency& spent);
    void IslandUnlocked(IslandId island, const Currency& spent);
    void IslandPurchased(IslandId island, const Currency& spent);
    void WalkerBalloonTapped(WalkerType type);
    void TreasureChestOpened(TreasureChestType type, const Currency& cost);
    // Accepting, completing and claiming are counted apart, so one quest can add to three numbers.
    // Each step must be reported once, since a second report counts again.
    void QuestAccepted() { QuestsAccepted.Increment(1); }
    void QuestCompleted() { QuestsCompleted.Increment(1); }
    void QuestRewardClaimed() { QuestRewardsClaimed.Increment(1); }
    // Replaces the count where the quest reports above add to theirs, so reporting 3 twice leaves
    // 3. Followers are told both times, because a tracked property raises its event even if the
    // value stays the same.
    void SetDailyQuestsCompletedToday(int count) { DailyQuestsCompletedToday.UpdateValue(count); }
    void SocialMediaLinkClicked(SocialMediaType type);
    void DailyRewardStreakCompleted();

    // Each returns the new count, which the tutorial reports.
    int TutorialStepReached() { return Count(TutorialStepsReached); }
    int TutorialStarted() { return Count(TutorialsStarted); }
    int TutorialRestarted() { return Count(TutorialsRestarted); }
    int TutorialFinished() { return Count(TutorialsFinished); }
    int TutorialStopped() { return Count(TutorialsStopped); }

    void KeydealPurchased(const std::string& building, BuildingType type, const Currency& spent);
    void OneTimeOfferBuildingPurchased(const std::string& building, const Currency& price);
    void OneTimeOfferTreasureChestPurchased(TreasureChestType type, const std::string& price);
    void DeepLinkOneTimeOfferTreasureChestPurchased(const std::string& code, TreasureChestType type,
                                                    const std::string& price);
    void DeepLinkOneTimeOfferCranePurchased(const std::string& code, const std::string& product);

private:
    // The value is read back after Increment() has raised ValueChangedEvent, so a change made by a
    // handler shows in the result. The parameter type needs its GameStatistics prefix because this
    // method's name hides it.
    static std::int32_t Count(GameStatistics::Count& counter) {
        counter.Increment(1);
        return counter.GetValue();
    }
    static void Add(Amounts& total, const Currencies& currencies);
    static void WarnOfAdType(AdType type, VideoSource source);
    void AddToReason(const Currencies& currencies, CurrenciesSpentReason reason);
    static int GetDaysSince(engine::DateTime time);
    // The limit is 168 full hours and counts as away: 167 gives false, 168 gives true.
    bool WasAwayForAWeek() const { return _hoursSinceLastPlayed >= 7 * 24; }
    void CountDay();

    StorageDictionary _storage;
    Moment _firstDateTimePlayed;
    Moment _lastDayCounted;
    engine::DateTime _lastDatePlayed; // when the last session began
    bool _isFirstSessionOfDay = false;
    int _hoursSinceLastPlayed = 0;
    // IsReunion() returns this stored flag and does not work out the hours anew.
    bool _isReunion = false;
};

} // namespace vtl
