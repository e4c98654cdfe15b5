#pragma once

#include "Views/UI/Currencies/CurrencyAssetSettings.h"

namespace vtl {

// What the running event calls its two currencies.
namespace PresentsEventUtilities {

inline LocalizedString GetPresentLocalization(bool plural) {
    return CurrencySpriteAssetCollection::GetLocalization(Currency::PresentCurrency(plural ? 2 : 1));
}
inline LocalizedString GetTicketLocalization(bool plural) {
    return CurrencySpriteAssetCollection::GetLocalization(Currency::TicketCurrency(plural ? 2 : 1));
}

} // namespace PresentsEventUtilities

} // namespace vtl
