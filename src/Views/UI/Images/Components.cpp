/*
 * Registers the components for materials, mesh alpha and patterned images with the registry it is
 * given, each under a string spelled like its class.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Images/Materials.h"
#include "Views/UI/Images/ScrollingBackground.h"
#include "Views/UI/Images/TiledImage.h"

namespace vtl {

void AddImagesComponents(engine::ComponentRegistry& registry) {
    registry.Add<MaterialSetter>("MaterialSetter");
    registry.Add<MeshRendererAlpha>("MeshRendererAlpha");
    registry.Add<ScrollingBackground>("ScrollingBackground");
    registry.Add<TiledImage>("TiledImage");
}

} // namespace vtl
