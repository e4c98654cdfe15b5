#pragma once

#include "Support/Mayor.h"
#include "Support/PlayedGame.h"

#include <functional>
#include <memory>
#include <string>

namespace tests {

// A city over many evenings: the real game with a mayor, who can quit and come back. A new one has cash and cranes as
// a player has them after the first minutes, and a street from (16,23) to (31,23) through its first land.
class PlayedCity {
public:
    static constexpr std::int64_t StartingCash = 1000;
    static constexpr int StartingCranes = 3;

    PlayedCity();

    template <class T>
    T& Get() const {
        return game->Get<T>();
    }
    Mayor GetMayor() const { return Mayor(*game->model->GetGame()); }
    vtl::Island& GetIsland() const { return GetMayor().GetIsland(); }
    std::int64_t GetCash() const { return Get<vtl::Balance>().GetValue(vtl::CurrencyType::Cash); }

    void Wait(int seconds) const; // in a frame for each second
    // Nothing of the old game may be used afterwards. The function can change the save meanwhile.
    void ComeBackAfter(double seconds, const std::function<void(vtl::StorageDictionary root)>& changeSave = {});
    vtl::StorageDictionary Save() const; // the root of the game

    TemporaryFolder folder;
    std::unique_ptr<PlayedGame> game;
};

// Fills the folder with the save of a player of the last level whose islands are all built full and lived in. Returns
// the number of buildings.
int WriteFullCity(const std::string& dataFolder);

} // namespace tests
