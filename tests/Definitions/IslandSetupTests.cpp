/*
 * Checks how the text of an island becomes its setup: the map of ground and blocks, the buildings
 * and anchors placed on it, and the errors for text that doesn't fit. Small drawn islands cover
 * the reading and its messages; the last test then holds the game's own regular islands against
 * the catalogue, so that the buildings set on them exist and fit.
 */
#include "Definitions/Islands/IslandSetup.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Islands/IslandProperties.h"
#include "Definitions/Properties/Properties.h"
#include "Engine/Base/Error.h"
#include "Engine/Platform/Content.h"

#include <gtest/gtest.h>

using vtl::GridIndex;
using vtl::IslandSetup;
using vtl::SurfaceType;

namespace {

// Two blocks: grass with a pond and a beach.
std::string DrawIsland(const std::string& lines = "") {
    // The extra lines go before [tiles], because what follows that heading is read as the map.
    std::string text = "localizationKey = island_a\n" + lines + "\n[tiles]\n";
    for (int v = 0; v < 8; ++v) {
        // Row 3 has water at tiles 2 and 3; the beach starts at tile 8 of each row.
        text += v == 3 ? "GGwwGGGGBBBBBBBb\n" : "GGGGGGGGBBBBBBBb\n";
    }
    return text + "\n[blocks]\nSc\n";
}

// Read as IslandB, so the messages name it; Describe puts the outer error first and its cause
// after the arrow.
std::string GetFailure(const std::string& text) {
    try {
        IslandSetup(text, vtl::IslandId::IslandB);
    } catch (const std::exception& error) {
        return engine::Describe(error);
    }
    return "none";
}

TEST(IslandSetupTest, IsDrawnAsAMap) {
    const IslandSetup setup(DrawIsland("sceneryItemCount = 6\nharbour.type = anchor\nharbour.tile = 9,3\n"
                                       "gate.type = building\ngate.kind = portalAToB\ngate.tile = 15,2\n"
                                       "surprise.type = chest\nsurprise.block = 0,0\nsurprise.chest = EarlyReward"),
                            vtl::IslandId::IslandA);
    EXPECT_EQ(setup.size, (vtl::GridSize{16, 8}));
    EXPECT_EQ(setup.GetSurfaceType({2, 3}), SurfaceType::Water);
    EXPECT_FALSE(setup.GetBuildable({2, 3}));
    EXPECT_EQ(setup.GetSurfaceType({8, 3}), SurfaceType::Beach);
    EXPECT_TRUE(setup.GetBuildable({8, 3}));
    // Outside the map there is no ground and nothing to build on, but no error either.
    EXPECT_EQ(setup.GetSurfaceType({-1, 0}), SurfaceType::None);
    EXPECT_FALSE(setup.GetBuildable({0, 8}));

    ASSERT_EQ(setup.expansions.size(), 2u);
    EXPECT_TRUE(setup.expansions[0].initiallyUnlocked);
    EXPECT_EQ(setup.expansions[0].expansionChestType, vtl::ExpansionChestType::EarlyReward);
    EXPECT_EQ(setup.expansions[1].expansionChestType, vtl::ExpansionChestType::Type1);
    EXPECT_EQ(setup.expansions[1].index, (GridIndex{1, 0}));
    EXPECT_EQ(setup.specialBuildings.at(0).baseKey, "portalAToB");
    // The offset is taken off the anchor's tile: 9 - 1 and 3 - 2 give (8, 1).
    EXPECT_EQ(setup.TryGetAnchorPosition("harbour", {1, 2}), (GridIndex{8, 1}));
    EXPECT_EQ(setup.TryGetAnchorPosition("market", {0, 0}), GridIndex::Invalid);
}

TEST(IslandSetupTest, SaysWhatIsWrongWithAMap) {
    EXPECT_EQ(GetFailure("localizationKey = x\n[tiles]\nGG\nG\n"),
              "Failed to read the setup of IslandB. <- The map [tiles] needs lines of equal length.");
    EXPECT_EQ(GetFailure("localizationKey = x\n[tiles]\nGX\n"),
              "Failed to read the setup of IslandB. <- No ground is called 'X'.");
    EXPECT_EQ(GetFailure("localizationKey = x\n[tiles]\nGG\n\n[blocks]\n#\n"),
              "Failed to read the setup of IslandB. <- (1x1) blocks don't cover (2x1) tiles.");
    // Only the missing key is looked for, so the rest of the message may change.
    EXPECT_NE(GetFailure(DrawIsland("gate.type = building")).find("'gate.kind'"), std::string::npos);
}

// Whether a tile kind may stand where the island has it.
bool Fits(const IslandSetup& setup, const vtl::GridTileProperties& kind, GridIndex place) {
    // An area is named by its highest tile and reaches back from there: for 16 x 8 tiles, (15, 7)
    // with the full size covers the whole map.
    const vtl::GridArea all{{setup.size.u - 1, setup.size.v - 1}, setup.size};
    const vtl::GridArea area{place, kind.size};
    // A kind may allow several grounds; each tile needs to match just one of them.
    return all.IsWithinBounds(area) && std::ranges::all_of(area.GetIndices(), [&](GridIndex tile) {
               return (setup.GetSurfaceType(tile) & kind.surfaceType) != SurfaceType::None;
           });
}

TEST(IslandSetupTest, EveryIslandOfTheGameCanBeReachedAndBegun) {
    const engine::Content content(VTL_CONTENT);
    const vtl::Properties properties(content);
    const auto& tiles = properties.Get<vtl::BuildingPropertiesList>();
    std::size_t portalCount = 0;
    for (const auto id : vtl::IslandEnumExtensions::AllRegularIslandIds()) {
        SCOPED_TRACE(engine::ToText(id));
        const IslandSetup setup(content, id);
        EXPECT_NE(properties.Get<vtl::IslandPropertiesList>().GetProperties(id), nullptr);
        // Without such a block the player would have nowhere to begin.
        EXPECT_TRUE(std::ranges::any_of(setup.expansions, [](const auto& expansion) {
            return expansion.initiallyUnlocked || expansion.portalUnlockable;
        }));
        for (const auto& building : setup.specialBuildings) {
            const auto* kind = tiles.GetSpecialGridTileProperties(building.baseKey);
            ASSERT_NE(kind, nullptr) << building.baseKey;
            EXPECT_TRUE(Fits(setup, *kind, building.index)) << building.baseKey;
            if (const auto* portal = dynamic_cast<const vtl::PortalBuildingProperties*>(kind)) {
                EXPECT_EQ(portal->fromIsland, id);
                ++portalCount;
            }
        }
    }
    // 13 islands times two ends; one more pair of portals makes it 28.
    EXPECT_EQ(portalCount, 26u) << "both ends of the ways to the other 13 islands";
}

} // namespace
