#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

// What the game was delivered with: read only, known by names such as "texts/en.txt". Failures are FileErrors.
class Content {
public:
    explicit Content(std::string folder) : _folder(std::move(folder)) {}

    std::string Read(std::string_view name) const;
    bool Exists(std::string_view name) const;
    // The names of all files below a folder, sorted, each with the folder in front.
    std::vector<std::string> List(std::string_view folder) const;
    // For libraries that open files themselves.
    std::string GetPath(std::string_view name) const { return _folder + "/" + std::string(name); }

private:
    std::string _folder;
};

} // namespace engine
