/*
 * Short tutorials made of texts, where each dismissal leads to the next text or to the end. The
 * crane gift differs: it first checks whether a gift is pending, and it is handed out by the
 * dismissal.
 */
#pragma once

#include "Model/Tutorials/Tutorial.h"

namespace vtl {

// Those of the first minutes in which the player only listens.

ENUM(StartTutorialState, None, WelcomeText, IntroductionText, BuildCityText)

class StartTutorial : public StateTutorial<StartTutorialState> {
public:
    using StateTutorial::StateTutorial;
    // The argument must name the last text; one added behind BuildCityText would not be shown
    // unless this changes too.
    void TextDismissed() override { AdvanceOrFinishAfter(TutorialState::BuildCityText); }
};

ENUM(CranesTutorialState, None, LimitText, HireText)

class CranesTutorial : public StateTutorial<CranesTutorialState> {
public:
    using StateTutorial::StateTutorial;
    int GetCraneCount() const;
    void TextDismissed() override { AdvanceOrFinishAfter(TutorialState::HireText); }
};

ENUM(CraneGiftTutorialState, None, GiftText)

// Even those who skip the rest get their gift.
class CraneGiftTutorial : public StateTutorial<CraneGiftTutorialState> {
public:
    using StateTutorial::StateTutorial;
    // The crane is earned in TextDismissed, so quitting before that would leave the gift pending.
    bool CanQuit() const override { return false; }
    void TextDismissed() override;

protected:
    void OnBegin() override;
};

ENUM(CityStatsBarsTutorialState, None, BarsText, GoodLuckText)

class CityStatsBarsTutorial : public StateTutorial<CityStatsBarsTutorialState> {
public:
    using StateTutorial::StateTutorial;
    void TextDismissed() override { AdvanceOrFinishAfter(TutorialState::GoodLuckText); }
};

} // namespace vtl
