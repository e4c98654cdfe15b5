/*
 * Describes a recipe offered by a building and the process that runs once it is paid. A process is
 * built either from a recipe, taking over its duration and both currencies, or from a save. Its
 * overrides answer the questions of UpspeedableProcess with the help of the manager, which is held
 * by reference and must outlive the process.
 */
#pragma once

#include "Foundation/Currencies/Currencies.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Model/Core/Processes/UpspeedableProcess.h"

#include <string>

namespace vtl {

class CurrencyConversionManager;

// A recipe as one building offers it.
struct CurrencyConversion {
    Currency fromCurrency;
    Currency toCurrency;
    float duration; // in seconds
    ButtonStyleType buttonStyle;

    // Compares all fields, with the duration exactly, so recipes that differ only in their button
    // style are not equal.
    bool operator==(const CurrencyConversion&) const = default;
};

// A conversion that is paid and under way. Speeding it up must never make gold for nothing.
class CurrencyConversionProcess : public UpspeedableProcess {
public:
    struct Dependencies {
        const Timing& timing;
        Balance& balance;
        const UpspeedableProcessSettings& settings;
        CurrencyConversionManager& manager;
    };

    CurrencyConversionProcess(const CurrencyConversion& conversion, const Dependencies& dependencies);
    CurrencyConversionProcess(StorageDictionary storage, const Dependencies& dependencies);

    const Currencies& GetFromCurrencies() const { return _fromCurrencies; }
    const Currencies& GetToCurrencies() const { return _toCurrencies; }

protected:
    void Write(StorageDictionary& storage) const override;
    bool IsSpeedUpWithCurrencyAvailable() const override;
    bool IsSpeedupWithVideoAvailable() const override;
    bool IsHalfTimeWithVideoAvailable() const override { return false; }
    void OnSpeedup(SpeedupType type, SpeedupCostType costType) override;
    std::string GetVideoSpeedupLog() const override;

private:
    CurrencyConversionManager& _manager;
    Currencies _fromCurrencies;
    Currencies _toCurrencies;
};

} // namespace vtl
