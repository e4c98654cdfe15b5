/*
 * Views for the first lessons, mostly small enough to differ only in where the advisor stands,
 * which HUD regions are hidden and what ShowState says. None overrides CanShowState, so the base
 * alone decides when their states may appear.
 */
#pragma once

#include "Model/Tutorials/FirstMinutes/FinishConstructionTutorial.h"
#include "Model/Tutorials/FirstMinutes/TalkingTutorials.h"
#include "Views/Screens/Tutorials/TutorialView.h"

namespace vtl {

class StartTutorialView : public TutorialViewFor<StartTutorial> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    // Hidden in every state, as the welcome points at nothing in the HUD.
    HUDRegionFlags GetHiddenHUDRegions() const override { return HUDRegionFlags::All; }
    void ShowState() override;
};

class FinishConstructionTutorialView : public TutorialViewFor<FinishConstructionTutorial> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    // The target is a building on the island, so no HUD region is needed.
    HUDRegionFlags GetHiddenHUDRegions() const override { return HUDRegionFlags::All; }
    void ShowState() override;
};

class CranesTutorialView : public TutorialViewFor<CranesTutorial> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    AdvisorPositionType GetAdvisorPosition() const override { return AdvisorPositionType::Left; }
    DialogPositionType GetDialogPosition() const override { return DialogPositionType::Bottom; }
    void ShowState() override;
};

class CraneGiftTutorialView : public TutorialViewFor<CraneGiftTutorial> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    AdvisorPositionType GetAdvisorPosition() const override { return AdvisorPositionType::Left; }
    // Ignores the state, so the same gift text appears whichever one is current.
    void ShowState() override { Announce(Text("tutorial_vtl6_cranes_gift"), Text("thank_you")); }
};

class CityStatsBarsTutorialView : public TutorialViewFor<CityStatsBarsTutorial> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    AdvisorPositionType GetAdvisorPosition() const override { return AdvisorPositionType::Left; }
    void ShowState() override;
    // Does nothing on an island without buildings.
    void ShowTown();
};

} // namespace vtl
