/*
 * Wraps a libzip archive. On the writing side CreateNew opens it, Add queues entries and Close
 * puts them on the disk; on the reading side Read opens bytes in memory and lists the entries,
 * which GetBytes and GetString look up by name. libzip works on the buffers after the call that
 * hands them over, so _bytes has to keep them as long as the archive is open.
 */
#include "Engine/Platform/ZipHelper.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Text.h"
#include "Engine/Platform/Files.h"

#include <fmt/format.h>
#include <zip.h>

#include <algorithm>
#include <filesystem>

namespace engine {

namespace {

class ZipProblem {
public:
    ZipProblem() { zip_error_init(&_error); }
    explicit ZipProblem(int code) { zip_error_init_with_code(&_error, code); }
    ~ZipProblem() { zip_error_fini(&_error); }
    ZipProblem(const ZipProblem&) = delete;
    ZipProblem& operator=(const ZipProblem&) = delete;

    zip_error_t* Get() { return &_error; }
    [[noreturn]] void Throw(std::string_view action) {
        throw Error(fmt::format("Failed to {}: {}.", action, zip_error_strerror(&_error)));
    }

private:
    zip_error_t _error;
};

[[noreturn]] void Fail(zip_t* archive, std::string_view action) {
    throw Error(fmt::format("Failed to {}: {}.", action, zip_strerror(archive)));
}

} // namespace

void ZipHelper::Discard::operator()(zip* archive) const {
    zip_discard(archive);
}

ZipHelper::~ZipHelper() = default;

ZipHelper ZipHelper::CreateNew(const std::string& path) {
    std::error_code ignored; // opening tells better what is wrong
    std::filesystem::create_directories(std::filesystem::path(path).parent_path(), ignored);
    int code = 0;
    ZipHelper helper;
    helper._archive.reset(zip_open(path.c_str(), ZIP_CREATE | ZIP_TRUNCATE, &code));
    if (!helper._archive) {
        ZipProblem(code).Throw(fmt::format("create the archive '{}'", path));
    }
    return helper;
}

ZipHelper ZipHelper::Read(std::string bytes) {
    ZipHelper helper;
    // Behind its own pointer the string stays put when the vector grows or the helper is moved; a
    // short string has its characters inside the object, so they would move along.
    const std::string& kept = *helper._bytes.emplace_back(std::make_unique<std::string>(std::move(bytes)));
    ZipProblem problem;
    zip_source_t* const source = zip_source_buffer_create(kept.data(), kept.size(), 0, problem.Get());
    helper._archive.reset(source ? zip_open_from_source(source, ZIP_RDONLY, problem.Get()) : nullptr);
    if (!helper._archive) {
        // Only a successful open takes over the source.
        zip_source_free(source);
        problem.Throw("read an archive");
    }
    for (zip_int64_t i = 0; i < zip_get_num_entries(helper._archive.get(), 0); ++i) {
        zip_stat_t facts;
        if (zip_stat_index(helper._archive.get(), zip_uint64_t(i), 0, &facts) != 0) {
            Fail(helper._archive.get(), "read an archive");
        }
        // In the archive's own order, since GetBytes uses the position in this list as the index.
        helper._entries.push_back({facts.name, facts.size, facts.comp_size});
    }
    return helper;
}

std::string ZipHelper::GetBytes(std::string_view name) const {
    const auto entry = std::ranges::find(_entries, name, &Entry::name);
    if (entry == _entries.end()) {
        throw Error(fmt::format("No '{}' was found", name));
    }
    // Checked before the buffer below is allocated, as the size is just what the archive claims.
    if (entry->size > MaxEntrySize) {
        throw Error(fmt::format("Failed to read '{}' from an archive: it is too large.", name));
    }
    const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> file(
        zip_fopen_index(_archive.get(), zip_uint64_t(entry - _entries.begin()), 0), &zip_fclose);
    std::string bytes(entry->size, '\0');
    // One byte more than promised would be a lie about the size.
    char more;
    // A short read, or an end that doesn't come where promised, counts as damage. libzip compares
    // the checksum when it meets the end, so a mismatch shows in the second read as -1.
    if (!file || zip_fread(file.get(), bytes.data(), bytes.size()) != zip_int64_t(bytes.size()) ||
        zip_fread(file.get(), &more, 1) != 0) {
        throw Error(fmt::format("Failed to read '{}' from an archive: it is damaged.", name));
    }
    return bytes;
}

std::string ZipHelper::GetString(std::string_view name) const {
    const std::string bytes = GetBytes(name);
    const bool isBigEndian = bytes.starts_with("\xFE\xFF");
    if (!isBigEndian && !bytes.starts_with("\xFF\xFE")) {
        return bytes.starts_with("\xEF\xBB\xBF") ? bytes.substr(3) : bytes;
    }
    std::u16string text;
    // Starts behind the mark and drops an odd last byte. After FF FE, the bytes 41 00 give 00 << 8
    // | 41, the letter A.
    for (std::size_t i = 2; i + 1 < bytes.size(); i += 2) {
        const auto first = std::uint8_t(bytes[i]), second = std::uint8_t(bytes[i + 1]);
        text += char16_t(isBigEndian ? first << 8 | second : second << 8 | first);
    }
    return ToUtf8(text);
}

void ZipHelper::Add(const std::string& name, std::string_view bytes) {
    if (!_archive) {
        throw Error(fmt::format("Failed to add '{}' to an archive: it is closed.", name));
    }
    const std::string& kept = *_bytes.emplace_back(std::make_unique<std::string>(bytes));
    zip_source_t* const source = zip_source_buffer(_archive.get(), kept.data(), kept.size(), 0);
    // A name that is already in the archive fails here too, because overwriting isn't asked for.
    // The source belongs to the archive only once it was added.
    if (!source || zip_file_add(_archive.get(), name.c_str(), source, ZIP_FL_ENC_UTF_8) < 0) {
        zip_source_free(source);
        Fail(_archive.get(), fmt::format("add '{}' to an archive", name));
    }
    _entries.push_back({name, bytes.size(), 0});
}

void ZipHelper::AddFile(const std::string& name, const std::string& path) {
    Add(name, ReadFile(path));
}

void ZipHelper::Close() {
    // After a failure the archive stays open and owned, so its error can be read and the
    // destructor discards it. After a success a second Close does nothing.
    if (_archive && zip_close(_archive.get()) != 0) {
        Fail(_archive.get(), "write an archive");
    }
    static_cast<void>(_archive.release()); // closing has freed it
}

} // namespace engine
