#include "Model/World/ShowMe/Advice.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Foundation/Collections/RandomPicks.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Economy/Conversions/CurrencyConversionManager.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"
#include "Model/Services/Sales/SalePrice.h"
#include "Model/World/Camera/IslandCameraOperator.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Ownership/BuildingsManager.h"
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
    WaysToIt(Game& game, GameContext context, const Wish& wish) : _game(game), _context(context), _wish(wish) {}

    std::vector<Advice> Find(std::optional<AdviceStep> step) {
        const IEventIslandHost* host = FindEventIslandHost(_game, _context);
        if (_context != GameContext::Default && !host) {
            return {};
        }
        AddWarehouse(host ? host->GetWarehouse() : _game.Get<BuildingWarehouseManager>());
        host ? AddEventShop(host->GetBuildingsForSale()) : AddShop();
        for (BaseIsland* island : GetIslandsOfContext(_game, _context)) {
            AddBuildings(*island);
            AddLand(*island);
        }
        for (auto* ways : {&_ways, &_landOnTheWay, &_otherLand}) {
            std::erase_if(*ways, [&](const Advice& way) {
                return (step && way.step != *step) || (!_wish.isBroughtByHand && way.step <= AdviceStep::Repair);
            });
        }
        return std::move(!_ways.empty() ? _ways : !_landOnTheWay.empty() ? _landOnTheWay : _otherLand);
    }

private:
    bool IsBroughtBy(const AnyBuilding& building) const { return _wish.isBroughtBy(building.GetBuildingProperties()); }

    void AddWarehouse(const BuildingWarehouse& warehouse) {
        for (const auto* shelf : {&warehouse.GetNewBuildings(), &warehouse.GetStoredBuildings()}) {
            for (const auto& stored : *shelf) {
                const AnyBuildingProperties& kind = stored->GetBuildingProperties();
                if (_wish.isBroughtBy(kind) && HasGroundFor(kind)) {
                    _ways.push_back({.step = AdviceStep::Place, .kind = &kind, .stored = stored});
                }
            }
        }
    }

    void AddEventShop(const std::vector<const AnyBuildingProperties*>& forSale) {
        for (const AnyBuildingProperties* kind : forSale) {
            if (_wish.isBroughtBy(*kind)) {
                _ways.push_back({.step = AdviceStep::Buy, .price = kind->baseConstructionCost, .kind = kind});
            }
        }
    }

    void AddShop() {
        const auto& shop = _game.Get<BuildingsManager>();
        const auto kinds = GetSection<BuildingPropertiesList>(_game).GetBuildings(
            BuildingAvailability::Shop, BuildingType::AllBuildings,
            [&](const BuildingProperties& kind) { return _wish.isBroughtBy(kind) && IsForSale(kind); });
        if (const BuildingProperties* kind = PickForSale(_game, kinds)) {
            const Currency price = GetBuildingPrice(GetSales(), *kind, shop.GetConstructionCost(*kind), false).now;
            _ways.push_back({.step = AdviceStep::Buy, .price = price, .kind = kind});
        }
    }

    bool IsForSale(const BuildingProperties& kind) const {
        return _game.Get<BuildingsManager>().GetBuildingUnlockStatus(kind).IsForSale() && HasGroundFor(kind);
    }

    // The island of an event has all that its buildings need.
    bool HasGroundFor(const AnyBuildingProperties& kind) const {
        return _context != GameContext::Default || _game.Get<IslandsManager>().HasUnlockedSurfaceType(kind.surfaceType);
    }

    void AddBuildings(const BaseIsland& island) {
        std::vector<AnyBuilding*> growing;
        for (AnyBuilding* building : island.GetGridObjectCollection().GetBuildings()) {
            if (!IsBroughtBy(*building)) {
                continue;
            }
            if (building->IsExpansionLocked()) {
                _onLockedLand.push_back(building);
            } else if (building->GetState() == BuildingState::WaitingForConstructionFinish) {
                _ways.push_back({.step = AdviceStep::Finish, .building = building});
            } else if (building->GetState() == BuildingState::Locked) {
                _ways.push_back({.step = AdviceStep::Buy,
                                 .price = building->GetBuildingProperties().baseConstructionCost,
                                 .building = building});
            } else if (_wish.isBroughtByWork && BuildingWithMissingRequirementPredicate(*building)) {
                _ways.push_back({.step = AdviceStep::Repair, .building = building});
            } else if (_wish.growsWithLevel && (building->CanUpgrade() || (_wish.place && building->IsUpgrading()))) {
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
        return building.IsUpgrading() ? Currency()
                                      : GetUpgradePrice(GetSales(), building.GetBuildingProperties(),
                                                        building.GetTimedUpgradeCost(), false)
                                            .now;
    }

    // What is nearer to the last chest, where the great prize often stands, comes first.
    void AddLand(const BaseIsland& island) {
        const ExpansionManager& land = island.GetExpansionManager();
        for (ExpansionBlock* block : land.GetExpansionBlocksSortedByDistance(FindGoal(island))) {
            const auto priceThere = FindPriceOfBuildingOn(*block);
            if (!priceThere) {
                AddOtherLand(*block);
            } else if (block->IsUnlocked()) {
                _ways.push_back({.step = AdviceStep::OpenChest, .price = *priceThere, .land = block});
            } else if (block->IsPlayerUnlockable()) {
                (_wish.place ? _landOnTheWay : _ways).push_back(SellLand(*block, *priceThere));
            } else if (ExpansionBlock* next = land.FindClosestUnlockableExpansionBlock(GetCenter(*block))) {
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
        return {.step = AdviceStep::BuyLand, .price = price + priceThere.GetValue(), .land = &block};
    }

    static GridPoint GetCenter(const ExpansionBlock& block) { return block.GetGridArea().GetCenter(); }

    static GridPoint FindGoal(const BaseIsland& island) {
        for (const ExpansionBlock* block : island.GetExpansionManager().GetAllExpansionBlocks()) {
            if (block->GetIslandSetupExpansion().expansionChestType == ExpansionChestType::EndReward) {
                return GetCenter(*block);
            }
        }
        return island.GetCameraOperator().GetPosition().value_or(GridPoint());
    }

    // Of the cheapest that stands there or lies in the chest: where an event has a shop, that only unlocks it. None if
    // there is no such building.
    std::optional<Currency> FindPriceOfBuildingOn(ExpansionBlock& block) const {
        std::vector<Currency> prices;
        for (const AnyBuilding* building : _onLockedLand) {
            if (building->GetExpansionBlock() == &block && !block.IsUnlocked()) {
                const bool isGift = building->GetState() == BuildingState::ExpansionLocked;
                prices.push_back(isGift ? Currency() : building->GetBuildingProperties().baseConstructionCost);
            }
        }
        if (const ExpansionChest* chest = block.GetChest()) {
            for (const AnyBuildingProperties* kind : chest->GetExpansionChestProperties().buildingRewards) {
                if (_wish.isBroughtBy(*kind)) {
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
    std::vector<const AnyBuilding*> _onLockedLand;
};

// Without gold.
bool CanPay(const Balance& balance, const Currency& price) {
    return !price.IsValid() || (!price.IsMatchingName(CurrencyType::Gold) && balance.CanAfford(price));
}

// The trouble that it takes. What is too dear at the moment helps alike, and the cheaper one first.
auto Weigh(const Advice& way, const Game& game) {
    const bool canPay = CanPay(game.Get<Balance>(), way.price);
    const bool isAway = way.building && way.building->GetGameContext() == GameContext::Default &&
                        way.building->GetBaseIsland() != game.Get<IslandsManager>().GetCurrentIsland();
    return std::tuple(!canPay, way.price.IsMatchingName(CurrencyType::Gold), canPay ? way.step : AdviceStep(), isAway,
                      way.price.GetValue());
}

bool IsFor(BuildingType givers, const AnyBuildingProperties& kind) {
    const bool givesWork = kind.buildingType == BuildingType::Refinery; // like a shop
    return EnumExtensions::Contains(givers, kind.buildingType) ||
           (givesWork && EnumExtensions::Contains(givers, BuildingType::Commercial));
}

std::optional<AnimationData> ShowIfAny(const std::optional<Advice>& advice, Game& game) {
    if (!advice) {
        return std::nullopt;
    }
    const AnimationBuilder show = advice->Show();
    return show(game);
}

// An event has a popup of its own for what is placed or bought.
AnimationBuilder OpenSupplyOfEvent(GameContext context, BuildingType type) {
    return PerformActionOnIslandFromContextAnimationBuilder(context, [context, type](Game& game, BaseIsland&) {
        FindEventIslandHost(game, context)->ShowBuildPopup(type);
    });
}

AnimationBuilder OpenSupply(const AnyBuildingProperties& kind, std::shared_ptr<StoredBuilding> stored) {
    if (kind.context != GameContext::Default) {
        return OpenSupplyOfEvent(kind.context, kind.buildingType);
    }
    return InTheCity(OpenPopupAnimationBuilder([&kind, stored](Game&) -> std::shared_ptr<PopupRequest> {
        if (stored) {
            return std::make_shared<BuildingWarehousePopupRequest>(stored);
        }
        return std::make_shared<BuildingShopPopupRequest>(kind);
    }));
}

} // namespace

Wish Wish::ForMore(BuildingType givers) {
    return {.isBroughtBy = [givers](const AnyBuildingProperties& kind) { return IsFor(givers, kind); }};
}

Wish Wish::ForMoreAt(GridPoint place, BuildingType givers) {
    Wish wish = ForMore(givers);
    wish.place = place;
    return wish;
}

Wish Wish::ForProfit(CurrencyType type) {
    return {.isBroughtBy = [type](const AnyBuildingProperties& kind) {
        const auto* shop = dynamic_cast<const CommercialValues*>(&kind);
        return shop && kind.buildingType != BuildingType::TrainStation && !shop->profitPerLevel.empty() &&
               (shop->profitCurrencyType == type || shop->profitPerLevel.front().Contains(type));
    }};
}

Wish Wish::ForConstructionReward(CurrencyType type) {
    return {.isBroughtBy =
                [type](const AnyBuildingProperties& kind) { return IsRewardOfType(kind.constructionReward, type); },
            .growsWithLevel = false,
            .isBroughtByWork = false};
}

Wish Wish::ForExchange(CurrencyType type, const CurrencyConversionManager& recipes) {
    return {.isBroughtBy =
                [type, &recipes](const AnyBuildingProperties& kind) {
                    return dynamic_cast<const ConversionValues*>(&kind) && recipes.CanYield(type, kind.buildingType);
                },
            .growsWithLevel = false};
}

Wish Wish::ForWorkOfCranes(BuildingType types) {
    return {
        .isBroughtBy =
            [types](const AnyBuildingProperties& kind) { return kind.constructionCranes > 0 && IsFor(types, kind); },
        .isBroughtByHand = false};
}

std::optional<Advice> Advice::Find(Game& game, GameContext context, const Wish& wish, std::optional<AdviceStep> step) {
    const std::vector<Advice> ways = WaysToIt(game, context, wish).Find(step);
    const auto best = std::ranges::min_element(ways, {}, [&game](const Advice& way) { return Weigh(way, game); });
    return best == ways.end() ? std::nullopt : std::optional(*best);
}

std::optional<Advice> Advice::FindForCrane(Game& game, GameContext context) {
    const auto shop = Find(game, context, Wish::ForWorkOfCranes(BuildingType::Commercial));
    return shop && shop->step != AdviceStep::Upgrade && CanPay(game.Get<Balance>(), shop->price)
               ? shop
               : Find(game, context, Wish::ForWorkOfCranes());
}

AnimationBuilder Advice::Show() const {
    if (building) {
        return ShowGridObjectAnimationBuilder(*building, TryPressBuilding);
    }
    if (kind) {
        return OpenSupply(*kind, stored);
    }
    if (step == AdviceStep::OpenChest) {
        return ShowGridObjectAnimationBuilder(*land->GetChest());
    }
    return GameAnimationFactory::ShowLandForSale(*land);
}

AnimationBuilder ShowAdvice(GameContext context, Wish wish, std::optional<AdviceStep> step) {
    return [context, wish = std::move(wish), step](Game& game) {
        const auto advice = Advice::Find(game, context, wish, step);
        return ShowIfAny(advice, game);
    };
}

// An event's island may have none left. Its warehouse or shop says so, and what else there is to do.
AnimationBuilder ShowWorkForCrane(GameContext context) {
    const AnimationBuilder show = [context](Game& game) {
        return ShowIfAny(Advice::FindForCrane(game, context), game);
    };
    return context == GameContext::Default
               ? show
               : GameAnimationBuilder({show, OpenSupplyOfEvent(context, BuildingType::Commercial)});
}

const BuildingProperties* PickForSale(const Game& game, const std::vector<const BuildingProperties*>& kinds) {
    const auto& shop = game.Get<BuildingsManager>();
    const auto getStatus = [&shop](const BuildingProperties* kind) { return shop.GetBuildingUnlockStatus(*kind); };
    const auto forSale = QuorLinq::Where(kinds, [&](const auto* kind) { return getStatus(kind).IsForSale(); });
    if (!forSale.empty()) {
        const auto getDemand = [&](const BuildingProperties* kind) {
            const Currency price = shop.GetConstructionCost(*kind);
            return std::tuple(!game.Get<IslandsManager>().HasUnlockedSurfaceType(kind->surfaceType),
                              price.IsMatchingName(CurrencyType::Gold), !CanPay(game.Get<Balance>(), price));
        };
        const auto least = getDemand(*std::ranges::min_element(forSale, {}, getDemand));
        return QuorLinq::PickRandom(
            QuorLinq::Where(forSale, [&](const auto* kind) { return getDemand(kind) == least; }));
    }
    const auto next = std::ranges::min_element(kinds, {}, [&](const auto* kind) {
        const BuildingUnlockStatus status = getStatus(kind);
        return std::pair(status.unlockStatusType != BuildingUnlockStatusType::LevelLocked, status.unlockLevel);
    });
    return next == kinds.end() ? nullptr : *next;
}

} // namespace vtl
