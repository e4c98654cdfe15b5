/*
 * In the Draw phase this goes through the cameras in turn. For each one the draw list fills the
 * queue, the queue turns that into draw calls, and the device draws them after their textures were
 * announced to the budget. Screenshots take the same path, but into a texture of their own and
 * without Present.
 */
#include "Engine/Graphics/Graphics.h"

#include "Engine/Graphics/Camera.h"
#include "Engine/Scene/Application.h"

#include <algorithm>
#include <utility>

namespace engine {
namespace {

// Those that draw into a texture come first, because the others show it.
std::pair<bool, int> GetTurn(const Camera* camera) {
    // false sorts before true, so cameras with a target lead; within both groups the lower order
    // goes first.
    return {!camera->GetTarget(), camera->GetOrder()};
}

} // namespace

Graphics::Graphics(Application& application, std::unique_ptr<GraphicsDevice> device) : _device(std::move(device)) {
    application.GetPhaseEvent(FramePhase::Draw).Subscribe(this, &Graphics::DrawFrame);
}

const std::vector<Camera*>& Graphics::GetCamerasInTurn() {
    // Checked at each use, because targets and orders can change at any time. The stable sort
    // leaves cameras of equal turn in the order they were added.
    if (!std::ranges::is_sorted(_cameras, {}, GetTurn)) {
        std::ranges::stable_sort(_cameras, {}, GetTurn);
    }
    return _cameras;
}

void Graphics::DrawFrame() {
    if (_drawsFrames) {
        _drawCallCount = 0;
        std::ranges::for_each(GetCamerasInTurn(), [this](const Camera* camera) { Draw(*camera); });
        _device->Present();
    }
    _textures.EndFrame(); // screenshots load textures too
}

void Graphics::Draw(const Camera& camera) {
    Draw(camera, camera.GetTarget().get());
}

Image Graphics::TakeScreenshot() {
    const auto& facts = Application::Get().GetDevice().GetFacts();
    RenderTexture target("screenshot", std::max(facts.screenWidth, 1), std::max(facts.screenHeight, 1));
    for (const Camera* camera : GetCamerasInTurn()) {
        // Cameras with a target still fill their own, as the others may show it; the rest go to
        // the screenshot.
        Draw(*camera, camera->GetTarget() ? camera->GetTarget().get() : &target);
    }
    return _device->Read(target);
}

void Graphics::Draw(const Camera& camera, RenderTexture* target) {
    const Rect pixels = camera.GetPixelRect();
    // Without a single pixel to draw on, the camera is left out: no background is filled and no
    // calls are counted.
    if (pixels.width < 1 || pixels.height < 1) {
        return;
    }
    _queue.Begin(camera.GetMatrix(), pixels, camera.GetVisibleArea());
    _drawList.Draw(_queue, camera.GetLayerMask());
    const auto calls = _queue.End();
    _drawCallCount += int(calls.size());
    _textures.Use(calls);
    _device->Begin(target, pixels, camera.GetBackground());
    _device->Draw(calls);
}

} // namespace engine
