/*
 * Reads whole files on another thread and throws the bytes away, while the routine waits for the
 * end.
 */
#include "App/Startup/ReadAhead.h"

#include "Engine/Platform/Content.h"
#include "Engine/Platform/Files.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/BackgroundLoad.h"

#include <array>
#include <filesystem>
#include <fstream>
#include <string>

namespace vtl {
namespace {

// What can't be read is left to whoever needs it to complain about.
void FetchFolder(const std::string& folder) {
    std::array<char, 1 << 16> piece{};
    std::error_code problem;
    for (std::filesystem::recursive_directory_iterator entry(folder, problem), end; entry != end && !problem;
         entry.increment(problem)) {
        if (entry->path().filename() == "server") { // the stand-in's own
            // Has to come before the increment, which would otherwise step into the folder.
            entry.disable_recursion_pending();
        } else if (std::error_code ignored; entry->is_regular_file(ignored)) {
            // A file of 150,000 bytes takes two full pieces of 65,536 and a third read that gets
            // 18,928, falls short and so ends the loop.
            for (std::ifstream file(entry->path(), std::ios::binary); file.read(piece.data(), piece.size());) {
            }
        }
    }
}

} // namespace

engine::Routine ReadFilesAhead() {
    auto& application = engine::Application::Get();
    // The paths are looked up here, so that the other thread works on copies and does not touch
    // the application.
    const std::array folders{application.GetContent().GetPath(""), application.GetFiles().GetPersistentFolder()};
    engine::BackgroundLoad<bool> load([folders] {
        for (const std::string& folder : folders) {
            FetchFolder(folder);
        }
        return true;
    });
    co_yield load;
}

} // namespace vtl
