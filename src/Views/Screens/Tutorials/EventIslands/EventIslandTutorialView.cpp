#include "Views/Screens/Tutorials/EventIslands/EventIslandTutorialView.h"

#include "Model/Tutorials/EventIslands/EventIslandTutorial.h"
#include "Views/Screens/EventIslands/EventIslandEventView.h"
#include "Views/Screens/EventIslands/EventIslandHUDView.h"
#include "Views/UI/HUD/HUDRegion.h"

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

void EventIslandTutorialView::ShowStartBuildings() const {
    _eventView->ShowStartBuildings();
}

} // namespace vtl
