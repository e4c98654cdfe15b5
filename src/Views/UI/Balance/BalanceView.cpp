#include "Views/UI/Balance/BalanceView.h"

#include "Model/Core/Balance/Balance.h"
#include "Views/UI/Audio/AudioManager.h"

namespace vtl {

void BalanceView::Initialize(Balance& balance) {
    balance.CurrenciesSpentEvent.Subscribe(this, &BalanceView::OnCurrenciesSpent);
}

void BalanceView::OnCurrenciesSpent(const Currencies&) {
    AudioManager::PlayClip(Clip::CoinsCashSpent);
}

} // namespace vtl
