/*
 * Splits a reward into pieces that can each be shown by one image. Equal buildings are merged into
 * one piece with an amount, while roads and currencies get a piece each. CreateFromReward builds
 * the same list and takes its front, so the order in which CreateAllFromReward adds things decides
 * what stands for the whole reward.
 */
#include "Views/World/RewardImages/RewardImageData.h"

#include "Definitions/Rewards/RewardExtensions.h"

namespace vtl {

BuildingRewardImageData BuildingRewardImageData::OfGroup(const BuildingRewards& group, BuildingObtainSource source,
                                                         GameContext context) {
    // The group must not be empty. Its first building stands for the rest: three equal ones give
    // one entry with the amount 3. The properties are kept by address and must outlive the result.
    const BuildingReward& first = *group.front();
    return {&first.buildingProperties, {.accessoryIndex = first.accessoryIndex}, source, context, int(group.size())};
}

RewardImageData RewardImageData::CreateFromCurrency(const Currency& currency) {
    // The gold pass gets its own type, so that a template can give it a component of its own.
    if (currency.IsMatchingName(CurrencyType::GoldPassEventIsland_GoldPass)) {
        return GPEIGoldPassRewardImageData{currency};
    }
    return CurrencyRewardImageData{currency};
}

std::vector<RewardImageData> RewardImageData::CreateAllFromReward(const Reward& reward, BuildingObtainSource source,
                                                                  GameContext context,
                                                                  BuildingGroupingType groupingType) {
    std::vector<RewardImageData> all;
    for (const BuildingRewards& group : RewardExtensions::GroupBuildings(reward.GetBuildings(), groupingType)) {
        all.emplace_back(BuildingRewardImageData::OfGroup(group, source, context));
    }
    for (const RoadType road : reward.GetRoads()) {
        all.emplace_back(RoadRewardImageData{road});
    }
    for (const Currency& currency : reward.GetCurrencies().ToCurrencyList()) {
        all.push_back(CreateFromCurrency(currency));
    }
    return all;
}

RewardImageData RewardImageData::CreateFromReward(const Reward& reward, BuildingObtainSource source,
                                                  GameContext context, BuildingGroupingType groupingType) {
    const auto all = CreateAllFromReward(reward, source, context, groupingType);
    // front() needs an element, so an empty reward yields a default currency instead.
    return all.empty() ? CreateFromCurrency({}) : all.front();
}

} // namespace vtl
