/*
 * Binds the fields of an animation that a group can choose, the definition's own among them, and
 * draws its repeat count.
 */
#include "Views/UI/AnimatedSprites/AnimatedSpriteDefinition.h"

#include "Engine/Scene/Application.h"

namespace vtl {

void AnimatedSpriteDefinitionAsset::VisitFields(engine::FieldBinder& binder) {
    definition.VisitFields(binder);
    BIND_FIELDS(binder, repeatTimesMin, repeatTimesMax);
}

int AnimatedSpriteDefinitionAsset::GetRandomRepeatCount() const {
    const bool repeats = definition.animationMode == AnimationMode::Loop || definition.IsPingPong();
    // With a minimum of 2 and a maximum of 5 the draw gives 2, 3 or 4.
    return repeats ? engine::Application::Get().GetRandom().Range(repeatTimesMin, repeatTimesMax) : 1;
}

} // namespace vtl
