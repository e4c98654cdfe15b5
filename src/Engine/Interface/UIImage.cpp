/*
 * Builds the mesh of a sprite in one of several ways. BuildMesh takes the place from GetDrawnRect
 * and, by image type, pairs parts of it with parts of the sprite's texture rectangle. Except for
 * the radial fan, which writes its own vertices, each pair becomes a quad in AddPiece. Border and
 * tile sizes are turned from pixels into interface units by GetPixelsPerUnit.
 */
#include "Engine/Interface/UIImage.h"

#include "Engine/Interface/Canvas.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {
namespace {

// The point at a share of the rectangle: {0, 0} is its lower left corner and {1, 1} its upper
// right one.
Vector2 At(const Rect& rect, Vector2 share) {
    return {rect.x + rect.width * share.x, rect.y + rect.height * share.y};
}

// As much of it as fills a place so many times as wide and as high without distortion.
Rect GetMiddle(const Rect& rect, float timesWide, float timesHigh) {
    // A 100 by 100 sprite in a place of 200 by 100 is wanted 2 times as wide and 1 time as high,
    // so the full width and half the height remain: 100 by 50, starting at 25.
    const float most = std::max(timesWide, timesHigh);
    const Vector2 size{rect.width * timesWide / most, rect.height * timesHigh / most};
    return {rect.x + (rect.width - size.x) / 2, rect.y + (rect.height - size.y) / 2, size.x, size.y};
}

} // namespace

void UIImage::SetSprite(std::shared_ptr<const Sprite> sprite) {
    if (_sprite != sprite) {
        _sprite = std::move(sprite);
        // Both are needed: the new sprite may have another size or border, and another texture.
        SetVerticesDirty();
        SetMaterialDirty();
    }
}

float UIImage::GetPixelsPerUnit() const {
    constexpr float Usual = 100; // a sprite of so many is shown in its own size
    // A sprite with 200 pixels per unit and a multiplier of 1 gives 2, so 200 of its pixels take
    // 100 units.
    return (_sprite ? _sprite->pixelsPerUnit / Usual : 1) * _pixelsPerUnitMultiplier;
}

Vector2 UIImage::GetNativeSize() const {
    return _sprite ? _sprite->rect.GetSize() / GetPixelsPerUnit() : GetRectTransform().GetSize();
}

Border UIImage::GetAdjustedBorder(Vector2 size) const {
    if (!_sprite) {
        return {};
    }
    const float unit = 1 / GetPixelsPerUnit();
    Border border = _sprite->border;
    const float width = (border.left + border.right) * unit, height = (border.bottom + border.top) * unit;
    // Borders of 30 and 30 units in a width of 40 shrink by 40/60 to 20 each, so they meet and
    // don't overlap. Each axis shrinks on its own. The test for width > 0 avoids dividing by zero
    // when there is no border.
    const float x = width > size.x && width > 0 ? unit * size.x / width : unit;
    const float y = height > size.y && height > 0 ? unit * size.y / height : unit;
    return {border.left * x, border.bottom * y, border.right * x, border.top * y};
}

Rect UIImage::GetDrawnRect() const {
    const Rect rect = GetPixelAdjustedRect();
    const Vector2 size = _sprite ? _sprite->rect.GetSize() : Vector2();
    if (!_preservesAspect || size.x <= 0 || size.y <= 0) {
        return rect;
    }
    // The smaller factor makes the sprite fit both ways: 100 by 50 in 200 by 200 is drawn 200 by
    // 100, with 50 left free below and above.
    const Vector2 drawn = size * std::min(rect.width / size.x, rect.height / size.y);
    return {rect.x + (rect.width - drawn.x) / 2, rect.y + (rect.height - drawn.y) / 2, drawn.x, drawn.y};
}

void UIImage::BuildMesh(Mesh& mesh) {
    if (!_sprite) {
        Graphic::BuildMesh(mesh);
        return;
    }
    const Rect place = GetDrawnRect();
    switch (_type) {
    case ImageType::Simple:
        AddPiece(mesh, place, _sprite->GetTextureRect());
        break;
    case ImageType::Covering:
        AddPiece(mesh, place,
                 GetMiddle(_sprite->GetTextureRect(), place.width / _sprite->rect.width,
                           place.height / _sprite->rect.height));
        break;
    case ImageType::Sliced:
    case ImageType::Tiled:
        BuildSliced(mesh, place);
        break;
    case ImageType::Filled:
        BuildFilled(mesh, place);
        break;
    }
}

void UIImage::AddPiece(Mesh& mesh, const Rect& place, const Rect& texture) const {
    // Lets callers pass empty parts, such as a missing border or a fill of 0, without adding quads
    // that show nothing.
    if (place.width <= 0 || place.height <= 0) {
        return;
    }
    const Color32 color = GetColor();
    mesh.AddQuad({Vertex{{place.x, place.y}, color, {texture.x, texture.y}},
                  {{place.x, place.GetTop()}, color, {texture.x, texture.GetTop()}},
                  {{place.GetRight(), place.GetTop()}, color, {texture.GetRight(), texture.GetTop()}},
                  {{place.GetRight(), place.y}, color, {texture.GetRight(), texture.y}}});
}

// Cuts place and texture at the same three by three grid. The place is cut by borders in units and
// the texture by its inner rectangle, so corners keep their size while the other parts stretch.
void UIImage::BuildSliced(Mesh& mesh, const Rect& place) const {
    const Border border = GetAdjustedBorder(place.GetSize());
    const Rect outer = _sprite->GetTextureRect(), inner = _sprite->GetInnerTextureRect();
    const std::array xs{place.x, place.x + border.left, place.GetRight() - border.right, place.GetRight()};
    const std::array ys{place.y, place.y + border.bottom, place.GetTop() - border.top, place.GetTop()};
    const std::array us{outer.x, inner.x, inner.GetRight(), outer.GetRight()};
    const std::array vs{outer.y, inner.y, inner.GetTop(), outer.GetTop()};
    for (std::size_t y = 0; y < 3; ++y) {
        for (std::size_t x = 0; x < 3; ++x) {
            const Rect piece{xs[x], ys[y], xs[x + 1] - xs[x], ys[y + 1] - ys[y]};
            const Rect texture{us[x], vs[y], us[x + 1] - us[x], vs[y + 1] - vs[y]};
            // Only the middle is repeated; the edges of a tiled image are stretched like those of
            // a sliced one.
            if (x == 1 && y == 1 && _type == ImageType::Tiled) {
                AddTiles(mesh, piece, texture);
            } else {
                AddPiece(mesh, piece, texture);
            }
        }
    }
}

void UIImage::AddTiles(Mesh& mesh, const Rect& place, const Rect& texture) const {
    const Vector2 pixels{_sprite->rect.width - _sprite->border.left - _sprite->border.right,
                         _sprite->rect.height - _sprite->border.bottom - _sprite->border.top};
    Vector2 tile = pixels / GetPixelsPerUnit();
    // Without an inner part there is nothing to repeat, and a step of 0 would keep the loops below
    // from ending.
    if (tile.x <= 0 || tile.y <= 0) {
        return;
    }
    // Tiles too small to count become larger.
    constexpr float MostTiles = MaxVertices / 4 - 100;
    const float tiles = std::ceil(place.width / tile.x) * std::ceil(place.height / tile.y);
    // Growing both sides by the root cuts the count: four times too many tiles become 2.2 times as
    // wide and high. The 1.1 makes up for cut tiles at the edges, which also count, and so tiles
    // begin to grow at about 83 percent of the limit.
    tile = tile * std::max(1.0f, std::sqrt(tiles / MostTiles) * 1.1f);
    for (float y = 0; y < place.height; y += tile.y) {
        for (float x = 0; x < place.width; x += tile.x) {
            // The last tile is cut, and its texture by the same share: tiles 30 wide in a width of
            // 100 end with one 10 wide that shows a third of the texture.
            const Vector2 size{std::min(tile.x, place.width - x), std::min(tile.y, place.height - y)};
            AddPiece(mesh, {place.x + x, place.y + y, size.x, size.y},
                     {texture.x, texture.y, texture.width * size.x / tile.x, texture.height * size.y / tile.y});
        }
    }
}

void UIImage::BuildFilled(Mesh& mesh, Rect place) const {
    if (_fillMethod == FillMethod::Radial) {
        BuildRadial(mesh, place);
        return;
    }
    const float share = std::clamp(_fillAmount, 0.0f, 1.0f);
    Rect texture = _sprite->GetTextureRect();
    // Place and texture are cut by the same share, so the sprite is uncovered and not squeezed.
    for (Rect* rect : {&place, &texture}) {
        *rect = _fillMethod == FillMethod::Horizontal ? Rect{rect->x, rect->y, rect->width * share, rect->height}
                                                      : Rect{rect->x, rect->y, rect->width, rect->height * share};
    }
    AddPiece(mesh, place, texture);
}

// A fan from the middle to the edges, corner by corner.
void UIImage::BuildRadial(Mesh& mesh, const Rect& place) const {
    const float share = std::clamp(_fillAmount, 0.0f, 1.0f);
    if (share <= 0) {
        return;
    }
    // Turns a share of the full circle into a point on the edge of the unit square. Dividing by
    // the larger part of the direction stretches it to the edge: turn 0 gives {0.5, 1} at the top,
    // turn 0.125 the corner {1, 1}.
    const auto getEdge = [&](float turn) {
        const float angle = turn * 2 * std::numbers::pi_v<float>;
        const Vector2 direction{std::sin(angle), std::cos(angle)};
        return direction / std::max(std::abs(direction.x), std::abs(direction.y)) / 2 + Vector2{0.5f, 0.5f};
    };
    std::vector<Vector2> shares{{0.5f, 0.5f}, getEdge(0)};
    for (const float corner : {0.125f, 0.375f, 0.625f, 0.875f}) {
        // A corner exactly at the share is left to the last point, which would otherwise double
        // it. For a share of 0.5 the points are the middle, the top, two corners and the bottom,
        // which makes three triangles.
        if (corner < share) {
            shares.push_back(getEdge(corner));
        }
    }
    shares.push_back(getEdge(share));

    const Rect texture = _sprite->GetTextureRect();
    for (const Vector2 point : shares) {
        mesh.ChangeVertices().push_back({At(place, point), GetColor(), At(texture, point)});
    }
    // The indices count from 0, the middle, so the mesh must have no vertices before this call.
    for (std::uint32_t i = 1; i + 1 < shares.size(); ++i) {
        mesh.ChangeIndices().insert(mesh.ChangeIndices().end(), {0, i, i + 1});
    }
}

} // namespace engine
