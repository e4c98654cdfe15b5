#include "Engine/Interface/Selectable.h"

#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/Waits.h"

#include <algorithm>
#include <utility>

namespace engine {

void Selectable::OnEnabled() {
    if (const auto* image = _normalSprite ? nullptr : GetObject().GetComponent<UIImage>()) {
        _normalSprite = image->GetSprite();
    }
    _groupsAllowInteraction = CanvasGroup::AllowsInteraction(*this);
    Refresh(true);
}

void Selectable::OnDisabled() {
    _isPressed = false;
    _squeeze = {};
    if (const auto scale = std::exchange(_normalScale, std::nullopt)) {
        GetTransform().SetLocalScale(*scale);
    }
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
    return _isPressed ? SelectionState::Pressed : SelectionState::Normal;
}

void Selectable::Refresh(bool instant) {
    if (IsActiveAndEnabled()) {
        DoStateTransition(GetState(), instant);
    }
}

void Selectable::DoStateTransition(SelectionState state, bool instant) {
    const bool tints = _transition == SelectableTransition::Tint;
    const bool swapsSprites = _transition == SelectableTransition::SpriteSwap;
    if (auto* graphic = tints ? GetObject().GetComponent<Graphic>() : nullptr) {
        constexpr Color PressedTint{0.85f, 0.85f, 0.85f, 1}, DisabledTint{0.75f, 0.75f, 0.75f, 0.7f};
        graphic->SetTint(state == SelectionState::Pressed    ? PressedTint
                         : state == SelectionState::Disabled ? DisabledTint
                                                             : Color::White);
    }
    if (auto* image = swapsSprites ? GetObject().GetComponent<UIImage>() : nullptr) {
        image->SetSprite(state == SelectionState::Pressed ? _pressedSprite : _normalSprite);
    }
    const bool isPressed = state == SelectionState::Pressed;
    if (_pressedScale != 1 && !instant && (isPressed || _normalScale)) {
        if (!_normalScale) { // many buttons grow from nothing when they appear
            _normalScale = GetTransform().GetLocalScale();
        }
        StopRoutine(_squeeze);
        _squeeze = Squeeze(isPressed ? _pressedScale : 1);
        StartRoutine(_squeeze);
    }
}

Routine Selectable::Squeeze(float share) {
    constexpr float Speed = 25;
    Transform& transform = GetTransform();
    const Vector3 goal = *_normalScale * Vector3{share, share, 1};
    while (std::abs(goal.x - transform.GetLocalScale().x) > 0.002f) {
        const Vector3 now = transform.GetLocalScale();
        const float step = std::min(1.0f, Application::Get().GetTime().unscaledDelta * Speed);
        transform.SetLocalScale(now + (goal - now) * step);
        co_yield NextFrame();
    }
    transform.SetLocalScale(goal);
    if (share == 1) {
        _normalScale.reset();
    }
}

void Selectable::Select() {
    if (EventSystem* system = EventSystem::GetCurrent()) {
        system->SetSelectedObject(&GetObject());
    }
}

Selectable* Selectable::FindNeighbourDown() const {
    const Vector2 place = GetRectTransform().GetWorldRect().GetCenter();
    Selectable* nearest = nullptr;
    float shortest = 0;
    for (Selectable* other : GetObject().GetManager().FindComponents<Selectable>()) {
        if (other == this || !other->IsActiveAndEnabled() || !other->IsInteractable()) {
            continue;
        }
        const Vector2 way = other->GetRectTransform().GetWorldRect().GetCenter() - place;
        // What lies aside counts as further away.
        const float length = way.y < 0 ? way.GetLength() * way.GetLength() / -way.y : 0;
        if (way.y < 0 && (!nearest || length < shortest)) {
            nearest = other;
            shortest = length;
        }
    }
    return nearest;
}

void Selectable::OnPointerExit(PointerEvent&) {
    _isPressed = false;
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

} // namespace engine
