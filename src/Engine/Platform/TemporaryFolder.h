#pragma once

#include <string>
#include <string_view>

namespace engine {

// An empty folder that goes with this object.
class TemporaryFolder {
public:
    TemporaryFolder();
    ~TemporaryFolder();
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    const std::string& GetPath() const { return _path; }
    // Creates folders on the way as needed.
    void Write(std::string_view name, std::string_view bytes) const;

private:
    std::string _path;
};

} // namespace engine
