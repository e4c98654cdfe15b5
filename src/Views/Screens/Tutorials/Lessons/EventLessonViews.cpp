/*
 * Shows the lessons for two events: exchanging currency in a building's popup, touring the
 * presents popup, and touring the weekly challenges popup. CanShowState lets the opening steps run
 * on the bare island and makes the steps inside a popup wait for it. ShowState then maps the state
 * to a mask taken from that popup and a text, and counts on this wait, because it doesn't check
 * the popup pointer before using it.
 */
#include "Views/Screens/Tutorials/Lessons/EventLessonViews.h"

#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationUtils.h"
#include "Model/World/Profit/CommercialBuilding.h"
#include "Views/Screens/Buildings/BuildingPopup.h"
#include "Views/Screens/Presents/PresentsEventPopup.h"
#include "Views/Screens/Presents/PresentsEventUtilities.h"
#include "Views/Screens/WeeklyChallenges/WeeklyChallengesEventPopup.h"

namespace vtl {

using PresentsEventUtilities::GetPresentLocalization, PresentsEventUtilities::GetTicketLocalization;

bool PresentsEventConversionTutorialView::CanShowState() const {
    return GetState() == State::HighlightButton ? IsOnIslandWith<BuildingPopup>() : IsOnIslandWithoutPopup();
}

void PresentsEventConversionTutorialView::ShowState() {
    // Passes the ticket name first and the present name second, so the placeholders of each text
    // given to it depend on that order.
    const auto withNames = [](LocalizedString text) {
        return Localization::Format(std::move(text), {GetTicketLocalization(true), GetPresentLocalization(true)});
    };
    switch (GetState()) {
    case State::IntroText:
        return Announce(withNames(Text("tutorial_presents_event_conversion_intro")));
    case State::OpenBuilding:
        PointTo(GetTutorial().GetBuilding());
        return Say(withNames(Text("tutorial_presents_event_conversion_exchange")));
    case State::HighlightButton:
        // The popup may have no button for this conversion; the text is then explained without a
        // pointer.
        if (const auto* button = FindTopPopup<BuildingPopup>()->GetCurrencyConversionsContent().GetConversionButton(
                GetTutorial().GetConversion())) {
            PointTo(RectOf(*button));
        }
        return Explain(Text("tutorial_presents_event_conversion_convert_presents"));
    default:
        // Formatted apart from withNames because its first argument is the spinner's name, not the
        // ticket's.
        return Announce(Localization::Format(Text("tutorial_presents_event_conversion_outro"),
                                             {Text("fortune_spinner"), GetPresentLocalization(true)}));
    }
}

bool PresentsEventPopupTutorialView::CanShowState() const {
    return GetState() == State::OpenPopup ? IsOnIslandWithoutPopup() : IsOnIslandWith<PresentsEventPopup>();
}

void PresentsEventPopupTutorialView::ShowState() {
    // May be null in OpenPopup, which therefore points at the HUD and leaves the popup alone.
    const auto* popup = FindTopPopup<PresentsEventPopup>();
    switch (GetState()) {
    case State::OpenPopup:
        PointTo(HUDRegionType::PresentsEventButton);
        return Say(Text("tutorial_presents_event_popup_intro", GetTicketLocalization(true)));
    case State::CollectText:
        Highlight(popup->GetRewardsTutorialMaskArea(), true);
        return Explain(Text("tutorial_presents_event_popup_collect", GetTicketLocalization(true)));
    default:
        // The same area gets both a highlight and a hint, while the rewards above get the
        // highlight alone.
        Highlight(popup->GetTimerTutorialMaskArea());
        Hint(popup->GetTimerTutorialMaskArea());
        return Explain(Text("tutorial_presents_event_popup_timer"));
    }
}

bool WeeklyChallengesEventPopupTutorialView::CanShowState() const {
    return GetState() == State::OpenPopup ? IsOnIslandWithoutPopup() : IsOnIslandWith<WeeklyChallengesEventPopup>();
}

// Away from the prize, and from the first challenge.
AdvisorPositionType WeeklyChallengesEventPopupTutorialView::GetAdvisorPosition() const {
    return GetState() == State::ShowWeeklyRewardText ? AdvisorPositionType::Left : AdvisorPositionType::Right;
}

DialogPositionType WeeklyChallengesEventPopupTutorialView::GetDialogPosition() const {
    // A range over the enum order: from ShowWeeklyRewardText to TasksRewardText the dialog sits at
    // the bottom, clear of the parts being explained, and outside it at the top. A state declared
    // between these two joins the range.
    const bool isAboutTop = GetState() >= State::ShowWeeklyRewardText && GetState() <= State::TasksRewardText;
    return isAboutTop ? DialogPositionType::Bottom : DialogPositionType::Top;
}

void WeeklyChallengesEventPopupTutorialView::ShowState() {
    const auto* popup = FindTopPopup<WeeklyChallengesEventPopup>();
    // Built ahead of the switch because the greeting and the closing text share it as their button
    // text.
    const auto thanks = Text("thanks_character", LocalizationCache::Jane());
    switch (GetState()) {
    case State::OpenPopup:
        // Points without any text, so the advisor first speaks in GreetingsText.
        return PointTo(HUDRegionType::WeeklyChallengesEventButton);
    case State::GreetingsText:
        return Announce(Localization::Format(Text("tutorial.challenges_event.greeting_body"),
                                             {LocalizationCache::Jane(), GetTutorial().GetEventTitle()}),
                        thanks);
    case State::ShowWeeklyRewardText:
        return ExplainPart(popup->GetWeeklyRewardTutorialMaskArea(), Text("tutorial_challenges_event_rare_reward"),
                           Text("tutorial.weekly_challenges.show_reward_button"));
    case State::ShowTasksText:
        // Doesn't go through ExplainPart, which would add a hint to the highlight.
        Highlight(popup->GetTasksTutorialMaskArea());
        return Explain(Text("tutorial.weekly_challenges.show_tasks_body"), Text("cool"));
    case State::SkipTasksText:
        return ExplainPart(popup->GetSkipTasksTutorialMaskArea(), Text("tutorial.weekly_challenges.skip_tasks_body"),
                           Text("ah_i_see"));
    case State::TasksRewardText:
        return ExplainPart(popup->GetProgressTutorialMaskArea(), Text("tutorial_challenges_event_progress_bar"),
                           Text("got_it"));
    default:
        // Needs nothing from the popup, though CanShowState still waits for it in this state.
        return Announce(Text("tutorial.weekly_challenges.finish_body"), thanks);
    }
}

// Marks one part of the popup twice, by highlight and by hint, before explaining it. The button
// text is taken by value so that it can be moved on.
void WeeklyChallengesEventPopupTutorialView::ExplainPart(const engine::RectTransform& part, const SpokenText& text,
                                                         LocalizedString buttonText) {
    Highlight(part);
    Hint(part);
    Explain(text, std::move(buttonText));
}

} // namespace vtl
