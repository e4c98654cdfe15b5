#pragma once

namespace vtl {

// Tells the player that the game couldn't start, using none of the scenes and templates that may be damaged.
void ShowFailureScreen();

} // namespace vtl
