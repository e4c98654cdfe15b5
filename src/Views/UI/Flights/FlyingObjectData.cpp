/*
 * Words a flying object for messages such as the warning in Flights::Plan, trying currency and
 * building first and leaving the road for last.
 */
#include "Views/UI/Flights/FlyingObjectData.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Foundation/Currencies/Currency.h"

namespace vtl {

std::string ToText(const FlyingObjectData& data) {
    if (const auto* currency = std::get_if<FlyingCurrencyData>(&data.kind)) {
        return "FlyingCurrencyData:Currency=" + ToText(Currency(currency->currencyType, data.value));
    }
    if (const auto* building = std::get_if<FlyingBuildingData>(&data.kind)) {
        // Needs buildingProperties to be set, which it isn't by default.
        return "FlyingBuildingData:BuildingProperties=" + building->buildingProperties->baseKey;
    }
    return "FlyingRoadData:RoadType=" + std::string(engine::ToText(std::get<FlyingRoadData>(data.kind).roadType));
}

} // namespace vtl
