#include "Model/Services/Accounts/SocialLoginManager.h"
#include "Model/Services/CloudSave/CloudStorage.h"
#include "Support/OnlineGame.h"
#include "Support/PlayedCity.h"
#include "Support/TestGamesSdk.h"

#include <benchmark/benchmark.h>

// With all islands built full, a save that is pushed is to cost the frame at most twice as much as SaveFullCity.

namespace {

void SaveAndPushFullCity(benchmark::State& state) {
    tests::OnlineGame game;
    tests::WriteFullCity(game.folder.GetPath());
    game.addServices = tests::TestGamesSdk::Install;
    game.Start(60);
    game.Get<vtl::SocialLoginManager>().Login();
    game.Wait(1);
    for (auto _ : state) {
        if (!game.GetGameServer().GetCloudStorage().IsAllowedToPush()) {
            state.SkipWithError("Nothing would be pushed.");
            break;
        }
        game.model->GetStorageController().Save(vtl::SaveContext::ForceSave);
        state.PauseTiming();
        game.Wait(0);
        state.ResumeTiming();
    }
}
BENCHMARK(SaveAndPushFullCity)->Iterations(10)->Unit(benchmark::kMillisecond);

} // namespace
