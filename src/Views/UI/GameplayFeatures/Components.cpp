/*
 * Makes the feature image known to the component registry under its class name.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/GameplayFeatures/GameplayFeatureImage.h"

namespace vtl {

void AddGameplayFeaturesComponents(engine::ComponentRegistry& registry) {
    registry.Add<GameplayFeatureImage>("GameplayFeatureImage");
}

} // namespace vtl
