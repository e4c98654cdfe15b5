#pragma once

#include "Engine/Base/Math.h"

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

// A picture in memory. Its rows go from the bottom up, as all places in the engine do.
struct Image {
    Image() = default;
    Image(int newWidth, int newHeight, Color32 fill = Color::Clear)
        : width(newWidth),
          height(newHeight),
          pixels(std::size_t(newWidth) * newHeight, fill) {}

    Color32& At(int x, int y) { return pixels[std::size_t(y) * width + x]; }
    Color32 At(int x, int y) const { return pixels[std::size_t(y) * width + x]; }

    int width = 0, height = 0;
    std::vector<Color32> pixels;
};

// From the bytes of a PNG or JPEG file, which may come from anywhere: whatever is wrong with them is an Error.
Image DecodeImage(std::string_view bytes);

std::pair<int, int> MeasureImage(std::string_view bytes); // width and height, without unpacking it
std::string EncodePng(const Image& image);

} // namespace engine
