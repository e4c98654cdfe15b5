/*
 * Adds the two tween components to the given registry, each under the name of its class.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Tweens/EdgeTweener.h"
#include "Views/UI/Tweens/Tweener.h"

namespace vtl {

void AddTweensComponents(engine::ComponentRegistry& registry) {
    registry.Add<EdgeTweener>("EdgeTweener");
    registry.Add<Tweener>("Tweener");
}

} // namespace vtl
