#pragma once

#include "Engine/Base/Math.h"
#include "Engine/Base/Ref.h"
#include "Engine/Input/Input.h"

#include <string>
#include <vector>

namespace engine {
class SceneObject;
}

namespace vtl {

class Stage;

// Touches and keys through the engine's input, with the frames that they take. Places are pixels from the lower left.
class Hand {
public:
    explicit Hand(Stage& stage) : _stage(stage) {}

    void Tap(engine::Vector2 place) { Hold(place, 0); }
    // The same, but tells who felt the finger come down; null if nobody did.
    engine::Ref<engine::SceneObject> TapAndFeel(engine::Vector2 place);
    void Hold(engine::Vector2 place, double seconds);
    // The finger rests before it leaves, so nothing is flung.
    void Drag(engine::Vector2 from, engine::Vector2 to);
    // The same after a long press, as roads are drawn and buildings are lifted.
    void Draw(engine::Vector2 from, engine::Vector2 to);
    // Two fingers around the middle of the screen end so many times as far apart as they began.
    void Pinch(float factor);
    void Type(std::string text);
    void Press(engine::Key key);

private:
    struct Stroke {
        engine::Vector2 from, to;
    };

    void Move(const std::vector<Stroke>& fingers, int frames, double restSeconds, double pressSeconds = 0);

    Stage& _stage;
};

} // namespace vtl
