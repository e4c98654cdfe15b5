/*
 * Looks files up by name, first in the delivered folder and then in the added bundles, where the
 * one added first wins. Read and Exists share this order, while List sees the folder alone. The
 * shared pointers keep a bundle's bytes in memory at least until Remove.
 */
#include "Engine/Platform/Content.h"

#include "Engine/Platform/ContentBundle.h"
#include "Engine/Platform/Files.h"

#include <algorithm>
#include <filesystem>

namespace engine {

std::string Content::Read(std::string_view name) const {
    const std::string* bundled = IsDelivered(name) ? nullptr : FindInBundles(name);
    // A name found nowhere goes to ReadFile too, whose FileError then reports it.
    return bundled ? *bundled : ReadFile(GetPath(name));
}

bool Content::Exists(std::string_view name) const {
    return IsDelivered(name) || FindInBundles(name);
}

const std::string* Content::FindInBundles(std::string_view name) const {
    for (const auto& bundle : _bundles) {
        if (const auto found = bundle->GetFiles().find(name); found != bundle->GetFiles().end()) {
            return &found->second;
        }
    }
    return nullptr;
}

void Content::Remove(const ContentBundle& bundle) {
    std::erase_if(_bundles, [&bundle](const auto& each) { return each.get() == &bundle; });
}

bool Content::IsDelivered(std::string_view name) const {
    std::error_code code;
    return std::filesystem::is_regular_file(GetPath(name), code);
}

std::vector<std::string> Content::List(std::string_view folder) const {
    std::vector<std::string> names;
    std::error_code code;
    const std::filesystem::path root(_folder);
    for (const auto& entry : std::filesystem::recursive_directory_iterator(root / folder, code)) {
        if (entry.is_regular_file(code)) {
            // With the root "data", "data/texts/en.txt" becomes "texts/en.txt", a name that Read
            // takes.
            names.push_back(entry.path().lexically_relative(root).generic_string());
        }
    }
    std::ranges::sort(names);
    return names;
}

} // namespace engine
