/*
 * Decides from the class of the request which buttons stand at the foot of the popup, and what
 * they cost and do. Show first hides everything, then hands over to one branch, which sets the
 * title and switches on what it needs. Buttons get callbacks for the price and for the purchase,
 * so those run after Show has returned and must not refer to its locals. New buildings go to the
 * builder through Build, while unlocking and upgrading are called on the building itself. The
 * Citydex branch reuses the warehouse, real money and shop branches.
 */
#include "Views/Screens/Buildings/BuildingPopupPurchaseButtonsContent.h"

#include "Definitions/EventIslands/EventIslandEventProps.h"
#include "Engine/Base/Error.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Features/Citydex/CitydexBuilding.h"
#include "Model/Features/KeyDeals/KeyDeal.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Placement/BuildingBuilderRequestProcessor.h"
#include "Model/World/Warehouse/BuildingWarehouseBuilder.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Views/Screens/Buildings/CitydexHint.h"
#include "Views/UI/Popups/BasePopup.h"
#include "Views/UI/Popups/PopupViewModel.h"
#include "Views/UI/Store/PurchaseHandler.h"

#include <functional>

namespace vtl {
namespace {

// Durations below one second read as instant: 0 gives "instant", 90 gives a time span.
LocalizedString SayDuration(int seconds) {
    return seconds < 1 ? Localization::Key("instant")
                       : Localization::TimeSpan(engine::TimeSpan::FromSeconds(seconds), true);
}

// Gives both halves of the SalePrice the same amount, so nothing appears reduced. The price is
// copied into the callback and doesn't follow later changes.
auto FullPrice(const Currency& price) {
    return [price] { return SalePrice{price, price}; };
}

} // namespace

void BuildingPopupPurchaseButtonsContent::Initialize(Game& game, const PopupViewModel& views) {
    // Kept as plain pointers, so both must outlive this component. Show and the callbacks of the
    // buttons rely on them.
    _game = &game;
    _views = &views;
}

void BuildingPopupPurchaseButtonsContent::Show(const BuildingPopupRequest& request, const IBuildingsManager& prices) {
    // The branches only switch things on, so without this the buttons of the previous request
    // would remain.
    Hide();
    // The first class that matches wins, so a request class that derives from another one tested
    // here has to come before it.
    if (const auto* deal = dynamic_cast<const KeyDealBuildingPopupRequest*>(&request)) {
        ShowKeyDeal(deal->GetKeyDeal());
    } else if (dynamic_cast<const PurchaseBuildingPopupRequest*>(&request)) {
        ShowPurchase(request, prices);
    } else if (const auto* product = dynamic_cast<const IAPBuildingPopupRequest*>(&request)) {
        ShowRealMoney(*product);
    } else if (dynamic_cast<const BuiltBuildingPopupRequest*>(&request)) {
        const auto& building = request.GetBuilding();
        // A locked building has to be activated before it can be upgraded; in any other state the
        // upgrade is offered.
        building->GetState() == BuildingState::Locked ? ShowActivate(building, prices) : ShowUpgrade(building);
    } else if (const auto* stored = dynamic_cast<const WarehouseBuildingPopupRequest*>(&request)) {
        ShowWarehouse(*stored, prices);
    } else if (const auto* listed = dynamic_cast<const CitydexBuildingPopupRequest*>(&request)) {
        ShowCitydex(*listed, prices);
    } else if (!dynamic_cast<const InfoBuildingPopupRequest*>(&request)) {
        // A request for information leaves the foot hidden. Any other class that gets this far has
        // no branch, and a new one needs its own here.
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

std::shared_ptr<LiveOpsEvent> BuildingPopupPurchaseButtonsContent::GetSale() const {
    // Of the sales on the two buttons, the one that ends first counts.
    return GetEventWithFirstEndTime({_timedButton->GetSale(), _instantButton->GetSale()});
}

LiveOpsEventQueryManager& BuildingPopupPurchaseButtonsContent::GetEvents() const {
    return _game->Get<LiveOps>().GetLiveOpsEventQueryManager();
}

void BuildingPopupPurchaseButtonsContent::OverrideCashBuildTime(double seconds) {
    // Replaces the text alone. The callbacks of the button keep the duration they captured.
    _timedButton->SetUpperText(
        Localization::TimeSpan(engine::TimeSpan::FromSeconds(seconds), true, TimeSpanFormatting::OnePart));
}

void BuildingPopupPurchaseButtonsContent::ShowKeyDeal(const std::shared_ptr<KeyDeal>& deal) {
    ShowTitle(Localization::Key("purchase_verb"));
    // Holds the deal by shared pointer, so it lives as long as the button's callback. The false
    // passed to Build means that the request isn't let through when the player can't afford it.
    const auto buy = [this, deal](const Currency& price) {
        Build(std::make_shared<KeyDealBuildingBuilderRequest>(deal, price), false);
    };
    // Paying at once is off because the click merely hands a request to the builder. There is no
    // instant button for a deal.
    _timedButton->Show({.getPrice = FullPrice(deal->GetPrice()),
                        .onBuy = buy,
                        .upperText = SayDuration(deal->GetBuildingProperties().constructionDurationSeconds),
                        .paysAtOnce = false});
}

void BuildingPopupPurchaseButtonsContent::ShowPurchase(const BuildingPopupRequest& request,
                                                       const IBuildingsManager& prices) {
    const AnyBuildingProperties& kind = request.GetBuildingProperties();
    // Sets up either button from the same rules; they differ in the duration, in the cost that is
    // asked for and in the flag given to the sale lookup.
    const auto offer = [&](PurchaseButton& button, bool isInstant) {
        const int seconds = isInstant ? 0 : kind.constructionDurationSeconds;
        // In the first lessons nobody knows a way back from a place that can't be paid for.
        const bool mayBeShort = _game->Get<TutorialIntermediary>().IsInitialTutorialFinished();
        // The kind is held by reference and has to outlive the button, while the look, the
        // duration and the flag are copied.
        const auto buy = [=, this, &kind, look = request.GetBuildingImageData()](const Currency& price) {
            Build(std::make_shared<ShopBuildingBuilderRequest>(kind, look, price, seconds, true), mayBeShort);
        };
        // Works the price out anew on each call, so a sale that starts or ends while the popup is
        // open can show. It refers to the events, the kind and the price source, which must all
        // still exist then.
        const auto getPrice = [&events = GetEvents(), &kind, &prices, isInstant] {
            return GetBuildingPrice(
                events, kind, isInstant ? prices.GetInstantConstructionCost(kind) : prices.GetConstructionCost(kind),
                isInstant);
        };
        button.Show({.getPrice = getPrice, .onBuy = buy, .upperText = SayDuration(seconds), .paysAtOnce = false});
    };
    ShowTitle(Localization::Key("purchase_verb"));
    offer(*_timedButton, false);
    // With 60 seconds to build, both buttons show. With 0 seconds, the second one shows only if it
    // is paid in a different currency, such as cash on one and another currency on the other.
    if (kind.constructionDurationSeconds > 0 ||
        prices.GetInstantConstructionCost(kind).GetName() != prices.GetConstructionCost(kind).GetName()) {
        offer(*_instantButton, true); // else it is only dearer
    }
}

void BuildingPopupPurchaseButtonsContent::ShowRealMoney(const IAPBuildingPopupRequest& request) {
    ShowTitle(Localization::Key("purchase_verb"));
    _iapButton->GetObject().SetActive(true);
    // The store handles the payment through its own handler, so there is no price callback here
    // and no builder request.
    _iapButton->Initialize(_views->Get<PurchaseHandler>(), &request.GetStoreProduct(), request.GetIapSource());
}

void BuildingPopupPurchaseButtonsContent::ShowActivate(const std::shared_ptr<AnyBuilding>& building,
                                                       const IBuildingsManager& prices) {
    const AnyBuildingProperties& kind = building->GetBuildingProperties();
    ShowTitle(Localization::Key("activate"));
    // Unlocking takes the base cost of the kind without looking for a sale. The callback shares
    // the building, which therefore stays alive while the button can be clicked.
    _timedButton->Show({.getPrice = FullPrice(kind.baseConstructionCost),
                        .onBuy = [building](const Currency& price) { building->Unlock(price, false); },
                        .upperText = SayDuration(kind.constructionDurationSeconds),
                        .isInteractable = !building->IsExpansionLocked()});
    // Differs from the button above in the cost, the duration shown and the flag to Unlock, which
    // is true for an instant one. On locked land neither button can be used.
    _instantButton->Show({.getPrice = FullPrice(prices.GetInstantConstructionCost(kind)),
                          .onBuy = [building](const Currency& price) { building->Unlock(price, true); },
                          .upperText = SayDuration(0),
                          .isInteractable = !building->IsExpansionLocked()});
}

void BuildingPopupPurchaseButtonsContent::ShowUpgrade(const std::shared_ptr<AnyBuilding>& building) {
    using namespace Localization;
    const int maximumLevel = building->GetBuildingProperties().maximumLevel;
    // A building without levels has nothing to upgrade; the foot stays hidden as Show left it.
    if (maximumLevel < 1) {
        return;
    }
    // At level 3 of 3 there is only the mark for the highest level and no price. At 2 of 3 the
    // code goes on and offers level 3.
    if (building->GetCurrentLevel() >= maximumLevel) {
        ShowTitle(ToUpper(Key("max")));
        _maxLevel->SetActive(true);
        return;
    }
    const int nextLevel = building->GetCurrentLevel() + 1;
    // Level 0 leads to level 1, which has its own title. From level 1 on the title names the
    // number, so level 1 gives "upgrade to level 2".
    ShowTitle(nextLevel > 1 ? Format(Key("upgrade_to_level_x"), {Integer(nextLevel)}) : Key("upgrade_first"));
    // Reads the cost from the building on each call, so the price can change while the popup is
    // open. The duration and the rewards below are read once, now.
    const auto getPrice = [&events = GetEvents(), building](bool isInstant) {
        return GetUpgradePrice(events, building->GetBuildingProperties(),
                               isInstant ? building->GetInstantUpgradeCost() : building->GetTimedUpgradeCost(),
                               isInstant);
    };
    // Fixes the flag of the shared price function, which leaves the callback without arguments
    // that the button expects. Each button gets its own copy.
    _timedButton->Show({.getPrice = std::bind_front(getPrice, false),
                        .onBuy = [building](const Currency& price) { building->StartUpgrade(price, false); },
                        .upperText = SayDuration(building->GetTimedUpgradeDuration()),
                        .reward = building->GetTimedUpgradeReward()});
    _instantButton->Show({.getPrice = std::bind_front(getPrice, true),
                          .onBuy = [building](const Currency& price) { building->StartUpgrade(price, true); },
                          .upperText = SayDuration(0),
                          .reward = building->GetInstantUpgradeReward()});
}

void BuildingPopupPurchaseButtonsContent::ShowWarehouse(const WarehouseBuildingPopupRequest& request,
                                                        const IBuildingsManager& prices) {
    const AnyBuildingProperties& kind = request.GetBuildingProperties();
    // Copies the stored entry but refers to the warehouse, which has to outlive the buttons. An
    // empty price means a normal placement, a set one means paying to skip the construction time.
    const auto place = [this, &warehouse = request.GetBuildingWarehouse(),
                        entry = request.GetStoredBuilding()](const std::optional<Currency>& instantPrice) {
        Build(std::make_shared<WarehouseBuildingBuilderRequest>(warehouse, entry, instantPrice));
    };
    ShowTitle(Localization::Key("WAREHOUSE_PLACE"));
    // The price is zero, but it still needs a currency to be shown in: plain cash in the default
    // context, the cash of the event on an event island.
    const CurrencyType cash = kind.context == GameContext::Default
                                  ? CurrencyType::Cash
                                  : GetEventIslandEventProps(kind.context).cashCurrencyType;
    // The price the button hands over is dropped, so a free placement isn't taken for an instant
    // one.
    _timedButton->Show({.getPrice = FullPrice(Currency(cash, 0)),
                        .onBuy = [place](const Currency&) { place(std::nullopt); },
                        .upperText = SayDuration(request.IsNewBuilding() ? kind.constructionDurationSeconds : 0),
                        .paysAtOnce = false});
    // There is time to skip only if the building is new and takes time to construct. A new one
    // with 300 seconds gets both buttons; one that was built before gets the first, marked
    // instant.
    if (request.IsNewBuilding() && kind.constructionDurationSeconds > 0) {
        // The same function serves as callback here: the price paid turns into a set optional.
        _instantButton->Show({.getPrice = FullPrice(prices.GetConstructionTimeSpeedupCost(kind)),
                              .onBuy = place,
                              .upperText = SayDuration(0),
                              .paysAtOnce = false});
    }
}

void BuildingPopupPurchaseButtonsContent::ShowCitydex(const CitydexBuildingPopupRequest& request,
                                                      const IBuildingsManager& prices) {
    const CitydexBuilding& entry = request.GetCitydexBuilding();
    const BuildingProperties& kind = entry.GetBuildingProperties();
    const BuildingUnlockStatus status = _game->Get<BuildingsManager>().GetBuildingUnlockStatus(kind);
    // The order decides what a building with several sources shows: a copy in the warehouse comes
    // before the store, the store before the shop, and a hint comes last.
    if (const auto& stored = request.GetStoredBuilding()) {
        // The request is a temporary that ends with this statement, so ShowWarehouse must not
        // leave references to it in its callbacks.
        ShowWarehouse(WarehouseBuildingPopupRequest(stored, _game->Get<BuildingWarehouseManager>()), prices);
        // Has to follow ShowWarehouse, which sets a title of its own.
        ShowTitle(Localization::Key("warehouse"));
    } else if (status.storeProduct) {
        ShowRealMoney(IAPBuildingPopupRequest(kind, {}, BuildingObtainSource::Citydex, GameContext::Default,
                                              *status.storeProduct, IapSource::Citydex));
    } else if (entry.IsSoldInShop() && status.IsForSale()) {
        // The Citydex request itself serves here, since ShowPurchase needs nothing beyond the base
        // class.
        ShowPurchase(request, prices);
    } else if (auto hint = FindCitydexHint(entry, status)) {
        // Without a hint none of this runs, and the foot stays hidden.
        ShowTitle(hint->title);
        _citydexText->GetObject().SetActive(true);
        _citydexText->SetLocalizedString(hint->description);
        _citydexButton->GetObject().SetActive(bool(hint->showMe));
        _citydexButton->SetText(hint->buttonText);
        // Moved last, because the visibility of the button above still tests the same action.
        _citydexShowMeAction = std::move(hint->showMe);
    }
}

void BuildingPopupPurchaseButtonsContent::OnShowFromCitydexClicked() {
    // The button is visible only with an action to run. The popup closes after that, in the same
    // way as when the player closes it.
    _citydexShowMeAction();
    GetObject().GetComponentInParents<BasePopup>()->OnCloseClicked();
}

void BuildingPopupPurchaseButtonsContent::ShowTitle(LocalizedString title) {
    // Also switches the foot on, which Hide switched off, so a branch that shows anything has to
    // call this.
    GetObject().SetActive(true);
    _titleText->SetLocalizedString(std::move(title));
}

void BuildingPopupPurchaseButtonsContent::Build(const std::shared_ptr<BuildingBuilderRequest>& request,
                                                bool allowIfCannotAfford) const {
    // Asks for the placement and returns; the flag says whether the request may go on without
    // enough money.
    _game->Get<BuildingBuilderRequestProcessor>().RequestBuildingBuilder(request, allowIfCannotAfford);
}

} // namespace vtl
