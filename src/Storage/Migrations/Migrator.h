#pragma once

#include "Engine/Base/ValueNode.h"

#include <cstdint>
#include <span>
#include <string_view>

namespace vtl {

// One step forward in the layout of saves: rewrites the tree from its root on. It looks at the plain values, since the
// classes of today may refuse those of the past, and skips whatever is missing or of another kind.
struct MigrationStep {
    std::string_view name;
    void (*migrate)(engine::ValueNode& root);
};

// Brings one part of the save up to date. The root keeps the number of steps that it has seen, so steps are only ever
// added at the end of a list.
class Migrator {
public:
    static Migrator CreateForeverMigrator(engine::ValueNode& root) { return {"Forever", root, {}}; }
    static Migrator CreateDeviceMigrator(engine::ValueNode& root) { return {"Device", root, {}}; }
    static Migrator CreateGameMigrator(engine::ValueNode& root);
    // For what other players see of a city.
    static Migrator CreateVisitingMigrator(engine::ValueNode& root) { return {"Visiting", root, {}}; }
    static constexpr std::int32_t GetCurrentVisitingMigratorVersion() { return 0; }

    Migrator(std::string_view identifier, engine::ValueNode& root, std::span<const MigrationStep> steps)
        : _identifier(identifier),
          _root(root),
          _steps(steps) {}

    // Runs the steps that are missing. An error for a save of a newer game, which is left as it is, and for a step that
    // fails: the tree is then half changed and must not be saved.
    void Migrate();
    // For a tree that this game has just made.
    void ForceSetMigrationVersion();

private:
    std::int32_t GetCurrentMigrationVersion() const;

    std::string_view _identifier;
    engine::ValueNode& _root;
    std::span<const MigrationStep> _steps;
};

} // namespace vtl
