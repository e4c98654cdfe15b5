/*
 * Sorts exceptions into the warnings a player can be shown, by looking for a file problem in the
 * error or along its chain of causes.
 */
#include "Storage/StorageWarning.h"

#include "Engine/Base/Error.h"
#include "Engine/Platform/Files.h"

namespace vtl {
namespace {

// The first file error met decides, and its own causes are not searched. An Error caused by an
// Error caused by a full disk is unwrapped twice and then matches.
bool HasProblem(const std::exception& error, engine::FileProblem problem) {
    if (const auto* fileError = dynamic_cast<const engine::FileError*>(&error)) {
        return fileError->GetProblem() == problem;
    }
    const auto* ours = dynamic_cast<const engine::Error*>(&error);
    if (!ours || !ours->GetCause()) {
        return false;
    }
    try {
        // An exception_ptr can't be inspected directly, so the cause is thrown again to be caught
        // by type.
        std::rethrow_exception(ours->GetCause());
    } catch (const std::exception& cause) {
        return HasProblem(cause, problem);
    } catch (...) {
        return false;
    }
}

} // namespace

bool IsDiskFullException(const std::exception& error) {
    return HasProblem(error, engine::FileProblem::DiskFull);
}

bool IsAccessRefused(const std::exception& error) {
    return HasProblem(error, engine::FileProblem::AccessRefused);
}

StorageWarning GetStorageWarning(const std::exception& error) {
    if (IsDiskFullException(error)) {
        return StorageWarning::DiskFull;
    }
    return IsAccessRefused(error) ? StorageWarning::CreateDirectoryUnauthorizedException : StorageWarning::None;
}

StorageWarning GetSaveWarning(const std::exception& error) {
    const auto warning = GetStorageWarning(error);
    return warning == StorageWarning::None ? StorageWarning::Unknown : warning;
}

} // namespace vtl
