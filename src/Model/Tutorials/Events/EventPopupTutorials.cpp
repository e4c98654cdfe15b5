/*
 * Adds what the two popup tutorials need beyond their shared template: presents wait for at least
 * one ticket in the balance, and the weekly title falls back to an unknown text while the event or
 * its assets are missing.
 */
#include "Model/Tutorials/Events/EventPopupTutorials.h"

#include "Foundation/Localizations/LocalizationUtils.h"
#include "Model/Core/Balance/Balance.h"

namespace vtl {

bool PresentsEventPopupTutorial::HasMetSoftStartRequirements() const {
    return EventPopupTutorial::HasMetSoftStartRequirements() &&
           GetDependencies().balance.GetValue(CurrencyType::Ticket) > 0;
}

LocalizedString WeeklyChallengesEventPopupTutorial::GetEventTitle() const {
    const GameplayEvent* event = GetCurrentEvent();
    return event && event->HasLoadedAssets() ? event->GetTitle() : LocalizationCache::Unknown();
}

} // namespace vtl
