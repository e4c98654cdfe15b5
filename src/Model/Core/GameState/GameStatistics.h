/*
 * Declares the counters of a game as members, each of which is given a common list and the key of
 * its value in the save. GameStats walks that list to read and write them, so a new counter needs
 * no further code to be saved. The key and not the member's name finds the value: a changed key
 * leaves the old count unread, and two counters with one key would overwrite each other. Several
 * counters overlap, a total beside its parts, so adding up neighbours can count the same thing
 * twice.
 */
#pragma once

#include "Model/Core/GameState/Statistic.h"

namespace vtl {

// Everything that is counted from the day a game begins, each with its key in the save. Quests follow many of these.
class GameStatistics {
protected:
    // Has to stay above the counters: members are built in the order of declaration, and each of
    // those below is handed this list.
    StatisticList _all;

public:
    using Count = Statistic<std::int32_t>;
    using Amounts = Statistic<Currencies>;

    GameStatistics() = default;
    // The list points to the counters of this very object, so a copied list would still lead to
    // those of the original.
    GameStatistics(const GameStatistics&) = delete;
    GameStatistics& operator=(const GameStatistics&) = delete;

    // Ads
    Count NumberOfVideosWatched{_all, "GoldVideosWatched"};
    // Skipped and opened videos are only counted, while watched and cancelled ones are also
    // reported to analytics.
    Count NumberOfVideosSkipped{_all, "NumberOfVideosSkipped"};
    Count NumberOfVideosOpened{_all, "NumberOfVideosOpened"};
    Count NumberOfVideosCanceled{_all, "NumberOfVideosCanceled"};
    Count NumberOfInterstitialsWatched{_all, "InterstitialsWatched"};
    Count NumberOfInterstitialsOpened{_all, "NumberOfInterstitialsOpened"};
    Count NumberOfAppOpenAdsWatched{_all, "AppOpenAdsWatched"};
    Count NumberOfAppOpenAdsOpened{_all, "AppOpenAdsOpened"};
    Count NumberOfAppOpenAdsCanceled{_all, "AppOpenAdsCanceled"};
    Count NumberOfRewardedInterstitialsWatched{_all, "RewardedInterstitialsWatched"};
    Count NumberOfRewardedInterstitialsSkipped{_all, "RewardedInterstitialsSkipped"};
    Count NumberOfRewardedInterstitialsOpened{_all, "NumberOfRewardedInterstitialsOpened"};
    Count NumberOfRewardedInterstitialsCanceled{_all, "NumberOfRewardedInterstitialsCanceled"};

    // Buildings
    Count TimesCollected{_all, "TimesCollected"};
    Count TimesTrainStationCollected{_all, "TimesTrainStationCollected"};
    // A record and not a sum: collecting with a track of 12 and then of 9 leaves 12.
    Count LongestTrainStationTrackLengthCollected{_all, "LongestTrainStationTrackLengthCollected"};
    Count NumberOfUpgrades{_all, "NumberOfUpgrades"};
    // Counts upgrades reported with exactly level 10, so higher levels don't raise it again.
    Count NumberOfLevel10Upgrades{_all, "NumberOfLevel10Upgrades"};
    Count HighestTrainStationUpgradeLevel{_all, "HighestTrainStationUpgradeLevel"};
    // Leaves out decorations, which have a counter of their own further down.
    Count TotalNumberOfBuildingsBuilt{_all, "GlobalBuildingsBuilt"};
    // A rare building is counted here as well as in the total and under its type.
    Count TotalNumberOfRareBuildingsBuilt{_all, "NumberOfGoldBuildingsBuilt"};
    // A building that stands on several surfaces counts for each of them, so the surface counters
    // together can exceed the number of buildings.
    Count TotalNumberOfBuildingsBuiltOnGrass{_all, "NumberOfBuildingsBuiltOnGrass"};
    Count TotalNumberOfBuildingsBuiltOnBeach{_all, "NumberOfBuildingsBuiltOnBeach"};
    Count TotalNumberOfBuildingsBuiltOnWater{_all, "NumberOfBuildingsBuiltOnWater"};
    Count TotalNumberOfBuildingsBuiltOnSand{_all, "NumberOfBuildingsBuiltOnSand"};
    Count TotalNumberOfBuildingsBuiltOnRock{_all, "NumberOfBuildingsBuiltOnRock"};
    Count TotalNumberOfBuildingsBuiltOnMud{_all, "NumberOfBuildingsBuiltOnMud"};
    Count TotalNumberOfBuildingsBuiltOnSnow{_all, "NumberOfBuildingsBuiltOnSnow"};
    Count TotalNumberOfCommercialBuildingsBuilt{_all, "NumberOfCommercialBuildingsBuilt"};
    Count TotalNumberOfResidentialBuildingsBuilt{_all, "NumberOfResidentialBuildingsBuilt"};
    Count TotalNumberOfCommunityBuildingsBuilt{_all, "NumberOfCommunityBuildingsBuilt"};
    Count TotalNumberOfDecorationBuildingsBuilt{_all, "NumberOfDecorationBuildingsBuilt"};
    Count TotalNumberOfLandmarkBuildingsBuilt{_all, "NumberOfLandmarkBuildingsBuilt"};
    Count TotalNumberOfTrainStationBuildingsBuilt{_all, "NumberOfTrainStationBuildingsBuilt"};
    Count NumberOfRoadsBuilt{_all, "NumberOfRoadsBuilt"};

    // Currencies
    Amounts TotalCurrenciesEarned{_all, "CurrenciesEarned"};
    // This and the other amounts by reason are parts of TotalCurrenciesEarned. They needn't add up
    // to it, since some reasons have no counter.
    Amounts CurrenciesEarnedWalkerBalloons{_all, "CurrenciesEarnedWalkerBalloons"};
    Amounts CurrenciesEarnedWheelOfFortune{_all, "CurrenciesEarnedWheelOfFortune"};
    Amounts CurrenciesEarnedCurrencyConversions{_all, "CurrenciesEarnedCurrencyConversions"};
    Amounts CurrenciesEarnedExpansionChests{_all, "CurrenciesEarnedExpansionChests"};
    Amounts CurrenciesEarnedUpgrades{_all, "CurrenciesEarnedUpgrades"};
    Amounts TotalCurrenciesSpent{_all, "CurrenciesSpent"};
    // Filled by spending for the reason CashExchange.
    Amounts CurrenciesSpentMoreCashGoldPopup{_all, "CurrenciesSpentMoreCashGoldPopup"};
    Amounts CurrenciesSpentExpansions{_all, "CurrenciesSpentExpansions"};
    Amounts CurrenciesSpentWheelOfFortune{_all, "CurrenciesSpentWheelOfFortune"};
    Amounts CurrenciesSpentCurrencyConversions{_all, "CurrenciesSpentCurrencyConversions"};
    // Overlaps with the gold and cash buildings below: an instant build is added here and there.
    Amounts CurrenciesSpentInstantBuild{_all, "CurrenciesSpentInstantBuild"};
    Amounts CurrenciesSpentCraneHire{_all, "CurrenciesSpentCraneHire"};
    Amounts CurrenciesSpentInstantUpgrades{_all, "CurrenciesSpentInstantUpgrades"};
    // Takes in the four kinds of speedups that follow: building, upgrading, unlocking an island
    // and demolishing.
    Amounts CurrenciesSpentSpeedups{_all, "CurrenciesSpentSpeedups"};
    Amounts CurrenciesSpentBuildSpeedups{_all, "CurrenciesSpentBuildSpeedups"};
    Amounts CurrenciesSpentUpgradeSpeedups{_all, "CurrenciesSpentUpgradeSpeedups"};
    Amounts CurrenciesSpentUnlockIslandSpeedups{_all, "CurrenciesSpentUnlockIslandSpeedups"};
    Amounts CurrenciesSpentDemolishSpeedups{_all, "CurrenciesSpentDemolishSpeedups"};
    Amounts CurrenciesSpentGoldBuildings{_all, "CurrenciesSpentGoldBuildings"};
    Amounts CurrenciesSpentCashBuildings{_all, "CurrenciesSpentCashBuildings"};
    // The amounts for chests come from the cost given to TreasureChestOpened and not from the
    // reason of a spending.
    Amounts CurrenciesSpentSilverChests{_all, "CurrenciesSpentSilverChests"};
    Amounts CurrenciesSpentGoldChests{_all, "CurrenciesSpentGoldChests"};
    Amounts CurrenciesSpentDiamondChests{_all, "CurrenciesSpentDiamondChests"};

    // Purchases with money
    Count NumberOfPurchaseTabsOpened{_all, "NumberOfIapTabsopened"};
    // Counts purchases that brought gold, not the gold in them.
    Count NumberOfGoldPackagesBought{_all, "NumberOfGoldPackagesBought"};
    Count NumberOfPurchasesMade{_all, "NumberOfIAPsPurchased"};
    Count NumberOfPurchasesConsumed{_all, "NumberOfIAPsConsumed"};
    Statistic<engine::Decimal> DollarsSpent{_all, "AmountOfMoneySpent"};
    // A part of the opened purchase tabs: a currency menu raises both counters.
    Count NumberOfCurrencyMenusWatched{_all, "NumberOfCurrencyMenuWatched"};
    Count NumberOfPurchaseOffersViewed{_all, "IAPsViewed"};

    // Land
    Count NumberOfExpansionsPurchased{_all, "NumberOfExpansionsPurchased"};
    // A purchase that was free or paid in another currency raises only the number of all
    // purchases, so gold and cash needn't add up to it.
    Count NumberOfExpansionsPurchasedWithGold{_all, "NumberOfExpansionsPurchasedWithgold"};
    Count NumberOfExpansionsPurchasedWithCash{_all, "NumberOfExpansionsPurchasedWithCash"};
    // Without the first island, which is there from the beginning; GameStats adds it when it
    // reports an unlocking.
    Count NumberOfIslandsUnlocked{_all, "NumberOfIslandsUnlocked"};

    // Balloons of walkers, by the number of the walker type
    Count WalkerBalloonsTappedCount{_all, "WalkerBalloonsTappedCount"};
    StatisticsByKey<std::int32_t> BalloonTapsPerWalkerType{_all, "WalkerBalloonsTappedCountPerSource"};

    // Quests
    Count QuestsAccepted{_all, "QuestsAccepted"};
    Count QuestsCompleted{_all, "QuestsCompleted"};
    Count QuestRewardsClaimed{_all, "QuestRewardsClaimed"};
    Count DailyQuestsCompletedToday{_all, "DailyQuestsCompletedToday"};

    // Chests
    Count NumberOfWoodenChestsOpened{_all, "NumberOfWoodenChestsOpened"};
    Count NumberOfSilverChestsOpened{_all, "NumberOfSilverChestsOpened"};
    Count NumberOfGoldChestsOpened{_all, "NumberOfGoldChestsOpened"};
    Count NumberOfDiamondChestsOpened{_all, "NumberOfDiamondChestsOpened"};
    // Wooden chests count neither here nor among those without keys.
    Count TreasureChestsPurchasedWithKeys{_all, "TreasureChestsPurchasedWithKeys"};
    Count TreasureChestsPurchasedWithoutKeys{_all, "TreasureChestsPurchasedWithoutKeys"};

    // Tutorials
    Count TutorialStepsReached{_all, "TutorialStepsReached"};
    Count TutorialsStarted{_all, "TutorialsStarted"};
    Count TutorialsRestarted{_all, "TutorialsRestarted"};
    Count TutorialsFinished{_all, "TutorialsFinished"};
    Count TutorialsStopped{_all, "TutorialsStopped"};

    // Links, by the name of their type
    StatisticsByKey<bool> VisitedSocialMediaLinks{_all, "VisitedSocialMediaLinks"};

    // Playing
    Count SpeedupsExecuted{_all, "SpeedupsExecuted"};
    // Grows when the next calendar day is played and falls back to 0 after a missed day. The day
    // on which a game begins adds nothing, so playing on the second day in a row makes 1.
    Count DaysPlayedStreak{_all, "DaysPlayedStreak"};
    // Raised whenever GameStats is built, and sent along with many analytics events as the number
    // of the session.
    Count NumberOfTimesPlayed{_all, "NumberOfTimesPlayed"};
    Count NumberOfDaysPlayed{_all, "NumberOfDaysPlayed"};
    Count NumberOfDailyBonusStreaksCompleted{_all, "NumberOfDailyBonusStreaksCompleted"};

    // Offers
    Count NumberOfKeyDealsWithoutLandmarksPurchased{_all, "NumberOfKeyDealsWithoutLandmarksPurchased"};
    Count OneTimeOfferBuildingsPurchased{_all, "OneTimeOfferBuildingsPurchased"};
    Count OneTimeOfferTreasureChestsPurchased{_all, "OneTimeOfferTreasureChestsPurchased"};
    Count DeepLinkOneTimeOfferTreasureChestsPurchased{_all, "DeepLinkOneTimeOfferTreasureChestsPurchased"};
    Count DeepLinkOneTimeOfferCranesPurchased{_all, "DeepLinkOneTimeOfferCranesPurchased"};
};

} // namespace vtl
