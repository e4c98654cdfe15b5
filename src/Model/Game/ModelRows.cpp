/*
 * Registers the game's RoutineRunner as a row, together with the function that creates it.
 */
#include "Model/Game/ModelRows.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Features/GameplayFeaturesProperties.h"
#include "Definitions/Properties/Properties.h"
#include "Definitions/Roads/RoadsManagerProperties.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Ads/RewardedAdsManager.h"
#include "Model/Balance/Balance.h"
#include "Model/Buildings/AccessoryIndexRegistrar.h"
#include "Model/Game/Game.h"
#include "Model/GameServer/GameServer.h"
#include "Model/GameState/GameState.h"
#include "Model/GameState/GameStats.h"
#include "Model/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/GameplayFeatures/GameplayFeaturesUnlockManager.h"
#include "Model/Popups/PopupManager.h"
#include "Model/Popups/StorageWarningHandler.h"
#include "Model/Rewards/BuildingDistributor.h"
#include "Model/Rewards/RewardDistributor.h"
#include "Model/Rewards/SpecialRewardDistributor.h"
#include "Model/Roads/RoadsManager.h"
#include "Model/Time/CriticalProcesses.h"
#include "Model/Time/Timing.h"
#include "Model/XPLevel/XPLevel.h"
#include "Model/XPLevel/XPLevelRequirement.h"

#include <memory>

namespace vtl {
namespace {

template <class Section>
const Section& Section_(const Game& game) {
    return game.Get<Properties>().Get<Section>();
}

} // namespace

void AddModelRows(GameRows& rows) {
    // The function ignores both the game and the stored dictionary, so the runner depends on no
    // other row and restores nothing from a save: it is made new each time the function runs. The
    // unique_ptr hands ownership to the caller. The name is given twice, once for the row and once
    // for the runner itself.
    rows.Add<RoutineRunner>("GameRoutineRunner", [](Game&, StorageDictionary) {
        return std::make_unique<RoutineRunner>("GameRoutineRunner");
    });
}

} // namespace vtl
