/*
 * Registers the three displays of animated sprites and the group under their class names, by which
 * templates create them. The abstract base class is left out.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/AnimatedSprites/AnimatedSprite.h"

namespace vtl {

void AddAnimatedSpritesComponents(engine::ComponentRegistry& registry) {
    registry.Add<AnimatedSprite>("AnimatedSprite");
    registry.Add<AnimatedSpriteGroup>("AnimatedSpriteGroup");
    registry.Add<AnimatedSpriteImage>("AnimatedSpriteImage");
    registry.Add<AnimatedSpriteUIParticle>("AnimatedSpriteUIParticle");
}

} // namespace vtl
