/*
 * Builds the two ready-made plus button actions; each keeps a reference to the popup manager,
 * which has to outlive it, and requests one popup for the currency it is called with.
 */
#include "Views/UI/CurrencyBars/GetMoreCurrency.h"

#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Services/Store/IAPShopPopupRequest.h"

#include <memory>

namespace vtl {

GetMoreCurrencyBehaviour OpenIAPShopBehaviour(PopupManager& popups) {
    return {&popups, [&popups](CurrencyType type) {
                popups.RequestInActiveSequence(std::make_shared<IAPShopPopupRequest>(type));
            }};
}

GetMoreCurrencyBehaviour OpenEarnMoreCurrencyPopupBehaviour(PopupManager& popups) {
    return {&popups, [&popups](CurrencyType type) {
                // A plus button passes only a type, so the amount here is 0.
                popups.RequestInActiveSequence(std::make_shared<NotEnoughCurrencyPopupRequest>(Currency(type, 0)));
            }};
}

} // namespace vtl
