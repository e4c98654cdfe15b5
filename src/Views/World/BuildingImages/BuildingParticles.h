#pragma once

#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Grid/GridArea.h"
#include "Foundation/SceneObjects/InstancePool.h"

namespace vtl {

class GridObjectRendererGroup;

ENUM(BuildingParticleType, MaxLevel, Landmark, Prize)

// An effect behind and in front of a building, made for a lot of one tile.
class BuildingParticles : public engine::Component, public IObjectPoolElement {
public:
    FIELDS(engine::Component, _backgroundParticles, _foregroundParticles)

    void Play(GridSize size, int sortingOrder);
    void Stop();
    bool IsPlaying() const;
    void Deinitialize() override { Stop(); }

private:
    engine::OptionalRef<engine::ParticleSystem> _backgroundParticles, _foregroundParticles;
};

// Plays such an effect over its building now and then, for as long as it is switched on.
class BuildingParticlesView : public engine::Component {
public:
    FIELDS(engine::Component, _particleType, _minIntervalSeconds, _maxIntervalSeconds)

    void Initialize(const GridObjectRendererGroup& building, GridSize size);

    engine::Event<> PlayedEvent; // whenever an effect begins

    void Toggle(bool active) { active ? Play() : Stop(); }
    void Play();
    void Stop();

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    engine::Routine Loop();
    void StopLoop();

    BuildingParticleType _particleType = BuildingParticleType::MaxLevel;
    float _minIntervalSeconds = 10, _maxIntervalSeconds = 20;

    engine::Ref<const GridObjectRendererGroup> _building;
    GridSize _size;
    bool _isPlaying = false;
    engine::Routine _loopRoutine;
    engine::Ref<BuildingParticles> _playingParticles;
};

} // namespace vtl
