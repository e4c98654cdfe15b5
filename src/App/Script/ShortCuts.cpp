/*
 * Reaches into the services of a running game to bring about at once what play would take long to
 * reach. The functions keep no state of their own: each looks up what it needs through the game or
 * the application and calls it. What can't be done is thrown as an Error before anything has
 * changed.
 */
#include "App/Script/ShortCuts.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/CriticalProcesses.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Economy/DailyProgress/DailyProgressManager.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/Tutorials/TutorialManager.h"
#include "Views/UI/Store/PurchaseHandler.h"

#include <fmt/format.h>

namespace vtl::ShortCuts {

void Give(const Game& game, const Currency& currency) {
    game.Get<Balance>().EarnCurrencies(currency, CurrenciesEarnedReason::CheatMenu, GameContext::Default);
}

// A level below the present one is refused, and so is one above 1 that has no properties. The
// present level itself is accepted: it earns no experience, but gifts that are still open are
// taken.
void ReachLevel(const Game& game, int level) {
    auto& xpLevel = game.Get<XPLevel>();
    if (level < xpLevel.GetLevel() || (level > 1 && !xpLevel.GetProperties().GetLevelProperties(level))) {
        throw engine::Error(fmt::format("There is no way from level {} to level {}.", xpLevel.GetLevel(), level));
    }
    if (level > xpLevel.GetLevel()) {
        // Earns just the difference: if the level requires 500 and the player has 320, 180 are
        // given.
        Give(game, Currency::XPCurrency(xpLevel.GetProperties().GetXpRequiredForLevel(level) - xpLevel.GetCurrentXP()));
    }
    // Holds back the popup of the first daily reward, which then waits for the next start.
    auto& popups = game.Get<PopupManager>();
    const auto hold = std::make_shared<PopupSequence>(false);
    popups.RequestSequence(hold);
    game.Get<CriticalProcesses>().RegisterCriticalProcess(&xpLevel); // so that no level offers a video
    // Starts after the last level whose gift was taken, so none is given twice: with 3 rewarded
    // and 6 wanted, it takes those of 4, 5 and 6.
    for (int next = xpLevel.GetLastRewardedLevel() + 1; next <= level; ++next) {
        xpLevel.EarnLevelUpReward(next);
    }
    game.Get<CriticalProcesses>().UnregisterCriticalProcess(&xpLevel);
    // The request has to go while the sequence is still held; released first, the queue could get
    // to it.
    popups.RemovePopupRequestsOfType<DailyProgressPopupRequest>(true);
    hold->SetDisposable();
}

void LoadAdsAnew(const Game& game) {
    AdProviderPool& pool = game.Get<Ads>().GetAdProviderPool();
    pool.ClearCache();
    pool.StartCaching();
}

void Buy(const Game& game, const std::string& identifier) {
    const StoreProduct* product = game.GetSurroundings().gameServer.GetIAPStore().FindProduct(identifier);
    auto* handler = engine::Application::Get().GetScenes().FindComponent<PurchaseHandler>();
    if (!product || !handler) {
        throw engine::Error(fmt::format("'{}' can't be bought here.", identifier));
    }
    handler->InitiatePurchase(product, IapSource::CheatMenu);
}

void SwitchTutorialsOff(const Game& game) {
    game.Get<TutorialManager>().SwitchOff();
    game.Get<TutorialIntermediary>().SetInitialTutorialFinished(true);
}

} // namespace vtl::ShortCuts
