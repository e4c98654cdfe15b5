#pragma once

#include "Views/World/Renderers/GridObjectRendererGroup.h"

#include <vector>

namespace vtl {

// An effect that travels with a vehicle: the particle system and renderer beside it.
class ParticleSystemView : public engine::Component {
public:
    engine::Renderer& GetParticleSystemRenderer() const;
    void SetPlayback(bool pause); // pausing clears the particles
};

// That of a car, a walker or a part of a train.
class RoadAgentRendererGroup : public GridObjectRendererGroup {
public:
    const std::vector<engine::Ref<ParticleSystemView>>& GetParticleSystemViews() const { return _particleSystemViews; }
    void AddParticleSystem(ParticleSystemView& view) { _particleSystemViews.emplace_back(&view); }
    void ClearParticleSystems(); // and destroys them

    void SetSortingOrder(int order) override;
    void SetSortingLayer(engine::SortingLayer layer) override;
    void SetHidden(bool hidden) override;

private:
    std::vector<engine::Ref<ParticleSystemView>> _particleSystemViews;
};

} // namespace vtl
