#pragma once

#include "Model/Services/Sales/SalePrice.h"
#include "Support/Mayor.h"

#include <memory>
#include <set>
#include <tuple>
#include <vector>

namespace vtl {
class BuildingBuilderRequest;
class ExpansionBlock;
class LiveOpsEventQueryManager;
class PortalBuilding;
} // namespace vtl

namespace tests {

class CalendarDiary;

// Spends what a city earns, on the island that is open: on a new island first, then on land, on what waits in the
// warehouse, and on the dearest building or upgrade of the type that the city lacks. Spare gold hires cranes and buys
// more copies. What sales save goes into the diary.
class Investor {
public:
    Investor(const vtl::Game& game, CalendarDiary& calendar) : _game(game), _mayor(game), _calendar(calendar) {}

    // Each begins one thing, if there is any. A popup may then be asking for a crane.
    bool Invest();
    bool TakeUpSale();  // of buildings or upgrades, needed or not
    bool TakeKeyDeal(); // for a building that the player's level doesn't have yet

    // The next island, block, copy of each kind and upgrade of each building, and what one saves up for: the landmarks
    // and finds that are still locked.
    vtl::Currencies GetAllOnSale() const;

private:
    struct Work {
        vtl::BuildingType type;
        vtl::SalePrice price;
        const vtl::BuildingProperties* newKind; // or else an upgrade of:
        vtl::AnyBuilding* building;
    };

    vtl::LiveOpsEventQueryManager& GetEvents() const;
    vtl::SalePrice GetPrice(vtl::ExpansionBlock& block) const;
    vtl::Currency Pay(const vtl::SalePrice& price) const;
    bool CanPay(const vtl::Currency& price) const;
    bool IsStationUnfinished() const;
    bool IsWorth(const vtl::Currency& price, bool isWanted) const;
    bool IsSavingForStation() const;
    bool IsOnSale(const vtl::BuildingProperties& kind) const;
    bool HasCrane() const;
    bool HasRoomFor(const vtl::AnyBuildingProperties& kind);
    vtl::ExpansionBlock* FindLand() const;
    const vtl::ExpansionBlock* FindLandAnywhere() const;
    vtl::ExpansionBlock* FindLandFor(const vtl::AnyBuildingProperties& kind) const;
    vtl::Island* FindNextIsland() const;
    const vtl::PortalBuilding* FindPortalTo(const vtl::Island& island) const; // from the island where the player is
    std::vector<Work> FindWorks(vtl::BuildingType types) const;

    bool UnlockIsland();
    bool WantsLand();
    bool BuyLand(vtl::ExpansionBlock* block);
    bool DigUpDecoration() const;
    bool EmptyWarehouse();
    bool BuildStation();
    bool BuildFirstOfItsKind();
    bool BuildOrUpgrade();
    bool BeginFirst(const std::vector<Work>& works);
    void Build(std::shared_ptr<vtl::BuildingBuilderRequest> request) const;

    const vtl::Game& _game;
    const Mayor _mayor;
    CalendarDiary& _calendar;
    std::set<std::tuple<int, int, vtl::SurfaceType, bool>> _withoutRoom; // looking for a lot is slow
};

} // namespace tests
