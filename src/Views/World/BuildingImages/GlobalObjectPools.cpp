/*
 * Hands out the shared pools, which are made from the template "world/pools" if no instance is
 * available yet, and picks a particle pool by type.
 */
#include "Views/World/BuildingImages/GlobalObjectPools.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/TemplateLibrary.h"

namespace vtl {

GlobalObjectPools& GlobalObjectPools::Get() {
    if (IsAvailable()) {
        return *GetInstance();
    }
    const auto& application = engine::Application::Get();
    return application.GetService<engine::TemplateLibrary>().Instantiate<GlobalObjectPools>(
        "world/pools", application.GetScenes().GetLastingScene());
}

GlobalObjectPools::Pool<BuildingParticles>&
GlobalObjectPools::GetBuildingParticlesObjectPool(BuildingParticleType type) {
    const GlobalObjectPools& pools = Get();
    // Whatever is neither Landmark nor Prize gets the max level pool, and so would a type that is
    // added later.
    return type == BuildingParticleType::Landmark ? *pools._landmarkParticles
           : type == BuildingParticleType::Prize  ? *pools._prizeParticles
                                                  : *pools._maxLevelParticles;
}

} // namespace vtl
