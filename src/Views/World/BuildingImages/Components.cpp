/*
 * Registers the components for images of buildings, their particles and their pools, each under
 * the string by which the registry knows it. It is one run of Add calls that keeps no state of its
 * own. The string is written out apart from the type, so renaming a class leaves its string as it
 * was.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/BuildingImages/BuildingImage.h"
#include "Views/World/BuildingImages/BuildingImageChild.h"
#include "Views/World/BuildingImages/BuildingImageComponent.h"
#include "Views/World/BuildingImages/BuildingParticles.h"
#include "Views/World/BuildingImages/BuildingSprite.h"
#include "Views/World/BuildingImages/GlobalObjectPools.h"

namespace vtl {

void AddBuildingImagesComponents(engine::ComponentRegistry& registry) {
    registry.Add<BuildingImage>("BuildingImage");
    registry.Add<BuildingImageBuildingTypeComponent>("BuildingImageBuildingTypeComponent");
    registry.Add<BuildingImageBuildingTypeIcon>("BuildingImageBuildingTypeIcon");
    registry.Add<BuildingImageChild>("BuildingImageChild");
    registry.Add<BuildingImageCondition>("BuildingImageCondition");
    registry.Add<BuildingImageFrame>("BuildingImageFrame");
    registry.Add<BuildingImageShadow>("BuildingImageShadow");
    registry.Add<BuildingImageSurfaceFloor>("BuildingImageSurfaceFloor");
    registry.Add<BuildingImageSurfaceGradient>("BuildingImageSurfaceGradient");
    registry.Add<BuildingImageSurfaceIcon>("BuildingImageSurfaceIcon");
    registry.Add<BuildingImageText>("BuildingImageText");
    registry.Add<BuildingParticles>("BuildingParticles");
    registry.Add<BuildingParticlesView>("BuildingParticlesView");
    registry.Add<BuildingSprite>("BuildingSprite");
    registry.Add<BuildingSpriteChild>("BuildingSpriteChild");
    registry.Add<GlobalObjectPools>("GlobalObjectPools");
    // The pools are instances of one template, so their strings are made from what they hold: the
    // pool of BuildingSpriteChild is BuildingSpriteChildObjectPool. The single entry for
    // BuildingParticles serves all three particle pools of GlobalObjectPools, which share a type.
    registry.Add<GlobalObjectPools::Pool<BuildingImageChild>>("BuildingImageChildObjectPool");
    registry.Add<GlobalObjectPools::Pool<BuildingParticles>>("BuildingParticlesObjectPool");
    registry.Add<GlobalObjectPools::Pool<BuildingSpriteChild>>("BuildingSpriteChildObjectPool");
}

} // namespace vtl
