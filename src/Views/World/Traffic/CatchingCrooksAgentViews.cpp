/*
 * Adds to the road agent view what a chase needs: siren and balloon for the car, particles and a
 * grunt for the robber. Both hook into OnInitialized, which the base calls last, when the agent is
 * set.
 */
#include "Views/World/Traffic/CatchingCrooksAgentViews.h"

#include "Engine/Graphics/SpriteRenderer.h"
#include "Model/Features/CitySituations/CatchingCrooksAgents.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/World/Plings/SpawnedParticles.h"

namespace vtl {

void PoliceCarView::OnInitialized(const RoadAgentViewDependencies& dependencies) {
    RoadAgent& car = GetRoadAgent();
    _gridTileIconManager->Initialize(dependencies.overlayManager);
    _gridTileIconManager->SetIcon<ButtonGridTileIcon>(GridTileIconType::CatchingCrooksBalloon)
        .Initialize({&car, &RoadAgent::OnClicked});
    car.RemovedEvent.Subscribe(this, &PoliceCarView::OnCarRemoved);

    AudioManager::PlayLoopingClip(Clip::CatchingCrooksSiren, SirenVolume);
    // Remembered so that a view destroyed before it was initialized doesn't stop a siren that it
    // never started.
    _hasSiren = true;
}

void PoliceCarView::OnDestroyed() {
    if (_hasSiren) {
        AudioManager::StopLoopingClip(Clip::CatchingCrooksSiren);
    }
}

void RobberView::OnInitialized(const RoadAgentViewDependencies&) {
    // A cast to a reference throws if the agent is no Robber; FindTemplate picks this view only
    // for one.
    auto& robber = dynamic_cast<Robber&>(GetRoadAgent());
    robber.CaughtEvent.Subscribe(this, &RobberView::OnCaught);
    robber.RemovedEvent.Subscribe(this, &RobberView::OnRobberRemoved);
}

void RobberView::OnCaught() {
    SpawnParticles(ParticleType::CrookCaught, GetObject()).Play(false, GetSpriteRenderer().GetSortingOrder());
    AudioManager::PlayClip(Clip::CrookGrunt, false, 0.75f);
}

} // namespace vtl
