#pragma once

#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Interface/Graphic.h"

#include <memory>

namespace vtl {

// Draws a particle system as an element of the interface, so that it is sorted, cut and scaled with the others. Without
// a material its light is added to what lies below; the system's sprites have to lie in one atlas.
class UIParticleRenderer : public engine::Graphic {
public:
    static constexpr int MaxParticles = 14000;

    FIELDS(engine::Graphic, _particleSystem, _particleSprite, _playOnEnabled)

    UIParticleRenderer();

    // In place of the system's own.
    const std::shared_ptr<const engine::Sprite>& GetParticleSprite() const { return _particleSprite; }
    void SetParticleSprite(std::shared_ptr<const engine::Sprite> sprite) { _particleSprite = std::move(sprite); }

    std::shared_ptr<const engine::Texture> GetMainTexture() const override;

protected:
    bool ShowsPlaces() const override { return true; }
    void OnCreated() override;
    void OnLateUpdate() override;
    void BuildMesh(engine::Mesh& mesh) override;

private:
    const engine::Sprite* GetSprite(int number) const;

    engine::OptionalRef<engine::ParticleSystem> _particleSystem; // by default the one beside it
    std::shared_ptr<const engine::Sprite> _particleSprite;
    bool _playOnEnabled = false;

    std::shared_ptr<const engine::Texture> _currentTexture;
    bool _hadParticles = false;
};

} // namespace vtl
