/*
 * Plays the construction of a building from the time it has left. Create picks a template, and
 * Initialize copies the building's look, lays the floor, sets up scaffolding and crane and leaves
 * the animation idle. StartAnimation sets it going or ShowFullScaffolding shows a still picture.
 * OnUpdate then works out how many steps have risen and fallen, reveals the building between the
 * two and stops itself at the end. Since progress is not accumulated, a yard that was hidden
 * catches up in its next update.
 */
#include "Views/World/Yards/ConstructionYardAnimationView.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Model/Core/Time/Timing.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Grid/IsometricGrid.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Grid/IsometricProjection.h"
#include "Views/World/Tiles/BuildingView.h"

#include <algorithm>
#include <utility>

namespace vtl {

namespace {

// Leaves room below the building for the floor, at the picture's own order, and for the two orders
// of the scaffolding behind it.
constexpr int BuildingSortingOffset = 3;

// All of them if there is no time for it.
int CountDueSteps(double elapsed, double duration, int stepCount) {
    // Rounds down, so the last step waits for the full duration: 5 of 10 seconds give 12 of 24
    // steps. Elapsed times below zero give none.
    return duration <= 0 ? stepCount : int(std::clamp(elapsed / duration, 0.0, 1.0) * stepCount);
}

} // namespace

ConstructionYardAnimationView& ConstructionYardAnimationView::Create(BuildingView& view, const Timing& timing) {
    const SurfaceType surface =
        view.GetIsometricGridView().GetIsometricGrid().GetSurfaceType(view.GetBuilding().GetArea().index);
    auto& yard =
        engine::Application::Get().GetService<engine::TemplateLibrary>().Instantiate<ConstructionYardAnimationView>(
            surface == SurfaceType::Water ? "yards/water" : "yards/land", view.GetObject());
    yard.Initialize(view, timing);
    return yard;
}

void ConstructionYardAnimationView::Initialize(BuildingView& view, const Timing& timing) {
    const AnyBuilding& building = view.GetBuilding();
    const GridSize size = building.GetProperties().size;
    const engine::SpriteRenderer& picture = view.GetSpriteRenderer();
    const int order = picture.GetSortingOrder();
    _building = &building;
    _timing = &timing;

    _buildingCollider->CopyPathsFrom(view.GetCollider());
    _buildingSprite->Initialize(building.GetProperties(), building.GetBuildingImageData(),
                                engine::SortingLayer::GridObjects, order + BuildingSortingOffset);
    _buildingSprite->SetFlipped(building.IsFlipped());
    _buildingSprite->SetPaused(true);
    _buildingCollider->GetTransform().SetLocalScale({building.IsFlipped() ? -1.0f : 1.0f, 1, 1});

    // The lot lies across the screen: what the grid counts along v is the yard's u.
    const GridSize lot{size.v, size.u};
    // One layer for each full 100 units of the picture's height, within the limits: 90 gives 1,
    // 250 gives 2 and 500 gives 3.
    const int layers = std::clamp(int(picture.GetSprite()->GetSize().y / ScaffoldingHeight), 1, MaxScaffoldingLayers);
    // Above the building and its highest child. With order 10 and no child offset, the floor is at
    // 10, the back scaffolding at 11 and 12, the building at 13, the front scaffolding at 15 and
    // 16, worker and particles at 17 and the crane's arm at 18.
    const int frontOrder = order + BuildingSortingOffset + _buildingSprite->GetMaxChildSortingOrderOffset() + 2;
    _floorSprites.Lay(*_floorParent, lot, order);
    // The scaffolding keeps pointers into _scaffoldingSprites, which this view owns and which is
    // declared before it, so the sprites outlive it.
    _scaffolding.emplace(*_scaffoldingParent, _scaffoldingSprites,
                         ConstructionScaffolding::Shape{lot, layers, order + 1, frontOrder});
    PlaceParticles(*_smokeParticles, size, frontOrder + 2);
    PlaceParticles(*_bangParticles, size, frontOrder + 2);
    PlaceCrane(size, picture.GetSprite()->GetSize().y, order + 2, frontOrder + 2);
    SetAtWork(false);
    SetRevealed(false);
}

// At the back corner, and higher than the building. A worker stands at the edge on the left.
void ConstructionYardAnimationView::PlaceCrane(GridSize size, float buildingTop, int backOrder, int frontOrder) {
    constexpr float Clearance = 0, Inset = 12;
    constexpr engine::Vector2 Half = IsometricProjection::ElementSize / 2;
    const engine::Vector2 corner{Half.x * float(size.v - size.u), Half.y * float(size.u + size.v) - Inset};
    const auto isHighEnough = [&](const auto& mast) { return corner.y + mast->GetSize().y > buildingTop + Clearance; };
    // The masts run from low to high, so the first that fits is the lowest. With the corner at 88
    // and a building of 250, a mast of 100 is too low and one of 200 will do. If none is high
    // enough the last is taken, so the list may not be empty.
    const auto mast = std::ranges::find_if(_craneMasts, isHighEnough);
    _craneMast->SetSprite(mast == _craneMasts.end() ? _craneMasts.back() : *mast);
    _craneMast->SetSortingOrder(backOrder);
    _craneMast->GetTransform().SetLocalPosition(corner);
    _craneArm->SetSortingOrder(frontOrder + 1);
    // Reads the height of the mast chosen above, so it has to come after SetSprite.
    _craneArm->GetTransform().SetLocalPosition({corner.x, corner.y + _craneMast->GetSprite()->GetSize().y - Inset});

    constexpr float Along = 0.7f;
    _worker->SetSortingOrder(frontOrder);
    // Seven tenths of the way from the front corner to the left one, and slightly up.
    _worker->GetTransform().SetLocalPosition({-Half.x * float(size.u) * Along, Half.y * float(size.u) * Along + 4});
}

void ConstructionYardAnimationView::SetAtWork(bool isAtWork) {
    _crane->SetActive(isAtWork);
    _worker->GetObject().SetActive(isAtWork);
}

void ConstructionYardAnimationView::PlaceParticles(engine::ParticleSystem& particles, GridSize size, int sortingOrder) {
    // The average side of the lot sets both height and scale: a size of 2 by 4 gives 3, so the
    // particles sit at 50, 75 and are three times as large.
    const float tiles = float(size.u + size.v) / 2;
    particles.GetObject().GetComponent<engine::Renderer>()->SetSortingOrder(sortingOrder);
    particles.GetTransform().SetLocalPosition({25 * float(size.v - size.u), 25 * tiles});
    particles.GetTransform().SetLocalScale({tiles, tiles, 1});
}

void ConstructionYardAnimationView::StartAnimation() {
    SetAtWork(true);
    // An object that is already active will not be enabled again, so the start is made by hand. An
    // inactive one starts when it is enabled, and repeated calls change nothing.
    if (!std::exchange(_isAnimating, true) && IsActiveAndEnabled()) {
        OnEnabled();
    }
}

void ConstructionYardAnimationView::ShowFullScaffolding() {
    _scaffolding->ShowRising(_scaffolding->GetStepCount());
    SetRevealed(true);
}

void ConstructionYardAnimationView::OnHiddenChanged(bool hidden) {
    GetObject().SetActive(!hidden);
}

void ConstructionYardAnimationView::OnEnabled() {
    if (_isAnimating) {
        _smokeParticles->Play();
        // No step count equals -1, so the update that follows redraws the scaffolding at once.
        _shownSteps = -1;
        OnUpdate();
    }
}

void ConstructionYardAnimationView::OnUpdate() {
    if (!_isAnimating) {
        return;
    }
    const double duration = _building->GetBuildingProperties().constructionDurationSeconds;
    const double timeLeft = _building->GetConstructionTimeLeft();
    // Rising and falling each get at most a minute or half the duration. Of 300 seconds, the first
    // 59.5 raise the scaffolding, the last 60 take it down, and it stands complete in between. Of
    // 40, it rises for 19.5, and the fall begins at 20, when the shaking is due to end.
    const double phase = std::min(MaxBuildDurationSeconds, duration / 2);
    const int count = _scaffolding->GetStepCount();
    // Once revealed, the building stays so and the scaffolding counts as fully risen, which also
    // holds after ShowFullScaffolding.
    const int risen = _isRevealed ? count : CountDueSteps(duration - timeLeft, phase - ShakeDuration, count);
    const int fallen = risen < count ? 0 : CountDueSteps(phase - timeLeft, phase, count);

    // The sum tells the two phases apart, as falling starts only after the full count has risen:
    // with 72 steps, 80 means 8 fallen. The sprites are touched only when it changes.
    if (std::exchange(_shownSteps, risen + fallen) != risen + fallen) {
        fallen > 0 ? _scaffolding->ShowFalling(fallen) : _scaffolding->ShowRising(risen);
    }
    if (risen == count && !_isRevealed) {
        SetRevealed(true);
        _bangParticles->Play();
        _shakeTimeLeft = ShakeDuration;
    }
    Shake();
    // Waits for the shaking too, because Shake is not called after this and the yard would stay
    // off its place.
    if (fallen == count && _shakeTimeLeft <= 0) {
        _isAnimating = false;
        _buildingSprite->SetPaused(false);
        _smokeParticles->Stop();
        SetAtWork(false);
    }
}

void ConstructionYardAnimationView::SetRevealed(bool isRevealed) {
    _isRevealed = isRevealed;
    _buildingSprite->SetHidden(!isRevealed);
    _buildingCollider->SetEnabled(isRevealed);
    // The floor shows just until the building takes its place.
    _floorParent->SetActive(!isRevealed);
}

void ConstructionYardAnimationView::Shake() {
    if (_shakeTimeLeft > 0) {
        _shakeTimeLeft -= _timing->GetDeltaTime(DeltaTimeType::Game);
        const engine::Vector3 offset = engine::Application::Get().GetRandom().GetPointInSphere() * 2;
        // Offsets replace the position instead of adding to it, so the yard does not drift and
        // ends exactly at its parent's origin.
        GetTransform().SetLocalPosition(_shakeTimeLeft > 0 ? offset : engine::Vector3());
    }
}

} // namespace vtl
