#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>

namespace engine {

// Files that were downloaded as a zip archive, unpacked in memory and never changed. The archive may come from
// anywhere: whatever is wrong with it is an Error.
class ContentBundle {
public:
    using Files = std::map<std::string, std::string, std::less<>>;

    // The sum is the archive's CRC-32; 0 takes any.
    ContentBundle(std::string name, std::string archive, std::uint32_t expectedSum);

    const std::string& GetName() const { return _name; }
    const Files& GetFiles() const { return _files; }
    const std::string& GetFile(std::string_view name) const; // an Error if there is none

private:
    std::string _name;
    Files _files;
};

} // namespace engine
