#include "Engine/Graphics/Components.h"

#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/MeshRenderer.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Scene/TemplateLibrary.h"

namespace engine {

void AddGraphicsComponents(ComponentRegistry& registry) {
    registry.Add<Camera>("Camera");
    registry.Add<MeshRenderer>("MeshRenderer");
    registry.Add<SpriteRenderer>("SpriteRenderer");
}

} // namespace engine
