/*
 * Gathers the steps that would bring a player what a wish asks for, and picks the one that takes
 * the least trouble. WaysToIt goes through the islands, the warehouse and the shop and sorts what
 * it finds into four lists, of which the first with a wanted step is the answer. Weigh then ranks
 * that list, and Show turns the winner into an animation. On each island the buildings have to
 * come before the land, as the price of a block counts the buildings noted on it.
 */
#include "Model/World/ShowMe/Advice.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Foundation/Collections/RandomPicks.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"
#include "Model/Services/Sales/SalePrice.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Camera/IslandCameraOperator.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Profit/CurrencyConverter.h"
#include "Model/World/ShowMe/GameAnimationFactory.h"
#include "Model/World/ShowMe/IEventIslandHost.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Model/World/Warehouse/BuildingWarehousePopupRequest.h"

#include <algorithm>
#include <tuple>
#include <utility>

namespace vtl {
namespace {

// All that a player can do for one wish.
class WaysToIt {
public:
    // Keeps only a reference to the wish, which must last until Find returns. Find moves its lists
    // out, so each object is good for one search.
    WaysToIt(Game& game, GameContext context, const Wish& wish) : _game(game), _context(context), _wish(wish) {}

    std::vector<Advice> Find() {
        const IEventIslandHost* host = FindEventIslandHost(_game, _context);
        if (_context != GameContext::Default && !host) {
            return {};
        }
        for (BaseIsland* island : GetIslandsOfContext(_game, _context)) {
            AddBuildings(*island);
            const bool isOpen = island == _game.Get<IslandsManager>().GetCurrentIsland();
            // The ways of islands gone through before count as well. Land, warehouse and shop are
            // then left out.
            if (isOpen && std::ranges::count(_ways, AdviceStep::Use, &Advice::step) > 0) {
                return std::move(_ways); // nothing is nearer
            }
            AddLand(*island);
        }
        AddWarehouse(host ? host->GetWarehouse() : _game.Get<BuildingWarehouseManager>());
        host ? AddEventShop(host->GetBuildingsForSale()) : AddShop();
        // From near to far: a later list gets its turn only if nothing wanted is in those before
        // it. Unwanted steps are struck out first, as a lone purchase in _ways that the wish
        // doesn't allow would otherwise keep the land from being offered.
        for (auto* ways : {&_ways, &_landOnTheWay, &_otherLand, &_toCome}) {
            std::erase_if(*ways, [this](const Advice& way) { return !Wants(way.step); });
            if (!ways->empty()) {
                return std::move(*ways);
            }
        }
        return {};
    }

private:
    bool Wants(AdviceStep step) const { return EnumExtensions::Contains(_wish.steps, step); }
    // A wish may come without the test; calling an empty std::function would throw.
    bool IsBroughtBy(const AnyBuildingProperties& kind) const { return _wish.isBroughtBy && _wish.isBroughtBy(kind); }

    // None if the building is of no use now, which leaves it to the later cases of AddBuildings. A
    // wish with a ranking of its own decides alone; without one, only a finished building that
    // waits for the tap counts, as Ready.
    std::optional<int> HowSoon(AnyBuilding& building) const {
        if (!Wants(AdviceStep::Use)) {
            return std::nullopt;
        }
        if (_wish.howSoon) {
            return _wish.howSoon(building);
        }
        const bool isReady = building.GetState() == BuildingState::WaitingForConstructionFinish;
        return isReady && IsBroughtBy(building.GetBuildingProperties()) ? std::optional(Wish::Ready) : std::nullopt;
    }

    void AddWarehouse(const BuildingWarehouse& warehouse) {
        for (const auto* shelf : {&warehouse.GetNewBuildings(), &warehouse.GetStoredBuildings()}) {
            for (const auto& stored : *shelf) {
                const AnyBuildingProperties& kind = stored->GetBuildingProperties();
                if (IsBroughtBy(kind) && HasGroundFor(kind)) {
                    // No price is set, so CanPay takes it as free.
                    const auto step = stored->IsNew() ? AdviceStep::Place : AdviceStep::PlaceAgain;
                    _ways.push_back({.step = step, .kind = &kind, .stored = stored});
                }
            }
        }
    }

    void AddEventShop(const std::vector<const AnyBuildingProperties*>& forSale) {
        for (const AnyBuildingProperties* kind : forSale) {
            if (IsBroughtBy(*kind)) {
                _ways.push_back({.step = AdviceStep::Buy, .price = kind->baseConstructionCost, .kind = kind});
            }
        }
    }

    // In any order, so that of those that are as good another one comes first each time. None for real money.
    void AddShop() {
        const auto& shop = _game.Get<BuildingsManager>();
        const auto isWanted = [this](const BuildingProperties& kind) {
            return IsBroughtBy(kind) &&
                   !EnumExtensions::Contains(kind.availability, BuildingAvailability::BuildingOffer);
        };
        for (const BuildingProperties* kind : QuorLinq::Shuffle(GetSection<BuildingPropertiesList>(_game).GetBuildings(
                 BuildingAvailability::Shop, BuildingType::AllBuildings, isWanted))) {
            // What is neither for sale on ground that the player has nor locked by level is left
            // out. The unlock level serves as the turn: of two to come at levels 12 and 15, the
            // one at 12 is ranked first, other things being equal.
            const BuildingUnlockStatus status = shop.GetBuildingUnlockStatus(*kind);
            if (status.IsForSale() && HasGroundFor(*kind)) {
                const Currency price = GetBuildingPrice(GetSales(), *kind, shop.GetConstructionCost(*kind), false).now;
                _ways.push_back({.step = AdviceStep::Buy, .price = price, .kind = kind});
            } else if (status.unlockStatusType == BuildingUnlockStatusType::LevelLocked) {
                _toCome.push_back({.step = AdviceStep::Await, .turn = status.unlockLevel, .kind = kind});
            }
        }
    }

    // The island of an event has all that its buildings need.
    bool HasGroundFor(const AnyBuildingProperties& kind) const {
        return _context != GameContext::Default || _game.Get<IslandsManager>().HasUnlockedSurfaceType(kind.surfaceType);
    }

    void AddBuildings(const BaseIsland& island) {
        std::vector<AnyBuilding*> growing;
        for (AnyBuilding* building : island.GetGridObjectCollection().GetBuildings()) {
            // The order of the cases matters: what can be used now isn't offered for repair or
            // upgrade as well.
            if (const auto turn = HowSoon(*building)) {
                _ways.push_back({.turn = *turn, .building = building, .recipe = _wish.recipe});
            } else if (!IsBroughtBy(building->GetBuildingProperties())) {
                continue;
            } else if (building->IsExpansionLocked()) {
                // No way by itself; AddLand puts its price on top of the land's.
                _onLockedLand.push_back(building);
            } else if (building->GetState() == BuildingState::Locked) {
                _ways.push_back({.step = AdviceStep::Buy,
                                 .price = building->GetBuildingProperties().baseConstructionCost,
                                 .building = building});
            } else if (BuildingWithMissingRequirementPredicate(*building)) {
                _ways.push_back({.step = AdviceStep::Repair, .building = building});
            } else if (Wants(AdviceStep::Upgrade) &&
                       (building->CanUpgrade() || (_wish.place && building->IsUpgrading()))) {
                // With a place, an upgrade under way counts too, or a building farther off would
                // be chosen in its stead: of one at distance 3 that is growing and one at 7 that
                // could, the first stays.
                growing.push_back(building);
            }
        }
        if (_wish.place && !growing.empty()) {
            growing = {*std::ranges::min_element(growing, {}, [this](const AnyBuilding* building) {
                return building->GetArea().GetCenter().DistanceTo(*_wish.place);
            })};
        }
        for (AnyBuilding* building : growing) {
            _ways.push_back({.step = AdviceStep::Upgrade, .price = GetPriceOfUpgrade(*building), .building = building});
        }
    }

    Currency GetPriceOfUpgrade(const AnyBuilding& building) const {
        // An upgrade under way costs nothing more, and an invalid Currency stands for free.
        return building.IsUpgrading() ? Currency()
                                      : GetUpgradePrice(GetSales(), building.GetBuildingProperties(),
                                                        building.GetTimedUpgradeCost(), false)
                                            .now;
    }

    // What is nearer to the last chest, where the great prize often stands, comes first.
    void AddLand(const BaseIsland& island) {
        const ExpansionManager& land = island.GetExpansionManager();
        // Weigh knows nothing of distance; among equals the nearer block wins because it comes
        // earlier and min_element takes the first.
        for (ExpansionBlock* block : land.GetExpansionBlocksSortedByDistance(FindGoal(island))) {
            const auto priceThere = FindPriceOfBuildingOn(*block);
            if (!priceThere) {
                AddOtherLand(*block);
            } else if (block->IsUnlocked()) {
                // On unlocked land a price can only come from the chest, so there is one for Show
                // to open.
                _ways.push_back({.step = AdviceStep::OpenChest, .price = *priceThere, .land = block});
            } else if (block->IsPlayerUnlockable()) {
                (_wish.place ? _landOnTheWay : _ways).push_back(SellLand(*block, *priceThere));
            } else if (ExpansionBlock* next = land.FindClosestUnlockableExpansionBlock(GetCenter(*block))) {
                // The block itself can't be bought yet, so the closest one that can is offered,
                // with the price of the building beyond. If there is none, nothing is added.
                _landOnTheWay.push_back(SellLand(*next, *priceThere));
            }
        }
    }

    // The great prize may be there.
    void AddOtherLand(ExpansionBlock& block) {
        if (_context == GameContext::Default || _wish.place) {
            return;
        }
        if (block.IsPlayerUnlockable()) {
            _otherLand.push_back(SellLand(block, {}));
        } else if (block.IsUnlocked() && block.GetChest()) {
            _otherLand.push_back({.step = AdviceStep::OpenChest, .land = &block});
        }
    }

    Advice SellLand(ExpansionBlock& block, const Currency& priceThere) const {
        const auto discounts = block.GetAllowedDiscountTypes() & ExpansionDiscountType::Cash;
        const Currency price = GetLandPrice(GetSales(), block.PeekCashCost(), discounts).now;
        // Only the number of priceThere is added, not its currency: land at 500 with a building at
        // 200 counts as 700.
        return {.step = AdviceStep::BuyLand, .price = price + priceThere.GetValue(), .land = &block};
    }

    static GridPoint GetCenter(const ExpansionBlock& block) { return block.GetGridArea().GetCenter(); }

    static GridPoint FindGoal(const BaseIsland& island) {
        for (const ExpansionBlock* block : island.GetExpansionManager().GetAllExpansionBlocks()) {
            if (block->GetIslandSetupExpansion().expansionChestType == ExpansionChestType::EndReward) {
                return GetCenter(*block);
            }
        }
        // Without such a chest the camera's position is the goal, or the default point if it has
        // none.
        return island.GetCameraOperator().GetPosition().value_or(GridPoint());
    }

    // Of the cheapest that stands there or lies in the chest: where an event has a shop, that only unlocks it. None if
    // there is no such building.
    std::optional<Currency> FindPriceOfBuildingOn(ExpansionBlock& block) const {
        // An invalid Currency in here is a building that comes free with the land; no entry at all
        // means that there is no such building, and gives no price. With 300 on the land and 200
        // in the chest the result is 200.
        std::vector<Currency> prices;
        for (const AnyBuilding* building : _onLockedLand) {
            if (building->GetExpansionBlock() == &block && !block.IsUnlocked()) {
                const bool isGift = building->GetState() == BuildingState::ExpansionLocked;
                prices.push_back(isGift ? Currency() : building->GetBuildingProperties().baseConstructionCost);
            }
        }
        if (const ExpansionChest* chest = block.GetChest()) {
            for (const AnyBuildingProperties* kind : chest->GetExpansionChestProperties().buildingRewards) {
                if (IsBroughtBy(*kind)) {
                    prices.push_back(kind->baseConstructionCost);
                }
            }
        }
        const auto least = std::ranges::min_element(prices, {}, &Currency::GetValue);
        return least == prices.end() ? std::nullopt : std::optional(*least);
    }

    LiveOpsEventQueryManager& GetSales() const { return _game.Get<LiveOps>().GetLiveOpsEventQueryManager(); }

    Game& _game;
    GameContext _context;
    const Wish& _wish;
    std::vector<Advice> _ways;
    std::vector<Advice> _landOnTheWay; // to more of it, or far from the place: where nothing else helps
    std::vector<Advice> _otherLand;    // the last thing to do on the island of an event
    std::vector<Advice> _toCome;       // with a later level
    std::vector<const AnyBuilding*> _onLockedLand;
};

// Without gold.
bool CanPay(const Balance& balance, const Currency& price) {
    // A price in gold fails here even if the player has enough, which puts it behind all that can
    // be paid in Weigh.
    return !price.IsValid() || (!price.IsMatchingName(CurrencyType::Gold) && balance.CanAfford(price));
}

// On another island than the one of its kind that is open, or for the ground of another one.
bool IsAway(const Advice& way, const Game& game) {
    const BaseIsland* open = game.Get<IslandsManager>().GetCurrentIsland();
    if (!open) {
        return false;
    }
    if (way.kind) {
        return way.kind->context == GameContext::Default && open->GetGameContext() == GameContext::Default &&
               !open->GetExpansionManager().HasUnlockedSurfaceType(way.kind->surfaceType);
    }
    // Each way without a kind has a building or land, so land isn't null here. A way in the city
    // isn't away while an event's island is open, as the contexts differ.
    const BaseIsland& there = way.building ? *way.building->GetBaseIsland() : way.land->GetIsland();
    return &there != open && there.GetGameContext() == open->GetGameContext();
}

// The trouble that it takes. What is too dear at the moment helps alike, and the cheaper one first. What the city's
// shop sells for what the player has is equally good.
auto Weigh(const Advice& way, const Wish& wish, const Game& game) {
    const bool canPay = CanPay(game.Get<Balance>(), way.price);
    const bool isAway = IsAway(way, game);
    const bool isOneOfMany = canPay && way.kind && way.kind->context == GameContext::Default;
    // Compared from left to right, with false before true. Steps come early only among ways that
    // can be paid: of two too dear, at 900 and 400, the one at 400 wins whatever their steps, if
    // the entries before the price are equal. Goods of the city that can be paid all weigh 0, so
    // the first in the shuffled order wins.
    return std::tuple(!canPay, way.price.IsMatchingName(CurrencyType::Gold), wish.isNearby && isAway,
                      canPay ? way.step : AdviceStep(), isAway, way.turn, isOneOfMany ? 0 : way.price.GetValue(),
                      way.step);
}

// If there is a recipe, it comes first.
GridObjectAction<AnyBuilding> Open(CurrencyType recipe) {
    // The recipe is held by value, as the press comes later, and has to be set before the press to
    // be known to what that opens.
    return [recipe](AnyBuilding& building) {
        if (const auto* converting = dynamic_cast<const ICurrencyConversionBuilding*>(&building)) {
            converting->GetCurrencyConverter().SetSoughtYield(recipe);
        }
        TryPressBuilding(building);
    };
}

// An event has a popup of its own for what is placed or bought.
AnimationBuilder OpenSupplyOfEvent(GameContext context, BuildingType type) {
    // The host is looked up when the action runs, so the builder keeps no pointer to it.
    return PerformActionOnIslandFromContextAnimationBuilder(context, [context, type](Game& game, BaseIsland&) {
        FindEventIslandHost(game, context)->ShowBuildPopup(type);
    });
}

AnimationBuilder OpenSupply(const AnyBuildingProperties& kind, std::shared_ptr<StoredBuilding> stored) {
    if (kind.context != GameContext::Default) {
        return OpenSupplyOfEvent(kind.context, kind.buildingType);
    }
    // The shared_ptr keeps the stored building alive until the popup is made; kind is held by
    // reference and must last that long by itself.
    return InTheCity(OpenPopupAnimationBuilder([&kind, stored](Game&) -> std::shared_ptr<PopupRequest> {
        if (stored) {
            return std::make_shared<BuildingWarehousePopupRequest>(stored);
        }
        return std::make_shared<BuildingShopPopupRequest>(kind);
    }));
}

} // namespace

std::optional<Advice> Advice::Find(Game& game, GameContext context, const Wish& wish) {
    const std::vector<Advice> ways = WaysToIt(game, context, wish).Find();
    // Of equals the first is taken, and it is copied, as the list ends with this call.
    const auto best = std::ranges::min_element(ways, {}, [&](const Advice& way) { return Weigh(way, wish, game); });
    return best == ways.end() ? std::nullopt : std::optional(*best);
}

std::optional<Advice> Advice::FindForCrane(Game& game, GameContext context) {
    // Searched for alone at first, so that a shop that can be paid isn't beaten by other work. An
    // upgrade, or a shop that is too dear or costs gold, gives way to the wider search.
    const auto shop = Find(game, context, Wish::ForWorkOfCranes(BuildingType::Commercial));
    return shop && shop->step != AdviceStep::Upgrade && CanPay(game.Get<Balance>(), shop->price)
               ? shop
               : Find(game, context, Wish::ForWorkOfCranes());
}

AnimationBuilder Advice::Show() const {
    if (building) {
        // A building that is Ready gets no action; every other step on a building, and a use with
        // another turn, is pressed through Open.
        const bool isTapLeftToPlayer = step == AdviceStep::Use && turn == Wish::Ready;
        return ShowGridObjectAnimationBuilder(*building,
                                              isTapLeftToPlayer ? GridObjectAction<AnyBuilding>() : Open(recipe));
    }
    if (kind) {
        return OpenSupply(*kind, stored);
    }
    if (step == AdviceStep::OpenChest) {
        return ShowGridObjectAnimationBuilder(*land->GetChest());
    }
    // Only land for sale is left by now. An Advice without building, kind and land must not get
    // here.
    return GameAnimationFactory::ShowLandForSale(*land);
}

std::optional<AnimationData> ShowIfAny(const std::optional<Advice>& advice, Game& game) {
    if (!advice) {
        return std::nullopt;
    }
    const AnimationBuilder show = advice->Show();
    return show(game);
}

AnimationBuilder ShowAdvice(GameContext context, Wish wish) {
    return [context, wish = std::move(wish)](Game& game) {
        const auto advice = Advice::Find(game, context, wish);
        return ShowIfAny(advice, game);
    };
}

// An event's island may have none left. Its warehouse or shop says so, and what else there is to do.
AnimationBuilder ShowWorkForCrane(GameContext context) {
    return [context](Game& game) {
        auto work = ShowIfAny(Advice::FindForCrane(game, context), game);
        // In the city even an empty answer goes back as it is; only an event falls back on its
        // supply.
        if (work || context == GameContext::Default) {
            return work;
        }
        const AnimationBuilder openSupply = OpenSupplyOfEvent(context, BuildingType::Commercial);
        return openSupply(game);
    };
}

} // namespace vtl
