/*
 * Replaces a mesh by copies of itself, set along a parabolic bow between two objects. Both ends
 * are first brought into the local space of this component, because the vertices are in it.
 */
#include "Views/World/Map/DottedRoute.h"

#include "Engine/Scene/SceneObject.h"

namespace vtl {

void DottedRoute::ModifyMesh(engine::Mesh& mesh) {
    const engine::Vector2 from = GetTransform().ToLocal(_from->GetTransform().GetPosition()).GetXY();
    const engine::Vector2 way = GetTransform().ToLocal(_to->GetTransform().GetPosition()).GetXY() - from;
    const int steps = int(way.GetLength() / _spacing);
    const std::vector<engine::Vertex> dot = engine::GetTriangles(mesh);

    std::vector<engine::Vertex> dots;
    // Both ends stay free: a way of 260 with a spacing of 50 gives 5 steps and dots at 1/5 to 4/5.
    // Below two steps the mesh ends up empty, and a way of length 0 never reaches the divisions.
    for (int step = 1; step < steps; ++step) {
        const float share = float(step) / float(steps);
        const engine::Vector2 left = engine::Vector2(-way.y, way.x) / way.GetLength();
        // The factor 4s(1-s) is 0 at both ends, 0.75 at a quarter and 1 in the middle, where the
        // full _bend applies.
        const engine::Vector2 place = from + way * share + left * (4 * share * (1 - share) * _bend);
        for (engine::Vertex vertex : dot) {
            vertex.position = vertex.position + engine::Vector3(place, 0);
            dots.push_back(vertex);
        }
    }
    engine::SetTriangles(mesh, dots);
}

} // namespace vtl
