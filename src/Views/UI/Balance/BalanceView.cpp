/*
 * Listens to a balance and plays one sound for a payment, unless all of its currencies are special
 * rewards.
 */
#include "Views/UI/Balance/BalanceView.h"

#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Rewards/ISpecialRewards.h"
#include "Views/UI/Audio/AudioManager.h"

#include <algorithm>
#include <utility>

namespace vtl {

void BalanceView::Initialize(Balance& balance, std::vector<ISpecialRewards*> specialRewards) {
    _specialRewards = std::move(specialRewards);
    balance.CurrenciesSpentEvent.Subscribe({this, [this](const Currencies& price, auto) { OnCurrenciesSpent(price); }});
}

void BalanceView::OnCurrenciesSpent(const Currencies& price) {
    const auto currencies = price.ToCurrencyList();
    // A price of one special and one ordinary currency is heard. An empty price is silent, as
    // all_of is true for an empty list.
    if (!std::ranges::all_of(currencies, [this](const Currency& currency) { return IsSpecial(currency); })) {
        AudioManager::PlayClip(Clip::CoinsCashSpent);
    }
}

bool BalanceView::IsSpecial(const Currency& currency) const {
    // One match is enough. Without special rewards no currency is special.
    return std::ranges::any_of(_specialRewards,
                               [&](const auto* rewards) { return rewards->FindSpending(currency).has_value(); });
}

} // namespace vtl
