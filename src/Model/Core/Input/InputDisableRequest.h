#pragma once

#include "Engine/Base/Enum.h"

namespace vtl {

// Kinds of input. Handlers stand for single ones; requests mostly name several.
ENUM(InputHandlerFlags, None = 0, IslandCamera = 1, IslandInput = 2, IslandOverlayInteraction = 4, WorldMapCamera = 8,
     WorldMapInput = 16, WorldMapOverlayInteraction = 32, CatchingCrooksIslandInput = 64, DefaultHUD = 128,
     EventIslandHUD = 256, Popups = 512, IslandOverlayVisibility = 1024, WorldMapOverlayVisibility = 2048,
     IslandTutorial = IslandCamera | IslandInput | IslandOverlayInteraction,
     IslandOverlay = IslandOverlayInteraction | IslandOverlayVisibility,
     Island = IslandTutorial | IslandOverlayVisibility,
     WorldMapOverlay = WorldMapOverlayInteraction | WorldMapOverlayVisibility,
     WorldMap = WorldMapCamera | WorldMapInput | WorldMapOverlay, IslandAndWorldMap = Island | WorldMap,
     HUD = DefaultHUD | EventIslandHUD, All = -1)
ENUM_FLAGS(InputHandlerFlags)

ENUM(InputDisableRequestSource, IslandRevealAnimation, Tutorial, IslandCinematic, BuildingBuilder, RoadBuilder,
     SplashScreen, HUDLevelUp, PhotoMode, CatchingCrooksEvent = 9, CatchingCrooksIsland, Dialog, PopupManager,
     PreviewBuilding, GameAnimationDirector)

// Who wants which input switched off. An equal one lifts it again.
struct InputDisableRequest {
    InputDisableRequestSource source;
    InputHandlerFlags flags;

    bool operator==(const InputDisableRequest&) const = default;
};

} // namespace vtl
