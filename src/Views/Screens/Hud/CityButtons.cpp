/*
 * Sets up the shop, roads, map and warehouse buttons of the HUD and handles their clicks. On
 * initialization each one hands its badge a manager or subscribes to the events that can change
 * the badge, and all but the map button also register as a landing place for flying buildings or
 * roads. Clicks either request a popup or act on the current island. The badges of the roads and
 * map buttons are worked out afresh from the model at each update, so no state is kept here that
 * could go stale.
 */
#include "Views/Screens/Hud/CityButtons.h"

#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Model/Core/Roads/RoadsManager.h"
#include "Model/Economy/Trader/CurrenciesTrader.h"
#include "Model/Features/KeyDeals/KeyDealsManager.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Map/WorldMap.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Tiles/CurrenciesTraderBuilding.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Model/World/Warehouse/BuildingWarehousePopupRequest.h"
#include "Views/Screens/BuildingShop/KeyDealsBadge.h"
#include "Views/Screens/Common/Warehouse/WarehouseCountBadge.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"
#include "Views/World/HUD/BuildingsCountBadge.h"
#include "Views/World/HUD/HUDBase.h"

#include <memory>

namespace vtl {

// Keys and whatever else has no bar fly here too.
void BuildingShopButton::OnInitialized() {
    Get<BuildingsCountBadge>().Initialize(GetGame().Get<BuildingsManager>());
    Get<KeyDealsBadge>().Initialize(GetGame().Get<KeyDealsManager>());
    GetHUD().GetTargetFinder().AddBuildingTarget(BuildingSource::Shop, Get<CurrencyAnimationTarget>());
    GetHUD().GetTargetFinder().SetCurrencyFallbackTarget(Get<CurrencyAnimationTarget>());
}

void BuildingShopButton::OnClicked() {
    RequestPopup(std::make_shared<BuildingShopPopupRequest>());
}

void HUDRoadsButton::OnInitialized() {
    auto& roads = GetGame().Get<RoadsManager>();
    auto& target = Get<CurrencyAnimationTarget>();
    // Takes arguments of any number and type and ignores them, so one lambda fits events with
    // different signatures.
    const auto update = [this](auto&&...) { UpdateBadge(); };
    roads.RoadTypeSeenEvent.Subscribe(this, update);
    roads.NewRoadTypesChangedEvent.Subscribe(this, &HUDRoadsButton::OnNewRoadTypesChanged);
    GetGame().Get<IslandsManager>().IslandChangedEvent.Subscribe(this, update);
    target.FlyingCurrencyFinishedPlayingEvent.Subscribe(this, update);
    GetHUD().GetTargetFinder().AddBuildingTarget(BuildingSource::Road, target);
    UpdateBadge();
}

// Can only take the badge away. If new roads have appeared it leaves the badge alone, and the end
// of the flight to this button, or a change of island, brings it up.
void HUDRoadsButton::OnNewRoadTypesChanged() {
    if (!HasNewRoads()) {
        UpdateBadge();
    }
}

bool HUDRoadsButton::HasNewRoads() const {
    return GetGame().Get<RoadsManager>().HasNewRoads(GetGameContext());
}

void HUDRoadsButton::OnClicked() {
    // The cast gives null when there is no current island or when nothing can be built on it, and
    // the click then does nothing.
    if (auto* island = dynamic_cast<BuildableIsland*>(GetGame().Get<IslandsManager>().GetCurrentIsland())) {
        island->GetRoadBuilder().StartProcess(RoadType::Road);
    }
}

void HUDMapButton::OnInitialized() {
    const auto update = [this](auto&&...) { UpdateBadge(); };
    GetGame().Get<IslandsManager>().IslandUnlockedEvent.Subscribe(this, update);
    GetGame().Get<IslandsManager>().IslandChangedEvent.Subscribe(this, update); // a ship passes the map by
    GetGame().Get<WorldMap>().VisibilityChangedEvent.Subscribe(this, update);
    GetGame().Get<CurrenciesTrader>().AttentionRequiredChangedEvent.Subscribe(this, update);
}

void HUDMapButton::UpdateBadge() {
    // Either reason is enough: an island that can newly be opened, or a trader with an offer
    // somewhere else.
    ShowBadge(GetGame().Get<WorldMap>().GetNewIslandToOpen() != nullptr || IsTraderWaitingElsewhere());
}

bool HUDMapButton::IsTraderWaitingElsewhere() const {
    const auto& islands = GetGame().Get<IslandsManager>();
    const auto* hut = islands.FindSpecialBuilding<CurrenciesTraderBuilding>();
    // The order matters, as hut is null until such a building is found. Without a current island
    // the answer is no, and likewise when the hut stands on the island that the player is looking
    // at.
    return hut && hut->GetCurrenciesTrader().RequiresAttention() && islands.GetCurrentIsland() &&
           hut->GetBaseIsland() != islands.GetCurrentIsland();
}

void HUDMapButton::OnClicked() {
    GetGame().Get<IslandsManager>().CloseCurrentIsland();
}

void HUDWarehouseButton::OnInitialized() {
    Get<WarehouseCountBadge>().Initialize(GetGame().Get<BuildingWarehouseManager>());
    GetHUD().GetTargetFinder().AddBuildingTarget(BuildingSource::Warehouse, Get<CurrencyAnimationTarget>());
}

void HUDWarehouseButton::OnClicked() {
    RequestPopup(std::make_shared<BuildingWarehousePopupRequest>());
}

} // namespace vtl
