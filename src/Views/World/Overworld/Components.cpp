/*
 * Gives the component registry six classes, each under a string equal to its class name. The
 * strings are literals of their own, so renaming a class does not rename its entry, and a new
 * component needs a line here.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Overworld/CinematicEffect.h"
#include "Views/World/Overworld/CinematicLoadingScreen.h"
#include "Views/World/Overworld/GameAnimationDirector.h"
#include "Views/World/Overworld/OverworldManagerView.h"

namespace vtl {

void AddOverworldComponents(engine::ComponentRegistry& registry) {
    registry.Add<CinematicEffect>("CinematicEffect");
    registry.Add<CinematicLoadingScreen>("CinematicLoadingScreen");
    registry.Add<CinematicLoadingScreenEffectAnimation>("CinematicLoadingScreenEffectAnimation");
    registry.Add<CinematicLoadingScreenEffectTweener>("CinematicLoadingScreenEffectTweener");
    registry.Add<GameAnimationDirector>("GameAnimationDirector");
    registry.Add<OverworldManagerView>("OverworldManagerView");
}

} // namespace vtl
