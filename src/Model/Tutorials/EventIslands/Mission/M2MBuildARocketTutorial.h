#pragma once

#include "Model/Tutorials/EventTutorial.h"

namespace vtl {

class M2MEventIslandEvent;

ENUM(M2MBuildARocketTutorialState, None, IntroText, NeedToBuild, GatherParts, NewColony, CommercialProduceParts,
     BuyParts, RocketToBeDone)

// Tells over the launch popup what the rocket is for and where its parts come from.
class M2MBuildARocketTutorial : public StateTutorial<M2MBuildARocketTutorialState, EventTutorial> {
public:
    explicit M2MBuildARocketTutorial(const TutorialSetup& setup)
        : StateTutorial(setup, GameContext::MissionToMarsEvent) {}

    M2MEventIslandEvent& GetEvent() const; // while it runs

    void TextDismissed() override { AdvanceOrFinishAfter(TutorialState::RocketToBeDone); }

protected:
    bool HasMetHardStartRequirements() override;
    bool CanBeActiveOnIsland(const BaseIsland*) const override { return true; }
    void OnBegin() override;
    void OnPopupClosed(const PopupRequest& request) override;
};

} // namespace vtl
