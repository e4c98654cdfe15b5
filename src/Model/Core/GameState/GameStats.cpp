/*
 * Turns what happens in the game into saved counters and analytics events. Building the object
 * loads all counters, then counts the session and, if a new one has begun, the day; Serialize
 * writes everything back. In between, the game reports an event to one of the methods, which
 * raises its counters first and then passes the new numbers on, often with the old ones beside
 * them. Count hands back the number after raising, which is why count - 1 stands for the one
 * before. Amounts of currencies go through Add, into a total and, where the reason has one, a
 * counter of its own.
 */
#include "Model/Core/GameState/GameStats.h"

#include "Engine/Base/Log.h"
#include "Model/Core/Ads/AdAnalyticsEvents.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Analytics/OutsideEvents.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Storage/StorageDictionaryExtensions.h"

#include <algorithm>

namespace vtl {

using engine::DateTime;
using engine::TimeSpan;

namespace {

// The number of the type is the key in the save, so giving the types other numbers would assign
// saved taps to the wrong walkers, while renaming a type does no harm.
std::string ToGameStatsKey(WalkerType type) {
    return std::to_string(std::int32_t(type));
}

} // namespace

// The unnamed default isn't used: what a missing key yields is up to GetCurrencies.
Currencies ReadStatistic(StorageDictionary& storage, std::string_view key, const Currencies&) {
    return GetCurrencies(storage, key);
}

GameStats::GameStats(StorageDictionary storage)
    : _storage(std::move(storage)),
      _firstDateTimePlayed(_storage, "FirstDateTimePlayed", AntiCheatDateTime::GetUtcNow()) {
    // Has to come before the first Count below, or reading would replace the raised number by the
    // saved one.
    for (IStatistic* statistic : _all) {
        statistic->Read(_storage);
    }
    GameAnalytics::Session(1, Count(NumberOfTimesPlayed));

    // A new game has no such date and takes the first one, which is then the present, so it begins
    // with no time away.
    const DateTime lastPlayed = _storage.GetDateTime("LastDatePlayed", _firstDateTimePlayed);
    // From here on this is the start of the present session, and Serialize saves it. The next
    // start therefore measures the absence from the beginning of this session and not from its
    // end.
    _lastDatePlayed = AntiCheatDateTime::GetUtcNow();
    _hoursSinceLastPlayed = int((_lastDatePlayed - lastPlayed).GetTotalHours());
    // The saved flag tells whether the session before also followed a week away. Two long absences
    // in a row thus make a reunion only the first time.
    _isReunion = WasAwayForAWeek() && !_storage.Get("WasAwayForAWeek", false);
    // Goes by the calendar, while DayReached below gets the days that have elapsed since the first
    // play: a game begun at 23:50 and opened again at 00:10 has a new day here, but still 0 days
    // there.
    _isFirstSessionOfDay = GetDaysSince(lastPlayed) >= 1;
    GameAnalytics::DayReached((lastPlayed - _firstDateTimePlayed).GetDays(),
                              (_lastDatePlayed - _firstDateTimePlayed).GetDays());
    // A save without this entry takes the last time played, so that CountDay can tell whether a
    // day has passed since.
    _lastDayCounted = Moment(_storage, "LastDayCounted", lastPlayed);
    CountDay();
}

// Compares dates and not spans of 24 hours: from 23:50 to 00:10 is 1, from 00:10 to 23:50 of the
// same day is 0. The stored time is turned into local time first, so midnight is the player's own.
int GameStats::GetDaysSince(DateTime time) {
    return (AntiCheatDateTime::GetToday() - time.ToLocalTime().GetDate()).GetDays();
}

// Called at the start, with every counted minute and on pausing; after the first call of a day,
// the others return at once. With a streak of 4, playing on the following day makes it 5, and
// coming back after three days makes it 0, though that day still counts as played.
void GameStats::CountDay() {
    const int days = GetDaysSince(_lastDayCounted);
    if (days == 0) {
        return;
    }
    _lastDayCounted = AntiCheatDateTime::GetUtcNow();
    // With a clock that went back the number is negative, and no day is counted as played.
    if (days > 0) {
        NumberOfDaysPlayed.Increment(1);
        GameAnalytics::DayPlayed();
    }
    // A missed day ends the streak. A clock that is put right doesn't: the day that was counted last follows it.
    days == 1 ? DaysPlayedStreak.Increment(1) : DaysPlayedStreak.UpdateValue(0);
}

void GameStats::ApplicationPaused(bool paused) {
    if (paused) { // who returns may have been away for long, and begins a new session
        CountDay();
    }
}

StorageDictionary GameStats::Serialize() {
    _firstDateTimePlayed.Write(_storage, "FirstDateTimePlayed");
    _storage.SetDateTime("LastDatePlayed", _lastDatePlayed);
    // Saved for the constructor of the next session, which compares its own absence with this one.
    _storage.Set("WasAwayForAWeek", WasAwayForAWeek());
    _lastDayCounted.Write(_storage, "LastDayCounted");
    for (const IStatistic* statistic : _all) {
        statistic->Write(_storage);
    }
    return _storage;
}

// Whole minutes since the first play, 150 seconds being 2. A clock set to before the first play
// gives 0 and not a negative number. Hours and days are cut down from this: 3000 minutes are 50
// hours and 2 days.
int GameStats::GetTotalMinutesSinceCleanGame() const {
    return int(std::max(0.0, _firstDateTimePlayed.GetSecondsSince() / 60));
}
int GameStats::GetTotalHoursSinceCleanGame() const {
    return GetTotalMinutesSinceCleanGame() / 60;
}
int GameStats::GetTotalDaysSinceCleanGame() const {
    return GetTotalHoursSinceCleanGame() / 24;
}

int GameStats::GetTotalNumberOfChestsOpened() const {
    return NumberOfWoodenChestsOpened.GetValue() + NumberOfSilverChestsOpened.GetValue() +
           NumberOfGoldChestsOpened.GetValue() + NumberOfDiamondChestsOpened.GetValue();
}

// Has to use the same key as WalkerBalloonTapped, or whoever follows the property would never see
// a tap.
TrackedPropertyReadOnly<std::int32_t>& GameStats::GetWalkerBalloonTapCountProperty(WalkerType type) {
    return BalloonTapsPerWalkerType.GetValue(ToGameStatsKey(type));
}

TrackedPropertyReadOnly<bool>& GameStats::GetTrackedSocialMediaLink(SocialMediaType type) {
    return VisitedSocialMediaLinks.GetValue(engine::ToText(type));
}

// Counts nothing in spite of its name: the constructor has raised the number of sessions already,
// and here it is sent with the state of the city.
void GameStats::CountSession(std::int32_t level, std::int64_t goldBalance, std::int32_t numberOfBuildings) {
    GameAnalytics::SessionStats(NumberOfTimesPlayed.GetValue(), level, goldBalance, numberOfBuildings,
                                NumberOfExpansionsPurchased.GetValue());
}

void GameStats::MinutePlayed(std::int64_t oldMinutes, std::int64_t newMinutes) {
    // Notices a midnight that passes while the game runs, with the next full minute. The minutes
    // given are those of the present session.
    CountDay();
    GameAnalytics::MinutePlayed(oldMinutes, newMinutes, NumberOfTimesPlayed.GetValue());
}

void GameStats::LevelUp(std::int32_t oldLevel, std::int32_t newLevel, const GameAnalytics::CityFigures& figures) {
    GameAnalytics::LevelUp(oldLevel, newLevel, figures, NumberOfTimesPlayed.GetValue());
    TellIfThere<IAttributionService>([newLevel](auto& service) { service.SendLevelUpEvent(newLevel); });
    TellIfThere<ISocialEvents>([newLevel](auto& service) { service.LevelUp(newLevel); });
}

// Each currency is reported with its own balance, then the whole lot is added to the total and to
// the counter of its reason. 50 gold from the wheel of fortune raise both TotalCurrenciesEarned
// and CurrenciesEarnedWheelOfFortune by 50.
void GameStats::CurrenciesEarned(const Currencies& currencies, CurrenciesEarnedReason reason, GameContext context,
                                 const Currencies& currentBalance) {
    for (const auto& [name, amount] : currencies) {
        GameAnalytics::EarnVirtualCurrency({name, amount}, reason, context, currentBalance.GetValue(name));
    }
    Add(TotalCurrenciesEarned, currencies);
    switch (reason) {
    case CurrenciesEarnedReason::CurrencyConversion:
        return Add(CurrenciesEarnedCurrencyConversions, currencies);
    case CurrenciesEarnedReason::WalkerBalloon:
        return Add(CurrenciesEarnedWalkerBalloons, currencies);
    case CurrenciesEarnedReason::BuildingUpgrade:
        return Add(CurrenciesEarnedUpgrades, currencies);
    case CurrenciesEarnedReason::ExpansionChest:
        return Add(CurrenciesEarnedExpansionChests, currencies);
    case CurrenciesEarnedReason::WheelOfFortune:
        return Add(CurrenciesEarnedWheelOfFortune, currencies);
    case CurrenciesEarnedReason::IAP:
        // Counts the package: 500 gold bought at once raise this by 1.
        if (currencies.Contains(CurrencyType::Gold)) {
            Count(NumberOfGoldPackagesBought);
        }
        return;
    // Any other reason shows up in the total alone.
    default:
        return;
    }
}

void GameStats::CurrenciesSpent(const Currencies& currencies, CurrenciesSpentReason reason, GameContext context) {
    for (const auto& [name, amount] : currencies) {
        GameAnalytics::SpendVirtualCurrency({name, amount}, reason, context);
        if (reason != CurrenciesSpentReason::SpecialReward) { // that is a gift on its way to the player
            TellIfThere<ISocialEvents>([&](auto& service) { service.SpentCredits(name, float(amount)); });
        }
    }
    // Has to be read before the Add below, since analytics gets the gold spent both after and
    // before: with 30 spent so far, paying 20 reports 50 and 30.
    const auto goldBefore = TotalCurrenciesSpent.GetValue().GetValue(CurrencyType::Gold);
    Add(TotalCurrenciesSpent, currencies);
    if (currencies.Contains(CurrencyType::Gold)) {
        GameAnalytics::GoldSpent(TotalCurrenciesSpent.GetValue().GetValue(CurrencyType::Gold), goldBefore,
                                 NumberOfTimesPlayed.GetValue());
    }
    AddToReason(currencies, reason);
}

void GameStats::AddToReason(const Currencies& currencies, CurrenciesSpentReason reason) {
    // Adds to the counter of its kind and to that of all speedups. Demolishing faster for 20 gold
    // raises CurrenciesSpentDemolishSpeedups and CurrenciesSpentSpeedups by 20 each and
    // SpeedupsExecuted by 1.
    const auto addSpeedup = [&](Amounts& amounts) {
        Add(amounts, currencies);
        AddCurrenciesSpentSpeedup(currencies);
    };
    switch (reason) {
    case CurrenciesSpentReason::Speedup_BuildingConstruction:
        return addSpeedup(CurrenciesSpentBuildSpeedups);
    case CurrenciesSpentReason::Speedup_BuildingUpgrade:
        return addSpeedup(CurrenciesSpentUpgradeSpeedups);
    case CurrenciesSpentReason::Speedup_BuildingDemolish:
        return addSpeedup(CurrenciesSpentDemolishSpeedups);
    case CurrenciesSpentReason::SpeedupUnlockIsland:
        return addSpeedup(CurrenciesSpentUnlockIslandSpeedups);
    case CurrenciesSpentReason::GoldBuildingInstant:
        Add(CurrenciesSpentInstantBuild, currencies);
        // Falls through on purpose: an instant build is a bought building too and belongs in both
        // counters. The same holds for cash below.
        [[fallthrough]];
    case CurrenciesSpentReason::GoldBuilding:
        return Add(CurrenciesSpentGoldBuildings, currencies);
    case CurrenciesSpentReason::CashBuildingInstant:
        Add(CurrenciesSpentInstantBuild, currencies);
        [[fallthrough]];
    case CurrenciesSpentReason::CashBuilding:
        return Add(CurrenciesSpentCashBuildings, currencies);
    case CurrenciesSpentReason::Expansion:
        return Add(CurrenciesSpentExpansions, currencies);
    case CurrenciesSpentReason::CashExchange:
        return Add(CurrenciesSpentMoreCashGoldPopup, currencies);
    case CurrenciesSpentReason::CraneHire:
        return Add(CurrenciesSpentCraneHire, currencies);
    // Has a counter of its own and doesn't count as a speedup, unlike Speedup_BuildingUpgrade
    // above.
    case CurrenciesSpentReason::BuildingUpgradeInstant:
        return Add(CurrenciesSpentInstantUpgrades, currencies);
    case CurrenciesSpentReason::CurrencyConversion:
        return Add(CurrenciesSpentCurrencyConversions, currencies);
    case CurrenciesSpentReason::WheelOfFortune:
        return Add(CurrenciesSpentWheelOfFortune, currencies);
    default:
        return;
    }
}

void GameStats::AddCurrenciesSpentSpeedup(const Currencies& currencies) {
    const int count = Count(SpeedupsExecuted);
    Add(CurrenciesSpentSpeedups, currencies);
    GameAnalytics::Speedup(1, count, count - 1, NumberOfTimesPlayed.GetValue());
    // Comes last, so that listeners find the counters already raised.
    SpeedupExecutedEvent.Raise();
}

// Each known type leaves from within the switch, so only a value without a case gets to the
// warning. Without a default, compilers can also point out a type that is added to the enum but
// not here. The three methods that follow are built alike.
void GameStats::RewardedAdOpened(AdType type, VideoSource source, GameContext context) {
    switch (type) {
    case AdType::Video:
        Count(NumberOfVideosOpened);
        return;
    case AdType::Interstitial:
        return AdAnalyticsEvents::InterstitialOpened(Count(NumberOfInterstitialsOpened));
    case AdType::RewardedInterstitial:
        return AdAnalyticsEvents::LogWithSource("rewarded_interstitial_opened",
                                                Count(NumberOfRewardedInterstitialsOpened), source, context);
    case AdType::AppOpen:
        return AdAnalyticsEvents::LogWithSource("app_open_ad_opened", Count(NumberOfAppOpenAdsOpened), source, context);
    }
    WarnOfAdType(type, source);
}

void GameStats::RewardedAdWatched(AdType type, VideoSource source, GameContext context) {
    switch (type) {
    case AdType::Video:
        return AdAnalyticsEvents::VideoWatched(Count(NumberOfVideosWatched), source, context);
    case AdType::Interstitial:
        return AdAnalyticsEvents::InterstitialWatched(Count(NumberOfInterstitialsWatched));
    case AdType::RewardedInterstitial:
        return AdAnalyticsEvents::RewardedInterstitialWatched(Count(NumberOfRewardedInterstitialsWatched), source,
                                                              context);
    case AdType::AppOpen:
        return AdAnalyticsEvents::LogWithSource("app_open_ad_watched", Count(NumberOfAppOpenAdsWatched), source,
                                                context);
    }
    WarnOfAdType(type, source);
}

void GameStats::RewardedAdCancelled(AdType type, VideoSource source, GameContext context) {
    switch (type) {
    case AdType::Video:
        return AdAnalyticsEvents::LogWithSource("video_canceled", Count(NumberOfVideosCanceled), source, context);
    case AdType::Interstitial:
        // Cancelled interstitials have no counter. The case stands here to keep them from the
        // warning.
        return;
    case AdType::RewardedInterstitial:
        return AdAnalyticsEvents::LogWithSource("rewarded_interstitial_canceled",
                                                Count(NumberOfRewardedInterstitialsCanceled), source, context);
    case AdType::AppOpen:
        return AdAnalyticsEvents::LogWithSource("app_open_ad_canceled", Count(NumberOfAppOpenAdsCanceled), source,
                                                context);
    }
    WarnOfAdType(type, source);
}

void GameStats::RewardedAdSkipped(AdType type, VideoSource source, GameContext context) {
    switch (type) {
    case AdType::Video:
        Count(NumberOfVideosSkipped);
        return;
    case AdType::RewardedInterstitial:
        return AdAnalyticsEvents::LogWithSource("rewarded_interstitial_skipped",
                                                Count(NumberOfRewardedInterstitialsSkipped), source, context);
    // Neither type has a counter for skipping, but both are known and mustn't lead to the warning.
    case AdType::Interstitial:
    case AdType::AppOpen:
        return;
    }
    WarnOfAdType(type, source);
}

void GameStats::WarnOfAdType(AdType type, VideoSource source) {
    engine::Log::Warning("Unhandled AdType '{}' for VideoSource '{}'", engine::ToText(type), engine::ToText(source));
}

void GameStats::BuildingAdded(BuildingType type, BuildingRarity rarity, std::span<const SurfaceType> surfaces) {
    // Decorations leave before everything else, so they count neither in the total nor as rare nor
    // for their surfaces.
    if (IsDecoration(type)) {
        Count(TotalNumberOfDecorationBuildingsBuilt);
        return;
    }
    // Pointers to members name a counter without an object, so the tables are built once and serve
    // every GameStats; countIn joins them with this one. A type without a row still counts in the
    // total.
    static const std::pair<BuildingType, GameStatistics::Count GameStatistics::*> Kinds[] = {
        {BuildingType::Commercial, &GameStatistics::TotalNumberOfCommercialBuildingsBuilt},
        {BuildingType::Residential, &GameStatistics::TotalNumberOfResidentialBuildingsBuilt},
        {BuildingType::Community, &GameStatistics::TotalNumberOfCommunityBuildingsBuilt},
        {BuildingType::Landmark, &GameStatistics::TotalNumberOfLandmarkBuildingsBuilt},
        {BuildingType::TrainStation, &GameStatistics::TotalNumberOfTrainStationBuildingsBuilt}};
    static const std::pair<SurfaceType, GameStatistics::Count GameStatistics::*> Surfaces[] = {
        {SurfaceType::Grass, &GameStatistics::TotalNumberOfBuildingsBuiltOnGrass},
        {SurfaceType::Beach, &GameStatistics::TotalNumberOfBuildingsBuiltOnBeach},
        {SurfaceType::Water, &GameStatistics::TotalNumberOfBuildingsBuiltOnWater},
        {SurfaceType::Sand, &GameStatistics::TotalNumberOfBuildingsBuiltOnSand},
        {SurfaceType::Rock, &GameStatistics::TotalNumberOfBuildingsBuiltOnRock},
        {SurfaceType::Mud, &GameStatistics::TotalNumberOfBuildingsBuiltOnMud},
        {SurfaceType::Snow, &GameStatistics::TotalNumberOfBuildingsBuiltOnSnow}};
    // Takes either table, and does nothing for a value that has no row.
    const auto countIn = [this](const auto& table, auto wanted) {
        for (const auto& [value, counter] : table) {
            if (value == wanted) {
                Count(this->*counter);
            }
        }
    };
    countIn(Kinds, type);
    if (rarity == BuildingRarity::Rare) {
        Count(TotalNumberOfRareBuildingsBuilt);
    }
    Count(TotalNumberOfBuildingsBuilt);
    // One count for each entry given, so a surface listed twice would count twice. A rare
    // residential building on grass and sand raises five counters: residential, rare, total, grass
    // and sand.
    for (const SurfaceType surface : surfaces) {
        countIn(Surfaces, surface);
    }
}

void GameStats::BuildingUpgraded(BuildingType type, int level) {
    Count(NumberOfUpgrades);
    if (level == 10) {
        Count(NumberOfLevel10Upgrades);
    }
    if (type == BuildingType::TrainStation) {
        // Keeps the record: after level 7, upgrading another station to 5 leaves 7.
        HighestTrainStationUpgradeLevel.UpdateValue(std::max(HighestTrainStationUpgradeLevel.GetValue(), level));
    }
}

void GameStats::TrainStationProfitCollected(int trackLength) {
    // A station is also an ordinary collection, so the general handling runs first and the
    // station's own counters come on top.
    ProfitCollected();
    Count(TimesTrainStationCollected);
    LongestTrainStationTrackLengthCollected.UpdateValue(
        std::max(LongestTrainStationTrackLengthCollected.GetValue(), trackLength));
}

void GameStats::IAPConsumed(const engine::Decimal& dollarPrice) {
    Analytics::SetUserProperty("iap_consumed_count", Count(NumberOfPurchasesConsumed));
    // Copied before the increment, since MoneySpent gets the sum after and before. Both go out as
    // whole numbers, though the counter itself keeps the cents.
    const auto dollarsBefore = DollarsSpent.GetValue();
    DollarsSpent.Increment(dollarPrice);
    GameAnalytics::MoneySpent(DollarsSpent.GetValue().ToInt64(), dollarsBefore.ToInt64());
    const int count = Count(NumberOfPurchasesMade);
    GameAnalytics::IAPConsumed(count, count - 1, NumberOfTimesPlayed.GetValue());
    TellIfThere<IAttributionService>([&](auto& service) { service.SendUnverifiedIAPEvent(dollarPrice); });
}

void GameStats::IAPTabOpened(bool isCurrencyMenu) {
    const int tabs = Count(NumberOfPurchaseTabsOpened);
    GameAnalytics::IAPTabOpened(tabs, tabs - 1);
    if (isCurrencyMenu) {
        const int menus = Count(NumberOfCurrencyMenusWatched);
        // Here the old number stands before the new one, the other way round than in IAPTabOpened
        // above.
        GameAnalytics::CurrencyMenuWatched(GetTotalMinutesSinceCleanGame(), GetTotalDaysSinceCleanGame(),
                                           NumberOfTimesPlayed.GetValue(), menus - 1, menus);
    }
}

void GameStats::ExpansionsPurchased(const Currency& spent) {
    // Raised for each purchase, whatever was paid, so the first one is reported even if it was
    // free.
    if (Count(NumberOfExpansionsPurchased) == 1) {
        GameAnalytics::FirstExpansionBought(NumberOfTimesPlayed.GetValue());
    }
    // The amount is checked as well as the name, so that a price of 0 gold doesn't pass for a
    // purchase with gold.
    if (spent.GetValue() > 0 && spent.IsMatchingName(CurrencyType::Gold)) {
        Count(NumberOfExpansionsPurchasedWithGold);
    } else if (spent.GetValue() > 0 && spent.IsMatchingName(CurrencyType::Cash)) {
        Count(NumberOfExpansionsPurchasedWithCash);
    }
}

void GameStats::IslandUnlocked(IslandId island, const Currency& spent) {
    // The first island was never unlocked, but counts.
    const int total = Count(NumberOfIslandsUnlocked) + 1;
    // The first unlocking brings the counter to 1 and is reported as 2 islands.
    GameAnalytics::IslandUnlocked(total, engine::ToText(island), IslandEnumExtensions::RegularIslandCount, spent);
}

// Raises no counter: the unlocked islands are counted in IslandUnlocked, and here their present
// number is only sent along.
void GameStats::IslandPurchased(IslandId island, const Currency& spent) {
    GameAnalytics::IslandPurchased(engine::ToText(island), spent, NumberOfIslandsUnlocked.GetValue(),
                                   GetTotalHoursSinceCleanGame());
}

void GameStats::WalkerBalloonTapped(WalkerType type) {
    BalloonTapsPerWalkerType.GetValue(ToGameStatsKey(type)).Increment(1);
    Count(WalkerBalloonsTappedCount);
}

// Wooden chests are only counted, whatever cost is given. For the others the chest, its cost and
// the way of paying are counted together.
void GameStats::TreasureChestOpened(TreasureChestType type, const Currency& cost) {
    const auto countPaid = [&](GameStatistics::Count& chests, Amounts& spent) {
        Count(chests);
        Add(spent, cost);
        // A valid cost means that the chest was paid for with keys. An invalid one counts as
        // without keys and leaves the amounts as they were, since Add drops the invalid currency.
        Count(cost.IsValid() ? TreasureChestsPurchasedWithKeys : TreasureChestsPurchasedWithoutKeys);
    };
    switch (type) {
    case TreasureChestType::Wooden:
        Count(NumberOfWoodenChestsOpened);
        return;
    case TreasureChestType::Silver:
        return countPaid(NumberOfSilverChestsOpened, CurrenciesSpentSilverChests);
    case TreasureChestType::Gold:
        return countPaid(NumberOfGoldChestsOpened, CurrenciesSpentGoldChests);
    case TreasureChestType::Diamond:
        return countPaid(NumberOfDiamondChestsOpened, CurrenciesSpentDiamondChests);
    }
}

void GameStats::SocialMediaLinkClicked(SocialMediaType type) {
    // Stays true once set, so further clicks on the same link change nothing.
    VisitedSocialMediaLinks.GetValue(engine::ToText(type)).UpdateValue(true);
}

void GameStats::DailyRewardStreakCompleted() {
    const int count = Count(NumberOfDailyBonusStreaksCompleted);
    GameAnalytics::DailyBonusStreakCompleted(1, count, count - 1);
}

void GameStats::KeydealPurchased(const std::string& building, BuildingType type, const Currency& spent) {
    // Landmarks are left out of the counter, but reported below like any other building.
    if (type != BuildingType::Landmark) {
        Count(NumberOfKeyDealsWithoutLandmarksPurchased);
    }
    GameAnalytics::KeyDealPurchased(building, spent);
}

void GameStats::OneTimeOfferBuildingPurchased(const std::string& building, const Currency& price) {
    // The count is raised within the argument, so analytics gets the number that includes this
    // purchase. The offers below do the same.
    GameAnalytics::OneTimeOfferBuildingPurchased(building, price, 1, Count(OneTimeOfferBuildingsPurchased));
}

void GameStats::OneTimeOfferTreasureChestPurchased(TreasureChestType type, const std::string& price) {
    GameAnalytics::OneTimeOfferTreasureChestPurchased(engine::ToText(type), price, 1,
                                                      Count(OneTimeOfferTreasureChestsPurchased));
}

void GameStats::DeepLinkOneTimeOfferTreasureChestPurchased(const std::string& code, TreasureChestType type,
                                                           const std::string& price) {
    GameAnalytics::DeepLinkOneTimeOfferTreasureChestPurchased(engine::ToText(type), code, price, 1,
                                                              Count(DeepLinkOneTimeOfferTreasureChestsPurchased));
}

void GameStats::DeepLinkOneTimeOfferCranePurchased(const std::string& code, const std::string& product) {
    GameAnalytics::DeepLinkOneTimeOfferCranePurchased(product, code, 1, Count(DeepLinkOneTimeOfferCranesPurchased));
}

// Puts a new sum in the place of the old one, currency by currency: 10 gold and 5 gold make 15.
// The invalid currency is taken out each time, so that a cost that isn't one never gets into a
// total or the save.
void GameStats::Add(Amounts& total, const Currencies& currencies) {
    total.UpdateValue((total.GetValue() + currencies).Filter({Currency::InvalidCurrency}));
}

} // namespace vtl
