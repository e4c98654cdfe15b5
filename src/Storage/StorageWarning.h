#pragma once

#include "Engine/Base/Enum.h"

#include <exception>

namespace vtl {

// Why something could not be written, as far as the player can do something about it.
ENUM(StorageWarning, None, DiskFull, CreateDirectoryUnauthorizedException, Unknown)

// Whether the device is full: told by the failure itself or by one of its causes.
bool IsDiskFullException(const std::exception& error);
bool IsAccessRefused(const std::exception& error);

StorageWarning GetStorageWarning(const std::exception& error);
// The same for what has to be told in any case: Unknown in place of None.
StorageWarning GetSaveWarning(const std::exception& error);

} // namespace vtl
