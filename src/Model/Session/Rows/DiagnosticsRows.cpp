/*
 * Adds the update check, the performance trackers and a performance listener to the game's rows,
 * each built from objects and property sections that the game hands out. A last step then connects
 * them: it takes the monitor out of Trackers and registers two listeners with it, one held by the
 * islands and one from the row added here.
 */
#include "Definitions/Features/DailyFirstAppOpenTrackerProperties.h"
#include "Definitions/Features/DiagnosticsProperties.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/CriticalProcesses.h"
#include "Model/Core/Time/Timing.h"
#include "Model/Core/Trackers/PerformanceListener.h"
#include "Model/Services/Diagnostics/Trackers.h"
#include "Model/Services/Diagnostics/UpdateCheckManager.h"
#include "Model/World/Islands/IslandsManager.h"

#include <memory>

namespace vtl {

void AddDiagnosticsRows(GameRows& rows) {
    rows.Add<UpdateCheckManager>("UpdateCheckManager", [](Game& game, StorageDictionary storage) {
        return std::make_unique<UpdateCheckManager>(storage, game.Get<RoutineRunner>(), game.Get<CriticalProcesses>(),
                                                    game.Get<PopupManager>());
    });
    rows.Add<Trackers>("Trackers", [](Game& game, StorageDictionary storage) {
        return std::make_unique<Trackers>(storage, game.Get<RoutineRunner>(), game.Get<GameState>(),
                                          GetSection<DailyFirstAppOpenTrackerProperties>(game),
                                          GetSection<PerformanceMonitorProperties>(game));
    });
    rows.Add<PerformanceListener>("AntiAliasingPerformanceListener", [](Game& game, StorageDictionary storage) {
        return std::make_unique<PerformanceListener>(storage, game.Get<Timing>());
    });
    // The weather is the first to go.
    rows.AddLastStep([](Game& game) {
        PerformanceMonitor& monitor = game.Get<Trackers>().GetPerformanceMonitor();
        // These two calls keep the order named above: the weather's listener is registered before
        // the anti-aliasing one, so they must not be swapped.
        monitor.RegisterPerformanceListener(game.Get<IslandsManager>().GetWeatherSystemPerformanceListener());
        monitor.RegisterPerformanceListener(game.Get<PerformanceListener>());
    });
}

} // namespace vtl
