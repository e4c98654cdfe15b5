#pragma once

namespace vtl {

class Tutorial;

// The count is that of all such milestones so far, this one included.
struct TutorialAnalytics {
    static void MilestoneReached(const char* event, const Tutorial& tutorial, int count);
    static void TutorialStepReached(const Tutorial& tutorial, int step, int count);
    static void TutorialQuit(const Tutorial* tutorial); // null if none was running
};

} // namespace vtl
