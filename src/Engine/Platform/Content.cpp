#include "Engine/Platform/Content.h"

#include "Engine/Platform/Files.h"

#include <algorithm>
#include <filesystem>

namespace engine {

std::string Content::Read(std::string_view name) const {
    return ReadFile(GetPath(name));
}

bool Content::Exists(std::string_view name) const {
    std::error_code code;
    return std::filesystem::is_regular_file(GetPath(name), code);
}

std::vector<std::string> Content::List(std::string_view folder) const {
    std::vector<std::string> names;
    std::error_code code;
    const std::filesystem::path root(_folder);
    for (const auto& entry : std::filesystem::recursive_directory_iterator(root / folder, code)) {
        if (entry.is_regular_file(code)) {
            names.push_back(entry.path().lexically_relative(root).generic_string());
        }
    }
    std::ranges::sort(names);
    return names;
}

} // namespace engine
