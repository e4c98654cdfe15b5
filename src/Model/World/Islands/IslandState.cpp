/*
 * Loads, saves, changes and corrects the figures of an island. One table ties each storage key to
 * its field, so loading, saving and correcting cover the same set.
 */
#include "Model/World/Islands/IslandState.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"

namespace vtl {
namespace {

struct Figure {
    std::string_view key;
    int IslandState::Figures::* value;
};

// Renaming a key makes existing saves read as 0 for that figure.
constexpr Figure AllFigures[] = {{"Population", &IslandState::Figures::population},
                                 {"Housing", &IslandState::Figures::housing},
                                 {"Happiness", &IslandState::Figures::happiness},
                                 {"Employees", &IslandState::Figures::employees},
                                 {"Jobs", &IslandState::Figures::jobs}};

} // namespace

IslandState::IslandState(StorageDictionary storage, std::string internalIslandName)
    : _storage(std::move(storage)),
      _internalIslandName(std::move(internalIslandName)) {
    for (const auto& [key, value] : AllFigures) {
        _figures.*value = _storage.Get(key, 0);
    }
}

// Serialize passes the loaded dictionary, which keeps its other entries; a visit starts from an
// empty one.
StorageDictionary IslandState::Write(StorageDictionary storage) const {
    for (const auto& [key, value] : AllFigures) {
        storage.Set(key, _figures.*value);
    }
    return storage;
}

void IslandState::Add(int& figure, void (GameState::*addToCity)(int), int change) {
    figure += change;
    // Raised before the city's total is changed.
    StatsChangedEvent.Raise();
    if (_city) {
        (_city->*addToCity)(change);
    }
}

void IslandState::CorrectIslandStatsIfNeeded(const Figures& sums) {
    for (const auto& [key, value] : AllFigures) {
        // Stores the sum and compares the old value: 12 against a sum of 10 becomes 10 and is
        // logged. The city's totals are not adjusted.
        if (std::exchange(_figures.*value, sums.*value) != sums.*value) {
            engine::Log::Error("{} {} value is incorrect. Correcting...", _internalIslandName,
                               engine::ToLowerAscii(key));
        }
    }
    StatsChangedEvent.Raise();
}

} // namespace vtl
