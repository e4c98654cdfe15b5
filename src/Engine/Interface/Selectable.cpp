/*
 * Keeps track of whether an element is pressed or disabled and shows it by a tint, another sprite
 * or a smaller scale. Pointer events, SetInteractable and changes of canvas groups alter the flags
 * and call Refresh, which works out the state and passes it to DoStateTransition. The squeeze runs
 * as a routine over several frames, beside whichever transition is set. Apart from that, the
 * element can find the next usable one below it.
 */
#include "Engine/Interface/Selectable.h"

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Interface/Newcomers.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/Waits.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace engine {

void Selectable::OnEnabled() {
    // Taken only while none is known, so that enabling it again doesn't replace the sprite to
    // which it returns after a press.
    if (const auto* image = _normalSprite ? nullptr : GetObject().GetComponent<UIImage>()) {
        _normalSprite = image->GetSprite();
    }
    _groupsAllowInteraction = CanvasGroup::AllowsInteraction(*this);
    Refresh(true);
}

void Selectable::OnDisabled() {
    Newcomers::Get().OnHidden(GetObject());
    _isPressed = false;
    _squeezing = {};
    // Gives the object its own scale back. Tint and sprite wait for the Refresh in OnEnabled, as
    // Refresh does nothing on an inactive element.
    SetSqueeze(1);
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
    // Letting go needs a routine only if something is still squeezed. The running one is stopped
    // first, as two would pull the scale towards different goals.
    if (_pressedScale != 1 && !instant && (isPressed || _squeeze != 1)) {
        StopRoutine(_squeezing);
        _squeezing = Squeeze(isPressed ? _pressedScale : 1);
        StartRoutine(_squeezing);
    }
}

// Holds it as long as it is pressed: a button that has just appeared may still be growing.
Routine Selectable::Squeeze(float goal) {
    constexpr float Speed = 25;
    // With a goal other than 1 this never ends by itself: it runs until the next transition stops
    // it or the element is disabled. On the way back it ends close to 1, and the last call sets 1
    // exactly.
    while (goal != 1 || std::abs(goal - _squeeze) > 0.002f) {
        // At 60 frames a second each step covers about 0.42 of the rest: towards 0.9 the squeeze
        // goes from 1 to 0.958, then 0.934. The limit of 1 keeps a long frame from passing the
        // goal.
        const float step = std::min(1.0f, Application::Get().GetTime().unscaledDelta * Speed);
        SetSqueeze(_squeeze + (goal - _squeeze) * step);
        co_yield NextFrame();
    }
    SetSqueeze(1);
}

void Selectable::SetSqueeze(float squeeze) {
    if (_squeeze == 1 && squeeze == 1) {
        return;
    }
    Transform& transform = GetTransform();
    // If the scale isn't the one last written here, something else has set it, and that becomes
    // the new scale of its own. Squeezed to 0.9 and then set to 2 from outside, it goes on at 1.8
    // instead of falling back.
    if (_squeeze == 1 || transform.GetLocalScale() != _squeezedScale) {
        _ownScale = transform.GetLocalScale();
    }
    _squeeze = squeeze;
    _squeezedScale = _ownScale * Vector3{squeeze, squeeze, 1};
    transform.SetLocalScale(_squeezedScale);
}

void Selectable::Select() {
    if (EventSystem* system = EventSystem::GetCurrent()) {
        system->SetSelectedObject(&GetObject());
    }
}

bool Selectable::IsInFront() const {
    const Canvas* canvas = GetCanvas();
    const Camera* camera = canvas ? canvas->GetCamera() : nullptr;
    const Vector2 middle = GetRectTransform().GetWorldRect().GetCenter();
    // Without a camera, world coordinates serve as those of the screen. The first hit may be
    // another object, such as a label, if its select handler is this one.
    const auto hits = EventSystem::Raycast(camera ? camera->WorldToScreen(middle).GetXY() : middle);
    return !hits.empty() && FindHandler<ISelectHandler>(hits.front().object.Get()) == &GetObject();
}

Selectable* Selectable::FindNeighbourDown() const {
    const Rect own = GetRectTransform().GetWorldRect();
    Selectable* nearest = nullptr;
    std::pair<float, float> shortest;
    for (Selectable* other : GetObject().GetManager().FindComponents<Selectable>()) {
        if (other == this || !other->IsActiveAndEnabled() || !other->IsInteractable()) {
            continue;
        }
        const Rect rect = other->GetRectTransform().GetWorldRect();
        const Vector2 way = own.GetCenter() - rect.GetCenter();
        // What lies aside counts as further away; of those in a row the one nearest to the middle.
        const float aside = std::max({rect.x - own.GetRight(), own.x - rect.GetRight(), 0.0f});
        // Compares the way down plus the gap at the side first, and the distance of the middles
        // only on a tie. One 100 below with a gap of 50 counts 150 and loses to one straight below
        // at 120. Rounding lets tiny differences in height within a row count as a tie.
        const std::pair length{std::round(way.y + aside), std::abs(way.x)};
        // IsInFront comes last because it casts a ray; it is asked only for those that would win.
        if (way.y > 0 && (!nearest || length < shortest) && other->IsInFront()) {
            nearest = other;
            shortest = length;
        }
    }
    return nearest;
}

// A finger that slides off lets go, and coming back doesn't press again without a new
// OnPointerDown.
void Selectable::OnPointerExit(PointerEvent&) {
    _isPressed = false;
    Refresh();
}
void Selectable::OnPointerDown(PointerEvent& event) {
    if (event.button == MouseButton::Left) {
        // Also noted while disabled, where GetState still answers Disabled; it shows as pressed if
        // it becomes usable under the finger.
        _isPressed = true;
        Refresh();
    }
}
void Selectable::OnPointerUp(PointerEvent&) {
    _isPressed = false;
    Refresh();
}

} // namespace engine
