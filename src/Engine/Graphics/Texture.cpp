/*
 * Manages a picture that either keeps its pixels in _image or gets them from a load function. Load
 * serves both kinds and uses up what Prepare or Restore began on another thread. Changes to kept
 * pixels gather in one span of rows until TakeChangedRows hands it over. The state is changed
 * without a lock, even in const methods, so only the load function may run on other threads.
 */
#include "Engine/Graphics/Texture.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"

#include <algorithm>
#include <chrono>
#include <utility>

namespace engine {

Texture::Texture(std::string name, Image image, TextureFilter filter)
    : _name(std::move(name)),
      _width(image.width),
      _height(image.height),
      _filter(filter),
      _image(std::move(image)) {}

Texture::Texture(std::string name, int width, int height, std::function<Image()> load, TextureFilter filter)
    : _name(std::move(name)),
      _width(width),
      _height(height),
      _filter(filter),
      _load(std::move(load)) {}

std::size_t Texture::GetMemorySize() const {
    const std::size_t whole = std::size_t(_width) * _height * (_isCompact ? 2 : 4);
    std::size_t size = whole;
    for (int level = 1; _filter == TextureFilter::Mipmapped && level <= MipmapCount; ++level) {
        // Each level has a quarter of the bytes of the one above. At 1024 x 1024 with 4 bytes a
        // pixel that is 4 MB, 1 MB and 256 KB, together 5.25 MB, or 1.25 MB when halved.
        size += whole >> (2 * level);
    }
    return _isHalved ? size - whole : size;
}

std::size_t Texture::GetSpareMemory() const {
    // Without a load function the largest level could not be brought back, so nothing is offered.
    const bool hasMipmaps = _filter == TextureFilter::Mipmapped && !_isCompact && _load;
    return hasMipmaps ? std::size_t(_width) * _height * 4 : 0;
}

void Texture::Halve() const {
    _isHalved = true;
    if (_deviceCopy) {
        _deviceCopy->Halve();
    }
}

void Texture::Restore() const {
    if (!_deviceCopy) {
        _isHalved = false; // it comes whole when it is drawn
    } else if (!_prepared.valid()) {
        // The first call starts loading, later ones look without waiting. Once the pixels are
        // ready, the halved copy goes and the next Load takes them.
        _prepared = std::async(std::launch::async, _load);
    } else if (_prepared.wait_for(std::chrono::seconds(0)) == std::future_status::ready) {
        Unload();
    }
}

void Texture::Unload() const {
    // _prepared is left alone, so pixels that were loaded ahead are still used.
    _deviceCopy = nullptr;
    _isHalved = false;
}

void Texture::SetPixel(int x, int y, Color32 color) {
    if (x < 0 || x >= _image.width || y < 0 || y >= _image.height) {
        return;
    }
    _image.At(x, y) = color;
    MarkChanged(y, y + 1);
}

void Texture::SetPixels(int x, int y, const Image& part) {
    // Cuts the part to the picture: x -2 with a width of 5 gives columns 0 to 3, read from column
    // 2 of the part on.
    const int left = std::max(x, 0), right = std::min(x + part.width, _image.width);
    const int bottom = std::max(y, 0), top = std::min(y + part.height, _image.height);
    if (left >= right || bottom >= top) {
        return;
    }
    for (int row = bottom; row < top; ++row) {
        std::copy_n(&part.pixels[std::size_t(row - y) * part.width + (left - x)], right - left, &_image.At(left, row));
    }
    MarkChanged(bottom, top);
}

void Texture::MarkChanged(int begin, int end) {
    // An empty span means that nothing is waiting. Otherwise the spans are joined with all between
    // them: 2 to 4 and 10 to 11 become 2 to 11.
    const bool isFirst = _changed.begin == _changed.end;
    _changed = {isFirst ? begin : std::min(_changed.begin, begin), isFirst ? end : std::max(_changed.end, end)};
}

void Texture::Prepare() const {
    // Replacing a future that is still running would wait for it, so a second load is not begun.
    if (_load && !_deviceCopy && !_prepared.valid()) {
        _prepared = std::async(std::launch::async, _load);
    }
}

Image Texture::Load() const {
    if (!_load) {
        return _image;
    }
    try {
        // get waits if the thread isn't done, throws here what failed there, and leaves the future
        // invalid, so the load after that calls _load again.
        return _prepared.valid() ? _prepared.get() : _load();
    } catch (const std::exception& error) {
        Log::Error("Failed to load '{}': {}", _name, Describe(error));
        return MakePlaceholder();
    }
}

Image Texture::MakePlaceholder() {
    constexpr int Side = 64;
    Image image(Side, Side);
    for (int y = 0; y < Side; ++y) {
        for (int x = 0; x < Side; ++x) {
            image.At(x, y) = (x / 16 + y / 16) % 2 == 0 ? Color32(255, 0, 200) : Color32(60, 0, 50);
        }
    }
    return image;
}

Texture::Rows Texture::TakeChangedRows() const {
    return std::exchange(_changed, {});
}

RenderTexture::RenderTexture(std::string name, int width, int height)
    : Texture(std::move(name), width, height, [] { return Image(); }) {}

} // namespace engine
