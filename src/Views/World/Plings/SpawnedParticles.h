#pragma once

#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Currencies/CurrencyEnums.h"

#include <optional>
#include <vector>

namespace vtl {

// The template of each bears its name: particles/currency-burst.
ENUM(ParticleType, Currency_Burst, Currency_Fountain, Currency_TreasureChest, SceneryDestroy, RoadPlacement, Confetti,
     CrookCaught, ExpansionChest_GenericFountain)

// An effect that plays once and destroys itself. Below a canvas it is drawn as a part of that, elsewhere over the
// island.
class SpawnedParticles : public engine::Component {
public:
    FIELDS(engine::Component, _particleSystems)

    void Play(bool withSfx = false, std::optional<int> sortingOrder = {});

protected:
    const std::vector<engine::Ref<engine::ParticleSystem>>& GetParticleSystems() const { return _particleSystems; }
    void OnDisabled() override; // it is over

private:
    engine::Routine PlaySounds();
    engine::Routine DestroyAfter(float seconds);

    std::vector<engine::Ref<engine::ParticleSystem>> _particleSystems;
};

class SpawnedCurrencyParticles : public SpawnedParticles {
public:
    void Play(CurrencyType currency, bool withSfx = false, std::optional<int> sortingOrder = {});
};

// At the place of the parent, for the caller to play. The second is an error for an effect that shows no currency.
SpawnedParticles& SpawnParticles(ParticleType type, engine::SceneObject& parent);
SpawnedCurrencyParticles& SpawnCurrencyParticles(ParticleType type, engine::SceneObject& parent);

} // namespace vtl
