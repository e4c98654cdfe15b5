/*
 * Builds a whole visited city from a payload and adds up its figures. The payload is unpacked,
 * parsed into a tree and migrated; the game's constructor then hands the records to the islands
 * manager, which makes an island for each regular id. The world map is built last, from the
 * islands and their locks. Whatever throws on the way ends in CreateFromVisitingDataPayload as a
 * null result.
 */
#include "Model/World/Visiting/VisitingGame.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Model/Services/Backend/SaveBlob.h"
#include "Storage/Migrations/Migrator.h"
#include "Storage/StorageController.h"

#include <algorithm>
#include <limits>

namespace vtl {

VisitingIslandsManager::VisitingIslandsManager(const StorageDictionary& records, const BaseIslandDependencies& base,
                                               const VisitingGameDependencies& dependencies) {
    const engine::Content& content = engine::Application::Get().GetContent();
    for (const IslandId id : IslandEnumExtensions::AllRegularIslandIds()) {
        // An island without a record gets nullopt and so is locked. AddIsland receives a reference
        // to the island itself, which lives on the heap and stays put while the vector grows.
        AddIsland(*_islands.emplace_back(std::make_unique<VisitingIsland>(
            records.TryGetStorageDict(GetIslandStorageKey(id)), IslandSetup(content, id), base, dependencies)));
    }
}

bool VisitingIslandsManager::IsUnlocked(IslandId id) const {
    const auto* island = GetIsland<VisitingIsland>(id);
    return island && island->IsUnlocked();
}

void VisitingWorldMapIsland::SetRevealed() {
    throw engine::Error(fmt::format(
        "VisitingWorldMapIsland {} cannot be revealed, they're already revealed by default.", engine::ToText(_id)));
}

VisitingWorldMap::VisitingWorldMap(const VisitingIslandsManager& islands) {
    for (const BaseIsland* island : islands.GetBaseIslands()) {
        _islands.emplace_back(island->GetIslandId(), islands.IsUnlocked(island->GetIslandId()));
    }
}

IWorldMapIsland* VisitingWorldMap::GetIsland(IslandId id) {
    // The pointer leads into _islands, which is filled in the constructor and not changed
    // afterwards, so it holds as long as the map does.
    const auto found = std::ranges::find(_islands, id, &VisitingWorldMapIsland::GetIslandId);
    return found == _islands.end() ? nullptr : &*found;
}

VisitingGame::VisitingGame(StorageDictionary root, const VisitingGameDependencies& dependencies)
    : _islandDependencies{.context = GameContext::Visiting,
                          .runner = _runner,
                          .timing = dependencies.buildings.timing,
                          .flags = dependencies.flags,
                          .buildings = dependencies.buildings.buildings,
                          .walkers = dependencies.walkers,
                          .weather = dependencies.weather,
                          .xpLevel = dependencies.xpLevel},
      _islands(root.GetStorageDict(IslandsManagerKey), _islandDependencies, dependencies) {}

// Its routines must not outlive its islands.
VisitingGame::~VisitingGame() {
    // Members are destroyed in reverse order, the islands before _runner, so the routines have to
    // be released here, while the islands still stand.
    if (_runner.IsAvailable()) {
        Release();
    }
}

std::unique_ptr<VisitingGame>
VisitingGame::CreateFromVisitingDataPayload(std::string_view payload, const VisitingGameDependencies& dependencies) {
    try {
        StorageDictionary root;
        if (!StorageController::StringToStorage(UnpackBlob(payload, MaxUnpackedSize), root)) {
            throw engine::Error("It holds no city.");
        }
        // Has to come before the game is built: the constructors read the current form of the tree
        // and know nothing of older ones.
        Migrator::CreateVisitingMigrator(*root.GetInternalDictionary()).Migrate();
        return std::make_unique<VisitingGame>(root, dependencies);
    } catch (const std::exception& error) {
        engine::Log::Warning("Failed to read the visiting data: {}", engine::Describe(error));
        return nullptr;
    }
}

int VisitingGame::Sum(int (ICityStats::*getFigure)() const) const {
    std::int64_t sum = 0;
    for (const BaseIsland* island : _islands.GetBaseIslands()) {
        // The member pointer still calls the override of the island's own state.
        sum += (island->GetIslandState().*getFigure)();
    }
    // Summed in 64 bits, then fitted to an int: two islands of 1,500,000,000 give 2,147,483,647
    // and no overflow. A negative sum gives 0.
    return int(std::clamp<std::int64_t>(sum, 0, std::numeric_limits<int>::max()));
}

} // namespace vtl
