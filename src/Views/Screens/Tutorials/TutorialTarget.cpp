#include "Views/Screens/Tutorials/TutorialTarget.h"

#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/SceneObject.h"
#include "Model/World/Grid/IGridObject.h"
#include "Views/World/Cameras/IslandCameraOperatorView.h"
#include "Views/World/Grid/GridObjectView.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Islands/BaseIslandView.h"

#include <algorithm>
#include <cmath>

namespace vtl {

namespace {

using engine::Rect;
using engine::Vector3;

// Takes two opposite corners into another space.
template <class Convert>
Rect ConvertCorners(const Rect& rect, Convert convert) {
    const Vector3 a = convert(Vector3{rect.x, rect.y, 0});
    const Vector3 b = convert(Vector3{rect.x + rect.width, rect.y + rect.height, 0});
    return {std::min(a.x, b.x), std::min(a.y, b.y), std::abs(b.x - a.x), std::abs(b.y - a.y)};
}

Rect ProjectToScreen(const Rect& local, const engine::Transform& space, const engine::Camera& camera) {
    return ConvertCorners(local, [&](Vector3 corner) { return camera.WorldToScreen(space.ToWorld(corner)); });
}

const engine::Camera* FindCameraOf(const engine::RectTransform& element) {
    return element.GetCanvas() ? element.GetCanvas()->GetCamera() : nullptr;
}

} // namespace

TutorialTarget::TutorialTarget(const engine::RectTransform& element)
    : _findOnScreen([element = engine::Ref<const engine::RectTransform>(&element)]() -> std::optional<Rect> {
          const engine::Camera* camera = element ? FindCameraOf(*element) : nullptr;
          if (!camera) {
              return std::nullopt;
          }
          return ProjectToScreen(element->GetRect(), element->GetTransform(), *camera);
      }) {}

TutorialTarget::TutorialTarget(const BaseIslandView& island, const engine::RectTransform& overlay)
    : _findOnScreen([island = engine::Ref<const BaseIslandView>(&island),
                     overlay = engine::Ref<const engine::RectTransform>(&overlay)]() -> std::optional<Rect> {
          if (!island || !overlay) {
              return std::nullopt;
          }
          return ProjectToScreen(overlay->GetRect(), overlay->GetTransform(),
                                 island->GetIslandCameraOperatorView().GetCameraToOperate());
      }) {}

TutorialTarget::TutorialTarget(const BaseIslandView& island, const GridArea& area)
    : _tiles(area.size),
      _findOnScreen([island = engine::Ref<const BaseIslandView>(&island), area]() -> std::optional<Rect> {
          if (!island) {
              return std::nullopt;
          }
          const IsometricGridView& grid = island->GetIsometricGridView();
          const float left = grid.GridPointToWorldPosition(area.GetLeft()).x;
          const float bottom = grid.GridIndexToWorldPosition(area.index).y;
          const Rect world{left, bottom, grid.GridPointToWorldPosition(area.GetRight()).x - left,
                           grid.GridPointToWorldPosition(area.GetTop()).y - bottom};
          const engine::Camera& camera = island->GetIslandCameraOperatorView().GetCameraToOperate();
          return ConvertCorners(world, [&](Vector3 corner) { return camera.WorldToScreen(corner); });
      }) {}

TutorialTarget::TutorialTarget(const BaseIslandView& island, const IGridObject& object)
    : _findOnScreen([island = engine::Ref<const BaseIslandView>(&island),
                     object = engine::Ref<const IGridObject>(&object)]() -> std::optional<Rect> {
          const auto* view = island && object ? island->GetIsometricGridView().GetGridObjectView(&*object) : nullptr;
          if (!view || !view->GetSpriteRenderer().GetSprite()) {
              return std::nullopt;
          }
          const engine::SpriteRenderer& picture = view->GetSpriteRenderer();
          return ProjectToScreen(picture.GetSprite()->GetBounds(), picture.GetTransform(),
                                 island->GetIslandCameraOperatorView().GetCameraToOperate());
      }) {}

std::optional<Rect> TutorialTarget::FindIn(const engine::RectTransform& element) const {
    const auto onScreen = FindOnScreen();
    const engine::Camera* camera = FindCameraOf(element);
    if (!onScreen || !camera) {
        return std::nullopt;
    }
    return ConvertCorners(
        *onScreen, [&](Vector3 corner) { return element.GetTransform().ToLocal(camera->ScreenToWorld(corner)); });
}

std::array<engine::Vector2, 4> TutorialTarget::GetCorners(const Rect& bounds) const {
    const auto at = [&](float x, float y) {
        return engine::Vector2{bounds.x + x * bounds.width, bounds.y + y * bounds.height};
    };
    if (!_tiles) {
        return {at(0, 0), at(1, 0), at(1, 1), at(0, 1)};
    }
    const float alongU = float(_tiles->u) / float(_tiles->u + _tiles->v);
    return {at(alongU, 0), at(1, 1 - alongU), at(1 - alongU, 1), at(0, alongU)};
}

} // namespace vtl
