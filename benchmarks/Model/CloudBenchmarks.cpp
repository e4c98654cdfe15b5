#include "Model/Services/Accounts/SocialLoginManager.h"
#include "Model/Services/CloudSave/CloudStorage.h"
#include "Support/OnlineGame.h"
#include "Support/PlayedCity.h"
#include "Support/TestGamesSdk.h"

#include <benchmark/benchmark.h>

// With all islands built full, a save that is pushed is to cost the frame at most twice as much as one that isn't.
// Frames pass between the saves, as in the game: they cool the caches, which SaveFullCity's loop keeps warm.

namespace {

void SaveBetweenFrames(benchmark::State& state, bool isPushed) {
    tests::OnlineGame game;
    tests::WriteFullCity(game.folder.GetPath());
    game.addServices = tests::TestGamesSdk::Install;
    game.Start(60);
    if (isPushed) {
        game.Get<vtl::SocialLoginManager>().Login();
    }
    game.Wait(1);
    for (auto _ : state) {
        if (game.GetGameServer().GetCloudStorage().IsAllowedToPush() != isPushed) {
            state.SkipWithError("The player is not signed in or out as asked.");
            break;
        }
        game.model->GetStorageController().Save(vtl::SaveContext::ForceSave);
        state.PauseTiming();
        game.Wait(0);
        state.ResumeTiming();
    }
}
BENCHMARK_CAPTURE(SaveBetweenFrames, Alone, false)->Iterations(10)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(SaveBetweenFrames, Pushed, true)->Iterations(10)->Unit(benchmark::kMillisecond);

} // namespace
