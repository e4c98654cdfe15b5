/*
 * Pairs the component types that draw rewards with the names under which a registry knows them.
 * AddRewardImagesComponents only fills the registry that it is given; it creates no component.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/RewardImages/RewardDistributorView.h"
#include "Views/World/RewardImages/RewardImageComponents.h"

namespace vtl {

void AddRewardImagesComponents(engine::ComponentRegistry& registry) {
    registry.Add<BuildingRewardImageComponent>("BuildingRewardImageComponent");
    // This entry, the fallback and the gold pass one are instances of one class template, told
    // apart by the kinds of data they accept.
    registry.Add<CurrencyRewardImageComponent>("CurrencyRewardImageComponent");
    registry.Add<FallbackCurrencyRewardImageComponent>("FallbackCurrencyRewardImageComponent");
    registry.Add<GameplayFeatureRewardImageComponent>("GameplayFeatureRewardImageComponent");
    registry.Add<GPEIGoldPassRewardImageComponent>("GPEIGoldPassRewardImageComponent");
    registry.Add<RewardDistributorView>("RewardDistributorView");
    registry.Add<RewardImage>("RewardImage");
    registry.Add<RewardImageClickComponent>("RewardImageClickComponent");
    registry.Add<RoadRewardImageComponent>("RoadRewardImageComponent");
    registry.Add<WalkerRewardImageComponent>("WalkerRewardImageComponent");
}

} // namespace vtl
