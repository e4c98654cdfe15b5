#pragma once

#include "Definitions/Buildings/GridTileProperties.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingDependencies.h"

#include <memory>
#include <typeinfo>
#include <vector>

namespace vtl {

// Knows which class of tile belongs to which kind, for one part of the game.
class IslandGridTileFactory {
public:
    // For the player's own islands.
    explicit IslandGridTileFactory(const BuildingDependencies& dependencies);

    // A tile that is on no island yet; a new one from an empty dictionary. Null and logged for a kind without a class.
    std::shared_ptr<IGridObject> DeserializeGridTile(StorageDictionary storage, const GridTileProperties& kind,
                                                     GridIndex index, BuildingObtainSource source) const;

protected:
    struct TileOrder {
        StorageDictionary storage;
        const GridTileProperties& kind;
        GridIndex index;
        BuildingObtainSource source;
        const BuildingDependencies& dependencies;
    };
    using TileMaker = std::shared_ptr<IGridObject> (*)(const TileOrder&);

    // With makers for what it has beside roads, scenery, chests, signs and ornaments.
    IslandGridTileFactory(const BuildingDependencies& dependencies, const std::vector<TileMaker>& makers);

    // Null for another kind. Each class is handed as much as it takes.
    template <class Kind, class Tile>
    static std::shared_ptr<IGridObject> TryMake(const TileOrder& order) {
        if (typeid(order.kind) != typeid(Kind)) {
            return nullptr;
        }
        const auto& kind = static_cast<const Kind&>(order.kind);
        if constexpr (std::derived_from<Tile, AnyBuilding>) {
            return std::make_shared<Tile>(order.storage, kind, order.index, order.source, order.dependencies);
        } else if constexpr (requires { Tile(order.storage, kind, order.index, order.dependencies); }) {
            return std::make_shared<Tile>(order.storage, kind, order.index, order.dependencies);
        } else {
            return std::make_shared<Tile>(order.storage, kind, order.index, order.dependencies.context);
        }
    }

private:
    const BuildingDependencies& _dependencies;
    std::vector<TileMaker> _makers;
};

} // namespace vtl
