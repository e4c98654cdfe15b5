#pragma once

#include "Definitions/Islands/IslandEnums.h"
#include "Definitions/Islands/SurfaceType.h"
#include "Engine/Base/Math.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Grid/GridArea.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Utilities/GameContext.h"

#include <algorithm>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {
class Content;
}

namespace vtl {

class PropertyDictionary;

// A square of 8 x 8 tiles that is unlocked as a whole. Its index counts such squares.
struct IslandSetupExpansion {
    GridIndex index;
    bool unlockable = false;
    bool portalUnlockable = false;      // a portal may unlock it
    bool initiallyUnlocked = false;     // free from the start
    bool automaticallyUnlocked = false; // free as soon as a neighbour is unlocked
    std::int32_t sceneryItemCount = 0;
    ExpansionChestType expansionChestType = ExpansionChestType::None;
    ExpansionChestPositionType expansionChestPositionType = ExpansionChestPositionType::Random;
    GridIndex expansionChestHintIndex;
};

// A building that belongs to the island.
struct IslandSetupSpecialBuilding {
    std::string baseKey;
    GridIndex index;
    bool isMirrored = false;
};

// A named place.
struct IslandSetupAnchor {
    std::string identifier;
    GridIndex index;
    GridSize size;

    GridIndex GetGridIndex(GridIndex offset) const { return index - offset; }
};

// The shape of an island, read from content/islands. The file holds lines "key = value" and two maps, where a letter
// stands for a tile and for a square of 8 x 8 tiles:
//
//     [tiles]    the first letter of grass, beach, water, sand, rock or mud, "n" for snow, "." for no ground;
//                a capital where buildings may stand
//     [blocks]   "S" unlocked from the start, "a" with its neighbour, "#" for sale, "c" for sale with a chest,
//                "p" unlocked by a portal, "." never
//
// A node of type "building" (kind, tile, isMirrored) places a building of the island's own, one of type "anchor" (tile,
// size) names a place, and one of type "chest" (block, chest, position, hint) tells more of a block's chest.
struct IslandSetup {
    // Errors name the island and what is wrong.
    IslandSetup(const engine::Content& content, IslandId islandId);
    IslandSetup(std::string text, IslandId islandId);

    std::size_t ToIndex(std::int32_t u, std::int32_t v) const { return std::size_t(u + v * size.u); }
    // Nothing and not buildable for a tile beyond the last one. The coordinates must lie inside the grid.
    SurfaceType GetSurfaceType(GridIndex tile) const;
    bool GetBuildable(GridIndex tile) const;

    const IslandSetupAnchor* TryGetAnchor(std::string_view identifier) const;
    // The invalid index if there is no such anchor.
    GridIndex TryGetAnchorPosition(std::string_view identifier, GridIndex offset) const;

    IslandId islandId;
    GameContext context;
    LocalizedString islandName;
    GridSize size;
    std::vector<IslandSetupExpansion> expansions;
    bool requireExpansionChests;
    std::vector<IslandSetupSpecialBuilding> specialBuildings;
    std::vector<IslandSetupAnchor> anchors;

    // How it is shown. Places count from the back corner of the grid.
    engine::Vector2 offset; // of the pictures' upper left corner
    std::string backgroundLowResImageAsset;
    GridSize backgroundSize; // in pictures, which follow row by row
    std::vector<std::string> backgroundImageAssets;
    engine::Rect islandBounds; // what the camera may see
    std::string weatherManagerViewTemplate;
    std::string particlesTemplate;

private:
    void ReadTiles(const std::vector<std::string_view>& map);
    void ReadBlocks(const std::vector<std::string_view>& map, std::int32_t sceneryItemCount);
    void ReadObjects(const PropertyDictionary& properties);

    std::vector<SurfaceType> _surfaceTypes; // by tile
    std::vector<bool> _buildable;
};

// Whether all tiles are unlocked on an island.
template <class Island, class Tiles>
bool IsAreaUnlocked(const Island& island, const Tiles& tiles) {
    return std::all_of(tiles.begin(), tiles.end(), [&](GridIndex tile) { return island.IsIndexUnlocked(tile); });
}

} // namespace vtl
