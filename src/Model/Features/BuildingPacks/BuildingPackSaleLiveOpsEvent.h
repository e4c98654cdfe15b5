/*
 * Describes the live event that puts one pack on sale: its properties name the pack type, and its
 * assets hold the pictures. BuildingPack finds its event through IsFor.
 */
#pragma once

#include "Definitions/Offers/BuildingPackProperties.h"
#include "Engine/Graphics/Sprite.h"
#include "Model/Services/Sales/ConfiguredEvents.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

struct BuildingPackSaleEventProperties {
    // The type is read from the nested "buildingPack" dictionary, not from the root.
    explicit BuildingPackSaleEventProperties(const PropertyDictionary& root)
        : buildingPackType(root.GetNested("buildingPack").GetProperty<BuildingPackType>("buildingPackType")) {}

    BuildingPackType buildingPackType;
};

struct BuildingPackSaleEventAssets {
    std::shared_ptr<const engine::Sprite> hudButton, saleBanner, iapShopFrame;

    RECORD_FIELDS(hudButton, saleBanner, iapShopFrame)
};

class BuildingPackSaleLiveOpsEvent final
    : public ConfiguredEventWithContent<BuildingPackSaleLiveOpsEvent, LiveOpsEventType::BuildingPackSale,
                                        BuildingPackSaleEventAssets, BuildingPackSaleEventProperties> {
public:
    using ConfiguredEventWithContent::ConfiguredEventWithContent;

    // False for every pack while the event has no properties, so such an event puts nothing on
    // sale.
    bool IsFor(BuildingPackType pack) const { return GetProperties() && GetProperties()->buildingPackType == pack; }
};

} // namespace vtl
