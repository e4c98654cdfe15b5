#pragma once

#include "Engine/Graphics/Mesh.h"
#include "Engine/Graphics/Renderer.h"

#include <vector>

namespace engine {

// The way its object came in the last moments, as a band that grows thin and fades.
class TrailRenderer : public Renderer {
public:
    FIELDS(Renderer, _duration, _width, _color)

    // Forgets the way so far, for example after the object jumped.
    void Clear() { _points.clear(); }

    void Draw(RenderQueue& queue) override;

protected:
    void OnLateUpdate() override;

private:
    struct Point {
        Vector3 position;
        float age = 0;
    };

    float _duration = 0.5f; // in seconds, of the application's scaled time
    float _width = 10;
    Color _color;
    std::vector<Point> _points; // the latest last
    Mesh _mesh;
};

} // namespace engine
