#pragma once

#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Model/Tutorials/FirstMinutes/BuildTutorial.h"
#include "Views/Screens/Tutorials/TutorialView.h"

namespace vtl {

class BuildingShopPopup;
class BuildingShopPopupBuildingContent;

// Leads through the shop to a first building, and on until it stands.
class BuildingTutorialView : public TutorialViewFor<BuildTutorial> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    bool CanShowState() const override;
    HUDRegionFlags GetHiddenHUDRegions() const override;
    InputHandlerFlags GetDisabledInput() const override;
    void ShowState() override;
    void WatchScreen() override;
    void OnHidden() override;

    BuildingShopTabs GetBuildingShopTab() const;
    SpokenText GetText() const;
    void LookAtFreeLand() const;
    void PointToBuilding(BuildingShopPopup& shop);

    bool _canConfirm = true;
    engine::Ref<BuildingShopPopupBuildingContent> _heldList; // it doesn't scroll meanwhile
};

} // namespace vtl
