#pragma once

#include "Engine/Base/Math.h"
#include "Engine/Graphics/Texture.h"

#include <memory>
#include <string>
#include <string_view>

namespace engine {

class FieldSource;

// What a nine-slice keeps unstretched, in pixels.
struct Border {
    float left = 0, bottom = 0, right = 0, top = 0;
    bool operator==(const Border&) const = default;
};

// A piece of a texture, with what is needed to place it. Never changed once it is made, and shared by all who show it;
// the texture goes with its last sprite.
struct Sprite {
    std::string name;
    std::shared_ptr<Texture> texture;
    Rect rect;                 // in pixels of the texture
    Vector2 pivot{0.5f, 0.5f}; // share of the rectangle that stands at the place of whoever shows the sprite
    Border border;
    float pixelsPerUnit = 1;
    bool isColorable = false; // see Shading::Colorable

    Vector2 GetSize() const { return rect.GetSize() / pixelsPerUnit; }
    // In units around the pivot.
    Rect GetBounds() const { return {-pivot.x * GetSize().x, -pivot.y * GetSize().y, GetSize().x, GetSize().y}; }
    // In shares of the texture: of the whole sprite, and of what lies inside its border.
    Rect GetTextureRect() const;
    Rect GetInnerTextureRect() const;

    // A sprite over a whole picture of its own.
    static std::shared_ptr<const Sprite> FromImage(std::string name, Image image, Vector2 pivot = {0.5f, 0.5f},
                                                   float pixelsPerUnit = 1);
};

// By name from the SpriteLibrary. An empty text means none.
void ReadField(const FieldSource& source, std::shared_ptr<const Sprite>& field);

} // namespace engine
