#pragma once

#include "Model/Services/LiveOps/LiveOpsEventType.h"

#include <string>
#include <string_view>

// Servers still send, and saves still hold, settings that were written for older games. "definition.version" tells how
// many of its kind's migrators a text has seen, so these are only ever added at the end of a list.
namespace vtl::LiveOpsPropertiesMigrators {

// An error for settings of a newer game, and if a migrator fails. The identifier names the event in it.
std::string Migrate(LiveOpsEventType type, std::string_view identifier, std::string text);

} // namespace vtl::LiveOpsPropertiesMigrators
