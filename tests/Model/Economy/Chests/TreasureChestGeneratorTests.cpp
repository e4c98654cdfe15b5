/*
 * Checks how the contents of a treasure chest are generated, first with scripted chance and then
 * in bulk with real chance. The small tests write a chest as property text, parse it and name each
 * random value, so that the expected reward can be worked out by hand. The last test opens
 * thousands of the game's own chests, recounts from each reward what its keys must have paid for,
 * and compares how often items came with the odds shown to players. The generator reads the
 * player's level, so tests that depend on it set the level first.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Chests/TreasureChestProperties.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Economy/Chests/TreasureChestGenerator.h"
#include "Storage/Properties/PropertiesFileParser.h"
#include "Storage/Properties/PropertyDictionary.h"
#include "Support/PlayedGame.h"

#include <deque>
#include <gtest/gtest.h>
#include <map>
#include <set>

using namespace vtl;

namespace {

// Leaves lists in their order, takes the first of everything else, and gives the values that the test names.
struct ScriptedChance : IRandomProvider {
    // Choosing the last index keeps each element in its place in a shuffle that swaps from the
    // back. The first float drawn ends that phase, and from then on integer draws give the lowest
    // choice.
    int Range(int min, int max) override { return isShuffling ? max - 1 : min; }
    // The limits are ignored: the scripted value is returned as it stands.
    float Range(float, float) override { return Range(); }
    float Range() override {
        isShuffling = false;
        // Throws when the script has run out, so a test fails if the generator draws more often
        // than expected.
        const float value = values.at(0);
        values.pop_front();
        return value;
    }

    std::deque<float> values;
    bool isShuffling = true;
};

class ChestGeneratorTest : public testing::Test, public tests::PlayedGame {
protected:
    // Only the lines that matter to a test are passed in, and the ones each chest needs are put
    // before them. Together with the throwing at() above, the check for leftover values fixes the
    // exact number of float draws.
    Reward Generate(const std::string& lines, std::deque<float> values) {
        const auto root = PropertiesFileParser::ParsePropertyFileFormat(
            "Silver.unlockLevel=1\nSilver.cost=empty\nSilver.iapBannerType=None\n" + lines);
        ScriptedChance chance;
        chance.values = std::move(values);
        Reward reward = generator.GenerateTreasureChest(TreasureChestProperties(root->GetNested("Silver")), chance);
        EXPECT_TRUE(chance.values.empty());
        return reward;
    }

    // Prefixes each line with the chest and the item's key, so "cost=4" for Crane becomes
    // "Silver.Crane.cost=4". The type completes the name by which the parser tells item kinds
    // apart.
    static std::string Item(const std::string& key, const std::string& type, std::vector<std::string> lines) {
        lines.insert(lines.end(), {"type=treasureChest" + type + "Item", "isEnabled=true", "displayPriority=0"});
        std::string text;
        for (const auto& line : lines) {
            text += fmt::format("Silver.{}.{}\n", key, line);
        }
        return text;
    }
    static std::string Money(const std::string& key, int guaranteed, int max, double rate, bool isFallback = false) {
        return Item(key, "Currency",
                    {fmt::format("guaranteedAmount={}", guaranteed), fmt::format("maxAmount={}", max),
                     fmt::format("conversionRate={}", rate), fmt::format("isFallbackCurrency={}", isFallback)});
    }
    static std::string Chance(const std::string& key, double chance, int cost) {
        return Item(key, "Chance", {fmt::format("chance={}", chance), fmt::format("cost={}", cost)});
    }
    static std::string Buildings(const std::string& key, int guaranteed, int min, int max) {
        return Item(key, "Building",
                    {fmt::format("guaranteedAmount={}", guaranteed), fmt::format("minAmount={}", min),
                     fmt::format("maxAmount={}", max), "maxBuildingUnlockLevelOffset=0",
                     "silverKeyToGoldKeyConversionRate=0.5", "goldKeyToSilverKeyConversionRate=2"});
    }

    // Must stay above the generator, which is built from it.
    const BuildingPropertiesList& buildings = GetSection<BuildingPropertiesList>(*model->GetGame());
    TreasureChestGenerator generator{Get<Balance>(), Get<XPLevel>(), buildings};
};

TEST_F(ChestGeneratorTest, FindsAndDrawsArePaidFromTheKeysAndTheRestBecomesTheFallback) {
    const Reward reward =
        Generate("Silver.value=SilverKey,20\n" + Chance("LevelUp", 0.5, 9) + Chance("Crane", 0.5, 4) +
                     Money("Cash", 50, 500, 100) + Money("XP", 0, 0, 0.5, true) + Money("Present", 7, 0, 1),
                 {0.51f, 0.5f, 0, 0.5f, 1});

    // The crane leaves 16 keys, two times 250 cash cost 2 each, and the last 12 are divided by the rate.
    EXPECT_EQ(reward.GetCurrencies(), (Currencies{{"Cash", 550}, {"Crane", 1}, {"XP", 24}}));
}

// Each value of 0.5 spends half of what is left: 512 + 256 + ... + 1 = 1023 after ten draws. The
// last key stays unspent, as there is no fallback.
TEST_F(ChestGeneratorTest, NeverDrawsMoreThanTenTimes) {
    const Reward reward = Generate("Silver.value=GoldKey,1024\n" + Money("Gold", 0, 0, 1), std::deque(10, 0.5f));

    EXPECT_EQ(reward.GetCurrencies(), Currencies("Gold", 1023));
}

TEST_F(ChestGeneratorTest, NobodyFindsALevelBeyondTheLast) {
    ReachLevel(Get<XPLevel>().GetMaxLevel());

    // The chance is certain and costs nothing, so only the level can rule the item out. As the
    // script is empty, it must be dropped before any roll.
    EXPECT_TRUE(Generate("Silver.value=GoldKey,5\n" + Chance("LevelUp", 1, 0), {}).IsEmpty());
}

TEST_F(ChestGeneratorTest, MinimumBuildingsThatCannotAllBePaidGoBackAndLeaveTheirKeys) {
    const Reward reward =
        Generate("Silver.value=GoldKey,4\n" + Buildings("BuildingRare", 0, 2, 2) + Money("XP", 0, 0, 1, true), {});

    EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "(0/0 missing common buildings, 2/2 missing rare buildings)"));
    EXPECT_FALSE(reward.HasBuildings());
    EXPECT_EQ(reward.GetCurrencies(), Currencies("XP", 4));
}

TEST_F(ChestGeneratorTest, GuaranteedBuildingsAreFreeAndNoneComesTwice) {
    // Asks for 99 with no keys at all. The reward has to end with the list of available buildings
    // instead of repeating any.
    const Reward reward = Generate("Silver.value=SilverKey,0\n" + Buildings("BuildingLandmark", 99, 0, 0), {});

    EXPECT_EQ(reward.GetBuildings().size(), GetTreasureChestBuildings(buildings, BuildingRarity::Legendary).size());
}

// What the keys of a chest have paid for, at the least.
std::int64_t CountKeysSpent(const TreasureChestProperties& chest, const Reward& reward) {
    std::int64_t keys = 0;
    for (const auto& item : chest.chanceItems) {
        keys += reward.GetCurrencies().GetValue(item.key) * item.cost;
    }
    for (const auto& item : chest.buildingItems) {
        int count = 0;
        for (const auto& building : reward.GetBuildings()) {
            const auto& kind = static_cast<const BuildingProperties&>(building->buildingProperties);
            // The counter rises only for buildings of this rarity, and the first guaranteed ones
            // are free: with one guaranteed and three received, the second and third are charged.
            if (kind.rarity == item.GetBuildingRarity() && ++count > item.guaranteedAmount) {
                keys += item.GetBuildingKeyCost(kind, chest.value.Contains(CurrencyType::SilverKey));
            }
        }
        EXPECT_GE(count, item.guaranteedAmount + item.minAmount) << item.key;
        EXPECT_LE(count, item.guaranteedAmount + item.maxAmount) << item.key;
    }
    for (const auto& item : chest.currencyItems) {
        const auto drawn = reward.GetCurrencies().GetValue(item.key) - item.guaranteedAmount;
        EXPECT_TRUE(item.isFallbackCurrency || drawn <= item.maxAmount) << item.key;
        // The fallback is left out because it is made of keys that nothing else used, and its
        // amount has no upper limit.
        if (item.conversionRate > 0 && !item.isFallbackCurrency) {
            keys += Currency::Divide(drawn, item.conversionRate);
        }
    }
    return keys;
}

TEST_F(ChestGeneratorTest, ManyChestsKeepTheirBudgetsAndTheirOddsAndEveryBuildingComes) {
    constexpr int ChestsOfAKindAndLevel = 6250;
    // Every draw is rounded down by itself, but the recount divides the sum: two draws of 250 at a
    // rate of 100 cost 2 + 2 keys and are counted as 5.
    constexpr int RoundedAway = 10; // less than a key with every draw
    const auto& chests = GetSection<TreasureChestManagerProperties>(*model->GetGame()).allTreasureChestProperties;
    // Addresses can stand for kinds because rewards refer to the entries of the shared building
    // list.
    std::set<const AnyBuildingProperties*> seen;
    std::map<std::pair<const TreasureChestProperties*, std::string>, double> odds;

    for (const int level : {14, 20, 30, 40}) {
        ReachLevel(level);
        for (const auto& chest : chests) {
            for (int i = 0; i < ChestsOfAKindAndLevel && !HasFailure(); ++i) {
                const Reward reward = generator.GenerateTreasureChest(chest);
                ASSERT_LE(CountKeysSpent(chest, reward), chest.value.SumValues() + RoundedAway) << ToText(reward);
                std::set<BuildingRarity> rarities;
                for (const auto& building : reward.GetBuildings()) {
                    seen.insert(&building->buildingProperties);
                    rarities.insert(building->buildingProperties.rarity);
                }
                for (const auto& item : chest.visibleItems) {
                    const auto rarity = item.GetBuildingRarity();
                    const bool came = rarity ? rarities.contains(*rarity) : reward.GetCurrencies().Contains(item.key);
                    // Four levels with 6250 chests each make 25000 per kind, so every hit adds 1 /
                    // 25000 and an item that came each time ends at 1. A rarity counts once per
                    // chest, however many of its buildings were inside.
                    odds[{&chest, item.key}] += came ? 0.25 / ChestsOfAKindAndLevel : 0;
                }
            }
        }
    }

    EXPECT_EQ(seen.size(), buildings.GetBuildings(BuildingAvailability::Chest, BuildingType::All).size());
    for (const auto& chest : chests) {
        for (const auto& item : chest.visibleItems) {
            if (item.GetBuildingRarity() || Balance::IsDefaultCurrency(ToCurrencyType(item.key))) {
                // At 25000 chests the standard error is at most about 0.003, so 0.02 leaves ample
                // room for chance. The inner parentheses keep the macro from splitting its
                // arguments at the comma in the braces.
                EXPECT_NEAR((odds[{&chest, item.key}]), item.visibleOdds, 0.02)
                    << engine::ToText(chest.treasureChestType) << "." << item.key;
            }
        }
    }
}

} // namespace
