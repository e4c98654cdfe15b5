/*
 * Registers the component types of this folder, each under a string equal to its class name, so
 * that the registry knows them by that name.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Renderers/AutoConnectingRenderer.h"
#include "Views/World/Renderers/BuildingRendererGroup.h"
#include "Views/World/Renderers/GridObjectRenderer.h"
#include "Views/World/Renderers/GridObjectRendererGroup.h"
#include "Views/World/Renderers/RoadAgentRendererGroup.h"
#include "Views/World/Renderers/UIObjectRendererGroup.h"

namespace vtl {

void AddRenderersComponents(engine::ComponentRegistry& registry) {
    registry.Add<AutoConnectingRenderer>("AutoConnectingRenderer");
    registry.Add<BuildingRendererGroup>("BuildingRendererGroup");
    // Declared beside GridObjectRenderer, as ParticleSystemView is beside RoadAgentRendererGroup.
    // OutlinedSprite has no entry since it is a record inside components.
    registry.Add<GridObjectParticlesRenderer>("GridObjectParticlesRenderer");
    registry.Add<GridObjectRenderer>("GridObjectRenderer");
    registry.Add<GridObjectRendererGroup>("GridObjectRendererGroup");
    registry.Add<ParticleSystemView>("ParticleSystemView");
    registry.Add<RoadAgentRendererGroup>("RoadAgentRendererGroup");
    registry.Add<UIObjectRendererGroup>("UIObjectRendererGroup");
}

} // namespace vtl
