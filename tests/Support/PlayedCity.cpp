/*
 * Carries one city through several games on the same data folder. Coming back saves the city,
 * destroys the game and makes another on that folder with a later clock. Waiting goes second by
 * second, both for the city and for the full one that is written out for other tests.
 */
#include "Support/PlayedCity.h"

#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/World/Cranes/CraneManager.h"

namespace tests {
namespace {

void WaitInLongFrames(TestApplication& app, int seconds) {
    for (int i = 0; i < seconds; ++i) {
        app.clock.Advance(1);
        app.RunFrames();
    }
}

} // namespace

PlayedCity::PlayedCity() : game(std::make_unique<PlayedGame>(folder.GetPath())) {
    // Only the difference is earned, so a balance of 0 gets 1000 and one of 200 gets 800.
    GetMayor().Earn(vtl::Currency::CashCurrency(StartingCash - GetCash()));
    auto& cranes = Get<vtl::CraneManager>();
    cranes.AddCranes(StartingCranes - cranes.GetPermanentCranes());
    GetMayor().DrawRoad({{16, 23}, {31, 23}});
}

void PlayedCity::Wait(int seconds) const {
    WaitInLongFrames(game->app, seconds);
}

vtl::StorageDictionary PlayedCity::Save() const {
    auto& storage = game->model->GetStorageController();
    storage.Save(vtl::SaveContext::ForceSave);
    return storage.GetGameRoot();
}

void PlayedCity::ComeBackAfter(double seconds, const std::function<void(vtl::StorageDictionary)>& changeSave) {
    const vtl::StorageDictionary root = Save();
    if (changeSave) {
        // The game is stopped before the save is changed, so that it doesn't go on playing
        // meanwhile. The second Save stores the change.
        game->model->StopGame();
        changeSave(root);
        Save();
    }
    const engine::DateTime then = game->app.clock.utcNow.AddSeconds(seconds);
    // The old game must be gone before the new one opens the same folder; make_unique alone would
    // build the new one first.
    game.reset();
    game = std::make_unique<PlayedGame>(folder.GetPath(), then);
}

int WriteFullCity(const std::string& dataFolder) {
    PlayedGame game(dataFolder);
    const PopupAnswer answer(game.Get<vtl::PopupManager>());
    game.Get<vtl::TutorialIntermediary>().SetInitialTutorialFinished(true);
    game.ReachLevel(game.Get<vtl::XPLevel>().GetMaxLevel());
    game.Get<vtl::CraneManager>().AddCranes(PlayedCity::StartingCranes);
    Mayor(*game.model->GetGame()).FillAllIslands();
    WaitInLongFrames(game.app, 50);
    game.model->GetStorageController().Save(vtl::SaveContext::QuitGame);
    return game.Get<vtl::IslandsManager>().GetTotalBuildingCount();
}

} // namespace tests
