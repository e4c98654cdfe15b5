#pragma once

#include "Definitions/Rewards/BuildingReward.h"
#include "Definitions/Roads/RoadType.h"
#include "Foundation/Currencies/Currencies.h"

#include <string>
#include <vector>

namespace vtl {

// Everything that a player is given in one go. Amounts of currencies that aren't positive are dropped.
class Reward {
public:
    Reward() = default;
    explicit Reward(const Currency& currency) : Reward(Currencies(currency)) {}
    explicit Reward(const Currencies& currencies, BuildingRewards buildings = {}, std::vector<RoadType> roads = {});

    const Currencies& GetCurrencies() const { return _currencies; }
    const BuildingRewards& GetBuildings() const { return _buildings; } // a kind may stand there several times
    const std::vector<RoadType>& GetRoads() const { return _roads; }   // kinds of roads to unlock

    bool HasCurrencies() const { return !_currencies.IsEmpty(); }
    bool HasBuildings() const { return !_buildings.empty(); }
    bool HasRoads() const { return !_roads.empty(); }
    bool IsEmpty() const { return !HasCurrencies() && !HasBuildings() && !HasRoads(); }
    bool ContainsOnlyCurrencies() const { return HasCurrencies() && !HasBuildings() && !HasRoads(); }
    bool ContainsBuilding(const AnyBuildingProperties& properties) const;

    void SetCurrencies(Currencies currencies) { _currencies = std::move(currencies); } // as they are
    void AddCurrency(const Currency& currency); // nothing happens with an invalid one
    void AddCurrencies(const Currencies& currencies);
    void MultiplyCurrencies(const engine::Decimal& factor);
    template <class Predicate>
    void RemoveCurrencies(Predicate&& isUnwanted) {
        _currencies.RemoveAll(isUnwanted);
    }

    void AddBuilding(const AnyBuildingProperties& properties, std::int64_t count = 1); // each in a random look
    template <class Predicate>
    void RemoveBuildings(Predicate&& isUnwanted) {
        std::erase_if(_buildings, [&](const auto& building) { return isUnwanted(*building); });
    }
    void AddRoad(RoadType road) { _roads.push_back(road); }

    Reward& operator+=(const Reward& other);
    // Takes away what the other one has: amounts, those very buildings, and one road of a kind for each.
    Reward& operator-=(const Reward& other);
    friend Reward operator+(Reward a, const Reward& b) { return a += b; }
    friend Reward operator-(Reward a, const Reward& b) { return a -= b; }

private:
    Currencies _currencies;
    BuildingRewards _buildings;
    std::vector<RoadType> _roads;
};

// "[Currencies: {[Gold, 5]}], [Buildings: bakery,cottage], [Roads: Path]", for logs and analytics.
std::string ToText(const Reward& reward);

} // namespace vtl
