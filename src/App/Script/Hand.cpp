/*
 * Turns gestures into touches, text and keys fed to the engine's input, and steps the stage in
 * between so that the game meets each phase in a frame of its own. Hold, Drag, Draw and Pinch
 * describe strokes and leave the timing to Move. TapAndFeel feeds its touch itself, because it has
 * to look between finger down and finger up.
 */
#include "App/Script/Hand.h"

#include "App/Script/Sight.h"
#include "App/Script/Stage.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Interface/PointerModule.h"
#include "Engine/Scene/Application.h"

#include <algorithm>

namespace vtl {
namespace {

constexpr int StrokeFrames = 15;
constexpr double RestSeconds = 0.2;

engine::Input& GetInput() {
    return engine::Application::Get().GetService<engine::Input>();
}

} // namespace

void Hand::Hold(engine::Vector2 place, double seconds) {
    // No frames and equal ends mean that no Moved phase is sent.
    Move({{place, place}}, 0, seconds);
}

engine::Ref<engine::SceneObject> Hand::TapAndFeel(engine::Vector2 place) {
    GetInput().FeedTouch(0, engine::TouchPhase::Began, place);
    _stage.Step();
    const auto* system = engine::EventSystem::GetCurrent();
    const auto* pointers = system ? system->GetObject().GetComponent<engine::PointerModule>() : nullptr;
    // Asked while the finger is still down, with the id that was fed above. A missing event
    // system, module or pointer makes the result null, but the touch is still ended below.
    const auto finger = pointers ? pointers->FindPointer(0) : nullptr;
    const auto touched = finger ? finger->clickedObject : nullptr;
    GetInput().FeedTouch(0, engine::TouchPhase::Ended, place);
    _stage.Step();
    return touched;
}

void Hand::Drag(engine::Vector2 from, engine::Vector2 to) {
    Move({{from, to}}, StrokeFrames, RestSeconds);
}

void Hand::Draw(engine::Vector2 from, engine::Vector2 to) {
    Move({{from, to}}, StrokeFrames, RestSeconds, 0.6);
}

void Hand::Pinch(float factor) {
    const engine::Rect screen = Sight::GetScreen();
    // The wider of the two distances is a third of the height. On a height of 720, factor 2 goes
    // from 120 to 240 pixels off the middle, and factor 0.5 from 240 to 120.
    const engine::Vector2 middle = screen.GetCenter(), start{screen.height / 3 / std::max(factor, 1.0f), 0};
    Move({{middle - start, middle - start * factor}, {middle + start, middle + start * factor}}, StrokeFrames,
         RestSeconds);
}

void Hand::Move(const std::vector<Stroke>& fingers, int frames, double restSeconds, double pressSeconds) {
    const auto touch = [&](engine::TouchPhase phase, float share) {
        std::int64_t id = 0;
        for (const auto& [from, to] : fingers) {
            // Fingers get the ids 0, 1 and so on in each phase, and all are fed before the one
            // step, so they move in the same frame.
            GetInput().FeedTouch(id++, phase, from + (to - from) * share);
        }
        _stage.Step();
    };
    touch(engine::TouchPhase::Began, 0);
    if (pressSeconds > 0) {
        _stage.Wait(pressSeconds);
    }
    // Starts at 1 because Began already stood at share 0; the last of 15 frames gives 15/15,
    // exactly the end.
    for (int frame = 1; frame <= frames; ++frame) {
        touch(engine::TouchPhase::Moved, float(frame) / float(frames));
    }
    _stage.Wait(restSeconds);
    touch(engine::TouchPhase::Ended, 1);
    _stage.Step();
}

void Hand::Type(std::string text) {
    GetInput().FeedText(std::move(text));
    _stage.Step();
}

void Hand::Press(engine::Key key) {
    // Down and up each get a frame, so the key is held for one step.
    for (const bool isDown : {true, false}) {
        GetInput().FeedKey(key, isDown);
        _stage.Step();
    }
}

} // namespace vtl
