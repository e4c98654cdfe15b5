/*
 * Declares the popup that opens when a price cannot be met or when the player looks for more of a
 * currency. The base class drives it through the protected methods: OnInitialized once the
 * templates are bound, then OnPopupOpen and OnPopupClosed around each request.
 */
#pragma once

#include "Foundation/SceneObjects/SceneObjectPool.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Economy/Shop/MissingCurrencyOffers.h"
#include "Views/Screens/Common/NotEnoughCurrency/GameplayFeatureItemView.h"
#include "Views/Screens/Common/NotEnoughCurrency/NotEnoughCurrencyFrameView.h"
#include "Views/UI/Popups/Popup.h"

#include <optional>
#include <vector>

namespace engine {
class ScrollRect;
} // namespace engine

namespace vtl {

class PopupHeader;

// Helps to more of a currency: with packs of the shop and an exchange for gold, or else with where it is earned.
class NotEnoughCurrencyPopup : public PopupFor<NotEnoughCurrencyPopupRequest> {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(PopupFor, OnExchangeClicked)

    void OnExchangeClicked();
    std::string GetAnalyticsScreenName() const override;

protected:
    void OnInitialized() override;
    void OnPopupOpen(NotEnoughCurrencyPopupRequest& request) override;
    void OnPopupClosed() override;

private:
    LocalizedString GetCurrencyName() const;
    void ShowHeader(const Currency& missing, bool hasPacks);
    void ShowPacks(const std::vector<const CurrencyShopProductBundle*>& packs);
    void ShowFeatures();
    void ShowExchange();
    engine::Callback<> GetPurchasedExtraCallback();

    engine::Ref<PopupHeader> _header;
    engine::Ref<engine::SceneObject> _missingCurrencyRoot, _withIAPRoot, _withoutIAPRoot, _currencyExchangeRoot;
    engine::Ref<CurrencyView> _missingCurrencyView, _exchangeButton;
    engine::Ref<VTLText> _descriptionText;
    engine::Ref<engine::ScrollRect> _featureList;
    engine::Ref<NotEnoughCurrencyFrameView> _iapItemTemplate;
    // Also measured by ShowFeatures, which takes the height of a row from it.
    engine::Ref<GameplayFeatureItemView> _gameplayFeatureItemTemplate;

    // Empty until OnInitialized, since a pool needs the bound template to make its rows from.
    std::optional<SceneObjectPool<NotEnoughCurrencyFrameView>> _packViews;
    std::optional<SceneObjectPool<GameplayFeatureItemView>> _featureViews;
    // Set anew at each opening; empty when no exchange is offered, and then the button is hidden
    // and a click is ignored.
    std::optional<CurrencyExchangeData> _exchange;
};

} // namespace vtl
