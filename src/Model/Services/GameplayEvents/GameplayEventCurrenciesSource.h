#pragma once

#include "Model/Core/Balance/RegisteredCurrency.h"
#include "Model/Services/LiveOps/LiveOpsEvent.h"

#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace vtl {

// The currencies of one event. The wallet keeps them while it lasts, and shows them while it can be played.
class GameplayEventCurrenciesSource : public IEventCurrenciesSource {
public:
    // Without the event if that is gone.
    GameplayEventCurrenciesSource(std::string identifier, std::vector<CurrencyType> types,
                                  std::shared_ptr<const LiveOpsEvent> event)
        : _identifier(std::move(identifier)),
          _types(std::move(types)),
          _event(std::move(event)) {}

    const std::string& GetIdentifier() const override { return _identifier; }
    const std::vector<CurrencyType>& GetCurrencyTypes() const override { return _types; }
    bool IsAvailable() const override { return _isAvailable; }
    engine::DateTime GetEndTime() const override { return _event ? _event->GetEndDateTime() : engine::DateTime(); }

    void SetAvailable(bool isAvailable) {
        if (std::exchange(_isAvailable, isAvailable) != isAvailable) {
            CurrencyAvailabilityEvent.Raise(*this);
        }
    }

private:
    std::string _identifier;
    std::vector<CurrencyType> _types;
    std::shared_ptr<const LiveOpsEvent> _event;
    bool _isAvailable = false;
};

} // namespace vtl
