/*
 * Declares access to the LiveOpsEventKind entries as a read-only span that doesn't own them.
 */
#pragma once

#include "Model/Services/LiveOps/LiveOpsEventFactory.h"

#include <span>

namespace vtl {

std::span<const LiveOpsEventKind> GetLiveOpsEventKinds();

} // namespace vtl
