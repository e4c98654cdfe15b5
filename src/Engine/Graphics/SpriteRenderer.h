#pragma once

#include "Engine/Graphics/Mesh.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scene/Transform.h"

#include <memory>

namespace engine {

// Shows a sprite at the place of its object.
class SpriteRenderer : public Renderer, private PlaceWatcher {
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

protected:
    void OnPlaced() override { MarkChanged(); }
    void OnEnabled() override;
    void OnDisabled() override;
    void MarkChanged() override;

private:
    friend class DrawList;

    template <class T>
    void Set(T& field, T value) {
        field = std::move(value);
        MarkChanged();
    }
    void OnMoved() override;
    // In the world: lower left, upper left, upper right, lower right.
    void WriteQuad(Vertex* corners);
    bool WritePlace(Vertex* corners) const; // after it was written once; whether its distance stayed the same

    Rect _area; // around the place of the object; flipped ones have negative sizes
    std::shared_ptr<const Sprite> _sprite;
    Color _color;
    bool _flipX = false, _flipY = false;
};

} // namespace engine
