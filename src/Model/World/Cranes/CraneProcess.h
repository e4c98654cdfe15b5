#pragma once

#include "Engine/Base/Ref.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Model/Core/Popups/IconSettings.h"

#include <memory>
#include <string>

namespace vtl {

class AnyBuilding;
class PopupRequest;
class UpspeedableProcess;

// How a kind of work is shown.
struct BuildingProcessData {
    SpriteName icon;
    LocalizedString text;
    std::string screenViewName;
};

// Of the cranes, a Crane12h stands for temporary ones of any length.
SpriteName GetCraneSprite(CurrencyType crane);

// Work that occupies cranes.
struct CraneProcess {
    engine::Ref<AnyBuilding> building;
    std::shared_ptr<UpspeedableProcess> upspeedableProcess;
    BuildingProcessType processType;
    CurrencyType craneType;
    int craneCount;
    bool isUsingTemporaryCrane; // also one that was hired for this work alone

    BuildingProcessData GetBuildingProcessData() const;
    std::shared_ptr<PopupRequest> CreateSpeedupPopupRequest() const;
    ProgressBarType ToProgressBarType(bool isInset) const;
};

} // namespace vtl
