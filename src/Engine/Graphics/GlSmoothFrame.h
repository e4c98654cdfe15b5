#pragma once

#include "Engine/Base/Subscriber.h"

#include <array>
#include <memory>

namespace engine {

// A picture as large as the window with several samples for each pixel, which makes the edges of meshes smooth. Lives
// in the context that is current when it is made.
class GlSmoothFrame {
public:
    GlSmoothFrame(std::shared_ptr<Life> context, int width, int height, int samples);
    ~GlSmoothFrame();
    GlSmoothFrame(const GlSmoothFrame&) = delete;
    GlSmoothFrame& operator=(const GlSmoothFrame&) = delete;

    bool Fits(int width, int height, int samples) const {
        return width == _width && height == _height && samples == _samples;
    }
    unsigned GetId() const { return _frames[0]; }
    // Mixes the samples and puts the picture into another frame; 0 is the window.
    void CopyTo(unsigned frame) const;

private:
    std::shared_ptr<Life> _context;
    int _width, _height, _samples;
    std::array<unsigned, 2> _frames{};  // with samples, and mixed
    std::array<unsigned, 3> _buffers{}; // colours and depths with samples, mixed colours
};

} // namespace engine
