/*
 * Extends order, layer and hiding to particle systems that are attached to a vehicle or walker.
 * Each override calls the base first, for the sprites and the group's own particles, and then goes
 * through the attached views. AddParticleSystem only stores a view, so one that is added later
 * gets these values at the next call of each setter.
 */
#include "Views/World/Renderers/RoadAgentRendererGroup.h"

#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"

namespace vtl {

engine::Renderer& ParticleSystemView::GetParticleSystemRenderer() const {
    return *engine::Ref<engine::Renderer>(GetObject().GetComponent<engine::Renderer>());
}

void ParticleSystemView::SetPlayback(bool pause) {
    const engine::Ref<engine::ParticleSystem> system = GetObject().GetComponent<engine::ParticleSystem>();
    if (pause) {
        system->Pause();
        system->Clear();
    } else {
        system->Play();
    }
}

void RoadAgentRendererGroup::ClearParticleSystems() {
    DestroyAll(_particleSystemViews);
}

void RoadAgentRendererGroup::SetSortingOrder(int order) {
    GridObjectRendererGroup::SetSortingOrder(order);
    for (const auto& view : _particleSystemViews) {
        // Takes the order as passed; the base adds the group's offset to its own copy.
        view->GetParticleSystemRenderer().SetSortingOrder(order);
    }
}

void RoadAgentRendererGroup::SetSortingLayer(engine::SortingLayer layer) {
    GridObjectRendererGroup::SetSortingLayer(layer);
    for (const auto& view : _particleSystemViews) {
        view->GetParticleSystemRenderer().SetSortingLayer(layer);
    }
}

void RoadAgentRendererGroup::SetHidden(bool hidden) {
    GridObjectRendererGroup::SetHidden(hidden);
    for (const auto& view : _particleSystemViews) {
        view->GetParticleSystemRenderer().SetEnabled(!hidden);
        // Hiding clears the particles, so showing again starts without the old ones.
        view->SetPlayback(hidden);
    }
}

} // namespace vtl
