/*
 * Turns PNG and JPEG bytes into an Image and back with SDL_image. When reading, the size is taken
 * from the header first, so that oversized pictures are refused before they are unpacked. SDL's
 * rows go from the top down and those of an Image from the bottom up, so both directions turn them
 * over.
 */
#include "Engine/Graphics/Image.h"

#include "Engine/Base/Error.h"

#include <SDL_image.h>
#include <fmt/format.h>

#include <cstring>
#include <memory>

namespace engine {
namespace {

// Larger ones are refused before their pixels are unpacked: they would only fill the memory.
constexpr int LargestSide = 8192;

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

// The bytes 01 02 give 1 * 256 + 2 = 258. The caller makes sure that all of them exist. Without
// the cast to unsigned, bytes from 80 up could count as negative.
std::uint32_t ReadBigEndian(std::string_view bytes, std::size_t position, int count) {
    std::uint32_t value = 0;
    for (int i = 0; i < count; ++i) {
        value = value << 8 | std::uint8_t(bytes[position + std::size_t(i)]);
    }
    return value;
}

// 0 x 0 stands for a header that can't be read; MeasureImage refuses it.
struct Size {
    std::uint32_t width = 0, height = 0;
};

// The signature takes 8 bytes, the length and name of the first chunk 8 more; then come width and
// height with 4 each, 24 in all.
Size ReadPngSize(std::string_view bytes) {
    return bytes.size() < 24 ? Size() : Size{ReadBigEndian(bytes, 16, 4), ReadBigEndian(bytes, 20, 4)};
}

// Walks the segments up to the one that begins the picture.
Size ReadJpegSize(std::string_view bytes) {
    std::size_t position = 2;
    // The furthest byte read below is at position + 8, so this keeps every access inside.
    while (position + 9 < bytes.size() && bytes[position] == '\xFF') {
        const auto kind = std::uint8_t(bytes[position + 1]);
        // C4, C8 and CC lie in the range of the frame markers, but don't begin a frame.
        const bool beginsPicture = kind >= 0xC0 && kind <= 0xCF && kind != 0xC4 && kind != 0xC8 && kind != 0xCC;
        if (beginsPicture) {
            // After the marker come the length (2 bytes) and the precision (1), then the height
            // before the width.
            return {ReadBigEndian(bytes, position + 7, 2), ReadBigEndian(bytes, position + 5, 2)};
        }
        const bool isFiller = kind == 0xFF;
        // The length counts its own two bytes but not the marker: with 16 the next segment is 18
        // bytes on. After a filler FF the next byte may be the real marker's FF, so it moves by
        // one only.
        position += isFiller ? 1 : 2 + ReadBigEndian(bytes, position + 2, 2);
    }
    return {};
}

bool IsPng(std::string_view bytes) {
    return bytes.starts_with("\x89PNG\r\n\x1A\n");
}

Surface Unpack(std::string_view bytes) {
    MeasureImage(bytes); // refuses what is too large
    SDL_RWops* stream = SDL_RWFromConstMem(bytes.data(), int(bytes.size()));
    Surface surface(IMG_LoadTyped_RW(stream, 1, IsPng(bytes) ? "PNG" : "JPG"), SDL_FreeSurface);
    // RGBA32 means the bytes R, G, B, A on every platform, and DecodeImage reads them as Color32
    // just as they lie.
    if (surface && surface->format->format != SDL_PIXELFORMAT_RGBA32) {
        surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0));
    }
    if (!surface) {
        throw Error("it is damaged.");
    }
    return surface;
}

} // namespace

std::pair<int, int> MeasureImage(std::string_view bytes) {
    if (!IsPng(bytes) && !bytes.starts_with("\xFF\xD8")) {
        throw Error("it is neither PNG nor JPEG.");
    }
    const auto [width, height] = IsPng(bytes) ? ReadPngSize(bytes) : ReadJpegSize(bytes);
    // Compared while still unsigned: a PNG width beyond the range of int is refused here instead
    // of turning negative.
    if (width == 0 || height == 0 || width > LargestSide || height > LargestSide) {
        throw Error(fmt::format("its size is {} x {}.", width, height));
    }
    return {int(width), int(height)};
}

Image DecodeImage(std::string_view bytes) {
    const Surface surface = Unpack(bytes);
    Image image;
    image.width = surface->w;
    image.height = surface->h;
    image.pixels.reserve(std::size_t(image.width) * image.height);
    for (int y = image.height - 1; y >= 0; --y) {
        // Rows are found by the pitch, because SDL may pad them beyond width * 4 bytes.
        const auto* row = static_cast<const std::byte*>(surface->pixels) + std::ptrdiff_t(y) * surface->pitch;
        const auto* pixels = reinterpret_cast<const Color32*>(row);
        image.pixels.insert(image.pixels.end(), pixels, pixels + image.width);
    }
    return image;
}

std::string EncodePng(const Image& image) {
    const Surface surface(SDL_CreateRGBSurfaceWithFormat(0, image.width, image.height, 32, SDL_PIXELFORMAT_RGBA32),
                          SDL_FreeSurface);
    if (!surface || image.pixels.empty()) {
        throw Error("Failed to write a picture: it has no pixels.");
    }
    for (int y = 0; y < image.height; ++y) {
        auto* row = static_cast<std::byte*>(surface->pixels) + std::ptrdiff_t(y) * surface->pitch;
        // With a height of 3, the surface's row 0 comes from the image's row 2.
        std::memcpy(row, &image.pixels[std::size_t(image.height - 1 - y) * image.width],
                    std::size_t(image.width) * sizeof(Color32));
    }
    // Packed it is at most a little larger than its pixels.
    std::string bytes(image.pixels.size() * sizeof(Color32) * 2 + 65536, '\0');
    SDL_RWops* stream = SDL_RWFromMem(bytes.data(), int(bytes.size()));
    // The 0 leaves the stream open, because its position is needed below; so both ways out must
    // close it.
    if (IMG_SavePNG_RW(surface.get(), stream, 0) != 0) {
        SDL_RWclose(stream);
        throw Error(fmt::format("Failed to write a picture: {}.", SDL_GetError()));
    }
    // The position after writing is the length of the file, and the unused rest is cut off.
    bytes.resize(std::size_t(SDL_RWtell(stream)));
    SDL_RWclose(stream);
    return bytes;
}

} // namespace engine
