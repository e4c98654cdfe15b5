/*
 * Registers the managers of presents and weekly challenges, and a collection built from the
 * objects the game finds under GameplayEventManager. A last step ties the state of the presents
 * event to the balloons and the wheel, which belong to other rows.
 */
#include "Model/Session/Rows/GameplayEventRows.h"

#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/Rewards/RewardDistributor.h"
#include "Model/Economy/Conversions/CurrencyConversionManager.h"
#include "Model/Economy/Presents/PresentsEventManager.h"
#include "Model/Economy/Wheel/WheelOfFortune.h"
#include "Model/Features/Quests/QuestFactory.h"
#include "Model/Features/WeeklyChallenges/WeeklyChallengesEventManager.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"
#include "Model/World/Islands/IslandsManager.h"

namespace vtl {
namespace {

std::unique_ptr<PresentsEventManager> MakePresentsEventManager(Game& game, StorageDictionary storage) {
    return std::make_unique<PresentsEventManager>(
        storage, GetEventManagerDependencies(game),
        PresentsEvent::Dependencies{game.Get<CurrencyConversionManager>(), game.Get<GameplayFeaturesCollection>()},
        game.Get<LocalNotificationManager>());
}

std::unique_ptr<WeeklyChallengesEventManager> MakeWeeklyChallengesEventManager(Game& game, StorageDictionary storage) {
    return std::make_unique<WeeklyChallengesEventManager>(
        storage, GetEventManagerDependencies(game),
        WeeklyChallengesEvent::Dependencies{game.Get<RoutineRunner>(), game.Get<GameStats>(), game.Get<QuestFactory>(),
                                            game.Get<Ads>(), game.Get<GameplayFeaturesCollection>(),
                                            game.Get<RewardDistributor>()},
        game.Get<LocalNotificationManager>());
}

// Balloons and the wheel give presents while the event can be played.
void HandOutPresents(Game& game) {
    // Only Enabled passes a start time; any other state passes nullopt and so clears the earlier
    // one. The event pointer is dereferenced in the Enabled branch alone, so the manager must have
    // a current event whenever it reports that state.
    const auto update = [&game](GameplayEventState state) {
        const PresentsEvent* event = game.Get<PresentsEventManager>().GetCurrentEvent();
        game.Get<IslandsManager>().GetPresentWalkerBalloonWaveController().SetEventStartTime(
            state == GameplayEventState::Enabled ? std::optional(event->GetStartTime()) : std::nullopt);
        // The wheel is told in both cases, since its rewards depend on presents starting as well
        // as on their ending.
        game.Get<WheelOfFortune>().ValidateRewards();
    };
    auto& presents = game.Get<PresentsEventManager>();
    presents.StateChangedEvent.Subscribe(update);
    // The subscription covers later changes, so the present state is applied by hand. Without
    // this, an event already enabled at the start would give the balloons no start time until the
    // state changed again.
    update(presents.GetCurrentState());
}

} // namespace

void AddGameplayEventRows(GameRows& rows) {
    // Naming GameplayEventManager as the second type is what lets FindAll below pick this manager
    // up.
    rows.Add<PresentsEventManager, GameplayEventManager>("PresentsEventManager", MakePresentsEventManager);
    rows.Add<WeeklyChallengesEventManager, GameplayEventManager>("WeeklyChallengesEventManager",
                                                                 MakeWeeklyChallengesEventManager);
    rows.AddLastStep(HandOutPresents);
    rows.Add<GameplayEventManagerCollection>("GameplayEventManagerCollection", [](Game& game, StorageDictionary) {
        return std::make_unique<GameplayEventManagerCollection>(game.FindAll<GameplayEventManager>());
    });
}

} // namespace vtl
