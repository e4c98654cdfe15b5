#pragma once

#include "Engine/Base/Enum.h"

namespace vtl {

// The numbers stand in save files.
ENUM(QuestState, InProgress, Achieved, Completed)

} // namespace vtl
