/*
 * Packs pictures into rows, called shelves, of one square texture. Add tries the shelves first,
 * then doubles the texture until the picture fits or the greatest size is reached, and at last
 * empties everything and starts again. Each of these steps makes a new Texture object, so a
 * pointer fetched before Add may be to an old one.
 */
#include "Engine/Interface/GlyphAtlas.h"

#include <algorithm>

namespace engine {

GlyphAtlas::GlyphAtlas(int size, int maxSize) : _maxSize(maxSize) {
    MakeTexture(size);
}

// Transparent white: whatever mixes with it keeps its colour.
void GlyphAtlas::MakeTexture(int size) {
    _texture = std::make_shared<Texture>("letters", Image(size, size, Color32(255, 255, 255, 0)));
}

std::optional<GlyphAtlas::Place> GlyphAtlas::Add(const Image& picture) {
    // The empty pixel to the right of and above each picture keeps neighbours from bleeding into
    // each other when the texture is filtered.
    constexpr int Gap = 1;
    const int width = picture.width + Gap, height = picture.height + Gap;
    if (std::max(width, height) > _maxSize) {
        return std::nullopt;
    }
    auto place = FindPlace(width, height);
    while (!place && _texture->GetWidth() < _maxSize) {
        const auto old = _texture;
        MakeTexture(old->GetWidth() * 2);
        // The old pixels keep their coordinates and the shelves stay valid; they only gain room at
        // their right ends and beyond the last one.
        _texture->SetPixels(0, 0, old->GetPixels());
        ++_growthCount;
        place = FindPlace(width, height);
    }
    if (!place) {
        _shelves.clear();
        MakeTexture(_maxSize);
        ++_clearCount;
        // This finds a place, since there are no shelves left and the check at the top let through
        // only what fits the greatest size.
        place = FindPlace(width, height);
    }
    _texture->SetPixels(place->x, place->y, picture);
    return place;
}

// Rows of about equal height, filled from the left.
std::optional<GlyphAtlas::Place> GlyphAtlas::FindPlace(int width, int height) {
    const int size = _texture->GetWidth();
    Shelf* best = nullptr;
    for (Shelf& shelf : _shelves) {
        // A shelf may be only a little too high, or low pictures would waste it: a height of 20
        // takes shelves from 20 to 27.
        const bool fits = shelf.height >= height && shelf.height <= height * 5 / 4 + 2;
        if (fits && size - shelf.usedWidth >= width && (!best || shelf.height < best->height)) {
            best = &shelf;
        }
    }
    if (!best) {
        const int y = _shelves.empty() ? 0 : _shelves.back().y + _shelves.back().height;
        // Some spare height lets slightly higher pictures join later: 20 opens a shelf of 23, cut
        // off at the edge of the texture.
        const int roomy = std::min(height + height / 8 + 1, size - y);
        if (y + height > size || width > size) {
            return std::nullopt;
        }
        best = &_shelves.emplace_back(Shelf{y, roomy, 0});
    }
    const Place place{best->usedWidth, best->y};
    best->usedWidth += width;
    return place;
}

} // namespace engine
