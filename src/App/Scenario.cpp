/*
 * Plays a fixed series of steps on a started game: earn and spend, level up, pay for a timer, and
 * tell the balance. Each step checks its result through Expect, whose error ends the scenario, so
 * later steps don't run. The steps work on the game's own balance and level, so what they earn and
 * spend stays in that game.
 */
#include "App/Scenario.h"

#include "Definitions/Economy/GoldCostBuckets.h"
#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Model/Core/Ads/Ads.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Processes/CurrencyUpspeedableProcess.h"
#include "Model/Core/Time/Timing.h"
#include "Model/Core/XPLevel/XPLevel.h"

namespace vtl {
namespace {

// The format string is typed, so fmt can check it against the arguments. The finished text goes to
// the log as an argument, so braces in it aren't read as placeholders.
template <class... A>
void Tell(fmt::format_string<A...> text, A&&... arguments) {
    engine::Log::Info("[Scenario] {}", fmt::format(text, std::forward<A>(arguments)...));
}

void Expect(bool isAsItShould, const char* what) {
    if (!isAsItShould) {
        throw engine::Error(std::string("The game doesn't go as it should: ") + what);
    }
}

void EarnAndSpend(Balance& balance) {
    const auto before = balance.GetValue(CurrencyType::Cash);
    balance.EarnCurrencies({Currency::CashCurrency(500), Currency::GoldCurrency(20)}, CurrenciesEarnedReason::CheatMenu,
                           GameContext::Default);
    balance.SpendCurrencies(Currency::CashCurrency(120), CurrenciesSpentReason::CashBuilding, GameContext::Default);
    // 500 earned less 120 spent leaves 380 more. Comparing with the value from before lets this
    // hold for any starting balance.
    Expect(balance.GetValue(CurrencyType::Cash) == before + 380, "the cash is wrong.");
    Tell("Earned 500 cash and 20 gold, and spent 120 cash.");
}

void LevelUp(Balance& balance, XPLevel& level) {
    // Earns just the XP that the current level still lacks.
    balance.EarnCurrencies(Currency::XPCurrency(level.GetRemainingXpUntilLevelUp()), CurrenciesEarnedReason::CheatMenu,
                           GameContext::Default);
    // Rewards can lag behind the level: with 3 rewarded and level 5 reached, this pays 4 and then
    // 5. The check inside also keeps the loop from running forever if a reward doesn't count up.
    while (level.GetLastRewardedLevel() < level.GetLevel()) {
        const int next = level.GetLastRewardedLevel() + 1;
        level.EarnLevelUpReward(next);
        Expect(level.GetLastRewardedLevel() == next, "a level is not paid.");
        Tell("Reached level {} and got {}.", next, ToText(level.GetProperties().GetLevelProperties(next)->GetReward()));
    }
}

void SpeedUpATimer(const Game& game) {
    const auto& prices = GetSection<GoldCostBucketsProperties>(game);
    const CurrencyUpspeedableProcessSettings settings{
        {.goldCostBuckets = prices.GetBuildingConstructionBuckets(),
         .speedupSpentReason = CurrenciesSpentReason::Speedup_BuildingConstruction}};
    auto& ads = game.Get<Ads>().GetRewardedAdsManager(RewardedAdSource::Building);
    CurrencyUpspeedableProcess timer(game.Get<Timing>(), 10 * 60, DeltaTimeType::Game, {game.Get<Balance>(), ads},
                                     settings);
    // Read before paying, because the payment finishes the timer and the log should name the price
    // it had while running.
    const Currency price = timer.GetUpspeedCost();
    timer.PaidSpeedup();
    Expect(timer.IsFinished(), "a timer that was paid for runs on.");
    Tell("Started a timer of 10 minutes and finished it for {} gold.", price.GetValue());
}

} // namespace

void PlayScenario(const Game& game) {
    auto& balance = game.Get<Balance>();
    EarnAndSpend(balance);
    LevelUp(balance, game.Get<XPLevel>());
    SpeedUpATimer(game);
    Tell("Now there are {}.", ToText(balance.GetCurrentBalance()));
}

} // namespace vtl
