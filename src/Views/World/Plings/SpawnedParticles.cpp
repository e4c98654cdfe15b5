/*
 * Creates particle effects from templates and plays them once. The spawn functions only place the
 * effect under its parent; Play then adds the renderers, starts the systems and sets the time of
 * destruction. Play is meant for one call per effect, since it adds renderers each time.
 */
#include "Views/World/Plings/SpawnedParticles.h"

#include "Engine/Graphics/ParticleRenderer.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/UI/Effects/UIParticleRenderer.h"

#include <algorithm>

namespace vtl {

namespace {

void AddParticleRenderer(engine::SceneObject& object, std::optional<int> sortingOrder) {
    // Looked up before a canvas is added below, so it finds the one the effect was placed under.
    const auto* canvas = object.GetComponentInParents<engine::Canvas>();
    if (!canvas) {
        auto& renderer = object.AddComponent<engine::ParticleRenderer>();
        // What counts is whether an order was given, not its value: 0 still selects GridObjects.
        renderer.SetSortingLayer(sortingOrder ? engine::SortingLayer::GridObjects
                                              : engine::SortingLayer::BuildingPreview);
        renderer.SetSortingOrder(sortingOrder.value_or(0));
        return;
    }
    // A canvas of its own lets the effect have an order apart from the canvas around it. Without
    // an order it is drawn along with that canvas.
    if (sortingOrder) {
        auto& own = object.AddComponent<engine::Canvas>();
        own.SetOverridesSorting(true);
        own.SetSortingOrder(*sortingOrder);
    }
    object.AddComponent<UIParticleRenderer>().SetMaterial(engine::Material::Get(engine::Shading::Alpha));
}

template <class T>
T& InstantiateParticles(ParticleType type, engine::SceneObject& parent) {
    auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
    return templates.Instantiate<T>("particles/" + ToContentName(type), parent);
}

} // namespace

void SpawnedParticles::Play(bool withSfx, std::optional<int> sortingOrder) {
    // An effect that can't run is destroyed at once, so the caller must not count on it after
    // Play.
    if (!IsActiveAndEnabled()) {
        GetObject().Destroy();
        return;
    }
    if (withSfx) {
        StartRoutine(PlaySounds());
    }
    float longest = 0;
    for (const auto& system : _particleSystems) {
        AddParticleRenderer(system->GetObject(), sortingOrder);
        system->Play();
        // A particle born at the very end still lives its full time: a duration of 1 and a longest
        // lifetime of 2 need 3 seconds. The systems run side by side, so the longest decides, not
        // the sum.
        longest = std::max(longest, system->GetSettings().duration + system->GetSettings().lifetime.max);
    }
    StartRoutine(DestroyAfter(longest));
}

void SpawnedParticles::OnDisabled() {
    GetObject().Destroy();
}

engine::Routine SpawnedParticles::PlaySounds() {
    // The clips start at 0, 0.25 and 0.5 seconds, unless the effect is destroyed sooner.
    for (int i = 0; i < 3; ++i) {
        AudioManager::PlayClip(Clip::RewardPling);
        co_yield engine::Seconds(0.25);
    }
}

engine::Routine SpawnedParticles::DestroyAfter(float seconds) {
    co_yield engine::Seconds(seconds);
    GetObject().Destroy();
}

// Sets the sprites before the systems start, so that the first particles already show the
// currency. Play isn't virtual: called through a SpawnedParticles reference, it leaves the sprites
// as they were.
void SpawnedCurrencyParticles::Play(CurrencyType currency, bool withSfx, std::optional<int> sortingOrder) {
    for (const auto& system : GetParticleSystems()) {
        system->ChangeSettings().sprites = CurrencySpriteAssetCollection::GetSettings(currency).GetAnimatedSprites();
    }
    SpawnedParticles::Play(withSfx, sortingOrder);
}

SpawnedParticles& SpawnParticles(ParticleType type, engine::SceneObject& parent) {
    return InstantiateParticles<SpawnedParticles>(type, parent);
}

SpawnedCurrencyParticles& SpawnCurrencyParticles(ParticleType type, engine::SceneObject& parent) {
    return InstantiateParticles<SpawnedCurrencyParticles>(type, parent);
}

} // namespace vtl
