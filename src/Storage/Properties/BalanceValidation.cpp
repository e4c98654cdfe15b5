/*
 * Decides whether the text of a balance value meets a condition. A Rule carries a pointer to one
 * of these functions, and PropertyDictionary::CheckRules calls it with the rule, the node that
 * holds the value and the text. A false result becomes an error there, while a text that can't be
 * taken apart throws by itself. List checks share GetItems, so they all cut a text the same way.
 */
#include "Storage/Properties/BalanceValidation.h"

#include "Engine/Scene/Application.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <fmt/format.h>

#include <algorithm>

namespace vtl::BalanceValidation {
namespace {

// One "|" anywhere makes it the separator, so "5,10|7,20" has two items and "5,10" has two as
// well. The items are views into the value, which has to outlive them.
std::vector<std::string_view> GetItems(std::string_view value) {
    const char separator = value.find('|') == value.npos ? ',' : '|';
    auto items = PropertiesParser::SplitWithoutEmpty(PropertiesParser::TakeListContent(value), separator);
    std::ranges::transform(items, items.begin(), engine::Trim);
    return items;
}

std::vector<double> GetNumbers(std::string_view value) {
    std::vector<double> numbers;
    for (const auto item : GetItems(value)) {
        // Of a pair only the part before the comma is parsed: "5,10|7,20" gives 5 and 7.
        numbers.push_back(PropertiesParser::Parse<double>(engine::Split(item, ',').front()));
    }
    return numbers;
}

bool IsSorted(const Rule&, const PropertyDictionary&, std::string_view value) {
    // Equal neighbours pass, so "1,1,2" counts as sorted.
    return std::ranges::is_sorted(GetNumbers(value));
}

bool HasDifferentItems(const Rule&, const PropertyDictionary&, std::string_view value) {
    auto items = GetItems(value);
    // Sorting brings equal texts together, which adjacent_find needs. Items are compared as texts,
    // so "1" and "1.0" are different.
    std::ranges::sort(items);
    return std::ranges::adjacent_find(items) == items.end();
}

bool HasNoZero(const Rule&, const PropertyDictionary&, std::string_view value) {
    return std::ranges::count(GetNumbers(value), 0.0) == 0;
}

bool IsAboveZero(const Rule&, const PropertyDictionary&, std::string_view value) {
    return PropertiesParser::Parse<double>(value) > 0;
}

bool HasItems(const Rule&, const PropertyDictionary&, std::string_view value) {
    return !GetItems(value).empty();
}

bool HasSameCount(const Rule& rule, const PropertyDictionary& node, std::string_view value) {
    const auto other = node.GetOptionalProperty<std::string>(rule.otherKey, {});
    // Signed numbers let the offset be negative without wrapping around. With an offset of 1,
    // three entries under the other key ask for four here; a missing key counts as an empty list.
    return int(GetItems(value).size()) == int(GetItems(other).size()) + rule.offset;
}

bool HasSameValue(const Rule& rule, const PropertyDictionary& node, std::string_view value) {
    return value == node.GetOptionalProperty<std::string>(rule.otherKey, {});
}

bool NamesNodes(const PropertyDictionary& parent, std::string_view value) {
    // Only direct children of the parent are found, and an empty list passes.
    return std::ranges::all_of(GetItems(value), [&](auto name) { return parent.HasNestedProperties(name); });
}

bool NamesTemplate(const Rule&, const PropertyDictionary&, std::string_view value) {
    return !engine::Application::IsRunning() ||
           engine::Application::Get().GetContent().Exists("templates/buildings/" + std::string(value) + ".xml");
}

bool NamesProducts(const Rule&, const PropertyDictionary&, std::string_view value) {
    if (!engine::Application::IsRunning()) {
        return true;
    }
    const std::string products = engine::Application::Get().GetContent().Read("store/defaultpricepoints-android.txt");
    return std::ranges::all_of(GetItems(value), [&](auto name) {
        const auto product = fmt::format("game_product_name:{}", name);
        // The name has to end at a comma or a line break, or else "gold" would be found inside
        // "gold_big".
        return products.find(product + ",") != products.npos || products.find(product + "\n") != products.npos;
    });
}

bool NamesNodesOfTypes(const Rule& rule, const PropertyDictionary& node, std::string_view value) {
    // Here otherKey holds the accepted types instead of a key. They are split without trimming, so
    // they must be written without spaces.
    const auto types = engine::Split(rule.otherKey, ',');
    return std::ranges::all_of(GetItems(value), [&](auto name) {
        const PropertyDictionary* named = node.GetRoot().FindNested(name);
        return named && std::ranges::count(types, named->GetType()) > 0;
    });
}

} // namespace

// The header has to be included above: its extern declarations give these constants external
// linkage, which a const at namespace scope lacks by default.
const Rule SortedAscending{"must be in ascending order", IsSorted};
const Rule DisallowEqualValuesInList{"must not hold a value twice", HasDifferentItems};
const Rule DisallowZeroInList{"must not hold a zero", HasNoZero};
const Rule AboveZero{"must be above zero", IsAboveZero};
const Rule DisallowEmptyList{"must have an entry", HasItems};
const Rule LocalReference{"must name nodes of the same section",
                          [](const Rule&, const auto& node, auto value) { return NamesNodes(node, value); }};
const Rule RootReference{"must name nodes of the balance",
                         [](const Rule&, const auto& node, auto value) { return NamesNodes(node.GetRoot(), value); }};

const Rule BuildingTemplateReference{"must name a template of buildings/", NamesTemplate};
const Rule ProductReference{"must name a product of the store", NamesProducts};

Rule EqualListCount(std::string_view otherKey, int offset) {
    // The rule keeps only a view of the key, so the key's text must outlive it, as a literal does.
    // CheckRules puts it at the end of the message.
    return {"must fit the length of", HasSameCount, otherKey, offset};
}

Rule BuildingReference(std::string_view types) {
    return {"must name buildings of the types", NamesNodesOfTypes, types};
}

Rule EqualValue(std::string_view otherKey) {
    return {"must be the same as", HasSameValue, otherKey};
}

} // namespace vtl::BalanceValidation
