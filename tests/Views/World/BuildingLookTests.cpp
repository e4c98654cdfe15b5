/*
 * Instantiates the looks of buildings from their templates and checks sprites, colliders, sorting
 * orders, accessories, growth parts and icons against the balance of a played game. The fixture
 * finds a kind by its key, makes the look for it in an empty scene and lists the names of the
 * sprites that are showing. Nothing is built on an island here: the cases call the renderers
 * themselves. The last case is plain arithmetic on headings and needs no game.
 */
#include "Definitions/Buildings/AccessoryUtilities.h"
#include "Definitions/Buildings/BuildingKinds.h"
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Definitions/Buildings/SpecialTiles.h"
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Interface/Collider.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Model/Core/Game/GetSection.h"
#include "ScreenSupport/IslandStage.h"
#include "Support/PlayedGame.h"
#include "Views/World/BuildingImages/BuildingImage.h"
#include "Views/World/BuildingImages/BuildingPropertyAssetCollection.h"
#include "Views/World/BuildingImages/GlobalObjectPools.h"
#include "Views/World/Grid/IsometricProjection.h"
#include "Views/World/Renderers/AutoConnectingRenderer.h"
#include "Views/World/Renderers/BuildingRendererGroup.h"
#include "Views/World/Renderers/DirectionalSprites.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace vtl {
namespace {

using testing::ElementsAre;

class BuildingLookTest : public testing::Test {
protected:
    BuildingLookTest() { tests::AddBlindScreen(game.app); }

    // The key must exist in the balance, as the result is dereferenced unchecked.
    const GridTileProperties& Kind(std::string_view key) const { return *kinds.GetGridTileProperties(key); }
    template <class T>
    T& Make(std::string_view name) {
        // The wanted component may sit on the root of the template or below it. It has to be
        // there, since the pointer is dereferenced right away.
        auto& templates = game.app.application.GetService<engine::TemplateLibrary>();
        return *templates.Instantiate(name, scene).GetComponentInChildren<T>();
    }
    BuildingRendererGroup& MakeLook(const GridTileProperties& kind) {
        return Make<BuildingRendererGroup>(GetViewTemplateName(kind));
    }
    // Without what lies over the picture, unless asked for.
    template <class Shower = engine::SpriteRenderer>
    static std::vector<std::string> GetShown(const engine::Component& component, bool areParts = false) {
        // Sprites whose names begin with "part/" and the others are never listed together: the
        // flag chooses one of the two sets. The order is that in which the components are
        // collected, and the cases rely on it. A shower that is active and enabled must have a
        // sprite.
        std::vector<Shower*> showers;
        component.GetObject().CollectComponents(showers);
        std::vector<std::string> names;
        for (const Shower* shower : showers) {
            if (shower->IsActiveAndEnabled() && shower->GetSprite()->name.starts_with("part/") == areParts) {
                names.push_back(shower->GetSprite()->name);
            }
        }
        return names;
    }

    // Declared first because the two members below are initialised from it, in the order of their
    // declaration.
    tests::PlayedGame game;
    const BuildingPropertiesList& kinds = GetSection<BuildingPropertiesList>(*game.model->GetGame());
    engine::SceneObject& scene = game.app.application.GetScenes().CreateScene("scene");
};

TEST_F(BuildingLookTest, EveryKindOfTheBalanceStandsOnItsLotAndCanBeTapped) {
    // The sign and the chest are added by hand; the loops below gather the rest from the lists of
    // the balance.
    std::vector<const GridTileProperties*> all{&kinds.GetExpansionSignProperties(),
                                               kinds.GetExpansionChestProperties(ExpansionChestType::Type1)};
    std::ranges::copy(kinds.GetAllBuildingProperties(), std::back_inserter(all));
    // The scenery and decor of the event islands come with their bundles.
    std::ranges::copy_if(kinds.GetSceneryProperties(), std::back_inserter(all),
                         [](const SceneryProperties* kind) { return kind->gameContext == GameContext::Default; });
    // Decor is left out of the special tiles for the reason given above.
    std::ranges::copy_if(kinds.GetAllSpecialGridTileProperties(), std::back_inserter(all),
                         [](const auto* kind) { return !dynamic_cast<const DecorBuildingProperties*>(kind); });
    for (const auto* kind : all) {
        SCOPED_TRACE(kind->baseKey);
        const auto& look = MakeLook(*kind);
        const auto [u, v] = kind->size;
        const auto& collider = *look.GetObject().GetComponent<engine::Collider>();
        // Scenery can't be tapped, and its switched-off collider is what tells it apart here.
        const bool isScenery = !collider.IsEnabled();
        // The middle of the lot, 2 units up. A lot of 2 by 2 gives (0, 52), one with u = 3 and v =
        // 2 gives (-25, 64.5).
        EXPECT_TRUE(isScenery || collider.SurroundsPoint({float(v - u) * 25, float(u + v) * 12.5f + 2}));
        // The lot reaches from -50 · u to 50 · v, and the collider may stand out by less than 30
        // on either side. For 2 by 2 that is -130 to 130.
        EXPECT_GT(collider.GetBounds().x, float(-50 * u - 30));
        EXPECT_LT(collider.GetBounds().GetRight(), float(50 * v + 30));
        EXPECT_EQ(look.GetAccessoryGroupCount(), AccessoryUtilities::GetAccessoryGroupCount(*kind));
        // Just square kinds may be mirrored, as an oblong one would cover other tiles when turned
        // over.
        EXPECT_TRUE(u == v || !kind->canMirror);
    }
}

TEST_F(BuildingLookTest, ABuildingIsTouchedWhereItIsSeen) {
    const auto city = game.app.application.GetService<engine::SpriteLibrary>().Get("city/school")->texture;
    const engine::Image atlas = city->Load();
    for (const char* key : {"fireStation", "school", "bungalow", "streetClock"}) {
        const auto& look = MakeLook(Kind(key));
        const auto& collider = *look.GetObject().GetComponent<engine::Collider>();
        const engine::Sprite& sprite = *look.GetMainRenderer().GetSpriteRenderer().GetSprite();
        // The pixels are read from this one atlas, so a sprite from another texture would be
        // compared with the wrong picture.
        ASSERT_EQ(sprite.texture, city) << key;
        int seen = 0, missed = 0, air = 0;
        // Every fourth pixel in both directions is enough for a share and keeps the loops short.
        for (float y = 1; y < sprite.rect.height; y += 4) {
            for (float x = 1; x < sprite.rect.width; x += 4) {
                const engine::Rect bounds = sprite.GetBounds();
                // From pixels within the sprite to the units of the collider: the corner of the
                // bounds plus the pixel divided by the pixels per unit.
                const engine::Vector2 place{bounds.x + x / sprite.pixelsPerUnit, bounds.y + y / sprite.pixelsPerUnit};
                // A pixel counts as seen when it is at least half opaque.
                const bool isSeen = atlas.At(int(sprite.rect.x + x), int(sprite.rect.y + y)).a > 127;
                const bool isTouched = collider.ContainsPoint(place);
                seen += isSeen;
                missed += isSeen && !isTouched;
                air += isTouched && !isSeen;
            }
        }
        // Whole-number division: with 2550 seen samples fewer than 25 may be missed.
        EXPECT_LT(missed, seen / 100) << key;
        EXPECT_LT(air, seen / 10) << key; // a string around it has 14 to 58 hundredths
    }
}

TEST_F(BuildingLookTest, AnOblongBuildingStandsBetweenItsNeighbours) {
    using IsometricProjection::GetSortingOrder;
    for (const char* key : {"rowHouses", "villageStation", "castle"}) {
        const GridArea area{{20, 20}, Kind(key).size};
        auto& look = MakeLook(Kind(key));
        look.SetSortingOrder(GetSortingOrder(area.index, area.size));
        const int order = look.GetMainRenderer().GetSpriteRenderer().GetSortingOrder();
        for (const GridIndex tile : area.GetDirectNeighbourIndices()) {
            const int difference = GetSortingOrder(tile, GridSize::One) - order;
            // Neighbours with a u or v above 20 must come after the building, the others before
            // it. Asking for more than 1 keeps the next order free for the accessories, which are
            // drawn one above the building.
            EXPECT_TRUE(tile.u > 20 || tile.v > 20 ? difference > 1 : difference < 0) << key << ToText(tile);
        }
    }
}

TEST_F(BuildingLookTest, ALookThatIsChosenLaterIsLikeTheRestOfTheBuilding) {
    auto& look = MakeLook(Kind("cottage"));
    // Order, material and hiding are set before there is an accessory to apply them to, so the
    // look must remember all three and pass them on to sprites chosen later.
    look.SetSortingOrder(100);
    look.SetMaterial(MaterialType::Sprite_GreyScale);
    look.SetHidden(true);
    look.SetAccessoryIndex(1);
    EXPECT_THAT(GetShown(look), ElementsAre());

    look.SetHidden(false);
    EXPECT_THAT(GetShown(look), ElementsAre("city/cottage", "accessory/bicycle", "accessory/flower-tub"));
    const auto& bicycle = *look.GetObject().Find("left1")->GetComponent<engine::SpriteRenderer>();
    // One above the 100 of the building, so that it is drawn in front of the wall.
    EXPECT_EQ(bicycle.GetSortingOrder(), 101);
    EXPECT_EQ(bicycle.GetMaterial()->shading, engine::Shading::Veiled);

    // An index the cottage has nothing for clears the accessories and leaves the house alone.
    look.SetAccessoryIndex(5);
    EXPECT_THAT(GetShown(look), ElementsAre("city/cottage"));
}

TEST_F(BuildingLookTest, AHouseGrowsWithItsLevelAndAFenceJoinsItsNeighbours) {
    const auto& cottage = *kinds.GetBuildingProperties("cottage");
    auto& look = MakeLook(cottage);
    const auto& collider = *look.GetObject().GetComponent<engine::Collider>();
    // Taken before the level is set, to compare with the taller house. The collider has to change
    // along with the sprite, or taps on the new roof would miss.
    const float low = collider.GetBounds().GetTop();
    look.SetLevel(cottage, cottage.maximumLevel);
    EXPECT_THAT(GetShown(look), ElementsAre("city/cottage-3"));
    EXPECT_GT(collider.GetBounds().GetTop(), low + 30);

    auto& fence = Make<AutoConnectingRenderer>("buildings/hedge");
    // Directions are flags. Two joined ones select a single sprite for a piece that runs straight
    // on.
    fence.Initialize(Direction::NE | Direction::SW);
    EXPECT_THAT(GetShown(fence), ElementsAre("city/hedge-05"));
}

TEST_F(BuildingLookTest, AShopGainsSomethingAtFourSevenAndTenTenthsOfItsLevels) {
    // A copy, so that the maximum level can be changed below without touching the balance other
    // code reads. The cast throws if the bakery isn't commercial.
    auto bakery = dynamic_cast<const CommercialBuildingProperties&>(Kind("bakery"));
    auto& look = MakeLook(bakery);
    std::size_t parts = 0;
    for (const int growth : {0, 4, 7, 10}) {
        // One below each threshold nothing may have been added yet. The calls run -1, 0, 3, 4, 6,
        // 7, 9, 10, and the number of parts rises at 0, 4, 7 and 10 but not in between.
        look.SetGrowth(growth - 1);
        EXPECT_EQ(GetShown(look, true).size(), parts);
        look.SetGrowth(growth);
        const auto shown = GetShown(look, true).size();
        EXPECT_GT(shown, parts);
        parts = shown;
    }
    auto& sprite = Make<BuildingSprite>("world/building-sprite");
    // At the highest level the preview has to arrive at the same parts by itself, without a call
    // to SetGrowth.
    sprite.Initialize(bakery, {.level = bakery.maximumLevel}, engine::SortingLayer::BuildingPreview, 50);
    EXPECT_EQ(GetShown(sprite, true).size(), parts - 1) << "all but its shadow";

    bakery.maximumLevel = 10;
    // Growth is the level in tenths of the maximum: 7 of 10 gives 7, 2 of 5 gives 4. Level 6 of 5
    // would give 12 and is held at 10.
    EXPECT_EQ(GetGrowth(bakery, 7), 7);
    bakery.maximumLevel = 5;
    EXPECT_EQ(GetGrowth(bakery, 2), 4);
    EXPECT_EQ(GetGrowth(bakery, 6), 10);
}

TEST_F(BuildingLookTest, APreviewTakesNothingOverFromTheOneBefore) {
    auto& sprite = Make<BuildingSprite>("world/building-sprite");
    // A level far above the maximum shows the last stage instead of failing.
    sprite.Initialize(Kind("cottage"), {.accessoryIndex = 2, .level = 99}, engine::SortingLayer::BuildingPreview, 50);
    EXPECT_THAT(GetShown(sprite), ElementsAre("city/cottage-3", "accessory/kennel", "accessory/balloons"));
    EXPECT_EQ(sprite.GetMaxChildSortingOrderOffset(), 1);
    // Leaves the sprite veiled and hidden, so that the next Initialize has something to undo.
    sprite.SetMaterial(engine::Material::Get(engine::Shading::Veiled));
    sprite.SetHidden(true);

    // Kept to compare addresses afterwards: the child object must be reused and not made anew,
    // which is why leftovers are possible at all.
    const auto* pooled = sprite.GetObject().GetChildren().front().get();
    sprite.Initialize(Kind("bakery"), {}, engine::SortingLayer::BuildingPreview, 50);
    EXPECT_THAT(GetShown(sprite), ElementsAre("city/bakery", "accessory/chalkboard", "accessory/flower-tub"));
    EXPECT_EQ(sprite.GetObject().GetChildren().front().get(), pooled);
    const auto& child = *sprite.GetObject().GetChildren().front()->GetComponent<engine::SpriteRenderer>();
    EXPECT_EQ(child.GetMaterial()->shading, engine::Shading::Alpha);
    // The 50 from Initialize plus the child's offset of 1.
    EXPECT_EQ(child.GetSortingOrder(), 51);
}

TEST_F(BuildingLookTest, APictureFitsItsBoxAndShowsOnlyTheDecorationsOfItsKind) {
    auto& image = Make<BuildingImage>("world/building-image");
    // The template is given an icon by hand, to see that it is filled for a house and left out for
    // a kind that has none.
    auto& icon = image.GetObject().AddChild("icon");
    icon.AddComponent<engine::UIImage>();
    icon.AddComponent<BuildingImageBuildingTypeIcon>();

    image.Initialize(&Kind("cottage"), {.accessoryIndex = 0});
    EXPECT_THAT(GetShown<engine::UIImage>(image),
                ElementsAre("city/cottage", "accessory/sunflowers", "accessory/lamp", "property/people"));

    image.Initialize(&Kind("skyNeedle"), {});
    EXPECT_THAT(GetShown<engine::UIImage>(image), ElementsAre("city/sky-needle"));
    image.Initialize(&Kind("school"), {.level = 10}); // with a star on its tower
    const auto box = image.GetRectTransform().GetWorldRect();
    std::vector<BuildingImageChild*> children;
    image.GetObject().CollectComponents(children);
    // Starts at the bottom of the box and takes the highest edge of all children, so whatever
    // stands above the roof counts too.
    float top = box.y;
    for (const BuildingImageChild* child : children) {
        top = std::max(top, child->GetRectTransform().GetWorldRect().GetTop());
    }
    // The whole picture is scaled to touch the top of the box while the building itself stays on
    // the bottom edge.
    EXPECT_NEAR(top, box.GetTop(), 0.01f);
    EXPECT_NEAR(children.front()->GetRectTransform().GetWorldRect().y, box.y, 0.01f);

    // Null is allowed and empties the picture.
    image.Initialize(nullptr, {});
    EXPECT_THAT(GetShown<engine::UIImage>(image), ElementsAre());
}

TEST_F(BuildingLookTest, ALandmarkSparklesNowAndThenAlsoAfterItWasMoved) {
    auto& look = MakeLook(Kind("castle"));
    auto& view = look.GetObject().AddComponent<BuildingParticlesView>();
    int played = 0;
    view.PlayedEvent.Subscribe({&view, [&] { ++played; }});
    view.Initialize(look, {4, 4});
    view.Toggle(true);
    // Switched off and on again before any time has passed. The sparkling has to start again by
    // itself, without another Toggle.
    look.GetObject().SetActive(false);
    look.GetObject().SetActive(true);
    game.app.RunSeconds(45);
    // A range, because the pauses between the bursts vary.
    EXPECT_TRUE(played >= 2 && played <= 5) << played;

    // Waits for a burst that is under way, so that switching off has something to remove. It must
    // be gone at once, not when it has faded.
    while (!look.GetObject().GetComponentInChildren<BuildingParticles>()) {
        game.app.RunFrames();
    }
    view.Toggle(false);
    EXPECT_FALSE(look.GetObject().GetComponentInChildren<BuildingParticles>());
}

TEST_F(BuildingLookTest, AnEventReplacesIconsInItsOwnContextOnly) {
    using Icons = BuildingPropertyAssetCollection;
    constexpr auto People = BuildingProperty::People;
    const auto event = engine::EnumValues<GameContext>().back();
    // Nothing is registered for the event yet, so asking in its context gives the usual icons.
    // These are the values to compare with later.
    const auto usual = Icons::GetAsset(People, event), other = Icons::GetAsset(BuildingProperty::Profit, event);

    // The first entry wins and the second is refused with a warning. As the first is empty, the
    // lookup falls back to the usual icon; had the second replaced it, the result would be the
    // other one.
    Icons::RegisterContextualData(People, event, std::make_shared<BuildingPropertyAssetSettings>());
    Icons::RegisterContextualData(People, event, other);
    EXPECT_TRUE(game.app.log.Expect(engine::LogType::Warning, "is already registered"));
    EXPECT_EQ(Icons::GetAsset(People, event), usual); // the first has no icon

    Icons::DeregisterContextualData(People, event);
    // Once the place is free the same entry is accepted, and the default context stays as it was.
    Icons::RegisterContextualData(People, event, other);
    EXPECT_EQ(Icons::GetAsset(People, event), other);
    EXPECT_EQ(Icons::GetAsset(People, GameContext::Default), usual);
}

TEST(DirectionalSpritesTest, HeadingsShareTheCircle) {
    const DirectionalSprites sprites{std::vector<DirectionalSprite>(4)};
    // Four directions take 90 degrees each, and headings wrap: -10 becomes 350 and falls to index
    // 3, 905 is two full turns and 185, index 2. A border such as 90 belongs to the next one.
    for (const auto& [degrees, index] : {std::pair(-10, 3), {0, 0}, {89, 0}, {90, 1}, {360, 0}, {905, 2}}) {
        // Addresses are compared because the four entries are equal in content.
        EXPECT_EQ(&sprites.GetDirectionalSprite(float(degrees)), &sprites.directions[std::size_t(index)]) << degrees;
    }
}

} // namespace
} // namespace vtl
