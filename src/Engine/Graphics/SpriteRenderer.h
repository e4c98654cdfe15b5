#pragma once

#include "Engine/Graphics/Renderer.h"
#include "Engine/Graphics/Sprite.h"

#include <array>
#include <memory>

namespace engine {

// Shows a sprite at the place of its object.
class SpriteRenderer : public Renderer {
public:
    FIELDS(Renderer, _sprite, _color, _flipX, _flipY)

    const std::shared_ptr<const Sprite>& GetSprite() const { return _sprite; }
    void SetSprite(std::shared_ptr<const Sprite> sprite) { Set(_sprite, std::move(sprite)); }
    Color GetColor() const { return _color; }
    void SetColor(Color color) { Set(_color, color); }
    // Mirrored at the pivot.
    bool IsFlippedX() const { return _flipX; }
    bool IsFlippedY() const { return _flipY; }
    void SetFlipX(bool flip) { Set(_flipX, flip); }
    void SetFlipY(bool flip) { Set(_flipY, flip); }

    // What it covers in the world; empty without a sprite.
    Rect GetBounds() const;

    void Draw(RenderQueue& queue) override;

private:
    template <class T>
    void Set(T& field, T value) {
        field = std::move(value);
        _builtFor = 0;
    }
    const std::array<Vertex, 4>& GetQuad() const; // in the world

    std::shared_ptr<const Sprite> _sprite;
    Color _color;
    bool _flipX = false, _flipY = false;

    mutable std::array<Vertex, 4> _quad;
    mutable unsigned _builtFor = 0; // the transform's version; 0 if anything else changed
};

} // namespace engine
