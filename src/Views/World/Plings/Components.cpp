/*
 * Enters the pling and particle components in the registry, each under its class name.
 * PlingManager itself is not among them, since its pure virtual GetPlingPosition makes it
 * abstract; its two subclasses are.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Plings/PlingManager.h"
#include "Views/World/Plings/SpawnedParticles.h"

namespace vtl {

void AddPlingsComponents(engine::ComponentRegistry& registry) {
    registry.Add<BuildingPropertyPling>("BuildingPropertyPling");
    registry.Add<CurrencyPling>("CurrencyPling");
    registry.Add<ImagePlingManager>("ImagePlingManager");
    registry.Add<Pling>("Pling");
    registry.Add<SpawnedCurrencyParticles>("SpawnedCurrencyParticles");
    registry.Add<SpawnedParticles>("SpawnedParticles");
    registry.Add<SpriteRendererPlingManager>("SpriteRendererPlingManager");
    registry.Add<TextPling>("TextPling");
}

} // namespace vtl
