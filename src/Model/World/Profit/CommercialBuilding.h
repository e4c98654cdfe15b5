#pragma once

#include "Model/World/Profit/ProfitBuilding.h"

#include <memory>

namespace vtl {

struct CommercialValues;

// A shop or a factory. It can also turn one currency into another, and makes no profit of its own meanwhile.
class CommercialBuilding : public ProfitBuilding, public ICurrencyConversionBuilding {
public:
    CommercialBuilding(StorageDictionary storage, const AnyBuildingProperties& properties, GridIndex index,
                       BuildingObtainSource source, const BuildingDependencies& dependencies);
    ~CommercialBuilding() override;
    StorageDictionary Serialize() override;

    CurrencyConverter& GetCurrencyConverter() const override { return *_converter; }
    bool CanConvertCurrencies() const override;

    // None of these during a conversion.
    bool CanUpgrade() const override;
    bool CanMoveToWarehouse() const override;
    bool IsDestructible() const override;

protected:
    void UpdateStats() override;
    void AppendWarnings(std::vector<BuildingProperty>& warnings) const override;
    bool CanMakeProfit() const override;
    void UpdateProfitProcess() override;
    void OnIdle() override;
    void OnFullProfitCollected() override;
    void OnDestroyed() override;

private:
    void OnConverterStateChanged(CurrencyConverter& converter);

    const CommercialValues& _shop;
    std::unique_ptr<CurrencyConverter> _converter;
};

} // namespace vtl
