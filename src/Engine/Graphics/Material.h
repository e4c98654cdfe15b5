#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Math.h"
#include "Engine/Graphics/Texture.h"

#include <array>
#include <memory>

namespace engine {

class FieldSource;

// What becomes of a picture and the colour of its vertices.
ENUM(Shading,
     Alpha,         // multiplied
     Additive,      // multiplied and added to what lies below
     Veiled,        // multiplied, under a light blue veil: for what is locked
     GreyscaleTint, // the picture without colours, multiplied
     AddedColor,    // the picture also reflects light of the vertices' colour, and keeps its own colours
     Colorable)     // pure red, green and blue of the picture are replaced by the three channels, then multiplied

// Shared by all who draw with it: a change shows everywhere. Whoever wants to change only its own takes a copy.
struct Material {
    Shading shading = Shading::Alpha;
    Color color;
    std::shared_ptr<Texture> texture; // in place of the drawn thing's own
    Vector2 textureOffset;            // in shares of the texture
    std::array<Color, 3> channels{Color{1, 0, 0, 1}, Color{0, 1, 0, 1}, Color{0, 0, 1, 1}};

    // The one of a kind that nobody changes.
    static const std::shared_ptr<Material>& Get(Shading shading);
};

// By the name of a shading.
void ReadField(const FieldSource& source, std::shared_ptr<Material>& field);

} // namespace engine
