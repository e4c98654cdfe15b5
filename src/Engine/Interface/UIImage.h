#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Interface/Graphic.h"

#include <memory>

namespace engine {

ENUM(ImageType,
     Simple,                                   // stretched over the whole rectangle
     Covering,                                 // the same without distortion: what is too much is cut off
     Sliced,                                   // the sprite's border keeps its size
     Tiled,                                    // the same, with the inner part repeated
     Filled)                                   // only a share of it shows
ENUM(FillMethod, Horizontal, Vertical, Radial) // from the left, from the bottom, clockwise from the top

// A sprite, or a plain area without one; <Image> in templates.
class UIImage : public Graphic {
public:
    FIELDS(Graphic, _sprite, _type, _preservesAspect, _pixelsPerUnitMultiplier, _fillAmount, _fillMethod)

    const std::shared_ptr<const Sprite>& GetSprite() const { return _sprite; }
    void SetSprite(std::shared_ptr<const Sprite> sprite);
    ImageType GetType() const { return _type; }
    void SetType(ImageType type) { Set(_type, type); }
    float GetFillAmount() const { return _fillAmount; }
    void SetFillAmount(float share) { Set(_fillAmount, share); }

    // The sprite's own size, in units of the interface.
    Vector2 GetNativeSize() const;

    std::shared_ptr<const Texture> GetMainTexture() const override { return _sprite ? _sprite->texture : nullptr; }

protected:
    void BuildMesh(Mesh& mesh) override;
    bool ShowsPlaces() const override { return _type == ImageType::Filled && _fillMethod == FillMethod::Horizontal; }

    // How many pixels of the sprite one unit of the interface takes.
    float GetPixelsPerUnit() const;
    // The sprite's border in units, made smaller where the rectangle is too small for it.
    Border GetAdjustedBorder(Vector2 size) const;
    void AddPiece(Mesh& mesh, const Rect& place, const Rect& texture) const;

private:
    Rect GetDrawnRect() const;
    void BuildSliced(Mesh& mesh, const Rect& place) const;
    void AddTiles(Mesh& mesh, const Rect& place, const Rect& texture) const;
    void BuildFilled(Mesh& mesh, Rect place) const;
    void BuildRadial(Mesh& mesh, const Rect& place) const;

    std::shared_ptr<const Sprite> _sprite;
    ImageType _type = ImageType::Simple;
    bool _preservesAspect = false;
    float _pixelsPerUnitMultiplier = 1;
    float _fillAmount = 1;
    FillMethod _fillMethod = FillMethod::Horizontal;
};

// A whole texture, such as what a camera drew.
class RawImage : public Graphic {
public:
    const std::shared_ptr<const Texture>& GetTexture() const { return _texture; }
    void SetTexture(std::shared_ptr<const Texture> texture) {
        _texture = std::move(texture);
        SetMaterialDirty();
    }
    std::shared_ptr<const Texture> GetMainTexture() const override { return _texture; }

private:
    std::shared_ptr<const Texture> _texture;
};

} // namespace engine
