#pragma once

#include <functional>

namespace vtl {

class Subscriptions;
struct TutorialDependencies;

// Tutorials don't poll. This follows every change after which one may be able to begin; which one is not its business.
void AddTutorialTriggers(Subscriptions& triggers, const TutorialDependencies& game,
                         const std::function<void()>& tryStartTutorial);

} // namespace vtl
