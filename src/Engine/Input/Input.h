#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Event.h"
#include "Engine/Base/Math.h"
#include "Engine/Base/Subscriber.h"

#include <deque>
#include <functional>
#include <set>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Application;

// The phone's back button is Escape.
ENUM(Key, None, Escape, Tab, Enter, Space, Backspace, Delete, Home, End, Left, Right, Up, Down, A, B, C, D, E, F, G, H,
     I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z, LeftShift, RightShift, LeftControl, RightControl, LeftAlt,
     RightAlt, LeftMeta, RightMeta, AltGr)

ENUM(MouseButton, Left, Right, Middle)
ENUM(TouchPhase, Began, Moved, Stationary, Ended, Canceled)

// A finger on the screen. It is listed for one more frame after it left.
struct Touch {
    std::int64_t id = 0;
    TouchPhase phase = TouchPhase::Began;
    Vector2 position; // in pixels from the lower left corner of the screen
    Vector2 delta;    // since the frame before
};

// What the player does with fingers, mouse and keys. The window or a test's script feeds it at any time; the game sees
// it from the next frame on, and nothing changes within a frame. Whoever goes down and up at once is seen down in one
// frame and up in the next.
//
// A service of the application.
class Input : public Subscriber {
public:
    explicit Input(Application& application);

    // Fed from outside. A touch is either a finger or a mouse button, never both.
    void FeedTouch(std::int64_t finger, TouchPhase phase, Vector2 position);
    void FeedMousePosition(Vector2 position);
    void FeedMouseButton(MouseButton button, bool isDown);
    void FeedWheel(Vector2 notches); // y is positive away from the player
    void FeedKey(Key key, bool isDown);
    void FeedText(std::string text); // typed or pasted

    std::span<const Touch> GetTouches() const { return _touches; }
    bool HasNewTouch() const; // a finger or the left button went down in this frame

    Vector2 GetMousePosition() const { return _mousePosition; }
    bool IsHeld(MouseButton button) const { return _buttons.held.contains(button); }
    bool WentDown(MouseButton button) const { return _buttons.wentDown.contains(button); }
    bool WentUp(MouseButton button) const { return _buttons.wentUp.contains(button); }
    Vector2 GetWheel() const { return _wheel; } // in this frame

    bool IsHeld(Key key) const { return _keys.held.contains(key); }
    // In this frame. Keys that write or lead through a form go down again and again while they are held.
    bool WentDown(Key key) const { return _keys.wentDown.contains(key); }
    bool IsModifierHeld() const;
    const std::string& GetTypedText() const { return _typedText; } // in this frame

    // A text field asks for the screen's keyboard; the window listens.
    void SetKeyboardWanted(bool wanted);
    Event<bool> KeyboardWantedEvent;

private:
    template <class T>
    struct Switches {
        std::set<T> held, wentDown, wentUp;

        void BeginFrame();
        bool Apply(T which, bool isDown); // false if it has to wait for the next frame
    };
    // Says whether it could be applied in this frame.
    using Change = std::function<bool()>;

    void BeginFrame();
    void LetGo();
    bool ApplyTouch(const Touch& change);

    std::deque<Change> _changes;
    std::vector<Touch> _touches;
    Vector2 _mousePosition;
    Vector2 _wheel;
    Switches<MouseButton> _buttons;
    Switches<Key> _keys;
    std::string _typedText;
    bool _isKeyboardWanted = false;
};

} // namespace engine
