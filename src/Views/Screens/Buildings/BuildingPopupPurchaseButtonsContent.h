#pragma once

#include "Engine/Interface/RectTransform.h"
#include "Model/Services/Sales/BuildingSaleEvent.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Store/IAPButtons.h"
#include "Views/UI/Text/TextBadge.h"
#include "Views/UI/Text/VTLText.h"

#include <functional>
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
class PopupViewModel;
class WarehouseBuildingPopupRequest;

// A price, with how long it takes and what it brings.
class BuildingPopupPurchaseButton : public engine::Component {
public:
    struct Offer {
        Currency fullPrice;
        const BuildingLiveOpsEvent* sale = nullptr;
        LocalizedString upperText;
        Currency reward;
        bool isInteractable = true;
        std::function<void(const Currency&)> onClicked; // with the price that is shown
    };

    FIELDS(engine::Component, _buyButton, _upperText, _discountType, _reward, _saleBadge)
    METHODS(engine::Component, OnClicked)

    void Show(Offer offer);
    void Hide();
    void SetUpperText(LocalizedString text) { _upperText->SetLocalizedString(std::move(text)); }
    engine::RectTransform& GetTutorialMask() const { return engine::RectTransform::GetOrAdd(_buyButton->GetObject()); }

private:
    void OnClicked();

    engine::Ref<CurrencySaleButton> _buyButton;
    engine::Ref<VTLText> _upperText;
    BuildingDiscountType _discountType = BuildingDiscountType::PurchasePrice; // which sales lower it
    engine::Ref<CurrencyView> _reward;
    engine::Ref<TextBadge> _saleBadge;

    Currency _currentPrice;
    std::function<void(const Currency&)> _onClicked;
};

// The foot of a building's popup: whatever the request lets the player pay for.
class BuildingPopupPurchaseButtonsContent : public engine::Component {
public:
    FIELDS(engine::Component, _titleText, _buttons, _timedButton, _instantButton, _iapButton, _maxLevel, _citydexText,
           _citydexButton)
    METHODS(engine::Component, OnShowFromCitydexClicked)

    void Initialize(Game& game, const PopupViewModel& views);
    // The sale is that of the kind, or of a building's upgrades; it may be null. An error for an unknown request.
    void Show(const BuildingPopupRequest& request, const BuildingLiveOpsEvent* sale, const IBuildingsManager& prices);
    void Hide();

    void OverrideCashBuildTime(double seconds); // only what it says
    engine::RectTransform& GetButtonsTutorialMask() const { return *_buttons; }
    engine::RectTransform& GetTimedButtonTutorialMask() const { return _timedButton->GetTutorialMask(); }

private:
    void ShowKeyDeal(const std::shared_ptr<KeyDeal>& deal);
    void ShowPurchase(const BuildingPopupRequest& request, const BuildingLiveOpsEvent* sale,
                      const IBuildingsManager& prices);
    void ShowRealMoney(const IAPBuildingPopupRequest& request);
    void ShowActivate(const std::shared_ptr<AnyBuilding>& building, const IBuildingsManager& prices);
    void ShowUpgrade(const std::shared_ptr<AnyBuilding>& building, const BuildingLiveOpsEvent* sale);
    void ShowWarehouse(const WarehouseBuildingPopupRequest& request, const IBuildingsManager& prices);
    void ShowCitydex(const CitydexBuildingPopupRequest& request, const BuildingLiveOpsEvent* sale,
                     const IBuildingsManager& prices);
    void OnShowFromCitydexClicked();
    void ShowTitle(LocalizedString title);
    void Build(const std::shared_ptr<BuildingBuilderRequest>& request, bool allowIfCannotAfford = true) const;

    engine::Ref<VTLText> _titleText;
    engine::Ref<engine::RectTransform> _buttons;
    engine::Ref<BuildingPopupPurchaseButton> _timedButton, _instantButton;
    engine::Ref<IAPButton> _iapButton;
    engine::Ref<engine::SceneObject> _maxLevel;
    engine::Ref<VTLText> _citydexText;
    engine::Ref<VTLButton> _citydexButton;

    Game* _game = nullptr;
    const PopupViewModel* _views = nullptr;
    engine::Callback<> _citydexShowMeAction;
};

} // namespace vtl
