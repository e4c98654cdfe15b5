#include "App/Script/ShortCuts.h"

#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Core/XPLevel/XPLevel.h"

#include <fmt/format.h>

namespace vtl::ShortCuts {

void Give(const Game& game, const Currency& currency) {
    game.Get<Balance>().EarnCurrencies(currency, CurrenciesEarnedReason::CheatMenu, GameContext::Default);
}

void ReachLevel(const Game& game, int level) {
    auto& xpLevel = game.Get<XPLevel>();
    if (level < xpLevel.GetLevel() || (level > 1 && !xpLevel.GetProperties().GetLevelProperties(level))) {
        throw engine::Error(fmt::format("There is no way from level {} to level {}.", xpLevel.GetLevel(), level));
    }
    if (level > xpLevel.GetLevel()) {
        Give(game, Currency::XPCurrency(xpLevel.GetProperties().GetXpRequiredForLevel(level) - xpLevel.GetCurrentXP()));
    }
    for (int next = xpLevel.GetLastRewardedLevel() + 1; next <= level; ++next) {
        xpLevel.EarnLevelUpReward(next);
    }
}

void SwitchTutorialsOff(const Game& game) {
    game.Get<TutorialIntermediary>().SetInitialTutorialFinished(true);
}

} // namespace vtl::ShortCuts
