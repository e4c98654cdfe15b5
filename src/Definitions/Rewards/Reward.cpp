/*
 * Adds up, takes away and prints what a player is given. Changes to amounts here pass through
 * OnlyPositive, so a currency that drops to zero or below disappears instead of staying as a debt.
 * Buildings and roads are plain lists in which duplicates count.
 */
#include "Definitions/Rewards/Reward.h"

#include "Engine/Base/Text.h"

#include <algorithm>

namespace vtl {
namespace {

// Erases one match for each unwanted item: two equal roads minus one leave one. Items without a
// match are skipped. Buildings are compared as pointers, so another reward of the same kind stays.
template <class Items>
void RemoveEachOnce(Items& items, const Items& unwanted) {
    for (const auto& item : unwanted) {
        if (const auto found = std::ranges::find(items, item); found != items.end()) {
            items.erase(found);
        }
    }
}

} // namespace

Reward::Reward(const Currencies& currencies, BuildingRewards buildings, std::vector<RoadType> roads)
    : _currencies(currencies.OnlyPositive()),
      _buildings(std::move(buildings)),
      _roads(std::move(roads)) {}

bool Reward::ContainsBuilding(const AnyBuildingProperties& properties) const {
    // Kinds are compared by address, so the properties must be the very object that the reward
    // refers to, not a copy.
    return std::ranges::any_of(_buildings,
                               [&](const auto& reward) { return &reward->buildingProperties == &properties; });
}

void Reward::AddCurrency(const Currency& currency) {
    if (currency.IsValid()) {
        AddCurrencies(currency);
    }
}

void Reward::AddCurrencies(const Currencies& currencies) {
    _currencies = (_currencies + currencies).OnlyPositive();
}

void Reward::MultiplyCurrencies(const engine::Decimal& factor) {
    _currencies = (_currencies * factor).OnlyPositive();
}

// Each building draws its own look. A count of zero or less adds nothing.
void Reward::AddBuilding(const AnyBuildingProperties& properties, std::int64_t count) {
    for (; count > 0; --count) {
        _buildings.push_back(BuildingReward::WithRandomAccessory(properties));
    }
}

Reward& Reward::operator+=(const Reward& other) {
    AddCurrencies(other._currencies);
    const auto buildings = other._buildings; // the other one may be this one
    const auto roads = other._roads;
    _buildings.insert(_buildings.end(), buildings.begin(), buildings.end());
    _roads.insert(_roads.end(), roads.begin(), roads.end());
    return *this;
}

Reward& Reward::operator-=(const Reward& other) {
    // 5 gold minus 8 gold leaves no gold, not -3.
    _currencies = (_currencies - other._currencies).OnlyPositive();
    // The lists are copied because a reward may be subtracted from itself, and erasing would then
    // change the list that is being walked through.
    RemoveEachOnce(_buildings, BuildingRewards(other._buildings));
    RemoveEachOnce(_roads, std::vector(other._roads));
    return *this;
}

std::string ToText(const Reward& reward) {
    std::vector<std::string> parts;
    if (reward.HasCurrencies()) {
        parts.push_back("[Currencies: " + ToText(reward.GetCurrencies()) + "]");
    }
    if (reward.HasBuildings()) {
        std::vector<std::string> keys;
        for (const auto& building : reward.GetBuildings()) {
            keys.push_back(building->buildingProperties.baseKey);
        }
        parts.push_back("[Buildings: " + engine::Join(keys, ",") + "]");
    }
    if (reward.HasRoads()) {
        std::vector<std::string> names;
        for (const auto road : reward.GetRoads()) {
            names.push_back(engine::ToText(road));
        }
        parts.push_back("[Roads: " + engine::Join(names, ",") + "]");
    }
    // An empty reward gives an empty text.
    return engine::Join(parts, ", ");
}

} // namespace vtl
