/*
 * Builds the table that tells for each quest type which statistic it counts, how its text reads
 * and where its button leads. Counts and Follows return factories for progressors, Says and Plural
 * return functions from a target to a text, and other helpers bundle what several rows share.
 * Building the table counts nothing: a progressor subscribes to its property only when a row's
 * factory is called for a quest. The rows hold references to those properties, which have to
 * outlive the table and its progressors.
 */
#include "Model/Features/Quests/QuestKinds.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Features/Quests/QuestActionFactory.h"
#include "Model/Services/Store/IAPShopPopupRequest.h"
#include "Model/World/Ownership/BuildingsManager.h"

#include <string>
#include <utility>

// NOLINTBEGIN(clang-analyzer-cplusplus.NewDeleteLeaks): it loses sight of a std::function in an aggregate
namespace vtl {
namespace {

using namespace QuestActionFactory;
using Localization::Key;

// For deeds: when a quest counts from its own start, progress does not fall below 0. Say 5 are
// done at the start and one is undone: progress stays 0, and the next deed makes it 1. T is
// deduced from the property alone, since ParseValue is a nested type, so a plain lambda can be
// passed as parse.
template <class T>
auto Counts(
    TrackedPropertyReadOnly<T>& property,
    typename TrackedPropertyProgressor<T>::ParseValue parse = [](const T& value) { return std::int64_t(value); }) {
    // The reference stays bound to the property itself, not to the parameter, so the factory can
    // be called long after Counts has returned. parse is copied with it.
    return [&property, parse](const StorageDictionary& storage, QuestProgressOriginType origin) {
        return std::make_unique<TrackedPropertyProgressor<T>>(storage, property, origin, parse, true);
    };
}

// What comes and goes, such as people.
template <class T>
auto Follows(TrackedPropertyReadOnly<T>& property) {
    // With false at the end there is no floor: if 100 people live here when the quest starts
    // counting and 10 leave, progress is -10, and a target of 20 is reached at 120.
    return [&property](const StorageDictionary& storage, QuestProgressOriginType origin) {
        const auto parse = [](const T& value) { return std::int64_t(value); };
        return std::make_unique<TrackedPropertyProgressor<T>>(storage, property, origin, parse, false);
    };
}

QuestDescription Says(LocalizedString format) {
    return [format = std::move(format)](std::int64_t target) {
        return Localization::Format(format, {Localization::Integer(target)});
    };
}

// The form of the text is chosen by the target at each call, so 1 and 5 can read differently.
// detail is the second argument of the format and stays empty for texts that need only the number.
QuestDescription Plural(std::string key, LocalizedString detail = Localization::LiteralEmpty()) {
    return [key = std::move(key), detail = std::move(detail)](std::int64_t target) {
        return Localization::Format(Localization::PluralKey(key, target), {Localization::Integer(target), detail});
    };
}

// The name of the surface goes into the shared text as its second argument, so another surface
// needs only its own counter and name.
QuestKind BuildOn(SurfaceType surface, GameStatistics::Count& built, const LocalizedString& name) {
    return {Counts(built), Plural("quest_build_buildings_on", name), ShowBuildingInShopWithSurfaceType(surface)};
}

QuestKind Visit(GameStats& stats, SocialMediaType link, std::string name) {
    // Formatted once, as the text holds a name and no number; the function below gives the same
    // text for whatever target. The name is a literal and not a key to look up.
    auto text = Localization::Format(Key("visit_social_media_x"), {Localization::Literal(std::move(name))});
    return {Counts(stats.GetTrackedSocialMediaLink(link)), [text](std::int64_t) { return text; },
            OpenPopup<SettingsPopupRequest>(SettingsTabs::Community)};
}

// OpenPopup only passes arguments to a constructor; this request also needs its asking feature
// set, hence a function of its own. Each call of the inner function makes a new request.
AnimationBuilder ShowWaysToExperience() {
    return OpenPopupAnimationBuilder([](Game&) {
        auto request = std::make_shared<NotEnoughCurrencyPopupRequest>(Currency::XPCurrency(0));
        request->SetAskingFeature(GameplayFeatureType::OngoingQuests);
        return request;
    });
}

} // namespace

// The factory throws for a type that has no row, so a new QuestType needs one here before a
// definition uses it.
QuestKinds CreateQuestKinds(GameStats& stats, GameState& state, XPLevel& xpLevel, BuildingsManager& buildings) {
    using Q = QuestType;
    using B = BuildingType;
    const auto shop = ShowBuildingInShopOfBuildingType;
    const auto chests = OpenPopup<IAPShopPopupRequest>(IAPShopTab::TreasureChests);
    const auto trainProfit = ShowProfitCollect(B::TrainStation, B::TrainStation);
    // The property holds all currencies together, and parse picks out one: when only silver keys
    // are spent, the gold value stays the same, and Count raises no event. type is copied into the
    // inner function because that outlives this call.
    const auto spent = [&](CurrencyType type) {
        return Counts(stats.TotalCurrenciesSpent, [type](const Currencies& all) { return all.GetValue(type); });
    };
    // stats is captured by reference, which holds because chat runs only while the table is being
    // built; the row it returns keeps the property and not this lambda.
    const auto chat = [&](WalkerType type, QuestDescription text) {
        return QuestKind{Counts(stats.GetWalkerBalloonTapCountProperty(type)), std::move(text),
                         FindWalkerOnIsland(type)};
    };

    // A std::map keeps the first of two rows with the same key and drops the other without a word.
    // Some properties hold a record instead of a tally, such as the highest train station level: a
    // step from 3 to 5 moves the quest by 2. The balloon row with {} asks for no particular type
    // of walker, and the rows on playing end in {} because they have no action to offer.
    return {
        {Q::BuildGrassBuildings,
         BuildOn(SurfaceType::Grass, stats.TotalNumberOfBuildingsBuiltOnGrass, Key("surfacetype_grass"))},
        {Q::BuildBeachBuildings,
         BuildOn(SurfaceType::Beach, stats.TotalNumberOfBuildingsBuiltOnBeach, Key("surfacetype_beach"))},
        {Q::BuildWaterBuildings,
         BuildOn(SurfaceType::Water, stats.TotalNumberOfBuildingsBuiltOnWater, Key("surfacetype_water"))},
        {Q::BuildSandBuildings,
         BuildOn(SurfaceType::Sand, stats.TotalNumberOfBuildingsBuiltOnSand, Key("surfacetype_sand"))},
        {Q::BuildRockBuildings,
         BuildOn(SurfaceType::Rock, stats.TotalNumberOfBuildingsBuiltOnRock, Key("surfacetype_rock"))},
        {Q::BuildMudBuildings,
         BuildOn(SurfaceType::Mud, stats.TotalNumberOfBuildingsBuiltOnMud, Key("surfacetype_mud"))},
        {Q::BuildSnowBuildings,
         BuildOn(SurfaceType::Snow, stats.TotalNumberOfBuildingsBuiltOnSnow, Key("surfacetype_snow"))},

        {Q::BuildCommercialBuildings,
         {Counts(stats.TotalNumberOfCommercialBuildingsBuilt), Plural("quest_build_commercial"), shop(B::Commercial)}},
        {Q::BuildResidentialBuildings,
         {Counts(stats.TotalNumberOfResidentialBuildingsBuilt), Plural("quest_build_residential"),
          shop(B::Residential)}},
        {Q::BuildCommunityBuildings,
         {Counts(stats.TotalNumberOfCommunityBuildingsBuilt), Plural("quest_build_community"), shop(B::Community)}},
        {Q::BuildDecorationBuildings,
         {Counts(stats.TotalNumberOfDecorationBuildingsBuilt), Plural("reward_build_decorations"),
          shop(B::Decoration)}},
        {Q::BuildTrainStationBuildings,
         {Counts(stats.TotalNumberOfTrainStationBuildingsBuilt), Plural("quest_build_trainstation"),
          shop(B::TrainStation)}},
        {Q::BuildingConstruct,
         {Counts(stats.TotalNumberOfBuildingsBuilt), Plural("build_x_buildings"), shop(B::Commercial)}},
        {Q::GoldBuildingsBuild,
         {Counts(stats.TotalNumberOfRareBuildingsBuilt), Plural("quest_buildings_rare"),
          ShowBuildingInShopWithRarity(BuildingRarity::Rare)}},
        {Q::BuildUniqueURBs,
         {Counts(buildings.GetUrbQuestTracker().UniqueUrbsBuilt), Plural("quest_build_unique_urbs"), ShowMissingUrb()}},
        {Q::BuildRoads, {Counts(stats.NumberOfRoadsBuilt), Plural("quest_build_roads"), StartRoadBuilder()}},

        {Q::BuildingUpgrade, {Counts(stats.NumberOfUpgrades), Plural("reward_upgrades"), ShowCheapUpgrade()}},
        {Q::LevelTenUpgrades,
         {Counts(stats.NumberOfLevel10Upgrades), Plural("reward_upgrades_level10"),
          ShowBuildingUpgrade(B::All, B::Commercial)}},
        {Q::TrainStationUpgrade,
         {Counts(stats.HighestTrainStationUpgradeLevel), Says(Key("upgrade_trainstation_to_level_x")),
          ShowBuildingUpgrade(B::TrainStation, B::TrainStation)}},
        {Q::Speedup, {Counts(stats.SpeedupsExecuted), Plural("reward_speedup"), ShowBuildingAtWork()}},
        {Q::Collect,
         {Counts(stats.TimesCollected), Plural("reward_profit_collected"), ShowProfitCollect(B::All, B::Commercial)}},
        {Q::CollectTrainStationProfit,
         {Counts(stats.TimesTrainStationCollected), Plural("collect_trainstation_profit"), trainProfit}},
        {Q::CollectTrainStationTrackLength,
         {Counts(stats.LongestTrainStationTrackLengthCollected), Says(Key("collect_trainstation_tracklength")),
          trainProfit}},

        {Q::Population,
         {Follows(state.GlobalPopulation), Says(Key("attract_citizens$n")), ShowCityNeed(B::Residential)}},
        {Q::Employees, {Follows(state.GlobalEmployees), Says(Key("attract_employees$n")), ShowCityNeed(B::Commercial)}},
        {Q::BuyExpansions,
         {Counts(stats.NumberOfExpansionsPurchased), Plural("reward_buy_expansions"), ShowClosestExpansion()}},
        {Q::UnlockIsland, {Counts(stats.NumberOfIslandsUnlocked), Plural("unlock_x_islands"), ShowUnlockableIsland()}},
        {Q::LevelUp, {Counts(xpLevel.LevelTracker), Plural("level_up_x_times"), ShowWaysToExperience()}},
        {Q::AllDailyQuests,
         {Counts(stats.DailyQuestsCompletedToday), Says(Key("complete_all_daily_quests")),
          OpenPopup<DailyQuestsPopupRequest>()}},

        {Q::SpendGold,
         {spent(CurrencyType::Gold), Says(Key("reward_spend_gold")),
          OpenPopup<BuildingShopPopupRequest>(BuildingShopTabs::Commercial)}},
        {Q::SpendSilverKeys, {spent(CurrencyType::SilverKey), Says(Key("quest_spend_silverkeys")), chests}},
        {Q::SpendGoldKeys, {spent(CurrencyType::GoldKey), Says(Key("quest_spend_goldkeys")), chests}},
        {Q::SpendDiamondKeys, {spent(CurrencyType::DiamondKey), Says(Key("quest_spend_diamondkeys")), chests}},
        {Q::OpenWoodenChest, {Counts(stats.NumberOfWoodenChestsOpened), Plural("collect_x_free_chests"), chests}},
        {Q::OpenSilverChest, {Counts(stats.NumberOfSilverChestsOpened), Plural("collect_x_silver_chests"), chests}},
        {Q::OpenGoldChest, {Counts(stats.NumberOfGoldChestsOpened), Plural("collect_x_gold_chests"), chests}},
        {Q::OpenDiamondChest, {Counts(stats.NumberOfDiamondChestsOpened), Plural("collect_x_diamond_chests"), chests}},
        {Q::PurchaseKeyDeal,
         {Counts(stats.NumberOfKeyDealsWithoutLandmarksPurchased), Plural("purchase_x_keydeals"),
          OpenPopup<BuildingShopPopupRequest>(BuildingShopTabs::KeyDeals)}},

        {Q::TapPedestrianBalloons, chat(WalkerType::Pedestrian, Plural("tap_x_pedestrian_balloons"))},
        {Q::TapCarBalloons, chat(WalkerType::Car, Plural("tap_x_car_balloons"))},
        {Q::TapBoatBalloons, chat(WalkerType::Boat, Plural("tap_x_boat_balloons"))},
        {Q::TapCitizenBalloons,
         {Counts(stats.WalkerBalloonsTappedCount), Plural("tap_x_citizen_balloons"), FindWalkerOnIsland({})}},

        {Q::OpenX, Visit(stats, SocialMediaType::X, "X")},
        {Q::OpenFacebookFanGroup, Visit(stats, SocialMediaType::FacebookFanGroup, "Facebook Fan Group")},
        {Q::OpenYouTube, Visit(stats, SocialMediaType::YouTube, "YouTube")},
        {Q::OpenInstagram, Visit(stats, SocialMediaType::Instagram, "Instagram")},

        {Q::PlayDaysStreak, {Counts(stats.DaysPlayedStreak), Plural("reward_play_days_streak"), {}}},
        {Q::PlaySessions, {Counts(stats.NumberOfTimesPlayed), Plural("reward_play_times"), {}}},
        {Q::PlayFiveMinuteSessions, {Counts(state.TotalFiveMinuteSessions), Plural("reward_play_times_5_minutes"), {}}},
        {Q::PlayMinutes, {Counts(state.TotalMinutesPlayed), Plural("reward_minutes_played"), {}}},
    };
}

} // namespace vtl
// NOLINTEND(clang-analyzer-cplusplus.NewDeleteLeaks)
