#pragma once

#include "Model/World/Grid/IGridObject.h"

namespace vtl {

struct BuildingDependencies;

// Knows which class of tile belongs to which kind in a visited city.
class VisitingIslandGridTileFactory {
public:
    explicit VisitingIslandGridTileFactory(const BuildingDependencies& dependencies) : _dependencies(dependencies) {}

    // A tile that is on no island yet. Null and logged for what visitors never see, and for roads that can't exist.
    std::shared_ptr<IGridObject> DeserializeGridTile(const StorageDictionary& record, const GridTileProperties& kind,
                                                     GridIndex index) const;

private:
    const BuildingDependencies& _dependencies;
};

} // namespace vtl
