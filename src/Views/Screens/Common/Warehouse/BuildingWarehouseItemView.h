/*
 * Declares a warehouse card, the slot view inside it for places without a building, and the list
 * that holds such cards. A card is pooled: one of its three Initialize calls has to give it a
 * state before use, a later one may change that state directly, and Deinitialize drops the tap
 * action. The list adds an event to the drag, so that others can react to scrolling without
 * knowing the list's workings.
 */
#pragma once

#include "Engine/Interface/UIImage.h"
#include "Foundation/SceneObjects/SceneObjectPool.h"
#include "Model/World/Warehouse/BuildingFilter.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Levels/LevelLabelView.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"
#include "Views/UI/Text/NumberViews.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/World/BuildingImages/BuildingImage.h"

#include <memory>

namespace vtl {

class BuildingWarehouseBuilder;

// A place without a building: free, or for sale.
class BuildingWarehouseItemSlotView : public engine::Component {
public:
    FIELDS(engine::Component, _addIcon, _insertIcon, _text)

    void Initialize(bool locked);
    void Deinitialize();

private:
    engine::Ref<engine::SceneObject> _addIcon, _insertIcon;
    engine::Ref<VTLText> _text;
};

// A card of a warehouse; see warehouse/item. A tap anywhere does what its button says.
class BuildingWarehouseItemView : public engine::Component, public IObjectPoolElement {
public:
    FIELDS(engine::Component, _building, _buildingImage, _newBanner, _amountText, _levelLabel, _infoButton, _slot,
           _unlockButton)
    METHODS(engine::Component, OnClicked, OnInfoClicked)

    void InitializePopulatedSlot(BuildingWarehouseBuilder& builder, GroupedWarehouseBuildings& buildings);
    void InitializeEmptySlot();
    // The card keeps unlock as its tap action until another state or Deinitialize replaces it, so
    // whatever it refers to has to live that long.
    void InitializeLockedSlot(const Currency& price, engine::Callback<> unlock);
    void Deinitialize() override;

    engine::RectTransform& GetTutorialMaskTransform() const { return engine::RectTransform::GetOrAdd(GetObject()); }

private:
    void ShowSlot(bool locked);
    void OnClicked();
    void OnInfoClicked();

    engine::Ref<engine::SceneObject> _building, _newBanner, _infoButton;
    engine::Ref<BuildingImage> _buildingImage;
    engine::Ref<BuildingAmountText> _amountText;
    engine::Ref<LevelLabelView> _levelLabel;
    engine::Ref<BuildingWarehouseItemSlotView> _slot;
    engine::Ref<CurrencyButton> _unlockButton;

    // Each state replaces or empties _action, but only a populated card sets _showInfo.
    engine::Callback<> _action, _showInfo;
};

// A list that tells when the player begins to scroll it.
class BuildingWarehousePopupRecyclerLayout : public RecyclerScrollRect {
public:
    engine::Event<> BeginDragEvent;

    void OnBeginDrag(engine::PointerEvent& event) override;
};

} // namespace vtl
