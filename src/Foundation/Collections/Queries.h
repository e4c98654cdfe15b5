#pragma once

#include <algorithm>
#include <cstddef>
#include <functional>
#include <iterator>
#include <ranges>
#include <type_traits>

// Questions to lists: anything that can be walked. An empty list is never an error: whoever asks for an element of it
// gets the default value, an empty pointer or zero. Functions may also be members (&Product::price).
namespace vtl::QuorLinq {

template <class List>
using ElementOf = std::ranges::range_value_t<List>;

template <class Selector, class List>
using ResultOf = std::decay_t<std::invoke_result_t<const Selector&, const ElementOf<List>&>>;

template <class List, class Predicate>
bool All(const List& list, const Predicate& predicate) {
    return std::ranges::all_of(list, std::cref(predicate));
}

template <class List, class Predicate>
bool Any(const List& list, const Predicate& predicate) {
    return std::ranges::any_of(list, std::cref(predicate));
}

template <class List, class Predicate>
bool Exists(const List& list, const Predicate& predicate) {
    return Any(list, predicate);
}

template <class List, class Predicate>
bool None(const List& list, const Predicate& predicate) {
    return !Any(list, predicate);
}

template <class List, class Predicate>
int Count(const List& list, const Predicate& predicate) {
    return int(std::ranges::count_if(list, std::cref(predicate)));
}

// -1 if there is none.
template <class List, class Predicate>
int FindIndex(const List& list, const Predicate& predicate) {
    const auto found = std::ranges::find_if(list, std::cref(predicate));
    return found == std::ranges::end(list) ? -1 : int(std::ranges::distance(std::ranges::begin(list), found));
}

template <class List, class Predicate>
ElementOf<List> Find(const List& list, const Predicate& predicate) {
    const auto found = std::ranges::find_if(list, std::cref(predicate));
    return found == std::ranges::end(list) ? ElementOf<List>() : *found;
}

// Points to the first element whose member has the value, or to nothing:
//
//     FindBy(islands, &IslandProperties::islandId, id)
template <std::ranges::borrowed_range List, class Selector, class Value>
auto* FindBy(List&& list, const Selector& selector, const Value& value) {
    const auto found = std::ranges::find(list, value, selector);
    return found == std::ranges::end(list) ? nullptr : &*found;
}

template <class List, class Predicate>
ElementOf<List> First(const List& list, const Predicate& predicate) {
    return Find(list, predicate);
}

template <class List>
ElementOf<List> First(const List& list) {
    return std::ranges::empty(list) ? ElementOf<List>() : *std::ranges::begin(list);
}

template <class List>
ElementOf<List> Last(const List& list) {
    return std::ranges::empty(list) ? ElementOf<List>() : *std::prev(std::ranges::end(list));
}

// The first element for an index below 0, the last one for an index behind the end.
template <class List>
ElementOf<List> GetElementClamped(const List& list, int index) {
    const auto last = std::ranges::ssize(list) - 1;
    return last < 0 ? ElementOf<List>() : list[std::size_t(std::clamp<std::ptrdiff_t>(index, 0, last))];
}

// -1 if there is none.
template <class List, class Value>
int IndexOf(const List& list, const Value& value) {
    return FindIndex(list, [&](const auto& element) { return element == value; });
}

template <class List, class Value>
bool Contains(const List& list, const Value& value) {
    return IndexOf(list, value) >= 0;
}

// In the type that the selector gives.
template <class List, class Selector = std::identity>
auto Sum(const List& list, const Selector& selector = {}) {
    ResultOf<Selector, List> sum{};
    for (const auto& element : list) {
        sum += std::invoke(selector, element);
    }
    return sum;
}

// The first of several.
template <class List, class Selector>
ElementOf<List> MaxElement(const List& list, const Selector& selector) {
    const auto found = std::ranges::max_element(list, {}, std::cref(selector));
    return found == std::ranges::end(list) ? ElementOf<List>() : *found;
}

template <class List, class Selector>
ElementOf<List> MinElement(const List& list, const Selector& selector) {
    const auto found = std::ranges::min_element(list, {}, std::cref(selector));
    return found == std::ranges::end(list) ? ElementOf<List>() : *found;
}

// The largest value that the selector gives.
template <class List, class Selector>
ResultOf<Selector, List> Max(const List& list, const Selector& selector) {
    const auto found = std::ranges::max_element(list, {}, std::cref(selector));
    return found == std::ranges::end(list) ? ResultOf<Selector, List>() : std::invoke(selector, *found);
}

template <class List, class Selector>
ResultOf<Selector, List> Min(const List& list, const Selector& selector) {
    const auto found = std::ranges::min_element(list, {}, std::cref(selector));
    return found == std::ranges::end(list) ? ResultOf<Selector, List>() : std::invoke(selector, *found);
}

template <class List, class Action>
const List& ForEach(const List& list, const Action& action) {
    for (const auto& element : list) {
        std::invoke(action, element);
    }
    return list;
}

} // namespace vtl::QuorLinq
