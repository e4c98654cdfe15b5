#pragma once

#include "Support/Mayor.h"

#include <cstdint>
#include <set>
#include <tuple>
#include <vector>

namespace vtl {
class ExpansionBlock;
}

namespace tests {

// Spends what a city earns, on the island that is open: on a new island first, then on land, on what waits in the
// warehouse, and on the dearest building or upgrade of the type that the city lacks. Spare gold hires cranes and buys
// more copies.
class Investor {
public:
    explicit Investor(const vtl::Game& game) : _game(game), _mayor(game) {}

    // Begins one thing, if there is any. A popup may then be asking for a crane.
    bool Invest();
    std::int64_t GetDearestGoal() const; // in cash

private:
    struct Work {
        vtl::BuildingType type;
        vtl::Currency price;
        const vtl::BuildingProperties* newKind; // or else an upgrade of:
        vtl::AnyBuilding* building;
    };

    bool CanPay(const vtl::Currency& price) const;
    bool IsStationUnfinished() const;
    bool IsWorth(const vtl::Currency& price, bool isWanted) const;
    bool IsSavingForStation() const;
    bool IsOnSale(const vtl::BuildingProperties& kind) const;
    bool HasCrane() const;
    bool HasRoomFor(const vtl::AnyBuildingProperties& kind);
    vtl::ExpansionBlock* FindLand() const;
    vtl::Island* FindNextIsland() const;
    std::vector<Work> FindWorks() const;

    bool UnlockIsland() const;
    bool BuyLand(bool isNeeded);
    bool DigUpDecoration() const;
    bool BuildFromWarehouse();
    bool BuildStation();
    bool BuildFirstOfItsKind();
    bool BuildOrUpgrade();

    const vtl::Game& _game;
    const Mayor _mayor;
    std::set<std::tuple<int, int, vtl::SurfaceType, bool>> _withoutRoom; // looking for a lot is slow
};

} // namespace tests
