#include "Storage/Properties/BalanceValidation.h"

#include "Storage/Properties/PropertyDictionary.h"

#include <algorithm>
#include <functional>
#include <unordered_set>

namespace vtl::BalanceValidation {
namespace {

std::vector<std::string> GetItems(const PropertyDictionary& node, std::string_view key) {
    const auto text = node.GetOptionalProperty<std::string>(key, {});
    std::vector<std::string> items;
    for (const auto item :
         PropertiesParser::SplitWithoutEmpty(PropertiesParser::TakeListContent(text), text.find('|') == text.npos ? ',' : '|')) {
        items.emplace_back(engine::Trim(item));
    }
    return items;
}

std::vector<double> GetNumbers(const PropertyDictionary& node, std::string_view key) {
    std::vector<double> numbers;
    for (const auto& item : GetItems(node, key)) {
        numbers.push_back(PropertiesParser::ParseDouble(engine::Split(item, ',').front()));
    }
    return numbers;
}

template <class Comparison>
bool IsSorted(const PropertyDictionary& node, const Rule& rule) {
    return std::ranges::is_sorted(GetNumbers(node, rule.key), Comparison());
}

bool HasDifferentItems(const PropertyDictionary& node, const Rule& rule) {
    const auto items = GetItems(node, rule.key);
    return std::unordered_set(items.begin(), items.end()).size() == items.size();
}

bool HasNoZero(const PropertyDictionary& node, const Rule& rule) {
    return std::ranges::count(GetNumbers(node, rule.key), 0.0) == 0;
}

bool HasItems(const PropertyDictionary& node, const Rule& rule) {
    return !node.HasProperty(rule.key) || !GetItems(node, rule.key).empty();
}

bool HasSameCount(const PropertyDictionary& node, const Rule& rule) {
    const auto count = GetItems(node, rule.key).size();
    return count == 0 || int(count) == int(GetItems(node, rule.otherKey).size()) + rule.offset;
}

bool HasSameValue(const PropertyDictionary& node, const Rule& rule) {
    return GetItems(node, rule.key) == GetItems(node, rule.otherKey);
}

bool NamesNodes(const PropertyDictionary& parent, const std::vector<std::string>& names) {
    return std::ranges::all_of(names, [&](const auto& name) { return parent.HasNestedProperties(name); });
}

} // namespace

Rule SortedAscending(std::string_view key) {
    return {"must be in ascending order", key, IsSorted<std::less<>>};
}

Rule SortedDescending(std::string_view key) {
    return {"must be in descending order", key, IsSorted<std::greater<>>};
}

Rule DisallowEqualValuesInList(std::string_view key) {
    return {"must not hold a value twice", key, HasDifferentItems};
}

Rule DisallowZeroInList(std::string_view key) {
    return {"must not hold a zero", key, HasNoZero};
}

Rule DisallowEmptyList(std::string_view key) {
    return {"must have an entry", key, HasItems};
}

Rule EqualListCount(std::string_view key, std::string_view otherKey, int offset) {
    return {"must have as many entries as the list that goes with it", key, HasSameCount, otherKey, offset};
}

Rule EqualValue(std::string_view key, std::string_view otherKey) {
    return {"must be the same", key, HasSameValue, otherKey};
}

Rule LocalReference(std::string_view key) {
    return {"must name nodes of the same section", key,
            [](const auto& node, const Rule& rule) { return NamesNodes(node, GetItems(node, rule.key)); }};
}

Rule RootReference(std::string_view key) {
    return {"must name nodes of the balance", key,
            [](const auto& node, const Rule& rule) { return NamesNodes(node.GetRoot(), GetItems(node, rule.key)); }};
}

} // namespace vtl::BalanceValidation
