#pragma once

#include "Engine/Base/Subscriber.h"
#include "Engine/Graphics/DrawList.h"
#include "Engine/Graphics/GraphicsDevice.h"
#include "Engine/Graphics/RenderQueue.h"
#include "Engine/Graphics/TextureBudget.h"

#include <memory>
#include <vector>

namespace engine {

class Application;
class Camera;

// Draws every frame what the cameras see. A service of the application; tests give it a NullGraphicsDevice.
class Graphics : public Subscriber {
public:
    Graphics(Application& application, std::unique_ptr<GraphicsDevice> device);

    GraphicsDevice& GetDevice() const { return *_device; }
    void SetDevice(std::unique_ptr<GraphicsDevice> device) { _device = std::move(device); } // before anything is drawn
    TextureBudget& GetTextures() { return _textures; }
    int GetDrawCallCount() const { return _drawCallCount; } // of the last frame

    // Renderers and cameras add and remove themselves.
    DrawList& GetDrawList() { return _drawList; }
    void Add(Camera& camera) { _cameras.push_back(&camera); }
    void Remove(Camera& camera) { std::erase(_cameras, &camera); }

    // Off for a game that nobody watches; screenshots and cameras that are told to still draw.
    void SetDrawsFrames(bool draws) { _drawsFrames = draws; }
    bool DrawsFrames() const { return _drawsFrames; }

    void Draw(const Camera& camera);
    // What all cameras show in the window, drawn anew.
    Image TakeScreenshot();

private:
    void DrawFrame();
    const std::vector<Camera*>& GetCamerasInTurn();
    void Draw(const Camera& camera, RenderTexture* target);

    std::unique_ptr<GraphicsDevice> _device;
    std::vector<Camera*> _cameras;
    DrawList _drawList;
    RenderQueue _queue;
    bool _drawsFrames = true;
    TextureBudget _textures;
    int _drawCallCount = 0;
};

} // namespace engine
