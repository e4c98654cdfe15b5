// Writes the cities of the stand-in server's rivals as players publish theirs, in files named after the level from
// which a rival has that city. The build runs it.
//
//     make-rival-cities FOLDER

#include "Engine/Base/Error.h"
#include "Model/Services/Backend/SaveBlob.h"
#include "Model/World/Visiting/VisitingDataWriter.h"
#include "Storage/StorageController.h"
#include "Support/PlayedGame.h"
#include "Support/PopupAnswer.h"
#include "Support/TownPlanner.h"

#include <fmt/format.h>

#include <filesystem>
#include <fstream>

namespace {

struct Rival {
    int level;
    std::size_t islands;
    int blocksOnEach;
};

constexpr Rival Rivals[] = {{1, 1, 2}, {8, 1, 8}, {15, 2, 14}, {23, 3, 99}, {32, 4, 99}, {42, 6, 99}};

void LetPeopleMoveIn(tests::PlayedGame& game) {
    const auto& city = game.Get<vtl::GameState>();
    const auto count = [&city] { return city.GetPopulation() + city.GetEmployees(); };
    for (int before = -1; std::exchange(before, count()) != count();) {
        for (int frame = 0; frame < 10; ++frame) {
            game.app.clock.Advance(3);
            game.app.RunFrames();
        }
    }
}

std::string Publish(const Rival& rival) {
    constexpr int LevelsAhead = 5; // the middle of those who share the city
    tests::PlayedGame played;
    played.model->GetForever().ApplicationPaused(true); // which saves nothing meanwhile
    const vtl::Game& game = *played.model->GetGame();
    const tests::PopupAnswer answer(game.Get<vtl::PopupManager>());
    played.ReachLevel(std::min(rival.level + LevelsAhead, game.Get<vtl::XPLevel>().GetMaxLevel()));
    tests::TownPlanner planner(game, unsigned(rival.level));
    const auto islands = vtl::IslandEnumExtensions::AllRegularIslandIds();
    for (std::size_t i = 0; i < rival.islands; ++i) {
        tests::Mayor(game).MoveTo(islands[i]);
        planner.BuildTown(rival.blocksOnEach);
    }
    LetPeopleMoveIn(played);
    const auto root = vtl::VisitingDataWriter(game.Get<vtl::IslandsManager>()).Finish();
    return vtl::PackBlob(vtl::StorageController::StorageToString(root));
}

} // namespace

int main(int argc, char** argv) try {
    namespace fs = std::filesystem;
    if (argc != 2) {
        fmt::print(stderr, "Usage: make-rival-cities FOLDER\n");
        return 2;
    }
    const fs::path folder = fs::absolute(argv[1]);
    fs::current_path(fs::canonical("/proc/self/exe").parent_path() / "../../.."); // from where the content is found
    fs::create_directories(folder);
    for (const Rival& rival : Rivals) {
        std::ofstream file(folder / fmt::format("{}.txt", rival.level));
        file.exceptions(std::ios::failbit | std::ios::badbit);
        file << Publish(rival) << std::flush;
    }
    return 0;
} catch (const std::exception& error) {
    fmt::print(stderr, "{}\n", engine::Describe(error));
    return 1;
}
