/*
 * Describes one thing to show as a variant with a struct for each kind of reward. The type of the
 * struct selects the component that draws it, and its fields are what that component passes to its
 * view. The static methods build such values from currencies and whole rewards.
 */
#pragma once

#include "Definitions/Buildings/BuildingImageData.h"
#include "Definitions/Features/GameplayFeaturesProperties.h"
#include "Definitions/Rewards/Reward.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Utilities/GameContext.h"

#include <variant>
#include <vector>

namespace vtl {

struct WalkerProperties;

struct BuildingRewardImageData {
    // The first of a group of equal buildings, and how many they are.
    static BuildingRewardImageData OfGroup(const BuildingRewards& group, BuildingObtainSource source,
                                           GameContext context);

    // Not owned. It must be set before the data is shown, as the building component dereferences
    // it.
    const AnyBuildingProperties* buildingProperties = nullptr;
    BuildingImageData buildingImageData;
    // This and the context do not change the picture; they go into the popup request when the
    // building is tapped.
    BuildingObtainSource buildingObtainSource = BuildingObtainSource::Unknown;
    GameContext context = GameContext::Default;
    // Above 1 it is shown as a number.
    int amount = 1;
};

struct CurrencyRewardImageData {
    Currency currency;
};

// Has the same field as CurrencyRewardImageData but must stay a separate type, since components
// choose by type and not by the currency inside.
struct GPEIGoldPassRewardImageData {
    Currency currency;
};

struct RoadRewardImageData {
    RoadType roadType = RoadType::None;
};

struct WalkerRewardImageData {
    // Not owned, and dereferenced when the walker is shown, so null is no valid input there.
    const WalkerProperties* walkerProperties = nullptr;
};

struct GameplayFeatureRewardImageData {
    GameplayFeatureType type{};
};

// One thing that a RewardImage can show.
struct RewardImageData : std::variant<CurrencyRewardImageData, GPEIGoldPassRewardImageData, BuildingRewardImageData,
                                      RoadRewardImageData, WalkerRewardImageData, GameplayFeatureRewardImageData> {
    using variant::variant;

    static RewardImageData CreateFromCurrency(const Currency& currency);
    // Buildings, roads, currencies.
    static std::vector<RewardImageData> CreateAllFromReward(const Reward& reward, BuildingObtainSource source,
                                                            GameContext context, BuildingGroupingType groupingType);
    // The first of those; the invalid currency for an empty reward.
    static RewardImageData CreateFromReward(const Reward& reward, BuildingObtainSource source, GameContext context,
                                            BuildingGroupingType groupingType);
};

} // namespace vtl
