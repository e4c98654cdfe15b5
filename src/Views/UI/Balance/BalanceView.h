#pragma once

#include "Engine/Scene/Component.h"
#include "Foundation/Currencies/Currencies.h"

namespace vtl {

class Balance;

// Lets the player hear that something was paid.
class BalanceView : public engine::Component {
public:
    void Initialize(Balance& balance);

private:
    void OnCurrenciesSpent(const Currencies& currencies);
};

} // namespace vtl
