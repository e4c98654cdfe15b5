/*
 * Connects one callback to the events of many game systems, all through the given subscriptions,
 * so that clearing those ends everything at once. The callback may run often and in the middle of
 * other work, so it has to decide for itself whether anything is to be done. Quests are the
 * exception, as they are filtered here.
 */
#include "Model/Tutorials/TutorialTriggers.h"

#include "Foundation/Utilities/Subscriptions.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Features/CitySituations/CitySituationsManager.h"
#include "Model/Features/Quests/OngoingQuestsManager.h"
#include "Model/Services/GameplayEvents/GameplayEventManager.h"
#include "Model/Tutorials/TutorialDependencies.h"
#include "Model/World/Buildings/BuildingDependencies.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Map/OverworldManager.h"
#include "Model/World/Map/WorldMap.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"

namespace vtl {

void AddTutorialTriggers(Subscriptions& triggers, const TutorialDependencies& game,
                         const std::function<void()>& tryStartTutorial) {
    const auto follow = [&](auto& event) { triggers.AddPlain(event, tryStartTutorial); };
    follow(game.balance.BalanceChangedEvent);
    follow(game.islands.BuildingAddedEvent);
    follow(game.buildings.AnyStateChangedEvent);
    follow(game.warehouse.WarehouseBuildingAddedEvent);
    follow(game.cranes.BuildCountChangedEvent);
    follow(game.islands.AnyExpansionUnlockedEvent);
    follow(game.overworld.IslandChangedEvent);
    follow(game.xpLevel.LevelUpEvent);
    follow(game.popups.PopupOpenedEvent);
    follow(game.popups.PopupClosedEvent);
    follow(game.chests.ChestOpenableChangedEvent);
    follow(game.worldMap.VisibilityChangedEvent);
    follow(game.situations.CitySituationStateChangedEvent);
    // Follows the managers that exist at this moment; one added afterwards would go unnoticed.
    for (GameplayEventManager* manager : game.gameplayEvents.GetManagers()) {
        follow(manager->StateChangedEvent);
    }
    // The callback is captured by copy, as the parameter is a reference that may be gone when the
    // event comes. The quests are captured by reference and must outlive the subscription.
    triggers.AddPlain(game.quests.AchievedQuestCountChangedEvent, [&quests = game.quests, tryStartTutorial] {
        // A quest achieved in this session alone starts nothing: one must have been uncollected at
        // the start, and one must be so now.
        if (quests.HadUncollectedQuestAtStart() && quests.HasUncollectedQuest()) {
            tryStartTutorial();
        }
    });
}

} // namespace vtl
