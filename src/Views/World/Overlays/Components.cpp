/*
 * Makes the overlay components known to the engine's registry, each under a name equal to that of
 * its class. The two base classes, GridTileIcon and ButtonGridTileIcon, are among them, because an
 * icon that has only a picture uses them directly. The order of the entries follows the alphabet
 * and nothing here depends on it.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Overlays/Balloons.h"
#include "Views/World/Overlays/GridTileIconManager.h"
#include "Views/World/Overlays/OpeningBannerOverlay.h"
#include "Views/World/Overlays/OverlayLink.h"
#include "Views/World/Overlays/OverlayManager.h"

namespace vtl {

// A new overlay component needs a line here. The name is a plain string that the compiler can't
// compare with the class, so renaming a class means looking after both.
void AddOverlaysComponents(engine::ComponentRegistry& registry) {
    registry.Add<BuildingLevelBalloon>("BuildingLevelBalloon");
    registry.Add<BuildingPropertyBalloon>("BuildingPropertyBalloon");
    registry.Add<ButtonGridTileIcon>("ButtonGridTileIcon");
    registry.Add<CurrenciesTraderBalloon>("CurrenciesTraderBalloon");
    registry.Add<DemolishIcon>("DemolishIcon");
    registry.Add<GeneratedOxygenIcon>("GeneratedOxygenIcon");
    registry.Add<GridTileIcon>("GridTileIcon");
    registry.Add<GridTileIconManager>("GridTileIconManager");
    registry.Add<MissingRequirementBalloon>("MissingRequirementBalloon");
    registry.Add<MissingRoadBalloon>("MissingRoadBalloon");
    registry.Add<MultiTapProfitBalloon>("MultiTapProfitBalloon");
    registry.Add<OpeningBannerOverlay>("OpeningBannerOverlay");
    registry.Add<OverlayInputHandler>("OverlayInputHandler");
    registry.Add<OverlayLink>("OverlayLink");
    registry.Add<OverlayManager>("OverlayManager");
    registry.Add<OverlayVisibilityHandler>("OverlayVisibilityHandler");
    registry.Add<ProfitBalloon>("ProfitBalloon");
    registry.Add<ProgressOverlay>("ProgressOverlay");
    registry.Add<UnlockAtLevelBalloon>("UnlockAtLevelBalloon");
}

} // namespace vtl
