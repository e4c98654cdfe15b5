#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/AnimatedSprites/AnimatedSprite.h"

namespace vtl {

void AddAnimatedSpritesComponents(engine::ComponentRegistry& registry) {
    registry.Add<AnimatedSprite>("AnimatedSprite");
    registry.Add<AnimatedSpriteImage>("AnimatedSpriteImage");
    registry.Add<AnimatedSpriteGroup>("AnimatedSpriteGroup");
}

} // namespace vtl
