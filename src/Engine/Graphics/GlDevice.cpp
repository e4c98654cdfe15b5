/*
 * Draws meshes with OpenGL ES and keeps a copy in graphics memory of the meshes and textures it
 * draws, made at their first use. Begin chooses and clears a frame, Draw sends calls into it,
 * Present shows the window; the viewport and target set by Begin hold until the next one. Copies
 * share a Life object with the context they were made in, so after a lost context they are
 * recognised as stale and made anew.
 */
#include "Engine/Graphics/GlDevice.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Engine/Graphics/GlShaders.h"
#include "Engine/Graphics/GlSmoothFrame.h"
#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/Mesh.h"
#include "Engine/Graphics/Texture.h"
#include "Engine/Platform/Device.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <array>
#include <cmath>

namespace engine {
namespace {

// Tells whether the context that an object of the graphics system belongs to is still there.
using ContextLife = std::shared_ptr<Life>;

// The binding of the index buffer is part of the vertex array, that of GL_ARRAY_BUFFER is not. So
// Fill binds the vertices itself, but for the indices it needs the array to be bound already.
struct GlMesh : DeviceCopy {
    explicit GlMesh(ContextLife newContext) : context(std::move(newContext)) {
        glGenVertexArrays(1, &array);
        glGenBuffers(2, buffers.data());
        glBindVertexArray(array);
        glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
        const auto describe = [](GLuint index, int count, GLenum type, std::size_t offset) {
            glEnableVertexAttribArray(index);
            // Bytes are normalised, so a colour channel of 255 reaches the shader as 1.0; the
            // slots are not, so slot 3 arrives as 3.0.
            glVertexAttribPointer(index, count, type, type == GL_UNSIGNED_BYTE, sizeof(Vertex),
                                  reinterpret_cast<const void*>(offset));
        };
        describe(0, 3, GL_FLOAT, offsetof(Vertex, position));
        describe(1, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, color));
        describe(2, 2, GL_FLOAT, offsetof(Vertex, texture));
        describe(3, 2, GL_UNSIGNED_SHORT, offsetof(Vertex, textureSlot));
    }
    ~GlMesh() override {
        // In a new context the same numbers may belong to other objects, so names of a lost one
        // must not be deleted.
        if (!context->IsOver()) {
            glDeleteBuffers(2, buffers.data());
            glDeleteVertexArrays(1, &array);
        }
    }

    void Fill(const Mesh& mesh, Mesh::Changes changes) const {
        const auto fill = [](GLenum kind, const auto& values) {
            glBufferData(kind, GLsizeiptr(values.size() * sizeof(values[0])), values.data(), GL_DYNAMIC_DRAW);
        };
        if (changes.vertices) {
            glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
            fill(GL_ARRAY_BUFFER, mesh.GetVertices());
        }
        if (changes.indices) {
            fill(GL_ELEMENT_ARRAY_BUFFER, mesh.GetIndices());
        }
    }

    ContextLife context;
    GLuint array = 0;
    std::array<GLuint, 2> buffers{};
};

struct GlTexture : DeviceCopy {
    explicit GlTexture(ContextLife newContext) : context(std::move(newContext)) { glGenTextures(1, &texture); }
    ~GlTexture() override {
        if (!context->IsOver()) {
            glDeleteTextures(1, &texture);
            glDeleteFramebuffers(1, &frame);
            glDeleteRenderbuffers(1, &depth);
        }
    }

    // Sampling starts at level 1 from now on, and level 0 shrinks to one pixel to give back its
    // memory: 1024 x 512 is then shown from 512 x 256. This needs a texture that was filled with
    // mipmaps, as there is no level 1 otherwise.
    void Halve() override {
        glBindTexture(GL_TEXTURE_2D, texture);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_BASE_LEVEL, 1);
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, 1, 1, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    }

    ContextLife context;
    GLuint texture = 0;
    GLuint frame = 0, depth = 0; // only if cameras draw into it
};

// Colours are mixed with what lies below by their alpha, so the graphics memory holds them already multiplied by it.
void MultiplyByAlpha(std::span<Color32> pixels) {
    for (Color32& pixel : pixels) {
        // Adding 127 rounds to the nearest: 200 at alpha 128 gives 25727 / 255 = 100.
        const auto multiply = [a = pixel.a](std::uint8_t channel) { return std::uint8_t((channel * a + 127) / 255); };
        pixel = {multiply(pixel.r), multiply(pixel.g), multiply(pixel.b), pixel.a};
    }
}

// Five, six and five bits. What is cut off decides in an even pattern which pixels round up, so gradients stay smooth.
std::vector<std::uint16_t> ToCompact(const Image& image) {
    static constexpr int Pattern[4][4] = {{0, 8, 2, 10}, {12, 4, 14, 6}, {3, 11, 1, 9}, {15, 7, 13, 5}};
    std::vector<std::uint16_t> compact(image.pixels.size());
    const Color32* pixel = image.pixels.data();
    std::uint16_t* result = compact.data();
    for (int y = 0; y < image.height; ++y) {
        for (int x = 0; x < image.width; ++x, ++pixel) {
            // Lift runs from 8 to 248 and stays below 255, so a full channel can't overflow its
            // bits. A red of 100 gives 3100 / 255, about 12.16; with the lift, 3 of the 16 pixels
            // of the pattern become 13 and the others 12.
            const int lift = Pattern[y % 4][x % 4] * 16 + 8;
            *result++ = std::uint16_t((pixel->r * 31 + lift) / 255 << 11 | (pixel->g * 63 + lift) / 255 << 5 |
                                      (pixel->b * 31 + lift) / 255);
        }
    }
    return compact;
}

void SendPixels(const Texture& texture) {
    Image image = texture.Load();
    // Without pixels the bound texture just gets room of its size, with undefined contents.
    if (image.pixels.empty()) {
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, texture.GetWidth(), texture.GetHeight(), 0, GL_RGBA, GL_UNSIGNED_BYTE,
                     nullptr);
    } else if (texture.IsCompact()) {
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGB565, image.width, image.height, 0, GL_RGB, GL_UNSIGNED_SHORT_5_6_5,
                     ToCompact(image).data());
    } else {
        MultiplyByAlpha(image.pixels);
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, image.width, image.height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                     image.pixels.data());
    }
}

void DrawTriangles(std::uint32_t firstIndex, std::uint32_t indexCount) {
    // With an index buffer bound, the pointer is an offset in bytes: first index 6 means 24.
    glDrawElements(GL_TRIANGLES, GLsizei(indexCount), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(firstIndex * sizeof(std::uint32_t)));
}

class GlDevice : public GraphicsDevice {
public:
    GlDevice(GlWindow window, const DeviceFacts& facts) : _window(std::move(window)), _facts(facts) { SetUp(); }
    // Copies may outlive the device; once the shared Life has ended they no longer call OpenGL
    // when they go.
    ~GlDevice() override { _context->End(); }

    void Begin(RenderTexture* target, const Rect& viewport, std::optional<Color> background) override;
    void Draw(std::span<const DrawCall> calls) override;
    void Present() override;
    Image Read(RenderTexture& target) override;
    void SetSampleCount(int samples) override { _samples = samples; }

private:
    void SetUp();
    void Draw(const DrawCall& call);
    void DrawTextureByTexture(const DrawCall& call);
    GLuint GetFrame(RenderTexture* target);
    GLuint GetWindowFrame();
    bool IsSmooth(const RenderTexture& target) const;
    void BindTexture(const Texture& texture);
    GlTexture& GetCopy(const Texture& texture);
    void Fill(const Texture& texture);
    void UseClip(const std::optional<Rect>& clip);

    GlWindow _window;
    const DeviceFacts& _facts; // for the size of the window
    // Read once, so the facts must hold the name before the device is made, and _facts must be
    // declared above. llvmpipe draws on the processor.
    bool _isSoftware = _facts.graphicsName.starts_with("llvmpipe");
    ContextLife _context;
    std::unique_ptr<GlShaders> _shaders;
    Texture _white{"white", Image(1, 1, Color::White)};
    Rect _viewport;
    int _samples = 0;
    std::unique_ptr<GlSmoothFrame> _smooth; // only with samples
    RenderTexture* _smoothTarget = nullptr; // gets what is drawn there
};

void GlDevice::SetUp() {
    // A new object each time: by it GetCopy and Draw see that older copies belong to another
    // context.
    _context = std::make_shared<Life>();
    _shaders = std::make_unique<GlShaders>();
    glEnable(GL_BLEND);
    // Colours come multiplied by alpha, so the source counts in full: half-transparent white, 0.5
    // in all four channels, over red gives (1, 0.5, 0.5).
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glEnable(GL_SCISSOR_TEST);
    // Rows are packed without gaps: a compact image 5 pixels wide has rows of 10 bytes, where the
    // default alignment of 4 would expect 12.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
}

void GlDevice::Begin(RenderTexture* target, const Rect& viewport, std::optional<Color> background) {
    if (_window.takeContextChange()) {
        Log::Warning("The graphics context was lost. Everything is sent to the new one.");
        // Ended first, so that copies from the lost context delete nothing in the new one.
        _context->End();
        _smooth = nullptr;
        SetUp();
    }
    _viewport = viewport;
    // A target of the window's size borrows the window's smooth frame, so such targets must be
    // drawn before the window, or they would wipe its picture.
    _smoothTarget = target && IsSmooth(*target) ? target : nullptr;
    glBindFramebuffer(GL_FRAMEBUFFER, _smoothTarget ? GetWindowFrame() : GetFrame(target));
    glViewport(int(viewport.x), int(viewport.y), int(viewport.width), int(viewport.height));
    // glClear obeys the scissor, so the clip of an earlier call must give way to the viewport
    // first. Nothing outside the viewport is cleared.
    UseClip(std::nullopt);
    glClear(GL_DEPTH_BUFFER_BIT);
    if (background) {
        glClearColor(background->r * background->a, background->g * background->a, background->b * background->a,
                     background->a);
        glClear(GL_COLOR_BUFFER_BIT);
    }
}

GLuint GlDevice::GetFrame(RenderTexture* target) {
    if (!target) {
        return GetWindowFrame();
    }
    GlTexture& copy = GetCopy(*target);
    // Frame and depth buffer are made on first use and live with the texture's copy. Making them
    // changes the bound framebuffer, so callers bind the result themselves.
    if (copy.frame == 0) {
        glGenFramebuffers(1, &copy.frame);
        glBindFramebuffer(GL_FRAMEBUFFER, copy.frame);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, copy.texture, 0);
        glGenRenderbuffers(1, &copy.depth);
        glBindRenderbuffer(GL_RENDERBUFFER, copy.depth);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT24, target->GetWidth(), target->GetHeight());
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, copy.depth);
    }
    return copy.frame;
}

// The window isn't drawn yet, so one frame with samples does for both.
bool GlDevice::IsSmooth(const RenderTexture& target) const {
    return _samples > 0 && target.GetWidth() == _facts.screenWidth && target.GetHeight() == _facts.screenHeight;
}

GLuint GlDevice::GetWindowFrame() {
    if (_samples == 0) {
        _smooth = nullptr;
        return 0;
    }
    const int width = std::max(_facts.screenWidth, 1), height = std::max(_facts.screenHeight, 1);
    if (!_smooth || !_smooth->Fits(width, height, _samples)) {
        _smooth = std::make_unique<GlSmoothFrame>(_context, width, height, _samples);
    }
    return _smooth->GetId();
}

GlTexture& GlDevice::GetCopy(const Texture& texture) {
    auto* copy = static_cast<GlTexture*>(texture.GetDeviceCopy().get());
    if (!copy || copy->context != _context) {
        texture.Unload(); // one that was halved comes back whole
        texture.GetDeviceCopy() = std::make_unique<GlTexture>(_context);
        copy = static_cast<GlTexture*>(texture.GetDeviceCopy().get());
        glBindTexture(GL_TEXTURE_2D, copy->texture);
        Fill(texture);
    }
    return *copy;
}

void GlDevice::Fill(const Texture& texture) {
    // The whole picture is sent next, so the marks are dropped; otherwise BindTexture would send
    // those rows again.
    texture.TakeChangedRows();
    SendPixels(texture);
    const bool isSmooth = texture.GetFilter() != TextureFilter::Point;
    const bool canShrink = texture.GetFilter() == TextureFilter::Mipmapped;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, isSmooth ? GL_LINEAR : GL_NEAREST);
    // The default filter of OpenGL expects mipmaps; a texture without them would be incomplete.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER,
                    canShrink  ? GL_LINEAR_MIPMAP_LINEAR
                    : isSmooth ? GL_LINEAR
                               : GL_NEAREST);
    if (canShrink) {
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, Texture::MipmapCount);
        glGenerateMipmap(GL_TEXTURE_2D);
    }
}

void GlDevice::BindTexture(const Texture& texture) {
    glBindTexture(GL_TEXTURE_2D, GetCopy(texture).texture);
    const auto [begin, end] = texture.TakeChangedRows();
    if (begin == end) {
        return;
    }
    const Image& image = texture.GetPixels();
    // The end is exclusive: begin 2 and end 5 in an image 100 wide are the 300 pixels from 200 on.
    // They are copied, because the multiplication must not touch the texture's own pixels.
    const auto first = image.pixels.begin() + std::ptrdiff_t(begin) * image.width;
    std::vector<Color32> rows(first, first + std::ptrdiff_t(end - begin) * image.width);
    MultiplyByAlpha(rows);
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, begin, image.width, end - begin, GL_RGBA, GL_UNSIGNED_BYTE, rows.data());
}

// Pictures that are needed for the first time load side by side.
void GlDevice::Draw(std::span<const DrawCall> calls) {
    for (const DrawCall& call : calls) {
        for (const Texture* texture : call.textures.GetAll()) {
            (texture ? *texture : _white).Prepare();
        }
    }
    std::ranges::for_each(calls, [this](const DrawCall& call) { Draw(call); });
    if (_smoothTarget) {
        // The smooth frame still holds what Begin cleared and earlier lists drew, so the target
        // gets the whole picture each time. A cleared background reaches it here too, even when
        // the list is empty.
        _smooth->CopyTo(GetFrame(_smoothTarget));
    }
}

void GlDevice::Draw(const DrawCall& call) {
    if (call.clip && (call.clip->width <= 0 || call.clip->height <= 0)) {
        return;
    }
    auto* mesh = static_cast<GlMesh*>(call.mesh->GetDeviceCopy().get());
    const bool isNew = !mesh || mesh->context != _context;
    if (isNew) {
        call.mesh->GetDeviceCopy() = std::make_unique<GlMesh>(_context);
        mesh = static_cast<GlMesh*>(call.mesh->GetDeviceCopy().get());
    }
    glBindVertexArray(mesh->array);
    // Taken even for a new copy, which is filled whole anyway, so that the next draw doesn't send
    // the same data again.
    const Mesh::Changes changes = call.mesh->TakeChanges();
    mesh->Fill(*call.mesh, isNew ? Mesh::Changes{true, true} : changes);
    UseClip(call.clip);
    call.hidesByDistance ? glEnable(GL_DEPTH_TEST) : glDisable(GL_DEPTH_TEST);
    const auto textures = call.textures.GetAll();
    if (_isSoftware && textures.size() > 1) {
        DrawTextureByTexture(call);
        return;
    }
    // Unit n holds the texture of slot n, which is how GlShaders sets up the samplers.
    GLenum unit = GL_TEXTURE0;
    for (const Texture* texture : textures) {
        glActiveTexture(unit++);
        BindTexture(texture ? *texture : _white);
    }
    _shaders->Use(call, int(textures.size()));
    DrawTriangles(call.firstIndex, call.indexCount);
}

// Without a graphics processor every pixel would pay for all textures of the call, and calls cost little.
void GlDevice::DrawTextureByTexture(const DrawCall& call) {
    const auto getSlot = [&mesh = *call.mesh](std::uint32_t index) {
        return mesh.GetVertices()[mesh.GetIndices()[index]].textureSlot;
    };
    glActiveTexture(GL_TEXTURE0);
    // With a count of 1 the shader reads unit 0 whatever slot the vertices name, so each run just
    // puts its texture there.
    _shaders->Use(call, 1);
    const std::uint32_t end = call.firstIndex + call.indexCount;
    for (std::uint32_t first = call.firstIndex, next = first; first < end; first = next) {
        // Looks at the first corner of each triangle, so all three must share a slot. Four
        // triangles with slots 0, 0, 1, 0 make three draws, of 6, 3 and 3 indices: equal slots
        // aren't gathered across others, as later triangles must cover earlier ones.
        while (next < end && getSlot(next) == getSlot(first)) {
            next += 3;
        }
        const Texture* texture = call.textures.GetAll()[getSlot(first)];
        BindTexture(texture ? *texture : _white);
        DrawTriangles(first, next - first);
    }
}

void GlDevice::UseClip(const std::optional<Rect>& clip) {
    const Rect area = clip.value_or(_viewport);
    // Edges are rounded, not sizes, so clips that touch leave no gap: 10.4 to 20.6 becomes 10 to
    // 21, and a neighbour starts at 21.
    const int left = int(std::lround(std::max(area.x, _viewport.x)));
    const int bottom = int(std::lround(std::max(area.y, _viewport.y)));
    const int right = int(std::lround(std::min(area.GetRight(), _viewport.GetRight())));
    const int top = int(std::lround(std::min(area.GetTop(), _viewport.GetTop())));
    // A clip outside the viewport would give a negative size, which glScissor refuses, leaving the
    // former area in force.
    glScissor(left, bottom, std::max(right - left, 0), std::max(top - bottom, 0));
}

void GlDevice::Present() {
    if (_smooth) {
        _smooth->CopyTo(0);
    }
    _window.present();
    if (_window.isOffscreen) {
        glFinish();
    }
}

Image GlDevice::Read(RenderTexture& target) {
    Image image(target.GetWidth(), target.GetHeight());
    // The target's own frame has the picture once Draw has copied it there. Colours come back
    // multiplied by alpha, and the frame stays bound, so Begin must come before drawing goes on.
    glBindFramebuffer(GL_FRAMEBUFFER, GetFrame(&target));
    glReadPixels(0, 0, image.width, image.height, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
    return image;
}

} // namespace

std::unique_ptr<GraphicsDevice> CreateGlDevice(GlWindow window, DeviceFacts& facts) {
    const auto getText = [](GLenum name) {
        // glGetString gives null when it fails, and a std::string can't be made from that.
        const GLubyte* text = glGetString(name);
        return std::string(text ? reinterpret_cast<const char*>(text) : "");
    };
    facts.graphicsName = getText(GL_RENDERER);
    facts.graphicsVendor = getText(GL_VENDOR);
    facts.graphicsVersion = getText(GL_VERSION);
    glGetIntegerv(GL_MAX_TEXTURE_SIZE, &facts.maxTextureSize);
    return std::make_unique<GlDevice>(std::move(window), facts);
}

} // namespace engine
