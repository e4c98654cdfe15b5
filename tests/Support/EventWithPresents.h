#pragma once

#include "Model/Core/Balance/RegisteredCurrency.h"

#include <string>
#include <vector>

namespace tests {

// Brings its currencies to the wallet, as a live event does.
struct EventWithPresents : vtl::IEventCurrenciesSource {
    const std::string& GetIdentifier() const override { return identifier; }
    bool IsAvailable() const override { return isAvailable; }
    const std::vector<vtl::CurrencyType>& GetCurrencyTypes() const override { return types; }

    std::string identifier = "presents_7";
    bool isAvailable = true;
    std::vector<vtl::CurrencyType> types{vtl::CurrencyType::Present};
};

} // namespace tests
