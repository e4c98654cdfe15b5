/*
 * Makes the popups of this folder known to the component registry, together with the smaller
 * components they are built from. Popups are registered with a name and a template path, the other
 * components with a name alone. The same call also gives the application its IEventLooks service,
 * so it has to run before events put their looks anywhere.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Common/Popups/CharacterWithMessagePopup.h"
#include "Views/Screens/Common/Popups/EndOfEventPopup.h"
#include "Views/Screens/Common/Popups/EventLooks.h"
#include "Views/Screens/Common/Popups/GenericPopup.h"
#include "Views/Screens/Common/Popups/GenericPopupBody.h"
#include "Views/Screens/Common/Popups/InfoPanelsPopup.h"
#include "Views/Screens/Common/Popups/RewardedInterstitialPopup.h"
#include "Views/Screens/Common/Popups/SpinnerPopup.h"
#include "Views/Screens/Common/Popups/TogglePopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddCommonPopupsComponents(engine::ComponentRegistry& registry) {
    AddPopup<CharacterWithMessagePopup>(registry, "CharacterWithMessagePopup", "popups/character-with-message");
    AddPopup<EndOfEventPopup>(registry, "EndOfEventPopup", "popups/end-of-event");
    AddPopup<GenericPopup>(registry, "GenericPopup", "popups/generic");
    AddPopup<InfoPanelsPopup>(registry, "InfoPanelsPopup", "popups/info-panels");
    AddPopup<RewardedInterstitialPopup>(registry, "RewardedInterstitialPopup", "popups/rewarded-interstitial");
    AddPopup<SpinnerPopup>(registry, "SpinnerPopup", "popups/spinner");
    AddPopup<TogglePopup>(registry, "TogglePopup", "popups/toggle");

    // GenericPopupWelcome stands among the parts because it isn't opened by a popup request: its
    // owner calls Open on it directly.
    registry.Add<GenericPopupBody>("GenericPopupBody");
    registry.Add<GenericPopupButton>("GenericPopupButton");
    registry.Add<GenericPopupImage>("GenericPopupImage");
    registry.Add<GenericPopupWelcome>("GenericPopupWelcome");
    registry.Add<InfoPanelFrameView>("InfoPanelFrameView");
    // A service that is already there is kept, so a second call doesn't replace it.
    if (auto& application = engine::Application::Get(); !application.FindService<IEventLooks>()) {
        application.AddService<IEventLooks>(std::make_unique<EventLooks>());
    }
}

} // namespace vtl
