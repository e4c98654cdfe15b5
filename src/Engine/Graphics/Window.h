#pragma once

#include "Engine/Base/Math.h"
#include "Engine/Base/Subscriber.h"
#include "Engine/Graphics/GraphicsDevice.h"

#include <memory>
#include <string>

union SDL_Event;
struct SDL_KeyboardEvent;
struct SDL_Window;
struct SDL_WindowEvent;

namespace engine {

class Application;
class Input;

struct WindowSettings {
    std::string title;
    int width = 1280;
    int height = 720;
    bool isOffscreen = false; // needs no display, and draws as it would with one
    // What notches and rounded corners take from each edge, in pixels.
    float left = 0, bottom = 0, right = 0, top = 0;
};

// The program's window: the screen that is drawn on, and the source of touches, keys and the events of the system. It
// keeps the screen in the device's facts up to date. One that is smaller than its settings say, because the desktop has
// no room or the player wants it so, is the same device in little. A service of the application.
class Window : public Subscriber {
public:
    // An Error if the system gives no window.
    Window(Application& application, Input& input, const WindowSettings& settings);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    // Draws in this window, which must outlive it.
    std::unique_ptr<GraphicsDevice> CreateDevice();
    // Hands on what happened since the last call. To be called before each frame, also while the game is paused.
    void HandleEvents();

private:
    void HandleEvent(const SDL_Event& event);
    void HandleWindowEvent(const SDL_WindowEvent& event);
    void HandleInput(const SDL_Event& event);
    void HandleKey(const SDL_KeyboardEvent& event);
    void HandleFinger(const SDL_Event& event);
    void HandleMouseButton(const SDL_Event& event);
    void OnKeyboardWanted(bool wanted);
    void DescribeScreen();
    Vector2 ToScreen(float shareFromLeft, float shareFromTop) const;
    Vector2 ToScreen(int x, int y) const; // in the window's own units

    Application& _application;
    Input& _input;
    WindowSettings _settings;
    SDL_Window* _window = nullptr;
    void* _context = nullptr;
    float _scale = 1; // of what the settings say
    bool _hasNewContext = false;
};

} // namespace engine
