/*
 * Makes the component types of the graphics folder known to the registry, each under a string
 * spelled like its class. The function keeps nothing itself, so one more type takes one more
 * include and one more Add.
 */
#include "Engine/Graphics/Components.h"

#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/LightRenderer.h"
#include "Engine/Graphics/MeshRenderer.h"
#include "Engine/Graphics/ModelRenderer.h"
#include "Engine/Graphics/ParticleRenderer.h"
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Graphics/TrailRenderer.h"
#include "Engine/Scene/TemplateLibrary.h"

namespace engine {

void AddGraphicsComponents(ComponentRegistry& registry) {
    registry.Add<Camera>("Camera");
    registry.Add<LightRenderer>("LightRenderer");
    registry.Add<MeshRenderer>("MeshRenderer");
    registry.Add<ModelRenderer>("ModelRenderer");
    registry.Add<ParticleRenderer>("ParticleRenderer");
    registry.Add<ParticleSystem>("ParticleSystem");
    registry.Add<SpriteRenderer>("SpriteRenderer");
    registry.Add<TrailRenderer>("TrailRenderer");
}

} // namespace engine
