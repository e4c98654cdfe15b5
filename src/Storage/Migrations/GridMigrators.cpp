/*
 * Holds the first four steps of the game's migration, which mostly rewrite the objects on island
 * grids. Two helpers find the grids of regular and event islands and hand each one to a function
 * that changes it in place. A missing island, manager or event is passed over, so a step works on
 * whatever part of the tree a save has.
 */
#include "Storage/Migrations/GameMigrators.h"
#include "Storage/Migrations/MigratorUtilities.h"
#include "Storage/Migrations/RetiredGridObjects.h"

#include <algorithm>

namespace vtl {
namespace {

using engine::MakeShared;
using engine::Value;
using engine::ValueList;
using engine::ValueNode;

constexpr std::string_view GridKey = "IsometricGrid";

// Calls the function with the grid of each regular island from IslandA to the last one.
template <class Function>
void ForEachIslandGrid(ValueNode& root, char lastIsland, Function function) {
    // The last letter is included: 'J' visits IslandA to IslandJ, ten islands at most.
    for (char letter = 'A'; letter <= lastIsland; ++letter) {
        if (auto* grid = MigratorTryGetStorage(root, {"IslandsManager", std::string("Island") + letter, GridKey})) {
            function(*grid);
        }
    }
}

// An event's island lies under the manager's CurrentEvent, so without a current event the function
// is not called.
template <class Function>
void CallWithEventGrid(ValueNode& root, std::string_view manager, Function function) {
    if (auto* grid = MigratorTryGetStorage(root, {manager, "CurrentEvent", "Island", GridKey})) {
        function(*grid);
    }
}

// Puts the type into the behaviour node and makes that node the only item of AvailableProfits in a
// new handler. If either of the two is missing, no handler is made and the behaviour stays where
// it is, but the type is removed all the same.
void MoveProfit(ValueNode& tile) {
    const auto* behaviour = MigratorTryGetStorage(tile, {"ProfitCollectBehaviour"});
    const auto type = MigratorTryGetValue<std::int32_t>(tile, "ProfitBehaviourType");
    if (behaviour && type) {
        // Copied out before the removal, because Find points into the tile.
        const Value profit = *tile.Find("ProfitCollectBehaviour");
        tile.Remove("ProfitCollectBehaviour");
        profit.GetNode()->Add("ProfitCollectBehaviourType", *type);
        auto profits = MakeShared<ValueList>();
        profits->items.push_back(profit);
        auto handler = MakeShared<ValueNode>();
        handler->Add("AvailableProfits", profits);
        tile.Add("ProfitCollectionHandler", handler);
    }
    tile.Remove("ProfitBehaviourType");
}

// Wraps a conversion in a converter node; a tile without one gets no converter. The value must be
// added there before it is removed, since Find points into the tile.
void MoveConversion(ValueNode& tile) {
    if (MigratorTryGetStorage(tile, {"CurrencyConversion"})) {
        auto converter = MakeShared<ValueNode>();
        converter->Add("CurrencyConversionProcess", *tile.Find("CurrencyConversion"));
        tile.Remove("CurrencyConversion");
        tile.Add("CurrencyConverter", converter);
    }
}

void MigrateTiles(ValueNode& grid) {
    // Only the tiles inside the entries change here. The grid itself must not gain or lose entries
    // while the loop runs over it.
    for (const auto& [key, placed] : grid) {
        auto* tile = placed.GetNode() ? MigratorTryGetStorage(*placed.GetNode(), {"GridTile"}) : nullptr;
        if (tile) {
            MoveConversion(*tile);
            MoveProfit(*tile);
        }
    }
}

void RemoveRetiredObjects(ValueNode& grid) {
    grid.RemoveIf([](const ValueNode::Entry& entry) {
        const auto* placed = entry.value.GetNode();
        const auto name = placed ? MigratorTryGetValue<std::string>(*placed, "PrefabName") : std::nullopt;
        // An object without a readable name is kept.
        return name && std::ranges::find(RetiredGridObjects, *name) != std::end(RetiredGridObjects);
    });
    grid.Remove("SpecialBuildingsManager");
}

} // namespace

void GameMigratorVersion01(ValueNode& root) {
    ForEachIslandGrid(root, 'J', MigrateTiles);
    CallWithEventGrid(root, "EventIslandEventManager", MigrateTiles);
}

// Reaches one island further than the first step, to IslandK, and also covers the island of the
// leaderboard event.
void GameMigratorVersion02(ValueNode& root) {
    ForEachIslandGrid(root, 'K', RemoveRetiredObjects);
    CallWithEventGrid(root, "EventIslandEventManager", RemoveRetiredObjects);
    CallWithEventGrid(root, "LeaderboardEventIslandEventManager", RemoveRetiredObjects);
}

void GameMigratorVersion03(ValueNode& root) {
    constexpr std::string_view OldName = "rock_vimHotel01 ", NewName = "rock_vimHotel01";
    // Compares the whole text, blank included, so names that are already right stay untouched and
    // a second run would change nothing.
    const auto isOld = [&](const Value& value) { return value.GetText() && value.GetText()->text == OldName; };
    // Takes any value: one that is not a node, or has no such key, is left alone.
    const auto rename = [&](const Value& value, std::string_view key) {
        auto* node = value.GetNode();
        if (const auto* name = node ? node->Find(key) : nullptr; name && isOld(*name)) {
            node->Set(key, NewName);
        }
    };
    const auto forEachItem = [&](std::string_view manager, std::string_view key, auto function) {
        const auto* node = MigratorTryGetStorage(root, {manager});
        // What comes back is a shared pointer to the list in the tree, so changes to its items
        // reach the save.
        const auto list = node ? MigratorTryGetValue<engine::Shared<ValueList>>(*node, key) : std::nullopt;
        if (list) {
            std::ranges::for_each((*list)->items, function);
        }
    };

    ForEachIslandGrid(root, 'M', [&](const ValueNode& grid) {
        for (const auto& [key, placed] : grid) {
            rename(placed, "PrefabName");
        }
    });
    for (const auto* list : {"NewBuildings", "StoredBuildings"}) {
        forEachItem("BuildingWarehouseManager", list, [&](const Value& building) { rename(building, "name"); });
    }
    // The items here are bare names, not nodes with a name inside, so the item itself is replaced.
    forEachItem("BuildingsManager", "ViewedBuildingHistoryList", [&](Value& name) {
        if (isOld(name)) {
            name = NewName;
        }
    });
    forEachItem("KeyDealsManager", "KeyDeals", [&](const Value& deal) { rename(deal, "BuildingBaseKey"); });
}

void GameMigratorVersion04(ValueNode& root) {
    for (const auto* manager :
         {"AdventCalendarEventManager", "PresentsEventManager", "WeeklyChallengesEventManager",
          "EventIslandEventManager", "LeaderboardEventIslandEventManager", "GoldPassEventIslandEventManager"}) {
        // Only an event that is there gets the flag; none is created for it.
        if (auto* event = MigratorTryGetStorage(root, {manager, "CurrentEvent"})) {
            event->Set("HasParticipated", true);
        }
    }
}

} // namespace vtl
