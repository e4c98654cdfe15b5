#pragma once

#include "Definitions/Islands/SurfaceType.h"
#include "Views/Screens/Common/Shop/ShopPopupItemView.h"

#include <vector>

namespace vtl {

class Game;

// The cards of the city's shop for some types of buildings: what can be bought, then what is still locked. With grounds
// only what can stand on any of them.
std::vector<ShopItem> ListShopBuildings(const Game& game, BuildingType types, SurfaceType grounds);

} // namespace vtl
