#pragma once

#include "Definitions/Buildings/BuildingProperties.h"
#include "Model/Core/Game/Game.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Islands/IslandsManager.h"

#include <optional>
#include <string_view>
#include <vector>

namespace tests {

// Plays a city without a screen, on the island that is open, by the ways that the views take.
class Mayor {
public:
    explicit Mayor(const vtl::Game& game) : _game(game) {}

    vtl::Island& GetIsland() const;
    const vtl::BuildingProperties& GetKind(std::string_view baseKey) const;
    void Earn(const vtl::Currencies& currencies) const;

    bool HasRoomFor(const vtl::AnyBuildingProperties& kind) const; // by a street, if it needs one
    // In the shop, at its price and with its time; without a place on the best one. Null if that doesn't work at once:
    // the builder is then still open, and a popup may be asking for a crane or for money.
    vtl::AnyBuilding* Buy(std::string_view kind, std::optional<vtl::GridIndex> place = {}) const;
    // For nothing, and finished at once. An error if it doesn't fit.
    vtl::AnyBuilding& Build(std::string_view kind, std::optional<vtl::GridIndex> place = {}) const;
    template <class T>
    T& Build(std::string_view kind, std::optional<vtl::GridIndex> place = {}) const {
        return dynamic_cast<T&>(Build(kind, place));
    }
    bool Move(vtl::AnyBuilding& building, vtl::GridIndex place, bool flip = false) const;
    vtl::AnyBuilding* Confirm(std::optional<vtl::GridIndex> place = {}) const; // what the builder shows
    // Taps what has been built and what has profit.
    void CollectAll() const;

    // From corner to corner, first along u. None erases.
    void DrawRoad(const std::vector<vtl::GridIndex>& corners, vtl::RoadType type = vtl::RoadType::Road) const;
    // The shortest one from a road that there is. False if none can get there; the first road is a single tile.
    bool TryDrawRoadTo(const vtl::AnyBuilding& building) const;
    // Along every fifth row and every fifteenth column, wherever land is unlocked and free.
    void DrawStreets() const;

    // Both for nothing.
    void UnlockAllLand() const;              // its chests are thrown away
    void MoveTo(vtl::IslandId island) const; // unlocks it with the land around its portal

    // All land unlocked, with streets and a building of any kind on every spot.
    void FillIsland() const;
    void FillAllIslands() const; // and returns to the first one

private:
    bool CanTakeRoad(vtl::GridIndex tile) const;
    vtl::AnyBuilding* TryBuild(const vtl::BuildingProperties& kind, vtl::GridIndex place) const;

    const vtl::Game& _game;
};

} // namespace tests
