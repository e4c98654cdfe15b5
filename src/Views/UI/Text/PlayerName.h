#pragma once

#include "Foundation/Localizations/LocalizedString.h"

#include <string_view>

namespace vtl {

// What another player chose as a name, fit to be shown: one short line, and never markup.
LocalizedString ToPlayerName(std::string_view displayName);

} // namespace vtl
