/*
 * Checks what a reward holds and how it is read from and written to text and saves. The sources
 * differ in how they take mistakes: an unknown name in the balance throws, a bad token from the
 * server is logged and skipped while the rest is given, and a building missing from the catalogue
 * is left out of a save. Buildings are looked up in the game's own content.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Buildings/IBuildingPropertiesList.h"
#include "Definitions/Properties/Properties.h"
#include "Definitions/Rewards/RewardExtensions.h"
#include "Definitions/Rewards/RewardParser.h"
#include "Definitions/Rewards/RewardStorage.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

using vtl::Currencies;
using vtl::Currency;
using vtl::CurrencyType;
using vtl::Reward;
using vtl::RoadType;
using vtl::ToText;

namespace {

// Has a single pack, yet GetReward gives 7 gold for whatever is asked, so HasProduct alone tells
// what exists.
class Shop : public vtl::IRewardProducts {
public:
    bool HasProduct(vtl::StoreProductCategory category, std::string_view name) const override {
        return category == vtl::StoreProductCategory::StarterPack && name == "small";
    }
    std::optional<Reward> GetReward(vtl::StoreProductCategory, std::string_view) const override {
        return Reward(Currency::GoldCurrency(7));
    }
};

class RewardTest : public testing::Test {
protected:
    std::string FromServer(std::string_view text) const {
        return ToText(vtl::RewardParser::ParseFromServer(text, _buildings, Shop()));
    }
    bool HasLogged(std::string_view text) { return _application.log.Expect(engine::LogType::Error, text); }

    tests::TestApplication _application{{.content = VTL_CONTENT}};
    vtl::Properties _properties{engine::Content(VTL_CONTENT)};
    // Refers into _properties and so has to be declared after it.
    const vtl::BuildingPropertiesList& _buildings = _properties.Get<vtl::BuildingPropertiesList>();
};

TEST_F(RewardTest, HoldsOnlyWhatCanBeGiven) {
    Reward reward({{CurrencyType::Cash, 100}, {CurrencyType::Gold, 0}, {CurrencyType::XP, -5}});
    EXPECT_EQ(ToText(reward), "[Currencies: {[Cash, 100]}]");
    reward.AddCurrency(Currency());
    // 100 - 100 leaves 0, which removes the currency and makes the reward empty again.
    reward.AddCurrency(Currency::CashCurrency(-100));
    EXPECT_TRUE(reward.IsEmpty());
}

TEST_F(RewardTest, TakesAwayTheVeryBuildingsOfAnotherReward) {
    const auto& cottage = *_buildings.GetBuildingProperties("cottage");
    Reward gift(Currency::GoldCurrency(5));
    gift.AddBuilding(cottage);
    gift.AddRoad(RoadType::Path);
    Reward other(Currency::GoldCurrency(8));
    other.AddBuilding(cottage);

    // Gold would be 5 - 8, so it drops out. The cottage stays although both gifts hold one: each
    // AddBuilding makes a building of its own, and only that same one is taken away.
    EXPECT_EQ(ToText(gift - other), "[Buildings: cottage], [Roads: Path]");
    EXPECT_TRUE((gift - gift).IsEmpty());
    EXPECT_EQ(ToText(gift + other), "[Currencies: {[Gold, 13]}], [Buildings: cottage,cottage], [Roads: Path]");
}

TEST_F(RewardTest, ShowsTheRarestBuildingsFirst) {
    Reward reward;
    for (const auto* key : {"cottage", "flowerBed", "castle", "cottage", "bakery"}) {
        reward.AddBuilding(*_buildings.GetBuildingProperties(key));
    }
    std::string order;
    // The digit after each key is the size of its group, so the two cottages have become one
    // entry.
    for (const auto& group : vtl::RewardExtensions::SortBuildings(
             vtl::RewardExtensions::GroupBuildings(reward.GetBuildings(), vtl::BuildingGroupingType::BaseKey))) {
        order += vtl::RewardExtensions::GetKind(group).baseKey + std::to_string(group.size()) + " ";
    }
    EXPECT_EQ(order, "castle1 bakery1 cottage2 flowerBed1 ");
    EXPECT_EQ(vtl::RewardExtensions::SortCurrencies(Currencies::Parse("Cash,1,Ticket,1,Gold,1"))[1],
              Currency::GoldCurrency(1));
}

TEST_F(RewardTest, ReadsWhatItWrites) {
    const auto reward = vtl::RewardParser::ParseFromBalance(Currencies::Parse("Gold,5, cottage ,2,path,3"), _buildings);
    // Spaces go, and so does the count of a road: path,3 comes back as Path,1.
    EXPECT_EQ(vtl::RewardParser::ToBalanceReward(reward), "Gold,5,cottage,2,Path,1");
    EXPECT_EQ(FromServer("REWARD_" + vtl::RewardParser::ToServerReward(reward)), ToText(reward));
    EXPECT_EQ(vtl::RewardParser::ToServerReward(Reward()), "");
    EXPECT_THROW(vtl::RewardParser::ParseFromBalance(Currencies::Parse("Diamonds,5"), _buildings), engine::Error);
}

TEST_F(RewardTest, SurvivesASaveWithoutTheBuildingsThatAreGone) {
    auto reward = vtl::RewardParser::ParseFromBalance(Currencies::Parse("Gold,5,cottage,2,Path,1"), _buildings);
    vtl::StorageDictionary storage;
    storage.Set("Gift", vtl::Serialize(reward));
    EXPECT_EQ(ToText(vtl::GetReward(storage, "Gift", _buildings)), ToText(reward));
    EXPECT_TRUE(vtl::GetReward(storage, "Other", _buildings).IsEmpty());

    // The save keeps buildings by key. A key the catalogue doesn't have is skipped, so one of two
    // is left.
    storage.GetStorageDict("Gift").Set("Buildings", std::vector<std::string>{"castel", "cottage"});
    EXPECT_EQ(vtl::GetReward(storage, "Gift", _buildings).GetBuildings().size(), 1u);
}

TEST_F(RewardTest, ReadsTheTokensOfTheServer) {
    EXPECT_EQ(FromServer("G100,C5000,XP250"), "[Currencies: {[Gold, 100],[Cash, 5000],[XP, 250]}]");
    // Longer prefixes have to win, or SK2 would pass for shovels and CR1 for cash.
    EXPECT_EQ(FromServer("SK2,S3,GK1,CR1"), "[Currencies: {[SilverKey, 2],[Shovel, 3],[GoldKey, 1],[Crane, 1]}]");
    EXPECT_EQ(FromServer("NOADS_FOREVER,G0,G-5"), "[Currencies: {[BigVideoBenefits, 1]}]");
    EXPECT_EQ(FromServer("Bcottage,Rpath,RPath"), "[Buildings: cottage], [Roads: Path,Path]");
    EXPECT_EQ(FromServer("IAP_SP_small"), "[Currencies: {[Gold, 7]}]");
}

TEST_F(RewardTest, GivesTheRestOfAServersGiftWhenAPartIsWrong) {
    // Seven wrong tokens, one of them empty, and a last good one. Within REWARD_ a bar takes the
    // place of the comma, since commas already part the tokens.
    EXPECT_EQ(FromServer("Gabc,,RNone,Bcastel,IAP_S_small,REWARD_Gold|x,REWARD_cottage|999999999,G1"),
              "[Currencies: {[Gold, 1]}]");
    EXPECT_TRUE(HasLogged("Parse error: `abc` is not a long."));
    EXPECT_TRUE(HasLogged("Unrecognized currency type: ''."));
    EXPECT_TRUE(HasLogged("Couldn't find road with name: None."));
    EXPECT_TRUE(HasLogged("Couldn't find building with name: castel."));
    // IAP_S_ asks in another category than IAP_SP_, and there the pack small isn't known.
    EXPECT_TRUE(HasLogged("Couldn't find Shop iap with name: small."));
    EXPECT_TRUE(HasLogged("Failed to parse server reward:\nReward: Gold,x"));
    // One short token must not fill the memory with buildings.
    EXPECT_TRUE(HasLogged("A reward can't hold 999999999 buildings 'cottage'."));
}

TEST_F(RewardTest, ReadsTheGiftsOfPushMessages) {
    // Two of the keys hold gifts, an amount of gold and a building; type adds nothing to the
    // reward.
    const auto reward = vtl::RewardParser::ParseFromFirebaseMessage(
        {{"GiftGold", "50"}, {"BuildingsGift", "cottage"}, {"type", "gift"}}, _buildings);
    EXPECT_EQ(ToText(reward), "[Currencies: {[Gold, 50]}], [Buildings: cottage]");
}

} // namespace
