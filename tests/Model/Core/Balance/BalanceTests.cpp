/*
 * Earns and spends currencies through the balance of a running game and checks what is held,
 * announced and logged. A payment that is too dear goes on through a popup, whose callback takes
 * it up again. Other cases cover loading a save, changes made from within a handler, and
 * currencies that last only as long as some event uses them.
 */
#include "Model/Core/Balance/Balance.h"

#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Services/Ads/Ads.h"
#include "Support/EventWithPresents.h"
#include "Support/PlayedGame.h"

#include <gtest/gtest.h>

#include <limits>

using namespace vtl;
using engine::LogType;

namespace {

class BalanceTest : public testing::Test {
protected:
    void Earn(const Currency& currency, CurrenciesEarnedReason reason = CurrenciesEarnedReason::Quest) {
        balance.EarnCurrencies(currency, reason, GameContext::Default);
    }

    // The game has to stay the first member, since the two references below are taken from it as
    // soon as it is built.
    tests::PlayedGame game;
    Balance& balance = game.Get<Balance>();
    tests::TestLog& log = game.app.log;
};

TEST_F(BalanceTest, TakesOnlyWhatThePlayerMayHave) {
    const struct {
        Currency earned;
        CurrenciesEarnedReason reason;
        std::int64_t held;
        const char* complaint;
    } cases[] = {
        {Currency::GoldCurrency(5), CurrenciesEarnedReason::Quest, 5, nullptr},
        {Currency::GoldCurrency(-5), CurrenciesEarnedReason::Quest, 5, "Earned an invalid currency from Quest."},
        {{"Pebbles", 5}, CurrenciesEarnedReason::Quest, 0, "Earned an invalid currency from Quest."},
        {{"", 5}, CurrenciesEarnedReason::Quest, 0, "Earned an invalid currency"},
        {{CurrencyType::Present, 5}, CurrenciesEarnedReason::Quest, 0, "Earned an invalid currency"},
        {{CurrencyType::BigVideoBenefits, 1}, CurrenciesEarnedReason::Quest, 0, "Earned a disallowed currency"},
        {{CurrencyType::BigVideoBenefits, 1}, CurrenciesEarnedReason::IAP, 0, nullptr}, // is used up at once
    };
    // All cases share one balance, so amounts carry over: the refused -5 leaves the 5 gold of the
    // case before it.
    for (const auto& [earned, reason, held, complaint] : cases) {
        Earn(earned, reason);
        EXPECT_EQ(balance.GetValue(earned.GetName()), held) << ToText(earned);
        if (complaint) {
            EXPECT_TRUE(log.Expect(LogType::Error, complaint)) << ToText(earned);
        }
        log.Expect(LogType::Warning, "");
    }
    // A refused benefit also shows 0 in the balance; the pass proves that the bought one took
    // effect.
    EXPECT_TRUE(game.Get<Ads>().GetNoAdsManager().HasNoAdsPass());
}

TEST_F(BalanceTest, ExperienceEndsAtTheTopOfTheTable) {
    const auto maxXP = game.Get<XPLevel>().GetProperties().GetMaxXP();
    Currencies announced;
    balance.CurrenciesEarnedEvent.Subscribe(
        [&](const Currencies& earned, CurrenciesEarnedReason, const FlyingCurrenciesData&) { announced = earned; });
    Earn(Currency::XPCurrency(maxXP + 500));
    EXPECT_EQ(balance.GetValue(CurrencyType::XP), maxXP);
    // Handlers are told the full amount earned, 500 more than the balance could take in.
    EXPECT_EQ(announced.GetValue(CurrencyType::XP), maxXP + 500);
}

TEST_F(BalanceTest, TheWalletStopsAtTheLargestAmount) {
    constexpr auto Most = std::numeric_limits<std::int64_t>::max();
    Earn(Currency::CashCurrency(9000));
    // 9000 is already there, so a plain sum would overflow; the balance stays at the largest value
    // instead.
    Earn(Currency::CashCurrency(Most));
    EXPECT_EQ(balance.GetValue(CurrencyType::Cash), Most);
}

TEST_F(BalanceTest, ADamagedSaveLeavesNoDebts) {
    StorageDictionary stored;
    stored.Set("Balance", Currencies{Currency::GoldCurrency(5), Currency::CashCurrency(-1'000'000)});
    // The 1 gold given here is neither added to the 5 in the save nor put in its place.
    const Balance loaded(stored, game.Get<XPLevel>().GetProperties(), Currency::GoldCurrency(1),
                         game.Get<PopupManager>(), game.Get<GameStats>());
    EXPECT_EQ(loaded.GetCurrentBalance(), Currency::GoldCurrency(5));
}

TEST_F(BalanceTest, WhatIsMissingIsOfferedAndThenPaid) {
    auto& popups = game.Get<PopupManager>();
    Earn(Currency::CashCurrency(50));
    Earn(Currency::SilverKeyCurrency(2));
    bool isPaid = false;
    // 50 cash and 2 keys don't cover the price of 100 and 5. Nothing is taken in part: cash is
    // still 50 while the offer is open.
    balance.SpendCurrencies({Currency::CashCurrency(100), Currency::SilverKeyCurrency(5)},
                            CurrenciesSpentReason::KeyDeals, GameContext::Default, [&](bool paid) { isPaid = paid; });

    const auto offer = std::dynamic_pointer_cast<NotEnoughCurrencyPopupRequest>(popups.GetTopPopupRequest());
    ASSERT_TRUE(offer);
    EXPECT_EQ(offer->GetCurrency(), Currency::SilverKeyCurrency(5)); // cash and gold can be had for each other
    EXPECT_EQ(balance.GetValue(CurrencyType::Cash), 50);

    Earn(Currency::SilverKeyCurrency(5));
    Earn(Currency::CashCurrency(50));
    popups.ClosePopup(offer, true);
    // The callback repeats the payment: 100 - 100 leaves no cash, and 2 + 5 - 5 leaves 2 keys. The
    // statistics hold the price once, so the first attempt didn't count.
    offer->GetPurchasedExtraCallback()();
    EXPECT_TRUE(isPaid);
    EXPECT_EQ(balance.GetValue(CurrencyType::Cash), 0);
    EXPECT_EQ(balance.GetValue(CurrencyType::SilverKey), 2);
    EXPECT_EQ(game.Get<GameStats>().TotalCurrenciesSpent.GetValue(),
              (Currencies{Currency::CashCurrency(100), Currency::SilverKeyCurrency(5)}));
}

TEST_F(BalanceTest, AHandlerSeesTheChangeEvenIfAnotherOneSpendsAtOnce) {
    std::vector<std::int64_t> seen;
    balance.BalanceChangedEvent.Subscribe([&](const Currencies&, const Currencies& now, const FlyingCurrenciesData&) {
        // The condition ends the recursion: the change raised by spending shows 70, not 100.
        if (now.GetValue(CurrencyType::Cash) == 100) {
            balance.SpendCurrencies(Currency::CashCurrency(30), CurrenciesSpentReason::CashBuilding,
                                    GameContext::Default);
        }
    });
    balance.BalanceChangedEvent.Subscribe(
        [&](const Currencies& old, const Currencies& now, const FlyingCurrenciesData&) {
            seen.push_back(now.GetValue(CurrencyType::Cash) - old.GetValue(CurrencyType::Cash));
        });
    Earn(Currency::CashCurrency(100));
    // The change from 100 to 70 is raised inside the one from 0 to 100, so the second handler gets
    // the inner one first. Each change carries its own amounts.
    EXPECT_EQ(seen, (std::vector<std::int64_t>{-30, 100}));
    EXPECT_EQ(balance.GetValue(CurrencyType::Cash), 70);
}

TEST_F(BalanceTest, CurrenciesOfAnEventGoWithIt) {
    tests::EventWithPresents first, second;
    second.identifier = "presents_8";
    balance.RegisterEventCurrenciesSource(first);
    balance.RegisterEventCurrenciesSource(first);
    balance.RegisterEventCurrenciesSource(second);
    Earn(Currency::PresentCurrency(7));

    int changes = 0;
    balance.CurrencyAvailabilityChangedEvent.Subscribe([&] { ++changes; });
    first.isAvailable = false;
    first.CurrencyAvailabilityEvent.Raise(first);
    EXPECT_TRUE(balance.IsCurrencyAvailable(CurrencyType::Present)); // of the other event
    EXPECT_EQ(changes, 1);

    // The 7 presents stay while the second event still uses them. Availability doesn't change
    // either, so no further event is raised until that one goes too.
    balance.DeregisterEventCurrenciesSource(first);
    EXPECT_EQ(balance.GetValue(CurrencyType::Present), 7);
    EXPECT_EQ(changes, 1);
    balance.DeregisterEventCurrenciesSource(second);
    EXPECT_EQ(balance.GetValue(CurrencyType::Present), 0);
    EXPECT_FALSE(balance.GetCurrentBalance().Contains(CurrencyType::Present));
    EXPECT_EQ(changes, 2);
}

} // namespace
