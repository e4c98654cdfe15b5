/*
 * Builds the analytics events of tutorials, which share one set of parameters, so that milestones,
 * steps and quits can be compared by type, sequence and place in it.
 */
#include "Model/Tutorials/TutorialAnalytics.h"

#include "Model/Core/Analytics/Analytics.h"
#include "Model/Tutorials/Tutorial.h"

namespace vtl {

namespace {

// Null gives None for type and sequence, and the number 0. The first tutorial of a sequence has
// number 0 too, so the number alone doesn't tell them apart.
AnalyticsParameters DescribeTutorial(const Tutorial* tutorial, int delta, int count) {
    return {{"type", engine::ToText(tutorial ? tutorial->GetTutorialType() : TutorialType::None)},
            {"sequence_number", engine::ToText(tutorial ? tutorial->GetSequenceType() : TutorialSequenceType::None)},
            {"tutorial_number", tutorial ? tutorial->GetTutorialNumber() : 0},
            {"delta", delta},
            {"abs_value", count}};
}

} // namespace

void TutorialAnalytics::MilestoneReached(const char* event, const Tutorial& tutorial, int count) {
    Analytics::LogEvent(event, DescribeTutorial(&tutorial, 1, count));
}

void TutorialAnalytics::TutorialStepReached(const Tutorial& tutorial, int step, int count) {
    auto parameters = DescribeTutorial(&tutorial, 1, count);
    parameters.Add("step", step);
    Analytics::LogEvent("tutorial_step_reached", parameters);
}

// Delta and count are 0, because a quit adds to no milestone.
void TutorialAnalytics::TutorialQuit(const Tutorial* tutorial) {
    Analytics::LogEvent("tutorial_quit", DescribeTutorial(tutorial, 0, 0));
}

} // namespace vtl
