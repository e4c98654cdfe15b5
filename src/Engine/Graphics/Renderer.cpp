#include "Engine/Graphics/Renderer.h"

#include "Engine/Graphics/Graphics.h"
#include "Engine/Scene/Application.h"

namespace engine {

void Renderer::SetMaterial(std::shared_ptr<Material> material) {
    _material = std::move(material);
    _ownsMaterial = false;
    MarkChanged();
}

Material& Renderer::GetOwnMaterial() {
    if (!_ownsMaterial) {
        _material = std::make_shared<Material>(*_material);
        _ownsMaterial = true;
        MarkChanged();
    }
    return *_material;
}

// Without graphics, as in a test of the model, there is nobody to draw for.
void Renderer::OnEnabled() {
    if (auto* graphics = Application::Get().FindService<Graphics>()) {
        _drawList = &graphics->GetDrawList();
        _drawList->Add(*this);
    }
}

void Renderer::OnDisabled() {
    if (_drawList) {
        std::exchange(_drawList, nullptr)->Remove(*this);
    }
}

} // namespace engine
