/*
 * Hands the component types of the world views to the registry, in groups that follow the folders
 * of the includes above, from Backgrounds to Yards. Most calls pass only a list of types; a few
 * pass a single type together with a written name. The calls share nothing but the registry, and
 * none of them creates a component.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Backgrounds/AddressableBytesSpriteLoader.h"
#include "Views/World/Backgrounds/IslandBackgroundLoader.h"
#include "Views/World/Backgrounds/ShoreWaves.h"
#include "Views/World/Builders/BuildingBuilderView.h"
#include "Views/World/Builders/ExpansionManagerView.h"
#include "Views/World/Builders/RoadBuilderView.h"
#include "Views/World/Builders/RoadConnectionGridView.h"
#include "Views/World/BuildingComponents/BuildingPropertyIconView.h"
#include "Views/World/BuildingComponents/LaunchPlatformTweener.h"
#include "Views/World/BuildingComponents/ProfitViewComponents.h"
#include "Views/World/BuildingComponents/VFXBuildingViewComponent.h"
#include "Views/World/BuildingImages/BuildingImage.h"
#include "Views/World/BuildingImages/BuildingImageChild.h"
#include "Views/World/BuildingImages/BuildingImageComponent.h"
#include "Views/World/BuildingImages/BuildingParticles.h"
#include "Views/World/BuildingImages/BuildingSprite.h"
#include "Views/World/BuildingImages/GlobalObjectPools.h"
#include "Views/World/Cameras/IslandCameraOperatorView.h"
#include "Views/World/Cameras/WorldMapCameraOperatorView.h"
#include "Views/World/CityStats/CityStatsBar.h"
#include "Views/World/Fixtures/ExpansionChestView.h"
#include "Views/World/Fixtures/ExpansionSignView.h"
#include "Views/World/Fixtures/PortalBuildingView.h"
#include "Views/World/Flights/CurrencyAnimationSpawner.h"
#include "Views/World/Flights/FlyingCurrency.h"
#include "Views/World/Grid/GridColorManager.h"
#include "Views/World/Grid/GridOverlay.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Grid/LandBorder.h"
#include "Views/World/HUD/BuildingsCountBadge.h"
#include "Views/World/HUD/CraneBarView.h"
#include "Views/World/HUD/HUDController.h"
#include "Views/World/HUD/HUDSlots.h"
#include "Views/World/HUD/LevelBarParts.h"
#include "Views/World/HUD/LevelBarView.h"
#include "Views/World/HUD/TemporaryCraneTooltipView.h"
#include "Views/World/Input/IslandInput.h"
#include "Views/World/Input/MultiTouchInputModule.h"
#include "Views/World/Islands/CinematicHUD.h"
#include "Views/World/Islands/IslandCinematicView.h"
#include "Views/World/Islands/IslandView.h"
#include "Views/World/Islands/IslandsManagerView.h"
#include "Views/World/Islands/VisitingIslandView.h"
#include "Views/World/Map/DottedRoute.h"
#include "Views/World/Map/IslandIconView.h"
#include "Views/World/Map/WorldMapCloudController.h"
#include "Views/World/Map/WorldMapIslandView.h"
#include "Views/World/Map/WorldMapView.h"
#include "Views/World/Overlays/Balloons.h"
#include "Views/World/Overlays/GridTileIconManager.h"
#include "Views/World/Overlays/OpeningBannerOverlay.h"
#include "Views/World/Overlays/OverlayLink.h"
#include "Views/World/Overlays/OverlayManager.h"
#include "Views/World/Overworld/CinematicEffect.h"
#include "Views/World/Overworld/CinematicLoadingScreen.h"
#include "Views/World/Overworld/GameAnimationDirector.h"
#include "Views/World/Overworld/OverworldManagerView.h"
#include "Views/World/Plings/PlingManager.h"
#include "Views/World/Plings/SpawnedParticles.h"
#include "Views/World/Renderers/AutoConnectingRenderer.h"
#include "Views/World/Renderers/BuildingRendererGroup.h"
#include "Views/World/Renderers/GridObjectRenderer.h"
#include "Views/World/Renderers/GridObjectRendererGroup.h"
#include "Views/World/Renderers/RoadAgentRendererGroup.h"
#include "Views/World/Renderers/UIObjectRendererGroup.h"
#include "Views/World/RewardImages/RewardDistributorView.h"
#include "Views/World/RewardImages/RewardImageComponents.h"
#include "Views/World/Roads/RoadDirectionView.h"
#include "Views/World/Roads/RoadImage.h"
#include "Views/World/Roads/RoadPreviewView.h"
#include "Views/World/Roads/RoadView.h"
#include "Views/World/Tiles/BuildingAnimations.h"
#include "Views/World/Tiles/BuildingUnderlay.h"
#include "Views/World/Tiles/BuildingViewKinds.h"
#include "Views/World/Tiles/LandmarkBuildingView.h"
#include "Views/World/Tiles/SceneryView.h"
#include "Views/World/Tiles/UpgradeSign.h"
#include "Views/World/Trader/CurrenciesTraderViews.h"
#include "Views/World/Traffic/CatchingCrooksAgentViews.h"
#include "Views/World/Traffic/RoadAgentManagerView.h"
#include "Views/World/Traffic/TrainAgentManagerView.h"
#include "Views/World/Traffic/WalkerBalloonView.h"
#include "Views/World/Traffic/WalkerView.h"
#include "Views/World/Walkers/WalkerImage.h"
#include "Views/World/Weather/WeatherManagerView.h"
#include "Views/World/Weather/WeatherStateView.h"
#include "Views/World/Yards/ConstructionYardAnimationView.h"

namespace vtl {

// A new component needs its type in one of these lists and a header above that declares it.
// Several types have no header of their own name here and come in through another one, so removing
// an include that looks unrelated can break a list further down.
void AddWorldComponents(engine::ComponentRegistry& registry) {
    registry.Add<AddressableBytesSpriteLoader, IslandBackgroundLoader, ShoreWaves>();
    // BuildingPreviewView and PreviewLot have no include of their own name; they rely on what the
    // other headers declare.
    registry.Add<BuildingBuilderView, BuildingPreviewView, ExpansionManagerView, PreviewLot, RoadBuilderView,
                 RoadConnectionGridView>();
    registry.Add<BuildingPropertyIconView, CurrencyConversionBuildingViewComponent, LaunchPlatformTweener,
                 ProfitBuildingViewComponent, VFXBuildingViewComponent>();
    // GlobalObjectPools is registered here as a component itself, while the pools nested in it
    // follow one by one, because each Pool<T> is a type of its own.
    registry.Add<BuildingImage, BuildingImageBuildingTypeComponent, BuildingImageBuildingTypeIcon, BuildingImageChild,
                 BuildingImageCondition, BuildingImageFrame, BuildingImageShadow, BuildingImageSurfaceFloor,
                 BuildingImageSurfaceGradient, BuildingImageSurfaceIcon, BuildingImageText, BuildingParticles,
                 BuildingParticlesView, BuildingSprite, BuildingSpriteChild, GlobalObjectPools>();
    // The written name differs from the C++ type: Pool<BuildingImageChild> goes by
    // "BuildingImageChildObjectPool". The three pools hold types that are registered in the call
    // before, and a pool for a further type would need its own line and its own name. The compiler
    // does not check these strings, so a typing error shows up only at run time.
    registry.Add<GlobalObjectPools::Pool<BuildingImageChild>>("BuildingImageChildObjectPool");
    registry.Add<GlobalObjectPools::Pool<BuildingParticles>>("BuildingParticlesObjectPool");
    registry.Add<GlobalObjectPools::Pool<BuildingSpriteChild>>("BuildingSpriteChildObjectPool");
    registry.Add<DraggableWorldMap, IslandCameraOperatorView, WorldMapCameraOperatorView>();
    // CityStatsBarTooltip comes in through CityStatsBar.h, which includes its header.
    // AddCityStatsComponents lists the same three types with written names, so a component added
    // to or renamed in this set concerns both places.
    registry.Add<CityStatsBar, CityStatsBarsGroup, CityStatsBarTooltip>();
    // The same four types stand in AddFixturesComponents with written names. The chest and the
    // sign derive from GridTileView, but are listed here by folder and not with the other tile
    // views below.
    registry.Add<ExpansionChestView, ExpansionSignView, PortalBuildingVehicleView, PortalBuildingView>();
    registry.Add<CurrencyAnimationSpawner, FlyingCurrency>();
    // GridOverlay is listed beside the overlays for available tiles, buildable tiles and
    // expansions, so it is registered as a type in its own right.
    registry.Add<AvailableTilesGridOverlay, BuildableTilesGridOverlay, ExpansionsGridOverlay, GridOverlay,
                 IsometricGridView, LandBorder>();
    // HUDSlot and HUDTray are separate types and need separate entries, as do the two crane bars,
    // CraneBarView and PopupCraneBarView: registering one does not register the other.
    registry
        .Add<BuildingsCountBadge, CraneBarView, HUDController, HUDSlot, HUDTray, LevelBarView, LevelExtraXPEventView,
             PopupCraneBarView, TemporaryCraneTooltipItemView, TemporaryCraneTooltipView, XPNeededTooltip>();
    registry.Add<IslandInput, IslandInputLayerMask, MultiTouchInputModule>();
    // CinematicHUD belongs to this group and not to the HUD one, since its header lies in the
    // Islands folder.
    registry.Add<BuildingIslandCinematicView, CinematicHUD, IslandCinematicView, IslandView, IslandsManagerView,
                 VisitingIslandView>();
    registry.Add<DottedRoute, IslandIconPortalBuildingView, IslandIconView, WorldMapCloudController, WorldMapIslandView,
                 WorldMapView>();
    // The longest list, with nineteen types. GridTileIconManager is the part that
    // ExpansionSignView fetches and initializes with the overlay manager, so a sign depends on
    // this entry as well as on its own.
    registry.Add<BuildingLevelBalloon, BuildingPropertyBalloon, ButtonGridTileIcon, CurrenciesTraderBalloon,
                 DemolishIcon, GeneratedOxygenIcon, GridTileIcon, GridTileIconManager, MissingRequirementBalloon,
                 MissingRoadBalloon, MultiTapProfitBalloon, OpeningBannerOverlay, OverlayInputHandler, OverlayLink,
                 OverlayManager, OverlayVisibilityHandler, ProfitBalloon, ProgressOverlay, UnlockAtLevelBalloon>();
    registry.Add<CinematicEffect, CinematicLoadingScreen, CinematicLoadingScreenEffectAnimation,
                 CinematicLoadingScreenEffectTweener, GameAnimationDirector, OverworldManagerView>();
    // ImagePlingManager and SpriteRendererPlingManager are listed, PlingManager is not, although
    // ExpansionChestView asks for its part by that last name. Keep this in mind when searching for
    // where the chest's manager is registered.
    registry.Add<BuildingPropertyPling, CurrencyPling, ImagePlingManager, Pling, SpawnedCurrencyParticles,
                 SpawnedParticles, SpriteRendererPlingManager, TextPling>();
    registry.Add<AutoConnectingRenderer, BuildingRendererGroup, GridObjectParticlesRenderer, GridObjectRenderer,
                 GridObjectRendererGroup, ParticleSystemView, RoadAgentRendererGroup, UIObjectRendererGroup>();
    // The reward image parts are spread over this call and the three named ones after it; look
    // through all four before adding one.
    registry.Add<BuildingRewardImageComponent, GameplayFeatureRewardImageComponent, RewardDistributorView, RewardImage,
                 RewardImageClickComponent, RoadRewardImageComponent, WalkerRewardImageComponent>();
    // These three names repeat the spelling of their types. Renaming a class leaves its string as
    // it was, so the two have to be changed together, along with whatever looks the component up
    // by that string.
    registry.Add<CurrencyRewardImageComponent>("CurrencyRewardImageComponent");
    registry.Add<FallbackCurrencyRewardImageComponent>("FallbackCurrencyRewardImageComponent");
    registry.Add<GPEIGoldPassRewardImageComponent>("GPEIGoldPassRewardImageComponent");
    registry.Add<RoadConnectionDirectionView, RoadDirectionView, RoadImage, RoadPreviewView, RoadRenderer, RoadView>();
    // GridTileView and BuildingView are registered themselves, next to more specific views such as
    // CommercialBuildingView and SceneryView.
    registry.Add<AnimatedBuildingUnderlay, BuildingPulseAnimation, BuildingScaleAnimation, BuildingUnderlay,
                 BuildingView, CommercialBuildingView, DecorBuildingView, FenceBuildingView, GridTileView,
                 LandmarkBuildingView, ResidentialBuildingView, SceneryView, TrainStationBuildingView, UpgradeSign>();
    // All three trader views come from the single header CurrenciesTraderViews.h or what it
    // includes, as no other include bears their names. CurrenciesTraderBalloon is not among them,
    // but in the overlay list.
    registry.Add<CurrenciesTraderBuildingView, CurrenciesTraderIconManager, CurrenciesTraderWorldMapView>();
    // WalkerBalloonView is listed here with the traffic, not with the balloons of the overlays,
    // and WalkerImage has its own call below because it lies in the Walkers folder.
    registry.Add<PoliceCarView, RoadAgentManagerView, RobberView, TrainAgentManagerView, TrainAgentView,
                 WalkerBalloonView, WalkerView>();
    registry.Add<WalkerImage>();
    registry.Add<WeatherManagerView, WeatherScreen, WeatherStateComponentView, WeatherStateView>();
    registry.Add<ConstructionYardAnimationView>();
}

} // namespace vtl
