/*
 * Fills the area inside an image's borders with copies of its sprite, spaced by the padding and
 * shifted row by row. BuildMesh leaves other image types, and images without a sprite, to the base
 * class. Otherwise it takes the size from ChooseTileSize, which keeps the number of tiles within
 * what a mesh can hold, and hands tile after tile to AddTile, which cuts it and its piece of
 * texture at the edges.
 */
#include "Views/UI/Images/TiledImage.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>
#include <cmath>

namespace vtl {

using engine::Rect;
using engine::Vector2;

TiledImage::TiledImage() {
    SetType(engine::ImageType::Tiled);
}

void TiledImage::BuildMesh(engine::Mesh& mesh) {
    if (GetType() != engine::ImageType::Tiled || !GetSprite()) {
        UIImage::BuildMesh(mesh);
        return;
    }
    const Rect rect = GetPixelAdjustedRect();
    const engine::Border border = GetAdjustedBorder(rect.GetSize());
    const Rect area{rect.x + border.left, rect.y + border.bottom, rect.width - border.left - border.right,
                    rect.height - border.bottom - border.top};
    // The borders may use up the whole rectangle, and then there is no room for a tile.
    if (area.width <= 0 || area.height <= 0) {
        return;
    }
    const Vector2 tile = ChooseTileSize(area.GetSize());
    const Vector2 step = tile + GetPadding();
    // Negative padding can eat up the tile. With a step of zero the loops below would never reach
    // the end of the area.
    if (step.x <= 0 || step.y <= 0) {
        return;
    }
    const Vector2 start{area.x + float(_imagePadding.left), area.y + float(_imagePadding.bottom)};
    for (std::size_t row = 0; float(row) * step.y < area.height; ++row) {
        // The offsets repeat: with two of them, rows 0, 2 and 4 take the first, rows 1 and 3 the
        // second.
        const Vector2 offset = _tileOffsets.empty() ? Vector2() : _tileOffsets[row % _tileOffsets.size()].offset;
        for (int column = 0; float(column) * step.x < area.width; ++column) {
            const Vector2 corner = start + step * Vector2{float(column), float(row)} + offset;
            AddTile(mesh, {corner.x, corner.y, tile.x, tile.y}, area);
        }
    }
}

Vector2 TiledImage::GetPadding() const {
    return {float(_imagePadding.GetSum(engine::Axis::Horizontal)), float(_imagePadding.GetSum(engine::Axis::Vertical))};
}

Vector2 TiledImage::ChooseTileSize(Vector2 area) const {
    const engine::Border& border = GetSprite()->border;
    const Vector2 own =
        (GetSprite()->rect.GetSize() - Vector2{border.left + border.right, border.bottom + border.top}) /
        GetPixelsPerUnit();
    // Where the borders leave nothing of the sprite in one direction, a single tile spans the area
    // in that direction.
    const Vector2 tile{own.x > 0 ? own.x : area.x, own.y > 0 ? own.y : area.y};
    const Vector2 step = tile + GetPadding();
    // A tile begun counts as a whole one: 1000 wide at a step of 140 is 7.14, so 8 columns.
    const float columns = std::ceil(area.x / step.x), rows = std::ceil(area.y / step.y);
    // Four vertices are reckoned for a tile.
    constexpr float MostTiles = MaxVertices / 4;
    if (columns * rows <= MostTiles) {
        return tile;
    }
    engine::Log::Error("Too many sprite tiles on Image \"{}\". The tile size will be increased. To remove the limit on "
                       "the number of tiles, set the Wrap mode to Repeat in the Image Import Settings",
                       GetObject().GetName());
    // One less each way, since rounding may begin another one.
    const float share = std::sqrt(MostTiles / (columns * rows));
    // The root spreads the cut evenly over both directions. At four times too many tiles the share
    // is 0.5, so 400 columns become 200, less one is 199, and the tile grows to a 199th of the
    // width. At least one tile remains each way, which also keeps the divisor above zero.
    return {area.x / std::max(1.0f, std::floor(columns * share) - 1),
            area.y / std::max(1.0f, std::floor(rows * share) - 1)};
}

void TiledImage::AddTile(engine::Mesh& mesh, const Rect& tile, const Rect& area) const {
    const float x = std::max(tile.x, area.x), y = std::max(tile.y, area.y);
    const Rect seen{x, y, std::min(tile.GetRight(), area.GetRight()) - x, std::min(tile.GetTop(), area.GetTop()) - y};
    const Rect texture = GetSprite()->GetInnerTextureRect();
    // Texture per unit of the uncut tile, so a cut tile loses part of its picture and isn't
    // squeezed. If a tile 100 wide begins 30 before the area, 70 of it are seen, and the texture
    // starts at 0.3 of its width.
    const Vector2 scale{texture.width / tile.width, texture.height / tile.height};
    AddPiece(mesh, seen,
             {texture.x + (x - tile.x) * scale.x, texture.y + (y - tile.y) * scale.y, seen.width * scale.x,
              seen.height * scale.y});
}

} // namespace vtl
