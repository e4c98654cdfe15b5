#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Engine/Graphics/SpriteLibrary.h"
#include "Model/Core/Game/GetSection.h"
#include "Support/Kit.h"
#include "Support/PlayedGame.h"
#include "Views/UI/Bars/BaseProgressBar.h"
#include "Views/UI/Buttons/ButtonStyleSettings.h"
#include "Views/UI/Effects/Gradients.h"
#include "Views/UI/Frames/FrameStyles.h"
#include "Views/UI/Frames/KindStyles.h"
#include "Views/UI/Images/Materials.h"
#include "Views/UI/Text/TextStyleSettings.h"

namespace vtl {
namespace {

template <class Collection, class Key = decltype(Collection::Entry::key)>
void ExpectEveryMember() {
    for (const Key key : engine::EnumValues<Key>()) {
        EXPECT_TRUE(engine::ToText(key) == "None" || Collection::ContainsAsset(key))
            << Collection::File << " lacks " << engine::ToText(key);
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
    for (int road = 1; road <= int(RoadType::Tunnel); road *= 2) {
        EXPECT_TRUE(RoadSettingsAssetCollection::ContainsAsset(RoadType(road))) << road;
    }
}

TEST(FrameStyleTest, ABuildingIsFramedByItsRarityAndACommonOneMayGoByItsGround) {
    using enum GradientFrameStyleType;
    tests::PlayedGame game;
    game.app.application.AddService(std::make_unique<engine::SpriteLibrary>(game.app.application.GetContent()));
    const auto& kinds = GetSection<BuildingPropertiesList>(*game.model->GetGame());
    BuildingProperties kind = *kinds.GetAllBuildingProperties().front();
    kind.rarity = BuildingRarity::Common;
    kind.surfaceType = SurfaceType::Water;
    EXPECT_EQ(GetFrameStyle(kind, false, true), Surface_Water);
    EXPECT_EQ(GetFrameStyle(kind, false, false), Surface_Any);
    GridTileProperties tile = static_cast<const GridTileProperties&>(kind);
    EXPECT_EQ(GetFrameStyle(tile, false, false), Surface_Water);
    kind.surfaceType = SurfaceType::Grass | SurfaceType::Mud;
    EXPECT_EQ(GetFrameStyle(kind, false, true), Surface_Grass);
    kind.rarity = BuildingRarity::Legendary;
    EXPECT_EQ(GetFrameStyle(kind, true, true), Locked_Curved);
}

} // namespace
} // namespace vtl
