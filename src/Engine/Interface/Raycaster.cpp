/*
 * Finds the scene objects under a point of the screen. Raycasters register with the Raycasts
 * service while enabled, and FindHits asks them from the highest order to the lowest; each appends
 * to the same list, so earlier raycasters cover later ones. That of a canvas relies on the canvas
 * for its graphics and order, that of a camera tests the registered colliders and sorts them by
 * depth.
 */
#include "Engine/Interface/Raycaster.h"

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Collider.h"
#include "Engine/Interface/Graphic.h"
#include "Engine/Scene/Application.h"

#include <algorithm>
#include <functional>
#include <optional>

namespace engine {
namespace {

// Where the ray meets the plane of height z in the world.
std::optional<Vector3> MeetWorldPlane(const Ray& ray, float z) {
    // A ray parallel to the plane has no single meeting point, and the division below would be by
    // zero.
    if (ray.direction.z == 0) {
        return std::nullopt;
    }
    // From z = -10 with a direction of 0.5, the plane at 0 is 20 directions away.
    return ray.origin + ray.direction * ((z - ray.origin.z) / ray.direction.z);
}

} // namespace

void Raycaster::OnEnabled() {
    Raycasts::Get().Add(*this);
}
void Raycaster::OnDisabled() {
    Raycasts::Get().Remove(*this);
}

void CanvasRaycaster::Raycast(Vector2 screenPoint, std::vector<RaycastHit>& hits) {
    auto* canvas = GetObject().GetComponent<Canvas>();
    if (!canvas) {
        return;
    }
    const Camera* camera = canvas->IsOnScreen() ? canvas->GetCamera() : _worldCamera.Get();
    for (Graphic* graphic : canvas->FindGraphics(screenPoint, camera)) {
        const auto place = MeetWorldPlane(camera->GetRay(screenPoint), graphic->GetTransform().GetPosition().z);
        hits.push_back({&graphic->GetObject(), place.value_or(graphic->GetTransform().GetPosition())});
    }
}

std::pair<int, int> CanvasRaycaster::GetOrder() const {
    const auto* canvas = GetObject().GetComponent<Canvas>();
    return canvas ? std::pair(int(canvas->GetSortingLayer()), canvas->GetSortingOrder()) : std::pair(0, 0);
}

void ColliderRaycaster::Raycast(Vector2 screenPoint, std::vector<RaycastHit>& hits) {
    const auto* camera = GetObject().GetComponent<Camera>();
    if (!camera || !camera->GetPixelRect().Contains(screenPoint)) {
        return;
    }
    const Ray ray = camera->GetRay(screenPoint);
    std::vector<std::pair<float, RaycastHit>> found;
    for (Collider* collider : Raycasts::Get().GetColliders()) {
        if (!(ToMask(collider->GetObject().GetLayer()) & _eventMask)) {
            continue;
        }
        // Colliders count as flat: each is tested where the ray crosses its own z.
        const float depth = collider->GetTransform().GetPosition().z;
        const auto place = MeetWorldPlane(ray, depth);
        if (place && collider->ContainsPoint(place->GetXY())) {
            found.push_back({camera->GetTransform().ToLocal(*place).z, {&collider->GetObject(), *place}});
        }
    }
    // Nearest along the camera's z axis first; equally deep ones keep the order in which they were
    // registered.
    std::ranges::stable_sort(found, {}, [](const auto& hit) { return hit.first; });
    for (auto& [distance, hit] : found) {
        hits.push_back(std::move(hit));
    }
}

Raycasts& Raycasts::Get() {
    return Application::Get().GetService<Raycasts>();
}

std::vector<RaycastHit> Raycasts::FindHits(Vector2 screenPoint) {
    // Pairs compare by layer, then by order: (2, 0) comes before (1, 5), and that before (-1, 0).
    std::ranges::stable_sort(_raycasters, std::greater(), &Raycaster::GetOrder);
    std::vector<RaycastHit> hits;
    for (Raycaster* raycaster : _raycasters) {
        raycaster->Raycast(screenPoint, hits);
    }
    return hits;
}

} // namespace engine
