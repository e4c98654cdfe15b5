#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class ContentBundle;

// What the game was delivered with: read only, known by names such as "texts/en.txt". Failures are FileErrors.
//
// Downloaded bundles add their files for a while. They never take the place of one that was delivered.
class Content {
public:
    explicit Content(std::string folder) : _folder(std::move(folder)) {}

    std::string Read(std::string_view name) const;
    bool Exists(std::string_view name) const;
    // The names of all files below a folder, sorted, each with the folder in front.
    std::vector<std::string> List(std::string_view folder) const;
    void Add(std::shared_ptr<const ContentBundle> bundle) { _bundles.push_back(std::move(bundle)); }
    void Remove(const ContentBundle& bundle);

    // For libraries that open files themselves. Only for delivered ones.
    std::string GetPath(std::string_view name) const { return _folder + "/" + std::string(name); }

private:
    bool IsDelivered(std::string_view name) const;
    const std::string* FindInBundles(std::string_view name) const;

    std::string _folder;
    std::vector<std::shared_ptr<const ContentBundle>> _bundles;
};

} // namespace engine
