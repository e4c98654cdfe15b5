#pragma once

#include "Model/Core/Balance/RegisteredCurrency.h"

#include <string>
#include <utility>
#include <vector>

namespace vtl {

// The currencies of one event. The wallet keeps them while it lasts, and shows them while it can be played.
class GameplayEventCurrenciesSource : public IEventCurrenciesSource {
public:
    GameplayEventCurrenciesSource(std::string identifier, std::vector<CurrencyType> types)
        : _identifier(std::move(identifier)),
          _types(std::move(types)) {}

    const std::string& GetIdentifier() const override { return _identifier; }
    const std::vector<CurrencyType>& GetCurrencyTypes() const override { return _types; }
    bool IsAvailable() const override { return _isAvailable; }

    void SetAvailable(bool isAvailable) {
        if (std::exchange(_isAvailable, isAvailable) != isAvailable) {
            CurrencyAvailabilityEvent.Raise(*this);
        }
    }

private:
    std::string _identifier;
    std::vector<CurrencyType> _types;
    bool _isAvailable = false;
};

} // namespace vtl
