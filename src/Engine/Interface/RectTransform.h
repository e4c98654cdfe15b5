#pragma once

#include "Engine/Interface/Geometry.h"
#include "Engine/Scene/Component.h"

#include <array>
#include <optional>

namespace engine {

class Canvas;

// Between which shares of the parent's rectangle an element is stretched.
struct Anchors {
    Vector2 min{0.5f, 0.5f}, max{0.5f, 0.5f};

    constexpr bool operator==(const Anchors&) const = default;
};

// Words such as "top", "bottom left", "stretch" or "top stretch" (the width of the parent at its top), or the four
// numbers "min x, min y, max x, max y".
void ReadField(const FieldSource& source, Anchors& field);

// The rectangle of an interface element. It follows its parent's rectangle at once, also on inactive objects. In a
// template:
//
//     <RectTransform anchors="top left" position="20, -20" size="200, 60"/>
//     <RectTransform anchors="stretch" margin="10, 10, 0, 0"/>
//
// Without `pivot` the element holds on to its parent where it is anchored. `size` counts where it isn't
// stretched, `margin` (the distances to the parent's edges) where it is.
class RectTransform final : public Component {
public:
    // The object's own, added if it has none.
    static RectTransform& GetOrAdd(SceneObject& object);

    const Anchors& GetAnchors() const { return _anchors; }
    void SetAnchors(Anchors anchors);
    Vector2 GetAnchorMin() const { return _anchors.min; }
    Vector2 GetAnchorMax() const { return _anchors.max; }
    void SetAnchorMin(Vector2 min) { SetAnchors({min, _anchors.max}); }
    void SetAnchorMax(Vector2 max) { SetAnchors({_anchors.min, max}); }

    Vector2 GetPivot() const { return _pivot; }
    void SetPivot(Vector2 pivot);

    // The pivot's place as seen from the anchors.
    Vector2 GetAnchoredPosition() const;
    void SetAnchoredPosition(Vector2 position);

    // What the rectangle has beyond the space between its anchors: its size where they meet.
    Vector2 GetSizeDelta() const { return _sizeDelta; }
    void SetSizeDelta(Vector2 delta);

    // From the lower left anchor to the lower left corner, and the same at the upper right.
    Vector2 GetOffsetMin() const;
    Vector2 GetOffsetMax() const;
    void SetOffsetMin(Vector2 offset);
    void SetOffsetMax(Vector2 offset);

    // In the object's own space, where the pivot lies at (0, 0).
    const Rect& GetRect() const { return _rect; }
    Vector2 GetSize() const { return _rect.GetSize(); }
    // Keeps the anchors and gives the element this size.
    void SetSize(Axis axis, float size);
    void SetSize(Vector2 size);

    // Lower left, upper left, upper right, lower right.
    std::array<Vector3, 4> GetWorldCorners() const;
    Rect GetWorldRect() const; // around the corners

    RectTransform* GetParent() const { return _parent; }
    // The canvas that the element is shown on, or null.
    Canvas* GetCanvas() const;
    void SetOwnCanvas(Canvas* canvas) { _ownCanvas = canvas; }

    void VisitFields(FieldBinder& binder) override;

protected:
    void OnPlaced() override;
    void OnChildrenChanged() override;
    void OnDestroyed() override;

private:
    Vector2 GetParentSize() const { return _parent ? _parent->GetSize() : Vector2(); }
    void Refresh();
    void NotifyResized();

    Anchors _anchors;
    Vector2 _pivot{0.5f, 0.5f};
    Vector2 _sizeDelta{100, 100};
    Rect _rect;
    Vector2 _reference; // where the anchors put the pivot, in the parent's space
    RectTransform* _parent = nullptr;
    Canvas* _ownCanvas = nullptr;
};

} // namespace engine
