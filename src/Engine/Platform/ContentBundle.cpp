/*
 * Turns a zip archive into a map from names to bytes, all within the constructor. It checks the
 * archive's sum, then its entries one by one, and throws at the first thing wrong, so a finished
 * bundle holds at least one file. GetFile only looks into that map.
 */
#include "Engine/Platform/ContentBundle.h"

#include "Engine/Base/Error.h"
#include "Engine/Platform/ZipHelper.h"

#include <fmt/format.h>
#include <zlib.h>

#include <algorithm>

namespace engine {
namespace {

// More than any event needs; a small archive could otherwise fill the memory.
constexpr std::uint64_t LargestSize = 256 * 1024 * 1024;
constexpr std::size_t MostFiles = 10'000;

} // namespace

ContentBundle::ContentBundle(std::string name, std::string archive, std::uint32_t expectedSum)
    : _name(std::move(name)) {
    const auto fail = [this](std::string_view reason) {
        throw Error(fmt::format("Failed to load the bundle '{}': {}.", _name, reason));
    };
    const auto sum = crc32_z(0, reinterpret_cast<const Bytef*>(archive.data()), archive.size());
    if (expectedSum != 0 && sum != expectedSum) {
        fail("its sum is wrong");
    }
    const ZipHelper zip = ZipHelper::Read(std::move(archive));
    std::uint64_t size = 0;
    for (const auto& entry : zip.GetEntries()) {
        // Cutting each size to the limit keeps the total from wrapping round: it is at most 256
        // MiB before the addition, so at most 512 MiB after it.
        size += std::min(entry.size, LargestSize);
        if (size > LargestSize || _files.size() >= MostFiles) {
            fail("it is too large");
        }
        if (_files.contains(entry.name)) { // the large first one could be unpacked again for each of thousands
            fail("it names a file twice");
        }
        // Folders can have entries of their own, which end in a slash; an archive of nothing else
        // counts as empty.
        if (!entry.name.ends_with('/')) {
            _files.emplace(entry.name, zip.GetBytes(entry.name));
        }
    }
    if (_files.empty()) {
        fail("it is empty");
    }
}

const std::string& ContentBundle::GetFile(std::string_view name) const {
    const auto found = _files.find(name);
    if (found == _files.end()) {
        throw Error(fmt::format("Failed to read '{}' in the bundle '{}': there is no such file.", name, _name));
    }
    return found->second;
}

} // namespace engine
