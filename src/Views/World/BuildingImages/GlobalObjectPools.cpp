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
    return type == BuildingParticleType::Landmark ? *Get()._landmarkParticles : *Get()._maxLevelParticles;
}

} // namespace vtl
