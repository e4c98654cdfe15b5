/*
 * Offers ways out when the player has too little of a currency. OnPopupOpen works out the missing
 * amount, a possible exchange for gold and the fitting packs; then it shows the packs or, if there
 * are none, the features that earn the currency, with the exchange beside either. A bought pack
 * and a paid exchange both end in the callback from GetPurchasedExtraCallback, which runs what the
 * request wanted and closes the popup. The rows come from two pools and go back when the popup
 * closes.
 */
#include "Views/Screens/Common/NotEnoughCurrency/NotEnoughCurrencyPopup.h"

#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Interface/ScrollRect.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Economy/Shop/ShopManager.h"
#include "Model/Services/EventRewards/EventFinder.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Store/PurchaseHandler.h"
#include "Views/UI/Text/VTLText.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

constexpr float MaxVisibleFeatures = 4.4f; // the one that is cut off shows that the list goes on

} // namespace

void NotEnoughCurrencyPopup::VisitFields(engine::FieldBinder& binder) {
    PopupFor::VisitFields(binder);
    BIND_FIELDS(binder, _header, _missingCurrencyRoot, _missingCurrencyView);
    BIND_FIELDS(binder, _withIAPRoot, _iapItemTemplate);
    BIND_FIELDS(binder, _withoutIAPRoot, _descriptionText, _featureList, _gameplayFeatureItemTemplate);
    BIND_FIELDS(binder, _currencyExchangeRoot, _exchangeButton);
}

// Takes the currency from the request, so it can be asked only while the popup has one.
std::string NotEnoughCurrencyPopup::GetAnalyticsScreenName() const {
    return "not_enough_currency_" + ToCurrencyString(GetRequest().GetCurrency().ToCurrencyType());
}

void NotEnoughCurrencyPopup::OnInitialized() {
    _packViews.emplace(*_iapItemTemplate, GetObject());
    _featureViews.emplace(*_gameplayFeatureItemTemplate, GetObject());
}

void NotEnoughCurrencyPopup::OnPopupOpen(NotEnoughCurrencyPopupRequest& request) {
    const auto& balance = GetGame().Get<Balance>();
    const Currency missing = balance.MissingCurrency(request.GetCurrency());
    // The exchange has to be looked up first, because the choice of packs depends on whether there
    // is one.
    _exchange = FindExchangeFor(request.GetCurrency(), request.GetMaxGoldCost(), balance);
    const auto packs = FindPacksFor(missing, GetGame().Get<ShopManager>(), _exchange.has_value());
    ShowHeader(missing, !packs.empty());
    _withIAPRoot->SetActive(!packs.empty());
    _withoutIAPRoot->SetActive(packs.empty());
    packs.empty() ? ShowFeatures() : ShowPacks(packs);
    ShowExchange();
    RefillAfter(GetGame().Get<Balance>().CurrencyAvailabilityChangedEvent); // some ways to earn end with their event
}

LocalizedString NotEnoughCurrencyPopup::GetCurrencyName() const {
    const Currency& currency = GetRequest().GetCurrency();
    const auto& settings = CurrencySpriteAssetCollection::GetSettings(currency.ToCurrencyType());
    // The number is that of the price, not of what is missing: with a price of 5 and 4 in hand the
    // name is still in the plural.
    return currency.GetValue() == 1 ? settings.GetSingularName() : settings.GetPluralName();
}

void NotEnoughCurrencyPopup::ShowHeader(const Currency& missing, bool hasPacks) {
    using enum PopupHeaderStyleType;
    const Currency& price = GetRequest().GetCurrency();
    // A price of 0, or any price in XP, is not treated as a lack: the title then speaks of earning
    // more, and the subtitle and the missing amount are left out.
    const bool isLacking = price.GetValue() > 0 && !price.IsMatchingName(CurrencyType::XP);
    if (!isLacking) {
        _header->ApplyStyle(Square_White);
    } else if (GetRequest().GetContext() != GameContext::Default) {
        _header->ApplyStyle(Rounded_Event);
    } else {
        _header->ApplyStyle(hasPacks ? Rounded_White : Square_Orange);
    }
    _header->SetTitle(
        Localization::Format(Localization::Key(isLacking ? "not_enough_x" : "earn_more_x"), {GetCurrencyName()}));
    const auto event = GetGame().Get<EventFinder>().TryGetEventForContext(GetRequest().GetContext());
    _header->SetSubtitle(isLacking && event ? event->GetGameplayTitle().value_or(LocalizedString())
                                            : LocalizedString());
    _missingCurrencyRoot->SetActive(isLacking);
    _missingCurrencyView->Initialize(missing);
}

void NotEnoughCurrencyPopup::ShowPacks(const std::vector<const CurrencyShopProductBundle*>& packs) {
    for (const CurrencyShopProductBundle* pack : packs) {
        _packViews->Pop(*_withIAPRoot)
            .Initialize(GetViews().Get<PurchaseHandler>(), GetGame().Get<GameStats>(), *pack,
                        [purchased = GetPurchasedExtraCallback()](const Purchase&) { purchased(); });
    }
}

void NotEnoughCurrencyPopup::ShowFeatures() {
    _descriptionText->SetLocalizedString(
        Localization::Format(Localization::Key("earn_more_x_from"), {GetCurrencyName()}));
    const CurrencyType type = GetRequest().GetCurrency().ToCurrencyType();
    engine::SceneObject& content = _featureList->GetContent().GetObject();
    int count = 0;
    for (auto* feature : GetGame().Get<GameplayFeaturesCollection>().GetGameplayFeaturesForCurrency(type)) {
        AnimationBuilder way = feature->CallToAction(type);
        // The builder is tried on the game here, and a feature whose builder gives nothing gets no
        // row. The feature that asked is left out too, since it would lead the player back to
        // where they came from.
        if (feature->GetGameplayFeatureType() != GetRequest().GetAskingFeature() && way && way(GetGame())) {
            _featureViews->Pop(content).Initialize(*feature, type, std::move(way), GetGame());
            ++count;
        }
    }

    const engine::Ref<engine::VerticalLayoutGroup> column = content.GetComponent<engine::VerticalLayoutGroup>();
    // The gaps are one fewer than the rows. With rows of 100, a spacing of 10 and a padding of 20
    // in all, 3 features need 300 + 20 + 20 = 340, and 10 features are cut to 440 + 34 + 20 = 494.
    const float rows = std::min(float(count), MaxVisibleFeatures);
    const float height = rows * _gameplayFeatureItemTemplate->GetPreferredHeight() + (rows - 1) * column->GetSpacing() +
                         float(column->GetPadding().GetSum(engine::Axis::Vertical));
    // Without features there is minus one gap, so a spacing of 10 and no padding would give -10;
    // the height is kept at 0 or more.
    engine::Ref<engine::LayoutElement>(_featureList->GetObject().GetComponent<engine::LayoutElement>())
        ->SetPreferredHeight(std::max(height, 0.0f));
    // The popup can be opened again, and the list would otherwise start where it was last scrolled
    // to, or still be moving.
    _featureList->SetVelocity({});
    _featureList->GetContent().SetAnchoredPosition({});
}

void NotEnoughCurrencyPopup::ShowExchange() {
    _currencyExchangeRoot->SetActive(_exchange.has_value());
    if (_exchange) {
        _exchangeButton->Initialize(_exchange->fromCurrency);
    }
}

void NotEnoughCurrencyPopup::OnExchangeClicked() {
    if (!_exchange || !CanCloseManually()) {
        return;
    }
    auto& balance = GetGame().Get<Balance>();
    const GameContext context = GetRequest().GetContext();
    // The amounts and the context are captured by value, because _exchange and the request may be
    // others by the time the payment is answered. The bought currency is added before the callback
    // runs, so that what was wanted can be paid with it.
    const auto onPaid = [&balance, context, cash = _exchange->toCurrency,
                         purchased = GetPurchasedExtraCallback()](bool isPaid) {
        if (isPaid) {
            balance.EarnCurrencies(cash, CurrenciesEarnedReason::CashExchange, context, FlyingCurrenciesData::None());
            purchased();
        }
    };
    const auto pay = [&balance, context, gold = _exchange->fromCurrency, onPaid] {
        balance.SpendCurrencies(gold, CurrenciesSpentReason::CashExchange, context, onPaid);
    };
    // The purchase behind the request may need gold of its own. With an exchange for 30, another
    // 20 to pay and 40 in hand, the exchange alone would be affordable but the whole, 50, is not,
    // so the player is asked for gold first.
    const Currency allGold = _exchange->fromCurrency + GetRequest().GetGoldToPay();
    if (balance.CanAfford(allGold)) {
        pay();
    } else {
        const auto forGold = std::make_shared<NotEnoughCurrencyPopupRequest>(allGold, 0, engine::Callback<>(this, pay));
        // The request for gold depends on the first one: once that is no longer wanted, neither is
        // this. The exchange itself follows as its callback, when the gold has been bought.
        forGold->SetStillWanted([shown = GetPopupRequest()] { return shown->IsStillWanted(); });
        GetPopupManager().RequestInActiveSequence(forGold);
    }
}

// For the request that is shown now. By the time of the call the player may have closed it, and then nothing happens.
engine::Callback<> NotEnoughCurrencyPopup::GetPurchasedExtraCallback() {
    // Held weakly, so that a purchase still under way does not keep a closed request alive.
    const std::weak_ptr shown = std::static_pointer_cast<Request>(GetPopupRequest());
    return {this, [this, shown, close = GetCloser()] {
                if (const auto request = shown.lock(); GetPopupManager().IsPopupRequested(request)) {
                    request->TakePurchasedExtraCallback()();
                    close();
                }
            }};
}

void NotEnoughCurrencyPopup::OnPopupClosed() {
    // Without this the rows of the last request would stand beside those of the next.
    _packViews->PushAll();
    _featureViews->PushAll();
}

} // namespace vtl
