#pragma once

#include "Model/World/Buildings/BuildingRoles.h"
#include "Views/World/BuildingComponents/BuildingViewComponent.h"

#include <optional>

namespace vtl {

// The balloon with the profit that waits, and the joy of collecting it.
class ProfitBuildingViewComponent : public BuildingViewComponentFor<IProfitBuilding> {
protected:
    void Initialize(IProfitBuilding& building, const BuildingViewComponentDependencies& dependencies) override;

private:
    void UpdateProfitIcon();
    void OnProfitCollected(const Currencies& amounts, const engine::Decimal& xpMultiplier);

    std::optional<BuildingViewComponentDependencies> _dependencies;
};

// The icon of a shop that turns one currency into another.
class CurrencyConversionBuildingViewComponent : public BuildingViewComponentFor<ICurrencyConversionBuilding> {
protected:
    void Initialize(ICurrencyConversionBuilding& building,
                    const BuildingViewComponentDependencies& dependencies) override;

private:
    void UpdateIcon(CurrencyConverter& converter);

    GridTileIconManager* _gridTileIconManager = nullptr;
};

} // namespace vtl
