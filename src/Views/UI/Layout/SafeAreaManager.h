#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Math.h"
#include "Engine/Interface/Geometry.h"

namespace vtl {

// Watches the part of the screen that is free of notches and rounded corners. A service of the application, made when
// it is first asked for.
class SafeAreaManager : public engine::Subscriber {
public:
    static SafeAreaManager& Get();

    static engine::Rect GetSafeArea(); // in pixels
    // How far it lies from the edges of a canvas of this size, in its units.
    static engine::RectOffset GetAdjustedSafeAreaOffsets(engine::Vector2 canvasSize);

    SafeAreaManager();

    engine::Event<> SafeAreaChangedEvent;

private:
    void OnFrame();

    engine::Rect _lastSafeArea = GetSafeArea();
};

} // namespace vtl
