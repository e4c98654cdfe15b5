// Writes a data folder with a city whose fourteen islands are built full, for benchmarks and scripts. With names of
// buildings, as in the balance, it has only these, on the first island: so one sees a set of them in its streets.
//
//     make-full-city FOLDER [BUILDING...]

#include "Engine/Base/Error.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/World/Roads/RoadsGrid.h"
#include "Support/Islands.h"
#include "Support/PlayedCity.h"

#include <fmt/format.h>

#include <cmath>
#include <filesystem>

namespace {

// As near to the middle as there is room beside a street.
void BuildInTheMiddle(const tests::Mayor& mayor, const std::string& name) {
    const vtl::BuildingProperties& kind = mayor.GetKind(name);
    vtl::Island& island = mayor.GetIsland();
    const vtl::GridPoint centre = tests::GetWholeArea(island).GetCenter();
    std::optional<vtl::GridIndex> best;
    double nearest = 0;
    for (const vtl::GridIndex tile : tests::GetWholeArea(island).GetIndices()) {
        const vtl::GridArea area{tile, kind.size};
        const double away = std::hypot(tile.u - centre.u, tile.v - centre.v);
        if ((!best || away < nearest) && island.CanPlaceBuilding(kind, area, kind.surfaceType) &&
            island.GetRoadsGrid().HasDirectRoadNeighbour(area, vtl::RoadType::Road)) {
            best = tile;
            nearest = away;
        }
    }
    mayor.Build(name, best);
}

int WriteVillage(const std::string& folder, const std::vector<std::string>& buildings) {
    tests::PlayedGame game(folder);
    const tests::PopupAnswer answer(game.Get<vtl::PopupManager>());
    game.Get<vtl::TutorialIntermediary>().SetInitialTutorialFinished(true);
    const tests::Mayor mayor(*game.model->GetGame());
    mayor.UnlockAllLand();
    mayor.DrawStreets();
    for (const std::string& name : buildings) {
        BuildInTheMiddle(mayor, name);
    }
    game.model->GetStorageController().Save(vtl::SaveContext::QuitGame);
    return int(buildings.size());
}

} // namespace

int main(int argc, char** argv) try {
    namespace fs = std::filesystem;
    if (argc < 2 || *argv[1] == '-' || (fs::exists(argv[1]) && !fs::is_empty(argv[1]))) {
        fmt::print(stderr, "Usage: make-full-city FOLDER [BUILDING...]\nThe folder has to be new or empty.\n");
        return 2;
    }
    const std::string folder = fs::absolute(argv[1]);
    fs::current_path(fs::canonical("/proc/self/exe").parent_path() / "../../.."); // from where the content is found
    const int count = argc == 2 ? tests::WriteFullCity(folder) : WriteVillage(folder, {argv + 2, argv + argc});
    fmt::print("{} buildings in {}\n", count, folder);
    return 0;
} catch (const std::exception& error) {
    fmt::print(stderr, "{}\n", engine::Describe(error));
    return 1;
}
