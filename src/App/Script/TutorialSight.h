#pragma once

#include "Engine/Base/Math.h"

#include <optional>

namespace vtl {

class Stage;

// What a player sees of a tutorial. Places are pixels from the lower left.
namespace TutorialSight {

bool IsShown();
std::optional<engine::Vector2> FindPointedPlace();

} // namespace TutorialSight

// Does the next thing that the running tutorial asks for: where the pointer points, or else on the dialog. A popup that
// holds the tutorial up is closed. An Error if nothing leads on.
void FollowTutorialStep(Stage& stage);
// The same until none runs.
void FollowTutorials(Stage& stage);

} // namespace vtl
