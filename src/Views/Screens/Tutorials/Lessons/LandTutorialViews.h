#pragma once

#include "Model/Tutorials/City/ExpansionTutorial.h"
#include "Model/Tutorials/City/PortalBuildingTutorial.h"
#include "Views/Screens/Tutorials/TutorialView.h"

namespace vtl {

class ExpansionTutorialView : public TutorialViewFor<ExpansionTutorial> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    bool CanShowState() const override;
    InputHandlerFlags GetDisabledInput() const override;
    void ShowState() override;
    bool EndsInTown() const override { return true; }
};

class PortalBuildingTutorialView : public TutorialViewFor<PortalBuildingTutorial> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    bool CanShowState() const override;
    InputHandlerFlags GetDisabledInput() const override;
    void ShowState() override;

    bool IsExplainingPopup() const;
    void TourPortals();
    void ShowHomeOnMap() const;
};

} // namespace vtl
