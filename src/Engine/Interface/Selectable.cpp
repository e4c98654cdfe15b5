#include "Engine/Interface/Selectable.h"

#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/Waits.h"

#include <algorithm>

namespace engine {

Graphic* Selectable::GetTargetGraphic() const {
    return _targetGraphic ? _targetGraphic.Get() : GetObject().GetComponent<Graphic>();
}

void Selectable::OnEnabled() {
    const auto* image = dynamic_cast<UIImage*>(GetTargetGraphic());
    if (image && !_normalSprite) {
        _normalSprite = image->GetSprite();
    }
    _groupsAllowInteraction = CanvasGroup::AllowsInteraction(*this);
    Refresh(true);
}

void Selectable::OnDisabled() {
    _isHovered = _isPressed = _isSelected = false;
    _squeeze = {};
    GetTransform().SetLocalScale(_pressedScale == 1 ? GetTransform().GetLocalScale() : Vector3{1, 1, 1});
}

void Selectable::SetInteractable(bool interactable) {
    if (_isInteractable != interactable) {
        _isInteractable = interactable;
        Refresh();
    }
}

void Selectable::OnCanvasGroupChanged() {
    const bool allowed = CanvasGroup::AllowsInteraction(*this);
    if (_groupsAllowInteraction != allowed) {
        _groupsAllowInteraction = allowed;
        Refresh();
    }
}

SelectionState Selectable::GetState() const {
    if (!IsInteractable()) {
        return SelectionState::Disabled;
    }
    if (_isPressed) {
        return SelectionState::Pressed;
    }
    if (_isSelected) {
        return SelectionState::Selected;
    }
    return _isHovered ? SelectionState::Highlighted : SelectionState::Normal;
}

void Selectable::Refresh(bool instant) {
    if (IsActiveAndEnabled()) {
        DoStateTransition(GetState(), instant);
    }
}

void Selectable::DoStateTransition(SelectionState state, bool instant) {
    Graphic* graphic = GetTargetGraphic();
    if (graphic && _transition == SelectableTransition::Tint) {
        graphic->SetTint(GetTint(state));
    }
    auto* image = dynamic_cast<UIImage*>(graphic);
    if (image && _transition == SelectableTransition::SpriteSwap) {
        image->SetSprite(GetSprite(state));
    }
    if (_pressedScale != 1 && !instant) {
        StopRoutine(_squeeze);
        _squeeze = Squeeze(state == SelectionState::Pressed ? _pressedScale : 1);
        StartRoutine(_squeeze);
    }
}

Color Selectable::GetTint(SelectionState state) const {
    switch (state) {
    case SelectionState::Highlighted:
        return _highlightedColor;
    case SelectionState::Pressed:
        return _pressedColor;
    case SelectionState::Selected:
        return _selectedColor;
    case SelectionState::Disabled:
        return _disabledColor;
    case SelectionState::Normal:
        break;
    }
    return Color::White;
}

std::shared_ptr<const Sprite> Selectable::GetSprite(SelectionState state) const {
    const auto& sprite = state == SelectionState::Highlighted ? _highlightedSprite
                         : state == SelectionState::Pressed   ? _pressedSprite
                         : state == SelectionState::Selected  ? _selectedSprite
                         : state == SelectionState::Disabled  ? _disabledSprite
                                                              : _normalSprite;
    return sprite ? sprite : _normalSprite;
}

Routine Selectable::Squeeze(float scale) {
    constexpr float Speed = 25;
    Transform& transform = GetTransform();
    for (float now = transform.GetLocalScale().x; std::abs(now - scale) > 0.002f; now = transform.GetLocalScale().x) {
        const float share = std::min(1.0f, Application::Get().GetTime().unscaledDelta * Speed);
        const float next = now + (scale - now) * share;
        transform.SetLocalScale({next, next, 1});
        co_yield NextFrame();
    }
    transform.SetLocalScale({scale, scale, 1});
}

void Selectable::Select() {
    if (EventSystem* system = EventSystem::GetCurrent()) {
        system->SetSelectedObject(&GetObject());
    }
}

Selectable* Selectable::FindNeighbour(Vector2 direction) const {
    const Vector2 place = GetRectTransform().GetWorldRect().GetCenter();
    Selectable* nearest = nullptr;
    float shortest = 0;
    for (Selectable* other : GetObject().GetManager().FindComponents<Selectable>()) {
        if (other == this || !other->IsActiveAndEnabled() || !other->IsInteractable()) {
            continue;
        }
        const Vector2 way = other->GetRectTransform().GetWorldRect().GetCenter() - place;
        const float ahead = way.x * direction.x + way.y * direction.y;
        // What lies aside counts as further away.
        const float length = ahead > 0 ? way.GetLength() * way.GetLength() / ahead : 0;
        if (ahead > 0 && (!nearest || length < shortest)) {
            nearest = other;
            shortest = length;
        }
    }
    return nearest;
}

void Selectable::OnPointerEnter(PointerEvent&) {
    _isHovered = true;
    Refresh();
}
void Selectable::OnPointerExit(PointerEvent&) {
    _isHovered = _isPressed = false;
    Refresh();
}
void Selectable::OnPointerDown(PointerEvent& event) {
    if (event.button == MouseButton::Left) {
        _isPressed = true;
        Refresh();
    }
}
void Selectable::OnPointerUp(PointerEvent&) {
    _isPressed = false;
    Refresh();
}
void Selectable::OnSelect() {
    _isSelected = true;
    Refresh();
}
void Selectable::OnDeselect() {
    _isSelected = false;
    Refresh();
}

} // namespace engine
