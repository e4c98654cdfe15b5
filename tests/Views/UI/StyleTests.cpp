/*
 * Checks that the content has an entry for each value of the enums that styles, icons and
 * templates are looked up by, so that a new value without its look fails here. Two helpers walk
 * the enums: one asks an asset collection for each value, the other asks the template library for
 * a file named after it. Enums made of single bits are walked by doubling instead. The last test
 * checks how a frame style is chosen from rarity, ground and lock.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Model/Core/Dialogs/DialogSettings.h"
#include "Model/Core/Game/GetSection.h"
#include "ScreenSupport/Kit.h"
#include "Support/PlayedGame.h"
#include "Views/Screens/BuildingPacks/BuildingPackAssetSettings.h"
#include "Views/Screens/Chests/TreasureChestAssetSettings.h"
#include "Views/Screens/Citydex/CitydexPopupCategoryView.h"
#include "Views/Screens/Leaderboards/LeaderboardStyles.h"
#include "Views/Screens/League/LEILooks.h"
#include "Views/Screens/Quests/QuestIconView.h"
#include "Views/UI/Bars/BaseProgressBar.h"
#include "Views/UI/Buttons/ButtonStyleSettings.h"
#include "Views/UI/Effects/Gradients.h"
#include "Views/UI/Frames/FrameStyles.h"
#include "Views/UI/Frames/KindStyles.h"
#include "Views/UI/Images/Materials.h"
#include "Views/UI/Sprites/SpriteCollections.h"
#include "Views/UI/Text/TextStyleSettings.h"
#include "Views/World/BuildingImages/BuildingPropertyAssetCollection.h"
#include "Views/World/Grid/GridColorManager.h"
#include "Views/World/Overlays/GridTileIcon.h"
#include "Views/World/Plings/PlingManager.h"
#include "Views/World/Plings/SpawnedParticles.h"
#include "Views/World/Roads/RoadRenderer.h"

namespace vtl {
namespace {

// The key type is taken from the entries of the collection, so a caller names the collection
// alone. It has to be an enum whose values EnumValues can list.
template <class Collection, class Key = decltype(Collection::Entry::key)>
void ExpectEveryMember() {
    for (const Key key : engine::EnumValues<Key>()) {
        const std::string name = engine::ToText(key);
        // None and Unknown are excused by their names, since they stand for no look. EXPECT goes
        // on after a failure, so one run lists all gaps of a collection.
        EXPECT_TRUE(name == "None" || name == "Unknown" || Collection::ContainsAsset(key))
            << Collection::File << " lacks " << name;
    }
}

// Joins folder and name as they are, so the folder must end in a slash. Unlike above, no value is
// excused. It needs a running application for the template library, which the fixture provides.
template <class Type>
void ExpectEveryTemplate(const std::string& folder) {
    auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
    for (const Type type : engine::EnumValues<Type>()) {
        EXPECT_TRUE(templates.HasTemplate(folder + ToContentName(type))) << folder << " lacks " << engine::ToText(type);
    }
}

class StyleTest : public tests::Kit {};

TEST_F(StyleTest, EveryStyleHasItsSettings) {
    ExpectEveryMember<BannerGradientAssetCollection>();
    ExpectEveryMember<BuildingRarityStyleSettingsAssetCollection>();
    ExpectEveryMember<ButtonStyleAssetCollection>();
    ExpectEveryMember<EdgeBannerStyleAssetCollection>();
    ExpectEveryMember<FrameGradientAssetCollection>();
    ExpectEveryMember<GradientFrameStyleSettingsAssetCollection>();
    ExpectEveryMember<MaterialAssetCollection>();
    ExpectEveryMember<ProgressBarStyleSettingsAssetCollection>();
    ExpectEveryMember<QuestFrameStyleAssetCollection>();
    ExpectEveryMember<SpriteFrameStyleSettingsAssetCollection>();
    ExpectEveryMember<SurfaceTypeStyleSettingsAssetCollection>();
    ExpectEveryMember<TextStyleAssetCollection>();
    ExpectEveryMember<UISpriteAssetCollection>();
    // Roads are single bits, so doubling visits 1, 2, 4 and so on up to Tunnel and leaves out
    // combinations. A road added with a higher bit needs a new upper end here.
    for (int road = 1; road <= int(RoadType::Tunnel); road *= 2) {
        EXPECT_TRUE(RoadSettingsAssetCollection::ContainsAsset(RoadType(road))) << road;
        EXPECT_TRUE(RoadTileAssetCollection::ContainsAsset(RoadType(road))) << road;
    }
}

TEST_F(StyleTest, TheFeaturesHaveLooksForAllTheirKinds) {
    ExpectEveryMember<BuildingPackAssetCollection>();
    ExpectEveryMember<BuildingPropertyAssetCollection>();
    ExpectEveryMember<CitydexCategoryStyles>();
    ExpectEveryMember<DialogSettingsAssetCollection>();
    ExpectEveryMember<LeaderboardStyleAssetCollection>();
    ExpectEveryMember<LEILeaderboardAssetCollection>();
    ExpectEveryMember<QuestIconAssetCollection>();
    ExpectEveryMember<TreasureChestAssetSettingsAssetCollection>();
    // Grounds are bits too and can be combined, as the frame test below does; each is checked
    // alone, up to Snow.
    for (int ground = 1; ground <= int(SurfaceType::Snow); ground *= 2) {
        EXPECT_TRUE(SurfaceTypeColors::ContainsAsset(SurfaceType(ground))) << ground;
    }
}

TEST_F(StyleTest, WhatIsFoundByTheNameOfItsTypeHasATemplate) {
    ExpectEveryTemplate<GridTileIconType>("overlays/");
    ExpectEveryTemplate<ParticleType>("particles/");
    ExpectEveryTemplate<PlingType>("plings/");
}

TEST(FrameStyleTest, ABuildingIsFramedByItsRarityAndACommonOneMayGoByItsGround) {
    using enum GradientFrameStyleType;
    tests::PlayedGame game;
    game.app.application.AddService(std::make_unique<engine::SpriteLibrary>(game.app.application.GetContent()));
    const auto& kinds = GetSection<BuildingPropertiesList>(*game.model->GetGame());
    // A copy, because the definitions belong to the game and the test changes rarity and ground.
    // Any building will do, as the values that matter are set below.
    BuildingProperties kind = *kinds.GetAllBuildingProperties().front();
    kind.rarity = BuildingRarity::Common;
    kind.surfaceType = SurfaceType::Water;
    EXPECT_EQ(GetFrameStyle(kind, false, true), Surface_Water);
    // With the last flag off, a common building gets the frame for any ground, even though its
    // ground is water.
    EXPECT_EQ(GetFrameStyle(kind, false, false), Surface_Any);
    // Copies just the tile part, so what is left is no building. Such a tile goes by its ground
    // although the last flag is off. The copy keeps Water when kind changes afterwards.
    GridTileProperties tile = static_cast<const GridTileProperties&>(kind);
    EXPECT_EQ(GetFrameStyle(tile, false, false), Surface_Water);
    // With two grounds at once, Grass decides and Mud is passed over.
    kind.surfaceType = SurfaceType::Grass | SurfaceType::Mud;
    EXPECT_EQ(GetFrameStyle(kind, false, true), Surface_Grass);
    kind.rarity = BuildingRarity::Legendary;
    // The lock comes before everything else: neither the legendary rarity nor the ground shows in
    // the frame.
    EXPECT_EQ(GetFrameStyle(kind, true, true), Locked_Curved);
}

} // namespace
} // namespace vtl
