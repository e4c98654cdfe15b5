/*
 * Turns interface elements, overlays, grid areas and grid objects into points on the screen, and
 * from there into the space of the element that asks. Each constructor that takes a target stores
 * a function which looks it up anew at every call, so callers needn't be told when it moves or
 * goes. FindOutlineIn converts the points through the asking element's camera and takes their
 * hull, and FindIn the bounds of that; FindOnScreen stays in screen coordinates. No points mean no
 * target, all the way through.
 */
#include "Views/Screens/Tutorials/TutorialTarget.h"

#include "Engine/Base/Polygon.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Collider.h"
#include "Engine/Interface/Graphic.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/SceneObject.h"
#include "Model/World/Grid/IGridObject.h"
#include "Views/World/Cameras/IslandCameraOperatorView.h"
#include "Views/World/Grid/GridObjectView.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Islands/BaseIslandView.h"
#include "Views/World/Overlays/OverlayLink.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace vtl {

namespace {

using engine::Rect;
using engine::Vector2;
using engine::Vector3;
using Outline = TutorialTarget::Outline;
using Points = std::vector<Vector2>;

// Counter-clockwise from the lower left.
std::array<Vector2, 4> GetCorners(const Rect& rect) {
    return {{{rect.x, rect.y}, {rect.GetRight(), rect.y}, {rect.GetRight(), rect.GetTop()}, {rect.x, rect.GetTop()}}};
}

// Mostly transparent corners are left out.
Points GetEllipse(const Rect& rect) {
    // Twelve points, 30 degrees apart. In a square of 100 around zero the corner (50, 50) gives
    // way to points near (43, 25) and (25, 43).
    constexpr int Count = 12;
    Points points;
    for (int i = 0; i < Count; ++i) {
        const float angle = 2 * std::numbers::pi_v<float> * float(i) / Count;
        points.push_back(rect.GetCenter() + rect.GetSize() / 2 * Vector2{std::cos(angle), std::sin(angle)});
    }
    return points;
}

// The points must not be empty, as minmax has no result for an empty range. Both callers test that
// first.
Rect GetBounds(const Points& points) {
    const auto [left, right] = std::ranges::minmax(points, {}, &Vector2::x);
    const auto [bottom, top] = std::ranges::minmax(points, {}, &Vector2::y);
    return {left.x, bottom.y, right.x - left.x, top.y - bottom.y};
}

template <class Local>
Points ProjectToScreen(const Local& local, const engine::Transform& space, const engine::Camera& camera) {
    Points points;
    for (const Vector2 point : local) {
        points.push_back(camera.WorldToScreen(space.ToWorld(Vector3(point))).GetXY());
    }
    return points;
}

// Null without a canvas or without a camera on it, which callers treat as a target that can't be
// found.
const engine::Camera* FindCameraOf(const engine::RectTransform& element) {
    return element.GetCanvas() ? element.GetCanvas()->GetCamera() : nullptr;
}

// Gathers the points of the picture and of its icons in no useful order, so they become an outline
// only through the hull in FindOutlineIn.
Points FindObjectOnScreen(const GridObjectView& view, const engine::Camera& camera) {
    Points points;
    const auto add = [&](const auto& local, const engine::Transform& space) {
        std::ranges::copy(ProjectToScreen(local, space, camera), std::back_inserter(points));
    };
    const engine::SpriteRenderer& picture = view.GetSpriteRenderer();
    const auto* collider = picture.GetObject().GetComponent<engine::PolygonCollider>();
    // A collider with a shape comes before the sprite, whose bounds are only a rectangle. One with
    // empty bounds counts as none.
    if (collider && collider->GetBounds() != Rect()) {
        add(collider->GetPath(0), picture.GetTransform());
    } else if (picture.GetSprite()) {
        add(GetCorners(picture.GetSprite()->GetBounds()), picture.GetTransform());
    }
    const auto* link = view.GetObject().GetComponent<OverlayLink>();
    if (link && link->GetOverlayParent()) {
        std::vector<engine::Graphic*> icons;
        link->GetOverlayParent()->GetObject().CollectComponents(icons);
        for (const engine::Graphic* icon : icons) {
            // Icons that are switched off or have no mesh would widen the window around something
            // that can't be seen.
            if (icon->IsActiveAndEnabled() && icon->GetMeshBounds() != Rect()) {
                add(GetEllipse(icon->GetMeshBounds()), icon->GetTransform());
            }
        }
    }
    return points;
}

} // namespace

TutorialTarget::TutorialTarget(const engine::RectTransform& element)
    : _findOnScreen([element = engine::Ref<const engine::RectTransform>(&element)]() -> Points {
          const engine::Camera* camera = element ? FindCameraOf(*element) : nullptr;
          return camera ? ProjectToScreen(GetCorners(element->GetRect()), element->GetTransform(), *camera) : Points();
      }) {}

TutorialTarget::TutorialTarget(const BaseIslandView& island, const engine::RectTransform& overlay)
    : _findOnScreen([island = engine::Ref<const BaseIslandView>(&island),
                     overlay = engine::Ref<const engine::RectTransform>(&overlay)]() -> Points {
          if (!island || !overlay) {
              return {};
          }
          // Goes through the island's camera, while the constructor above takes the one of the
          // element's own canvas.
          return ProjectToScreen(GetCorners(overlay->GetRect()), overlay->GetTransform(),
                                 island->GetIslandCameraOperatorView().GetCameraToOperate());
      }) {}

TutorialTarget::TutorialTarget(const BaseIslandView& island, const GridArea& area)
    : _findOnScreen([island = engine::Ref<const BaseIslandView>(&island), area]() -> Points {
          if (!island) {
              return {};
          }
          const IsometricGridView& grid = island->GetIsometricGridView();
          const engine::Camera& camera = island->GetIslandCameraOperatorView().GetCameraToOperate();
          Points corners;
          // Four corners instead of a rectangle, so that the window keeps the slant of the
          // isometric grid.
          for (const Vector3 corner :
               {grid.GridIndexToWorldPosition(area.index), grid.GridPointToWorldPosition(area.GetRight()),
                grid.GridPointToWorldPosition(area.GetTop()), grid.GridPointToWorldPosition(area.GetLeft())}) {
              corners.push_back(camera.WorldToScreen(corner).GetXY());
          }
          return corners;
      }) {}

TutorialTarget::TutorialTarget(const BaseIslandView& island, const IGridObject& object)
    : _findOnScreen([island = engine::Ref<const BaseIslandView>(&island),
                     object = engine::Ref<const IGridObject>(&object)]() -> Points {
          // The view is looked up each time and not stored, as an object may have none yet or get
          // another.
          const auto* view = island && object ? island->GetIsometricGridView().GetGridObjectView(&*object) : nullptr;
          return view ? FindObjectOnScreen(*view, island->GetIslandCameraOperatorView().GetCameraToOperate())
                      : Points();
      }) {}

std::optional<Rect> TutorialTarget::FindOnScreen() const {
    // A target made by default has no function, and calling an empty one would throw.
    const Points points = _findOnScreen ? _findOnScreen() : Points();
    return points.empty() ? std::nullopt : std::optional(GetBounds(points));
}

std::optional<Rect> TutorialTarget::FindIn(const engine::RectTransform& element) const {
    const Outline outline = FindOutlineIn(element);
    return outline.empty() ? std::nullopt : std::optional(GetBounds(outline));
}

Outline TutorialTarget::FindOutlineIn(const engine::RectTransform& element) const {
    const engine::Camera* camera = FindCameraOf(element);
    // Without a camera the points stay empty, so the loop below never reaches the null pointer.
    Points points = _findOnScreen && camera ? _findOnScreen() : Points();
    for (Vector2& point : points) {
        point = element.GetTransform().ToLocal(camera->ScreenToWorld(Vector3(point))).GetXY();
    }
    // Drops the points inside, which matters for objects: their picture and icons overlap, and the
    // mask needs one closed outline.
    return points.empty() ? points : engine::GetHull(std::move(points));
}

} // namespace vtl
