/*
 * Steps through the islands by index, passes over locked ones and writes at most one unlocked
 * island a call; Finish writes the rest and wraps all records in a root.
 */
#include "Model/World/Visiting/VisitingDataWriter.h"

#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Visiting/VisitingGame.h"
#include "Storage/Migrations/Migrator.h"

namespace vtl {

bool VisitingDataWriter::TryWriteNextIsland() {
    while (_next < _islands.GetIslands().size()) {
        if (Island& island = *_islands.GetIslands()[_next++]; island.IsUnlocked()) {
            _records.Set(VisitingIslandsManager::GetIslandStorageKey(island.GetIslandId()),
                         island.CreateVisitingStorage());
            return true;
        }
    }
    return false;
}

StorageDictionary VisitingDataWriter::Finish() {
    while (TryWriteNextIsland()) {
    }
    StorageDictionary root;
    root.Set(VisitingGame::IslandsManagerKey, std::exchange(_records, {}));
    // Readers run this migrator too, so the fresh tree is marked as needing no migration.
    Migrator::CreateVisitingMigrator(*root.GetInternalDictionary()).ForceSetMigrationVersion();
    return root;
}

} // namespace vtl
