#pragma once

namespace vtl {

class GameRows;

// The managers of the game's core.
void AddAllRows(GameRows& rows);

} // namespace vtl
