#pragma once

#include "Definitions/Islands/SurfaceType.h"
#include "Foundation/Localizations/LocalizedString.h"

namespace vtl {

// As it stands in a sentence: "grass". Of several surfaces the first one.
LocalizedString GetLocalizedName(SurfaceType surfaces);

} // namespace vtl
