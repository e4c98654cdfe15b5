#include "Model/EventIslands/Ground/EventIslandFeatures.h"

#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Model/EventIslands/Ground/EventIslandGround.h"
#include "Model/World/ShowMe/EarningAnimationBuilders.h"
#include "Model/World/ShowMe/GameAnimationFactory.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

class EventIslandFeature : public IGameplayFeatureWithCurrency, public engine::Subscriber {
public:
    using Guide = std::function<AnimationBuilder(CurrencyType)>;

    EventIslandFeature(GameplayFeatureType type, std::function<bool()> isAvailable, Guide guide)
        : _type(type),
          _isAvailable(std::move(isAvailable)),
          _guide(std::move(guide)) {}

    GameplayFeatureType GetGameplayFeatureType() const override { return _type; }
    bool IsAvailable() const override { return _isAvailable(); }
    const std::vector<CurrencyType>& GetEarnableCurrencies() const override { return _earnableCurrencies; }
    AnimationBuilder CallToAction(CurrencyType type) override { return _guide(type); }

    void SetEarnableCurrencies(const std::vector<CurrencyType>& types) {
        _earnableCurrencies.clear();
        for (const CurrencyType type : types) {
            if (type != CurrencyType::Unknown && std::ranges::count(_earnableCurrencies, type) == 0) {
                _earnableCurrencies.push_back(type);
            }
        }
    }

private:
    GameplayFeatureType _type;
    std::function<bool()> _isAvailable;
    Guide _guide;
    std::vector<CurrencyType> _earnableCurrencies;
};

std::vector<CurrencyType> GetYieldTypes(const CurrencyConversionsProperties& conversions) {
    std::vector<CurrencyType> types;
    for (const auto& recipe : conversions.allCurrencyConversionProperties) {
        types.push_back(recipe.toCurrency.ToCurrencyType());
    }
    return types;
}

std::vector<CurrencyType> GetChestCurrencyTypes(const ExpansionManager& land) {
    std::vector<CurrencyType> types;
    for (ExpansionBlock* block : land.GetAllExpansionBlocks()) {
        if (const auto [chest, isCollectable] = block->GetExpansionChestStatus(); chest && isCollectable) {
            for (const auto& [type, amounts] : chest->currencyRewards) {
                types.push_back(type);
            }
        }
    }
    return types;
}

} // namespace

std::vector<std::unique_ptr<IGameplayFeatureWithCurrency>>
CreateEventIslandFeatures(EventIslandGround& ground, const std::function<bool()>& isAvailable) {
    std::vector<std::unique_ptr<IGameplayFeatureWithCurrency>> features;
    const auto add = [&](GameplayFeatureType type, const std::vector<CurrencyType>& currencies,
                         EventIslandFeature::Guide guide) {
        auto feature = std::make_unique<EventIslandFeature>(type, isAvailable, std::move(guide));
        feature->SetEarnableCurrencies(currencies);
        return static_cast<EventIslandFeature*>(features.emplace_back(std::move(feature)).get());
    };
    EventIsland& island = ground.GetEventIsland();
    const GameContext context = island.GetGameContext();
    const auto orBuildShop = [context](auto find) {
        return [context, find](CurrencyType type) {
            return GameAnimationBuilder(
                {find(context, type), GameAnimationFactory::BuildMoreBuildings(context, BuildingType::Commercial)});
        };
    };

    using namespace BuildingPropertiesListExtensions;
    const EventIslandEventProps::Features& types = ground.GetProps().features;
    const IBuildingPropertiesList& buildings = ground.GetProperties().buildings;
    add(types.construction, GetBuildingConstructionRewardCurrencyTypes(buildings), orBuildShop(FindConstructionReward));
    add(types.profit, GetBuildingProfitCurrencyTypes(buildings), orBuildShop(FindProfit));
    add(types.upgrade, GetBuildingUpgradeRewardCurrencyTypes(buildings), orBuildShop(FindUpgradeReward));
    add(types.currencyConversion, GetYieldTypes(ground.GetProperties().currencyConversions),
        [context, &island](CurrencyType type) {
            const BuildingType missing = island.GetIslandState().GetBuildingTypeForMissingStats();
            return GameAnimationBuilder(
                {FindConverter(context, type), GameAnimationFactory::BuildMoreBuildings(context, missing)});
        });

    ExpansionManager& land = island.GetExpansionManager();
    auto* chests =
        add(types.expansionChests, GetChestCurrencyTypes(land), std::bind_front(FindExpansionChest, context));
    land.ExpansionChestChangedEvent.Subscribe(
        chests, [chests, &land](const auto&...) { chests->SetEarnableCurrencies(GetChestCurrencyTypes(land)); });
    return features;
}

} // namespace vtl
