#pragma once

#include "Engine/Base/Callback.h"
#include "Foundation/Localizations/Localization.h"

#include <optional>

namespace vtl {

class CitydexBuilding;
struct BuildingUnlockStatus;

// Where a building of the catalogue is to be had that can't be bought on the spot.
struct CitydexHint {
    LocalizedString title, description;
    engine::Callback<> showMe; // may be empty
    LocalizedString buttonText = Localization::Key("show_me");
};

// None for one that only waits for the level of its page.
std::optional<CitydexHint> FindCitydexHint(const CitydexBuilding& entry, const BuildingUnlockStatus& status);

} // namespace vtl
