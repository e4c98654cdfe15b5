/*
 * Creates building rewards whose look is settled once, so all who share the object see the same
 * one. The properties are held by reference and must outlive the reward.
 */
#include "Definitions/Rewards/BuildingReward.h"

#include "Definitions/Buildings/AccessoryUtilities.h"

namespace vtl {

std::shared_ptr<const BuildingReward> BuildingReward::WithDefaultAccessory(const AnyBuildingProperties& properties) {
    return std::make_shared<BuildingReward>(properties, AccessoryUtilities::GetDefaultAccessoryIndex(properties));
}

std::shared_ptr<const BuildingReward> BuildingReward::WithRandomAccessory(const AnyBuildingProperties& properties) {
    return std::make_shared<BuildingReward>(properties, AccessoryUtilities::GetRandomAccessoryIndex(properties));
}

} // namespace vtl
