#pragma once

#include "Engine/Scene/Routine.h"
#include "Model/Economy/Conversions/CurrencyConversionProcess.h"

#include <memory>
#include <vector>

namespace vtl {

class ProfitCollectionHandler;
class XPLevelRequirement;
struct AnyBuildingProperties;
struct BuildingDependencies;

struct CurrencyConverterSettings {
    static CurrencyConverterSettings Of(const AnyBuildingProperties& kind); // of one that has ConversionValues

    engine::Decimal multiplier = 1; // on every yield
    BuildingType buildingType = BuildingType::None;
    CurrencyType refusedYield = CurrencyType::Unknown; // recipes for what the building makes anyway are not offered
};

// Turns one currency into another in a building, one conversion at a time. The yield waits with the building's profit.
class CurrencyConverter : public engine::Subscriber, public IStorable {
public:
    static constexpr int CollectSteps = 10;

    CurrencyConverter(StorageDictionary storage, const CurrencyConverterSettings& settings,
                      ProfitCollectionHandler& profits, const BuildingDependencies& dependencies);
    StorageDictionary Serialize() override;
    void Release(); // a conversion that is under way yields at once: it has been paid for

    engine::Event<CurrencyConverter&> StateChangedEvent; // a conversion began, ended or was cancelled

    const XPLevelRequirement& GetLevelRequirement() const; // for whoever offers conversions to mind
    bool IsConverting() const { return _process != nullptr; }
    bool CanStartConversion() const { return !IsConverting(); }
    const std::shared_ptr<CurrencyConversionProcess>& GetCurrencyConversionProcess() const { return _process; }

    // What the player was sent here for comes first.
    std::vector<CurrencyConversion> GetAvailableCurrencyConversions() const;
    void SetSoughtYield(CurrencyType type) { _soughtYield = type; }
    bool HasSoughtYield() const { return _soughtYield != CurrencyType::Unknown; }
    bool Offers(const CurrencyConversion& conversion) const; // one of an event only as long as it pays before the end
    bool CanYield(CurrencyType type) const;
    bool CanAffordConversionToCurrency(CurrencyType type) const;
    void StartCurrencyConversion(const CurrencyConversion& conversion); // pays first, or tells how to earn the price

private:
    CurrencyConversionProcess::Dependencies GetProcessDependencies() const;
    void Run(std::shared_ptr<CurrencyConversionProcess> process);
    engine::Routine WaitForYield(std::shared_ptr<CurrencyConversionProcess> process);
    bool IsEventOver(const Currencies& currencies) const;
    void EvaluateCurrencies();
    void Finish();
    void End();

    StorageDictionary _storage;
    CurrencyConverterSettings _settings;
    CurrencyType _soughtYield = CurrencyType::Unknown;
    ProfitCollectionHandler& _profits;
    const BuildingDependencies& _dependencies;
    std::shared_ptr<CurrencyConversionProcess> _process;
};

} // namespace vtl
