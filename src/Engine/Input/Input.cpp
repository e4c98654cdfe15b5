/*
 * Puts whatever is fed into a queue of functions and plays them back at the start of the frame's
 * input phase, so that the game reads one settled state. Each function says whether it fitted into
 * this frame. The first that didn't stays at the front and holds back those behind it, which keeps
 * the order of events. A pause empties the queue and lets go of what is down.
 */
#include "Engine/Input/Input.h"

#include "Engine/Scene/Application.h"

#include <algorithm>

namespace engine {
namespace {

// Rests on the order of Key: Delete, Home, End and the arrows lie between Backspace and Down,
// while Enter and Space come before and don't repeat.
bool Repeats(Key key) {
    return key == Key::Tab || (key >= Key::Backspace && key <= Key::Down);
}

} // namespace

Input::Input(Application& application) {
    application.GetPhaseEvent(FramePhase::Input).Subscribe(this, &Input::BeginFrame);
    application.PausedEvent.Subscribe(this, [this](bool isPaused) {
        if (isPaused) {
            LetGo();
        }
    });
}

// What is down when the game goes to the background: the system may lift it, which would be a tap, or say nothing more.
void Input::LetGo() {
    _changes.clear();
    _buttons.held.clear();
    _keys.held.clear();
    // Has to come after the queue is cleared, or the cancellations would be lost with it. They
    // take effect in the next BeginFrame.
    for (const Touch& touch : _touches) {
        if (touch.phase < TouchPhase::Ended) {
            FeedTouch(touch.id, TouchPhase::Canceled, touch.position);
        }
    }
}

template <class T>
void Input::Switches<T>::BeginFrame() {
    wentDown.clear();
    wentUp.clear();
}

// Pressed and released between two frames, a key goes down in the first; its release gets false
// and waits until BeginFrame has emptied wentDown. Releasing what isn't held counts as done, or it
// would block the queue.
template <class T>
bool Input::Switches<T>::Apply(T which, bool isDown) {
    if (isDown ? wentUp.contains(which) : wentDown.contains(which)) {
        return false;
    }
    if (isDown) {
        held.insert(which);
        wentDown.insert(which);
    } else if (held.erase(which)) {
        wentUp.insert(which);
    }
    return true;
}

void Input::FeedTouch(std::int64_t finger, TouchPhase phase, Vector2 position) {
    _changes.push_back([this, touch = Touch{finger, phase, position}] { return ApplyTouch(touch); });
}

void Input::FeedMousePosition(Vector2 position) {
    _changes.push_back([this, position] {
        // A button that changed did so at the old place.
        if (!_buttons.wentDown.empty() || !_buttons.wentUp.empty()) {
            return _mousePosition == position;
        }
        _mousePosition = position;
        return true;
    });
}

void Input::FeedMouseButton(MouseButton button, bool isDown) {
    _changes.push_back([this, button, isDown] { return _buttons.Apply(button, isDown); });
}

void Input::FeedWheel(Vector2 notches) {
    _changes.push_back([this, notches] {
        _wheel += notches;
        return true;
    });
}

void Input::FeedKey(Key key, bool isDown) {
    _changes.push_back([this, key, isDown] {
        // A further press of a held letter leaves the queue without effect; a held Backspace
        // enters wentDown again.
        const bool isIdle = isDown && IsHeld(key) && !Repeats(key);
        return isIdle || _keys.Apply(key, isDown);
    });
}

void Input::FeedText(std::string text) {
    _changes.push_back([this, text = std::move(text)] {
        _typedText += text;
        return true;
    });
}

bool Input::HasNewTouch() const {
    return WentDown(MouseButton::Left) ||
           std::ranges::find(_touches, TouchPhase::Began, &Touch::phase) != _touches.end();
}

bool Input::IsModifierHeld() const {
    return std::ranges::any_of(_keys.held, [](Key key) { return key >= Key::LeftShift; });
}

void Input::SetKeyboardWanted(bool wanted) {
    if (_isKeyboardWanted != wanted) {
        _isKeyboardWanted = wanted;
        KeyboardWantedEvent.Raise(wanted);
    }
}

void Input::BeginFrame() {
    _buttons.BeginFrame();
    _keys.BeginFrame();
    _wheel = {};
    _typedText.clear();
    std::erase_if(_touches, [](const Touch& touch) { return touch.phase >= TouchPhase::Ended; });
    for (Touch& touch : _touches) {
        touch.phase = TouchPhase::Stationary;
        touch.delta = {};
    }
    while (!_changes.empty() && _changes.front()()) {
        _changes.pop_front();
    }
}

bool Input::ApplyTouch(const Touch& change) {
    const auto found = std::ranges::find(_touches, change.id, &Touch::id);
    if (found == _touches.end()) {
        if (change.phase == TouchPhase::Began) {
            _touches.push_back(change);
        }
        return true;
    }
    // Began and Ended have to be seen for a frame before they are overwritten. Moves add up: from
    // x 10 to 15 and on to 18, delta becomes 8.
    if (found->phase != TouchPhase::Stationary && found->phase != TouchPhase::Moved) {
        return false;
    }
    found->delta += change.position - found->position;
    found->position = change.position;
    found->phase = change.phase;
    return true;
}

} // namespace engine
