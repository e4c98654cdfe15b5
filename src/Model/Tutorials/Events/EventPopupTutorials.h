/*
 * A template carries the whole flow, and each concrete tutorial supplies its states, its popup
 * request and its last state. OpenPopup waits for the popup; opening it leads to the first text,
 * dismissed texts lead on to the last one, and closing the popup returns to OpenPopup. The step
 * after OpenPopup is found by adding one, so the order of the states is part of the contract.
 */
#pragma once

#include "Model/Core/Popups/PopupManager.h"
#include "Model/Economy/Presents/PresentsEvent.h"
#include "Model/Features/WeeklyChallenges/WeeklyChallengesEvent.h"
#include "Model/Tutorials/EventTutorial.h"

#include <algorithm>

namespace vtl {

// Leads to the popup of an event in its first state, and explains that in the others.
template <class TState, class Request, TState Last>
class EventPopupTutorial : public StateTutorial<TState, EventTutorial> {
public:
    using StateTutorial<TState, EventTutorial>::StateTutorial;

    void TextDismissed() override {
        // In OpenPopup a dismissed text changes nothing, as only the opened popup leads on from
        // there.
        if (!this->IsIn(TState::OpenPopup)) {
            this->AdvanceOrFinishAfter(Last);
        }
    }

protected:
    // It is long, and the event lasts for days. So it waits for a pause, or until the player looks there.
    bool HasMetSoftStartRequirements() const override {
        return (this->GetDependencies().popups.GetGreeting().IsCalm() || IsPopupOpen()) &&
               EventTutorial::HasMetSoftStartRequirements();
    }
    // With the popup already open no opening will be reported, so it begins one step further:
    // presents start at CollectText instead of OpenPopup.
    void OnBegin() override { this->SetStep(int(TState::OpenPopup) + (IsPopupOpen() ? 1 : 0)); }
    void OnPopupOpened(const PopupRequest& request) override {
        if (IsRequest<Request>(request)) {
            this->SetStep(int(TState::OpenPopup) + 1);
        }
    }
    // Closing the popup midway loses the place: when it opens again, the texts start over from the
    // first.
    void OnPopupClosed(const PopupRequest& request) override {
        if (IsRequest<Request>(request)) {
            this->SetCurrentState(TState::OpenPopup);
        }
    }

private:
    // Looks through all opened requests, so the popup need not be the foremost one.
    bool IsPopupOpen() const {
        return std::ranges::any_of(this->GetDependencies().popups.GetOpenedPopupRequests(),
                                   [](const auto& request) { return IsRequest<Request>(*request); });
    }
};

// The first text must directly follow OpenPopup, and the state given to the template as Last must
// stay at the end, or the texts behind it would not be reached.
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
