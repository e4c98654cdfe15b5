/*
 * Carries the look of a building from its view template to other places:
 * GetBuildingImageDefinition reads it from the prototype's renderer group, and ApplyAnimations
 * plays it on a target.
 */
#include "Views/World/Renderers/BuildingImageDefinition.h"

#include "Definitions/Buildings/GridTileProperties.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/AnimatedSprites/AnimatedSprite.h"
#include "Views/World/Renderers/GridObjectRendererGroup.h"

namespace vtl {

void BuildingImageChildDefinition::ApplyAnimations(AnimatedSpriteBase& animatedSprite,
                                                   AnimatedSpriteGroup& group) const {
    animatedSprite.SetEnabled(animation.has_value());
    // Without an animation the old frames are dropped too, so a target that was used before keeps
    // none of them.
    animation ? animatedSprite.Play(*animation) : animatedSprite.ReplaceSprites({});
    group.SetEnabled(animationGroup.has_value());
    group.SetAnimationDefinitions(animationGroup.value_or(AnimatedSpriteGroup::Animations()));
}

std::string GetViewTemplateName(const GridTileProperties& kind) {
    return "buildings/" + kind.templateName;
}

BuildingImageDefinition GetBuildingImageDefinition(const GridTileProperties& kind, const BuildingImageData& data,
                                                   BuildingVisibilityFlags context) {
    auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
    const engine::SceneObject& view = templates.GetPrototype(GetViewTemplateName(kind));
    const auto* group = view.GetComponentInChildren<GridObjectRendererGroup>();
    if (!group) {
        // The dereference below relies on this call not returning.
        engine::FailMissingComponent(view, "GridObjectRendererGroup");
    }
    // The call is virtual, so a BuildingRendererGroup also adds its grown picture and chosen
    // accessories.
    return group->GetImageDefinition(kind, data, context);
}

} // namespace vtl
