/*
 * Builds the list of ways to earn currency on an event island, each as one small object assembled
 * from functions. Such an object answers three questions by calling them: whether it is available,
 * which currencies it can pay, and which animation leads the player there. Currencies from
 * buildings are worked out once at creation, while those from conversions and chests are looked up
 * at each call because they can change. The functions refer to the ground and its island, which
 * must therefore outlive the features.
 */
#include "Model/EventIslands/Ground/EventIslandFeatures.h"

#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Model/EventIslands/Ground/EventIslandGround.h"
#include "Model/World/ShowMe/Advice.h"
#include "Model/World/ShowMe/GameAnimationFactory.h"

#include <set>
#include <utility>

namespace vtl {
namespace {

// Holds no state of its own beyond the type and the three functions, so each answer is as fresh as
// the function behind it. An empty function would throw std::bad_function_call when asked.
class EventIslandFeature : public IGameplayFeatureWithCurrency {
public:
    using Guide = std::function<AnimationBuilder(CurrencyType)>;
    using Earnings = std::function<std::vector<CurrencyType>()>;

    EventIslandFeature(GameplayFeatureType type, std::function<bool()> isAvailable, Earnings earnings, Guide guide)
        : _type(type),
          _isAvailable(std::move(isAvailable)),
          _earnings(std::move(earnings)),
          _guide(std::move(guide)) {}

    GameplayFeatureType GetGameplayFeatureType() const override { return _type; }
    bool IsAvailable() const override { return _isAvailable(); }
    std::vector<CurrencyType> GetEarnableCurrencies() const override { return _earnings(); }
    AnimationBuilder CallToAction(CurrencyType type) override { return _guide(type); }

private:
    GameplayFeatureType _type;
    std::function<bool()> _isAvailable;
    Earnings _earnings;
    Guide _guide;
};

// Gathers types in a set, so a currency found in several chests appears once and the result is
// sorted. Two chests that both hold gold, one of them with a second currency, give two entries.
std::vector<CurrencyType> GetChestCurrencyTypes(const ExpansionManager& land) {
    std::set<CurrencyType> types;
    for (ExpansionBlock* block : land.GetAllExpansionBlocks()) {
        // Skips blocks without a chest and those whose chest cannot be collected now. The amounts
        // play no part, only the types.
        if (const auto [chest, isCollectable] = block->GetExpansionChestStatus(); chest && isCollectable) {
            for (const auto& [type, amounts] : chest->currencyRewards) {
                types.insert(type);
            }
        }
    }
    return {types.begin(), types.end()};
}

} // namespace

std::vector<std::unique_ptr<IGameplayFeatureWithCurrency>>
CreateEventIslandFeatures(EventIslandGround& ground, const std::function<bool()>& isAvailable) {
    std::vector<std::unique_ptr<IGameplayFeatureWithCurrency>> features;
    // Each feature gets its own copy of the same availability check, so they all become available
    // under one condition.
    const auto add = [&](GameplayFeatureType type, EventIslandFeature::Earnings earnings,
                         EventIslandFeature::Guide guide) {
        features.push_back(
            std::make_unique<EventIslandFeature>(type, isAvailable, std::move(earnings), std::move(guide)));
    };
    // Wraps a finished list in a function. The list is moved into the lambda, and each call
    // returns a copy of it.
    const auto always = [](std::vector<CurrencyType> types) { return [types = std::move(types)] { return types; }; };
    EventIsland& island = ground.GetEventIsland();
    const GameContext context = island.GetGameContext();
    const auto advise = [context](std::function<Wish(CurrencyType)> makeWish) {
        // Captures by value because makeWish is a parameter of the outer lambda and would be gone
        // by the time the guide is called.
        return [=](CurrencyType type) { return ShowAdvice(context, makeWish(type)); };
    };

    using namespace BuildingPropertiesListExtensions;
    const EventIslandEventProps::Features& types = ground.GetProps().features;
    const IBuildingPropertiesList& buildings = ground.GetProperties().buildings;
    add(types.construction, always(GetBuildingConstructionRewardCurrencyTypes(buildings)),
        advise([](CurrencyType type) { return Wish::ForConstructionReward(type); }));
    add(types.profit, always(GetBuildingProfitCurrencyTypes(buildings)),
        advise([](CurrencyType type) { return Wish::ForProfit(type); }));
    add(types.upgrade, always(GetBuildingUpgradeRewardCurrencyTypes(buildings)), advise(Wish::ForUpgradeReward));
    add(
        types.currencyConversion, [&ground] { return ground.GetConversions().GetYields(); },
        advise([&ground](CurrencyType type) { return Wish::ForExchange(type, ground.GetConversions()); }));
    // Binding the context leaves a function of the currency type alone, as Guide requires. This
    // feature looks for a chest directly and does not go through the advice used for the others.
    add(
        types.expansionChests, [&island] { return GetChestCurrencyTypes(island.GetExpansionManager()); },
        std::bind_front(GameAnimationFactory::FindExpansionChest, context));
    return features;
}

} // namespace vtl
