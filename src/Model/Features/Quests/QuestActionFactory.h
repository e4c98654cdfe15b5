#pragma once

#include "Definitions/Islands/SurfaceType.h"
#include "Definitions/Traffic/TrafficEnums.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Model/Core/Animations/AnimationBuilders.h"

#include <memory>
#include <optional>

namespace vtl {

// Where the buttons of quests lead. What isn't there to be shown is offered in the shop.
namespace QuestActionFactory {

template <class Request, class... Arguments>
AnimationBuilder OpenPopup(Arguments... arguments) {
    return OpenPopupAnimationBuilder([=](Game&) { return std::make_shared<Request>(arguments...); });
}

// A new one in the warehouse; else each time another one of those that are for sale, or the one that comes next.
AnimationBuilder ShowBuildingInShopOfBuildingType(BuildingType type);
AnimationBuilder ShowBuildingInShopWithSurfaceType(SurfaceType surface);
AnimationBuilder ShowBuildingInShopWithRarity(BuildingRarity rarity);

// Of these types; without one, the fallback in the shop.
AnimationBuilder ShowBuildingUpgrade(BuildingType types, BuildingType fallback); // the next one of the highest level
AnimationBuilder ShowCheapUpgrade();                                             // of any building
AnimationBuilder ShowProfitCollect(BuildingType types, BuildingType fallback);
AnimationBuilder ShowBuildingAtWork();

// What brings more people into the homes, or into the shops.
AnimationBuilder ShowCityNeed(BuildingType lacking);

AnimationBuilder StartRoadBuilder();
AnimationBuilder ShowClosestExpansion();
AnimationBuilder ShowUnlockableIsland();
// Best one with a balloon. Where there is none at all, the player gets to draw the road that it needs.
AnimationBuilder FindWalkerOnIsland(std::optional<WalkerType> type);
AnimationBuilder ShowMissingUrb();

} // namespace QuestActionFactory

} // namespace vtl
