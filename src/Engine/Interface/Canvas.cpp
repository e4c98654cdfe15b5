/*
 * Fits a root canvas to its camera's picture, gathers the graphics to be drawn from the hierarchy
 * and finds those under a point of the screen. A nested canvas that doesn't override the sorting
 * passes its changes to the nearest drawing canvas above. Such a change only sets a flag there;
 * CollectElements later walks the objects anew and gives each graphic the alpha, touch blocking
 * and clip of what lies above it. FindGraphics reads the same list from its end.
 */
#include "Engine/Interface/Canvas.h"

#include "Engine/Graphics/Camera.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/Graphic.h"
#include "Engine/Interface/RebuildRegistry.h"
#include "Engine/Interface/RectMask.h"
#include "Engine/Scene/SceneManager.h"

#include <algorithm>
#include <ranges>
#include <utility>

namespace engine {
namespace {

// Where the ray meets the object's plane, in the object's space.
std::optional<Vector2> MeetPlane(const Ray& ray, const Affine& place) {
    const Affine toLocal = place.GetInverse();
    const Vector3 origin = toLocal.Apply(ray.origin), direction = toLocal.Turn(ray.direction);
    // A ray parallel to the plane has no single meeting point, and the division below would be by
    // zero.
    if (direction.z == 0) {
        return std::nullopt;
    }
    // Goes along the ray until z is 0: with origin.z 10 and direction.z -2 the factor is -5, and
    // 10 - (-2 * -5) is 0.
    return (origin - direction * (origin.z / direction.z)).GetXY();
}

} // namespace

RectTransform& Canvas::GetRectTransform() const {
    return _rect ? *_rect : *(_rect = &RectTransform::GetOrAdd(GetObject()));
}

// Whatever isn't a root has a parent with a canvas, so the steps upwards never meet null.
const Canvas& Canvas::GetRoot() const {
    const Canvas* root = this;
    while (!root->IsRoot()) {
        root = root->GetRectTransform().GetParent()->GetCanvas();
    }
    return *root;
}

bool Canvas::IsRoot() const {
    const RectTransform* parent = GetRectTransform().GetParent();
    return !parent || !parent->GetCanvas();
}

Camera* Canvas::GetCamera() const {
    return GetRoot()._camera.Get();
}

Canvas* Canvas::GetDrawingCanvas() {
    Canvas* canvas = this;
    while (!canvas->IsDrawing()) {
        canvas = canvas->GetRectTransform().GetParent()->GetCanvas();
    }
    return canvas;
}

// A factor of zero or less is ignored, since FitScreen divides by it.
void Canvas::SetScaleFactor(float factor) {
    if (_scaleFactor != factor && factor > 0) {
        _scaleFactor = factor;
        FitScreen();
        MarkScaleChanged();
    }
}

void Canvas::SetMirrored(bool isMirrored) {
    if (_isMirrored != isMirrored) {
        _isMirrored = isMirrored;
        FitScreen();
        MarkScaleChanged();
    }
}

// Every element here and on the canvases below depends on it.
void Canvas::MarkScaleChanged() {
    for (Canvas* canvas : RebuildRegistry::Get().GetCanvases()) {
        if (&canvas->GetRoot() == this) {
            canvas->_scaleChanged = canvas->_elementsChanged = true;
        }
    }
}

Vector2 Canvas::GetPixelSize() const {
    return GetRectTransform().GetSize() * GetScaleFactor();
}

void Canvas::SetOverridesSorting(bool overrides) {
    if (_overridesSorting != overrides) {
        // The flag decides which canvas GetDrawingCanvas finds, so it is asked before and after
        // the change: the one that loses the elements and the one that gains them both have to
        // collect anew.
        GetDrawingCanvas()->MarkElementsChanged();
        _overridesSorting = overrides;
        GetDrawingCanvas()->MarkElementsChanged();
        if (!IsDrawing()) { // the canvas above takes over
            _elements.clear();
            _batches.clear();
        }
    }
}

void Canvas::OnPlaced() {
    GetRectTransform().SetOwnCanvas(this);
}

void Canvas::OnEnabled() {
    Renderer::OnEnabled();
    RebuildRegistry::Get().AddCanvas(*this);
    FitScreen();
    GetDrawingCanvas()->MarkElementsChanged();
}

void Canvas::OnDisabled() {
    Renderer::OnDisabled();
    RebuildRegistry::Get().RemoveCanvas(*this);
    GetDrawingCanvas()->MarkElementsChanged();
    _elements.clear();
    _batches.clear();
}

void Canvas::OnDestroyed() {
    GetRectTransform().SetOwnCanvas(nullptr);
}

void Canvas::MarkElementsChanged() {
    GetDrawingCanvas()->_elementsChanged = true;
}

void Canvas::FitScreen() {
    Camera* camera = _camera.Get();
    if (!camera || !IsRoot()) {
        return;
    }
    const Vector2 pixels = camera->GetPixelRect().GetSize();
    // A picture without height would make the scale below a division by zero; the canvas keeps its
    // last size instead.
    if (pixels.x < 1 || pixels.y < 1) {
        return;
    }
    Transform& transform = GetTransform();
    // World units for one canvas unit. With an orthographic size of 5, 1000 pixels of height and a
    // factor of 2 it is 0.02; the canvas is then 500 units high, and 500 * 0.02 gives the 10 that
    // the camera shows.
    const float scale = 2 * camera->GetOrthographicSize() / pixels.y * _scaleFactor;
    const Vector3 center = camera->GetTransform().GetPosition();
    transform.SetLocalScale({_isMirrored ? -scale : scale, scale, scale});
    GetRectTransform().SetAnchors({});
    GetRectTransform().SetPivot({0.5f, 0.5f});
    GetRectTransform().SetSizeDelta(pixels / _scaleFactor);
    transform.SetPosition({center.x, center.y, transform.GetPosition().z});
}

// Groups add to each other: two with an alpha of 0.5 leave 0.25, and one that lets touches through
// does so for everything below it.
void Canvas::Join(const CanvasGroup& group, Surroundings& surroundings) {
    surroundings.alpha *= group.GetAlpha();
    surroundings.catchesTouches = surroundings.catchesTouches && group.BlocksRaycasts();
}

// Clips form chains by index: the outermost mask gets 0 with outer -1, a mask inside it 1 with
// outer 0. The old clip has to be stored before it is replaced.
void Canvas::AddClip(const RectTransform& rect, Surroundings& surroundings) {
    _clips.push_back({&rect, surroundings.clip, {}});
    surroundings.clip = int(_clips.size()) - 1;
}

Canvas::Surroundings Canvas::GetSurroundingsInside(const SceneObject* object) {
    if (!object) {
        return {};
    }
    // The top of the hierarchy comes first, so that outer clips are listed before the inner ones
    // that point to them.
    Surroundings surroundings = GetSurroundingsInside(object->GetParent());
    if (const auto* group = object->GetComponent<CanvasGroup>(); group && group->IsActiveAndEnabled()) {
        Join(*group, surroundings);
    }
    if (const auto* mask = object->GetComponent<RectMask>(); mask && mask->IsActiveAndEnabled()) {
        AddClip(mask->GetRectTransform(), surroundings);
    }
    return surroundings;
}

void Canvas::CollectElements() {
    _elementsChanged = false;
    _elements.clear();
    _clips.clear();
    Collect(GetObject(), GetSurroundingsInside(GetObject().GetParent()));
}

// The surroundings are a copy, so what an object adds reaches its children but not its siblings.
void Canvas::Collect(SceneObject& object, Surroundings surroundings) {
    Graphic* graphic = nullptr;
    const RectMask* mask = nullptr;
    for (const auto& component : object.GetComponents()) {
        // Final classes first: they are told by one comparison.
        Component* any = component.get();
        if (!any->IsActiveAndEnabled() || dynamic_cast<RectTransform*>(any)) {
            continue;
        }
        if (const auto* group = dynamic_cast<CanvasGroup*>(any)) {
            Join(*group, surroundings);
        } else if (const auto* foundMask = dynamic_cast<RectMask*>(any)) {
            mask = foundMask;
        } else if (auto* canvas = dynamic_cast<Canvas*>(any); canvas && canvas != this && canvas->IsDrawing()) {
            // That canvas keeps its own list, this object's graphic included. It has to collect
            // again, as its surroundings come from the objects walked here.
            canvas->_elementsChanged = true;
            return;
        } else if (!graphic) {
            graphic = dynamic_cast<Graphic*>(any);
        }
    }

    if (graphic) {
        _elements.push_back(
            {.graphic = graphic, .turnedBack = graphic->FindTurnedBack(), .surroundings = surroundings});
        if (!graphic->IsMaskable()) {
            _elements.back().surroundings.clip = -1;
        }
    }
    // Added only after the object's own graphic was listed: a mask cuts its children, not the
    // graphic beside it.
    if (mask) {
        AddClip(mask->GetRectTransform(), surroundings);
    }
    for (const auto& child : object.GetChildren()) {
        if (child->IsActiveInHierarchy()) {
            Collect(*child, surroundings);
        }
    }
}

std::vector<Graphic*> Canvas::FindGraphics(Vector2 screenPoint, const Camera* worldCamera) {
    std::vector<Graphic*> found;
    const Camera* camera = IsOnScreen() ? GetCamera() : worldCamera;
    if (!camera || !IsDrawing() || !IsActiveAndEnabled()) {
        return found;
    }
    // Touches have to meet the hierarchy as it is now. New clips have an empty world rectangle
    // until UpdateClips has run.
    if (_elementsChanged) {
        CollectElements();
        UpdateClips();
        _elementsChanged = true; // the meshes still have to follow
    }
    const Ray ray = camera->GetRay(screenPoint);
    const auto onCanvas = MeetPlane(ray, GetTransform().GetWorld());
    const Vector2 world = onCanvas ? GetTransform().ToWorld(*onCanvas).GetXY() : Vector2();
    // What is drawn last lies on top, so going backwards puts the topmost first.
    for (const Element& element : _elements | std::views::reverse) {
        const int clip = element.surroundings.clip;
        if (!element.graphic->IsRaycastTarget() || !element.surroundings.catchesTouches ||
            (clip >= 0 && !_clips[std::size_t(clip)].world.Contains(world))) {
            continue;
        }
        // Each graphic is met in its own plane, which needn't be that of the canvas.
        const auto local = MeetPlane(ray, element.GetPlace());
        if (local && element.graphic->Contains(*local)) {
            found.push_back(element.graphic);
        }
    }
    return found;
}

} // namespace engine
