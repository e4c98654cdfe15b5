/*
 * Declares the foot of the popup, which serves the different request classes with one set of
 * buttons. Initialize has to run before Show, since the branches take the services they need from
 * the game and the views. After Show the owner can ask whether something is for sale and which
 * sale applies. Both answers come from the buttons and not from a record kept here.
 */
#pragma once

#include "Engine/Interface/RectTransform.h"
#include "Views/UI/Store/IAPButtons.h"
#include "Views/UI/Store/PurchaseButton.h"
#include "Views/UI/Text/VTLText.h"

#include <memory>

namespace vtl {

class AnyBuilding;
class BuildingBuilderRequest;
class BuildingPopupRequest;
class CitydexBuildingPopupRequest;
class Game;
class IAPBuildingPopupRequest;
class IBuildingsManager;
class KeyDeal;
class LiveOpsEventQueryManager;
class PopupViewModel;
class WarehouseBuildingPopupRequest;

// The foot of a building's popup: whatever the request lets the player pay for.
class BuildingPopupPurchaseButtonsContent : public engine::Component {
public:
    FIELDS(engine::Component, _titleText, _buttons, _timedButton, _instantButton, _iapButton, _maxLevel, _citydexText,
           _citydexButton)
    METHODS(engine::Component, OnShowFromCitydexClicked)

    void Initialize(Game& game, const PopupViewModel& views);
    void Show(const BuildingPopupRequest& request, const IBuildingsManager& prices); // an error for an unknown request
    void Hide();
    std::shared_ptr<LiveOpsEvent> GetSale() const; // by which a price is lower here; null if none is
    // The instant button needn't be asked, because no branch shows it without the timed one. A
    // hint from the Citydex or the mark for the highest level doesn't count as selling.
    bool SellsSomething() const { return _timedButton->GetObject().IsActive() || _iapButton->GetObject().IsActive(); }

    void OverrideCashBuildTime(double seconds); // only what it says
    engine::RectTransform& GetButtonsTutorialMask() const { return *_buttons; }
    // Narrower than the mask above, which covers the whole area of the buttons.
    engine::RectTransform& GetTimedButtonTutorialMask() const { return _timedButton->GetTutorialMask(); }

private:
    LiveOpsEventQueryManager& GetEvents() const;
    void ShowKeyDeal(const std::shared_ptr<KeyDeal>& deal);
    void ShowPurchase(const BuildingPopupRequest& request, const IBuildingsManager& prices);
    void ShowRealMoney(const IAPBuildingPopupRequest& request);
    void ShowActivate(const std::shared_ptr<AnyBuilding>& building, const IBuildingsManager& prices);
    void ShowUpgrade(const std::shared_ptr<AnyBuilding>& building);
    void ShowWarehouse(const WarehouseBuildingPopupRequest& request, const IBuildingsManager& prices);
    void ShowCitydex(const CitydexBuildingPopupRequest& request, const IBuildingsManager& prices);
    void OnShowFromCitydexClicked();
    void ShowTitle(LocalizedString title);
    // Without the second argument the request goes ahead even if the player can't afford it, which
    // the warehouse branch makes use of.
    void Build(const std::shared_ptr<BuildingBuilderRequest>& request, bool allowIfCannotAfford = true) const;

    engine::Ref<VTLText> _titleText;
    engine::Ref<engine::RectTransform> _buttons;
    // The timed button also stands for purchases that take no time, such as placing a building
    // that was built before.
    engine::Ref<PurchaseButton> _timedButton, _instantButton;
    engine::Ref<IAPButton> _iapButton;
    engine::Ref<engine::SceneObject> _maxLevel;
    engine::Ref<VTLText> _citydexText;
    engine::Ref<VTLButton> _citydexButton;

    Game* _game = nullptr;
    const PopupViewModel* _views = nullptr;
    // Set when a hint is shown and not cleared by Hide, so it may belong to an earlier request
    // while the button is hidden.
    engine::Callback<> _citydexShowMeAction;
};

} // namespace vtl
