/*
 * Collects the rows from which a Game builds its managers and checks each one against GameOrder as
 * it is added. Mistakes in a row thus show when it is registered and not in the middle of a game.
 * Game later looks rows up by name to build them, and by type to explain a manager that isn't
 * there.
 */
#include "Model/Core/Game/GameRows.h"

#include "Engine/Base/Error.h"
#include "Model/Core/Game/GameOrder.h"

#include <fmt/format.h>

#include <algorithm>

namespace vtl {
namespace {

// A hook that is misspelt, private or forgotten in the order would otherwise just never run.
void CheckHook(std::string_view manager, std::string_view hook, bool hasIt, std::span<const std::string_view> order) {
    const bool isCalled = std::ranges::find(order, manager) != order.end();
    // Both directions are errors: named in the order without having the hook, and having the hook
    // without being named.
    if (isCalled && !hasIt) {
        throw engine::Error(fmt::format("The manager '{}' needs a public {}.", manager, hook));
    }
    if (hasIt && !isCalled) {
        throw engine::Error(fmt::format("GameOrder would never call {} of the manager '{}'.", hook, manager));
    }
}

} // namespace

// The row is stored only after all checks, so one that fails leaves the others as they were.
void GameRows::AddRow(Row row) {
    const auto places = GameOrder::GetBuilding();
    if (std::ranges::find(places, row.name, &GameOrder::Place::name) == places.end()) {
        throw engine::Error(fmt::format("The game has no place for a manager '{}'.", row.name));
    }
    // Game looks a row up by name and takes the first match, so a second one would never be built.
    if (Find(row.name)) {
        throw engine::Error(fmt::format("There are two managers '{}'.", row.name));
    }
    // Game keeps one pointer for each type, so the manager built later would replace the other
    // there.
    if (const Row* other = Find(row.type)) {
        throw engine::Error(fmt::format("The managers '{}' and '{}' have the same type.", other->name, row.name));
    }
    // Release has no such check, because Game also releases the managers that its order doesn't
    // name.
    CheckHook(row.name, "Serialize", row.hooks.serialize, GameOrder::GetSaving());
    CheckHook(row.name, "ApplicationPaused", row.hooks.applicationPaused, GameOrder::GetPausing());
    CheckHook(row.name, "ApplicationQuit", row.hooks.applicationQuit, GameOrder::GetQuitting());
    _rows.push_back(std::move(row));
}

const GameRows::Row* GameRows::Find(std::string_view name) const {
    const auto found = std::ranges::find(_rows, name, &Row::name);
    return found == _rows.end() ? nullptr : &*found;
}

// Compares the exact type of the row; an interface that a manager also offers is not found this
// way.
const GameRows::Row* GameRows::Find(std::type_index type) const {
    const auto found = std::ranges::find(_rows, type, &Row::type);
    return found == _rows.end() ? nullptr : &*found;
}

} // namespace vtl
