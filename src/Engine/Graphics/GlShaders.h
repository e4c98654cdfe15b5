#pragma once

#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/Matrix.h"

#include <array>
#include <vector>

namespace engine {

// The programs that turn triangles into pixels, one for each shading and one for masks. They live in the context that
// is current when they are made.
class GlShaders {
public:
    GlShaders();

    void Use(const Material& material, const Matrix& matrix);
    // Draws where the picture is at least half opaque.
    void UseForMask(const Material& material, const Matrix& matrix);

private:
    struct Program {
        unsigned id = 0;
        int matrix = -1, color = -1, textureOffset = -1, channels = -1;
    };

    static Program Make(std::string_view body);
    static void Use(const Program& program, const Material& material, const Matrix& matrix);

    std::vector<Program> _programs; // by shading, the mask's last
};

} // namespace engine
