#include "Model/Session/Rows/GameplayEventRows.h"

namespace vtl {

void AddGameplayEventRows(GameRows& rows) {
    rows.Add<GameplayEventManagerCollection>("GameplayEventManagerCollection", [](Game& game, StorageDictionary) {
        return std::make_unique<GameplayEventManagerCollection>(game.FindAll<GameplayEventManager>());
    });
}

} // namespace vtl
