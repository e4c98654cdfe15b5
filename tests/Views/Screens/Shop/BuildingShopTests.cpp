/*
 * Checks the building shop on two levels: the list of items that the model side computes, and the
 * popup with its tabs and cards that is built from it. The fixture turns the list into a short
 * text, so that order, locks and levels can be compared in one go. Other tests open the popup,
 * select tabs and scroll to cards, and then look at what counts as new or viewed, at prices during
 * a sale and at the currency bars. One test starts a game of its own, since the store's products
 * have to be served before the start.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Model/Core/Analytics/ScreenView.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Features/KeyDeals/KeyDealsManager.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Support/OnlineGame.h"
#include "Views/Screens/BuildingShop/BuildingShopItems.h"
#include "Views/Screens/BuildingShop/BuildingShopPopup.h"
#include "Views/Screens/Shop/ShopScreenTest.h"

namespace vtl {
namespace {

class BuildingShopTest : public tests::ShopScreenTest {
protected:
    // "cottage beachHut@3": what is locked has its level, or a ? for shovels.
    std::string List(BuildingShopTabs tab, std::size_t count, SurfaceType grounds = SurfaceType::None) const {
        auto items = ListShopBuildings(*game->model->GetGame(), ToBuildingTypes(tab), grounds);
        // The minimum keeps the call from growing the list, which would append empty items. The
        // list for water and snow below asks for 9 and gets 7, so it stays at 7.
        items.resize(std::min(count, items.size()));
        std::string text;
        for (const ShopItem& item : items) {
            const auto type = item.unlockStatus.unlockStatusType;
            text += (text.empty() ? "" : " ") + item.building->baseKey +
                    (type == BuildingUnlockStatusType::LevelLocked ? "@" + std::to_string(item.unlockStatus.unlockLevel)
                     : type == BuildingUnlockStatusType::Unlocked  ? ""
                                                                   : "?");
        }
        return text;
    }
};

TEST_F(BuildingShopTest, WhatCanBeBoughtComesFirstThenWhatTheNextLevelsBring) {
    game->ReachLevel(3);
    // At level 3 the two homes that can be bought lead, and the locked ones follow by rising
    // level: 5, 7, 7, 9.
    EXPECT_EQ(List(BuildingShopTabs::Residential, 6),
              "cottage beachHut blueCottage@5 bungalow@7 snailHouse@7 farmhouse@9");
    EXPECT_EQ(ListShopBuildings(*game->model->GetGame(), BuildingType::Residential, SurfaceType::None)[0].nextLevel, 4);
    // Grounds can be combined as flags. They narrow the list, so the cottage is gone, but the
    // order by level is kept.
    EXPECT_EQ(List(BuildingShopTabs::Residential, 9, SurfaceType::Water | SurfaceType::Snow),
              "blueCottage@5 rowHouses@11 bridgeHouse@15 townhouse@17 houseboat@19 chalet@25 apartmentBlock@29");
}

TEST(BuildingShopItemsTest, WhatAnOfferSellsCostsMoneyAndComesLastAndOfSuchStationsOnlyTheFirstIsNew) {
    tests::OnlineGame game;
    // The two stations are appended to the regular products, so that what the store sells anyway
    // stays in the list.
    std::string products = game.server.Read("store/defaultpricepoints-android.txt");
    for (const auto* kind : {"villageStation", "townStation"}) {
        // The kind fills every placeholder, which gives lines such as "villageStation.dollar = 1"
        // and a product that contains one building of the same name.
        products += fmt::format("{0}.name = {0}\n{0}.dollar = 1\n{0}.available = true\n"
                                "{0}.game_category = BuildingOffer\n{0}.properties = buildings:{0}\n",
                                kind);
    }
    // Has to be set before the game starts, so that the answer is ready when the store asks for
    // its products.
    game.server.SetAnswer("/game/v2/vtl6/api.php", products);
    game.Start();
    game.Get<Balance>().EarnCurrencies(Currency::XPCurrency(100'000), CurrenciesEarnedReason::Quest,
                                       GameContext::Default); // until then they are locked like all others

    std::string cards;
    for (const ShopItem& item :
         ListShopBuildings(*game.model->GetGame(), BuildingType::TrainStation, SurfaceType::None)) {
        // A "$" stands for a card that is sold through the store and a "!" for one marked as new.
        cards += item.building->baseKey + (item.unlockStatus.storeProduct ? "$" : "") + (item.isNew ? "! " : " ");
    }
    // The two stations without a store product come first. Of the two added above, villageStation
    // is new and townStation, which follows it, is not.
    EXPECT_EQ(cards, "parkStation! grandStation! crystalStation$ steamStation$! villageStation$! townStation$ ");
}

TEST_F(BuildingShopTest, EveryBuildingForSaleHasATabAndACardThatOpens) {
    // The top level is needed so that no building is held back by its level.
    game->ReachLevel(Get<XPLevel>().GetMaxLevel());
    auto& shop = Open<BuildingShopPopup>();
    std::size_t listed = 0;
    for (const auto tab :
         {BuildingShopTabs::Residential, BuildingShopTabs::Commercial, BuildingShopTabs::Community,
          BuildingShopTabs::Decorations, BuildingShopTabs::RareDecorations, BuildingShopTabs::Trains}) {
        // The tab is really selected, not just read, because the last check expects that its
        // buildings no longer count as new.
        screen.Find<TabController>("tabs").SelectTab(tab);
        auto& content = *shop.GetShopContent<BuildingShopPopupBuildingContent>(tab);
        for (const ShopItem& item : content.GetItems()) {
            // Scrolling gives the card of the building, or null if there is none, so this proves
            // that the item can be displayed.
            ASSERT_TRUE(content.ScrollToBuilding(*item.building)) << item.building->baseKey;
            ++listed;
        }
    }
    const auto& buildings = GetSection<BuildingPropertiesList>(*game->model->GetGame());
    // The tabs together must hold as many buildings as the definitions offer in the shop. A
    // building that fits no tab would make the sum too small.
    EXPECT_EQ(listed, buildings.GetBuildings(BuildingAvailability::Shop, BuildingType::AllBuildings).size());
    EXPECT_EQ(Get<BuildingsManager>().GetNewBuildingCount(BuildingType::AllBuildings), 0);
}

TEST_F(BuildingShopTest, ItOpensOnTheLastTabAndNeverOnOneThatIsLocked) {
    // Key deals are still locked at the level the game starts with, so the request falls back to
    // the homes.
    auto& shop = Open<BuildingShopPopup>(BuildingShopTabs::KeyDeals);
    EXPECT_EQ(shop.GetLastOpenedTab(), BuildingShopTabs::Residential);
    screen.Tap("communityTab");
    EXPECT_EQ(ScreenView::GetScreenBreadcrumbTrail().back(), "building_shop_Community");
    screen.PressBack();

    game->ReachLevel(10);
    Open<BuildingShopPopup>();
    // The reference comes from the first opening: the popup object is kept when it closes and is
    // used again, and with it the tab it was left on.
    EXPECT_EQ(shop.GetLastOpenedTab(), BuildingShopTabs::Community);
    EXPECT_TRUE(screen.IsShown("craneBar"));
    // The bar on top follows the tab, so cranes give way to gold keys. Looking at the deals also
    // settles their call for attention.
    screen.Tap("keyDealsTab");
    EXPECT_TRUE(screen.IsShown("goldKeyBar"));
    EXPECT_FALSE(screen.IsShown("craneBar"));
    EXPECT_FALSE(Get<KeyDealsManager>().RequiresAttention());
}

TEST_F(BuildingShopTest, OnTheMapOnlyDealsAndTrainsHaveTabs) {
    game->ReachLevel(10);
    // Leaving the island leads to the map, where there is no ground for homes and the tabs for
    // them are hidden.
    Get<IslandsManager>().CloseCurrentIsland();
    EXPECT_EQ(Open<BuildingShopPopup>(BuildingShopTabs::Trains).GetLastOpenedTab(), BuildingShopTabs::Trains);
    EXPECT_FALSE(screen.IsShown("homesTab"));
    EXPECT_TRUE(screen.IsShown("keyDealsTab"));
}

TEST_F(BuildingShopTest, ACardIsNewOnceAndALockedOneDoesNothing) {
    auto& shop = Open<BuildingShopPopup>();
    EXPECT_TRUE(screen.IsShown("homes/item/newBanner"));
    // The villa is still locked at this level. A click on its card must neither open a popup over
    // the shop nor record the villa as viewed.
    shop.GetShopContent<BuildingShopPopupBuildingContent>(BuildingShopTabs::Residential)
        ->ScrollToBuilding(GetKind("villa"))
        ->OnItemClicked();
    EXPECT_EQ(screen.GetView().GetTopPopup(), &shop);
    EXPECT_FALSE(Get<BuildingsManager>().HasViewedShopBuilding(GetKind("villa")));

    screen.PressBack();
    // Being shown in the open tab is enough for a card to lose its mark; nothing had to be
    // clicked.
    EXPECT_EQ(Get<BuildingsManager>().GetNewBuildingCount(BuildingType::Residential), 0);
    EXPECT_GT(Get<BuildingsManager>().GetNewBuildingCount(BuildingType::Commercial), 0) << "That tab wasn't opened.";
    Open<BuildingShopPopup>();
    EXPECT_FALSE(ListShopBuildings(*game->model->GetGame(), BuildingType::Residential, SurfaceType::None)[0].isNew);
}

TEST_F(BuildingShopTest, ATabsBadgeCountsTheCardsThatAreMarkedAsNew) {
    int news = 0;
    for (int level = 1; level <= 24; ++level) {
        game->ReachLevel(level);
        for (const auto tab : {BuildingShopTabs::Residential, BuildingShopTabs::Commercial, BuildingShopTabs::Community,
                               BuildingShopTabs::Decorations, BuildingShopTabs::RareDecorations}) {
            // The badge and the marks are computed in different places, the manager and the list
            // of items, so they are compared at each level and for each tab.
            const auto items = ListShopBuildings(*game->model->GetGame(), ToBuildingTypes(tab), SurfaceType::None);
            const auto marked = std::ranges::count(items, true, &ShopItem::isNew);
            EXPECT_EQ(Get<BuildingsManager>().GetNewBuildingCount(ToBuildingTypes(tab)), marked) << level;
            news += int(marked);
        }
    }
    // Guards against a hollow success: if nothing were ever new, both sides would be 0 and agree
    // everywhere. Over 24 levels there must be more than one mark per level on average.
    EXPECT_GT(news, 24);
}

TEST_F(BuildingShopTest, ACardThatComesBackShowsItsFiguresOnceAndOnlyIfItIsUnlocked) {
    // Opens the shop, counts the figures on the card of the blue cottage and closes the shop
    // again, so that each call makes the card come back.
    const auto countBadges = [&] {
        auto* content =
            Open<BuildingShopPopup>().GetShopContent<BuildingShopPopupBuildingContent>(BuildingShopTabs::Residential);
        const auto& card = *content->ScrollToBuilding(GetKind("blueCottage"));
        const auto count = card.GetPropertiesTutorialMask().GetObject().GetChildren().size();
        screen.PressBack();
        return count;
    };
    EXPECT_EQ(countBadges(), 0u);
    // Level 5 is the one that unlocks the blue cottage; before it the card shows no figures.
    game->ReachLevel(5);
    const auto unlocked = countBadges();
    EXPECT_GT(unlocked, 0u);
    // If a returning card kept its old figures and added new ones, a count of 3 would become 6
    // here.
    EXPECT_EQ(countBadges(), unlocked);
}

TEST_F(BuildingShopTest, ASaleShowsWhileItLasts) {
    Open<BuildingShopPopup>();
    // The popup and the card are looked up afresh on each call, so the price is that of the card
    // as it stands now, even if the shop has rebuilt its cards.
    const auto price = [&] {
        auto& shop = dynamic_cast<BuildingShopPopup&>(*screen.GetView().GetTopPopup());
        auto* card = shop.GetShopContent<BuildingShopPopupBuildingContent>(BuildingShopTabs::Residential)
                         ->ScrollToBuilding(GetKind("cottage"));
        return card->GetObject().Find("buyButton")->GetComponent<CurrencyView>()->GetAmount();
    };
    StartEvent(R"("event_type": "BuildingSaleEvent", "building_type": "residential", "building_cost_type": "Cash",
                  "discount_type": "PurchasePrice", "discount_multiplier": 0.5)");
    // Half of the 80 that the cottage costs without the sale.
    EXPECT_EQ(price(), 40);
    EXPECT_TRUE(screen.IsShown("header/sale"));
    EXPECT_TRUE(screen.IsShown("homesTab/saleBadge"));
    // The sale covers homes alone, so the tab of the shops must carry no badge.
    EXPECT_FALSE(screen.IsShown("shopsTab/saleBadge"));

    // Long enough to outlast the sale. The popup stays open throughout and has to return to the
    // full price by itself.
    Skip(3700);
    screen.Settle();
    EXPECT_EQ(price(), 80);
    EXPECT_FALSE(screen.IsShown("header/sale"));
}

TEST_F(BuildingShopTest, ShovelsUnlockTheRareDecorationsOneAfterTheOther) {
    game->ReachLevel(20);
    Open<BuildingShopPopup>(BuildingShopTabs::RareDecorations);
    EXPECT_EQ(List(BuildingShopTabs::RareDecorations, 2), "snowman? giantTeapot?");
    EXPECT_EQ(screen.GetText("rareDecorations/item/progressBar"), "0/5");
    // Earned while the popup is open, so the bar has to follow the balance without being opened
    // again.
    Earn(Currency::ShovelCurrency(4));
    EXPECT_EQ(screen.GetText("rareDecorations/item/progressBar"), "4/5");
    EXPECT_FALSE(screen.IsShown("rareDecorations/item/unlockButton"));

    Earn(Currency::ShovelCurrency(3));
    screen.Settle();
    screen.Tap("rareDecorations/item/unlockButton");
    EXPECT_EQ(List(BuildingShopTabs::RareDecorations, 2), "snowman giantTeapot?");
    // 4 and 3 shovels make 7, unlocking takes 5, and 2 are left. That is too few for the teapot,
    // which stays locked.
    EXPECT_EQ(Has(CurrencyType::Shovel), 2);
}

} // namespace
} // namespace vtl
