#pragma once

namespace vtl {

class GameRows;

// Every manager of the game. The program, the tests and the tools all begin with this list.
void AddAllRows(GameRows& rows);

} // namespace vtl
