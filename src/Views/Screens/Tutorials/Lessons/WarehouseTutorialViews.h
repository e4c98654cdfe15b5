/*
 * Declares the views for the short and the long warehouse tutorial; the short one has a fixed
 * advisor position, the long one chooses by state.
 */
#pragma once

#include "Model/Tutorials/City/WarehouseTutorials.h"
#include "Views/Screens/Tutorials/TutorialView.h"

namespace vtl {

class BuildingWarehousePopup;

class WarehouseTutorialView : public TutorialViewFor<WarehouseTutorial> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    AdvisorPositionType GetAdvisorPosition() const override { return AdvisorPositionType::Left; }
    void ShowState() override;
    void OnHidden() override;
};

class BigWarehouseTutorialView : public TutorialViewFor<BigWarehouseTutorial> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    bool CanShowState() const override;
    AdvisorPositionType GetAdvisorPosition() const override;
    void ShowState() override;
    void ShowInWarehouse(BuildingWarehousePopup& warehouse);
};

} // namespace vtl
