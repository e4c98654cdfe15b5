/*
 * Attaches a balance view to a played game and checks through the recorded sounds that spending is
 * heard only while sound effects are on.
 */
#include "Views/UI/Balance/BalanceView.h"

#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Rewards/ISpecialRewards.h"
#include "Support/PlayedGame.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

TEST(BalanceViewTest, PayingIsHeardUnlessThePlayerWantsQuiet) {
    tests::PlayedGame game;
    auto& balance = game.Get<Balance>();
    game.app.application.GetScenes().CreateObject("balance").AddComponent<BalanceView>().Initialize(
        balance, game.model->GetGame()->FindAll<ISpecialRewards>());
    balance.EarnCurrencies(Currency::CashCurrency(9), CurrenciesEarnedReason::Quest, GameContext::Default);
    balance.EarnCurrencies(Currency(CurrencyType::Crane, 1), CurrenciesEarnedReason::Quest, GameContext::Default);
    // The 9 earned cover both payments of 3. Earning cash or a crane makes no sound and neither
    // does the second payment, so exactly one sound remains from four changes.
    for (const bool isLoud : {true, false}) {
        game.model->GetDevice().GetSettings().ToggleSoundEffects(isLoud);
        balance.SpendCurrencies(Currency::CashCurrency(3), CurrenciesSpentReason::CashBuilding, GameContext::Default);
    }
    ASSERT_EQ(game.app.audio.sounds.size(), 1u);
    EXPECT_EQ(game.app.audio.sounds.front().clip, "coins-cash-spent");
}

} // namespace
