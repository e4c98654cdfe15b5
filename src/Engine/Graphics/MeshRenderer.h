#pragma once

#include "Engine/Graphics/Mesh.h"
#include "Engine/Graphics/Renderer.h"

namespace engine {

// Shows a mesh at the place of its object, with the texture of its material.
class MeshRenderer : public Renderer {
public:
    Mesh& GetMesh() { return _mesh; }

    void Draw(RenderQueue& queue) override;

private:
    Mesh _mesh;
};

} // namespace engine
