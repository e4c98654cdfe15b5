#pragma once

#include "Engine/Base/OrderedMap.h"
#include "Foundation/Collections/InPlace.h"

#include <memory>

// New lists and dictionaries made from others, which stay as they are.
namespace vtl::QuorLinq {

template <class List>
std::vector<ElementOf<List>> ToList(const List& list) {
    return {std::ranges::begin(list), std::ranges::end(list)};
}

template <class List>
std::vector<ElementOf<List>> ToArray(const List& list) {
    return ToList(list);
}

template <class List, class Predicate>
std::vector<ElementOf<List>> FindAll(const List& list, const Predicate& predicate) {
    std::vector<ElementOf<List>> result;
    std::ranges::copy_if(list, std::back_inserter(result), std::cref(predicate));
    return result;
}

// As FindAll, but the predicate may be left out and is asked from the last element to the first.
template <class List, class Predicate>
std::vector<ElementOf<List>> Where(const List& list, const Predicate& predicate) {
    auto result = ToList(list);
    WhereNonAlloc(result, predicate);
    return result;
}

// The selector may take the element's index too.
template <class List, class Selector>
auto Select(const List& list, const Selector& selector) {
    constexpr bool takesIndex = std::is_invocable_v<const Selector&, const ElementOf<List>&, int>;
    const auto select = [&](const auto& element, [[maybe_unused]] int index) {
        if constexpr (takesIndex) {
            return std::invoke(selector, element, index);
        } else {
            return std::invoke(selector, element);
        }
    };
    std::vector<std::decay_t<decltype(select(*std::ranges::begin(list), 0))>> result;
    if constexpr (std::ranges::sized_range<const List>) {
        result.reserve(std::ranges::size(list));
    }
    int index = 0;
    for (const auto& element : list) {
        result.push_back(select(element, index++));
    }
    return result;
}

template <class List, class Converter>
auto ConvertAll(const List& list, const Converter& converter) {
    return Select(list, converter);
}

template <class List, class Selector>
std::vector<ResultOf<Selector, List>> SelectIfNotNull(const List& list, const Selector& selector) {
    std::vector<ResultOf<Selector, List>> result;
    for (const auto& element : list) {
        AddIfNotNull(result, std::invoke(selector, element));
    }
    return result;
}

// The elements of all lists that the selector gives, one list after the other.
template <class List, class Selector>
auto SelectMany(const List& list, const Selector& selector) {
    std::vector<ElementOf<ResultOf<Selector, List>>> result;
    for (const auto& element : list) {
        ConcatNonAlloc(result, std::invoke(selector, element));
    }
    return result;
}

template <class List, class Second>
std::vector<ElementOf<List>> Concat(const List& first, const Second& second) {
    std::vector<ElementOf<List>> result;
    result.reserve(std::ranges::size(first) + std::ranges::size(second));
    ConcatNonAlloc(result, first);
    ConcatNonAlloc(result, second);
    return result;
}

template <class List, class Equality = std::equal_to<>>
std::vector<ElementOf<List>> Distinct(const List& list, const Equality& areEqual = {}) {
    auto result = ToList(list);
    DistinctNonAlloc(result, areEqual);
    return result;
}

// The pointers whose object is of the wanted type.
template <class Wanted, class T>
std::vector<std::shared_ptr<Wanted>> OfType(const std::vector<std::shared_ptr<T>>& list) {
    return SelectIfNotNull(list, [](const auto& element) { return std::dynamic_pointer_cast<Wanted>(element); });
}

template <class Wanted, class T>
std::vector<Wanted*> OfType(const std::vector<T*>& list) {
    return SelectIfNotNull(list, [](T* element) { return dynamic_cast<Wanted*>(element); });
}

// Takes keys and directions as OrderByNonAlloc does.
template <class List, class... Keys>
std::vector<ElementOf<List>> OrderBy(const List& list, const Keys&... keys) {
    auto result = ToList(list);
    OrderByNonAlloc(result, keys...);
    return result;
}

template <class List, class Selector>
std::vector<ElementOf<List>> OrderByDescending(const List& list, const Selector& getKey) {
    return OrderBy(list, getKey, false);
}

// Sorted by a comparison that gives a negative number if its first argument belongs in front.
template <class List, class Comparison>
std::vector<ElementOf<List>> StableSort(const List& list, const Comparison& compare) {
    return OrderBy(list, compare);
}

// Groups in the order in which their keys first occur.
template <class List, class Selector>
auto GroupBy(const List& list, const Selector& getKey) {
    engine::OrderedMap<ResultOf<Selector, List>, std::vector<ElementOf<List>>> groups;
    for (const auto& element : list) {
        const auto& key = std::invoke(getKey, element);
        auto* const group = groups.Find(key);
        (group ? *group : groups.Add(key, {})).push_back(element);
    }
    return groups;
}

// A key that comes twice raises an error.
template <class List, class KeySelector, class ValueSelector>
auto ToDictionary(const List& list, const KeySelector& getKey, const ValueSelector& getValue) {
    engine::OrderedMap<ResultOf<KeySelector, List>, ResultOf<ValueSelector, List>> dictionary;
    dictionary.Reserve(std::ranges::size(list));
    for (const auto& element : list) {
        dictionary.Add(std::invoke(getKey, element), std::invoke(getValue, element));
    }
    return dictionary;
}

} // namespace vtl::QuorLinq
