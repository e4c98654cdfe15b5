/*
 * Adds the rows for asset packs, the shop and the consumers of bought products. None of them takes
 * storage, and the three don't get each other, but ProductConsumers relies on rows that other
 * files add under IProductConsumer.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/RewardDistributor.h"
#include "Model/Economy/Shop/ShopManager.h"
#include "Model/Services/Downloads/AssetPacksManager.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/Store/ProductConsumers.h"

namespace vtl {

void AddStoreRows(GameRows& rows) {
    rows.Add<AssetPacksManager>("AssetPacksManager", [](Game& game, StorageDictionary) {
        return std::make_unique<AssetPacksManager>(game.Get<RoutineRunner>(), game.Get<PopupManager>());
    });
    // The shop puts together fixed definitions, the store of the game server and the live ops
    // events.
    rows.Add<ShopManager>("ShopManager", [](Game& game, StorageDictionary) {
        return std::make_unique<ShopManager>(GetSection<IAPShopProperties>(game),
                                             game.GetSurroundings().gameServer.GetIAPStore(),
                                             game.Get<LiveOps>().GetLiveOpsEventQueryManager());
    });
    rows.Add<ProductConsumers>("ProductConsumers", [](Game& game, StorageDictionary) {
        // FindAll gathers the rows that were added with IProductConsumer, such as URBOfferManager
        // and PreOrderRewardDistributor, so a new consumer needs no change here.
        // GenericProductConsumer is no row and wouldn't be found that way, so it is built on the
        // spot and passed separately.
        return std::make_unique<ProductConsumers>(game.FindAll<IProductConsumer>(),
                                                  GenericProductConsumer(game.Get<PopupManager>(),
                                                                         GetSection<BuildingPropertiesList>(game),
                                                                         game.Get<RewardDistributor>()));
    });
}

} // namespace vtl
