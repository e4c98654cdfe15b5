/*
 * Compares the pictures of islands with the model of their tiles, and measures what a shown island
 * costs in draw calls and texture memory. The background and wave tests decode the coarse picture
 * of an island and look up its pixels at places that come from the projection or from the waves
 * themselves. The loader tests run a few frames at a time, so that they can look in while a
 * picture is late or lost. The drawing tests read the counters of Graphics after a step of the
 * game, or compare a bare stage with a stored picture.
 */
#include "Engine/Graphics/Graphics.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Model/Services/Downloads/AssetPackLoader.h"
#include "Model/World/Islands/IslandsManager.h"
#include "ScreenSupport/IslandStage.h"
#include "ScreenSupport/ShownIsland.h"
#include "ScreenSupport/TestScreen.h"
#include "Support/PlayedCity.h"
#include "Support/Tutorials.h"
#include "Views/World/Backgrounds/IslandBackgroundLoader.h"
#include "Views/World/Backgrounds/ShoreWaves.h"
#include "Views/World/BuildingImages/BuildingSprite.h"
#include "Views/World/Grid/IsometricProjection.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

// The sea is blue, and no land is.
TEST(IslandBackgroundTest, EveryIslandIsPaintedWhereItsTilesAre) {
    tests::TestApplication app({.content = VTL_CONTENT});
    const auto& content = app.application.GetContent();
    for (const IslandId id : IslandEnumExtensions::AllRegularIslandIds()) {
        const IslandSetup setup(content, id);
        ASSERT_EQ(std::ssize(setup.backgroundImageAssets), setup.backgroundSize.GetMagnitude());
        const auto picture = engine::DecodeImage(content.Read(setup.backgroundLowResImageAsset));
        const engine::Rect bounds = setup.islandBounds;
        EXPECT_EQ(setup.offset, (engine::Vector2{bounds.x, bounds.GetTop()}));
        int tiles = 0, wrong = 0;
        // An area is given by its highest tile and reaches down from there, so this one runs from
        // the last tile of the island back to 0, 0.
        for (const GridIndex tile : GridArea{{setup.size.u - 1, setup.size.v - 1}, setup.size}.GetIndices()) {
            if (!setup.GetBuildable(tile)) {
                continue;
            }
            // The projection gives the lowest corner of a tile's diamond, which is 50 high. For
            // tile 0, 0 that is 0, -50, so 25 more leads to the middle at 0, -25.
            const auto middle = IsometricProjection::GridPointToLocalPosition(tile) + engine::Vector2{0, 25};
            ASSERT_TRUE(bounds.Contains(middle));
            // Places are scaled from the bounds of the island to pixels of the picture, whatever
            // its resolution. Row 0 belongs to bounds.y, the lower edge. The check above keeps
            // both indexes inside the picture.
            const auto color = picture.At(int((middle.x - bounds.x) / bounds.width * float(picture.width)),
                                          int((middle.y - bounds.y) / bounds.height * float(picture.height)));
            // Blue has to beat red clearly but may trail green a little, so that turquoise
            // shallows count as sea: 40, 140, 120 is wet, as 120 > 85 and 120 > 95. A grey of 128,
            // 128, 128 fails against red.
            const bool looksWet = color.b > color.r + 45 && color.b > color.g - 45;
            // Counts a mismatch in both directions: a dry pixel on a water tile and a wet pixel on
            // land.
            wrong += looksWet != (setup.GetSurfaceType(tile) == SurfaceType::Water);
            ++tiles;
        }
        // The division is whole: 1200 tiles allow up to 99 wrong ones. An island without a
        // buildable tile fails too, as 0 is not less than 0.
        EXPECT_LT(wrong, tiles / 12) << engine::ToText(id); // foam and cliffs lie on the first tile of the sea
    }
}

// The coast is a curve, the tiles are a staircase.
TEST(IslandBackgroundTest, WavesLieInTheShallowWaterFromEndToEnd) {
    tests::TestApplication app({.content = VTL_CONTENT});
    tests::AddBlindScreen(app);
    const auto& content = app.application.GetContent();
    // Builds the island grid in a scene of its own for every call and hands back the object whose
    // children are the waves.
    const auto addWaves = [&](const IslandSetup& setup) -> engine::SceneObject& {
        auto& island = app.application.GetService<engine::TemplateLibrary>().Instantiate(
            "world/island-grid", app.application.GetScenes().CreateScene("scene"));
        auto& waves = *island.GetComponentInChildren<ShoreWaves>();
        waves.Initialize(IsometricGrid(setup));
        return waves.GetObject();
    };
    for (const IslandId id : IslandEnumExtensions::AllRegularIslandIds()) {
        const IslandSetup setup(content, id);
        const auto picture = engine::DecodeImage(content.Read(setup.backgroundLowResImageAsset));
        const engine::Rect bounds = setup.islandBounds;
        const engine::SceneObject& waves = addWaves(setup);
        int dry = 0;
        for (const auto& wave : waves.GetChildren()) {
            // Both ends are sampled besides the middle, because a straight wave across a bend of
            // the coast can have a wet middle and dry ends. The points are turned with the wave
            // and then brought into the space of its parent, where the bounds of the island apply.
            for (const float along : {-45.0f, 0.0f, 45.0f}) {
                const auto place = waves.GetTransform().ToLocal(wave->GetTransform().ToWorld({along, 0}));
                const auto color = picture.At(int((place.x - bounds.x) / bounds.width * float(picture.width)),
                                              int((place.y - bounds.y) / bounds.height * float(picture.height)));
                // Red more than 20 above blue means sand or earth: 200, 180, 150 is dry, since 170
                // < 200. This counts points, so a single wave can add up to three.
                dry += color.b + 20 < color.r;
            }
        }
        EXPECT_LE(dry, 3) << engine::ToText(id); // the painted coast sways a little
        // Without a lower limit, an island with no waves would pass the check for dry ones.
        EXPECT_GT(waves.GetChildren().size(), 30u) << engine::ToText(id);
    }
    EXPECT_TRUE(addWaves(IslandSetup(content, IslandId::M2M_EventIsland01)).GetChildren().empty())
        << "a planet of dust";
}

// The coarse picture may go only when the sharp ones have arrived. The lambda refers to the setup
// instead of copying it, so each change below applies to the next run, which starts with a fresh
// stage.
TEST(IslandBackgroundTest, TheCoarsePictureStaysWhereASharpOneIsMissing) {
    tests::TestApplication app({.content = VTL_CONTENT});
    tests::AddBlindScreen(app);
    IslandSetup setup(app.application.GetContent(), IslandId::IslandA);
    const auto keepsCoarse = [&] {
        auto& stage = app.application.GetService<engine::TemplateLibrary>().Instantiate(
            "world/island-stage", app.application.GetScenes().CreateScene("scene"));
        auto& loader = *stage.GetComponentInChildren<IslandBackgroundLoader>();
        loader.Initialize(setup);
        const auto loading = loader.LoadRoutine();
        loader.StartRoutine(loading);
        app.RunFrames(3);
        // A picture that fails must not keep the routine waiting, so it has to be over after three
        // frames in the broken cases as well.
        EXPECT_TRUE(loading.IsOver());
        // The piece with index 0 is intact in all three runs and has to show even if another piece
        // is lost.
        EXPECT_TRUE(stage.Find("IslandBackground_00")->GetComponent<engine::SpriteRenderer>()->IsEnabled());
        return stage.Find("LowResIslandBackground") != nullptr;
    };
    EXPECT_FALSE(keepsCoarse());

    // A text file can't be decoded as a picture, so the piece with index 3 leaves a gap that the
    // coarse picture has to fill.
    setup.backgroundImageAssets[3] = "islands/IslandA.txt";
    EXPECT_TRUE(keepsCoarse());
    EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "Failed to load island background: islands/IslandA.txt"));

    setup.backgroundLowResImageAsset = "backgrounds/lost.png";
    // What it returns doesn't matter here. Both errors have to be logged, which shows that the
    // loss of the coarse picture doesn't stop the loader from trying the sharp ones.
    keepsCoarse();
    EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "backgrounds/lost.png"));
    EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "islands/IslandA.txt"));
}

TEST(IslandBackgroundTest, APictureOfAPackWaitsForItsDownload) {
    struct SlowPack : IAssetPackLoader {
        using IAssetPackLoader::IAssetPackLoader;
        AssetPackState GetState() const override {
            // The pack reports an error, not a download under way, until it arrives. The loader
            // must therefore keep asking and not take the error as final.
            return hasArrived ? AssetPackState::Available : AssetPackState::Error;
        }
        std::uint64_t GetAssetPackFileSize() const override { return 1; }
        float GetDownloadPercentage() const override { return 0; }
        std::string GetStateMessage() const override { return {}; }
        void StartDownloadRoutine(bool) override { ++starts; }

        bool hasArrived = false;
        int starts = 0;
    } pack("pack");
    tests::TestApplication app({.content = VTL_CONTENT});
    auto& object = app.application.GetScenes().CreateObject("picture");
    const auto& renderer = object.AddComponent<engine::SpriteRenderer>();
    auto& loader = object.AddComponent<AddressableBytesSpriteLoader>();
    loader.Initialize(&pack, "backgrounds/IslandF-00.png", 1024, true);
    loader.StartLoadingAsync();
    // A second call while the first is still waiting must not start another download, hence the
    // single start expected below.
    loader.StartLoadingAsync();
    app.RunFrames(5);
    EXPECT_EQ(pack.starts, 1);
    EXPECT_FALSE(renderer.IsEnabled());

    pack.hasArrived = true;
    app.RunFrames(2);
    EXPECT_TRUE(renderer.IsEnabled());
    // The picture hangs from the object's origin by its top left corner, so it reaches from -1024
    // up to 0.
    EXPECT_EQ(renderer.GetBounds(), (engine::Rect{0, -1024, 1024, 1024}));
}

TEST(IslandDrawingTest, TheLargestIslandBuiltFullTakesFewCallsAndGivesItsMemoryBack) {
    tests::ShownIsland game;
    game.TravelToFullIsland();
    engine::Graphics& graphics = game.DrawBlindly();
    for (const float zoom : {1000.0f, 400.0f, 150.0f}) {
        game.GetCamera().SetZoom(zoom);
        game.GetStage().Step();
        EXPECT_LE(graphics.GetDrawCallCount(), 40) << zoom;
        EXPECT_LE(graphics.GetTextures().GetUsedBytes(), engine::TextureBudget::DefaultLimit) << zoom;
    }

    const std::size_t onIsland = graphics.GetTextures().GetUsedBytes();
    // Loading after the island is closed clears it from the stage. Memory is read only when that
    // is over, since textures still in use by the old island would count otherwise.
    game.Get<IslandsManager>().CloseCurrentIsland();
    game.GetIslands().StartLoadingCurrentIsland();
    game.GetStage().WaitUntil([&] { return !game.GetIslands().IsLoading(); }, 5);
    EXPECT_LT(graphics.GetTextures().GetUsedBytes(), onIsland / 2);
}

TEST(IslandDrawingTest, BuildingsOfAThemeTakeMemoryOnlyWhileOneOfThemIsSeen) {
    tests::ShownIsland game;
    engine::Graphics& graphics = game.DrawBlindly();
    // The wait lets pictures load and effects run out. Unused textures are freed before reading,
    // so that the figure holds just what is still in use and can be compared exactly.
    const auto measure = [&] {
        game.Play("wait 5s");
        graphics.GetTextures().FreeUnused();
        return graphics.GetTextures().GetUsedBytes();
    };
    // Building something outside the theme first brings the textures of the building effects into
    // the base figure. Otherwise the last comparison could differ by them.
    game.GetMayor().Build("parkBench", GridIndex{18, 20}); // with the effects of building
    const std::size_t without = measure();
    AnyBuilding& first = game.GetMayor().Build("elephantBall", GridIndex{20, 20});
    const std::size_t withTheme = measure();
    EXPECT_GT(withTheme, without);
    AnyBuilding& second = game.GetMayor().Build("starDrum", GridIndex{22, 20});
    // The second building shares the textures of the first, so the figure must not grow by a
    // single byte.
    EXPECT_EQ(measure(), withTheme);
    first.Destroy();
    second.Destroy();
    EXPECT_EQ(measure(), without);
}

TEST(IslandDrawingTest, BuildingsOfAllLooksAndMaterialsStandOnTheShore) {
    tests::TestScreen screen(VTL_CONTENT, {.width = 1200, .height = 540});
    GameRows rows;
    AddAllRows(rows);
    Model model(rows);
    tests::SwitchTutorialsOff(model);
    model.StartGame();
    const tests::Mayor mayor(*model.GetGame());
    tests::IslandStage stage(*model.GetGame(), mayor.GetIsland());
    // Runs from 0 to 8 over both loops: the kind of building is index / 3 and the look is index %
    // 3.
    int index = 0;
    for (const char* key : {"cottage", "bakery", "library"}) {
        for (int look = 0; look < 3; ++look, ++index) {
            auto& sprite = screen.templates.Instantiate<BuildingSprite>("world/building-sprite", stage.root);
            // Looks are 4 tiles apart along one axis and kinds along the other. Index 4, the
            // bakery with look 1, stands at 28, 36.
            const GridPoint place(float(24 + 4 * look), float(32 + index / 3 * 4));
            sprite.Initialize(mayor.GetKind(key), {.accessoryIndex = look, .level = 2 * look, .isFlipped = index == 4},
                              engine::SortingLayer::GridObjects, index * 10);
            sprite.GetTransform().SetLocalPosition(IsometricProjection::GridPointToLocalPosition(place));
            // Index 5, the bakery with look 2, is the one veiled sprite, next to the flipped one
            // at index 4.
            sprite.SetMaterial(engine::Material::Get(index == 5 ? engine::Shading::Veiled : engine::Shading::Alpha));
        }
    }
    stage.camera.ScrollAndZoom({}, {-400, -1640}, {}, 340, 0);
    screen.RunFrames();
    tests::ExpectPicture(screen.TakePicture(), VTL_TEST_DATA "/pictures/shore.png");
}

} // namespace
} // namespace vtl
