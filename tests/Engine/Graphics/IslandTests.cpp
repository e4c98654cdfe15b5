/*
 * Draws an island of sprites on a test screen and compares the pictures with stored ones. The
 * fixture lays out tiles in a slanted grid: ToPlace turns tile coordinates into world positions,
 * and Add derives the sorting order from the same coordinates, so that nearer things cover farther
 * ones. The tests build on this with a full city, changed colours and materials, evening light,
 * and effects with several cameras. Places and choices of sprites are fixed by formulas, because a
 * stored picture can only match a scene that comes out the same each time.
 */
#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/LightRenderer.h"
#include "Engine/Graphics/MeshRenderer.h"
#include "Engine/Graphics/ParticleRenderer.h"
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Graphics/TrailRenderer.h"
#include "ScreenSupport/TestScreen.h"

#include <gtest/gtest.h>

#include <array>
#include <cmath>

namespace engine {
namespace {

constexpr const char* Data = VTL_TEST_DATA "/island";

// Where the front corner of a tile is on the screen.
Vector2 ToPlace(float u, float v) {
    // A step in u goes 50 right and 25 down, a step in v 50 left and 25 down. Tile (3, 1) is at
    // (100, -100).
    return {(u - v) * 50, -(u + v) * 25};
}

class IslandTest : public testing::Test {
protected:
    Camera& AddCamera(Vector2 place, float size) {
        auto& camera = scene.AddChild("camera").AddComponent<Camera>();
        camera.GetTransform().SetPosition({place, -10});
        camera.SetOrthographicSize(size);
        camera.SetBackground(Color(0.45f, 0.78f, 0.92f, 1));
        return camera;
    }

    SpriteRenderer& Add(std::string_view sprite, SortingLayer layer, float u, float v) {
        auto& renderer = scene.AddChild(std::string(sprite)).AddComponent<SpriteRenderer>();
        renderer.SetSprite(sprites.Get(sprite));
        renderer.SetSortingLayer(layer);
        // A larger u + v lies lower on the screen and so nearer to the viewer, and it is drawn
        // later. The factor of ten keeps tenths of a tile apart when the sum is cut to an int: 5.5
        // becomes 55.
        renderer.SetSortingOrder(int((u + v) * 10));
        renderer.GetTransform().SetPosition(ToPlace(u, v));
        return renderer;
    }

    void AddGround(int side) {
        for (int u = 1; u <= side; ++u) {
            for (int v = 1; v <= side; ++v) {
                const bool isShore = u == 1 || v == 1 || u == side || v == side;
                // The remainder is zero where u and v differ by a multiple of five, as in 3 * 7 +
                // 8 * 3 = 45, so the second kind of grass runs in diagonal lines.
                const char* sprite = isShore ? "ground/beach" : (u * 7 + v * 3) % 5 ? "ground/grass" : "ground/grass-2";
                Add(sprite, SortingLayer::Background, float(u), float(v));
            }
        }
    }

    // The members below take their references from the test screen, so it has to be built first.
    tests::TestScreen test{Data, {}};
    SpriteLibrary& sprites = test.application.GetService<SpriteLibrary>();
    SceneObject& scene = test.application.GetScenes().CreateScene("island");
};

// Blocks of nine houses, with trees at their back and roads between them.
std::string_view ChooseThing(int u, int v) {
    constexpr std::array Houses{"city/cottage", "city/cafe-2", "city/blue-cottage-2", "city/violet-cottage-3",
                                "city/cottage-3"};
    constexpr std::array Plants{"city/oak-tree", "city/flower-bed", "city/palm"};
    const int row = u % 8, column = v % 8;
    // The choice depends on the tile alone and not on a random generator, so the picture stays the
    // same. Tile (3, 3) gives 93 + 51 + 9 = 153, and 153 % 5 is 3, the violet cottage.
    const auto chance = std::size_t(u * 31 + v * 17 + u * v);
    if (row == 0 || column == 0) {
        // Row and column can be equal here only if both are 0, which is where two roads cross.
        return row == column ? "road/muddy-path-15" : row == 0 ? "road/muddy-path-05" : "road/muddy-path-10";
    }
    if (row == 1 || column == 1) {
        return Plants[chance % Plants.size()];
    }
    // Rows and columns 3, 5 and 7 give the nine houses of a block. The tiles between them stay
    // empty, which the caller tells by the empty name.
    return row % 2 == 1 && column % 2 == 1 ? Houses[chance % Houses.size()] : "";
}

TEST_F(IslandTest, TwoThousandThingsStandInFrontOfEachOther) {
    constexpr int Side = 64;
    AddGround(Side);
    int count = 0;
    // Rows are made from the front to the back, against the order of drawing, so that a mistake in
    // sorting shows in the picture.
    for (int u = Side - 1; u > 1; --u) { // the order in which they are made must not matter
        for (int v = 2; v < Side; ++v) {
            if (const auto thing = ChooseThing(u, v); !thing.empty()) {
                const bool isRoad = thing.starts_with("road");
                Add(thing, isRoad ? SortingLayer::Roads : SortingLayer::GridObjects, float(u), float(v));
                ++count;
            }
        }
    }
    // Of the 64 tiles of a block 15 are roads, 13 plants and 9 houses. That share of the 62 by 62
    // inner tiles is about 2200.
    EXPECT_GT(count, 2000);

    // The ground's corners run from y -50 to -3200. The middle at -1600 with 1750 above and below
    // takes in the whole island.
    AddCamera(ToPlace(32, 32), 1750);
    tests::ExpectPicture(test.TakePicture(), std::string(Data) + "/island.png");
}

// A quad of the given size around the middle of the object, with a texture of its own.
MeshRenderer& AddQuad(SceneObject& object, Vector2 half, std::shared_ptr<Texture> texture) {
    auto& renderer = object.AddComponent<MeshRenderer>();
    renderer.GetOwnMaterial().texture = std::move(texture);
    // The corners lie at plus and minus half, so {80, 45} makes a quad of 160 by 90.
    renderer.GetMesh().AddQuad({{{{-half.x, -half.y}, {}, {0, 0}},
                                 {{-half.x, half.y}, {}, {0, 1}},
                                 {{half.x, half.y}, {}, {1, 1}},
                                 {{half.x, -half.y}, {}, {1, 0}}}});
    return renderer;
}

TEST_F(IslandTest, ColoursAndMaterialsChangeWhatSpritesLookLike) {
    AddGround(12);
    const auto addHouse = [this](float u, float v) -> SpriteRenderer& {
        return Add("city/cottage", SortingLayer::GridObjects, u, v);
    };
    addHouse(3, 3);
    addHouse(6, 3).SetFlipX(true);
    addHouse(9, 3).SetColor({1, 0.6f, 0.6f, 1});
    addHouse(12, 3).SetColor({1, 1, 1, 0.4f});
    const std::array shadings{Shading::Veiled, Shading::GreyscaleTint, Shading::AddedColor, Shading::Additive};
    for (std::size_t i = 0; i < shadings.size(); ++i) {
        auto& house = addHouse(float(3 + i * 3), 7);
        house.SetMaterial(Material::Get(shadings[i]));
        // The four houses share one colour, so what differs between them comes from the shading.
        house.SetColor({0.4f, 0.5f, 0.1f, 1});
    }
    const std::array<std::array<Color, 3>, 3> schemes{{{Color{0.9f, 0.2f, 0.2f}, Color{1, 0.9f, 0.8f}, Color::White},
                                                       {Color{0.2f, 0.5f, 0.9f}, Color{0.9f, 1, 1}, Color::Black},
                                                       {Color{1, 0.8f, 0.1f}, Color::Black, Color{0, 0.6f, 0.4f}}}};
    for (std::size_t i = 0; i < schemes.size(); ++i) {
        auto& car = Add("agent/car-se", SortingLayer::GridObjects, float(3 + i * 2), 9);
        car.SetMaterial(Material::Get(Shading::Colorable));
        // The shading is chosen first and the channels are then set on the car's own material, so
        // the three colour schemes don't affect each other.
        car.GetOwnMaterial().channels = schemes[i];
        car.GetTransform().SetLocalScale({1.5f, 1.5f, 1});
    }
    Add("agent/car-se", SortingLayer::GridObjects, 9, 9).GetTransform().SetLocalDegrees({0, 0, 30});
    AddCamera(ToPlace(6.5f, 6), 310);
    tests::ExpectPicture(test.TakePicture(), std::string(Data) + "/materials.png");
}

TEST_F(IslandTest, InTheEveningLitWindowsShineAndWhatComesAfterIsBright) {
    AddGround(6);
    Add("city/cottage", SortingLayer::GridObjects, 3, 3);
    Add("city/cafe-2", SortingLayer::GridObjects, 5, 3);
    Add("city/cottage", SortingLayer::BuildingPreview, 4, 6);
    const auto addChange = [this](SortingLayer from, LightChange change) -> LightRenderer& {
        auto& light = scene.AddChild(ToText(change)).AddComponent<LightRenderer>();
        light.SetSortingLayer(from);
        // Tiles and houses have orders above zero, so -1000 puts the change before everything else
        // in its layer. It applies to what is drawn after it.
        light.SetSortingOrder(-1000);
        light.SetChange(change);
        return light;
    };
    // The three changes follow the layers: the ground is drawn dimmed, the houses among the grid
    // objects with their lamps spared, and the preview house after the light is restored.
    addChange(SortingLayer::Background, LightChange::Dim).GetOwnMaterial().color = {0.6f, 0.55f, 0.85f, 1};
    addChange(SortingLayer::GridObjects, LightChange::SpareLamps);
    addChange(SortingLayer::BuildingPreview, LightChange::Restore);
    AddCamera(ToPlace(4, 4), 210);
    tests::ExpectPicture(test.TakePicture(), std::string(Data) + "/evening.png");
}

// Shows only what of a sprite lies in a rectangle.
class PeepHole : public Renderer {
public:
    explicit PeepHole(std::shared_ptr<const Sprite> sprite) : _sprite(std::move(sprite)) {
        const Rect area = _sprite->GetBounds(), share = _sprite->GetTextureRect();
        _picture.AddQuad({{{{area.x, area.y}, {}, {share.x, share.y}},
                           {{area.x, area.GetTop()}, {}, {share.x, share.GetTop()}},
                           {{area.GetRight(), area.GetTop()}, {}, {share.GetRight(), share.GetTop()}},
                           {{area.GetRight(), area.y}, {}, {share.GetRight(), share.y}}}});
    }

    void Draw(RenderQueue& queue) override {
        const Affine& place = GetTransform().GetWorld();
        // The rectangle is given in world coordinates and so has to be moved along with the
        // object: 60 wide around its origin, and from 20 to 100 above it.
        const Rect clip{place.origin.x - 30, place.origin.y + 20, 60, 80};
        queue.Add({.mesh = &_picture, .texture = _sprite->texture.get(), .place = place, .clip = clip});
    }

private:
    std::shared_ptr<const Sprite> _sprite;
    Mesh _picture;
};

TEST_F(IslandTest, TexturesClipsParticlesAndFurtherCameras) {
    AddGround(12);
    Add("city/fountain", SortingLayer::GridObjects, 7, 5);

    // Colours for each tile, changed after they were drawn first.
    auto colors = std::make_shared<Texture>("tiles", Image(4, 4), TextureFilter::Point);
    auto& overlay = scene.AddChild("overlay").AddComponent<MeshRenderer>();
    overlay.GetOwnMaterial().texture = colors;
    overlay.SetSortingOrder(1000);
    overlay.GetTransform().SetPosition(ToPlace(1, 6));
    // The texture's axes run along u and v, so each of its 4 by 4 pixels covers one tile. ToPlace
    // is linear, so these offsets simply add to the object's position at tile (1, 6).
    overlay.GetMesh().AddQuad({{{ToPlace(0, 0), {}, {0, 0}},
                                {ToPlace(4, 0), {}, {1, 0}},
                                {ToPlace(4, 4), {}, {1, 1}},
                                {ToPlace(0, 4), {}, {0, 1}}}});

    auto& hole = scene.AddChild("hole").AddComponent<PeepHole>(sprites.Get("city/cafe-2"));
    hole.SetSortingLayer(SortingLayer::UI);
    hole.GetTransform().SetPosition(ToPlace(9, 3) + Vector2(-50, 0));

    auto& sparks = scene.AddChild("sparks");
    sparks.GetTransform().SetPosition(ToPlace(7, 5) + Vector2(0, 60));
    sparks.AddComponent<ParticleRenderer>().SetSortingLayer(SortingLayer::UI);
    ParticleSettings& settings = sparks.AddComponent<ParticleSystem>().ChangeSettings();
    settings.rate = 60;
    settings.speed = {80, 160};
    settings.spread = 60;
    settings.gravity = {0, -150};
    settings.lifetime = {1, 2};
    settings.size = {10, 25};
    settings.spin = {-200, 200};
    settings.sprites = {sprites.Get("particle/star"), sprites.Get("particle/spark")};

    auto& comet = scene.AddChild("comet");
    comet.AddComponent<TrailRenderer>().SetSortingLayer(SortingLayer::UI);

    // A screen in the world that shows the same island from another camera.
    auto target = std::make_shared<RenderTexture>("screen", 320, 180);
    auto& other = AddCamera(ToPlace(7, 5), 200);
    other.SetTarget(target);
    // Drawn before the main camera, so the texture is filled by the time the quad in the world
    // shows it in the same frame.
    other.SetOrder(-1);
    AddQuad(scene.AddChild("screen"), {80, 45}, target).SetSortingLayer(SortingLayer::UI);
    scene.Find("screen")->GetTransform().SetPosition(ToPlace(1, 1) + Vector2(-250, 0));

    AddCamera(ToPlace(6.5f, 6), 310);
    // The size of 0 doesn't matter, as the camera turns to perspective on the next line. Its
    // position is set again below because AddCamera puts it at z -10.
    auto& tilted = AddCamera(ToPlace(7, 6) + Vector2(0, -500), 0);
    tilted.SetOrthographic(false);
    tilted.GetTransform().SetLocalDegrees({-50, 0, 0});
    tilted.GetTransform().SetPosition({ToPlace(7, 6) + Vector2(0, -500), -400});
    // Comes after the main camera, so its small view lies on top of the large picture.
    tilted.SetOrder(1);
    tilted.SetViewport({0.75f, 0, 0.25f, 0.3f});

    // One frame goes by before the pixels change, so the change has to reach a texture that was
    // drawn already.
    test.RunFrames();
    colors->SetPixels(0, 0, Image(2, 2, Color32(255, 0, 0, 128)));
    colors->SetPixel(3, 3, Color32(0, 0, 255, 200));
    for (int i = 0; i < 60; ++i) {
        // The comet goes 5 units to the right per frame on a wave 40 high. A frame has to run at
        // each place, or the trail would have no path to follow.
        comet.GetTransform().SetPosition(ToPlace(4, 10) + Vector2(float(i) * 5, std::sin(float(i) / 8) * 40));
        test.RunFrames();
    }
    tests::ExpectPicture(test.TakePicture(), std::string(Data) + "/effects.png");
}

} // namespace
} // namespace engine
