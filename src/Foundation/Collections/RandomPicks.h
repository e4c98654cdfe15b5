#pragma once

#include "Foundation/Collections/Copies.h"
#include "Foundation/Collections/RandomProvider.h"

// Picks and shuffles. They draw from the application's source of chance unless they are given another one, and draw
// nothing where there is nothing to choose.
namespace vtl::QuorLinq {

template <class List>
ElementOf<List> PickRandom(const List& list, IRandomProvider& random = EngineRandomProvider::GetInstance()) {
    const int count = int(std::ranges::size(list));
    return count == 0 ? ElementOf<List>() : *std::next(std::ranges::begin(list), random.Range(0, count));
}

// Where a random element stands, the likelier the heavier it is; -1 in an empty list. Elements without weight are never
// chosen, except the last one if no element has any.
template <class List, class Selector>
int PickWeightedIndex(const List& list, const Selector& getWeight, IRandomProvider& random) {
    if (std::ranges::empty(list)) {
        return -1;
    }
    const auto getFloat = [&](const auto& element) { return float(std::invoke(getWeight, element)); };
    const float drawn = random.Range(0.0f, Sum(list, getFloat));
    float sum = 0;
    const int index = FindIndex(list, [&](const auto& element) { return drawn < (sum += getFloat(element)); });
    return index >= 0 ? index : int(std::ranges::size(list)) - 1;
}

template <class List, class Selector>
ElementOf<List> PickWeightedRandom(const List& list, const Selector& getWeight,
                                   IRandomProvider& random = EngineRandomProvider::GetInstance()) {
    const int index = PickWeightedIndex(list, getWeight, random);
    return index < 0 ? ElementOf<List>() : *std::next(std::ranges::begin(list), index);
}

template <class T, class Selector>
T PopWeightedRandom(std::vector<T>& list, const Selector& getWeight,
                    IRandomProvider& random = EngineRandomProvider::GetInstance()) {
    return Pop(list, PickWeightedIndex(list, getWeight, random));
}

template <class List>
List& ShuffleNonAlloc(List& list, IRandomProvider& random = EngineRandomProvider::GetInstance()) {
    for (int n = int(std::ranges::size(list)); n > 1; --n) {
        std::ranges::swap(list[std::size_t(random.Range(0, n))], list[std::size_t(n - 1)]);
    }
    return list;
}

template <class List>
std::vector<ElementOf<List>> Shuffle(const List& list, IRandomProvider& random = EngineRandomProvider::GetInstance()) {
    auto result = ToList(list);
    ShuffleNonAlloc(result, random);
    return result;
}

// Heavy elements tend to come first.
template <class List, class Selector>
std::vector<ElementOf<List>> WeightedShuffle(const List& list, const Selector& getWeight,
                                             IRandomProvider& random = EngineRandomProvider::GetInstance()) {
    std::vector<ElementOf<List>> result;
    result.reserve(std::ranges::size(list));
    for (auto rest = ToList(list); !rest.empty();) {
        result.push_back(PopWeightedRandom(rest, getWeight, random));
    }
    return result;
}

} // namespace vtl::QuorLinq
