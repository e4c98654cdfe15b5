/*
 * Declares the views for the expansion and the portal building tutorials, which both bring the
 * camera back to the town at their end.
 */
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
    bool CenterAtEnd() const override { return CenterOnTown(); }
};

class PortalBuildingTutorialView : public TutorialViewFor<PortalBuildingTutorial> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    bool CanShowState() const override;
    InputHandlerFlags GetDisabledInput() const override;
    void ShowState() override;
    bool CenterAtEnd() const override { return CenterOnTown(); }

    // True in the two states that talk about an open popup. CanShowState and GetDisabledInput both
    // ask here, so that they agree on which states those are.
    bool IsExplainingPopup() const;
    void TourPortals();
    void ShowHomeOnMap() const;
};

} // namespace vtl
