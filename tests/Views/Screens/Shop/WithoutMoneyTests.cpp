/*
 * Strips a player of money and checks that each tap on a price, or on something that lacks room,
 * brings up the fitting offer. One scripted game serves all rows, so each script ends with a begin
 * before the next row taps.
 */
#include "Model/Core/Balance/Balance.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "ScreenSupport/ScriptedGame.h"
#include "Support/Mayor.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

// Whatever a player without money taps leads to what would help.
TEST(WithoutMoneyTest, EveryPriceAnswers) {
    tests::ScriptedGame game;
    game.Play("tutorials off \n begin \n level 14 \n restart \n begin");
    const tests::Mayor mayor(game.GetStage().GetGame());
    mayor.Earn({Currency::CashCurrency(100'000)});
    mayor.DrawRoad({{16, 24}, {31, 24}});
    // The stored cottage takes up room, so that moving the bakery there asks for more space.
    mayor.Build("cottage", GridIndex{17, 23}).TryMoveToWarehouse();
    mayor.Build("bakery", GridIndex{24, 26});
    auto& balance = game.Get<Balance>();
    // The cash earned above has to go first, or the taps would buy something.
    balance.SpendCurrencies(balance.GetCurrentBalance().Filter({CurrencyType::XP}), CurrenciesSpentReason::Unknown,
                            GameContext::Default);

    for (const auto& [taps, answer] : {
             std::pair("tap bakery \n tap timedButton/buyButton", "Not enough cash"),
             {"tap bakery \n tap instantButton/buyButton", "Not enough gold"},
             {"tap bakery \n tap content/conversion", "Get more cash"},
             {"tap bakery \n tap actions/warehouseButton", "More space"},
             {"hold bakery \n tap bar/warehouseButton", "More space"},
             {"tap warehouseButton \n tap unlockButton \n tap acceptButton", "Not enough cash"},
             {"tap iapShopButton \n tap chestsTab \n tap \"Silver chest\" \n tap keysButton", "Not enough silver keys"},
         }) {
        // The first row becomes: tap bakery, tap timedButton/buyButton, expect "Not enough cash",
        // begin.
        game.Play(fmt::format("{} \n expect \"{}\" \n begin", taps, answer));
    }
}

} // namespace
} // namespace vtl
