/*
 * Turns work that occupies cranes into what the player sees of it: icon, text, speedup popup and
 * the colour of its progress bar. The kind of work decides the icon and text, which the popup then
 * uses together with the building's own name and icon.
 */
#include "Model/World/Cranes/CraneProcess.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Base/Log.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Processes/SpeedupPopupRequest.h"
#include "Model/World/Buildings/BuildingIcons.h"

namespace vtl {

SpriteName GetCraneSprite(CurrencyType crane) {
    // Only Crane12h has a sprite of its own here; the sprite of another crane is found by the name
    // of its currency.
    return crane == CurrencyType::Crane12h ? SpriteName(UISpriteType::TemporaryCrane)
                                           : CurrencySprite{CurrencyName(crane).GetText()};
}

BuildingProcessData CraneProcess::GetBuildingProcessData() const {
    switch (processType) {
    case BuildingProcessType::Construction:
        return {GetCraneSprite(craneType), Localization::Key("constructing_verb"), "building_construction"};
    case BuildingProcessType::Upgrade:
        return {UISpriteType::Upgrade, Localization::Key("upgrading_verb"), "building_upgrade"};
    case BuildingProcessType::Demolish:
        return {UISpriteType::Demolish, Localization::Key("demolishing"), "building_demolish"};
    }
    // Reached only by a value outside the three kinds, which gets an empty icon and text instead
    // of stopping the game.
    engine::Log::Error("Unknown BuildingProcessType: {}", engine::ToText(processType));
    return {{}, Localization::LiteralEmpty(), "unknown_building_process_speedup"};
}

std::shared_ptr<PopupRequest> CraneProcess::CreateSpeedupPopupRequest() const {
    const BuildingProcessData data = GetBuildingProcessData();
    auto request =
        std::make_shared<SpeedupPopupRequest>(upspeedableProcess, data.screenViewName, building->GetGameContext());
    request->SetTexts(building->GetBuildingProperties().localizedName, data.text)
        .SetIcon(GetBuildingIcon(*building, data.icon));
    return request;
}

ProgressBarType CraneProcess::ToProgressBarType(bool isInset) const {
    using enum ProgressBarType;
    // Comes first, so a demolition is red even with a temporary crane.
    if (processType == BuildingProcessType::Demolish) {
        return isInset ? Inset_Red : Building_Red;
    }
    if (isUsingTemporaryCrane) {
        return isInset ? Inset_Blue : Building_Blue;
    }
    return isInset ? Inset_Green : Building_Green;
}

} // namespace vtl
