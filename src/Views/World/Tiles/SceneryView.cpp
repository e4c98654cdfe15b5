/*
 * Lets scenery burst with particles and a sound when its object is removed, either at once or
 * after a random wait of up to a second. The base's removal is put off until the burst.
 */
#include "Views/World/Tiles/SceneryView.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Model/World/Tiles/Scenery.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/World/Plings/SpawnedParticles.h"

#include <utility>

namespace vtl {

void SceneryView::OnGridObjectViewRemoved() {
    if (dynamic_cast<const Scenery&>(GetGridObject()).GetRemoveDelay() <= 0 || !IsActiveAndEnabled()) {
        Burst();
    } else if (!std::exchange(_isWaitingToBurst, true)) {
        StartRoutine(BurstAfter(engine::Application::Get().GetRandom().Range(0.0f, MaxRemoveDelaySeconds)));
    }
}

engine::Routine SceneryView::BurstAfter(float seconds) {
    co_yield engine::Seconds(seconds);
    Burst();
}

void SceneryView::Burst() {
    SpawnParticlesOnLot(ParticleType::SceneryDestroy).Play(false);
    AudioManager::PlayClip(Clip::SceneryDestroy);
    GridTileView::OnGridObjectViewRemoved();
}

} // namespace vtl
