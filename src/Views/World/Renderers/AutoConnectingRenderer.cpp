/*
 * Shows the picture whose index equals the sum of directions, on the renderer and its touch
 * outline.
 */
#include "Views/World/Renderers/AutoConnectingRenderer.h"

#include "Engine/Scene/SceneObject.h"
#include "Views/World/Renderers/GridObjectRenderer.h"

#include <algorithm>

namespace vtl {

void AutoConnectingRenderer::Initialize(Direction connectedDirections) {
    const engine::Ref<GridObjectRenderer> renderer = GetObject().GetComponent<GridObjectRenderer>();
    if (!_sprites.empty()) {
        // With 5 sprites, a sum of 9 ends at index 4.
        _sprites[std::size_t(std::clamp(int(connectedDirections), 0, int(_sprites.size()) - 1))].ApplyTo(*renderer);
    }
}

} // namespace vtl
