#pragma once

#include "Foundation/SceneObjects/SceneObjectPoolBehaviour.h"
#include "Foundation/SceneObjects/SingletonBehaviour.h"
#include "Views/World/BuildingImages/BuildingImageChild.h"
#include "Views/World/BuildingImages/BuildingParticles.h"
#include "Views/World/BuildingImages/BuildingSprite.h"

namespace vtl {

// The parts that all pictures of buildings borrow. It outlives the scenes; whoever gives something back while the
// application may be ending asks IsAvailable first.
class GlobalObjectPools : public StaticBehaviour<GlobalObjectPools> {
public:
    FIELDS(engine::Component, _buildingImageChildren, _buildingSpriteChildren, _maxLevelParticles, _landmarkParticles,
           _prizeParticles)

    template <class T>
    using Pool = SceneObjectPoolBehaviour<T>;

    // These make the pools if they aren't there yet.
    static Pool<BuildingImageChild>& GetBuildingImageChildObjectPool() { return *Get()._buildingImageChildren; }
    static Pool<BuildingSpriteChild>& GetBuildingSpriteChildObjectPool() { return *Get()._buildingSpriteChildren; }
    static Pool<BuildingParticles>& GetBuildingParticlesObjectPool(BuildingParticleType type);

private:
    static GlobalObjectPools& Get();

    engine::Ref<Pool<BuildingImageChild>> _buildingImageChildren;
    engine::Ref<Pool<BuildingSpriteChild>> _buildingSpriteChildren;
    engine::Ref<Pool<BuildingParticles>> _maxLevelParticles, _landmarkParticles, _prizeParticles;
};

} // namespace vtl
