#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Scene/Routine.h"

namespace vtl {

class PopupManager;

// The consent that the ad service needs under its own rules. If it can't find out how things stand, it is asked again
// and again, and there are no ads meanwhile.
namespace AdConsentManager {

// With what other makers' services have to respect: whether Privacy lets them know the device. It may be what it was.
engine::ConcurrentEvent<bool>& ConsentChangedEvent();

bool HasConsent(); // to ads, of whatever kind
bool CanManageConsent();

// Shows the form if the player still has to answer it. Ends however that goes.
engine::Routine RequestConsentRoutine();
void UpdateConsentInformation(); // without any form
// Lets the player decide anew. If the form can't be shown, a popup says so.
void ManageConsent(PopupManager& popups);

} // namespace AdConsentManager

} // namespace vtl
