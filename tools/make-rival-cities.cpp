// Lays out the cities of the stand-in server's rivals and writes them as players publish theirs: a file for each rival,
// and one with the scores that these cities have. The build runs it in several parts side by side.
//
//     make-rival-cities FOLDER PART PARTS    the parts count from 1

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Engine/Base/Error.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Services/Backend/SaveBlob.h"
#include "Model/World/Visiting/VisitingDataWriter.h"
#include "Model/World/Visiting/VisitingGame.h"
#include "Storage/StorageController.h"
#include "Support/PlayedGame.h"
#include "Support/PopupAnswer.h"
#include "Support/TownPlanner.h"
#include "server/Backend/Rivals.h"

#include <fmt/format.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <string>

namespace {

using vtl::server::Rival;

// Some build more than others of their level.
class Builder {
public:
    // The first eight hex digits of the rival's id seed the random numbers, so the same id leads
    // to the same draws on every run. The initialiser of _zeal takes the first number, so _random
    // must stay declared before it. The zeal lies between 0.7 and 1.3.
    Builder(const Rival& rival, const vtl::Game& game)
        : _rival(rival),
          _random(unsigned(std::stoul(rival.GetId().substr(0, 8), nullptr, 16))),
          _zeal(0.7 + 0.6 * double(_random()) / double(std::mt19937::max())) {
        _finishedKinds = vtl::GetSection<vtl::BuildingPropertiesList>(game).GetBuildings(
            vtl::BuildingAvailability::All, vtl::BuildingType::All, [&](const vtl::BuildingProperties& kind) {
                return kind.maximumLevel > 1 && kind.IsUnlocked(rival.level) && IsWanted(kind);
            });
        std::ranges::shuffle(_finishedKinds, _random);
        // The shuffle makes this cut a random choice. Without the minimum, a rival who may finish
        // more kinds than there are would get null pointers appended.
        _finishedKinds.resize(std::min(_finishedKinds.size(), CountFinishedKinds()));
    }

    // Spreads the buildings evenly over the first islands. At level 20 with a zeal of 1 that is 1
    // + 20 / 10 = 3 islands and 8 + 80 + 36 = 124 buildings, so 41 for each, and 41 / 8 - 4 = 1 as
    // the first argument of BuildTown, which is 0 below 40 buildings.
    void BuildCity(const vtl::Game& game) {
        constexpr int BuildingsPerBlock = 8, FirstBlocks = 4;
        tests::TownPlanner planner(
            game, unsigned(_random()),
            {.isWanted = IsWanted, .chooseLevel = [this](const auto& kind) { return ChooseLevel(kind); }});
        const auto islands = vtl::IslandEnumExtensions::AllRegularIslandIds();
        const int count = int(1 + _zeal * _rival.level / 10);
        const int buildings = int(_zeal * CountUsualBuildings()) / count;
        for (int i = 0; i < count; ++i) {
            tests::Mayor(game).MoveTo(islands[std::size_t(i)]);
            planner.BuildTown(std::max(buildings / BuildingsPerBlock - FirstBlocks, 0), buildings);
        }
    }

private:
    // As many as in the table of a month in docs/balance.md.
    double CountUsualBuildings() const { return 8 + 4 * _rival.level + 6 * std::max(_rival.level - 14, 0); }

    // Packs cost real money.
    static bool IsWanted(const vtl::BuildingProperties& kind) {
        return !vtl::EnumExtensions::Contains(kind.availability, vtl::BuildingAvailability::BuildingPack);
    }

    // None up to level 14, then growing with the square of the levels above it: with a zeal of 1,
    // one kind at level 20 and four at level 26.
    std::size_t CountFinishedKinds() const {
        constexpr int FirstLevel = 14;
        const double experience = std::max(_rival.level - FirstLevel, 0);
        return std::size_t(_zeal * experience * experience / 36);
    }

    // A finished kind gets its maximum level about half the time. Otherwise the level is drawn
    // from 0 to the usual one, which is 6 for a rival of level 20 but capped at one below the
    // kind's maximum. Kinds are compared by address, so the planner has to pass the objects that
    // the properties list returned.
    int ChooseLevel(const vtl::BuildingProperties& kind) {
        const int usual = std::min(2 + _rival.level / 5, kind.maximumLevel - 1);
        const bool isFinished = _random() % 2 == 0 && std::ranges::find(_finishedKinds, &kind) != _finishedKinds.end();
        return isFinished ? kind.maximumLevel : int(_random() % unsigned(std::max(usual, 0) + 1));
    }

    const Rival& _rival;
    std::mt19937 _random;
    double _zeal;
    std::vector<const vtl::BuildingProperties*> _finishedKinds;
};

struct Places {
    std::string_view room, taken; // in the record of a building
    std::string_view sum;         // in that of its island
};
constexpr Places Homes{"maxPeople", "people", "Population"};
constexpr Places Work{"maxEmployees", "employees", "Employees"};

// Returns how many found a place. In the game they would come one by one, for half an hour.
int LetIn(vtl::StorageDictionary& islands, const Places& places, int people) {
    int left = people;
    for (const auto& [id, value] : *islands.GetInternalDictionary()) {
        vtl::StorageDictionary island = islands.GetStorageDict(id->text);
        vtl::StorageDictionary grid = island.GetStorageDict("IsometricGrid");
        const int before = left;
        // Fills the buildings in the order of the dictionary until nobody is left: 10 people and
        // three rooms of 4 give 4, 4 and 2. Later buildings with room still get their entry, set
        // to 0.
        for (const auto& [tile, record] : *grid.GetInternalDictionary()) {
            vtl::StorageDictionary building =
                grid.GetStorageDict(tile->text).GetStorageDict(vtl::IsometricGrid::GridTileKey);
            if (const int room = building.Get(places.room, 0); room > 0) {
                building.Set(places.taken, std::min(room, left));
                left -= std::min(room, left);
            }
        }
        island.GetStorageDict("IslandState").Set(places.sum, before - left);
    }
    return people - left;
}

void WriteCity(const Rival& rival, const std::filesystem::path& folder, std::ostream& scores) {
    tests::PlayedGame played;
    played.model->GetForever().ApplicationPaused(true); // which saves nothing meanwhile
    const vtl::Game& game = *played.model->GetGame();
    const tests::PopupAnswer answer(game.Get<vtl::PopupManager>());
    played.ReachLevel(std::min(rival.level, game.Get<vtl::XPLevel>().GetMaxLevel()));
    Builder(rival, game).BuildCity(game);

    vtl::StorageDictionary root = vtl::VisitingDataWriter(game.Get<vtl::IslandsManager>()).Finish();
    vtl::StorageDictionary islands = root.GetStorageDict(vtl::VisitingGame::IslandsManagerKey);
    // The inner call runs first, and its result is the number who look for work: with a happiness
    // of 500, homes for 300 and work for 200, 300 move in and 200 are employed.
    const int employees = LetIn(islands, Work, LetIn(islands, Homes, game.Get<vtl::GameState>().GetHappiness()));
    const auto [kinds, buildings] = game.Get<vtl::IslandsManager>().GetLeaderboardScoreComponents();
    scores << fmt::format("{} {} {} {}\n", rival.GetId(), kinds, buildings, employees);
    std::ofstream city(folder / (rival.GetId() + ".txt"));
    // From here a failed write throws, and so does a file that could not be opened; main then ends
    // with 1.
    city.exceptions(std::ios::failbit | std::ios::badbit);
    city << vtl::PackBlob(vtl::StorageController::StorageToString(root));
}

} // namespace

int main(int argc, char** argv) try {
    namespace fs = std::filesystem;
    if (argc != 4) {
        fmt::print(stderr, "Usage: make-rival-cities FOLDER PART PARTS\n");
        return 2;
    }
    // Made absolute before the working directory changes below, or a relative folder would land
    // elsewhere.
    const fs::path folder = fs::absolute(argv[1]);
    const std::size_t part = std::stoul(argv[2]), parts = std::stoul(argv[3]);
    fs::current_path(fs::canonical("/proc/self/exe").parent_path() / "../../.."); // from where the content is found
    fs::create_directories(folder);
    // Each part has a scores file of its own, since parts that run side by side would overwrite a
    // shared one.
    std::ofstream scores(folder / fmt::format("scores-{}.txt", part));
    scores.exceptions(std::ios::failbit | std::ios::badbit);
    const auto rivals = vtl::server::ReadRivals(engine::Content(VTL_CONTENT).Read("server/rivals.txt"));
    // Part 2 of 4 takes the indices 1, 5, 9 and so on, so parts 1 to 4 together write each rival
    // once.
    for (std::size_t i = part - 1; i < rivals.size(); i += parts) {
        WriteCity(rivals[i], folder, scores);
    }
    return 0;
} catch (const std::exception& error) {
    fmt::print(stderr, "{}\n", engine::Describe(error));
    return 1;
}
