/*
 * Plays the payment service against the store: the tests call the listener as the service would
 * and watch what is announced, saved and confirmed. A payment is first announced as bought, then
 * marked as consumed when its goods are handed out, and confirmed to the service only after a
 * successful save. Until then the service may deliver it again, and the transaction id keeps it
 * from counting twice.
 */
#include "Model/Services/Store/IAPStore.h"

#include "Model/Core/Rewards/GrantedTransactions.h"
#include "Model/Services/Store/IAPWatcher.h"
#include "Support/OnlineGame.h"
#include "Support/TestAnalytics.h"
#include "Support/TestFiles.h"
#include "Support/TestPayments.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class IAPStoreTest : public testing::Test {
protected:
    using Ids = std::vector<std::string>;

    IAPStoreTest() {
        // The hook has to be set before the first Start, which runs it and so fills in payments.
        game.addServices = [this](auto&) { payments = &tests::TestPayments::Install(); };
        Start();
    }

    // A start builds the game anew, so the store is fetched and the handlers are subscribed again.
    // The lists of bought and failed purchases are not emptied and run on over restarts.
    void Start() {
        game.Start();
        store = &game.GetGameServer().GetIAPStore();
        store->PurchaseSuccessEvent.Subscribe([this](const Purchase& paid) { bought.push_back(paid.transactionId); });
        store->PurchaseFailedEvent.Subscribe([this](auto*, auto reason) { failures.push_back(reason); });
    }
    PaymentProcessing PayGold(const std::string& transaction) const {
        return payments->listener->ProcessPurchase({"vtl6.shop.gold1", PaymentKind::Consumable, transaction});
    }
    void Save() const { game.model->GetStorageController().Save(SaveContext::ForceSave); }

    tests::OnlineGame game;
    tests::TestPayments* payments = nullptr;
    IAPStore* store = nullptr;
    Ids bought;
    std::vector<IAPStorePurchaseFailedError> failures;
};

TEST_F(IAPStoreTest, APurchaseIsConfirmedOnlyOnceItsGoodsAreSaved) {
    payments->listener->OnInitialized();
    store->InitiatePurchase(store->FindProduct("vtl6.shop.gold1"), IapSource::IAPShop);
    game.Wait(0);
    EXPECT_EQ(game.server.TakeRequests("/game/v2/vtl6/api.php").back().GetField("item"), "vtl6.shop.gold1");
    EXPECT_EQ(PayGold("t1"), PaymentProcessing::Pending);
    // The second delivery of t1 is answered like the first but not announced, so bought holds it
    // once.
    EXPECT_EQ(PayGold("t1"), PaymentProcessing::Pending);
    ASSERT_EQ(bought, Ids{"t1"});
    EXPECT_EQ(store->GetUnconsumedPurchases().front().source, IapSource::IAPShop);
    EXPECT_TRUE(game.model->GetDevice().GetUser().IsPayingUser());

    store->MarkPurchaseAsConsumed(store->GetUnconsumedPurchases().front());
    // Handing out the goods isn't enough: as long as they aren't saved they could still be lost,
    // so the payment stays pending.
    EXPECT_EQ(PayGold("t1"), PaymentProcessing::Pending);
    // With a full disk the save can't succeed, and the confirmation has to wait for the next one
    // that does.
    tests::TestFiles::Get().SetDiskFull(true);
    Save();
    game.app->log.messages.clear();
    EXPECT_EQ(payments->confirmed, Ids{});

    tests::TestFiles::Get().SetDiskFull(false);
    Save();
    EXPECT_EQ(payments->confirmed, Ids{"t1"});

    Start(); // the confirmation never reached the service
    payments->listener->OnInitialized();
    // The id was saved with the goods, so the repeated payment is completed at once and not
    // announced again.
    EXPECT_EQ(PayGold("t1"), PaymentProcessing::Complete);
    EXPECT_EQ(bought, Ids{"t1"});
}

TEST_F(IAPStoreTest, WhatComesAlongToAnotherCityIsNoNewRevenue) {
    auto& analytics = tests::TestAnalytics::Install();
    payments->isTestStore = false;
    payments->listener->OnInitialized();
    payments->listener->ProcessPurchase({"vtl6.shop.gold1", PaymentKind::Consumable, "t1", "order"});
    // Each round hands out the purchase, saves, and replaces the city with one from the cloud,
    // where the same purchase waits to be handed out again. The revenue event must still be sent
    // only once.
    for (const int city : {1, 2}) {
        ASSERT_EQ(store->GetUnconsumedPurchases().size(), 1u) << city;
        store->MarkPurchaseAsConsumed(store->GetUnconsumedPurchases().front());
        Save();
        EXPECT_EQ(payments->confirmed.front(), "t1");
        ASSERT_TRUE(game.model->StartGameFromCloud(StorageController::ReadCloudStorage("")));
    }
    EXPECT_EQ(analytics.events["iap_payment_confirmed"].size(), 1u);
}

TEST_F(IAPStoreTest, WhatIsHandedOutCountsWhoeverHasSignedInMeanwhile) {
    payments->listener->OnInitialized();
    PayGold("t1");
    game.Get<GrantedTransactions>().SetPlayer("Alex's account", "Alex", "Alex's account");
    store->MarkPurchaseAsConsumed(store->GetUnconsumedPurchases().front());
    Save();
    ASSERT_TRUE(game.model->StartGameFromCloud(StorageController::ReadCloudStorage("")));
    auto& granted = game.Get<GrantedTransactions>();
    granted.SetPlayer("Alex's account", "Alex", "Alex's account");
    ASSERT_EQ(store->GetUnconsumedPurchases().size(), 1u);
    // A copy is needed, since the store's list is empty once the second player is signed in.
    const Purchase inItsBox = store->GetUnconsumedPurchases().front();
    granted.SetPlayer("Robin's account", "Robin", "Robin's account");
    EXPECT_TRUE(store->GetUnconsumedPurchases().empty());
    // The purchase is no longer listed for this player, yet marking it still records the
    // transaction as granted.
    store->MarkPurchaseAsConsumed(inItsBox);
    EXPECT_TRUE(granted.Contains("t1"));
}

TEST_F(IAPStoreTest, WhatAnOlderGameLeftAtTheServiceComesAlongToo) {
    payments->listener->OnInitialized();
    PayGold("t1");
    store->MarkPurchaseAsConsumed(store->GetUnconsumedPurchases().front());
    StorageDictionary(game.model->GetStorageController().GetPurchaseRoot()).Remove("Unsettled"); // it noted nothing
    Start();
    payments->listener->OnInitialized();
    // The payment is known as granted and completes at once, but this delivery also notes it anew,
    // which lets it come along to the next city.
    EXPECT_EQ(PayGold("t1"), PaymentProcessing::Complete);
    ASSERT_TRUE(game.model->StartGameFromCloud(StorageController::ReadCloudStorage("")));
    EXPECT_EQ(store->GetUnconsumedPurchases().size(), 1u);
}

TEST_F(IAPStoreTest, APaymentThatComesBeforeTheStoreIsReadyWaitsForIt) {
    auto& analytics = tests::TestAnalytics::Install();
    store->InitiatePurchase(store->FindProduct("vtl6.shop.gold1"), IapSource::IAPShop);
    // The attempt fails because the service hasn't reported ready, though analytics still counts
    // it as begun.
    EXPECT_EQ(failures, std::vector{IAPStorePurchaseFailedError::StoreLoadingError});
    EXPECT_EQ(analytics.events["iap_payment_initated"].size(), 1u);

    PayGold("early");
    EXPECT_EQ(bought, Ids{});
    payments->listener->OnInitialized();
    EXPECT_EQ(bought, Ids{"early"});
}

TEST_F(IAPStoreTest, WhoOwnsOneProductOfAGroupCantBuyAnother) {
    int heard = 0;
    const NonConsumableIAPPurchaseListener listener(
        *store, ProductsNamed(StoreProductCategory::BigVideoBenefits, "noAds"), [&] { ++heard; });
    payments->listener->OnInitialized();
    const PaymentTransaction pass{"vtl6.bigvideobenefits.noads", PaymentKind::NonConsumable, "pass"};
    EXPECT_EQ(payments->listener->ProcessPurchase(pass), PaymentProcessing::Pending);
    EXPECT_EQ(payments->listener->ProcessPurchase(pass), PaymentProcessing::Pending);
    EXPECT_EQ(bought, Ids{"pass"});
    EXPECT_EQ(heard, 1);

    // This is a different product of the same group, and owning the first blocks it before the
    // payment service is asked.
    store->InitiatePurchase(store->FindProduct("vtl6.bigvideobenefits.noadssale"), IapSource::NoAdsOffer);
    EXPECT_EQ(failures, std::vector{IAPStorePurchaseFailedError::AlreadyPurchased});
    EXPECT_EQ(payments->initiated, Ids{});
}

TEST_F(IAPStoreTest, AServiceThatFailsToStartSellsAndRestoresNothing) {
    payments->listener->OnInitializeFailed(PaymentStartFailure::AppNotKnown, "Who?");
    EXPECT_EQ(store->GetLoadingState(), IAPStoreState::AppNotKnown);
    EXPECT_TRUE(game.Logged(engine::LogType::Error, "publisher console?\nStore message: Who?"));
    // The optional tells a callback that was never called from one called with false.
    std::optional<bool> restored;
    store->RestoreProducts([&](bool success) { restored = success; });
    EXPECT_EQ(restored, false);
}

} // namespace
