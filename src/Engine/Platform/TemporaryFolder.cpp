/*
 * Creates a uniquely named folder in the system's temporary directory and deletes it with its
 * contents in the destructor.
 */
#include "Engine/Platform/TemporaryFolder.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>

namespace engine {

TemporaryFolder::TemporaryFolder() : _path((std::filesystem::temp_directory_path() / "vantreel-XXXXXX").string()) {
    // Replaces the six X in place, so afterwards _path holds the real name.
    if (!mkdtemp(_path.data())) {
        throw std::filesystem::filesystem_error("mkdtemp", _path, std::error_code(errno, std::generic_category()));
    }
}

TemporaryFolder::~TemporaryFolder() {
    // With an error code, remove_all reports a failure without throwing out of the destructor.
    std::error_code ignored;
    std::filesystem::remove_all(_path, ignored);
}

void TemporaryFolder::Write(std::string_view name, std::string_view bytes) const {
    const auto path = std::filesystem::path(_path) / name;
    std::filesystem::create_directories(path.parent_path());
    std::ofstream(path, std::ios::binary) << bytes;
}

} // namespace engine
