/*
 * Registers what the weekly challenges show: the popup and the HUD button, both with a template,
 * and the view of a single slot by its type alone.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/WeeklyChallenges/WeeklyChallengesEventButton.h"
#include "Views/Screens/WeeklyChallenges/WeeklyChallengesEventPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddWeeklyChallengesComponents(engine::ComponentRegistry& registry) {
    AddPopup<WeeklyChallengesEventPopup>(registry, "weekly-challenges/popup");
    AddHUDButton<WeeklyChallengesEventButton>(registry, "weekly-challenges/button");
    registry.Add<WeeklyChallengeSlotView>();
}

} // namespace vtl
