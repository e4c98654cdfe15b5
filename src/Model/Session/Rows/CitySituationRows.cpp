/*
 * Registers a single row for CitySituationsManager, with a factory that builds the manager from a
 * Game and a storage dictionary. The factory reads three property sections, collects the live
 * objects the manager works with, and passes them on in one dependency struct next to the storage.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/CitySituations/CitySituationsProperties.h"
#include "Definitions/Traffic/WalkerPropertiesList.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Dialogs/DialogManager.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Game/GameRows.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/Timing.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Features/CitySituations/CitySituationsManager.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"
#include "Model/Session/Rows/VisitingRows.h"
#include "Model/World/Islands/IslandsManager.h"

namespace vtl {
void AddCitySituationRows(GameRows& rows) {
    // The lambda captures nothing and takes all it needs from its parameters, so the row is not
    // tied to one particular Game.
    rows.Add<CitySituationsManager>("CitySituationsManager", [](Game& game, StorageDictionary storage) {
        // Designated initializers must follow the order in which CitySituationDependencies
        // declares its fields, so a new dependency has to be inserted at the matching place.
        // IsOnAVisit is called while the manager is being built, and its result becomes
        // isPlayerAway.
        return std::make_unique<CitySituationsManager>(
            storage, GetSection<CitySituationsProperties>(game),
            CitySituationDependencies{.state = game.Get<GameState>(),
                                      .xpLevel = game.Get<XPLevel>(),
                                      .popups = game.Get<PopupManager>(),
                                      .dialogs = game.Get<DialogManager>(),
                                      .islands = game.Get<IslandsManager>(),
                                      .runner = game.Get<RoutineRunner>(),
                                      .timing = game.Get<Timing>(),
                                      .walkers = GetSection<WalkerPropertiesList>(game),
                                      .buildings = GetSection<BuildingPropertiesList>(game),
                                      .notifications = game.Get<LocalNotificationManager>(),
                                      .tutorials = game.Get<TutorialIntermediary>(),
                                      .isPlayerAway = IsOnAVisit(game)});
    });
}

} // namespace vtl
