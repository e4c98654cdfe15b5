/*
 * Plays pooled particles over a building in a loop of pauses and effects. Play and Stop set the
 * wish in _isPlaying, while _loopRoutine is held only as long as the view is active too; disabling
 * ends the loop, and OnEnabled starts it again if the wish is still there. _playingParticles is
 * borrowed, and is taken out of its field whenever it goes back to the pool. Initialize has to
 * come before the first effect, which reads _building.
 */
#include "Views/World/BuildingImages/BuildingParticles.h"

#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Views/World/BuildingImages/GlobalObjectPools.h"
#include "Views/World/Renderers/GridObjectRendererGroup.h"

#include <utility>

namespace vtl {

void BuildingParticles::Play(GridSize size, int sortingOrder) {
    GetTransform().SetLocalScale({float(size.u), float(size.v), 1});
    // At a sorting order of 100 the background gets 99 and the foreground 110. Either system may
    // be missing.
    for (const auto& [system, offset] : {std::pair(_backgroundParticles, -1), std::pair(_foregroundParticles, 10)}) {
        if (system) {
            engine::Ref<engine::Renderer>(system->GetObject().GetComponent<engine::Renderer>())
                ->SetSortingOrder(sortingOrder + offset);
            system->Play();
        }
    }
}

void BuildingParticles::Stop() {
    for (const auto& system : {_backgroundParticles, _foregroundParticles}) {
        if (system) {
            system->Stop();
        }
    }
}

bool BuildingParticles::IsPlaying() const {
    return (_backgroundParticles && _backgroundParticles->IsPlaying()) ||
           (_foregroundParticles && _foregroundParticles->IsPlaying());
}

void BuildingParticlesView::Initialize(const GridObjectRendererGroup& building, GridSize size) {
    _building = &building;
    _size = size;
}

void BuildingParticlesView::Play() {
    _isPlaying = true;
    // A second call finds the routine and starts no other. While inactive, only the wish is noted.
    if (!_loopRoutine && IsActiveAndEnabled()) {
        _loopRoutine = Loop();
        StartRoutine(_loopRoutine);
    }
}

void BuildingParticlesView::Stop() {
    _isPlaying = false;
    // The loop ends first, so it can't push the same particles a second time.
    StopLoop();
    if (const auto particles = std::exchange(_playingParticles, nullptr);
        particles && GlobalObjectPools::IsAvailable()) {
        GlobalObjectPools::GetBuildingParticlesObjectPool(_particleType).Push(particles);
    }
}

void BuildingParticlesView::StopLoop() {
    if (_loopRoutine) {
        StopRoutine(std::exchange(_loopRoutine, {}));
    }
}

void BuildingParticlesView::OnEnabled() {
    if (_isPlaying) {
        Play();
    }
}

// The wish to play stays: a building that was moved sparkles on.
void BuildingParticlesView::OnDisabled() {
    StopLoop();
    if (const auto particles = std::exchange(_playingParticles, nullptr);
        particles && GlobalObjectPools::IsAvailable()) {
        GlobalObjectPools::GetBuildingParticlesObjectPool(_particleType).PushDelayed(particles);
    }
}

engine::Routine BuildingParticlesView::Loop() {
    auto& random = engine::Application::Get().GetRandom();
    // The first pause may be as short as zero, which spreads out views that start together. With
    // the defaults it lasts 0 to 20 seconds, later ones 10 to 20.
    co_yield engine::Seconds(random.Range(0.0f, _maxIntervalSeconds));
    while (true) {
        auto& pool = GlobalObjectPools::GetBuildingParticlesObjectPool(_particleType);
        _playingParticles = &pool.Pop(GetObject());
        _playingParticles->Play(_size, _building->GetMainRenderer().GetSpriteRenderer().GetSortingOrder());
        PlayedEvent.Raise();
        co_yield engine::WaitWhile([this] { return _playingParticles && _playingParticles->IsPlaying(); });
        // The field is empty during the pause, so a Stop then has nothing to return.
        pool.Push(std::exchange(_playingParticles, nullptr));
        co_yield engine::Seconds(random.Range(_minIntervalSeconds, _maxIntervalSeconds));
    }
}

} // namespace vtl
