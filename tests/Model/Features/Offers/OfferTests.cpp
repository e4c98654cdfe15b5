/*
 * Plays a game through many restarts and checks which offers come, when they come, and what a
 * purchase or a refusal does to them. A test sets the server's events first, then calls Start with
 * the seconds spent away, and moves time on with game.Wait. Start puts a new answering player in
 * front of the popups, so Seen tells only what came since the latest start. Progress is carried
 * from one start to the next, while managers, offers and products have to be fetched again from
 * the running game. Payments are played by raising the store's events or by calling a manager's
 * consuming method, with no real shop involved.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Foundation/Collections/QuorLinq.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/TogglePopupRequest.h"
#include "Model/Core/Rewards/GiftBoxPopupRequest.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Features/BuildingPacks/BuildingPackManager.h"
#include "Model/Features/BuildingPacks/BuildingPacksPopupRequest.h"
#include "Model/Features/LiveOffers/BuildingOfferManager.h"
#include "Model/Features/LiveOffers/BundleOfferManager.h"
#include "Model/Features/LiveOffers/URBOfferManager.h"
#include "Model/Features/Offers/CraneOfferManager.h"
#include "Model/Features/Offers/OfferAnnouncer.h"
#include "Model/Features/Offers/PreOrderRewardDistributor.h"
#include "Model/Features/Offers/StarterPackManager.h"
#include "Model/Features/Offers/WelcomeBackOfferManager.h"
#include "Model/Features/OneTimeOffers/OneTimeOfferManager.h"
#include "Model/Services/EventRewards/EventRewardNotifications.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Support/OnlineGame.h"
#include "Support/PopupAnswer.h"
#include "Support/TestNotifier.h"
#include "Support/TestPayments.h"
#include "server/LiveOpsEndpoints.h"

#include <gtest/gtest.h>

#include <map>
#include <set>
#include <sstream>

namespace vtl {
namespace {

// In seconds, as Start and Wait take them. The start and end of a sale are hours instead, so a
// sale that starts at 2 is 2 * Hour away.
constexpr double Hour = 3600, Day = 24 * Hour;

class OfferTest : public testing::Test {
protected:
    OfferTest() {
        // Only stored here. It has to have run by the time game.Start returns, because Build then
        // uses _payments without a check.
        game.addServices = [this](auto&) { _payments = &tests::TestPayments::Install(); };
        game.SetEvents("");
    }

    template <class T>
    T& Get() const {
        return game.Get<T>();
    }
    // The store answers only after the game has begun.
    void Build(double secondsAway) {
        game.Start(secondsAway);
        _payments->listener->OnInitialized();
    }
    // The order matters. The player must be there before offers are announced, or nothing would be
    // recorded as answered, and popups from the loading are closed so that they don't stand in the
    // way. The announcer starts its work when the screen is ready, and the two seconds give its
    // first popup time to appear and be answered.
    void Start(double secondsAway = 0, TutorialType lesson = TutorialType::None) {
        Build(secondsAway);
        _player = std::make_unique<tests::PopupAnswer>(Get<PopupManager>());
        Get<PopupManager>().CloseAllPopups(true);
        if (lesson != TutorialType::None) {
            // The lesson runs before the screen is ready, so the announcer meets it from the
            // beginning.
            Get<TutorialIntermediary>().OnTutorialStarted(lesson);
        }
        Get<OfferAnnouncer>().OnScreenReady();
        game.Wait(2);
    }
    // Earns just the XP that is missing: if the level needs 500 in total and the player has 120,
    // that is 380. It is meant for going up, since the difference would be negative for a level
    // already passed. The rewards are then taken one level after another, because XP alone leaves
    // them unclaimed.
    void ReachLevel(int level) const {
        auto& xp = Get<XPLevel>();
        Earn(Currency::XPCurrency(xp.GetProperties().GetXpRequiredForLevel(level) - xp.GetCurrentXP()));
        while (xp.GetLastRewardedLevel() < level) {
            xp.EarnLevelUpReward(xp.GetLastRewardedLevel() + 1);
        }
    }
    void Earn(const Currency& amount) const {
        Get<Balance>().EarnCurrencies(amount, CurrenciesEarnedReason::Quest, GameContext::Default);
    }
    IAPStore& GetStore() const { return game.GetGameServer().GetIAPStore(); }
    // Tells the listeners that a product was paid for and consumed, without going through a
    // payment. PurchaseSuccessEvent is a separate signal, which the chest test raises itself.
    void Deliver(const StoreProduct* product) const { GetStore().PurchaseConsumedEvent.Raise({product}); }
    // Empty if no such popup was answered since the latest Start, so callers that use at(0) or
    // back() rely on at least one.
    template <class Request>
    std::vector<std::shared_ptr<Request>> Seen() const {
        return QuorLinq::OfType<Request>(_player->answered);
    }
    // Makes one entry of the server's calendar, with start and end in hours. The text in rest is
    // put inside the braces as it is, so it must be complete members without braces of their own.
    // Entries are joined with commas by the caller.
    static std::string Sale(int id, std::string_view type, int start, int end, std::string_view rest) {
        return fmt::format(R"({{"id": {}, "event_type": "{}", "start":{}, "end":{}, "pre_start_days": 9, {}}})", id,
                           type, start, end, rest);
    }
    // Two such sales differ only in number and hours. Both sell the same product, so a payment
    // alone can't tell which landmark was ordered.
    static std::string LandmarkSale(int id, int start, int end) {
        return Sale(id, "URBOfferSale", start, end,
                    R"("properties": ["urbOffer.referenceGameProductName = landmarkUsual",
                                      "urbOffer.saleGameProductName = landmark"])");
    }

    tests::OnlineGame game;

private:
    tests::TestPayments* _payments = nullptr;
    // Declared after the game and therefore destroyed before it.
    std::unique_ptr<tests::PopupAnswer> _player;
};

TEST_F(OfferTest, StarterPacksComeOneAtATimeWithAPauseBetweenThem) {
    Start();
    ReachLevel(12);
    // An ordinary purchase beforehand doesn't keep the starter packs away.
    Deliver(GetStore().FindProduct("vtl6.shop.gold1"));
    Start(Day);
    EXPECT_EQ(Get<StarterPackManager>().GetActiveStarterPack()->GetId(), "starter1");
    EXPECT_EQ(Seen<StarterPackPopupRequest>().size(), 1);

    Deliver(Get<StarterPackManager>().GetActiveStarterPack()->GetStoreProduct());
    // The pause is longer than one day and over after two: nothing is offered a day after the
    // purchase, and starter2 is there when another day has passed.
    Start(Day);
    EXPECT_FALSE(Get<StarterPackManager>().HasOffer());
    game.Wait(Day);
    EXPECT_EQ(Get<StarterPackManager>().GetActiveStarterPack()->GetId(), "starter2");
    // The second pack is left unbought this time. Five days later it is gone, and no third one has
    // followed.
    game.Wait(2 * Day);
    game.Wait(3 * Day);
    EXPECT_FALSE(Get<StarterPackManager>().HasOffer());
}

TEST_F(OfferTest, AFirstVisitBringsNoOffers) {
    Start();
    ReachLevel(6);
    game.Wait(600);
    EXPECT_TRUE(Seen<StarterPackPopupRequest>().empty());
    // No time passes between the two visits. It is the second start that brings the offer, not the
    // level or the ten minutes of play before it.
    Start();
    EXPECT_EQ(Seen<StarterPackPopupRequest>().size(), 1);
}

TEST_F(OfferTest, TwoOffersNeverComeInARow) {
    Start();
    // The second start is needed because a first visit brings no offers.
    Start();
    // Lets the pause after any offer of this start run out, so that the first announcement below
    // isn't held back by it.
    game.Wait(600);
    int shown = 0;
    for (int i = 0; i < 2; ++i) {
        // Both are asked for at the same moment. One comes within 5 seconds and the other has to
        // wait, but it isn't lost: it has come after 305.
        Get<OfferAnnouncer>().Announce(engine::Callback<>([&shown] { ++shown; }));
    }
    game.Wait(5);
    EXPECT_EQ(shown, 1);
    game.Wait(300);
    EXPECT_EQ(shown, 2);
}

TEST_F(OfferTest, AnOfferThatThePlayerHasOpenedIsNotAnnouncedAnyMore) {
    Start();
    Start();
    // While the tutorial is unfinished nothing is announced by itself, so the one popup counted at
    // the end is the one opened by hand. A second would mean that the announcer had repeated it.
    Get<TutorialIntermediary>().SetInitialTutorialFinished(false);
    ReachLevel(6);
    Get<StarterPackManager>().TryShowCurrentOffer(false);
    Get<TutorialIntermediary>().SetInitialTutorialFinished(true);
    game.Wait(5);
    EXPECT_EQ(Seen<StarterPackPopupRequest>().size(), 1);
}

TEST_F(OfferTest, NoOfferInterruptsTheFirstTutorials) {
    Start();
    Start();
    Get<TutorialIntermediary>().SetInitialTutorialFinished(false);
    ReachLevel(6);
    game.Wait(5);
    EXPECT_TRUE(Seen<StarterPackPopupRequest>().empty());
    // The offer was only held back. It comes within seconds once the tutorial is over, without a
    // restart.
    Get<TutorialIntermediary>().SetInitialTutorialFinished(true);
    game.Wait(5);
    EXPECT_EQ(Seen<StarterPackPopupRequest>().size(), 1);
}

TEST_F(OfferTest, CraneOffersFollowRefusalsInTheirOrder) {
    // Plays refusals to hire a crane and tells whether an offer stands after the last of them.
    const auto refuse = [&](int times) {
        for (; times > 0; --times) {
            Get<CraneManager>().CraneHireCanceledEvent.Raise();
        }
        return Get<CraneOfferManager>().HasOffer();
    };
    Start();
    // Two refusals are too few, and the third brings the first offer.
    EXPECT_FALSE(refuse(2));
    ASSERT_TRUE(refuse(1));
    Start(Hour);
    ASSERT_TRUE(Get<CraneOfferManager>().HasOffer());
    EXPECT_NE(Get<CraneOfferManager>().GetProduct(), nullptr);
    // Three hours after it came, the offer is over. Three new refusals don't bring the next one so
    // soon, but after two more days a single one does.
    Start(2 * Hour);
    EXPECT_FALSE(refuse(3));
    Start(2 * Day);
    ASSERT_TRUE(refuse(1));

    Earn(Currency::GoldCurrency(120));
    const int cranes = Get<CraneManager>().GetPermanentCranes();
    // Only asks. The question is among the answered popups, yet nothing has been bought until the
    // action of its left button is called below.
    Get<CraneOfferManager>().PurchaseOfferWithConfirmation();
    const auto question = Seen<GenericPopupRequest>().back();
    EXPECT_TRUE(question->IsStillWanted());
    question->GetLeftButton()->action();
    EXPECT_EQ(Get<CraneManager>().GetPermanentCranes(), cranes + 1);
    EXPECT_FALSE(Get<CraneOfferManager>().HasOffer());
    // The question depends on the offer, so it is no longer wanted once the crane is bought.
    EXPECT_FALSE(question->IsStillWanted());
}

TEST_F(OfferTest, AWeekAwayBringsAWelcomeOfferForADay) {
    Start();
    // Two minutes short of a week brings nothing, and two minutes more than a week brings the
    // offer. The margin leaves room for the seconds that Start itself plays. The week is counted
    // anew from each visit, so the first absence doesn't add to the second.
    Start(7 * Day - 120);
    EXPECT_FALSE(Get<WelcomeBackOfferManager>().HasOffer());
    Start(7 * Day + 120);
    EXPECT_EQ(Seen<WelcomeBackOfferPopupRequest>().size(), 1);
    // Build stops before there is a player or a ready screen, so the request found here was made
    // during the start itself. After 23 hours the offer still runs, and after 25 it has ended.
    Build(23 * Hour);
    EXPECT_TRUE(Get<PopupManager>().IsPopupRequested<WelcomeBackOfferPopupRequest>()); // events have their say at once
    Start(2 * Hour);
    EXPECT_FALSE(Get<WelcomeBackOfferManager>().HasOffer());
}

TEST_F(OfferTest, BuildingsGetCheaperUpToALimitUntilOneIsBought) {
    Start();
    std::shared_ptr<OneTimeOfferBuilding> offer;
    // Each refusal adds 0.1 to the discount until 0.5 is reached, which is why the last value is
    // repeated.
    for (const float discount : {0.3f, 0.4f, 0.5f, 0.5f}) {
        if (offer) {
            offer->IgnoreOffer();
            // An ignored offer isn't replaced on the same day. The next one is there a day and a
            // second later.
            EXPECT_EQ(Get<OneTimeOfferManager>().GetAvailableOffer(9), nullptr);
            // Let go before the restart, so that no object of the ended game is kept.
            offer = nullptr;
            Start(Day + 1);
        }
        offer = std::dynamic_pointer_cast<OneTimeOfferBuilding>(Get<OneTimeOfferManager>().GetAvailableOffer(9));
        ASSERT_NE(offer, nullptr);
        EXPECT_NEAR(offer->GetCurrentDiscountPercentage(), discount, 0.001);
    }
    const std::string kind = offer->GetBuilding()->buildingProperties.baseKey;
    // There isn't enough gold yet, so this first attempt must leave the warehouse without the
    // building.
    offer->Purchase();
    EXPECT_EQ(Get<BuildingWarehouseManager>().FindBuilding(kind, true), nullptr);
    Earn(offer->GetDiscountedPrice());
    // The look is compared after the restart, to show that the same building is offered again and
    // not just one of the same kind.
    const int look = offer->GetBuilding()->accessoryIndex;
    offer = nullptr;
    Start(); // the gold was bought, and the game ended before it was spent
    ASSERT_EQ(Seen<OneTimeOfferPopupRequest>().size(), 1);
    offer = std::dynamic_pointer_cast<OneTimeOfferBuilding>(Get<OneTimeOfferManager>().GetAvailableOffer(9));
    ASSERT_NE(offer, nullptr);
    EXPECT_EQ(offer->GetBuilding()->accessoryIndex, look);
    offer->Purchase();
    EXPECT_NE(Get<BuildingWarehouseManager>().FindBuilding(kind, true), nullptr);
    // A purchase takes the discount one step back, from 0.5 to 0.4, and not to the 0.3 of the
    // beginning.
    EXPECT_NEAR(offer->GetCurrentDiscountPercentage(), 0.4, 0.001);
}

TEST_F(OfferTest, ASpecialOfferThatWasLeftOpenComesFirstOnceNoLessonRuns) {
    Start();
    ReachLevel(9);
    // Asking for the offer is enough to open it. It is neither ignored nor bought, so it is still
    // open at the next start.
    ASSERT_NE(Get<OneTimeOfferManager>().GetAvailableOffer(9), nullptr);
    Start(0, TutorialType::CurrencyConversion);
    EXPECT_TRUE(Seen<OneTimeOfferPopupRequest>().empty());
    Get<TutorialIntermediary>().OnTutorialStopped(TutorialType::CurrencyConversion);
    game.Wait(2);
    EXPECT_EQ(Seen<OneTimeOfferPopupRequest>().size(), 1);
}

TEST_F(OfferTest, ChestsTakeTurnsAndLeaveBuyersAlone) {
    Start();
    // Null if there is no offer or if it is not a chest, so the checks below cover both.
    const auto find = [&] {
        return std::dynamic_pointer_cast<OneTimeOfferTreasureChest>(Get<OneTimeOfferManager>().GetAvailableOffer(12));
    };
    ASSERT_NE(find(), nullptr);
    find()->IgnoreOffer();
    Start(2 * Day + 1);
    ASSERT_NE(find(), nullptr);
    EXPECT_EQ(find()->GetDiscountedChestIAP()->GetIdentity().gameProductName, "goldChest");
    // Plain gold, not the chest on offer, and still the offer is withdrawn at once.
    GetStore().PurchaseSuccessEvent.Raise({GetStore().FindProduct("vtl6.shop.gold1")});
    EXPECT_EQ(find(), nullptr);
}

TEST_F(OfferTest, APreOrderGiftIsKeptUntilItIsCollected) {
    Start();
    Get<PreOrderRewardDistributor>().AddPreOrderReward(Reward(Currency::GoldCurrency(7)));
    const auto gold = Get<Balance>().GetValue(CurrencyType::Gold);
    // Started without the fixture's Start, so nobody answers the popup and the gift has to remain
    // for the next game.
    game.Start();
    EXPECT_TRUE(Get<PreOrderRewardDistributor>().CanEarnReward());
    Start(); // and closes its popup
    EXPECT_FALSE(Get<PreOrderRewardDistributor>().CanEarnReward());
    EXPECT_EQ(Get<Balance>().GetValue(CurrencyType::Gold), gold + 7);
}

TEST_F(OfferTest, APackThatIsSoldOnlyOnSaleIsAnnouncedOnceAndGoesWithItsEvent) {
    game.SetEvents(Sale(1, "BuildingPackSaleEvent", 2, 10, R"("content_asset_key": "maharajas-treasure-packs",
                   "properties": ["buildingPack.buildingPackType = MaharajasDecorationsPack"])"));
    const auto type = BuildingPackType::MaharajasDecorationsPack;
    // Looks the pack up each time, because every start brings a new game with a new collection.
    const auto getPack = [&] { return Get<BuildingPackManager>().GetBuildingPackCollection().GetBuildingPack(type); };
    Start();
    EXPECT_FALSE(getPack()->IsAvailable());
    auto& notifications = Get<BuildingPackManager>().GetNotificationsManager();
    notifications.ToggleNotificationForBuildingPack(type, true);
    // The sale starts at hour 2. The 30 seconds allow for what Start has already played.
    EXPECT_NEAR(notifications.GetNotifications().at(0).seconds, 2 * Hour, 30);

    Start(3 * Hour);
    EXPECT_TRUE(getPack()->IsOnSale());
    EXPECT_TRUE(Get<BuildingPackManager>().GetBuildingPackCollection().GetAvailableBuildingPackGroups()[0]->IsOnSale());
    EXPECT_EQ(Seen<BuildingPacksPopupRequest>().size(), 1);
    // Hour 4, still within the sale, but its popup was already shown at hour 3. Seven hours later,
    // at hour 11, the sale is over and the pack with it.
    Start(Hour);
    EXPECT_TRUE(Seen<BuildingPacksPopupRequest>().empty());
    game.Wait(7 * Hour);
    EXPECT_FALSE(getPack()->IsAvailable());
}

// By the numbers that their sales have in the server's calendar.
std::map<int, BuildingPackType> FindPacksOfCalendar(const std::string& calendar) {
    constexpr std::string_view Key = "buildingPackType = ";
    std::map<int, BuildingPackType> packs;
    std::istringstream lines(calendar);
    for (std::string line; std::getline(lines, line);) {
        // Lines without a pack are passed over.
        if (const auto found = line.find(Key); found != std::string::npos) {
            const auto begin = found + Key.size();
            // The number is read from the beginning of the line up to the first character that
            // isn't a digit, so a line starting with 12 fills packs[12]. The pack's name goes from
            // behind the key to the next quotation mark. A line without a leading number, or with
            // an unknown name, throws and fails the test.
            packs[std::stoi(line)] =
                engine::TryParseEnum<BuildingPackType>(line.substr(begin, line.find('"', begin) - begin)).value();
        }
    }
    return packs;
}

TEST_F(OfferTest, EachThemeOfPacksHasASaleInEveryRoundOfTheCalendarAndNoDayHasMoreThanTwo) {
    constexpr int DaysOfARound = 56, Rounds = 6; // by then each pack of each theme had its turn
    const std::string calendar = engine::Content(VTL_CONTENT).Read("server/calendar.txt");
    // The test's server gets the calendar that is in the content, so the real plan is checked.
    game.server.SetFile("server/calendar.txt", calendar);
    Start();
    const auto soldBy = FindPacksOfCalendar(calendar);
    const auto findSales = [&](std::int64_t from, double days) {
        // One second less than the full span, so that neighbouring days or rounds share no second.
        auto sales = server::FindEventTimes(game.server, from, from + std::int64_t(days * Day) - 1);
        // The calendar has other events too, and only sales of packs count here.
        std::erase_if(sales, [&](const auto& sale) { return !soldBy.contains(sale.GetNumber()); });
        return sales;
    };
    std::set<BuildingPackType> sold;
    // A fixed day in UTC, so the result doesn't depend on when the test runs.
    auto today = std::int64_t(engine::DateTime(2027, 1, 25, 0, 0, 0, engine::DateTimeKind::Utc).GetUnixSeconds());
    for (int round = 0; round < Rounds; ++round) {
        // Keeps repetitions, so a theme that is sold twice in a round is counted as 2 and fails.
        std::multiset<BuildingPackGroupType> themes;
        for (const auto& sale : findSales(today, DaysOfARound)) {
            const auto pack = soldBy.at(sale.GetNumber());
            sold.insert(pack);
            const auto& packs = Get<BuildingPackManager>().GetBuildingPackCollection();
            themes.insert(packs.GetBuildingPack(pack)->GetProperties().group);
        }
        for (const auto theme : engine::EnumValues<BuildingPackGroupType>()) {
            EXPECT_EQ(themes.count(theme), 1u) << engine::ToText(theme) << " in round " << round;
        }
        // Moves today along as well, so the next round begins on the day after this one. The sales
        // of the whole round have to be read before that.
        for (int day = 0; day < DaysOfARound; ++day, today += std::int64_t(Day)) {
            EXPECT_LE(findSales(today, 1).size(), 2u) << "on day " << day;
        }
    }
    // The set holds each pack once, so equal sizes mean that none was left out in the 336 days.
    EXPECT_EQ(sold.size(), engine::EnumValues<BuildingPackType>().size());
}

TEST_F(OfferTest, AnOfferNeedsItsProductsAndABundleComparesItsPartsWithTheShop) {
    game.SetEvents(Sale(1, "BundleOfferSale", 0, 10, R"("content_asset_key": "mayors-bundle", "properties": [
                   "bundleOffer.gameProductName = mayorsBundle",
                   "bundleOffer.rewardGameProductNames = cash2,goldChest,gold4"])") +
                   "," + Sale(2, "BuildingOfferSale", 0, 10, R"("content_asset_key": "crystal-fountain",
                   "properties": ["buildingOffer.gameProductName = neverSold"])"));
    Start();
    Start();
    ASSERT_EQ(Seen<BundleOfferPopupRequest>().size(), 1);
    const auto& rewards = Get<BundleOfferManager>().TryGetOffer()->rewards;
    ASSERT_EQ(rewards.size(), 3);
    // The parts don't keep the order of the event: gold4 is listed last and comes first.
    EXPECT_EQ(rewards[0].referenceStoreProduct->GetIdentity().identifier, "vtl6.shop.gold4");
    // The second sale names a product that the store doesn't have, so it makes no offer although
    // its hours have come.
    EXPECT_FALSE(Get<BuildingOfferManager>().HasOffer());
    game.Wait(11 * Hour);
    EXPECT_FALSE(Get<BundleOfferManager>().HasOffer());
}

TEST_F(OfferTest, ALatePaymentBringsTheLandmarkThatWasOrdered) {
    game.SetEvents(LandmarkSale(1, 0, 10) + "," + LandmarkSale(2, 20, 30));
    Start();
    const BuildingProperties& first = Get<URBOfferManager>().TryGetOffer()->GetBuilding();
    // Copied, because the reference belongs to the game that the next Start replaces.
    const std::string ordered = first.baseKey;
    EXPECT_NE(Get<EventFinder>().TryGetEventWithBuildingReward(first), nullptr);
    Get<URBOfferManager>().RememberPurchaseOf(first);
    // A failure because the first payment is still pending must not erase what was remembered.
    GetStore().PurchaseFailedEvent.Raise(Get<URBOfferManager>().TryGetOffer()->GetSaleProduct(),
                                         IAPStorePurchaseFailedError::ExistingPurchasePending); // tapped once more

    Start(21 * Hour);
    auto& manager = Get<URBOfferManager>();
    ASSERT_TRUE(manager.HasOffer());
    EXPECT_NE(manager.TryGetOffer()->GetBuilding().baseKey, ordered);
    // This is the product of the second sale, but the order remembered from the first decides what
    // is in the box.
    manager.TryConsumeProduct(*manager.TryGetOffer()->GetSaleProduct(), {});
    EXPECT_EQ(Seen<GiftBoxPopupRequest>().at(0)->GetReward().GetBuildings().at(0)->buildingProperties.baseKey, ordered);
    // The order has been served. With nothing remembered, a further payment lets the player
    // choose.
    manager.TryConsumeProduct(*manager.TryGetOffer()->GetSaleProduct(), {});
    EXPECT_EQ(Seen<URBOfferSelectBuildingPopupRequest>().size(), 1);
}

TEST_F(OfferTest, ALandmarkThatWasOrderedOrChosenIsKeptUntilItsBoxIsOpen) {
    const auto pay = [this] {
        Get<URBOfferManager>().TryConsumeProduct(*GetStore().FindProduct("vtl6.urboffer.landmark"), {});
    };
    for (const bool isChosen : {false, true}) {
        // Without an answering player the box stays closed, which leaves the landmark to be kept
        // across the restart below.
        game.Start();
        auto& manager = Get<URBOfferManager>();
        // The flag serves as an index, so the two rounds use the first and the second candidate.
        const BuildingProperties& landmark = *manager.GetCandidates().at(isChosen);
        const std::string baseKey = landmark.baseKey;
        if (isChosen) {
            manager.Grant(landmark, {});
        } else {
            manager.RememberPurchaseOf(landmark);
            pay();
        }
        Start();
        // The payment is reported again after the restart, and still there is only one box with
        // the same landmark. The next payment finds nothing kept and asks the player to choose.
        pay();
        ASSERT_EQ(Seen<GiftBoxPopupRequest>().size(), 1);
        EXPECT_EQ(Seen<GiftBoxPopupRequest>()[0]->GetReward().GetBuildings()[0]->buildingProperties.baseKey, baseKey);
        pay();
        EXPECT_EQ(Seen<URBOfferSelectBuildingPopupRequest>().size(), 1);
    }
}

TEST_F(OfferTest, ThePlayerCanAskToHearOfABuildingThatComesOnOffer) {
    game.SetEvents(Sale(1, "BuildingOfferSale", 72, 80, R"("content_asset_key": "crystal-fountain",
                   "properties": ["buildingOffer.gameProductName = crystalFountain"])"));
    Start();
    Get<EventRewardNotificationsRegistrar>().RequestToggleNotificationsForBuilding(
        *GetSection<BuildingPropertiesList>(*game.model->GetGame()).GetBuildingProperties("crystalFountain"), {});
    // Put in place after the start and before the callback, which asks for the permission.
    auto& notifier = tests::TestNotifier::Install();
    notifier.status = NotificationPermissionStatus::NotDetermined;
    Seen<TogglePopupRequest>().at(0)->valueChangedCallback(true);
    EXPECT_EQ(notifier.status, NotificationPermissionStatus::Allowed) << "what is promised may also come";
    // The wish outlasts the restart. The sale starts at hour 72, so the notification is due in
    // three days, and there is none left once the sale has begun.
    Start();
    EXPECT_NEAR(Get<EventRewardNotificationProvider>().GetNotifications().at(0).seconds, 3 * Day, 30);
    Start(3 * Day);
    EXPECT_TRUE(Get<EventRewardNotificationProvider>().GetNotifications().empty());
}

} // namespace

} // namespace vtl
