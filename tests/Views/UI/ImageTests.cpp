/*
 * Checks image components through the meshes, materials and child objects they produce, without
 * drawing a picture. The tests cover tiled sprites, materials that are swapped and restored,
 * world-space particles drawn in the interface, and a stream of fluttering images that reuses its
 * views.
 */
#include "Engine/Graphics/Image.h"
#include "ScreenSupport/Kit.h"
#include "Views/UI/Effects/FlutteringImageSystem.h"
#include "Views/UI/Effects/UIParticleRenderer.h"
#include "Views/UI/Images/Materials.h"
#include "Views/UI/Images/TiledImage.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace vtl {
namespace {

class ImageTest : public tests::Kit {};

TEST_F(ImageTest, TilesKeepTheirDistanceAndAreCutAtTheEdge) {
    // A tile is 10 wide with a padding of 2 on both sides, so tiles begin at 2, 16 and 30. The
    // third would end at 40 and is cut at 35, and its texture at 5 of 10 pixels, hence 0.5. Three
    // tiles of four vertices make 12.
    auto& image = Build<TiledImage>(R"(<object name="tiles"><RectTransform pivot="0, 0" size="35, 10"/>
        <TiledImage imagePadding="2, 2, 0, 0"/></object>)");
    image.SetSprite(engine::Sprite::FromImage("tile", engine::Image(10, 10), {}, 100));
    const auto& vertices = image.UpdateMesh().GetVertices();
    ASSERT_EQ(vertices.size(), 12u);
    EXPECT_EQ(vertices[4].position.x, 16);
    EXPECT_EQ(vertices[6].position.x, 26);
    EXPECT_EQ(vertices[10].position.x, 35);
    EXPECT_FLOAT_EQ(vertices[10].texture.x, 0.5f);

    // 643 columns by 700 rows are far too many tiles. An error is logged, but a large mesh is
    // still made.
    image.GetRectTransform().SetSize({9000, 7000});
    EXPECT_GT(image.UpdateMesh().GetVertices().size(), 50'000u);
    EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "Too many sprite tiles on Image \"tiles\""));
}

TEST_F(ImageTest, EachGraphicGetsItsOwnMaterialBack) {
    auto& setter = Build<MaterialSetter>(R"(<object name="card"><RectTransform/><MaterialSetter graphics="a, b"/>
        <use template="ui/icon" name="a"/><use template="ui/icon" name="b"><Image material="Additive"/></use></object>)");
    setter.SetMaterial(MaterialType::UI_ClipGreyscale);
    // A second change must not take the first one for the original: after the reset, "a" has no
    // material again and "b" its Additive one.
    setter.SetMaterial(MaterialType::UI_TransparentGreyscale);
    EXPECT_EQ(app.Find<engine::UIImage>("a").GetMaterial()->shading, engine::Shading::Veiled);
    setter.ResetToDefaultMaterial();
    EXPECT_EQ(app.Find<engine::UIImage>("a").GetMaterial(), nullptr);
    EXPECT_EQ(app.Find<engine::UIImage>("b").GetMaterial()->shading, engine::Shading::Additive);
}

TEST_F(ImageTest, ParticlesOfTheWorldAreDrawnInTheirPlaceUntilTheLastIsGone) {
    auto& renderer = Build<UIParticleRenderer>(R"(<object name="sparks"><RectTransform position="100, 0"/>
        <ParticleSystem usesWorldSpace="true" maxParticles="20000" loops="false" rate="0" speed="0">
            <bursts><burst count="15000"/></bursts></ParticleSystem><UIParticleRenderer playOnEnabled="true"/></object>)");
    // The burst has already happened at 100, 0 when the renderer moves to the origin. Particles in
    // world space stay behind, so the bounds are centred on 100. The system allows 20'000
    // particles, so it is the renderer that limits the mesh.
    renderer.GetRectTransform().SetAnchoredPosition({});
    app.RunFrames();
    ASSERT_EQ(renderer.UpdateMesh().GetVertices().size(), 4u * UIParticleRenderer::MaxParticles);
    EXPECT_EQ(renderer.GetMeshBounds(), (engine::Rect{95, -5, 10, 10}));
    app.application.SetTimeScale(20);
    app.RunFrames(4);
    EXPECT_TRUE(renderer.UpdateMesh().GetVertices().empty());
}

TEST_F(ImageTest, AStreamIsFullFromItsStartAndMakesNothingMoreHoweverOftenItIsShown) {
    auto& system = Build<FlutteringImageSystem>(R"(<use template="ui/fluttering" active="false">
        <RectTransform anchors="center" size="300, 484"/><FlutteringImageSystem speed="100"/></use>)");
    const auto getHeights = [&] {
        std::vector<float> heights;
        for (const auto& child : system.GetObject().GetChildren()) {
            if (child->IsActive()) {
                heights.push_back(child->GetTransform().GetLocalPosition().y);
                EXPECT_TRUE(child->GetComponent<engine::UIImage>()->GetSprite()->name.starts_with("currency/gold-key"));
                // Half the height of 484 is 242, and images may go 28 beyond either edge. The
                // whole way of 540 takes 5.4 seconds at a speed of 100.
                EXPECT_LE(std::abs(heights.back()), 242 + 28);
            }
        }
        return heights;
    };
    system.PlayCurrency(CurrencyType::GoldKey);
    // The stream must keep moving while game time stands still.
    app.application.SetTimeScale(0);
    for (int round = 0; round < 3; ++round) {
        system.GetObject().SetActive(true);
        const auto heights = getHeights();
        EXPECT_GT(std::ranges::max(heights), 200);
        EXPECT_LT(std::ranges::min(heights), -200);
        EXPECT_LT(heights.size(), 25u);
        // Longer than the 5.4 seconds of one passage, so views have to be used again for the count
        // to stay the same in all three rounds.
        app.RunSeconds(7);
        EXPECT_NE(getHeights(), heights);
        EXPECT_EQ(system.GetObject().GetChildren().size(), 2u + 54); // 5.4 seconds of one each tenth
        system.GetObject().SetActive(false);
    }
    system.Stop();
    EXPECT_EQ(system.GetObject().GetChildren().size(), 2u);
}

} // namespace
} // namespace vtl
