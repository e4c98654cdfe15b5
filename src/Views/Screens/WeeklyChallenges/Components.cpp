#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/WeeklyChallenges/WeeklyChallengesEventButton.h"
#include "Views/Screens/WeeklyChallenges/WeeklyChallengesEventPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddWeeklyChallengesComponents(engine::ComponentRegistry& registry) {
    AddPopup<WeeklyChallengesEventPopup>(registry, "WeeklyChallengesEventPopup", "weekly-challenges/popup");
    AddHUDButton<WeeklyChallengesEventButton>(registry, "WeeklyChallengesEventButton", "weekly-challenges/button");
    registry.Add<WeeklyChallengeSlotView>("WeeklyChallengeSlotView");
}

} // namespace vtl
