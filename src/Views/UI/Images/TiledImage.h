#pragma once

#include "Engine/Interface/Geometry.h"
#include "Engine/Interface/UIImage.h"

#include <vector>

namespace vtl {

// A pattern: the sprite again and again with room around it, each row moved by the next of the offsets.
//
//     <TiledImage sprite="interface/star" imagePadding="20"><tileOffsets><row/><row offset="50, 0"/></tileOffsets>
class TiledImage : public engine::UIImage {
public:
    struct TileOffset {
        engine::Vector2 offset;

        RECORD_FIELDS(offset)
    };

    FIELDS(engine::UIImage, _imagePadding, _tileOffsets)

    TiledImage();

    const engine::RectOffset& GetImagePadding() const { return _imagePadding; }
    const std::vector<TileOffset>& GetTileOffsets() const { return _tileOffsets; }

protected:
    void BuildMesh(engine::Mesh& mesh) override;

private:
    engine::Vector2 GetPadding() const;
    engine::Vector2 ChooseTileSize(engine::Vector2 area) const;
    void AddTile(engine::Mesh& mesh, const engine::Rect& tile, const engine::Rect& area) const;

    engine::RectOffset _imagePadding;
    std::vector<TileOffset> _tileOffsets;
};

} // namespace vtl
