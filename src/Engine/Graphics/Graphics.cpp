#include "Engine/Graphics/Graphics.h"

#include "Engine/Base/Log.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Scene/Application.h"

#include <algorithm>
#include <bit>

namespace engine {
namespace {

// Floats in the order of their values.
std::uint32_t ToSortable(float value) {
    const auto bits = std::bit_cast<std::uint32_t>(value);
    return bits & 0x80000000 ? ~bits : bits | 0x80000000;
}

std::uint64_t GetDrawOrder(const Renderer& renderer, Vector3 viewDirection) {
    constexpr int Middle = 1 << 23;
    const auto layer = std::uint64_t(renderer.GetSortingLayer());
    const auto order = std::uint64_t(std::clamp(renderer.GetSortingOrder(), -Middle, Middle - 1) + Middle);
    const Vector3 place = renderer.GetTransform().GetPosition() * viewDirection;
    const std::uint32_t nearness = ~ToSortable(place.x + place.y + place.z);
    return layer << 56 | order << 32 | nearness;
}

} // namespace

Graphics::Graphics(Application& application, std::unique_ptr<GraphicsDevice> device) : _device(std::move(device)) {
    application.GetPhaseEvent(FramePhase::Draw).Subscribe(this, &Graphics::DrawFrame);
}

void Graphics::Add(Renderer& renderer) {
    renderer._place = _renderers.size();
    _renderers.push_back({0, &renderer});
}

void Graphics::Remove(Renderer& renderer) {
    _renderers[renderer._place].renderer = nullptr;
}

void Graphics::DrawFrame() {
    std::ranges::stable_sort(_cameras, {}, &Camera::GetOrder);
    std::ranges::for_each(_cameras, [this](const Camera* camera) { Draw(*camera); });
    _device->Present();
}

void Graphics::SortRenderers(const Camera& camera) {
    std::erase_if(_renderers, [](const Entry& entry) { return !entry.renderer; });
    const Vector3 viewDirection = camera.GetTransform().GetWorld().z;
    for (Entry& entry : _renderers) {
        entry.order = GetDrawOrder(*entry.renderer, viewDirection);
    }
    if (!std::ranges::is_sorted(_renderers, {}, &Entry::order)) {
        std::ranges::stable_sort(_renderers, {}, &Entry::order);
    }
    for (std::size_t i = 0; i < _renderers.size(); ++i) {
        _renderers[i].renderer->_place = i;
    }
}

void Graphics::Draw(const Camera& camera) {
    Draw(camera, camera.GetTarget().get());
}

Image Graphics::TakeScreenshot() {
    const auto& facts = Application::Get().GetDevice().GetFacts();
    RenderTexture target("screenshot", std::max(facts.screenWidth, 1), std::max(facts.screenHeight, 1));
    for (const Camera* camera : _cameras) {
        if (!camera->GetTarget()) {
            Draw(*camera, &target);
        }
    }
    return _device->Read(target);
}

void Graphics::Draw(const Camera& camera, RenderTexture* target) {
    const Rect pixels = camera.GetPixelRect();
    if (pixels.width < 1 || pixels.height < 1) {
        return;
    }
    SortRenderers(camera);
    _queue.Begin(camera.GetMatrix(), pixels);
    const LayerMask mask = camera.GetLayerMask();
    for (std::size_t i = 0; i < _renderers.size(); ++i) { // drawing may add and remove some
        Renderer* renderer = _renderers[i].renderer;
        if (renderer && (ToMask(renderer->GetObject().GetLayer()) & mask)) {
            Guard("Renderer::Draw", [&] { renderer->Draw(_queue); });
        }
    }
    _device->Begin(target, pixels, camera.GetBackground());
    _queue.Draw(*_device);
}

} // namespace engine
