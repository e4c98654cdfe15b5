/*
 * Shows what a building can convert as a list of pooled buttons, or the one conversion that is
 * running. The content's Show fills the list from the offers it is given, and a click on a button
 * either starts its conversion at the converter or, if the offer is gone, calls back so that the
 * owner can refresh. Buttons return to the pool on Hide, which also drops their converter. The
 * running conversion is a line of two currencies above a view of the process.
 */
#include "Views/Screens/Buildings/BuildingPopupConversions.h"

#include "Definitions/Economy/CurrencyConversionsProperties.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/IconSettings.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/World/Profit/CurrencyConverter.h"

namespace vtl {

void CurrencyConversionLine::Initialize(const Currency& from, const Currency& to) {
    _from->Initialize(from);
    _to->Initialize(to);
}

void CurrencyConversionButton::Initialize(const Balance& balance, CurrencyConverter& converter,
                                          const CurrencyConversion& conversion, engine::Callback<> onWithdrawn) {
    _converter = &converter;
    _onWithdrawn = std::move(onWithdrawn);
    _conversion = conversion;
    // Only the level decides whether the button reacts. A price that is too high changes the style
    // to grey below but leaves the button clickable.
    _button->SetInteractable(converter.GetLevelRequirement().IsUnlocked());
    _button->SetInteractableStyle(balance.CanAfford(conversion.fromCurrency) ? conversion.buttonStyle
                                                                             : ButtonStyleType::RectangleLarge_Gray);
    _line->Initialize(conversion.fromCurrency, conversion.toCurrency);
}

// With copies, since the list goes when the conversion begins. One of an event may have come too late by now.
void CurrencyConversionButton::OnClicked() {
    if (_converter && _converter->Offers(_conversion)) {
        _converter->StartCurrencyConversion(CurrencyConversion(_conversion));
    } else {
        // Called through a local copy, because a refresh that ends in Show returns this button to
        // the pool and may initialize it again, which would replace _onWithdrawn in the middle of
        // its own call.
        const auto refresh = _onWithdrawn;
        refresh();
    }
}

void BuildingPopupCurrencyConversionsContent::Show(const Balance& balance, CurrencyConverter& converter,
                                                   std::span<const CurrencyConversion> conversions,
                                                   const engine::Callback<>& onWithdrawn) {
    // Returns the buttons of an earlier Show, which would otherwise stand beside the new ones. It
    // also switches the object off, so the activation has to come after it.
    Hide();
    GetObject().SetActive(true);
    // The pool is made on the first Show and kept for later ones.
    if (!_pool) {
        _pool.emplace(*_buttonTemplate, GetObject());
    }
    _lockOverlay->Initialize(converter.GetLevelRequirement(), Localization::Key("currency_exchange"),
                             Localization::Key("currency_exchange_tooltip_description"));
    for (const CurrencyConversion& conversion : conversions) {
        // An offer that yields nothing gets no button: a result of 0 is skipped, a result of 1 is
        // listed.
        if (conversion.toCurrency.GetValue() > 0) {
            _pool->Pop(_list->GetContent().GetObject()).Initialize(balance, converter, conversion, onWithdrawn);
        }
    }
    // Puts the list back to its start, since it may still be scrolled from the last time.
    _list->GetContent().SetAnchoredPosition({});
}

void BuildingPopupCurrencyConversionsContent::Hide() {
    GetObject().SetActive(false);
    if (_pool) {
        _pool->PushAll();
    }
}

CurrencyConversionButton*
BuildingPopupCurrencyConversionsContent::GetConversionButton(const CurrencyConversionProperties& recipe) const {
    // Matches by what goes in and ignores what comes out, so recipes with an equal input can't be
    // told apart here.
    const auto isFor = [&](CurrencyConversionButton& button) {
        return button.GetCurrencyConversion().fromCurrency == recipe.fromCurrency;
    };
    // Before the first Show there is no pool to search.
    return _pool ? _pool->FindActiveInstance(isFor) : nullptr;
}

void BuildingPopupActiveCurrencyConversionContent::Show(const std::shared_ptr<CurrencyConversionProcess>& process,
                                                        engine::Callback<> onFinished) {
    GetObject().SetActive(true);
    // Shows the first currency of each side and no further ones, so the process must exist and
    // have at least one on both sides. The yield also serves as the icon of the process view.
    const Currency yield = process->GetToCurrencies().GetCurrencyAt(0);
    _line->Initialize(process->GetFromCurrencies().GetCurrencyAt(0), yield);
    _processView->Initialize(process, IIconSettings::Currency(yield), std::move(onFinished));
}

void BuildingPopupActiveCurrencyConversionContent::Hide() {
    _processView->Deinitialize();
    GetObject().SetActive(false);
}

} // namespace vtl
