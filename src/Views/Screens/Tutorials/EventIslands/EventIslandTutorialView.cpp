#include "Views/Screens/Tutorials/EventIslands/EventIslandTutorialView.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Tutorials/EventIslands/EventIslandTutorial.h"
#include "Views/Screens/EventIslands/EventIslandEventView.h"
#include "Views/Screens/EventIslands/EventIslandHUDView.h"
#include "Views/UI/HUD/HUDRegion.h"

#include <algorithm>

namespace vtl {

EventIslandTutorialView::EventIslandTutorialView(Tutorial& tutorial, const TutorialViewDependencies& dependencies)
    : TutorialView(tutorial, dependencies),
      _eventView(&EventIslandEventView::Of(dependencies.hud.GetViews(),
                                           dynamic_cast<EventIslandTutorial&>(tutorial).GetGameContext())) {}

// An event's HUD is active exactly while its island is shown.
bool EventIslandTutorialView::CanShowOnIsland() const {
    const EventIslandHUDView* hud = _eventView->GetHUDInstance();
    return TutorialView::CanShowOnIsland() && hud && hud->GetObject().IsActive();
}

CharacterType EventIslandTutorialView::GetCharacter() const {
    return GetEvent().GetCharacterType();
}

EventIslandEventBase& EventIslandTutorialView::GetEvent() const {
    return GetEventHUD().GetEvent();
}

EventIslandHUDView& EventIslandTutorialView::GetEventHUD() const {
    return *engine::Ref<EventIslandHUDView>(_eventView->GetHUDInstance());
}

engine::RectTransform& EventIslandTutorialView::GetEventHUDRegion(HUDRegionType type) const {
    return RectOf(GetEventHUD().Reveal(type));
}

LocalizedString EventIslandTutorialView::GetTimeLeft() const {
    const engine::TimeSpan left = GetEvent().GetEndTime() - AntiCheatDateTime::GetUtcNow();
    if (left.GetTotalDays() >= 1) {
        return Localization::Days(GetEvent().GetTimeLeftInDays());
    }
    const int hours = int(left.GetTotalHours());
    return hours > 0 ? Localization::Hours(hours) : Localization::Minutes(std::max(int(left.GetTotalMinutes()), 1));
}

void EventIslandTutorialView::ShowStartBuildings() const {
    _eventView->ShowStartBuildings();
}

} // namespace vtl
