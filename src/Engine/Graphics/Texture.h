#pragma once

#include "Engine/Base/Subscriber.h"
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
    virtual void Halve() {} // lets go of the largest of its mipmaps
};

// Mipmapped pictures are smooth and stay so when they are shown much smaller; they shouldn't change often.
enum class TextureFilter { Smooth, Point, Mipmapped };

// A picture for drawing. Its edges are clamped: nothing repeats. It goes to the graphics memory when it is drawn first,
// and again after the graphics context was lost.
class Texture : public Subscriber {
public:
    // Below its own size; further down, the sprites of an atlas would run into each other.
    static constexpr int MipmapCount = 2;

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

    // Half the memory, for a large picture that is opaque and never changes; its colours get a fine grain. To be set
    // before it is drawn.
    bool IsCompact() const { return _isCompact; }
    void SetCompact() { _isCompact = true; }
    std::size_t GetMemorySize() const; // in the graphics memory, in bytes
    // Gives that memory back until it is drawn again.
    void Unload() const;
    virtual bool CanUnload() const { return true; } // false if its pixels would be lost
    // What could be saved by showing only the mipmaps of a picture that is loaded when needed: half as sharp, and no
    // difference where it is shown at half its size.
    std::size_t GetSpareMemory() const;
    bool IsHalved() const { return _isHalved; }
    void Halve() const;
    // To be called until it is whole again: it loads its pixels on another thread.
    void Restore() const;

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
    bool _isCompact = false;
    Image _image; // empty if it is loaded when needed
    std::function<Image()> _load;
    mutable std::future<Image> _prepared;
    mutable Rows _changed;
    mutable bool _isHalved = false;
    mutable std::unique_ptr<DeviceCopy> _deviceCopy;
};

// A texture that cameras draw into. Empty after the graphics context was lost, until it is drawn into again.
class RenderTexture : public Texture {
public:
    RenderTexture(std::string name, int width, int height);

    bool CanUnload() const override { return false; }
};

} // namespace engine
