/*
 * Works out an element's rectangle from that of its parent, its anchors, pivot and size delta, and
 * keeps it up to date down the tree. The anchored position has no field of its own: it is the
 * transform's local position less _reference, the point in the parent that the anchors and pivot
 * select. Setters change one value and call Refresh, which recalculates _reference and _rect and,
 * if _rect changed, goes on to the children and then tells the interface elements. The link to the
 * parent is cached, and kept right by OnPlaced and OnDestroyed.
 */
#include "Engine/Interface/RectTransform.h"

#include "Engine/Base/Rects.h"
#include "Engine/Base/Text.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/InterfaceElement.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>

namespace engine {
namespace {

constexpr Vector2 Between(Vector2 a, Vector2 b, Vector2 share) {
    return a + (b - a) * share;
}

} // namespace

void ReadField(const FieldSource& source, Anchors& field) {
    if (source.GetText().find(',') != std::string_view::npos) {
        // Only carries the four numbers: its width and height are the upper anchor here, not a
        // size.
        Rect numbers;
        ReadField(source, numbers);
        field = {{numbers.x, numbers.y}, {numbers.width, numbers.height}};
        return;
    }
    std::optional<float> x, y;
    bool stretches = false;
    for (const auto word : Split(Trim(source.GetText()), ' ')) {
        if (word == "left" || word == "center" || word == "right") {
            x = word == "left" ? 0 : word == "center" ? 0.5f : 1;
        } else if (word == "bottom" || word == "middle" || word == "top") {
            y = word == "bottom" ? 0 : word == "middle" ? 0.5f : 1;
        } else if (word == "stretch") {
            stretches = true;
        } else {
            FailField(source, "four numbers or words such as 'top left' or 'bottom stretch'");
        }
    }
    // An axis that no word names is centred, or spans the parent with 'stretch'. 'top left' gives
    // (0, 1) for both corners, 'bottom stretch' gives (0, 0) and (1, 0).
    field.min = {x.value_or(stretches ? 0 : 0.5f), y.value_or(stretches ? 0 : 0.5f)};
    field.max = {x.value_or(stretches ? 1 : 0.5f), y.value_or(stretches ? 1 : 0.5f)};
}

void RectTransform::VisitFields(FieldBinder& binder) {
    Component::VisitFields(binder);
    // Optional, to tell a field that is absent from one that is zero.
    std::optional<Vector2> pivot, position, size;
    std::optional<RectOffset> margin;
    BIND_FIELDS(binder, _anchors, pivot, position, size, margin);

    const Vector2 span = _anchors.max - _anchors.min;
    // By default the pivot lies amid the anchors: an element anchored at the top right hangs by
    // its own top right corner.
    _pivot = pivot.value_or(Between(_anchors.min, _anchors.max, {0.5f, 0.5f}));
    const Vector2 given = size.value_or(Vector2{100, 100});
    // A stretched axis ignores the given size and fills its span of the parent.
    _sizeDelta = {span.x > 0 ? 0 : given.x, span.y > 0 ? 0 : given.y};
    SetAnchoredPosition(position.value_or(Vector2()));
    // Margins count only on stretched axes. The right and top ones are negated because offsets
    // point away from the upper anchor: 20 left and 30 right in a fully spanned parent of 800 give
    // a size delta of -50, so a width of 750.
    if (margin && span.x > 0) {
        SetOffsetMin({float(margin->left), GetOffsetMin().y});
        SetOffsetMax({-float(margin->right), GetOffsetMax().y});
    }
    if (margin && span.y > 0) {
        SetOffsetMin({GetOffsetMin().x, float(margin->bottom)});
        SetOffsetMax({GetOffsetMax().x, -float(margin->top)});
    }
    // Anchors, pivot and size delta were set above without their setters, and the calls since then
    // refresh only if they change the size delta.
    Refresh();
}

RectTransform& RectTransform::GetOrAdd(SceneObject& object) {
    auto* rect = object.GetComponent<RectTransform>();
    return rect ? *rect : object.AddComponent<RectTransform>();
}

void RectTransform::SetAnchors(Anchors anchors) {
    if (_anchors != anchors) {
        _anchors = anchors;
        Refresh();
    }
}

void RectTransform::SetPivot(Vector2 pivot) {
    if (_pivot != pivot) {
        _pivot = pivot;
        Refresh();
    }
}

// The transform holds the place, so that whoever moves it moves the element.
Vector2 RectTransform::GetAnchoredPosition() const {
    return GetTransform().GetLocalPosition().GetXY() - _reference;
}

void RectTransform::SetAnchoredPosition(Vector2 position) {
    Transform& transform = GetTransform();
    transform.SetLocalPosition({position + _reference, transform.GetLocalPosition().z});
}

void RectTransform::SetSizeDelta(Vector2 delta) {
    if (_sizeDelta != delta) {
        _sizeDelta = delta;
        Refresh();
    }
}

Vector2 RectTransform::GetOffsetMin() const {
    return GetAnchoredPosition() - _sizeDelta * _pivot;
}
Vector2 RectTransform::GetOffsetMax() const {
    return GetAnchoredPosition() + _sizeDelta * (Vector2{1, 1} - _pivot);
}

// Moves the lower left corner and leaves the upper right where it is. With a centred pivot and a
// size delta of 100 at position 0, the offsets are -50 and 50; setting the lower to -30 moves the
// position to 10 and shrinks the delta to 80, which gives -30 and still 50.
void RectTransform::SetOffsetMin(Vector2 offset) {
    const Vector2 change = offset - GetOffsetMin();
    SetAnchoredPosition(GetAnchoredPosition() + change * (Vector2{1, 1} - _pivot));
    SetSizeDelta(_sizeDelta - change);
}
// The mirror image: the lower left corner stays, so the position moves by the pivot's share of the
// change.
void RectTransform::SetOffsetMax(Vector2 offset) {
    const Vector2 change = offset - GetOffsetMax();
    SetAnchoredPosition(GetAnchoredPosition() + change * _pivot);
    SetSizeDelta(_sizeDelta + change);
}

void RectTransform::SetSize(Vector2 size) {
    // The anchors already contribute their share of the parent: for 500 in a parent of 800 spanned
    // by half, the delta is 100.
    SetSizeDelta(size - GetParentSize() * (_anchors.max - _anchors.min));
}
void RectTransform::SetSize(Axis axis, float size) {
    Vector2 both = GetSize();
    At(both, axis) = size;
    SetSize(both);
}

std::array<Vector3, 4> RectTransform::GetWorldCorners() const {
    const Affine& world = GetTransform().GetWorld();
    // Lower left, upper left, upper right, lower right.
    return {world.Apply({_rect.x, _rect.y}), world.Apply({_rect.x, _rect.GetTop()}),
            world.Apply({_rect.GetRight(), _rect.GetTop()}), world.Apply({_rect.GetRight(), _rect.y})};
}

Rect RectTransform::GetWorldRect() const {
    return GetRectAround(GetWorldCorners());
}

// The nearest canvas, on this object or above; null if there is none.
Canvas* RectTransform::GetCanvas() const {
    const RectTransform* rect = this;
    while (rect && !rect->_ownCanvas) {
        rect = rect->_parent;
    }
    return rect ? rect->_ownCanvas : nullptr;
}

void RectTransform::OnPlaced() {
    const SceneObject* above = GetObject().GetParent();
    _parent = above ? above->GetComponent<RectTransform>() : nullptr;
    // The children may have been placed before this component existed, and then have no link to it
    // yet.
    for (const auto& child : GetObject().GetChildren()) {
        if (auto* rect = child->GetComponent<RectTransform>()) {
            rect->_parent = this;
        }
    }
    Refresh();
}

void RectTransform::OnChildrenChanged() {
    if (Canvas* canvas = GetCanvas()) {
        canvas->MarkElementsChanged();
    }
}

void RectTransform::OnDestroyed() {
    // The children's plain pointers would otherwise outlive this component.
    for (const auto& child : GetObject().GetChildren()) {
        if (auto* rect = child->GetComponent<RectTransform>()) {
            rect->_parent = nullptr;
        }
    }
}

void RectTransform::Refresh() {
    const Rect parent = _parent ? _parent->_rect : Rect();
    // Read before _reference changes and written back after it: the anchored position stays the
    // same, and the transform moves along with the parent's anchor point.
    const Vector2 position = GetAnchoredPosition();
    _reference = Vector2{parent.x, parent.y} + parent.GetSize() * Between(_anchors.min, _anchors.max, _pivot);
    SetAnchoredPosition(position);

    const Vector2 size = parent.GetSize() * (_anchors.max - _anchors.min) + _sizeDelta;
    // The origin is the pivot: a width of 200 with a pivot of 0.25 reaches from -50 to 150.
    const Rect old = std::exchange(_rect, {-size.x * _pivot.x, -size.y * _pivot.y, size.x, size.y});
    // Children depend on this rectangle alone, so the refresh can end here. A mere move reaches
    // them through the transform.
    if (_rect == old) {
        return;
    }
    for (const auto& child : GetObject().GetChildren()) {
        if (auto* rect = child->GetComponent<RectTransform>()) {
            rect->Refresh();
        }
    }
    // Comes after the children, so whoever is told finds the rectangles below already up to date.
    NotifyResized();
}

void RectTransform::NotifyResized() {
    for (const auto& component : GetObject().GetComponents()) {
        if (auto* element = dynamic_cast<InterfaceElement*>(component.get())) {
            element->OnRectResized();
        }
    }
}

} // namespace engine
