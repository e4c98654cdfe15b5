#pragma once

#include "Engine/Graphics/Image.h"

#include <functional>
#include <future>
#include <memory>
#include <string>

namespace engine {

// What a graphics device keeps of a texture or mesh.
class DeviceCopy {
public:
    virtual ~DeviceCopy() = default;
};

// Mipmapped pictures are smooth and stay so when they are shown much smaller; they shouldn't change often.
enum class TextureFilter { Smooth, Point, Mipmapped };

// A picture for drawing. Its edges are clamped: nothing repeats. It goes to the graphics memory when it is drawn first,
// and again after the graphics context was lost.
class Texture {
public:
    // The texture keeps the pixels, and they can be changed.
    Texture(std::string name, Image image, TextureFilter filter = TextureFilter::Smooth);
    // The pixels are loaded when they are needed and not kept. A failure shows as a placeholder.
    Texture(std::string name, int width, int height, std::function<Image()> load,
            TextureFilter filter = TextureFilter::Smooth);
    virtual ~Texture() = default;
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    const std::string& GetName() const { return _name; }
    int GetWidth() const { return _width; }
    int GetHeight() const { return _height; }
    TextureFilter GetFilter() const { return _filter; }

    // All changes of a frame go to the graphics memory together. Only for textures that keep their pixels; what lies
    // outside is cut off.
    void SetPixel(int x, int y, Color32 color);
    void SetPixels(int x, int y, const Image& part);
    const Image& GetPixels() const { return _image; }

    // Begins to load the pixels on another thread, unless they are there, so that drawing it first needn't wait. For
    // loading screens; what a frame needs prepares itself.
    void Prepare() const;

    // Pink squares that nobody overlooks.
    static Image MakePlaceholder();

    // For devices: all pixels, and the rows that changed since this was asked last.
    Image Load() const;
    struct Rows {
        int begin = 0, end = 0;
    };
    Rows TakeChangedRows() const;
    std::unique_ptr<DeviceCopy>& GetDeviceCopy() const { return _deviceCopy; }

private:
    void MarkChanged(int begin, int end);

    std::string _name;
    int _width, _height;
    TextureFilter _filter;
    Image _image; // empty if it is loaded when needed
    std::function<Image()> _load;
    mutable std::future<Image> _prepared;
    mutable Rows _changed;
    mutable std::unique_ptr<DeviceCopy> _deviceCopy;
};

// A texture that cameras draw into. Empty after the graphics context was lost, until it is drawn into again.
class RenderTexture : public Texture {
public:
    RenderTexture(std::string name, int width, int height);
};

} // namespace engine
