/*
 * Fills in the terms of requests for buying from a shop and for moving a building that already
 * exists. A purchase derives its source from the context of the kind, while a move copies its
 * terms from the building. BuildingBuilder reads these terms and asks TryCreateNextRequest whether
 * another copy follows.
 */
#include "Model/World/Placement/BuildingBuilderRequest.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Model/World/Buildings/AnyBuilding.h"

namespace vtl {

BaseShopBuildingBuilderRequest::BaseShopBuildingBuilderRequest(const AnyBuildingProperties& properties,
                                                               const BuildingImageData& imageData,
                                                               const Currency& price, int durationSeconds,
                                                               BuildingObtainSource obtainSource)
    : BuildingBuilderRequest(properties,
                             {.price = price,
                              .durationSeconds = durationSeconds,
                              .imageData = imageData,
                              .source = properties.context == GameContext::Default ? BuildingSource::Shop
                                                                                   : BuildingSource::EventIslandShop,
                              .obtainSource = obtainSource}) {}

std::shared_ptr<BuildingBuilderRequest> ShopBuildingBuilderRequest::TryCreateNextRequest() const {
    const bool goesOn = _allowBuildMore && IsDecoration(GetBuildingProperties().buildingType);
    // The copy keeps the price, the duration and _allowBuildMore, so nothing is calculated anew
    // and each request in the row can create another.
    return goesOn ? std::make_shared<ShopBuildingBuilderRequest>(*this) : nullptr;
}

// Price and duration keep their defaults. With 0 seconds IsInstantBuild is true for a move, too.
// The shared pointer keeps the building alive as long as the request exists.
MoveBuildingBuilderRequest::MoveBuildingBuilderRequest(AnyBuilding& building)
    : BuildingBuilderRequest(building.GetBuildingProperties(), {.imageData = building.GetBuildingImageData(),
                                                                .source = BuildingSource::Moving,
                                                                .obtainSource = building.GetBuildingObtainSource(),
                                                                .level = building.GetCurrentLevel(),
                                                                .isNewBuilding = false}),
      _building(Share(building)) {}

} // namespace vtl
