#pragma once

namespace vtl {

class Game;

// A minute of a player, played at once and told in the log. An error if the game doesn't go as it should.
void PlayScenario(const Game& game);

} // namespace vtl
