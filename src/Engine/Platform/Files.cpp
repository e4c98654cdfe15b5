/*
 * Reads, writes, replaces and lists files through the system's calls and turns error codes into
 * FileErrors. WriteSafely builds on the virtual methods alone: in DiskFiles they flush the bytes
 * to a temporary file, rename that over the target and then flush the folder. Reading, writing and
 * locking go through Descriptor, and ClaimFolder keeps one open to hold its lock.
 */
#include "Engine/Platform/Files.h"

#include "Engine/Base/Log.h"

#include <fmt/format.h>

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <utility>

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace engine {
namespace {

FileProblem ToProblem(int code) {
    switch (code) {
    case ENOENT:
    case ENOTDIR:
        return FileProblem::NotFound;
    case EACCES:
    case EPERM:
    case EROFS:
        return FileProblem::AccessRefused;
    case ENOSPC:
    case EDQUOT:
    case EFBIG:
        return FileProblem::DiskFull;
    case EEXIST:
        return FileProblem::AlreadyExists;
    default:
        return FileProblem::Other;
    }
}

[[noreturn]] void Fail(std::string_view action, const std::string& path, int code) {
    throw FileError(ToProblem(code), fmt::format("Failed to {} '{}': {}.", action, path, std::strerror(code)));
}

// An open file that is closed with its scope.
class Descriptor {
public:
    // O_CLOEXEC keeps the number from programs started later, such as the browser: one that
    // inherited the claimed folder would hold its lock after the game has ended. The mode 0600
    // counts only for files created here. If the constructor throws, the destructor doesn't run,
    // so a failed open is never closed.
    Descriptor(const std::string& path, int flags, std::string_view action)
        : _number(open(path.c_str(), flags | O_CLOEXEC, 0600)) {
        if (_number < 0) {
            Fail(action, path, errno);
        }
    }
    ~Descriptor() { close(_number); }
    Descriptor(const Descriptor&) = delete;
    Descriptor& operator=(const Descriptor&) = delete;
    operator int() const { return _number; }

private:
    int _number;
};

void WriteAndFlush(const std::string& path, std::string_view bytes, int flags) {
    const Descriptor file(path, O_WRONLY | O_CREAT | flags, "write");
    // write may take only a part: if it takes 4096 of 10000 bytes, the loop goes on with the other
    // 5904. When a signal interrupts it, nothing is removed and it is called again.
    while (!bytes.empty()) {
        const auto written = write(file, bytes.data(), bytes.size());
        if (written < 0 && errno != EINTR) {
            Fail("write", path, errno);
        }
        bytes.remove_prefix(written > 0 ? std::size_t(written) : 0);
    }
    // Until now the bytes may be only in the system's cache. They must be on the disk before
    // WriteSafely renames the file, or a crash could leave the new name without its bytes.
    if (fsync(file) != 0) {
        Fail("write", path, errno);
    }
}

// A renamed file is only safe once its folder is on the disk too.
void FlushFolderOf(const std::string& path) {
    const auto folder = std::filesystem::path(path).parent_path().string();
    const Descriptor opened(folder, O_RDONLY | O_DIRECTORY, "open");
    fsync(opened);
}

} // namespace

void IFiles::WriteSafely(const std::string& path, std::string_view bytes) {
    // Next to the target, because a rename works only within one file system.
    const auto temporary = path + ".new";
    try {
        Write(temporary, bytes);
        Replace(temporary, path);
    } catch (const FileError&) {
        Delete(temporary); // on a full disk, what was written of it would be in everybody's way
        throw;
    }
}

DiskFiles::DiskFiles(std::string persistentFolder, std::string temporaryFolder)
    : _persistentFolder(std::move(persistentFolder)),
      _temporaryFolder(std::move(temporaryFolder)) {
    DiskFiles::CreateFolder(_persistentFolder);
    DiskFiles::CreateFolder(_temporaryFolder);
}

void DiskFiles::ClaimFolder() {
    const auto folder = std::make_shared<Descriptor>(_persistentFolder, O_RDONLY | O_DIRECTORY, "open");
    // The lock belongs to the open folder, so the system drops it when the process ends, even by a
    // crash. LOCK_NB fails at once instead of waiting. A second call on the same object fails too,
    // as it opens the folder anew.
    if (flock(*folder, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
        throw FileError(FileProblem::AccessRefused,
                        fmt::format("Failed to open '{}': the game is already running there.", _persistentFolder));
    }
    // The pointer to void still runs Descriptor's destructor, so the header needn't know that
    // type.
    _claim = folder;
}

std::string ReadFile(const std::string& path) {
    const Descriptor file(path, O_RDONLY, "read");
    struct stat facts{};
    if (fstat(file, &facts) != 0) {
        Fail("read", path, errno);
    }
    std::string bytes;
    bytes.resize(std::size_t(facts.st_size));
    std::size_t length = 0;
    // The size is only what fstat saw. A file that shrinks meanwhile ends with a count of 0 and is
    // cut to what came; one that reports the size 0, as many in /proc do, comes back empty.
    while (length < bytes.size()) {
        const auto count = read(file, bytes.data() + length, bytes.size() - length);
        if (count < 0 && errno != EINTR) {
            Fail("read", path, errno);
        }
        if (count == 0) {
            break;
        }
        length += count > 0 ? std::size_t(count) : 0;
    }
    bytes.resize(length);
    return bytes;
}

std::string DiskFiles::Read(const std::string& path) const {
    return ReadFile(path);
}
void DiskFiles::Write(const std::string& path, std::string_view bytes) {
    WriteAndFlush(path, bytes, O_TRUNC);
}
void DiskFiles::WriteNew(const std::string& path, std::string_view bytes) {
    // With O_EXCL, open checks and creates in one step, so nobody can create the file in between.
    WriteAndFlush(path, bytes, O_EXCL);
}

void DiskFiles::Replace(const std::string& from, const std::string& to) {
    if (std::rename(from.c_str(), to.c_str()) != 0) {
        Fail("replace", to, errno);
    }
    FlushFolderOf(to);
}

void DiskFiles::Delete(const std::string& path) {
    if (unlink(path.c_str()) == 0) {
        return;
    }
    // Kept at once, since the call in Exists can change errno.
    const int code = errno;
    if (Exists(path)) { // a read-only disk refuses even what isn't there
        Fail("delete", path, code);
    }
}

void DiskFiles::CreateFolder(const std::string& path) {
    std::error_code code;
    std::filesystem::create_directories(path, code);
    if (code) {
        Fail("create", path, code.value());
    }
}

bool DiskFiles::Exists(const std::string& path) const {
    return access(path.c_str(), F_OK) == 0;
}

std::vector<std::string> DiskFiles::List(const std::string& folder, std::string_view prefix) const {
    std::vector<std::string> names;
    std::error_code code;
    for (const auto& entry : std::filesystem::directory_iterator(folder, code)) {
        auto name = entry.path().filename().string();
        if (name.starts_with(prefix) && entry.is_regular_file(code)) {
            names.push_back(std::move(name));
        }
    }
    // A missing folder is an ordinary case. If it can't be opened for another reason, that is
    // logged and the list stays empty.
    if (code && code != std::errc::no_such_file_or_directory) {
        Log::Warning("Unable to get files from {}: {}", folder, code.message());
    }
    std::ranges::sort(names);
    return names;
}

} // namespace engine
