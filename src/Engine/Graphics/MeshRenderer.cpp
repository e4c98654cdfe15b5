/*
 * Queues its own mesh by pointer, with its material and world place.
 */
#include "Engine/Graphics/MeshRenderer.h"

#include "Engine/Scene/SceneObject.h"

namespace engine {

void MeshRenderer::Draw(RenderQueue& queue) {
    queue.Add({.mesh = &_mesh, .material = GetMaterial().get(), .place = GetTransform().GetWorld()});
}

} // namespace engine
