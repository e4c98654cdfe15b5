#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Foundation/SceneObjects/SceneObjectPool.h"
#include "Model/Features/Citydex/CitydexBuilding.h"
#include "Views/UI/Buttons/VTLButtonComponents.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/World/BuildingImages/BuildingImage.h"

#include <functional>
#include <vector>

namespace vtl {

// A dot for each variation of a kind.
class CitydexVariationsView : public engine::Component {
public:
    FIELDS(engine::Component, _dotTemplate)

    void Show(std::size_t count, const std::function<bool(std::size_t)>& isLit);

private:
    engine::Ref<ToggleSpriteSwapper> _dotTemplate;
    std::vector<engine::Ref<ToggleSpriteSwapper>> _dots; // more than it shows, once it has shown more
};

// A building in the catalogue: in colour once it is built. Templates begin with citydex/parts/card.
class CitydexCard : public engine::Component, public IObjectPoolElement {
public:
    FIELDS(engine::Component, _frame, _buildingImage, _nameText, _newBanner, _variations, _warehouseIcon)
    METHODS(engine::Component, OnClicked)

    void Deinitialize() override;
    virtual void OnClicked() = 0;

protected:
    void Show(CitydexBuilding& building, const CitydexBuildingVariation& look, bool isBuilt, bool isNew,
              PopupManager& popups);
    void OpenBuildingPopup(const CitydexBuildingVariation& variation) const;
    virtual bool IsInWarehouse() const = 0;

    engine::Ref<BuildingImage> _buildingImage;
    engine::Ref<VTLText> _nameText;
    engine::Ref<CitydexVariationsView> _variations;
    CitydexBuilding* _building = nullptr;
    PopupManager* _popups = nullptr;

private:
    void UpdateWarehouseIcon() { _warehouseIcon->SetActive(IsInWarehouse()); }

    engine::Ref<ToggleSpriteSwapper> _frame;
    engine::Ref<engine::SceneObject> _newBanner, _warehouseIcon;
};

// For a whole kind. From the second tier on it tells of the variations.
class CitydexPopupBuildingView : public CitydexCard {
public:
    FIELDS(CitydexCard, _levelStar, _levelText, _eventBadge, _notifyToggle)
    METHODS(CitydexCard, OnNotifyClicked)

    void Initialize(CitydexBuilding& building, PopupManager& popups, bool showsVariations);
    void Deinitialize() override;
    void OnClicked() override;

private:
    bool IsInWarehouse() const override { return _building->IsInWarehouse(); }
    void UpdateNotificationToggle() { _notifyToggle->Toggle(_building->IsEventNotificationEnabled()); }
    void OnNotifyClicked() { _building->RequestToggleNotificationsForEvent(); }

    engine::Ref<engine::SceneObject> _levelStar, _eventBadge;
    engine::Ref<NotifyToggle> _notifyToggle;
    engine::Ref<VTLText> _levelText;
    bool _showsVariations = false;
};

// For one variation. What tells it from the others is always in colour.
class CitydexVariationsPopupBuildingView : public CitydexCard {
public:
    void Initialize(CitydexBuilding& building, const CitydexBuildingVariation& variation, PopupManager& popups);
    void OnClicked() override { OpenBuildingPopup(*_variation); }

private:
    bool IsInWarehouse() const override { return _variation->IsInWarehouse(); }

    const CitydexBuildingVariation* _variation = nullptr;
};

} // namespace vtl
