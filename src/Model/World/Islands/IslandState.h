#pragma once

#include "Model/Core/GameState/GameState.h"

#include <string>

namespace vtl {

// The figures of one island. Its buildings keep them up to date by adding what changes.
class IslandState : public ICityStats, public IStorable {
public:
    using Figures = GameState::Totals;

    IslandState(StorageDictionary storage, std::string internalIslandName);
    StorageDictionary Serialize() override { return Write(_storage); }
    StorageDictionary CreateVisitingStorage() const { return Write({}); }

    int GetHappiness() const final { return _figures.happiness; }
    int GetPopulation() const final { return _figures.population; }
    int GetHousing() const final { return _figures.housing; }
    int GetEmployees() const final { return _figures.employees; }
    int GetJobs() const final { return _figures.jobs; }

    // That the island is part of: what its buildings grow by.
    const ICityStats& GetEconomy() const { return _city ? static_cast<const ICityStats&>(*_city) : *this; }
    int GetTotalHappiness() const { return GetEconomy().GetHappiness(); }
    int GetTotalPopulation() const { return GetEconomy().GetPopulation(); }
    int GetTotalHousing() const { return GetEconomy().GetHousing(); }
    int GetTotalEmployees() const { return GetEconomy().GetEmployees(); }
    int GetTotalJobs() const { return GetEconomy().GetJobs(); }

    void AddPopulation(int change) { Add(_figures.population, &GameState::AddGlobalPopulation, change); }
    void AddHousing(int change) { Add(_figures.housing, &GameState::AddGlobalHousing, change); }
    void AddHappiness(int change) { Add(_figures.happiness, &GameState::AddGlobalHappiness, change); }
    void AddEmployees(int change) { Add(_figures.employees, &GameState::AddGlobalEmployees, change); }
    void AddJobs(int change) { Add(_figures.jobs, &GameState::AddGlobalJobs, change); }

    // Takes the sums over the buildings where the island's own figures went wrong.
    void CorrectIslandStatsIfNeeded(const Figures& sums);

protected:
    GameState* _city = nullptr; // null for an island that is an economy of its own

private:
    void Add(int& figure, void (GameState::*addToCity)(int), int change);
    StorageDictionary Write(StorageDictionary storage) const;

    StorageDictionary _storage;
    std::string _internalIslandName;
    Figures _figures;
};

// The player's own islands are one economy: whatever changes on one of them changes the city's totals.
class GlobalizedIslandState : public IslandState {
public:
    GlobalizedIslandState(StorageDictionary storage, GameState& city, std::string internalIslandName)
        : IslandState(std::move(storage), std::move(internalIslandName)) {
        _city = &city;
    }
};

} // namespace vtl
