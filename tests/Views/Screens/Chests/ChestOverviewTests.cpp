#include "Engine/Interface/ScrollRect.h"
#include "Support/PopupScreen.h"
#include "Support/TestAds.h"
#include "Views/Screens/Chests/TreasureChestPopupContentOverview.h"
#include "Views/World/RewardImages/RewardDistributorView.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

TEST(ChestOverviewTest, ALongListBeginsAtItsStart) {
    tests::PlayedGame game;
    tests::PopupScreen screen(game);
    tests::TestAds ads;
    auto& overview = *screen.Show("chests/overview").GetComponent<TreasureChestPopupContentOverview>();
    overview.Initialize(ads, game.Get<PopupManager>(), *screen.GetScene().GetComponent<RewardDistributorView>());
    Currencies currencies;
    for (const auto type : {CurrencyType::Cash, CurrencyType::Gold, CurrencyType::SilverKey, CurrencyType::GoldKey,
                            CurrencyType::Token, CurrencyType::Shovel}) {
        currencies += Currency(type, 3);
    }
    overview.Show(std::make_shared<TreasureChestRewards>(TreasureChestType::Wooden, Reward(currencies), ads));
    screen.Settle();
    const auto& cards = screen.Find<engine::ScrollRect>("woodenCards");
    ASSERT_GT(cards.GetContent().GetSize().x, cards.GetViewport().GetSize().x);
    EXPECT_NEAR(cards.GetNormalizedPosition().x, 0, 0.001f);
}

} // namespace
} // namespace vtl
