#pragma once

#include "Model/Tutorials/EventIslands/EventIslandEventClassicProfitTutorial.h"
#include "Views/Screens/Tutorials/EventIslands/EventIslandTutorialView.h"

namespace vtl {

class EventIslandEventClassicProfitTutorialView
    : public TutorialViewFor<EventIslandEventClassicProfitTutorial, EventIslandTutorialView> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    bool CanShowState() const override;
    InputHandlerFlags GetDisabledInput() const override;
    void ShowState() override;
    void WatchScreen() override;
    void OnHidden() override;

    void ShowWayToPrize();
    void TourChests() const;

    bool _isOnWayBack = false; // with the camera
};

} // namespace vtl
