/*
 * Builds the animations that lead the player to where a quest makes progress. Each function
 * returns a builder, which looks at the game when it is called and not when it is made, so the
 * advice fits the city of that moment. Most of the work is done by wishes for ShowAdvice and by
 * actions on an island of the default context. Where several ways lead to the goal, they are
 * listed with the most direct one first and the fallbacks after it.
 */
#include "Model/Features/Quests/QuestActionFactory.h"

#include "Foundation/Utilities/EnumExtensions.h"
#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/GameplayFeatures/GameplayFeature.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/Features/Citydex/CitydexManager.h"
#include "Model/Features/Citydex/CitydexPopupRequest.h"
#include "Model/Services/EventRewards/EventFinder.h"
#include "Model/Services/Store/IAPShopPopupRequest.h"
#include "Model/World/Camera/IslandCameraOperator.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Map/WorldMap.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/ShowMe/CityNeed.h"
#include "Model/World/ShowMe/GameAnimationFactory.h"
#include "Model/World/Traffic/Walker.h"
#include "Model/World/Traffic/WalkerSpawnerManager.h"
#include "Model/World/Warehouse/BuildingWarehousePopupRequest.h"

#include <algorithm>
#include <utility>

namespace vtl {

namespace QuestActionFactory {
namespace {

using Request = std::shared_ptr<PopupRequest>;

// A mask of flags: all the buildings, with the bits of the decorations and the train station taken
// out.
constexpr auto Houses = BuildingType::AllBuildings & ~(BuildingType::AllDecorations | BuildingType::TrainStation);

AnimationBuilder ShowNew(BuildingType types, const Wish::KindFilter& isWanted = {}) {
    return ShowAdvice(GameContext::Default, Wish::ForNew(types, isWanted));
}

AnimationBuilder ShowBuildingOnIsland(Wish::HowSoon howSoon, BuildingType fallback) {
    Wish wish = Wish::ForNew(fallback);
    // Added to the steps and not put in their place, so the wish for a new building of the
    // fallback type remains beside the use of one that stands.
    wish.steps = wish.steps | AdviceStep::Use;
    wish.howSoon = std::move(howSoon);
    return ShowAdvice(GameContext::Default, std::move(wish));
}

AnimationBuilder ShowLandWithGround(SurfaceType surface) {
    return [surface](Game& game) -> std::optional<AnimationData> {
        for (BaseIsland* island : GetIslandsOfContext(game, GameContext::Default)) {
            // A block qualifies with a single buildable tile of the surface, but it must also be
            // one that the player can unlock himself.
            const auto hasGround = [&](ExpansionBlock& block) {
                return block.IsPlayerUnlockable() &&
                       std::ranges::any_of(block.GetBuildableIndices(), [&](GridIndex tile) {
                           return island->GetIsometricGrid().IsSurfaceType(tile, surface);
                       });
            };
            // Nearest means nearest to what the camera shows. Without a position the distance is
            // measured from a default GridPoint.
            const GridPoint seen = island->GetCameraOperator().GetPosition().value_or(GridPoint());
            if (ExpansionBlock* land = island->GetExpansionManager().FindClosestExpansionBlock(seen, hasGround)) {
                // Makes the builder and calls it at once, because the block is known only now. The
                // islands are searched in order, and the first with a fitting block ends the
                // search.
                return GameAnimationFactory::ShowLandForSale(*land)(game);
            }
        }
        return std::nullopt;
    };
}

const UrbQuestTracker& GetUrbs(const Game& game) {
    return game.Get<BuildingsManager>().GetUrbQuestTracker();
}

engine::Callback<> FindEventWithMissingUrb(Game& game) {
    for (const BuildingProperties* urb : GetUrbs(game).GetMissingUrbs()) {
        const auto event = game.Get<EventFinder>().TryGetEventWithBuildingReward(*urb);
        // The cast gives null for an event without a level requirement, which is then open to
        // everyone, and also for a missing event, which the next line sorts out.
        const auto* gate = dynamic_cast<const IHasLevelRequirement*>(event.get());
        if (event && (!gate || gate->GetLevelRequirement().IsUnlocked())) {
            // Takes its own copy of the pointer, since the callback runs after this loop is left.
            return [event] { event->Show(); };
        }
    }
    // An empty callback says that no missing urb can be had from an open event.
    return nullptr;
}

// Looks for the nearest source: the warehouse first, then chests, then building packs, and the
// Citydex last. It has an answer in every case, so it can stand at the end of a list.
Request FindWayToMissingUrb(Game& game) {
    const UrbQuestTracker& urbs = GetUrbs(game);
    if (auto stored = urbs.GetNextUniqueUrbFromWarehouse()) {
        return std::make_shared<BuildingWarehousePopupRequest>(std::move(stored));
    }
    const bool isInChests = urbs.CanUnlockUniqueUrbFromTreasureChest();
    // Packs count only if the chests have no urb to give. With both possible, the chests win.
    if (!isInChests && urbs.CanUnlockUniqueUrbFromBuildingPack()) {
        return std::make_shared<BuildingShopPopupRequest>(BuildingShopTabs::BuildingPacks);
    }
    // The shop also stands in for a locked Citydex: with nothing in chests or packs, a player
    // below its level gets the chests and one above it the rares.
    if (isInChests || !game.Get<CitydexManager>().GetLevelRequirement().IsUnlocked()) {
        return std::make_shared<IAPShopPopupRequest>(IAPShopTab::TreasureChests);
    }
    return std::make_shared<CitydexPopupRequest>(CitydexTab::Rares);
}

} // namespace

AnimationBuilder ShowBuildingInShopOfBuildingType(BuildingType type) {
    return ShowNew(type);
}

// On an island that has such ground: most houses may stand elsewhere, too, and then they don't count.
AnimationBuilder ShowBuildingInShopWithSurfaceType(SurfaceType surface) {
    const AnimationBuilder showHouse = ShowNew(Houses, [surface](const AnyBuildingProperties& kind) {
        return EnumExtensions::Contains(kind.surfaceType, surface);
    });
    // Runs once the island has been chosen, so the action of the advice is carried out directly.
    // Without a fitting house nothing happens.
    const auto openShop = [showHouse](Game& game, Island&) {
        if (const auto shop = showHouse(game)) {
            shop->action();
        }
    };
    const auto hasGround = [surface](Island& island) { return island.HasUnlockedSurfaceType(surface); };
    // An island with unlocked ground of this kind comes first, then land for sale that has it, and
    // then another island.
    return GameAnimationBuilder(
        {PerformActionOnIslandFromContextAnimationBuilder<Island>(GameContext::Default, openShop, hasGround),
         ShowLandWithGround(surface), ShowUnlockableIsland()});
}

AnimationBuilder ShowBuildingInShopWithRarity(BuildingRarity rarity) {
    return ShowNew(Houses, [rarity](const AnyBuildingProperties& kind) { return kind.rarity == rarity; });
}

AnimationBuilder ShowBuildingUpgrade(BuildingType types, BuildingType fallback) {
    const auto fromHighestLevel = [types](const AnyBuilding& building) {
        const bool isWanted = EnumExtensions::Contains(types, building.GetBuildingProperties().buildingType);
        // The lowest number comes first, so the level is negated: a building at level 7 gives -7
        // and goes before one at level 2 with -2. Buildings without a number are left out.
        return isWanted && building.CanUpgrade() ? std::optional(-building.GetCurrentLevel()) : std::nullopt;
    };
    return ShowBuildingOnIsland(fromHighestLevel, fallback);
}

AnimationBuilder ShowCheapUpgrade() {
    Wish wish = Wish::ForWorkOfCranes();
    // Replaces the steps of the wish, where ShowBuildingOnIsland adds to them, so of all the work
    // for cranes only the upgrades remain.
    wish.steps = AdviceStep::Upgrade;
    return GameAnimationBuilder({ShowAdvice(GameContext::Default, std::move(wish)), ShowNew(BuildingType::Commercial)});
}

AnimationBuilder ShowProfitCollect(BuildingType types, BuildingType fallback) {
    // Borrows just the order by profit. The rest of that wish is dropped, as the new building to
    // fall back on has to be of the given type.
    return ShowBuildingOnIsland(Wish::ForProfit(CurrencyType::Cash, types).howSoon, fallback);
}

AnimationBuilder ShowBuildingAtWork() {
    const auto isAtWork = [](const AnyBuilding& building) {
        const BuildingState state = building.GetState();
        return state == BuildingState::Constructing || state == BuildingState::Demolishing || building.IsUpgrading()
                   ? std::optional(0)
                   : std::nullopt;
    };
    return GameAnimationBuilder({ShowAdvice(GameContext::Default, {.steps = AdviceStep::Use, .howSoon = isAtWork}),
                                 ShowWorkForCrane(GameContext::Default)});
}

AnimationBuilder ShowCityNeed(BuildingType lacking) {
    return [lacking](Game& game) {
        const GameState& city = game.Get<GameState>();
        CityNeed need = CityNeed::Find(game, city, GameContext::Default, lacking);
        // Waiting would give the player nothing to do, so something to build takes its place. A
        // happiness of 80 with housing for 100 asks for community buildings, while 100 with 100
        // asks for homes.
        if (need.remedy == CityRemedy::Time) { // then those who come may still be too few
            const bool isUnhappy = city.GetHappiness() < city.GetHousing();
            need = {isUnhappy ? BuildingType::Community : BuildingType::Residential, CityRemedy::Build};
        }
        const auto advice = need.FindRemedy(game, GameContext::Default);
        return ShowIfAny(advice, game);
    };
}

AnimationBuilder StartRoadBuilder() {
    return PerformActionOnIslandFromContextAnimationBuilder<BuildableIsland>(
        GameContext::Default,
        [](Game&, BuildableIsland& island) { island.GetRoadBuilder().StartProcess(RoadType::Road); });
}

// Without land for sale: where there is more.
AnimationBuilder ShowClosestExpansion() {
    return GameAnimationBuilder(
        {PerformActionOnIslandFromContextAnimationBuilder(
             GameContext::Default,
             [](Game&, BaseIsland& island) { island.GetCameraOperator().ScrollToClosestExpansion(ZoomLevel::Current); },
             [](BaseIsland& island) { return island.GetExpansionManager().HasUnlockableExpansions(); }),
         ShowUnlockableIsland()});
}

AnimationBuilder ShowUnlockableIsland() {
    // One builder for each state, which puts the locked islands before those already being
    // unlocked. A single filter for both states couldn't prefer one to the other.
    const auto showIn = [](IslandLockState state) {
        return ShowWorldMapIslandAnimationBuilder([state](const WorldMapIsland& island) {
            return island.IsUnlockable() && island.GetIslandLockState() == state;
        });
    };
    return GameAnimationBuilder({showIn(IslandLockState::Locked), showIn(IslandLockState::Unlocking)});
}

AnimationBuilder FindWalkerOnIsland(std::optional<WalkerType> type) {
    const auto find = [type](Game&, BuildableIsland& island) {
        const auto fits = [type](const Walker& walker) { return !type || walker.GetWalkerType() == *type; };
        const WalkerSpawnerManager& walkers = island.GetWalkerSpawnerManager();
        // Walkers with a balloon are preferred. Only if none of the type has one will another
        // walker do.
        const auto talker = walkers.FindWalker([&](const Walker& any) { return fits(any) && any.GetWalkerBalloon(); });
        if (const auto walker = talker ? talker : walkers.FindWalker(fits)) {
            island.GetCameraOperator().ScrollTo(*walker, ZoomLevel::Current);
        } else {
            // Without a walker of the type, the player is led to build the kind of road that
            // belongs to it, or a plain road if any walker would do.
            island.GetRoadBuilder().StartProcess(type ? ToRoadType(*type) : RoadType::Road);
        }
    };
    return PerformActionOnIslandFromContextAnimationBuilder<BuildableIsland>(GameContext::Default, find);
}

AnimationBuilder ShowMissingUrb() {
    // The event goes first, because the popup always finds something to open and would leave it no
    // turn.
    return GameAnimationBuilder(
        {TryPerformActionAnimationBuilder(FindEventWithMissingUrb), OpenPopupAnimationBuilder(FindWayToMissingUrb)});
}

} // namespace QuestActionFactory

} // namespace vtl
