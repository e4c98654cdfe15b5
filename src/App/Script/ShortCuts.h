#pragma once

#include <string>

// What no player can do, for scripts and tests that have something else to show.
namespace vtl {

class Currency;
class Game;

namespace ShortCuts {

void Give(const Game& game, const Currency& currency);
// Earns the experience that is missing, and takes the gift of every level.
void ReachLevel(const Game& game, int level);
// As a buy button would, wherever that is.
void Buy(const Game& game, const std::string& identifier);
void SwitchTutorialsOff(const Game& game);
void LoadAdsAnew(const Game& game);

} // namespace ShortCuts
} // namespace vtl
