/*
 * Reads an island's ground, blocks, buildings, anchors and chests from text and then answers
 * questions by tile or by name. The constructor that takes the content joins the island's file
 * with the optional lines about pictures and passes the text to the other one. That one cuts out
 * the two letter maps, parses the text as properties and runs ReadTiles, ReadBlocks and
 * ReadObjects. The order matters: blocks are checked against the size of the tile map, and chests
 * are looked up among the blocks.
 */
#include "Definitions/Islands/IslandSetup.h"

#include "Engine/Platform/Content.h"
#include "Foundation/Collections/Queries.h"
#include "Foundation/Grid/ExpansionIndex.h"
#include "Storage/Properties/PropertiesFileParser.h"

#include <fmt/format.h>

#include <cctype>

namespace vtl {
namespace {

// The lines after a "[name]" up to an empty one.
std::vector<std::string_view> GetMap(std::string_view text, std::string_view name) {
    // These views point into the text, which must outlive the map.
    std::vector<std::string_view> map;
    bool isInside = false;
    for (const auto untrimmed : engine::Split(text, '\n')) {
        const auto line = engine::Trim(untrimmed);
        if (isInside && line.empty()) {
            break;
        }
        if (isInside) {
            map.push_back(line);
        }
        // Set after the line was handled, so that the heading doesn't become the map's first row.
        isInside |= line == name;
    }
    // A missing heading ends here too, as the map is then empty. Past this check the first line
    // gives the width of all rows, which ReadTiles and ReadBlocks rely on.
    if (map.empty() || std::ranges::any_of(map, [&](auto line) { return line.size() != map.front().size(); })) {
        throw engine::Error(fmt::format("The map {} needs lines of equal length.", name));
    }
    return map;
}

SurfaceType ToSurfaceType(char letter) {
    // The case is dropped here because it tells whether the tile is buildable, which ReadTiles
    // reads from the same letter. The cast is needed since toupper is undefined for negative
    // values other than EOF.
    switch (std::toupper(static_cast<unsigned char>(letter))) {
    case 'G':
        return SurfaceType::Grass;
    case 'B':
        return SurfaceType::Beach;
    case 'W':
        return SurfaceType::Water;
    case 'S':
        return SurfaceType::Sand;
    case 'R':
        return SurfaceType::Rock;
    case 'M':
        return SurfaceType::Mud;
    case 'N':
        return SurfaceType::Snow;
    case '.':
        return SurfaceType::None;
    default:
        throw engine::Error(fmt::format("No ground is called '{}'.", letter));
    }
}

// Case counts here, unlike for the ground: "S" is a block, "s" an error. Index and scenery count
// are filled in by ReadBlocks.
IslandSetupExpansion ToExpansion(char letter) {
    switch (letter) {
    case 'S':
        return {.unlockable = true, .initiallyUnlocked = true};
    case 'a':
        return {.unlockable = true, .automaticallyUnlocked = true};
    case '#':
        return {.unlockable = true};
    case 'c':
        return {.unlockable = true, .expansionChestType = ExpansionChestType::Type1};
    case 'p':
        return {.unlockable = true, .portalUnlockable = true};
    case '.':
        return {};
    default:
        throw engine::Error(fmt::format("No kind of block is called '{}'.", letter));
    }
}

// With the lines that the build wrote about the pictures that it painted.
std::string ReadSetupText(const engine::Content& content, IslandId islandId) {
    const std::string file = engine::ToText(islandId) + ".txt", pictures = "backgrounds/" + file;
    // The empty line between the two texts ends a map that stands last in the first one, so the
    // picture lines can't be taken for its rows.
    return content.Read("islands/" + file) + "\n\n" + (content.Exists(pictures) ? content.Read(pictures) : "");
}

GridSize ToSize(GridIndex index) {
    return {index.u, index.v};
}

} // namespace

IslandSetup::IslandSetup(const engine::Content& content, IslandId islandId)
    : IslandSetup(ReadSetupText(content, islandId), islandId) {}

IslandSetup::IslandSetup(std::string text, IslandId id) : islandId(id) {
    try {
        ReadTiles(GetMap(text, "[tiles]"));
        const auto blocks = GetMap(text, "[blocks]");
        const auto properties = PropertiesFileParser::ParsePropertyFileFormat(text);
        ReadBlocks(blocks, properties->GetOptionalProperty("sceneryItemCount", 0));
        ReadObjects(*properties);
    } catch (const std::exception&) {
        // The cause is passed along, so the error names the island without losing what went wrong.
        throw engine::Error("Failed to read the setup of " + engine::ToText(id) + ".", std::current_exception());
    }
}

void IslandSetup::ReadTiles(const std::vector<std::string_view>& map) {
    // The tiles are stored row by row, as ToIndex expects: on a map 16 wide, tile (3, 2) is number
    // 3 + 2 * 16 = 35.
    size = {std::int32_t(map.front().size()), std::int32_t(map.size())};
    for (const auto line : map) {
        for (const char letter : line) {
            _surfaceTypes.push_back(ToSurfaceType(letter));
            _buildable.push_back(std::isupper(static_cast<unsigned char>(letter)));
        }
    }
}

void IslandSetup::ReadBlocks(const std::vector<std::string_view>& map, std::int32_t sceneryItemCount) {
    const GridSize blocks{std::int32_t(map.front().size()), std::int32_t(map.size())};
    // With squares of 8 x 8 tiles, 5 x 4 blocks need a map of exactly 40 x 32 tiles.
    if (size != GridSize{blocks.u * ExpansionIndex::BlockSize.u, blocks.v * ExpansionIndex::BlockSize.v}) {
        throw engine::Error(fmt::format("{} blocks don't cover {} tiles.", ToText(blocks), ToText(size)));
    }
    for (GridIndex index; index.v < blocks.v; ++index.v) {
        for (index.u = 0; index.u < blocks.u; ++index.u) {
            auto& expansion = expansions.emplace_back(ToExpansion(map[std::size_t(index.v)][std::size_t(index.u)]));
            expansion.index = index;
            expansion.sceneryItemCount = sceneryItemCount;
        }
    }
}

void IslandSetup::ReadObjects(const PropertyDictionary& properties) {
    context = properties.GetOptionalProperty("context", GameContext::Default);
    islandName = properties.GetProperty<LocalizedString>("localizationKey");
    requireExpansionChests = properties.GetOptionalProperty("requireExpansionChests", true);
    for (const auto* node : properties.GetAllNestedWithType("building")) {
        specialBuildings.push_back({node->GetProperty<std::string>("kind"), node->GetProperty<GridIndex>("tile"),
                                    node->GetOptionalProperty("isMirrored", false)});
    }
    for (const auto* node : properties.GetAllNestedWithType("anchor")) {
        anchors.push_back({std::string(node->GetBaseKey()), node->GetProperty<GridIndex>("tile"),
                           ToSize(node->GetOptionalProperty("size", GridIndex{1, 1}))});
    }
    for (const auto* node : properties.GetAllNestedWithType("chest")) {
        // Found by the block's own index, so a chest node can only refine a block that the map
        // holds.
        const auto expansion =
            std::ranges::find(expansions, node->GetProperty<GridIndex>("block"), &IslandSetupExpansion::index);
        if (expansion == expansions.end()) {
            throw engine::Error(fmt::format("There is no block for the chest '{}'.", node->GetBaseKey()));
        }
        // Replaces the Type1 that the letter "c" gave, and gives a chest to a block with another
        // letter.
        expansion->expansionChestType = node->GetProperty<ExpansionChestType>("chest");
        expansion->expansionChestPositionType =
            node->GetOptionalProperty("position", ExpansionChestPositionType::Random);
        expansion->expansionChestHintIndex = node->GetOptionalProperty("hint", GridIndex::Zero);
    }

    const auto getVector = [&](std::string_view key) {
        const auto [x, y] = properties.GetOptionalProperty(key, std::pair(0.0f, 0.0f));
        return engine::Vector2{x, y};
    };
    offset = getVector("offset");
    const auto center = getVector("boundsCenter");
    const auto extents = getVector("boundsExtents");
    // Extents are half sizes: center (10, 4) with extents (6, 3) gives a corner at (4, 1) and a
    // size of 12 x 6.
    islandBounds = {center.x - extents.x, center.y - extents.y, 2 * extents.x, 2 * extents.y};
    backgroundLowResImageAsset = properties.GetOptionalProperty("backgroundLowResImageAsset", std::string());
    backgroundSize = ToSize(properties.GetOptionalProperty("backgroundSize", GridIndex::Zero));
    backgroundImageAssets = properties.GetOptionalPropertyList<std::string>("backgroundImageAssets");
    weatherManagerViewTemplate = properties.GetOptionalProperty("weatherManagerViewTemplate", std::string());
    particlesTemplate = properties.GetOptionalProperty("particlesTemplate", std::string());
}

SurfaceType IslandSetup::GetSurfaceType(GridIndex tile) const {
    const auto index = ToIndex(tile.u, tile.v);
    return index < _surfaceTypes.size() ? _surfaceTypes[index] : SurfaceType::None;
}

bool IslandSetup::GetBuildable(GridIndex tile) const {
    const auto index = ToIndex(tile.u, tile.v);
    return index < _buildable.size() && _buildable[index];
}

const IslandSetupAnchor* IslandSetup::TryGetAnchor(std::string_view identifier) const {
    return QuorLinq::FindBy(anchors, &IslandSetupAnchor::identifier, identifier);
}

GridIndex IslandSetup::TryGetAnchorPosition(std::string_view identifier, GridIndex offset) const {
    const auto* anchor = TryGetAnchor(identifier);
    // For an anchor at (20, 12) an offset of (2, 1) gives (18, 11).
    return anchor ? anchor->GetGridIndex(offset) : GridIndex::Invalid;
}

} // namespace vtl
