/*
 * Shows store and event views on a test screen and checks their texts, their visibility and the
 * purchases they start. Products come from the test payments and pass through the IAPStore to the
 * buttons, and a tap goes back through the PurchaseHandler to the list of initiated purchases.
 * Events are put into the live ops manager, and the views react to their changes without being set
 * up again. The store stays unready until StartStore is called, so a test can look at a button
 * before and after.
 */
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/Sales/AnnouncementLiveOpsEvent.h"
#include "Model/Services/Store/IAPWatcher.h"
#include "ScreenSupport/PopupScreen.h"
#include "Support/TestPayments.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"
#include "Views/UI/Store/IAPButtons.h"
#include "Views/UI/Store/PurchaseHandler.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class StoreViewsTest : public testing::Test {
protected:
    using Names = std::vector<std::string>;

    StoreViewsTest() {
        // Started here, but the store has no products to offer until the payments report that they
        // are ready.
        game.Get<RoutineRunner>().StartRoutine(store.SyncWithServer());
        handler.Initialize(*game.model->GetGame());
        game.Get<TutorialIntermediary>().SetInitialTutorialFinished(true);
    }

    // Gives each product a price text from its number, 2.99 becoming "$2.99", and then reports the
    // payments as ready. The texts come first so that they are in place when the store hears of
    // it.
    void StartStore() const {
        for (auto& product : payments.products) {
            product.formattedPrice = "$" + engine::ToText(product.price);
        }
        payments.listener->OnInitialized();
    }
    // Adds an event that starts now and ends after the given minutes, and hands it back so the
    // test can move its end. A half minute on top, as in 90.5, keeps the shown minutes from
    // dropping while the test runs.
    std::shared_ptr<LiveOpsEvent> Announce(std::int64_t id, double minutes) const {
        const auto now = AntiCheatDateTime::GetUtcNow();
        auto event = std::make_shared<AnnouncementLiveOpsEvent>(LiveOpsEventSchedule{id, now, now.AddMinutes(minutes)},
                                                                game.Get<LiveOpsEventDependencies>());
        game.Get<LiveOps>().GetLiveOpsEventsManager().AddLiveOpsEvent(event);
        return event;
    }

    // The order of these members matters: the screen is built on the game, and the handler is
    // added to the scene of the screen.
    tests::PlayedGame game;
    tests::PopupScreen screen{game, "phone"};
    tests::TestPayments& payments = tests::TestPayments::Install();
    IAPStore& store = game.model->GetForever().GetGameServer().GetIAPStore();
    PurchaseHandler& handler = screen.GetScene().AddComponent<PurchaseHandler>();
};

TEST_F(StoreViewsTest, ABuyButtonWaitsForItsProductAndForItsCondition) {
    // Both are captured by reference, so changing them later changes what the watcher and the
    // button see.
    bool isOffered = false, isAllowed = false;
    IAPWatcher watcher(store,
                       [&](auto& product) { return isOffered && product.GetIdentity().gameProductName == "crane1"; });
    auto& button = screen.Show("store/buy-button");
    button.GetComponent<IAPButton>()->Initialize(handler, watcher, IapSource::IAPShop, {}, [&] { return isAllowed; });
    EXPECT_EQ(button.GetComponentInChildren<VTLText>()->GetText(), "Loading...");
    EXPECT_FALSE(button.GetComponent<VTLButton>()->IsInteractable());

    isOffered = true;
    StartStore();
    screen.Settle();
    EXPECT_EQ(screen.GetText("buyButton"), "$2.99");
    screen.Tap("buyButton");
    // The price is shown by now, but the condition is still false and the tap starts nothing.
    EXPECT_EQ(payments.initiated, Names{});
    isAllowed = true;
    // The condition is asked again at the tap, so the button needs no new set-up.
    screen.Tap("buyButton");
    EXPECT_EQ(payments.initiated, Names{"vtl6.crane.crane1"});
}

TEST_F(StoreViewsTest, ASaleIsShownOnlyIfItIsCheaper) {
    StartStore();
    auto& button = *screen.Show("store/sale-button").GetComponent<IAPSaleButton>();
    // Sets up the same button anew for each pair and returns its price, with " on sale" added if
    // the old price is visible. Nothing may remain from the pair before.
    const auto offer = [&](std::string_view normal, std::string_view sale, bool isOnSale) {
        button.Initialize(handler, store.FindProduct(normal), store.FindProduct(sale), isOnSale, IapSource::IAPShop);
        screen.Settle();
        return screen.GetText("buyButton") + (screen.IsShown("buyButton/oldPrice") ? " on sale" : "");
    };
    // Marked as a sale, yet without an old price, because the sale product isn't cheaper.
    EXPECT_EQ(offer("vtl6.shop.gold1", "vtl6.shopsale.gold1", true), "$1.99");
    EXPECT_EQ(offer("vtl6.chest.goldchest", "vtl6.chestsale.goldchest", false), "$4.99");
    // Without a normal product there is nothing to compare with, so the sale price stands alone.
    EXPECT_EQ(offer("none", "vtl6.chestsale.goldchest", true), "$2.99");
    EXPECT_EQ(offer("vtl6.chest.goldchest", "vtl6.chestsale.goldchest", true), "$2.99 on sale");
    // 2.99 instead of 4.99 saves 40.08 percent, shown as 40.
    EXPECT_EQ(screen.GetText("buyButton/saleBadge"), "-40%");
    screen.ExpectPicture("sale-button");
    screen.Tap("buyButton");
    EXPECT_EQ(payments.initiated, Names{"vtl6.chestsale.goldchest"});
}

TEST_F(StoreViewsTest, ACountdownFollowsTheEndOfItsLatestEvent) {
    auto& timer = *screen.Show("liveops/timer").GetComponent<LiveOpsEventTimerView>();
    const auto first = Announce(1, 10), second = Announce(2, 90.5);
    timer.Initialize(first);
    // Replaces the first event, whose later change must no longer reach the timer: it moves by a
    // day and the text still shows the 90 minutes of the second.
    timer.Initialize(second);
    first->UpdateEndTime(first->GetEndDateTime().AddDays(1));
    EXPECT_EQ(screen.GetText("eventTimer"), "1h 30m");
    second->UpdateEndTime(second->GetEndDateTime().AddHours(1));
    EXPECT_EQ(screen.GetText("eventTimer"), "2h 30m");
    // Keeps the event from ending when its time runs out, so that its end can be moved into the
    // future again and the timer comes back.
    second->BlockEnding();
    second->UpdateEndTime(AntiCheatDateTime::GetUtcNow());
    EXPECT_FALSE(screen.IsShown("eventTimer"));
    second->UpdateEndTime(AntiCheatDateTime::GetUtcNow().AddHours(1));
    EXPECT_TRUE(screen.IsShown("eventTimer"));
    // With false the timer hides although the event has an hour left.
    timer.TryInitialize(second, false);
    EXPECT_FALSE(screen.IsShown("eventTimer"));
}

TEST_F(StoreViewsTest, AnElementIsThereWhileItsQueryHasAnEvent) {
    auto& element = *screen.Show("hud/currency-bar").GetComponent<LiveOpsEventUIElement>();
    element.Initialize(game.Get<LiveOps>().GetLiveOpsEventQueryManager().GetQuery(LiveOpsEventType::Announcement));
    // Showing the element isn't enough for its banner, which also needs an event in the query.
    element.Show();
    EXPECT_FALSE(screen.IsShown("currencyBar/saleBanner"));
    const auto event = Announce(1, 90.5);
    // The same 90.5 minutes that the timer view shows as "1h 30m" are cut to whole hours here.
    EXPECT_EQ(screen.GetText("currencyBar/saleBanner/timeLeft"), "1h");
    event->End();
    EXPECT_FALSE(screen.IsShown("currencyBar/saleBanner"));
}

} // namespace
