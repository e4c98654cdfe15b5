#pragma once

#include "Engine/Graphics/Renderer.h"

namespace engine {

// Dim: to the colour of the renderer's material; several add up. SpareLamps: from here on lit windows, which are known
// by their amber light, shine through the dark. Restore: plain light again.
ENUM(LightChange, Dim, SpareLamps, Restore)

// Draws nothing, but changes the light on all that is drawn after it: on houses, but not on the icons above them.
class LightRenderer : public Renderer {
public:
    FIELDS(Renderer, _change)

    void SetChange(LightChange change) { _change = change; }

    void Draw(RenderQueue& queue) override {
        const Color light = queue.GetLight();
        queue.SetLight(_change == LightChange::Dim          ? (light * GetMaterial()->color).WithAlpha(0)
                       : _change == LightChange::SpareLamps ? light.WithAlpha(1)
                                                            : Color::White);
    }

private:
    LightChange _change = LightChange::Dim;
};

} // namespace engine
