#pragma once

#include "Definitions/Buildings/BuildingImageData.h"
#include "Definitions/Roads/RoadType.h"
#include "Engine/Base/Decimal.h"
#include "Engine/Base/Ref.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Currencies/CurrencyEnums.h"

#include <cstdint>
#include <string>
#include <variant>

namespace vtl {

struct AnyBuildingProperties;

struct FlyingCurrencyData {
    CurrencyType currencyType = CurrencyType::Unknown;
    engine::Decimal multiplier = 1;
};

struct FlyingBuildingData {
    const AnyBuildingProperties* buildingProperties = nullptr;
    BuildingImageData buildingImageData;
    BuildingSource buildingSource = BuildingSource::Warehouse; // where the player will find it
};

struct FlyingRoadData {
    RoadType roadType = RoadType::None;
};

// One icon on its way from where something was earned to the display that counts it.
struct FlyingObjectData {
    std::variant<FlyingCurrencyData, FlyingBuildingData, FlyingRoadData> kind;
    std::int64_t value = 0;                     // what it adds to the display; most icons of a burst add nothing
    float delay = 0;                            // seconds until it takes off
    engine::Ref<engine::Subscriber> earnSource; // without one it starts in the middle of the screen
};

std::string ToText(const FlyingObjectData& data);

} // namespace vtl
