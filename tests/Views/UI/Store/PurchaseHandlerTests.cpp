/*
 * Plays the part of the platform's store by calling the payment listener directly, and follows
 * each payment through the PurchaseHandler to its reward popup, its confirmation and the callback
 * of its buyer. Payments can come before the handler exists, so the scene is opened by each test
 * at the moment it needs. A consumable such as gold is confirmed when its popup is closed, which
 * is why most tests collect before they look at the callbacks. The list of confirmed transactions
 * and the list of callbacks show what happened and in which order.
 */
#include "Views/UI/Store/PurchaseHandler.h"

#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/SceneObject.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Core/Time/CriticalProcesses.h"
#include "Support/OnlineGame.h"
#include "Support/TestAnalytics.h"
#include "Support/TestPayments.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace vtl;

namespace {

class PurchaseHandlerTest : public testing::Test {
protected:
    using Names = std::vector<std::string>;
    static constexpr auto Gold = "vtl6.shop.gold1", Cranes = "vtl6.crane.crane3", Chest = "vtl6.chest.goldchest";

    PurchaseHandlerTest() {
        // Adds a product to the price points whose reward is a building that can't be resolved,
        // for the test of a payment that can't be granted. The answer must be set before the game
        // starts and asks for it.
        game.server.SetAnswer("/game/v2/vtl6/api.php", game.server.Read("store/defaultpricepoints-android.txt") +
                                                           "x.name = moon\nx.properties = buildings:moon");
        // Runs during Start, so payments is null until then and the listener can be called only
        // afterwards.
        game.addServices = [this](auto&) { payments = &tests::TestPayments::Install(); };
        game.Start();
        payments->listener->OnInitialized();
    }

    // Kept out of the constructor so that a test can let payments arrive while there is no
    // handler. Buy needs it to have run, as handler is null before.
    void OpenScene() {
        handler = &game.app->application.GetScenes().CreateObject("Game").AddComponent<PurchaseHandler>();
        handler->Initialize(*game.model->GetGame());
    }
    void Buy(const std::string& identifier) {
        handler->InitiatePurchase(
            game.GetGameServer().GetIAPStore().FindProduct(identifier), IapSource::IAPShop,
            [this, identifier](const Purchase& paid) { calledBack.push_back(identifier + " " + paid.transactionId); });
    }
    // Delivers a payment whether or not anyone asked for it, always as a consumable. Tests that
    // need another kind or the returned result call the listener themselves.
    void Pay(const std::string& identifier, const std::string& transaction) const {
        payments->listener->ProcessPurchase({identifier, PaymentKind::Consumable, transaction});
    }
    template <class T>
    std::shared_ptr<T> GetTop() const {
        // Null if the top popup is of another type or if there is none.
        return std::dynamic_pointer_cast<T>(game.Get<PopupManager>().GetTopPopupRequest());
    }
    // Closes reward popups from the top down until something else, or nothing, is on top, and
    // returns how many there were. Closing one is what completes its purchase.
    int CollectAll() const {
        int count = 0;
        for (; const auto popup = GetTop<ReceiveRewardPopupRequest>(); ++count) {
            game.Get<PopupManager>().ClosePopup(popup, true);
        }
        return count;
    }
    bool IsBusy() const { return game.Get<CriticalProcesses>().HasCriticalProcess(); }

    tests::OnlineGame game;
    tests::TestPayments* payments = nullptr;
    PurchaseHandler* handler = nullptr;
    Names calledBack;
};

TEST_F(PurchaseHandlerTest, TheBuyerHearsOnceTheGoodsAreCollected) {
    auto& analytics = tests::TestAnalytics::Install();
    OpenScene();
    Buy(Cranes);
    // Refused with an error, because the cranes are still being paid for; the first purchase goes
    // on undisturbed.
    Buy(Gold);
    EXPECT_TRUE(game.Logged(engine::LogType::Error, "Another purchase is still pending"));
    EXPECT_TRUE(IsBusy());

    Pay(Cranes, "t1");
    // The payment alone ends the critical process, but the buyer isn't told until the popup is
    // closed.
    EXPECT_FALSE(IsBusy());
    EXPECT_EQ(calledBack, Names{});
    EXPECT_EQ(CollectAll(), 1);
    EXPECT_EQ(calledBack, Names{"vtl6.crane.crane3 t1"});
    EXPECT_EQ(payments->confirmed, Names{"t1"});
    EXPECT_EQ(analytics.events["crane_purchased"].size(), 3u);
    EXPECT_FALSE(game.Get<PopupManager>().IsShowingPopup());
}

TEST_F(PurchaseHandlerTest, OneThatCantBeGrantedHoldsUpNoOtherAndNoneIsGrantedTwice) {
    // Read before any payment arrives, so that the sum below covers both gold purchases.
    const auto goldBefore = game.Get<Balance>().GetValue(CurrencyType::Gold);
    // All three come before there is a handler and have to wait for it. The first can't become a
    // reward and must not block the two behind it.
    Pay("moon", "t1");
    Pay(Chest, "t2");
    Pay(Gold, "t3");
    OpenScene();
    EXPECT_EQ(payments->confirmed, Names{"t2"}) << "a chest is saved until it is opened";
    Pay(Gold, "t4");
    EXPECT_EQ(CollectAll(), 2);
    // Two payments of 100 each. The waiting t3 must not be granted again when t4 arrives for the
    // same product.
    EXPECT_EQ(game.Get<Balance>().GetValue(CurrencyType::Gold), goldBefore + 200);
    // The popup of t4 lies over that of t3 and is closed first, so it is confirmed first. The
    // payment for moon is missing since nothing was granted for it.
    EXPECT_EQ(payments->confirmed, (Names{"t2", "t4", "t3"}));
    EXPECT_TRUE(game.Logged(engine::LogType::Error, "could not be converted to a valid reward: moon"));
    // Takes out all messages that name the product, not just the one checked above.
    std::erase_if(game.app->log.messages, [](auto& message) { return message.text.find("moon") != std::string::npos; });
}

TEST_F(PurchaseHandlerTest, EachBuyerHearsOfItsOwnPurchaseOnly) {
    // A payment left over from earlier. It is for the same product that is bought next, and
    // collecting it must not be taken for the new purchase.
    Pay(Gold, "old");
    OpenScene();
    Buy(Gold);
    // A deferred purchase waits for approval outside the game. It stops blocking others, so the
    // chest can be bought, but its buyer is remembered until the payment arrives.
    payments->listener->OnPurchaseDeferred(Gold);
    EXPECT_FALSE(IsBusy());
    CollectAll();
    Buy(Chest);
    Pay(Chest, "chest");
    Pay(Gold, "approved");
    CollectAll();
    EXPECT_EQ(calledBack, (Names{"vtl6.chest.goldchest chest", "vtl6.shop.gold1 approved"}));
    Buy(Gold);
    // A subscription calls back at once, without a popup to collect first.
    payments->listener->ProcessPurchase({Gold, PaymentKind::Subscription, "month"});
    EXPECT_EQ(calledBack.back(), "vtl6.shop.gold1 month");
}

TEST_F(PurchaseHandlerTest, ACancelledPurchaseShowsNothingAndADeclinedOneWhy) {
    auto& analytics = tests::TestAnalytics::Install();
    OpenScene();
    Buy(Gold);
    payments->listener->OnPurchaseFailed(Gold, PaymentFailure::UserCancelled, "");
    // The player knows of the cancellation already, so nothing is shown, and the next purchase can
    // start.
    EXPECT_FALSE(game.Get<PopupManager>().IsShowingPopup() || IsBusy());

    Buy(Gold);
    payments->listener->OnPurchaseFailed(Gold, PaymentFailure::PaymentDeclined, "");
    EXPECT_TRUE(game.Logged(engine::LogType::Error, "Failed to purchase vtl6.shop.gold1: PaymentDeclined"));
    EXPECT_EQ(GetTop<GenericPopupRequest>()->GetAnalyticsScreenName(), "purchase_failed");
    EXPECT_EQ(analytics.events["iap_payment_cancelled"].back().Get("iap_payment_error"),
              AnalyticsValue("paymentdeclined"));
    // The failed purchase has dropped its buyer, so a later payment for the same product is
    // granted without calling anyone.
    Pay(Gold, "unasked");
    CollectAll();
    EXPECT_EQ(calledBack, Names{});
}

TEST_F(PurchaseHandlerTest, APassThatWasApprovedWhileTheGameWasClosedIsReportedAsASaleOnce) {
    auto& analytics = tests::TestAnalytics::Install();
    const std::string pass = "vtl6.bigvideobenefits.noads";
    const auto deliver = [&] { return payments->listener->ProcessPurchase({pass, PaymentKind::NonConsumable, "t1"}); };
    // Marks the pass as owned in the list of the store, which must contain it because the result
    // is used unchecked.
    std::ranges::find(payments->products, pass, &PaymentProduct::identifier)->isOwned = true;
    payments->listener->OnInitialized(); // which comes before the payment at every start
    // Without a handler nothing can be granted yet. Pending tells the store to keep the payment
    // open.
    EXPECT_EQ(deliver(), PaymentProcessing::Pending);
    OpenScene();
    EXPECT_EQ(payments->confirmed, Names{"t1"});
    // The same transaction again: it is answered as complete, and the counts below stay at one
    // sale.
    EXPECT_EQ(deliver(), PaymentProcessing::Complete);
    EXPECT_EQ(analytics.events["iap_payment_confirmed"].size(), 1u);
    // Must stop the test on failure, since front() of an empty list is undefined.
    ASSERT_EQ(analytics.events["in_app_purchase"].size(), 1u);
    EXPECT_EQ(analytics.events["in_app_purchase"].front().Get("iap_dollar_price"), AnalyticsValue(7.99));
    EXPECT_EQ(analytics.userProperties["iap_consumed_count"], AnalyticsValue(1));
}

TEST_F(PurchaseHandlerTest, WhatIsOwnedAlreadyCanBeRestored) {
    const std::string pass = "vtl6.bigvideobenefits.noads";
    OpenScene();
    Buy(pass);
    payments->listener->ProcessPurchase({pass, PaymentKind::NonConsumable, "t1"});
    // The pass calls back without CollectAll, unlike gold.
    EXPECT_EQ(calledBack, Names{pass + " t1"});

    Buy(pass);
    // Buying what is owned opens a popup whose right button restores purchases. The action is
    // copied, because after the first call another popup is on top and it is needed a second time.
    const auto restore = GetTop<GenericPopupRequest>()->GetRightButton()->action;
    restore();
    EXPECT_EQ(GetTop<GenericPopupRequest>()->GetAnalyticsScreenName(), "restore_purchases_success");
    payments->canRestore = false;
    restore();
    EXPECT_EQ(GetTop<GenericPopupRequest>()->GetAnalyticsScreenName(), "restore_purchases_failed");
    EXPECT_EQ(game.Get<PopupManager>().GetOpenedPopupRequests().size(), 4u) << "with the pass, and no spinner";
}

} // namespace
