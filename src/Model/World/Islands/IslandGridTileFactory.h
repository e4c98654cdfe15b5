#pragma once

#include "Model/World/Grid/IGridObject.h"

namespace vtl {

struct BuildingDependencies;

// Knows which class of tile belongs to which kind on the player's own islands.
class IslandGridTileFactory {
public:
    explicit IslandGridTileFactory(const BuildingDependencies& dependencies) : _dependencies(dependencies) {}

    // A tile that is on no island yet; a new one from an empty dictionary. Null and logged for a kind without a class.
    std::shared_ptr<IGridObject> DeserializeGridTile(StorageDictionary storage, const GridTileProperties& kind,
                                                     GridIndex index, BuildingObtainSource source) const;

private:
    const BuildingDependencies& _dependencies;
};

} // namespace vtl
