#pragma once

#include "Engine/Base/Callback.h"
#include "Foundation/Currencies/CurrencyEnums.h"

namespace vtl {

class PopupManager;

// What a plus button does. It may be empty.
using GetMoreCurrencyBehaviour = engine::Callback<CurrencyType>;

// Both open on top of the popups that are there.
GetMoreCurrencyBehaviour OpenIAPShopBehaviour(PopupManager& popups);
GetMoreCurrencyBehaviour OpenEarnMoreCurrencyPopupBehaviour(PopupManager& popups);

} // namespace vtl
