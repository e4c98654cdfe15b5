/*
 * Adds the rows for quests: a QuestFactory, and a QuestsManager that is given the factory along
 * with its storage and definitions. The manager's factory does one thing more than build: it
 * registers the ongoing and the daily quests as gameplay features, so getting the QuestsManager
 * row made is also what makes those features known.
 */
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/GameRows.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Features/Quests/QuestFactory.h"
#include "Model/Features/Quests/QuestsManager.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Ownership/BuildingsManager.h"

namespace vtl {

void AddQuestRows(GameRows& rows) {
    rows.Add<QuestFactory>("QuestFactory", [](Game& game, StorageDictionary) {
        // Kept apart from the factory's other dependencies as a struct of its own, which goes in
        // as the first field of QuestFactory::Dependencies.
        const QuestDependencies shared{.liveOps = game.Get<LiveOps>().GetLiveOpsEventQueryManager(),
                                       .animations = game.Get<GameAnimationQueue>(),
                                       .stats = game.Get<GameStats>()};
        // The rewarded ads manager is picked by source, so quests must ask with
        // RewardedAdSource::Quest to get theirs. Apart from that, values are matched by position.
        return std::make_unique<QuestFactory>(
            QuestFactory::Dependencies{shared, game.Get<Balance>(), game.Get<XPLevel>(), game.Get<GameState>(),
                                       game.Get<Ads>().GetRewardedAdsManager(RewardedAdSource::Quest),
                                       game.Get<IslandsManager>(), game.Get<BuildingsManager>()});
    });
    rows.Add<QuestsManager>("QuestsManager", [](Game& game, StorageDictionary storage) {
        const QuestList::Dependencies dependencies{.factory = game.Get<QuestFactory>(),
                                                   .popups = game.Get<PopupManager>(),
                                                   .stats = game.Get<GameStats>(),
                                                   .unlocks = game.Get<GameplayFeaturesUnlockManager>()};
        // Held in a local and not returned at once, because its two inner managers have to be
        // registered first.
        auto quests = std::make_unique<QuestsManager>(
            storage, GetSection<QuestsManagerProperties>(game), dependencies, game.Get<RoutineRunner>(),
            game.GetSurroundings().gameServer.GetSocialServicesManager().GetGooglePlayGamesService().GetAchievements());
        // This needs GameplayFeaturesCollection while the quests are being made, so the
        // collection's own factory must not get QuestsManager.
        game.Get<GameplayFeaturesCollection>().RegisterFeature(quests->GetOngoingQuestsManager());
        game.Get<GameplayFeaturesCollection>().RegisterFeature(quests->GetDailyQuestsManager());
        // Returning moves the unique_ptr but not the QuestsManager it points to, so the address of
        // the manager stays the same after registration.
        return quests;
    });
}

} // namespace vtl
