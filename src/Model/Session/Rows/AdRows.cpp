/*
 * Registers the ads and the permission to download, together with two watchers that connect that
 * permission to what is downloaded. The watchers differ only in their types, so one template makes
 * both rows.
 */
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Device/Device.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/CriticalProcesses.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/Ads/AdsDownloadPermissionWatcher.h"
#include "Model/Services/Downloads/AssetPacksManager.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/Services/LiveOps/LiveOps.h"

namespace vtl {
namespace {

// Watcher is the manager to build and Watched the one it is given beside the permission manager.
// Neither can be deduced from the arguments, so a caller names both. A new watcher fits if its
// constructor takes these two in this order.
template <class Watcher, class Watched>
void AddDownloadPermissionWatcher(GameRows& rows, std::string_view name) {
    rows.Add<Watcher>(name, [](Game& game, StorageDictionary) {
        return std::make_unique<Watcher>(game.Get<DownloadPermissionManager>(), game.Get<Watched>());
    });
}

} // namespace

void AddAdRows(GameRows& rows) {
    // The second type adds the row under the ISpecialRewards interface too, as for CraneManager.
    rows.Add<Ads, ISpecialRewards>("Ads", [](Game& game, StorageDictionary storage) {
        const GameSurroundings& around = game.GetSurroundings();
        return std::make_unique<Ads>(storage,
                                     Ads::Dependencies{.properties = GetSection<AdsProperties>(game),
                                                       .runner = game.Get<RoutineRunner>(),
                                                       .criticalProcesses = game.Get<CriticalProcesses>(),
                                                       .popups = game.Get<PopupManager>(),
                                                       .stats = game.Get<GameStats>(),
                                                       .user = around.device.GetUser(),
                                                       .store = around.gameServer.GetIAPStore(),
                                                       .queries = game.Get<LiveOps>().GetLiveOpsEventQueryManager(),
                                                       .tutorials = game.Get<TutorialIntermediary>()});
    });
    // Needs nothing from the game. Both watchers below ask for this one object, so they share its
    // state.
    rows.Add<DownloadPermissionManager>("DownloadPermissionManager", [](Game&, StorageDictionary) {
        return std::make_unique<DownloadPermissionManager>();
    });
    AddDownloadPermissionWatcher<AssetPackDownloadPermissionWatcher, AssetPacksManager>(
        rows, "AssetPackDownloadPermissionWatcher");
    AddDownloadPermissionWatcher<AdsDownloadPermissionWatcher, Ads>(rows, "AdsDownloadPermissionWatcher");
}

} // namespace vtl
