/*
 * Opens an SDL window with an OpenGL ES context and passes on what SDL reports. HandleEvents
 * empties SDL's queue; HandleEvent tells the application about its life cycle and leaves the rest
 * to the handlers for windows and input. Pointer positions go through ToScreen, which relies on
 * the screen size that DescribeScreen put into the device's facts. The device from CreateDevice
 * calls back into this window, so it must not be used after the window is gone.
 */
#include "Engine/Graphics/Window.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Text.h"
#include "Engine/Graphics/GlDevice.h"
#include "Engine/Input/Input.h"
#include "Engine/Platform/Device.h"
#include "Engine/Scene/Application.h"

#include <SDL.h>
#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <utility>

#if __has_feature(address_sanitizer)
// Drivers keep some memory to the end of the process.
extern "C" const char* __lsan_default_suppressions() {
    // LeakSanitizer finds this function by its name. Each line leaves out the leaks whose stack
    // has a matching function or library.
    return "leak:libEGL\nleak:libGLES\nleak:libgallium\nleak:_dri.so\nleak:libLLVM\n";
}
#endif

namespace engine {
namespace {

Key ToKey(SDL_Keycode code) {
    if (code >= SDLK_a && code <= SDLK_z) {
        // SDL's letters follow one another, so Key must list A to Z without a gap: SDLK_c is two
        // after SDLK_a and becomes the second after Key::A.
        return Key(int(Key::A) + int(code - SDLK_a));
    }
    // SDLK_AC_BACK is the back button of Android and acts like Escape.
    static const std::map<SDL_Keycode, Key> keys{{SDLK_ESCAPE, Key::Escape},
                                                 {SDLK_AC_BACK, Key::Escape},
                                                 {SDLK_TAB, Key::Tab},
                                                 {SDLK_RETURN, Key::Enter},
                                                 {SDLK_KP_ENTER, Key::Enter},
                                                 {SDLK_SPACE, Key::Space},
                                                 {SDLK_BACKSPACE, Key::Backspace},
                                                 {SDLK_DELETE, Key::Delete},
                                                 {SDLK_HOME, Key::Home},
                                                 {SDLK_END, Key::End},
                                                 {SDLK_LEFT, Key::Left},
                                                 {SDLK_RIGHT, Key::Right},
                                                 {SDLK_UP, Key::Up},
                                                 {SDLK_DOWN, Key::Down},
                                                 {SDLK_LSHIFT, Key::LeftShift},
                                                 {SDLK_RSHIFT, Key::RightShift},
                                                 {SDLK_LCTRL, Key::LeftControl},
                                                 {SDLK_RCTRL, Key::RightControl},
                                                 {SDLK_LALT, Key::LeftAlt},
                                                 {SDLK_RALT, Key::RightAlt},
                                                 {SDLK_LGUI, Key::LeftMeta},
                                                 {SDLK_RGUI, Key::RightMeta},
                                                 {SDLK_MODE, Key::AltGr}};
    const auto found = keys.find(code);
    // Other keys give None, which HandleKey doesn't feed; their characters still arrive as text.
    return found == keys.end() ? Key::None : found->second;
}

// What of the size has room in the middle of the desktop, below a title bar.
float FindScaleThatFits(const WindowSettings& settings) {
    constexpr int TitleBar = 40;
    SDL_Rect room;
    if (settings.isOffscreen || SDL_GetDisplayUsableBounds(0, &room) != 0) {
        return 1;
    }
    // The title bar counts twice because the window is centred: what it needs above is also lost
    // below. A window of 1080 x 1920 in a room of 1920 x 1040 gets (1040 - 80) / 1920 = 0.5. It is
    // never enlarged.
    return std::min(
        {1.0f, float(room.w) / float(settings.width), float(room.h - 2 * TitleBar) / float(settings.height)});
}

[[noreturn]] void FailSdl(std::string_view what) {
    // SDL keeps only its latest error, so this has to follow the failed call before another one
    // replaces it.
    throw Error(fmt::format("Failed to open {}: {}.", what, SDL_GetError()));
}

} // namespace

Window::Window(Application& application, Input& input, const WindowSettings& settings)
    : _application(application),
      _input(input),
      _settings(settings) {
    // SDL would otherwise send mouse events for touches too, and the input would get each touch
    // twice.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"); // a finger is no mouse
    if (settings.isOffscreen) {
        // The driver is chosen when the video system starts, so the hint must come before that.
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    }
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        FailSdl("the screen");
    }
    // Without a display SDL takes the same driver by itself, and nobody would see the game.
    if (!settings.isOffscreen && std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen") {
        throw Error("Failed to open a window: there is no display. --offscreen does without.");
    }
    // These count for the window and context made afterwards, so they have to be set before both.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
    SDL_GL_LoadLibrary(nullptr); // stays loaded: the next window opens faster, and leaks of drivers can be told apart
    const float scale = FindScaleThatFits(settings);
    _window = SDL_CreateWindow(settings.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                               int(float(settings.width) * scale), int(float(settings.height) * scale),
                               SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    // Without a window there is no context either, so one test covers both failures.
    _context = _window ? SDL_GL_CreateContext(_window) : nullptr;
    if (!_context) {
        FailSdl("a window");
    }
    // Works on the current context, which the call above has just made. Offscreen, swapping
    // doesn't wait for a display.
    SDL_GL_SetSwapInterval(settings.isOffscreen ? 0 : 1);
    // SDL may start with text input on; from here on it runs only while the input asks for the
    // keyboard.
    SDL_StopTextInput();
    DescribeScreen();
    input.KeyboardWantedEvent.Subscribe(this, &Window::OnKeyboardWanted);
}

Window::~Window() {
    SDL_GL_DeleteContext(_context);
    SDL_DestroyWindow(_window);
}

std::unique_ptr<GraphicsDevice> Window::CreateDevice() {
    // The exchange clears the flag, so takeContextChange reports a new context once.
    return CreateGlDevice({.present = [this] { SDL_GL_SwapWindow(_window); },
                           .isOffscreen = _settings.isOffscreen,
                           .takeContextChange = [this] { return std::exchange(_hasNewContext, false); }},
                          _application.GetDevice().ChangeFacts());
}

void Window::DescribeScreen() {
    DeviceFacts& facts = _application.GetDevice().ChangeFacts();
    // The drawable size is in pixels, which on dense screens can be more than the size of the
    // window.
    SDL_GL_GetDrawableSize(_window, &facts.screenWidth, &facts.screenHeight);
    const auto width = float(facts.screenWidth), height = float(facts.screenHeight);
    const float smaller = std::min(width / float(_settings.width), height / float(_settings.height));
    // The lower bound keeps the scale from becoming 0, since the next call divides by it. The
    // upper one leaves larger windows at 1.
    const float scale = std::clamp(smaller, 0.01f, 1.0f);
    // Dividing by the previous scale keeps repeated calls from adding up: going from 1 to 0.5
    // halves the density, and going back doubles it again.
    facts.dotsPerInch *= scale / std::exchange(_scale, scale);
    facts.safeArea = {_settings.left * scale, _settings.bottom * scale,
                      std::max(width - (_settings.left + _settings.right) * scale, 0.0f),
                      std::max(height - (_settings.bottom + _settings.top) * scale, 0.0f)};
}

void Window::OnKeyboardWanted(bool wanted) {
    wanted ? SDL_StartTextInput() : SDL_StopTextInput();
}

void Window::HandleEvents() {
    SDL_Event event;
    // Polling also makes SDL collect new events from the system, so this has to be called
    // regularly.
    while (SDL_PollEvent(&event)) {
        HandleEvent(event);
    }
}

void Window::HandleEvent(const SDL_Event& event) {
    switch (event.type) {
    case SDL_QUIT:
    case SDL_APP_TERMINATING:
        return _application.Quit();
    case SDL_APP_WILLENTERBACKGROUND:
        return _application.SetPaused(true);
    case SDL_APP_DIDENTERFOREGROUND:
        return _application.SetPaused(false);
    case SDL_APP_LOWMEMORY:
        return _application.WarnOfLowMemory();
    case SDL_RENDER_DEVICE_RESET: // the system took the old context while the game was in the background
        // The destructor deletes _context, so it has to be the one in use now; the flag lets the
        // device find out.
        _context = SDL_GL_GetCurrentContext();
        _hasNewContext = true;
        return;
    case SDL_WINDOWEVENT:
        return HandleWindowEvent(event.window);
    default:
        return HandleInput(event);
    }
}

void Window::HandleWindowEvent(const SDL_WindowEvent& event) {
    switch (event.event) {
    // Comes for each change of size, whether by the user or by a call.
    case SDL_WINDOWEVENT_SIZE_CHANGED:
        return DescribeScreen();
    case SDL_WINDOWEVENT_MINIMIZED:
        return _application.SetPaused(true);
    case SDL_WINDOWEVENT_RESTORED:
        return _application.SetPaused(false);
    case SDL_WINDOWEVENT_FOCUS_GAINED:
        return _application.SetFocus(true);
    case SDL_WINDOWEVENT_FOCUS_LOST:
        return _application.SetFocus(false);
    default:
        return;
    }
}

void Window::HandleInput(const SDL_Event& event) {
    switch (event.type) {
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
        return HandleFinger(event);
    case SDL_MOUSEMOTION:
        return _input.FeedMousePosition(ToScreen(event.motion.x, event.motion.y));
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        return HandleMouseButton(event);
    case SDL_MOUSEWHEEL:
        return _input.FeedWheel({event.wheel.preciseX, event.wheel.preciseY});
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        return HandleKey(event.key);
    case SDL_TEXTINPUT:
        return _input.FeedText(event.text.text);
    default:
        return;
    }
}

void Window::HandleKey(const SDL_KeyboardEvent& event) {
    const bool isDown = event.type == SDL_KEYDOWN;
    if (const Key key = ToKey(event.keysym.sym); key != Key::None) {
        // Repeats of a held key arrive as SDL_KEYDOWN too and are fed as further presses.
        _input.FeedKey(key, isDown);
    }
    // Pasted text takes the same way as typed text. The V itself was already fed as a key above.
    if (isDown && event.keysym.sym == SDLK_v && (event.keysym.mod & KMOD_CTRL) != 0) {
        // SDL hands over the ownership of this text, and it has to be freed with SDL_free.
        const std::unique_ptr<char, decltype(&SDL_free)> copied(SDL_GetClipboardText(), &SDL_free);
        _input.FeedText(std::string(Trim(copied.get())));
    }
}

void Window::HandleFinger(const SDL_Event& event) {
    // HandleInput sends only three kinds of event here, so what is neither down nor up is a
    // motion.
    const TouchPhase phase = event.type == SDL_FINGERDOWN ? TouchPhase::Began
                             : event.type == SDL_FINGERUP ? TouchPhase::Ended
                                                          : TouchPhase::Moved;
    // SDL gives fingers as shares from 0 to 1 in float, which picks the other ToScreen than the
    // whole numbers of the mouse.
    _input.FeedTouch(event.tfinger.fingerId, phase, ToScreen(event.tfinger.x, event.tfinger.y));
}

void Window::HandleMouseButton(const SDL_Event& event) {
    static const std::map<int, MouseButton> buttons{{SDL_BUTTON_LEFT, MouseButton::Left},
                                                    {SDL_BUTTON_RIGHT, MouseButton::Right},
                                                    {SDL_BUTTON_MIDDLE, MouseButton::Middle}};
    // Goes first, so that the press counts at its own place even if no motion came before it.
    // Other buttons still move the pointer.
    _input.FeedMousePosition(ToScreen(event.button.x, event.button.y));
    if (const auto button = buttons.find(event.button.button); button != buttons.end()) {
        _input.FeedMouseButton(button->second, event.type == SDL_MOUSEBUTTONDOWN);
    }
}

Vector2 Window::ToScreen(float shareFromLeft, float shareFromTop) const {
    const DeviceFacts& facts = _application.GetDevice().GetFacts();
    // SDL counts from the top and the screen from the bottom: a share of 0.25 on a height of 1000
    // gives 750.
    return {shareFromLeft * float(facts.screenWidth), (1 - shareFromTop) * float(facts.screenHeight)};
}

Vector2 Window::ToScreen(int x, int y) const {
    int width = 0, height = 0;
    // Mouse positions are in units of the window, not in pixels. At x 200 in a window 400 wide the
    // share is 0.5, which is pixel 400 on a screen of 800.
    SDL_GetWindowSize(_window, &width, &height);
    // At least 1, so that a window without a size doesn't divide by 0.
    return ToScreen(float(x) / float(std::max(width, 1)), float(y) / float(std::max(height, 1)));
}

} // namespace engine
