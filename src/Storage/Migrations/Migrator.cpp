/*
 * Runs the steps a save has not seen yet, in the order of their list, and then notes in the root
 * how many there are. That number is also the index of the next step to run, which ties it to the
 * order of the list.
 */
#include "Storage/Migrations/Migrator.h"

#include "Engine/Base/Error.h"
#include "Storage/Migrations/GameMigrators.h"
#include "Storage/SaveFormat.h"

#include <fmt/format.h>

namespace vtl {
namespace {

constexpr std::string_view MigrationVersionKey = "_migration_version_";

} // namespace

Migrator Migrator::CreateGameMigrator(engine::ValueNode& root) {
    return {"Game", root, GameMigrators};
}

void Migrator::Migrate() {
    const auto version = GetCurrentMigrationVersion();
    // With 8 steps and a version of 6, the steps at index 6 and 7 run; with a version of 8, none.
    for (auto i = std::size_t(version); i < _steps.size(); ++i) {
        try {
            _steps[i].migrate(_root);
        } catch (const std::exception&) {
            throw engine::Error(fmt::format("{} Migrator '{}' failed! currentVersion={}->{}, MigrationVersion={}, "
                                            "Migrators.Count={}",
                                            _identifier, _steps[i].name, i, i + 1, version, _steps.size()),
                                std::current_exception());
        }
    }
    // Reached only when no step has failed, so after an error the root still has its old number.
    ForceSetMigrationVersion();
}

void Migrator::ForceSetMigrationVersion() {
    _root.Set(MigrationVersionKey, std::int32_t(_steps.size()));
}

std::int32_t Migrator::GetCurrentMigrationVersion() const {
    const auto* stored = _root.Find(MigrationVersionKey);
    // A tree without a number has seen no step, so all of them run.
    if (!stored) {
        return 0;
    }
    const auto version = stored->TryGet<std::int32_t>();
    // With 8 steps, 0 to 8 are accepted; 9, -1 or a text are refused before any step touches the
    // tree.
    if (!version || *version < 0 || std::size_t(*version) > _steps.size()) {
        throw engine::Error(fmt::format("{} Migration failed! MigrationVersion has been corrupted! Expected int "
                                        "between 0 and {}, Found {}",
                                        _identifier, _steps.size(), DescribeValue(*stored)));
    }
    return *version;
}

} // namespace vtl
