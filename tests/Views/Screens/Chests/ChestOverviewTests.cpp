/*
 * Shows a wooden chest's overview with many finds and measures whether the cards fit the room that
 * they have.
 */
#include "ScreenSupport/PopupScreen.h"
#include "Support/TestAds.h"
#include "Views/Screens/Chests/TreasureChestPopupContentOverview.h"
#include "Views/World/RewardImages/RewardDistributorView.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

TEST(ChestOverviewTest, AllFindsAreSeenAtOnce) {
    tests::PlayedGame game;
    tests::PopupScreen screen(game);
    tests::TestAds ads;
    auto& overview = *screen.Show("chests/overview").GetComponent<TreasureChestPopupContentOverview>();
    overview.Initialize(ads, game.Get<PopupManager>(), *screen.GetScene().GetComponent<RewardDistributorView>());
    Currencies currencies;
    // Six different currencies give a crowded row of cards; equal ones would add up to a single
    // amount.
    for (const auto type : {CurrencyType::Cash, CurrencyType::Gold, CurrencyType::SilverKey, CurrencyType::GoldKey,
                            CurrencyType::Token, CurrencyType::Shovel}) {
        currencies += Currency(type, 3);
    }
    overview.Show(std::make_shared<TreasureChestRewards>(TreasureChestType::Wooden, Reward(currencies), ads));
    screen.Settle();
    const engine::Rect room = screen.Find<engine::RectTransform>("woodenCards").GetWorldRect();
    const engine::Rect cards = screen.Find<engine::RectTransform>("woodenCards/cards").GetWorldRect();
    // Equal width and an equal left edge together mean that the cards fill the room and stick out
    // on neither side. The rectangles are compared in world units, so any scaling is included.
    EXPECT_NEAR(cards.width, room.width, 0.01f);
    EXPECT_NEAR(cards.x, room.x, 0.01f);
}

} // namespace
} // namespace vtl
