#pragma once

#include "Engine/Interface/InterfaceElement.h"
#include "Engine/Interface/PointerEvents.h"
#include "Engine/Interface/RebuildRegistry.h"

namespace engine {

class Scrollbar;

ENUM(MovementType, Elastic, Clamped)

// Lets the player move a content behind a viewport, with a swing after it was let go and edges that give way. Fills in
// `content` and `viewport` with the objects of these names; without a viewport its own rectangle is one.
class ScrollRect : public InterfaceElement,
                   public IRebuildElement,
                   public IPotentialDragHandler,
                   public IBeginDragHandler,
                   public IDragHandler,
                   public IEndDragHandler,
                   public IScrollHandler {
public:
    void VisitFields(FieldBinder& binder) override;

    RectTransform& GetContent() const { return *_content; }
    RectTransform& GetViewport() const { return _viewport ? *_viewport : GetRectTransform(); }
    void SetContent(RectTransform& content) { _content = &content; }
    bool IsHorizontal() const { return _horizontal; }
    bool IsVertical() const { return _vertical; }
    void SetHorizontal(bool scrolls) { _horizontal = scrolls; }
    void SetVertical(bool scrolls) { _vertical = scrolls; }
    Scrollbar* GetHorizontalScrollbar() const { return _horizontalScrollbar.Get(); }
    Scrollbar* GetVerticalScrollbar() const { return _verticalScrollbar.Get(); }
    void SetMovementType(MovementType type) { _movementType = type; }
    void SetVelocity(Vector2 velocity) { _velocity = velocity; }

    // From 0 to 1 on each axis; 1 is the right end and the top.
    Vector2 GetNormalizedPosition() const;
    void SetNormalizedPosition(Vector2 position);
    float GetNormalizedPosition(Axis axis) const;
    virtual void SetNormalizedPosition(Axis axis, float position);
    Event<Vector2> ValueChangedEvent; // with the normalized position

    void Rebuild(RebuildStage stage) override;
    void OnRectResized() override;
    void OnPotentialDrag(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    void OnScroll(PointerEvent& event) override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateUpdate() override;

    // Every move of the content by the player, its swing or its edges goes through here.
    virtual void SetContentPosition(Vector2 position);
    // Sizes are known once a layout pass is over.
    void EnsureLayoutHasRebuilt();

private:
    Rect GetContentBounds() const;
    Vector2 GetOvershoot(Vector2 move = {}) const;
    bool Scrolls(Axis axis) const { return axis == Axis::Horizontal ? _horizontal : _vertical; }
    void TakeHold(const PointerEvent& event);
    void MoveOn(Axis axis, float overshoot, float deltaTime, Vector2& position);
    void UpdateScrollbars();
    void OnHorizontalScrollbarChanged(float value) { SetNormalizedPosition(Axis::Horizontal, value); }
    void OnVerticalScrollbarChanged(float value) { SetNormalizedPosition(Axis::Vertical, value); }

    Ref<RectTransform> _content;
    OptionalRef<RectTransform> _viewport;
    OptionalRef<Scrollbar> _horizontalScrollbar, _verticalScrollbar;
    bool _horizontal = true;
    bool _vertical = true;
    MovementType _movementType = MovementType::Elastic;

    bool _hasRebuiltLayout = false;
    bool _isDragging = false;
    std::int64_t _draggingPointer = 0; // of several fingers the one that came last
    Vector2 _dragStart;
    Vector2 _contentStart;
    Vector2 _velocity;
    Vector2 _lastPosition;
    Rect _lastContent;
    Vector2 _lastViewport;
};

} // namespace engine
