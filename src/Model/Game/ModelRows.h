#pragma once

namespace vtl {

class GameRows;

// The managers of the game's core.
void AddModelRows(GameRows& rows);

} // namespace vtl
