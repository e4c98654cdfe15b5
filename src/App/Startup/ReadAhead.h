#pragma once

#include "Engine/Scene/Routine.h"

namespace vtl {

// Has another thread fetch from the disk what the start will read: the game's content and what it keeps on the device.
// The system then holds those files in memory, so that no frame behind a loading screen stands still for one.
engine::Routine ReadFilesAhead();

} // namespace vtl
