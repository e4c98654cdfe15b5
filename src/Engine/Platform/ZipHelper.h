#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct zip;

namespace engine {

// A zip archive: either a new file that is filled, or one in memory that is read. Failures are Errors.
class ZipHelper {
public:
    struct Entry {
        std::string name; // as the archive has it: never open a file by it
        std::uint64_t size = 0;
        std::uint64_t compressedSize = 0;
    };

    // No entry that takes more memory is read, whatever the archive says about its size.
    static constexpr std::uint64_t MaxEntrySize = 256 * 1024 * 1024;

    // Creates the folder too. Nothing is on the disk, and an older file stays, until the archive is closed.
    static ZipHelper CreateNew(const std::string& path);
    static ZipHelper Read(std::string bytes);

    ZipHelper(ZipHelper&&) = default;
    ~ZipHelper(); // an archive that wasn't closed is thrown away

    const std::vector<Entry>& GetEntries() const { return _entries; }
    std::string GetBytes(std::string_view name) const;
    std::string GetString(std::string_view name) const; // UTF-8, unless a byte-order mark says that it is UTF-16

    void Add(const std::string& name, std::string_view bytes);
    void AddFile(const std::string& name, const std::string& path);
    // Writes what was added.
    void Close();

private:
    struct Discard {
        void operator()(zip* archive) const;
    };
    using Archive = std::unique_ptr<zip, Discard>;

    ZipHelper() = default;

    std::vector<std::unique_ptr<std::string>> _bytes; // that the archive reads or will write
    Archive _archive;
    std::vector<Entry> _entries;
};

} // namespace engine
