#pragma once

#include "Definitions/Islands/SurfaceType.h"
#include "Foundation/Grid/GridArea.h"

#include <string>

namespace vtl {

class PropertyDictionary;

ENUM(GridTilePlacer, Player, Game, IslandSetup)

// A kind of thing that stands on the tiles of an island. Built once from its section of the balance, shared by all
// things of the kind and never changed.
struct GridTileProperties {
    explicit GridTileProperties(const PropertyDictionary& section);
    virtual ~GridTileProperties() = default;

    std::string baseKey;      // names the kind in the balance and in save files
    std::string templateName; // names the template of its view
    GridSize size;
    bool canMirror;
    SurfaceType surfaceType; // all it may stand on
    GridTilePlacer placer = GridTilePlacer::Player;
    bool ignoreBuildableArea = false; // may also stand where buildings can't
};

} // namespace vtl
