#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Event.h"
#include "Foundation/Currencies/CurrencyEnums.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <string>
#include <vector>

namespace vtl {

// A live event that brings currencies of its own, for as long as it runs.
class IEventCurrenciesSource {
public:
    virtual ~IEventCurrenciesSource() = default;
    virtual const std::string& GetIdentifier() const = 0; // differs for every source
    virtual bool IsAvailable() const = 0;
    virtual engine::DateTime GetEndTime() const { return engine::DateTime(engine::DateTime::MaxTicks); }
    virtual const std::vector<CurrencyType>& GetCurrencyTypes() const = 0;

    engine::Event<IEventCurrenciesSource&> CurrencyAvailabilityEvent;
};

// A currency that exists only because a source registered it.
class RegisteredCurrency {
public:
    RegisteredCurrency(CurrencyType type, std::string source) : _type(type), _source(std::move(source)) {}
    explicit RegisteredCurrency(const StorageDictionary& storage);
    StorageDictionary Serialize() const;

    CurrencyType GetCurrencyType() const { return _type; }
    const std::string& GetSource() const { return _source; }
    bool IsAvailable() const { return _isAvailable; }
    void SetAvailable(bool available) { _isAvailable = available; }

private:
    CurrencyType _type;
    std::string _source;
    bool _isAvailable = false;
};

} // namespace vtl
