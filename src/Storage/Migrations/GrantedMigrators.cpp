/*
 * Gathers the ids of payments and gifts already granted in one list of the game, Ids under
 * GrantedTransactions. Both moves go through MoveIds, which takes the ids from their old place and
 * adds them behind those already listed.
 */
#include "Storage/Migrations/GrantedMigrators.h"

#include "Storage/Migrations/MigratorUtilities.h"

#include <cstdint>
#include <string>

namespace vtl {
namespace {

using engine::ValueList;
using engine::ValueNode;

void MoveIds(ValueNode& from, std::string_view key, const std::string& prefix, ValueNode& game) {
    const auto ids = MigratorTryGetSet<std::string>(from, key);
    from.Remove(key);
    // The old key is gone by now, even if it held no ids or something other than a list of texts.
    if (!ids || ids->empty()) {
        return;
    }
    ValueNode& granted = MigratorGetStorage(game, "GrantedTransactions");
    auto list = engine::MakeShared<ValueList>();
    if (const auto* known = granted.Find("Ids"); known && known->GetItems()) {
        list->items = *known->GetItems();
    }
    for (const std::string& id : *ids) {
        list->items.emplace_back(prefix + id);
    }
    granted.Set("Ids", list);
}

} // namespace

void MoveGrantedPayments(ValueNode& purchases, ValueNode& game) {
    MoveIds(purchases, "GrantedTransactions", "", game);
}

void MoveGrantedGifts(ValueNode& game) {
    auto* gifts = MigratorTryGetStorage(game, {"ServerGifts"});
    if (const auto owner = gifts ? MigratorTryGetValue<std::int64_t>(*gifts, "OwnerId") : std::nullopt) {
        // Owner 42 and gift "a7" become "42/a7", which keeps equal gift ids of different owners
        // apart.
        MoveIds(*gifts, "ConsumedGifts", fmt::format("{}/", *owner), game);
        gifts->Remove("OwnerId"); // an older game gives a new owner nothing twice
    }
}

} // namespace vtl
