#pragma once

#include "Model/Tutorials/EventIslands/EventIslandEventClassicProfitTutorial.h"
#include "Views/Screens/Tutorials/EventIslands/EventIslandTourView.h"

namespace vtl {

class EventIslandEventClassicProfitTutorialView : public EventIslandTourView<EventIslandEventClassicProfitTutorial> {
public:
    using EventIslandTourView::EventIslandTourView;

private:
    bool CanShowState() const override;
    InputHandlerFlags GetDisabledInput() const override;
    AdvisorPositionType GetAdvisorPosition() const override;
    DialogPositionType GetDialogPosition() const override;
    void ShowState() override;
    void OnHidden() override;

    void ShowWayToPrize();
    void TourChests();
};

} // namespace vtl
