/*
 * Opens links as the device would and checks the popup, gift or sale that each one leads to. A
 * link is queued first and handled when the game next runs; it waits until the screen is ready and
 * the player has settled which city to keep. Codes are answered by offers that may pay once, be
 * sold once or belong to an event that starts later. The fixture follows a link, takes the popup
 * it raised and insists that nothing else is showing.
 */
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Device/IncomingLinks.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Features/Citydex/CitydexPopupRequest.h"
#include "Model/Features/DeepLinks/DeepLinkOffers.h"
#include "Model/Features/Offers/OfferAnnouncer.h"
#include "Model/Services/Accounts/SocialLoginManager.h"
#include "Model/Services/NoAds/NoAdsPopupRequests.h"
#include "Model/Services/Store/IAPShopPopupRequest.h"
#include "Model/Services/Store/IAPStore.h"
#include "Support/OnlineGame.h"
#include "Support/TestAnalytics.h"
#include "Support/TestGamesSdk.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

class DeepLinkTest : public testing::Test {
protected:
    void Start() {
        game.Start();
        // Links are held back until the screen is ready, so without this none would open a popup.
        // Those raised by the start itself are closed at the end.
        game.Get<OfferAnnouncer>().OnScreenReady();
        engine::Application::Get().GetOrAddService<OfferAnnouncer::Silence>().isOn = true;
        GetPopups().CloseAllPopups(true);
    }
    void Open(const std::string& url) const {
        IncomingLinks::Get().Add(url);
        // Lets the game run without time passing, so that it picks up the queued link.
        game.Wait(0);
    }
    void Follow(const std::string& query) const { Open("https://link.vantreel.example/play?" + query); }

    PopupManager& GetPopups() const { return game.Get<PopupManager>(); }
    // The one popup that was asked for, if it is of that class.
    template <class Request>
    std::shared_ptr<Request> TakePopup() const {
        // Held before the closing, so the request can still be used after it has left the manager.
        // One of another class comes back as null.
        const auto request = GetPopups().GetTopPopupRequest();
        GetPopups().CloseAllOpenPopups(true);
        EXPECT_FALSE(GetPopups().IsShowingPopup());
        return std::dynamic_pointer_cast<Request>(request);
    }
    std::int64_t CollectGold() const {
        const auto gift = TakePopup<ReceiveRewardPopupRequest>();
        // No gift counts as 0 gold, so a test can compare the amount without looking for the popup
        // first.
        return gift ? gift->GetReward().GetCurrencies().GetValue(CurrencyType::Gold) : 0;
    }

    tests::OnlineGame game;
};

TEST_F(DeepLinkTest, AGiftComesOnceHoweverOftenItsLinkIsOpenedAndIsNotLostToARestart) {
    Start();
    Follow("code=WELCOME");
    // The gift is not yet collected here, so it has to survive the restart. Three openings in all
    // still pay 15 gold once.
    Start();
    Follow("popup=Shop&code=WELCOME");
    Follow("code=WELCOME");
    EXPECT_EQ(CollectGold(), 15);
    Start();
    Follow("code=WELCOME");
    // Once the gift has been collected, the code brings only a message, even after another
    // restart.
    EXPECT_TRUE(TakePopup<GenericPopupRequest>());
}

TEST_F(DeepLinkTest, ALinkWaitsForTheScreenAndACodeForItsEvent) {
    // Both events carry the same code. The second is already running but has a faulty line and is
    // refused; the first starts after 0.1 hours, or 360 seconds.
    game.SetEvents(R"({"id": 1, "start": 0.1, "end": 0.2, "event_type": "DeepLink", "properties":
                       ["a.type = deepLinkReward", "a.identifier = SOON", "a.reward = Gold,7"]},
                      {"id": 2, "start": 0, "end": 9, "event_type": "DeepLink", "properties":
                       ["a.type = deepLinkReward", "a.identifier = SOON", "a.buildings = nonsense"]})");
    game.Start();
    EXPECT_TRUE(game.Logged(engine::LogType::Error, "nonsense"));
    GetPopups().CloseAllPopups(true);
    Follow("popup=4");
    EXPECT_FALSE(GetPopups().IsShowingPopup());
    game.Get<OfferAnnouncer>().OnScreenReady();
    Follow("code=SOON");
    // The shop comes from the link opened before the screen was ready. The code shows nothing yet,
    // as its event has not started.
    EXPECT_TRUE(TakePopup<IAPShopPopupRequest>());
    // 400 seconds take the game past the start at 360, and the waiting code pays without being
    // opened again.
    game.Wait(400);
    EXPECT_EQ(CollectGold(), 7);
}

TEST_F(DeepLinkTest, ALinkWaitsUntilThePlayerHasChosenTheirCity) {
    game.addServices = tests::TestGamesSdk::Install;
    game.device = "/phone";
    Start();
    game.Get<SocialLoginManager>().Login();
    game.Wait(1);
    // Puts the phone's city into the cloud, so that signing in on the tablet meets a second city
    // and a choice has to be made.
    game.model->GetStorageController().Save(SaveContext::ForceSave);
    game.Wait(1);
    game.device = "/tablet";
    Start();
    game.Get<SocialLoginManager>().Login();
    game.Wait(1);
    Follow("code=WELCOME");
    // The gift must not go to a city that the player may be about to give up.
    EXPECT_FALSE(GetPopups().IsShowingPopup());
    game.GetGameServer().GetCloudStorage().ConflictResolved();
    game.Wait(0);
    EXPECT_EQ(CollectGold(), 15);
}

TEST_F(DeepLinkTest, ASaleCanBeOpenedAgainUntilItIsBought) {
    Start();
    auto& analytics = tests::TestAnalytics::Install();
    for (const std::string code : {"CRANE", "GOLDCHEST"}) {
        Follow("code=" + code);
        TakePopup<OneTimeOfferPopupRequest>()->GetOneTimeOffer().IgnoreOffer();
        Follow("code=" + code);
        // Being closed by the game is neither a purchase nor a refusal, so the offer can be opened
        // once more.
        EXPECT_TRUE(TakePopup<OneTimeOfferPopupRequest>()); // closed by the game
        Follow("code=" + code);
        const auto request = TakePopup<OneTimeOfferPopupRequest>();
        // Raises the store's event as a finished purchase would. From then on the code brings just
        // a message.
        game.GetGameServer().GetIAPStore().PurchaseSuccessEvent.Raise(
            {.product = dynamic_cast<OneTimeDeepLinkOffer&>(request->GetOneTimeOffer()).GetProduct()});
        Follow("code=" + code);
        EXPECT_TRUE(TakePopup<GenericPopupRequest>());
    }
    Follow("code=NOADS");
    TakePopup<NoAdsOfferPopupRequest>()->deepLinkOffer.value().ignoreOffer();
    // Three were ignored: one for each code in the loop and the one without ads. The two claimed
    // are the two purchases.
    EXPECT_EQ(analytics.events["deeplink_oto_ignored"].size(), 3u);
    EXPECT_EQ(analytics.events["deep_link_reward_claimed"].size(), 2u);
}

TEST_F(DeepLinkTest, WhatIsLockedStaysClosedForALink) {
    Start();
    Follow("popup=Citypedia");
    EXPECT_FALSE(GetPopups().IsShowingPopup());
    // Enough experience to unlock the book. The popups that come with it are closed before the
    // link is tried again.
    game.Get<Balance>().EarnCurrencies(Currency::XPCurrency(100'000), CurrenciesEarnedReason::Quest,
                                       GameContext::Default);
    GetPopups().CloseAllPopups(true);
    Follow("popup=Citypedia");
    EXPECT_TRUE(TakePopup<CitydexPopupRequest>());
}

TEST_F(DeepLinkTest, AHostileLinkDoesNothing) {
    Start();
    // Only the exact host over the web counts, not one that merely contains its name. Line breaks
    // and empty addresses are refused as well.
    for (const char* url : {"https://evil.example/?code=WELCOME", "https://link.vantreel.example.evil.example/?popup=4",
                            "https://link.vantreel.example@evil.example/?popup=4", "file:///etc/passwd?popup=4",
                            "https://link.vantreel.example/?popup=4&x=\nError: forged", "", "https://"}) {
        Open(url);
    }
    // Codes have to match in case, and numbers outside the known popups, or too large for an
    // integer, open nothing. popup=4 opens the shop in another test, so here it is the rest of the
    // link that gets it refused.
    for (const std::string& query : std::vector<std::string>{
             "code=welcome", "code=../../save", "code={0}%s%n", "popup=-1", "popup=15", "popup=Cheats",
             "popup=99999999999999999999", "popup=BundleOffer", "popup=BuildingPackSale", "popup=AdventCalendar",
             "popup=0", "gold=1000", "&&&", "code", "popup=4&x=" + std::string(5000, 'a')}) {
        Follow(query);
    }
    EXPECT_TRUE(game.Logged(engine::LogType::Error, "Invalid url query value: code"));
    EXPECT_FALSE(GetPopups().IsShowingPopup());
    // Popup names, unlike codes, ignore case. This also shows that links still work after all
    // those refused.
    Follow("popup=sHoP");
    EXPECT_TRUE(TakePopup<IAPShopPopupRequest>());
}

} // namespace
} // namespace vtl
