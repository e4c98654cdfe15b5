#include "Views/Screens/Buildings/BuildingPopupPurchaseButtonsContent.h"

#include "Definitions/EventIslands/EventIslandEventProps.h"
#include "Engine/Base/Error.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Features/Citydex/CitydexBuilding.h"
#include "Model/Features/KeyDeals/KeyDeal.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Placement/BuildingBuilderRequestProcessor.h"
#include "Model/World/Warehouse/BuildingWarehouseBuilder.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Views/Screens/Buildings/CitydexHint.h"
#include "Views/UI/Popups/BasePopup.h"
#include "Views/UI/Popups/PopupViewModel.h"
#include "Views/UI/Store/PurchaseHandler.h"

namespace vtl {
namespace {

LocalizedString SayDuration(int seconds) {
    return seconds < 1 ? Localization::Key("instant")
                       : Localization::TimeSpan(engine::TimeSpan::FromSeconds(seconds), true);
}

} // namespace

void BuildingPopupPurchaseButton::Show(Offer offer) {
    GetObject().SetActive(true);
    const bool isOnSale = offer.sale && offer.sale->Lowers(_discountType);
    _currentPrice = ApplyDiscount(offer.fullPrice, isOnSale ? offer.sale : nullptr);
    const bool isCheaper = _currentPrice.GetValue() < offer.fullPrice.GetValue(); // a small price may stay
    isCheaper ? void(_saleBadge->TryShowSalePercentage(*offer.sale, false)) : _saleBadge->Hide();
    _buyButton->Initialize(_currentPrice, offer.fullPrice, offer.isInteractable);
    SetUpperText(offer.upperText);

    const bool hasReward = offer.reward.IsValid() && offer.reward.GetValue() > 0;
    _reward->GetObject().SetActive(hasReward);
    if (hasReward) {
        _reward->Initialize(offer.reward);
    }
    _onClicked = std::move(offer.onClicked);
}

void BuildingPopupPurchaseButton::Hide() {
    GetObject().SetActive(false);
    _onClicked = nullptr;
}

// With copies, since what it sets off may close the popup.
void BuildingPopupPurchaseButton::OnClicked() {
    if (const auto onClicked = _onClicked) {
        onClicked(Currency(_currentPrice));
    }
}

void BuildingPopupPurchaseButtonsContent::Initialize(Game& game, const PopupViewModel& views) {
    _game = &game;
    _views = &views;
}

void BuildingPopupPurchaseButtonsContent::Show(const BuildingPopupRequest& request, const BuildingLiveOpsEvent* sale,
                                               const IBuildingsManager& prices) {
    Hide();
    if (const auto* deal = dynamic_cast<const KeyDealBuildingPopupRequest*>(&request)) {
        ShowKeyDeal(deal->GetKeyDeal());
    } else if (dynamic_cast<const PurchaseBuildingPopupRequest*>(&request)) {
        ShowPurchase(request, sale, prices);
    } else if (const auto* product = dynamic_cast<const IAPBuildingPopupRequest*>(&request)) {
        ShowRealMoney(*product);
    } else if (dynamic_cast<const BuiltBuildingPopupRequest*>(&request)) {
        const auto& building = request.GetBuilding();
        building->GetState() == BuildingState::Locked ? ShowActivate(building, prices) : ShowUpgrade(building, sale);
    } else if (const auto* stored = dynamic_cast<const WarehouseBuildingPopupRequest*>(&request)) {
        ShowWarehouse(*stored, prices);
    } else if (const auto* listed = dynamic_cast<const CitydexBuildingPopupRequest*>(&request)) {
        ShowCitydex(*listed, sale, prices);
    } else if (!dynamic_cast<const InfoBuildingPopupRequest*>(&request)) {
        throw engine::Error("Unknown BuildingPopupRequest implementation");
    }
}

void BuildingPopupPurchaseButtonsContent::Hide() {
    GetObject().SetActive(false);
    _timedButton->Hide();
    _instantButton->Hide();
    _iapButton->GetObject().SetActive(false);
    _maxLevel->SetActive(false);
    _citydexText->GetObject().SetActive(false);
    _citydexButton->GetObject().SetActive(false);
}

void BuildingPopupPurchaseButtonsContent::OverrideCashBuildTime(double seconds) {
    _timedButton->SetUpperText(
        Localization::TimeSpan(engine::TimeSpan::FromSeconds(seconds), true, TimeSpanFormatting::OnePart));
}

void BuildingPopupPurchaseButtonsContent::ShowKeyDeal(const std::shared_ptr<KeyDeal>& deal) {
    ShowTitle(Localization::Key("purchase_verb"));
    _timedButton->Show({.fullPrice = deal->GetPrice(),
                        .upperText = SayDuration(deal->GetBuildingProperties().constructionDurationSeconds),
                        .onClicked = [this, deal](const Currency& price) {
                            Build(std::make_shared<KeyDealBuildingBuilderRequest>(deal, price), false);
                        }});
}

void BuildingPopupPurchaseButtonsContent::ShowPurchase(const BuildingPopupRequest& request,
                                                       const BuildingLiveOpsEvent* sale,
                                                       const IBuildingsManager& prices) {
    const AnyBuildingProperties& kind = request.GetBuildingProperties();
    const auto offer = [&](BuildingPopupPurchaseButton& button, const Currency& fullPrice, int seconds) {
        // In the first lessons nobody knows a way back from a place that can't be paid for.
        const bool mayBeShort = _game->Get<TutorialIntermediary>().IsInitialTutorialFinished();
        const auto buy = [=, this, &kind, look = request.GetBuildingImageData()](const Currency& price) {
            Build(std::make_shared<ShopBuildingBuilderRequest>(kind, look, price, seconds, true), mayBeShort);
        };
        button.Show({.fullPrice = fullPrice, .sale = sale, .upperText = SayDuration(seconds), .onClicked = buy});
    };
    ShowTitle(Localization::Key("purchase_verb"));
    const Currency timedPrice = prices.GetConstructionCost(kind),
                   instantPrice = prices.GetInstantConstructionCost(kind);
    offer(*_timedButton, timedPrice, kind.constructionDurationSeconds);
    if (kind.constructionDurationSeconds > 0 ||
        instantPrice.GetName() != timedPrice.GetName()) { // else it is only dearer
        offer(*_instantButton, instantPrice, 0);
    }
}

void BuildingPopupPurchaseButtonsContent::ShowRealMoney(const IAPBuildingPopupRequest& request) {
    ShowTitle(Localization::Key("purchase_verb"));
    _iapButton->GetObject().SetActive(true);
    _iapButton->Initialize(_views->Get<PurchaseHandler>(), &request.GetStoreProduct(), request.GetIapSource());
}

void BuildingPopupPurchaseButtonsContent::ShowActivate(const std::shared_ptr<AnyBuilding>& building,
                                                       const IBuildingsManager& prices) {
    const AnyBuildingProperties& kind = building->GetBuildingProperties();
    ShowTitle(Localization::Key("activate"));
    _timedButton->Show({.fullPrice = kind.baseConstructionCost,
                        .upperText = SayDuration(kind.constructionDurationSeconds),
                        .isInteractable = !building->IsExpansionLocked(),
                        .onClicked = [building](const Currency& price) { building->Unlock(price, false); }});
    _instantButton->Show({.fullPrice = prices.GetInstantConstructionCost(kind),
                          .upperText = SayDuration(0),
                          .isInteractable = !building->IsExpansionLocked(),
                          .onClicked = [building](const Currency& price) { building->Unlock(price, true); }});
}

void BuildingPopupPurchaseButtonsContent::ShowUpgrade(const std::shared_ptr<AnyBuilding>& building,
                                                      const BuildingLiveOpsEvent* sale) {
    using namespace Localization;
    const int maximumLevel = building->GetBuildingProperties().maximumLevel;
    if (maximumLevel < 1) {
        return;
    }
    if (building->GetCurrentLevel() >= maximumLevel) {
        ShowTitle(ToUpper(Key("max")));
        _maxLevel->SetActive(true);
        return;
    }
    const int nextLevel = building->GetCurrentLevel() + 1;
    ShowTitle(nextLevel > 1 ? Format(Key("upgrade_to_level_x"), {Integer(nextLevel)}) : Key("upgrade_first"));
    _timedButton->Show({.fullPrice = building->GetTimedUpgradeCost(),
                        .sale = sale,
                        .upperText = SayDuration(building->GetTimedUpgradeDuration()),
                        .reward = building->GetTimedUpgradeReward(),
                        .onClicked = [building](const Currency& price) { building->StartUpgrade(price, false); }});
    _instantButton->Show({.fullPrice = building->GetInstantUpgradeCost(),
                          .sale = sale,
                          .upperText = SayDuration(0),
                          .reward = building->GetInstantUpgradeReward(),
                          .onClicked = [building](const Currency& price) { building->StartUpgrade(price, true); }});
}

void BuildingPopupPurchaseButtonsContent::ShowWarehouse(const WarehouseBuildingPopupRequest& request,
                                                        const IBuildingsManager& prices) {
    const AnyBuildingProperties& kind = request.GetBuildingProperties();
    const auto place = [this, &warehouse = request.GetBuildingWarehouse(),
                        entry = request.GetStoredBuilding()](const std::optional<Currency>& instantPrice) {
        Build(std::make_shared<WarehouseBuildingBuilderRequest>(warehouse, entry, instantPrice));
    };
    ShowTitle(Localization::Key("WAREHOUSE_PLACE"));
    const CurrencyType cash = kind.context == GameContext::Default
                                  ? CurrencyType::Cash
                                  : GetEventIslandEventProps(kind.context).cashCurrencyType;
    _timedButton->Show({.fullPrice = Currency(cash, 0),
                        .upperText = SayDuration(request.IsNewBuilding() ? kind.constructionDurationSeconds : 0),
                        .onClicked = [place](const Currency&) { place(std::nullopt); }});
    if (request.IsNewBuilding() && kind.constructionDurationSeconds > 0) {
        _instantButton->Show({.fullPrice = prices.GetConstructionTimeSpeedupCost(kind),
                              .upperText = SayDuration(0),
                              .onClicked = place});
    }
}

void BuildingPopupPurchaseButtonsContent::ShowCitydex(const CitydexBuildingPopupRequest& request,
                                                      const BuildingLiveOpsEvent* sale,
                                                      const IBuildingsManager& prices) {
    const CitydexBuilding& entry = request.GetCitydexBuilding();
    const BuildingProperties& kind = entry.GetBuildingProperties();
    const BuildingUnlockStatus status = _game->Get<BuildingsManager>().GetBuildingUnlockStatus(kind);
    if (const auto stored = request.GetCitydexBuildingVariation().TryGetStoredBuilding()) {
        ShowWarehouse(WarehouseBuildingPopupRequest(stored, _game->Get<BuildingWarehouseManager>()), prices);
        ShowTitle(Localization::Key("warehouse"));
    } else if (status.storeProduct) {
        ShowRealMoney(IAPBuildingPopupRequest(kind, {}, BuildingObtainSource::Citydex, GameContext::Default, nullptr,
                                              *status.storeProduct, IapSource::Citydex));
    } else if (entry.IsSoldInShop() && status.IsForSale()) {
        ShowPurchase(request, sale, prices);
    } else if (auto hint = FindCitydexHint(entry, status.unlockStatusType)) {
        ShowTitle(hint->title);
        _citydexText->GetObject().SetActive(true);
        _citydexText->SetLocalizedString(hint->description);
        _citydexButton->GetObject().SetActive(bool(hint->showMe));
        _citydexButton->SetText(hint->buttonText);
        _citydexShowMeAction = std::move(hint->showMe);
    }
}

void BuildingPopupPurchaseButtonsContent::OnShowFromCitydexClicked() {
    _citydexShowMeAction();
    GetObject().GetComponentInParents<BasePopup>()->OnCloseClicked();
}

void BuildingPopupPurchaseButtonsContent::ShowTitle(LocalizedString title) {
    GetObject().SetActive(true);
    _titleText->SetLocalizedString(std::move(title));
}

void BuildingPopupPurchaseButtonsContent::Build(const std::shared_ptr<BuildingBuilderRequest>& request,
                                                bool allowIfCannotAfford) const {
    _game->Get<BuildingBuilderRequestProcessor>().RequestBuildingBuilder(request, allowIfCannotAfford);
}

} // namespace vtl
