#pragma once

#include "Views/Screens/Tutorials/TutorialView.h"

namespace vtl {

class EventIslandEventBase;
class EventIslandEventView;
class EventIslandHUDView;

// For the view of an EventIslandTutorial: TutorialViewFor<TheTutorial, EventIslandTutorialView>. It shows only on the
// island of its event, where that event's advisor speaks and its HUD is pointed at.
class EventIslandTutorialView : public TutorialView {
public:
    EventIslandTutorialView(Tutorial& tutorial, const TutorialViewDependencies& dependencies);

protected:
    bool CanShowOnIsland() const override;
    CharacterType GetCharacter() const override;

    // While a state is shown.
    EventIslandEventBase& GetEvent() const;
    EventIslandHUDView& GetEventHUD() const;
    engine::RectTransform& GetEventHUDRegion(HUDRegionType type) const;
    LocalizedString GetTimeLeft() const; // in days, on the last one in hours, and then in minutes
    void ShowStartBuildings() const;     // flying to where they wait

private:
    engine::Ref<EventIslandEventView> _eventView;
};

} // namespace vtl
