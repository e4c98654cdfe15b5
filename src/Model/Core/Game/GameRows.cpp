#include "Model/Core/Game/GameRows.h"

#include "Engine/Base/Error.h"
#include "Model/Core/Game/GameOrder.h"

#include <algorithm>
#include <string>

namespace vtl {

void GameRows::AddRow(Row row) {
    if (std::ranges::find(GameOrder::GetBuilding(), row.name, &GameOrder::Place::name) ==
        GameOrder::GetBuilding().end()) {
        throw engine::Error("The game has no place for a manager '" + std::string(row.name) + "'.");
    }
    if (Find(row.name)) {
        throw engine::Error("There are two managers '" + std::string(row.name) + "'.");
    }
    _rows.push_back(std::move(row));
}

const GameRows::Row* GameRows::Find(std::string_view name) const {
    const auto found = std::ranges::find(_rows, name, &Row::name);
    return found == _rows.end() ? nullptr : &*found;
}

} // namespace vtl
