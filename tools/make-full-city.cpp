// Writes a data folder with a city whose fourteen islands are built full, for benchmarks and scripts.
//
//     make-full-city FOLDER

#include "Engine/Base/Error.h"
#include "Support/PlayedCity.h"

#include <fmt/format.h>

#include <filesystem>

int main(int argc, char** argv) try {
    namespace fs = std::filesystem;
    if (argc != 2 || (fs::exists(argv[1]) && !fs::is_empty(argv[1]))) {
        fmt::print(stderr, "Usage: make-full-city FOLDER\nThe folder has to be new or empty.\n");
        return 2;
    }
    const fs::path folder = fs::absolute(argv[1]);
    fs::current_path(fs::canonical("/proc/self/exe").parent_path() / "../../.."); // from where the content is found
    fmt::print("{} buildings in {}\n", tests::WriteFullCity(folder), folder.string());
    return 0;
} catch (const std::exception& error) {
    fmt::print(stderr, "{}\n", engine::Describe(error));
    return 1;
}
