/*
 * Builds the managers of one game in a fixed order, gives each its dictionary from the save, and
 * passes saving, pausing, quitting and releasing on to them. Managers are kept by name for these
 * ordered calls and by type for finding one another. Each hook has its own order, and a failure in
 * one manager doesn't keep the others from their turn. Release comes before destruction, so that
 * all managers still exist while they stop their work.
 */
#include "Model/Core/Game/Game.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Model/Core/Game/GameOrder.h"
#include "Model/Core/Game/ModelCounter.h"
#include "Storage/StorageDictionaryExtensions.h"

#include <fmt/format.h>

#include <algorithm>
#include <iterator>

namespace vtl {

Game::Game(const GameRows& rows, StorageDictionary root, const GameSurroundings& surroundings)
    : _rows(rows),
      _root(std::move(root)),
      _surroundings(surroundings),
      _firstVersion(GetVersion(_root, "FirstVersion")) {
    // A constructor that throws gets no call of its destructor, so the managers built so far are
    // released and destroyed here. The game is counted only after this, since the destructor alone
    // takes the count back.
    try {
        Build();
    } catch (...) {
        Release();
        DestroyManagers();
        throw;
    }
    ModelCounter::RegisterInstance("Game");
}

Game::~Game() {
    Release();
    DestroyManagers();
    ModelCounter::UnregisterInstance("Game");
}

void Game::Build() {
    for (const auto& place : GameOrder::GetBuilding()) {
        const auto* row = _rows.Find(place.name);
        if (!row) {
            continue; // in tests of the hub, which bring a few rows of their own
        }
        auto storage = place.key.empty() ? StorageDictionary() : _root.GetStorageDict(place.key);
        auto manager = row->make(*this, std::move(storage));
        // Found by type only from here on: while make runs, a manager can get those built before
        // it, but not itself or later ones. The pointer comes from As for exactly this type, which
        // is what lets Get cast it back.
        _byType[row->type] = manager->As(row->type);
        _managers.emplace(place.name, Entry{place.key, std::move(manager)});
        _built.push_back(place.name);
        ModelCounter::RegisterInstance(place.name);
    }
    // These steps run when all managers exist, but before any PostInitialize.
    for (const auto& step : _rows.GetLastSteps()) {
        step(*this);
    }
    for (const auto name : _built) {
        _managers.at(name).manager->PostInitialize();
    }
}

// Goes from the last built to the first, so that a manager is destroyed before those it was given.
void Game::DestroyManagers() {
    for (; !_built.empty(); _built.pop_back()) {
        _managers.erase(_built.back());
        ModelCounter::UnregisterInstance(_built.back());
    }
}

void* Game::GetManager(std::type_index type) const {
    if (const auto found = _byType.find(type); found != _byType.end()) {
        return found->second;
    }
    // A row without a built manager points to a wrong building order; no row at all means the type
    // was never registered.
    if (const auto* row = _rows.Find(type)) {
        throw engine::Error(fmt::format("The manager '{}' is asked for before it is built.", row->name));
    }
    throw engine::Error(fmt::format("The game has no manager '{}'.", type.name()));
}

template <class Function>
void Game::ForEach(std::span<const std::string_view> names, Function&& function) {
    for (const auto name : names) {
        if (const auto found = _managers.find(name); found != _managers.end()) {
            engine::Guard(name, [&] { function(found->second); });
        }
    }
}

void Game::Serialize() {
    _root.Set("FirstVersion", vtl::Serialize(_firstVersion));
    ForEach(GameOrder::GetSaving(), [this](Entry& entry) { entry.manager->Serialize(_root, entry.key); });
}

void Game::ApplicationPaused(bool paused) {
    ForEach(GameOrder::GetPausing(), [paused](Entry& entry) { entry.manager->ApplicationPaused(paused); });
}

void Game::ApplicationQuit() {
    ForEach(GameOrder::GetQuitting(), [](Entry& entry) { entry.manager->ApplicationQuit(); });
}

// Runs once, however often it is called, as the destructor calls it again after an explicit
// release. If A, B, C and D were built and only B is named to go first, the order is B, D, C, A.
void Game::Release() {
    if (std::exchange(_released, true)) {
        return;
    }
    const auto first = GameOrder::GetReleasing();
    std::vector<std::string_view> names(first.begin(), first.end());
    std::copy_if(_built.rbegin(), _built.rend(), std::back_inserter(names),
                 [&](std::string_view name) { return std::ranges::find(first, name) == first.end(); });
    ForEach(names, [](Entry& entry) { entry.manager->Release(); });
}

} // namespace vtl
