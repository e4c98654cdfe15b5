// What tools/soak asks about the save in a data folder.
//
//     read-save FOLDER
//     read-save FOLDER SEED
//
// The first prints figures that only ever grow, a line for each: the save's time in ticks, the minutes played, and what
// is counted. The second prints its city as the backend keeps it, but full of nonsense, and then, line by line, what
// was done.

#include "Model/Services/Backend/SaveBlob.h"
#include "Storage/SaveFormat.h"
#include "Storage/Storage.h"
#include "Support/Damage.h"
#include "Support/TestApplication.h"

#include <fmt/format.h>

#include <filesystem>

namespace {

void PrintFigures(const vtl::Storage& save, vtl::StorageDictionary game) {
    fmt::print("time {}\n", save.GetUpdateTimestamp().GetTicks());
    fmt::print("minutes {}\n", game.GetStorageDict("GameState").Get("TotalMinutesPlayed", std::int64_t()));
    for (const auto& [key, value] : *game.GetStorageDict("GameStats").GetInternalDictionary()) {
        if (key->text.starts_with("NumberOf") && value.GetKind() == engine::ValueKind::Int32) {
            fmt::print("{} {}\n", key->text, vtl::DescribeValue(value));
        }
    }
}

} // namespace

int main(int count, char** arguments) {
    if ((count != 2 && count != 3) || *arguments[1] == '-') {
        fmt::print(stderr, "usage: read-save FOLDER [SEED]\n");
        return 2;
    }
    const tests::TestApplication app;
    vtl::Storage save(std::filesystem::absolute(arguments[1]) / "Storage");
    vtl::StorageDictionary city = save.GetDictionary("CloudStorageRoot");
    vtl::StorageDictionary game = city.GetStorageDict("GameRoot");
    if (count == 2) {
        PrintFigures(save, game);
        return 0;
    }
    std::mt19937 random(std::uint32_t(std::atoi(arguments[2])));
    const std::string changes = tests::SpoilCity(*game.GetInternalDictionary(), random);
    fmt::print("{}\n{}", vtl::PackBlob(vtl::DictToString(city.GetInternalDictionary())), changes);
    return 0;
}
