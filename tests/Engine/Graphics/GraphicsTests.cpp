/*
 * Draws scenes on devices that show nothing and checks what reaches them: the order of drawing,
 * the quads, the number of calls and the use of texture memory. GraphicsTest sets up a square
 * screen and the Graphics service; its renderers write their names into a shared list, which
 * DrawFrame clears, fills by running a frame and returns. SpriteDrawingTest reads quads back from
 * the draw calls and compares them with a list worked out afresh. The budget tests limit the bytes
 * for textures and then look at which pictures were freed or halved.
 */
#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Graphics.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Support/TestApplication.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <atomic>

namespace engine {
namespace {

using testing::ElementsAre;

// Draws nothing but notes the name of its object, so the order in which renderers are asked to
// draw can be read from the list. The list belongs to the fixture and has to outlive the renderer.
class NamedRenderer : public Renderer {
public:
    explicit NamedRenderer(std::vector<std::string>& drawn) : _drawn(drawn) {}
    void Draw(RenderQueue&) override { _drawn.push_back(GetObject().GetName()); }

private:
    std::vector<std::string>& _drawn;
};

class GraphicsTest : public testing::Test {
protected:
    GraphicsTest() {
        test.device.ChangeFacts().screenWidth = 100;
        test.device.ChangeFacts().screenHeight = 100;
        test.application.AddService(
            std::make_unique<Graphics>(test.application, std::make_unique<NullGraphicsDevice>()));
    }

    SceneObject& Create(std::string name) { return test.application.GetScenes().CreateObject(std::move(name)); }

    Renderer& Add(std::string name, SortingLayer layer, int order, float z = 0) {
        auto& renderer = Create(std::move(name)).AddComponent<NamedRenderer>(drawn);
        renderer.SetSortingLayer(layer);
        renderer.SetSortingOrder(order);
        renderer.GetTransform().SetPosition({0, 0, z});
        return renderer;
    }

    std::vector<std::string> DrawFrame() {
        drawn.clear();
        test.RunFrames();
        return drawn;
    }

    // Declared before the application, so it is destroyed after it: the renderers in the scenes
    // hold references to this list.
    std::vector<std::string> drawn;
    tests::TestApplication test;
};

TEST_F(GraphicsTest, DrawsByLayerThenOrderThenDistance) {
    Create("camera").AddComponent<Camera>();
    // The order of -5 doesn't bring it forward, because the layer is compared first.
    Add("interface", SortingLayer::UI, -5);
    Add("near", SortingLayer::GridObjects, 10, -2);
    // near and far share layer and order, so distance decides: z 7.5 is farther from the camera
    // than z -2 and is drawn first.
    Add("far", SortingLayer::GridObjects, 10, 7.5f);
    Renderer& behind = Add("behind", SortingLayer::GridObjects, -400);
    Add("ground", SortingLayer::Background, 9);
    EXPECT_THAT(DrawFrame(), ElementsAre("ground", "behind", "far", "near", "interface"));

    // The order changes after a frame was drawn, so the renderers have to be sorted again.
    behind.SetSortingOrder(11);
    EXPECT_THAT(DrawFrame(), ElementsAre("ground", "far", "near", "behind", "interface"));

    behind.SetEnabled(false);
    Add("new", SortingLayer::Roads, 0);
    EXPECT_THAT(DrawFrame(), ElementsAre("ground", "new", "far", "near", "interface"));
}

TEST_F(GraphicsTest, EachCameraShowsItsLayersInItsTurn) {
    auto& late = Create("camera").AddComponent<Camera>();
    // This camera is made first but must draw second, which shows that the order counts and not
    // the time of creation.
    late.SetOrder(1);
    late.SetLayers({ObjectLayer::UI});
    Create("camera").AddComponent<Camera>().SetLayers({ObjectLayer::Default, ObjectLayer::GridObjects});
    Add("button", SortingLayer::Background, 0).GetObject().SetLayer(ObjectLayer::UI);
    Add("house", SortingLayer::GridObjects, 0).GetObject().SetLayer(ObjectLayer::GridObjects);
    // Neither camera shows this layer, so crook must be missing from both lists.
    Add("crook", SortingLayer::GridObjects, 0).GetObject().SetLayer(ObjectLayer::CatchingCrooks);
    // The screenshot has to draw by itself, as no frame has filled the list yet.
    test.application.GetService<Graphics>().TakeScreenshot(); // before the first frame
    EXPECT_THAT(drawn, ElementsAre("house", "button"));
    EXPECT_THAT(DrawFrame(), ElementsAre("house", "button"));
}

// Remembers the left edge of each quad that was drawn, in order.
class QuadReader : public NullGraphicsDevice {
public:
    explicit QuadReader(std::vector<float>& quads) : _quads(quads) {}
    void Draw(std::span<const DrawCall> calls) override {
        for (const DrawCall& call : calls) {
            // A quad takes six indices, two triangles, so every sixth index begins a new one. The
            // vertex it points to lies on the left edge, and its position is what gets noted.
            for (std::uint32_t i = call.firstIndex; i < call.firstIndex + call.indexCount; i += 6) {
                _quads.push_back(call.mesh->GetVertices()[call.mesh->GetIndices()[i]].position.x);
            }
        }
    }

private:
    std::vector<float>& _quads;
};

// The triangles of sprites are kept. Whatever happens to the sprites, they have to be the ones that a first look at all
// of them would give.
TEST(SpriteDrawingTest, WhatIsKeptIsAlwaysWhatIsThere) {
    std::vector<float> drawn;
    tests::TestApplication test;
    test.device.ChangeFacts().screenWidth = test.device.ChangeFacts().screenHeight = 100;
    test.application.AddService(std::make_unique<Graphics>(test.application, std::make_unique<QuadReader>(drawn)));
    auto& scene = test.application.GetScenes().CreateScene("scene");
    auto& camera = scene.AddChild("camera").AddComponent<Camera>();
    camera.SetLayers({ObjectLayer::Default});
    // Places are whole numbers, so a half-size of 700.5 on a square screen keeps them off the
    // edge: a sprite that starts at 700 is still in view, one at 701 is not. The comparison below
    // relies on this with its limit of 700.
    camera.SetOrthographicSize(700.5f);
    auto& parent = scene.AddChild("parent");

    const std::array pictures{Sprite::FromImage("a", Image(2, 2), {0, 0}), Sprite::FromImage("b", Image(4, 4), {0, 0})};
    std::vector<SpriteRenderer*> sprites;
    for (int i = 0; i < 40; ++i) {
        // Sprites with an odd index hang under the parent, so moving the parent moves half of them
        // without touching their own transforms.
        sprites.push_back(&(i % 2 ? parent : scene).AddChild("sprite").AddComponent<SpriteRenderer>());
        sprites.back()->SetSprite(pictures[0]);
        sprites.back()->SetSortingOrder(i);
    }
    // The fixed seed repeats the same changes in each run, so the step named in a failure can be
    // found again.
    Random random(7);
    for (int step = 0; step < 300; ++step) {
        SpriteRenderer& sprite = *sprites[std::size_t(random.Range(0, 40))];
        const Vector3 place = sprite.GetTransform().GetLocalPosition();
        switch (random.Range(0, 9)) {
        case 0:
            sprite.SetSprite(pictures[std::size_t(random.Range(0, 2))]);
            break;
        case 1:
            sprite.SetMaterial(Material::Get(random.Range(0, 2) ? Shading::Alpha : Shading::Additive));
            break;
        case 2:
            // Adding step % 50 keeps orders set within 50 steps of each other apart: 3 * 50 + 7 is
            // 157, which needs a step ending in that remainder. Equal orders would leave the
            // expected sequence open.
            sprite.SetSortingOrder(random.Range(0, 1000) * 50 + step % 50);
            break;
        case 3:
            sprite.SetEnabled(!sprite.IsEnabled());
            break;
        case 4:
            sprite.GetObject().SetLayer(random.Range(0, 2) ? ObjectLayer::Default : ObjectLayer::UI);
            break;
        case 5:
            parent.GetTransform().SetLocalPosition({float(step), 0});
            break;
        case 6:
            sprite.GetObject().SetActive(!sprite.GetObject().IsActive());
            break;
        default:
            // The maximum is left out of the range, so 7 and 8 end here and moving a sprite comes
            // up twice as often as any other change.
            sprite.GetTransform().SetLocalPosition({float(random.Range(0, 1000)), 0, place.z});
        }
        // Frames are drawn after steps 0, 3, 6 and so on, so up to three changes pile up in
        // between and have to be taken in together.
        if (step % 3 != 0) {
            continue;
        }
        drawn.clear();
        test.RunFrames();
        auto expected = sprites;
        // The expected list starts from the full set each time and uses the present state of the
        // sprites, so it doesn't depend on anything kept from earlier frames. The left side needs
        // no test, because neither the sprites' nor the parent's x is ever below zero.
        std::erase_if(expected, [](const SpriteRenderer* each) {
            return !each->IsActiveAndEnabled() || each->GetObject().GetLayer() != ObjectLayer::Default ||
                   each->GetBounds().x > 700;
        });
        std::ranges::sort(expected, {}, &SpriteRenderer::GetSortingOrder);
        std::vector<float> places;
        std::ranges::transform(expected, std::back_inserter(places),
                               [](const SpriteRenderer* each) { return each->GetBounds().x; });
        // The coordinates are small whole numbers, which a float holds exactly, so they can be
        // compared without a tolerance.
        ASSERT_EQ(drawn, places) << "after step " << step;
    }
}

TEST_F(GraphicsTest, OneCallDrawsManyTexturesAndMaterials) {
    Create("camera").AddComponent<Camera>();
    const auto& graphics = test.application.GetService<Graphics>();
    std::vector<std::shared_ptr<const Sprite>> pictures;
    for (int i = 0; i < DrawCall::MaxTextures; ++i) {
        pictures.push_back(Sprite::FromImage("picture", Image(2, 2)));
    }
    for (std::size_t i = 0; i < 100; ++i) {
        auto& sprite = Create("sprite").AddComponent<SpriteRenderer>();
        // The sprites run through as many textures as one call can hold, and through three
        // shadings beside that. Neither change of texture nor of shading may split the call.
        sprite.SetSprite(pictures[i % pictures.size()]);
        sprite.SetMaterial(Material::Get(Shading(i % 3)));
    }
    auto& last = Create("last").AddComponent<SpriteRenderer>();
    last.SetSprite(Sprite::FromImage("one too many", Image(2, 2)));
    test.RunFrames();
    // The last sprite brings one texture more than fits, so it needs a second call.
    EXPECT_EQ(graphics.GetDrawCallCount(), 2);

    // Moved out of view, it must not take up a texture slot or a call any more.
    last.GetTransform().SetPosition({0, 6.1f});
    test.RunFrames();
    EXPECT_EQ(graphics.GetDrawCallCount(), 1);
}

TEST_F(GraphicsTest, BeyondTheBudgetTheTextureGoesThatWasNotDrawnForLongest) {
    Create("camera").AddComponent<Camera>();
    auto& budget = test.application.GetService<Graphics>().GetTextures();
    auto& renderer = Create("sprite").AddComponent<SpriteRenderer>();
    // Room for two pictures of 10 by 10 pixels with four bytes each: 800 bytes.
    budget.SetLimit(std::size_t(2) * 10 * 10 * 4);
    std::vector<std::shared_ptr<const Sprite>> pictures;
    for (const int side : {10, 10, 10, 50}) {
        pictures.push_back(Sprite::FromImage("picture", Image(side, side)));
        // The copies are put in by hand, so that a freed texture can be told from its missing
        // copy.
        pictures.back()->texture->GetDeviceCopy() = std::make_unique<DeviceCopy>();
    }
    const auto draw = [&](std::size_t index) {
        renderer.SetSprite(pictures[index]);
        test.RunFrames();
        std::string loaded;
        std::ranges::transform(pictures, std::back_inserter(loaded),
                               [](const auto& picture) { return picture->texture->GetDeviceCopy() ? 'x' : '.'; });
        return loaded;
    };
    draw(0);
    draw(1);
    // The two that were drawn fill the limit exactly, so nothing is freed. The other two have
    // copies but haven't been drawn, and so don't count yet.
    EXPECT_EQ(draw(0), "xxxx");
    // Drawing a third small picture goes over the limit. Picture 0 was drawn again after picture
    // 1, so 1 is the one to go.
    EXPECT_EQ(draw(2), "x.xx");
    // The large picture takes 10000 bytes and exceeds the limit alone. The others are freed, but
    // what is being drawn stays.
    EXPECT_EQ(draw(3), "...x");
}

// Adds pictures that can be halved and counts how often one is loaded again. The base class is
// built first, so the Graphics service is there when the budget is fetched from it.
class HalvedPicturesTest : public GraphicsTest {
protected:
    HalvedPicturesTest() { Create("camera").AddComponent<Camera>(); }

    // Of that many pixels each way, with mipmaps.
    std::shared_ptr<Texture> MakePicture(int side) {
        const auto load = [this, side] {
            ++loads;
            return Image(side, side);
        };
        return pictures.emplace_back(std::make_shared<Texture>("picture", side, side, load, TextureFilter::Mipmapped));
    }
    SpriteRenderer& Show(const std::shared_ptr<Texture>& texture) {
        // The sprite is a copy of a tiny one with its texture exchanged. Its size in the world
        // therefore stays the same whatever the size of the picture.
        auto sprite = std::make_shared<Sprite>(*Sprite::FromImage("picture", Image(2, 2)));
        sprite->texture = texture;
        auto& renderer = Create("sprite").AddComponent<SpriteRenderer>();
        renderer.SetSprite(sprite);
        return renderer;
    }

    // Gives a character for each picture in the order of making, x for halved and a dot for sharp,
    // so "x" in the middle means the second one.
    std::string GetHalvedAfter(int frames) {
        test.RunFrames(frames);
        std::string halved;
        std::ranges::transform(pictures, std::back_inserter(halved),
                               [](const auto& picture) { return picture->IsHalved() ? 'x' : '.'; });
        return halved;
    }

    TextureBudget& budget = test.application.GetService<Graphics>().GetTextures();
    std::atomic<int> loads = 0; // on other threads
    std::vector<std::shared_ptr<Texture>> pictures;
};

TEST_F(HalvedPicturesTest, WhatDoesNotFitIntoTheBudgetTogetherIsLessSharpUntilThereIsRoom) {
    auto& small = Show(MakePicture(20));
    auto& middle = Show(MakePicture(40));
    auto& large = Show(MakePicture(80));
    test.RunFrames();
    // The limit is 3600 bytes short. Halving saves three quarters of a picture: for side 20 that
    // is 1200 bytes before mipmaps, too little; for side 40 it is 4800, enough; side 80 would save
    // more than needed.
    const std::size_t limit = budget.GetUsedBytes() - std::size_t(30) * 30 * 4;
    budget.SetLimit(limit);
    EXPECT_EQ(GetHalvedAfter(1), ".x.") << "the smallest that makes enough room";

    small.SetEnabled(false);
    // Side 20 takes 1600 bytes, about 2133 with its mipmaps, so leaving it out doesn't make up for
    // the missing 3600.
    EXPECT_EQ(GetHalvedAfter(3), ".x.") << "there isn't room enough";
    large.SetEnabled(false);
    // The pictures have no device copy so far, so the middle one can become sharp at once without
    // a load.
    EXPECT_EQ(GetHalvedAfter(1), "...") << "nothing has to be loaded before it is drawn";
    EXPECT_LE(budget.GetUsedBytes(), limit) << "what isn't drawn goes first";

    large.SetEnabled(true);
    small.SetEnabled(true);
    EXPECT_EQ(GetHalvedAfter(1), ".x.");
    // From here on the middle picture has a copy on the device, so making it sharp again means
    // loading it, which should wait until it is seen.
    pictures[1]->GetDeviceCopy() = std::make_unique<DeviceCopy>();
    middle.SetEnabled(false);
    large.SetEnabled(false);
    EXPECT_EQ(GetHalvedAfter(99), ".x.");
    EXPECT_EQ(loads, 0) << "for a picture that nobody sees";

    middle.SetEnabled(true);
    // Loading takes an unknown number of frames. The upper bound makes the test fail if the
    // picture stays halved, where an open loop would hang.
    for (int frame = 0; frame < 1'000'000 && pictures[1]->IsHalved(); ++frame) {
        test.RunFrames(); // while another thread loads it
    }
    EXPECT_EQ(GetHalvedAfter(1), "...");
    EXPECT_EQ(loads, 1);
}

TEST_F(HalvedPicturesTest, APictureStaysHalvedBesideATextureThatCantBeFreed) {
    Show(MakePicture(40));
    auto& mirror = Show(std::make_shared<RenderTexture>("mirror", 40, 40));
    test.RunFrames();
    // One byte too few is enough to have the picture halved, since the render texture can't give
    // way.
    budget.SetLimit(budget.GetUsedBytes() - 1);
    EXPECT_EQ(GetHalvedAfter(1), "x");
    pictures[0]->GetDeviceCopy() = std::make_unique<DeviceCopy>();
    // The mirror is no longer drawn but still takes its memory, so there is no room for the sharp
    // picture and no load should be started for it. It isn't in the list of pictures, hence the
    // single character.
    mirror.SetEnabled(false);
    EXPECT_EQ(GetHalvedAfter(99), "x");
    EXPECT_EQ(loads, 0);
}

} // namespace
} // namespace engine
