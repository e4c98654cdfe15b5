#pragma once

#include "Support/Mayor.h"

#include <functional>
#include <limits>
#include <random>

namespace tests {

// Lays out the open island as a player who cares for its looks: a railway round the centre, streets, and between them
// quarters of homes, of shops and of parks, as the city needs them. The same seed gives the same town.
class TownPlanner {
public:
    // By default anything that the player has reached, at any level.
    struct Wishes {
        std::function<bool(const vtl::BuildingProperties&)> isWanted;
        std::function<int(const vtl::BuildingProperties&)> chooseLevel;
    };

    TownPlanner(const vtl::Game& game, unsigned seed, Wishes wishes = {})
        : _game(game),
          _mayor(game),
          _random(seed),
          _wishes(std::move(wishes)) {}

    // Quarter by quarter from the centre on, until there are so many buildings beside decorations.
    void BuildTown(int blocksToBuy, int buildings = std::numeric_limits<int>::max());

private:
    using Kinds = std::vector<const vtl::BuildingProperties*>;

    void BuyLand(int blocks) const;
    void BuildRailway();
    bool TryBuildRailway(const vtl::BuildingProperties& station, const vtl::GridArea& round);
    void DrawStreets() const;
    void DrawStreet(vtl::GridIndex from, vtl::Direction direction) const;
    void BuildQuarter(const vtl::GridArea& quarter);
    vtl::BuildingType ChooseWhatIsNeeded() const;
    Kinds PickKinds(vtl::BuildingType types, std::size_t count);
    bool TryBuild(const vtl::BuildingProperties& kind, vtl::GridIndex place, bool isFlipped = false);
    bool IsFree(vtl::GridIndex tile) const;

    const vtl::Game& _game;
    Mayor _mayor;
    std::mt19937 _random;
    Wishes _wishes;
};

} // namespace tests
