/*
 * Views for the presents and weekly challenges lessons, each bound to its tutorial model and
 * speaking through the character of its event. Advisor and dialog positions are worked out from
 * the current state, so that they change sides when the explained part would otherwise be covered.
 */
#pragma once

#include "Model/Tutorials/Events/EventPopupTutorials.h"
#include "Model/Tutorials/Events/PresentsEventConversionTutorial.h"
#include "Views/Screens/Tutorials/TutorialView.h"

namespace vtl {

class PresentsEventConversionTutorialView : public TutorialViewFor<PresentsEventConversionTutorial> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    bool CanShowState() const override;
    CharacterType GetCharacter() const override { return CharacterType::PresentsEvent; }
    AdvisorPositionType GetAdvisorPosition() const override { // away from what she explains
        return GetState() == State::HighlightButton ? AdvisorPositionType::Left : AdvisorPositionType::Right;
    }
    void ShowState() override;
};

class PresentsEventPopupTutorialView : public TutorialViewFor<PresentsEventPopupTutorial> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    bool CanShowState() const override;
    CharacterType GetCharacter() const override { return CharacterType::PresentsEvent; }
    DialogPositionType GetDialogPosition() const override {
        // TimerText alone moves the dialog to the bottom; the rewards are explained with it at the
        // top.
        return GetState() == State::TimerText ? DialogPositionType::Bottom : DialogPositionType::Top;
    }
    void ShowState() override;
};

class WeeklyChallengesEventPopupTutorialView : public TutorialViewFor<WeeklyChallengesEventPopupTutorial> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    bool CanShowState() const override;
    CharacterType GetCharacter() const override { return CharacterType::WeeklyChallengesEvent; }
    // Depends on the state, as does the dialog position, so a new state needs a look at both.
    AdvisorPositionType GetAdvisorPosition() const override;
    DialogPositionType GetDialogPosition() const override;
    void ShowState() override;
    // Shared by the states that highlight a part and hint at it too.
    void ExplainPart(const engine::RectTransform& part, const SpokenText& text, LocalizedString buttonText);
};

} // namespace vtl
