/*
 * Adds a single row, the KeyDealsManager, which gets its storage and one bundle of dependencies.
 * The bundle joins two property sections with live objects for the balance, the level, the
 * islands, accessories and unlocked features, so the manager itself never has to look anything up
 * in the game.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Buildings/KeyDealsProperties.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Buildings/AccessoryIndexRegistrar.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Game/GameRows.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Features/KeyDeals/KeyDealsManager.h"
#include "Model/World/Islands/IslandsManager.h"

namespace vtl {

void AddKeyDealRows(GameRows& rows) {
    rows.Add<KeyDealsManager>("KeyDealsManager", [](Game& game, StorageDictionary storage) {
        // The fields are named, but C++ still requires them in their declared order, and a
        // reference field left out does not compile. All the Get calls run while the manager is
        // being made, so none of these objects may need the KeyDealsManager in its own creator, or
        // the two would wait for each other.
        return std::make_unique<KeyDealsManager>(
            storage, KeyDealsManager::Dependencies{.properties = GetSection<KeyDealsProperties>(game),
                                                   .buildings = GetSection<BuildingPropertiesList>(game),
                                                   .balance = game.Get<Balance>(),
                                                   .xpLevel = game.Get<XPLevel>(),
                                                   .stats = game.Get<GameStats>(),
                                                   .popups = game.Get<PopupManager>(),
                                                   .runner = game.Get<RoutineRunner>(),
                                                   .islands = game.Get<IslandsManager>(),
                                                   .accessories = game.Get<AccessoryIndexRegistrar>(),
                                                   .features = game.Get<GameplayFeaturesCollection>(),
                                                   .unlocks = game.Get<GameplayFeaturesUnlockManager>()});
    });
}

} // namespace vtl
