#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Error.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

ENUM(FileProblem, NotFound, AccessRefused, DiskFull, AlreadyExists, Other)

class FileError : public Error {
public:
    FileError(FileProblem problem, const std::string& message) : Error(message), _problem(problem) {}
    FileProblem GetProblem() const { return _problem; }

private:
    FileProblem _problem;
};

std::string ReadFile(const std::string& path);

// The files that the game keeps. Paths are absolute; every failure is a FileError.
class IFiles {
public:
    virtual ~IFiles() = default;

    // Where saves live, and where things live that the device may throw away.
    virtual const std::string& GetPersistentFolder() const = 0;
    virtual const std::string& GetTemporaryFolder() const = 0;

    virtual std::string Read(const std::string& path) const = 0;
    // Creates or overwrites the file and waits until its bytes are on the disk.
    virtual void Write(const std::string& path, std::string_view bytes) = 0;
    // The same for a file that must not be there yet.
    virtual void WriteNew(const std::string& path, std::string_view bytes) = 0;
    // Moves a file over another one in one step: a crash leaves either the old or the new one.
    virtual void Replace(const std::string& from, const std::string& to) = 0;
    virtual void Delete(const std::string& path) = 0; // nothing happens if it isn't there
    virtual void CreateFolder(const std::string& path) = 0;
    virtual bool Exists(const std::string& path) const = 0;
    // The names of the files in a folder that begin with the prefix, sorted; none if there is no such folder.
    virtual std::vector<std::string> List(const std::string& folder, std::string_view prefix = {}) const = 0;

    // Writes a file so that a crash at any moment leaves the old bytes or the new ones.
    void WriteSafely(const std::string& path, std::string_view bytes);
};

class DiskFiles : public IFiles {
public:
    // Creates both folders.
    DiskFiles(std::string persistentFolder, std::string temporaryFolder);

    // Claims the persistent folder for as long as this object lives. An error if another one has it: two games would
    // overwrite each other's saves.
    void ClaimFolder();

    const std::string& GetPersistentFolder() const override { return _persistentFolder; }
    const std::string& GetTemporaryFolder() const override { return _temporaryFolder; }
    std::string Read(const std::string& path) const override;
    void Write(const std::string& path, std::string_view bytes) override;
    void WriteNew(const std::string& path, std::string_view bytes) override;
    void Replace(const std::string& from, const std::string& to) override;
    void Delete(const std::string& path) override;
    void CreateFolder(const std::string& path) override;
    bool Exists(const std::string& path) const override;
    std::vector<std::string> List(const std::string& folder, std::string_view prefix) const override;

private:
    std::string _persistentFolder;
    std::string _temporaryFolder;
    std::shared_ptr<const void> _claim;
};

} // namespace engine
