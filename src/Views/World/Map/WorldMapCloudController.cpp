/*
 * Lays a grid of cloud and shadow pairs over the map and animates them in OnUpdate. Initialize has
 * to come before RegisterObject, which only reaches clouds that exist already. A cloud's
 * visibility follows from the objects registered with it, while FadeCloudsAround merely starts a
 * timer in the clouds concerned, which OnUpdate turns into falling opacity. SetOpacity is where a
 * cloud is switched on or off and where a finished fade is cleared.
 */
#include "Views/World/Map/WorldMapCloudController.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Core/Time/Timing.h"
#include "Views/World/Cameras/WorldMapCameraOperatorView.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <numbers>

namespace vtl {
namespace {

constexpr float BreathSeconds = 20;
constexpr float MinimumCloudScale = 1, MaximumCloudScale = 1.3f;
constexpr float MinCloudHeight = 70, MaxCloudHeight = 150;
constexpr float CloudShadowAlpha = 0.15f;
constexpr float FadeSwelling = 0.2f;
constexpr int Depths = 3, LayersPerDepth = 20; // more than the clouds of one depth need
constexpr float LowestDrift = 18, DriftPerDepth = 20;

// Wider and flatter, and back, once between two whole numbers.
engine::Vector2 GetBreath(float phase) {
    // The wave rises from 0 to 1 and falls back within one phase, smoothed at its turning points.
    // Phase 0 gives (1, 1.3), phase 0.25 gives (1.15, 1.15) and phase 0.5 gives (1.3, 1).
    const float wave = 1 - std::abs(2 * (phase - std::floor(phase)) - 1);
    const float stretch = (MaximumCloudScale - MinimumCloudScale) * wave * wave * (3 - 2 * wave);
    return {MinimumCloudScale + stretch, MaximumCloudScale - stretch};
}

engine::SpriteRenderer* CopyCloud(const engine::SpriteRenderer& original, engine::SceneObject& parent, std::string name,
                                  engine::Vector3 place) {
    engine::SpriteRenderer& copy = Instantiate(original, parent);
    copy.GetObject().SetName(std::move(name));
    copy.GetTransform().SetLocalPosition(place);
    return &copy;
}

} // namespace

void WorldMapCloudController::Initialize(const Timing& timing, WorldMapCameraOperatorView& camera) {
    _timing = &timing;
    _camera = &camera;
    const engine::Rect bounds = _cloudBounds->GetBounds();
    // The extra column puts the last clouds on or beyond the far edge: a width of 1000 with cells
    // of 400 gives 4 columns, at 0, 400, 800 and 1200. Rows work the same way.
    const int columns = int(std::ceil(bounds.width / _cloudSize.x)) + 1;
    const int rows = int(std::ceil(bounds.height / _cloudSize.y)) + 1;
    for (int column = 0; column < columns; ++column) {
        for (int row = rows - 1; row >= 0; --row) {
            CreateCloud({bounds.x + float(column) * _cloudSize.x, bounds.y + float(row) * _cloudSize.y},
                        column * rows + row, -row);
        }
    }
    UpdateCloudVisibility();
}

void WorldMapCloudController::CreateCloud(engine::Vector2 place, int number, int sortingOrder) {
    auto& random = engine::Application::Get().GetRandom();
    const float size = random.Range(0.9f, 1.1f), height = random.Range(MinCloudHeight, MaxCloudHeight);
    const float share = (height - MinCloudHeight) / (MaxCloudHeight - MinCloudHeight);
    // A height of 100 has the share 0.375 and falls into depth 1. The minimum catches a height of
    // exactly 150, whose share of 1 would give depth 3.
    const int depth = std::min(int(share * Depths), Depths - 1);
    _clouds.push_back(
        {.cloud = CopyCloud(*_cloudTemplate, *_cloudParent, fmt::format("Cloud_{}", number), {place, -height}),
         .shadow = CopyCloud(*_shadowTemplate, *_shadowParent, fmt::format("CloudShadow_{}", number), {place, 0}),
         .place = place,
         .size = size * _pictureScale,
         .drift = LowestDrift + DriftPerDepth * float(depth),
         .animationOffset = random.GetValue()});
    CloudData& made = _clouds.back();
    // Taken once, before any drift, so that the objects a cloud belongs to don't change while it
    // moves.
    made.worldPlace = made.cloud->GetTransform().GetPosition().GetXY();
    // Up to 20 rows the depths don't mix: row 19 of depth 1 gets order 1, still above row 0 of
    // depth 0 with order 0.
    made.cloud->SetSortingOrder(sortingOrder + LayersPerDepth * depth);
    made.cloud->SetFlipX(random.Range(0, 2) == 0);
    // Seven pictures make two shapes per depth, depth 1 starts at index 2 and the seventh is left
    // over. With fewer than three, the templates keep their own sprites.
    if (const int shapes = int(_pictures.size()) / Depths; shapes > 0) {
        const auto& picture = _pictures[std::size_t(depth * shapes + random.Range(0, shapes))];
        made.cloud->SetSprite(picture);
        made.shadow->SetSprite(picture);
    }
}

void WorldMapCloudController::RegisterObject(WorldMapObjectView& object) {
    for (CloudData& cloud : _clouds) {
        if (cloud.BelongsTo(object)) {
            cloud.registeredObjects.emplace_back(&object);
            // If the object is visible already, its clouds vanish at once, without a fade.
            cloud.UpdateVisibility();
        }
    }
}

void WorldMapCloudController::UnregisterObject(WorldMapObjectView& object) {
    for (CloudData& cloud : _clouds) {
        if (std::erase(cloud.registeredObjects, &object) > 0) {
            cloud.UpdateVisibility();
        }
    }
}

void WorldMapCloudController::UpdateCloudVisibility() {
    std::ranges::for_each(_clouds, &CloudData::UpdateVisibility);
}

bool WorldMapCloudController::HasCloudsAround(const WorldMapObjectView& object) const {
    return std::ranges::any_of(_clouds,
                               [&](const CloudData& cloud) { return cloud.IsVisible() && cloud.BelongsTo(object); });
}

engine::Routine WorldMapCloudController::FadeCloudsAround(engine::Ref<WorldMapObjectView> object) {
    constexpr float SecondsToLook = 2;
    // Clouds can only part if they are still shown. Calling UpdateCloudVisibility after a
    // registered object became visible hides them at once, and this routine then ends without a
    // flight.
    if (!HasCloudsAround(*object)) {
        co_return;
    }
    _camera->ScrollToObject(object->GetObject(), FlightSeconds);
    co_yield engine::Seconds(FlightSeconds);
    for (CloudData& cloud : _clouds) {
        // Checked again, because clouds may have been hidden during the flight.
        if (cloud.IsVisible() && cloud.BelongsTo(*object)) {
            // The fade is driven by OnUpdate, so an inactive controller hides the cloud directly
            // instead of starting a timer.
            IsActiveAndEnabled() ? void(cloud.fadeTime = 0) : cloud.SetOpacity(0);
        }
    }
    co_yield engine::Seconds(SecondsToLook);
}

void WorldMapCloudController::OnUpdate() {
    if (!_timing) {
        return;
    }
    // The jump from 20 back to 0 can't be seen, since both the breath and the sine of the drift
    // repeat with each whole phase.
    _animationProgress = std::fmod(_animationProgress + _timing->GetDeltaTime(DeltaTimeType::Animation), BreathSeconds);
    for (CloudData& cloud : _clouds) {
        if (cloud.fadeTime) {
            *cloud.fadeTime += engine::Application::Get().GetTime().scaledDelta;
            // A fade takes one second. The call that brings the opacity to 0 or below also clears
            // fadeTime.
            cloud.SetOpacity(1 - *cloud.fadeTime);
        }
        if (cloud.IsVisible()) {
            const float phase = _animationProgress / BreathSeconds + cloud.animationOffset;
            // A fading cloud swells as it goes: after half a second it is 1.1 times its breathing
            // size.
            cloud.SetScale(GetBreath(phase) * (1 + FadeSwelling * cloud.fadeTime.value_or(0)));
            cloud.Drift(phase);
        }
    }
}

void WorldMapCloudController::OnDisabled() {
    for (CloudData& cloud : _clouds) {
        // No update will finish these fades now, so they end here. The pictures may be gone
        // already if the scene is being torn down.
        if (cloud.fadeTime && cloud.cloud && cloud.shadow) {
            cloud.SetOpacity(0);
        }
    }
}

bool WorldMapCloudController::CloudData::BelongsTo(const WorldMapObjectView& object) const {
    return object.GetCloudArea().Contains(worldPlace);
}

void WorldMapCloudController::CloudData::UpdateVisibility() {
    // A registered object that no longer exists counts as not visible.
    const auto isVisible = [](const auto& object) { return object && object->IsVisible(); };
    // A fade still running would overwrite the opacity set below at the next update.
    fadeTime.reset();
    SetOpacity(std::ranges::any_of(registeredObjects, isVisible) ? 0 : 1);
}

void WorldMapCloudController::CloudData::SetOpacity(float opacity) {
    cloud->SetEnabled(opacity > 0);
    shadow->SetEnabled(opacity > 0);
    if (opacity > 0) {
        cloud->SetColor({1, 1, 1, opacity});
        shadow->SetColor({0, 0, 0, opacity * CloudShadowAlpha});
    } else {
        fadeTime.reset();
    }
}

void WorldMapCloudController::CloudData::SetScale(engine::Vector2 scale) const {
    cloud->GetTransform().SetLocalScale({scale * size, 1});
    shadow->GetTransform().SetLocalScale({scale * size, 1});
}

void WorldMapCloudController::CloudData::Drift(float phase) const {
    // One swing to both sides per breath, by 18, 38 or 58 units depending on the depth.
    const float shift = drift * std::sin(2 * std::numbers::pi_v<float> * phase);
    for (const engine::SpriteRenderer* picture : {cloud.Get(), shadow.Get()}) {
        engine::Transform& transform = picture->GetTransform();
        // The shift starts from the fixed place, so no error adds up; z is kept because it holds
        // the cloud's height.
        transform.SetLocalPosition({place.x + shift, place.y, transform.GetLocalPosition().z});
    }
}

} // namespace vtl
