/*
 * Registers the widgets by name. The names are strings of their own that match the class names, so
 * renaming a class leaves its registered name as it was. ActivatableBehaviour isn't among them, as
 * it is abstract and can't be created by itself.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Widgets/AnimatedToggle.h"
#include "Views/UI/Widgets/BadgeView.h"
#include "Views/UI/Widgets/LockIconViews.h"
#include "Views/UI/Widgets/ModalBackground.h"
#include "Views/UI/Widgets/SwappingContent.h"
#include "Views/UI/Widgets/VisibilityStateMachine.h"

namespace vtl {

void AddWidgetsComponents(engine::ComponentRegistry& registry) {
    registry.Add<AnimatedLockIconView>("AnimatedLockIconView");
    registry.Add<AnimatedToggle>("AnimatedToggle");
    registry.Add<BadgeView>("BadgeView");
    registry.Add<ContentCarousel>("ContentCarousel");
    registry.Add<LockIconView>("LockIconView");
    registry.Add<ModalBackground>("ModalBackground");
    registry.Add<SwappingContent>("SwappingContent");
    registry.Add<VisibilityStateMachine>("VisibilityStateMachine");
}

} // namespace vtl
