#pragma once

#include "Model/Core/Popups/PopupRow.h"
#include "Model/Economy/Presents/PresentsEvent.h"
#include "Model/Features/WeeklyChallenges/WeeklyChallengesEvent.h"
#include "Model/Tutorials/EventTutorial.h"

namespace vtl {

// Leads to the popup of an event in its first state, and explains that in the others.
template <class TState, class Request, TState Last>
class EventPopupTutorial : public StateTutorial<TState, EventTutorial> {
public:
    using StateTutorial<TState, EventTutorial>::StateTutorial;

    void TextDismissed() override {
        if (!this->IsIn(TState::OpenPopup)) {
            this->AdvanceOrFinishAfter(Last);
        }
    }

protected:
    // It takes a while, and the event lasts for days.
    bool HasMetSoftStartRequirements() const override {
        return EventTutorial::HasMetSoftStartRequirements() && PopupRow::Get().IsCalm();
    }
    void OnPopupOpened(const PopupRequest& request) override {
        if (IsRequest<Request>(request)) {
            this->SetStep(int(TState::OpenPopup) + 1);
        }
    }
    void OnPopupClosed(const PopupRequest& request) override {
        if (IsRequest<Request>(request)) {
            this->SetCurrentState(TState::OpenPopup);
        }
    }
};

ENUM(PresentsEventPopupTutorialState, None, OpenPopup, CollectText, TimerText)

// Begins with the first ticket.
class PresentsEventPopupTutorial : public EventPopupTutorial<PresentsEventPopupTutorialState, PresentsEventPopupRequest,
                                                             PresentsEventPopupTutorialState::TimerText> {
public:
    explicit PresentsEventPopupTutorial(const TutorialSetup& setup)
        : EventPopupTutorial(setup, GameContext::PresentsEvent) {}

protected:
    bool HasMetSoftStartRequirements() const override;
};

ENUM(WeeklyChallengesTutorialState, None, OpenPopup, GreetingsText, ShowWeeklyRewardText, ShowTasksText, SkipTasksText,
     TasksRewardText, FinishText)

class WeeklyChallengesEventPopupTutorial
    : public EventPopupTutorial<WeeklyChallengesTutorialState, WeeklyChallengesEventPopupRequest,
                                WeeklyChallengesTutorialState::FinishText> {
public:
    explicit WeeklyChallengesEventPopupTutorial(const TutorialSetup& setup)
        : EventPopupTutorial(setup, GameContext::ChallengesEvent) {}

    LocalizedString GetEventTitle() const;
};

} // namespace vtl
