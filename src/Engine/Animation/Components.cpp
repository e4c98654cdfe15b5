/*
 * Registers the animator under the name that templates use for it.
 */
#include "Engine/Animation/Components.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Scene/TemplateLibrary.h"

namespace engine {

void AddAnimationComponents(ComponentRegistry& registry) {
    registry.Add<Animator>("Animator");
}

} // namespace engine
