#pragma once

#include "Engine/Base/Callback.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Localizations/Localization.h"

#include <optional>

namespace vtl {

class CitydexBuilding;

// Where a building of the catalogue is to be had that can't be bought on the spot.
struct CitydexHint {
    LocalizedString title, description;
    engine::Callback<> showMe; // may be empty
    LocalizedString buttonText = Localization::Key("show_me");
};

// None for one that only waits for its level.
std::optional<CitydexHint> FindCitydexHint(const CitydexBuilding& entry, BuildingUnlockStatusType lock);

} // namespace vtl
