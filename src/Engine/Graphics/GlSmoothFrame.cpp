/*
 * Holds two framebuffers of one size. Meshes are drawn into the multisampled one, and CopyTo mixes
 * its samples into the plain one and passes that on to the wanted frame. Both exist only in the
 * context that was current in the constructor, so copying and deleting need that context to be
 * current again.
 */
#include "Engine/Graphics/GlSmoothFrame.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <utility>

namespace engine {

GlSmoothFrame::GlSmoothFrame(std::shared_ptr<Life> context, int width, int height, int samples)
    : _context(std::move(context)),
      _width(width),
      _height(height),
      _samples(samples) {
    // Storage with more samples than the driver's limit would fail, so the count is capped.
    // _samples still keeps the number asked for: with 16 wanted and a limit of 8, Fits(…, 16)
    // stays true.
    GLint most = 0;
    glGetIntegerv(GL_MAX_SAMPLES, &most);
    glGenFramebuffers(2, _frames.data());
    glGenRenderbuffers(3, _buffers.data());
    const auto attach = [&](GLuint buffer, GLenum place, GLenum format, int count) {
        glBindRenderbuffer(GL_RENDERBUFFER, buffer);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, count, format, width, height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, buffer);
    };
    glBindFramebuffer(GL_FRAMEBUFFER, _frames[1]);
    // 0 samples makes an ordinary buffer, which can be copied into a frame of another format.
    attach(_buffers[2], GL_COLOR_ATTACHMENT0, GL_RGBA8, 0);
    glBindFramebuffer(GL_FRAMEBUFFER, _frames[0]);
    attach(_buffers[0], GL_COLOR_ATTACHMENT0, GL_RGBA8, std::min(samples, most));
    attach(_buffers[1], GL_DEPTH_ATTACHMENT, GL_DEPTH_COMPONENT24, std::min(samples, most));
}

GlSmoothFrame::~GlSmoothFrame() {
    // The names end with their context; in a later one the same numbers could belong to other
    // objects.
    if (!_context->IsOver()) {
        glDeleteFramebuffers(2, _frames.data());
        glDeleteRenderbuffers(3, _buffers.data());
    }
}

// In two steps, because samples can only be mixed into a picture of the same format, and the window's may be another.
void GlSmoothFrame::CopyTo(unsigned frame) const {
    const auto copy = [this](GLuint from, GLuint to) {
        glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
        glBlitFramebuffer(0, 0, _width, _height, 0, 0, _width, _height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    };
    // The scissor test would also cut the copies. It is on afterwards, whatever it was before.
    glDisable(GL_SCISSOR_TEST);
    copy(_frames[0], _frames[1]);
    copy(_frames[1], frame);
    glEnable(GL_SCISSOR_TEST);
}

} // namespace engine
