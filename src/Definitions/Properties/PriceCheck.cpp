/*
 * Looks for prices and rewards with which a player could gain more than was paid. Two measures are
 * used: GoldWorth values keys and chests by the gold that chests guarantee, and GetShopPrices
 * finds what currencies cost in cash through shop recipes. Each check takes the whole balance,
 * compares a gain with a cost in one of these measures, and returns a line of text for each
 * problem. FindPriceProblems runs the checks and joins their results, while FindHalvingProblems
 * can also be called for a single set of ads.
 */
#include "Definitions/Properties/PriceCheck.h"

#include "Definitions/Ads/AdsProperties.h"
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Buildings/KeyDealsProperties.h"
#include "Definitions/Chests/TreasureChestProperties.h"
#include "Definitions/Economy/CurrencyConversionsProperties.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Levels/XPLevelsProperties.h"
#include "Definitions/Properties/Properties.h"
#include "Definitions/Quests/QuestProperties.h"
#include "Definitions/Wheel/WheelOfFortuneProperties.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <iterator>
#include <numeric>

namespace vtl {
namespace {

using enum CurrencyType;
using Problems = std::vector<std::string>;

// Keys come with an upgrade for gold. The first ones are cheap, and a building can be torn down and built again.
Problems CheckUpgrades(const Properties& balance) {
    constexpr double LowestPrice = 0.7; // in a sale
    const GoldWorth worth(balance);
    Problems problems;
    for (const auto* kind : balance.Get<BuildingPropertiesList>().GetAllBuildingProperties()) {
        const auto& rewards = kind->instantUpgradeRewards;
        // Goes only as far as both lists reach, so an upgrade without a price or without a reward
        // is not looked at.
        for (std::size_t i = 0; i < std::min(rewards.size(), kind->instantUpgradeCosts.size()); ++i) {
            const Currency& price = kind->instantUpgradeCosts[i];
            // With a price of 10 gold the limit is 7: rewards worth 8 gold are a problem, and
            // rewards worth exactly 7 are not. The price is taken as an amount of gold.
            if (worth.Get(rewards[i]) > LowestPrice * double(price.GetValue())) {
                problems.push_back(fmt::format("{}: Upgrade {} for {} gold pays {}, which may open a chest with more.",
                                               kind->baseKey, i + 1, price.GetValue(), ToText(rewards[i])));
                // One problem for each building is enough; it names the first upgrade that pays
                // too much.
                break;
            }
        }
    }
    return problems;
}

// Building, upgrading and tearing down costs next to nothing, so its keys must keep a crane busy. Whoever wants only
// those stops after the upgrade that brings them soonest.
Problems CheckRebuilding(const Properties& balance) {
    // Two keys thus need at least 300 seconds of work.
    constexpr double LeastSecondsPerKey = 150;
    const bool demolitionTakesCrane = balance.Get<FeatureFlagProperties>().buildingDemolishCraneEnabled;
    Problems problems;
    for (const auto* kind : balance.Get<BuildingPropertiesList>().GetAllBuildingProperties()) {
        const auto& rewards = kind->timedUpgradeRewards;
        // The time of a whole round is counted, so construction and tearing down are in it before
        // the first upgrade is added.
        double seconds = kind->constructionDurationSeconds;
        // Tearing down counts only if it occupies a crane, which takes both the feature flag and a
        // building that needs cranes for it.
        seconds += demolitionTakesCrane && kind->demolishCranes > 0 ? kind->demolishDurationSeconds : 0;
        double keys = 0;
        for (std::size_t i = 0; i < std::min(rewards.size(), kind->timedUpgradeDurationsSeconds.size()); ++i) {
            seconds += kind->timedUpgradeDurationsSeconds[i];
            keys += double(rewards[i].GetValue());
            // Compares running totals, since a player may stop after any upgrade. With 60 seconds
            // to build, an upgrade of 120 seconds for 1 key makes 180 against 150 and passes;
            // another of 100 seconds for 1 key makes 280 against 300 and is reported.
            if (seconds < LeastSecondsPerKey * keys) {
                problems.push_back(
                    fmt::format("{}: Who tears it down after upgrade {} has {} silver keys in {} seconds.",
                                kind->baseKey, i + 1, keys, seconds));
                break;
            }
        }
    }
    return problems;
}

// What shops ask for one of each currency that they make, in cash.
std::map<CurrencyType, double> GetShopPrices(const Properties& balance) {
    const auto& recipes = balance.Get<CurrencyConversionsProperties>().allCurrencyConversionProperties;
    // Cash is the unit, so its price is 1 and the other prices grow from it. A currency that no
    // chain of recipes makes from cash has no entry at all.
    std::map<CurrencyType, double> prices{{Cash, 1}};
    // One pass may miss recipes whose input gets its price later in the list. A chain that uses no
    // recipe twice has at most as many steps as there are recipes, so this many passes reach its
    // end.
    for (std::size_t step = 0; step < recipes.size(); ++step) {
        for (const auto& recipe : recipes) {
            // If 100 cash make 2 keys, a key costs 50; if 3 keys make 1 gold, gold costs 50 * 3 /
            // 1 = 150.
            if (const auto paid = prices.find(recipe.fromCurrency.ToCurrencyType()); paid != prices.end()) {
                const double price =
                    paid->second * double(recipe.fromCurrency.GetValue()) / double(recipe.toCurrency.GetValue());
                const auto known = prices.try_emplace(recipe.toCurrency.ToCurrencyType(), price).first;
                // Keeps the cheapest way if several recipes make the same currency.
                known->second = std::min(known->second, price);
            }
        }
    }
    return prices;
}

// Shops sell keys and gold for cash, and keys open chests with gold.
Problems CheckConversions(const Properties& balance) {
    // Gold by way of keys may be up to three times cheaper than in the shop before it is reported.
    constexpr double MostDifference = 3;
    auto prices = GetShopPrices(balance);
    const GoldWorth worth(balance);
    Problems problems;
    for (const CurrencyType key : {SilverKey, GoldKey, DiamondKey}) {
        // Both tests for an entry are needed, because the brackets would otherwise insert a price
        // of 0. A key for 1000 cash that is worth 5 gold makes 200 cash for each gold; three times
        // that is 600, a problem if shops ask 700. For a key worth nothing the division gives
        // infinity, so nothing is reported.
        if (prices.contains(key) && prices.contains(Gold) &&
            prices[key] / worth.Get(Currency(key, 1)) * MostDifference < prices[Gold]) {
            problems.push_back(fmt::format("content/balance/conversions.txt: A {} for {:.0f} cash brings gold much "
                                           "cheaper than the {:.0f} that shops ask for it.",
                                           engine::ToText(key), prices[key], prices[Gold]));
        }
    }
    return problems;
}

// Ladders count what is built, also if it is torn down and built again, and never end.
Problems CheckLadders(const Properties& balance) {
    using enum QuestType;
    // Ladders with other quest types are passed over.
    constexpr std::array Repeatable = {
        BuildResidentialBuildings, BuildCommercialBuildings, BuildCommunityBuildings, BuildDecorationBuildings,
        BuildingConstruct,         GoldBuildingsBuild,       BuildingUpgrade};
    // For a step of 20 buildings the reward may be worth 2 gold.
    constexpr double MostGoldPerWork = 0.1;
    const GoldWorth worth(balance);
    Problems problems;
    for (const auto& ladder : balance.Get<QuestsManagerProperties>().ongoing.allOngoingQuestProperties) {
        if (std::ranges::count(Repeatable, ladder.questType) > 0 &&
            worth.Get(ladder.autoGeneratedReward) > MostGoldPerWork * ladder.autoGeneratedTargetStep) {
            problems.push_back(fmt::format("{}: Its endless steps pay {} for {} cheap buildings.", ladder.identifier,
                                           ToText(ladder.autoGeneratedReward), ladder.autoGeneratedTargetStep));
        }
    }
    return problems;
}

// The player sees what is on a wheel before paying for it. On the last level most cash is on it, which shops turn into
// gold, and experience comes as gold.
Problems CheckWheels(const Properties& balance) {
    constexpr double VideoFactor = 2;
    const GoldWorth worth(balance);
    const auto& spinner = balance.Get<WheelOfFortuneProperties>();
    const auto& levels = balance.Get<XPLevelsProperties>();
    // Is 0 if shops make no gold, as the brackets then insert an entry; getWorth tests for that
    // before it divides.
    const double cashForGold = GetShopPrices(balance)[Gold];
    const auto getWorth = [&](const Currency& field) {
        // Values are taken at the highest level, where the wheel's amounts are scaled furthest. An
        // experience field is replaced by the reward of the last level, which is then valued like
        // any other win.
        const Currency won =
            field.IsMatchingName(XP) ? levels.GetRewardAtLastLevel() : spinner.Scale(field, levels.GetMaxLevel());
        // Cash goes through the shop price, because GoldWorth knows a currency only from chests.
        // Without a price for gold it falls back to that worth.
        return won.IsMatchingName(Cash) && cashForGold > 0 ? double(won.GetValue()) / cashForGold : worth.Get(won);
    };
    Problems problems;
    // Wheels of the presents event are held to the same limit as the usual ones.
    for (const auto* wheels : {&spinner.streaks, &spinner.presentEventStreaks}) {
        for (const auto& wheel : *wheels) {
            double average = 0;
            for (const Currency& field : wheel) {
                // Each field counts as equally likely, and winnings count double. On a wheel of 8
                // fields with 20 gold on one and nothing on the rest, this makes 20 / 8 * 2 = 5
                // gold a spin, too much for a price of 4. An empty wheel stays at 0.
                average += getWorth(field) / double(wheel.size()) * VideoFactor;
            }
            if (average > double(spinner.premiumPrice.GetValue())) {
                problems.push_back(fmt::format("content/balance/wheel.txt: The wheel {} pays {:.1f} gold a spin.",
                                               ToText(Currencies(wheel)), average));
            }
        }
    }
    return problems;
}

// Keys buy no building for more than gold does, and new deals cost more gold than the cash that the best one saves.
Problems CheckKeyDeals(const Properties& balance) {
    const GoldWorth worth(balance);
    const auto& deals = balance.Get<KeyDealsProperties>();
    Problems problems;
    // The highest cash price among the buildings on offer, taken as the most that a single deal
    // can save.
    std::int64_t mostCash = 0;
    for (const auto* kind : balance.Get<BuildingPropertiesList>().GetBuildings(BuildingAvailability::KeyDeal,
                                                                               BuildingType::AllBuildings)) {
        // The key price is taken at the top of its random range, the worst case for the player,
        // and turned into gold to compare it with the shop.
        if (const Currency most = kind->GetKeyDealCost() * deals.priceModifierRange.maximum;
            worth.Get(most) > double(kind->goldCostAtMax)) {
            problems.push_back(fmt::format("{}: A key deal asks up to {} for it, and the shop {} gold.", kind->baseKey,
                                           ToText(most), kind->goldCostAtMax));
        }
        // Buildings with a price in another currency save no cash and don't count here.
        if (kind->baseConstructionCost.IsMatchingName(Cash)) {
            mostCash = std::max(mostCash, kind->baseConstructionCost.GetValue());
        }
    }
    // If the dearest building costs 50000 cash and gold costs 500, a deal can save 100 gold, so a
    // refresh for less than 100 is reported.
    if (const double gold = double(mostCash) / GetShopPrices(balance)[Gold];
        gold > double(deals.refreshCost.GetValue())) {
        problems.push_back(fmt::format("content/balance/building-shop.txt: New key deals for {} may save cash for "
                                       "{:.0f} gold.",
                                       ToText(deals.refreshCost), gold));
    }
    return problems;
}

Problems CheckVideos(const Properties& balance) {
    Problems problems;
    // Applies the rule in FindHalvingProblems to both sources that shorten waits and adds the
    // source to the text.
    for (const RewardedAdSource source : {RewardedAdSource::Building, RewardedAdSource::Island}) {
        for (const auto& problem : FindHalvingProblems(balance.Get<AdsProperties>().rewardedAds.at(source))) {
            problems.push_back(fmt::format("content/balance/ads.txt: {}: {}", engine::ToText(source), problem));
        }
    }
    return problems;
}

} // namespace

// Gold and shovels start with a worth of 1. A chest is worth the gold it guarantees, and its other
// contents are left out, so the worth is a lower bound. A chest with 30 gold that costs 10 keys
// sets its own worth to 30 and that of a key to 3.
GoldWorth::GoldWorth(const Properties& balance) : _worth{{Gold, 1}, {Shovel, 1}} {
    for (const auto& chest : balance.Get<TreasureChestManagerProperties>().allTreasureChestProperties) {
        const auto gold = double(chest.guaranteedCurrencies.GetValue(Gold));
        _worth[ToCurrencyType(chest.treasureChestType)] = gold;
        // A chest without a cost gives no worth to any key, and this also keeps the division from
        // having 0 below. If several chests cost the same currency, the last one in the list sets
        // its worth.
        if (chest.cost.GetValue() > 0) {
            _worth[chest.cost.ToCurrencyType()] = gold / double(chest.cost.GetValue());
        }
    }
}

double GoldWorth::Get(const Currencies& currencies) const {
    // Currencies without a known worth add nothing. With keys worth 3, a sum of 2 gold and 3 keys
    // gives 11. The start must be 0.0, as an int there would cut off fractions after each step.
    return std::accumulate(_worth.begin(), _worth.end(), 0.0, [&](double sum, const auto& worth) {
        return sum + worth.second * double(currencies.GetValue(worth.first));
    });
}

std::vector<std::string> FindPriceProblems(const Properties& balance) {
    Problems problems;
    // The order here is the order of the problems in the result. The list holds plain function
    // pointers, so a new check needs the same signature.
    for (const auto check :
         {CheckUpgrades, CheckRebuilding, CheckConversions, CheckLadders, CheckWheels, CheckKeyDeals, CheckVideos}) {
        std::ranges::move(check(balance), std::back_inserter(problems));
    }
    return problems;
}

std::vector<std::string> FindHalvingProblems(const RewardedAdsProperties& ads) {
    constexpr int MostInARow = 4;
    constexpr double LeastSeconds = 3600; // for each of them
    // The time must grow with the number: 4 videos need a timespan of at least 14400 seconds and 3
    // need 10800. No videos pass with any timespan that isn't negative, and a negative number is
    // refused.
    if (ads.maxAdsPerTimespan < 0 || ads.maxAdsPerTimespan > MostInARow ||
        ads.timespanDurationSeconds < LeastSeconds * ads.maxAdsPerTimespan) {
        return {"Videos halve waits more than four times in a row, or than once an hour."};
    }
    return {};
}

} // namespace vtl
