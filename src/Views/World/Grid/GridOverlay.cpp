/*
 * Colours a grid by way of a small texture, one pixel for each tile, stretched over a single quad.
 * Initialize creates the texture and hands it to the mesh renderer on the same object, so it has
 * to run before SetColor and GetColor, which work on its pixels.
 */
#include "Views/World/Grid/GridOverlay.h"

#include "Engine/Base/Log.h"
#include "Engine/Graphics/MeshRenderer.h"
#include "Engine/Graphics/Texture.h"
#include "Engine/Scene/SceneObject.h"
#include "Views/World/Grid/IsometricProjection.h"

namespace vtl {

void GridOverlay::Initialize(GridSize size) {
    _colors = std::make_shared<engine::Texture>(GetObject().GetName(), engine::Image(size.u, size.v),
                                                _isSoft ? engine::TextureFilter::Smooth : engine::TextureFilter::Point);
    const auto corner = [size](float u, float v) {
        // Tile n reaches from n - 1 to n, so a side of 4 tiles runs from -1 to 3 and pixel 0 fills
        // the stretch from -1 to 0.
        const GridPoint behindFrontCorner(u * float(size.u) - 1, v * float(size.v) - 1);
        return engine::Vertex{
            IsometricProjection::GridPointToLocalPosition(behindFrontCorner), engine::Color::White, {u, v}};
    };
    auto& renderer = *GetObject().GetComponent<engine::MeshRenderer>();
    renderer.GetMesh().AddQuad({corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)});
    renderer.GetOwnMaterial().texture = _colors;
}

void GridOverlay::SetColor(GridIndex tile, engine::Color color) {
    if (!_colors) {
        engine::Log::Error("Trying to set the color of the overlay texture before it is initialized.");
        return;
    }
    _colors->SetPixel(tile.u, tile.v, color);
}

engine::Color32 GridOverlay::GetColor(GridIndex tile) const {
    return _colors->GetPixels().At(tile.u, tile.v);
}

} // namespace vtl
