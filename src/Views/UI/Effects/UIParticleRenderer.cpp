/*
 * Draws the particles of a system as quads in an interface mesh. On creation it finds the system,
 * sets it up and takes over from its own renderer. Late updates mark the mesh dirty while there
 * are particles, and building it reads the particles as they are then.
 */
#include "Views/UI/Effects/UIParticleRenderer.h"

#include "Engine/Graphics/ParticleRenderer.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>
#include <utility>

namespace vtl {

UIParticleRenderer::UIParticleRenderer() {
    SetRaycastTarget(false);
}

void UIParticleRenderer::OnCreated() {
    if (!_particleSystem) {
        _particleSystem = GetObject().GetComponent<engine::ParticleSystem>();
    }
    if (!_particleSystem) {
        SetEnabled(false);
        return;
    }
    engine::ParticleSettings& settings = _particleSystem->ChangeSettings();
    settings.maxParticles = std::min(settings.maxParticles, MaxParticles);
    settings.scaling = engine::ParticleScaling::Hierarchy;
    settings.playsOnEnable = _playOnEnabled;
    _playOnEnabled ? _particleSystem->Play() : _particleSystem->Stop();
    // Otherwise the particles would be drawn twice.
    if (auto* own = _particleSystem->GetObject().GetComponent<engine::ParticleRenderer>()) {
        own->SetEnabled(false);
    }
    if (!GetMaterial()) {
        SetMaterial(engine::Material::Get(engine::Shading::Additive));
    }
}

const engine::Sprite* UIParticleRenderer::GetSprite(int number) const {
    if (_particleSprite || !_particleSystem) {
        return _particleSprite.get();
    }
    const auto& sprites = _particleSystem->GetSettings().sprites;
    // Numbers wrap round: of 3 sprites, number 4 gives the one at index 1.
    return sprites.empty() ? nullptr : sprites[std::size_t(number) % sprites.size()].get();
}

std::shared_ptr<const engine::Texture> UIParticleRenderer::GetMainTexture() const {
    const engine::Sprite* sprite = GetSprite(0);
    return sprite ? sprite->texture : nullptr;
}

void UIParticleRenderer::OnLateUpdate() {
    const bool hasParticles = _particleSystem && _particleSystem->HasParticles();
    // The frame after the last particle has gone still rebuilds, which clears the old quads away.
    if (std::exchange(_hadParticles, hasParticles) || hasParticles) {
        SetVerticesDirty();
        // The exchange yields the previous texture, so the material is marked dirty only when the
        // texture differs.
        if (std::exchange(_currentTexture, GetMainTexture()) != GetMainTexture()) {
            SetMaterialDirty();
        }
    }
}

void UIParticleRenderer::BuildMesh(engine::Mesh& mesh) {
    if (!_particleSystem) {
        return;
    }
    // Brings particles into this element's own space, where the mesh is built.
    const engine::Affine place = GetTransform().GetWorld().GetInverse() * _particleSystem->GetPlace();
    for (const engine::Particle& particle : _particleSystem->GetParticles()) {
        mesh.AddQuad(engine::ToQuad(particle, GetSprite(particle.sprite), place, 1));
    }
}

} // namespace vtl
