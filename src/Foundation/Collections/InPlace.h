#pragma once

#include "Foundation/Collections/Queries.h"

#include <list>
#include <utility>
#include <vector>

// Changes to the caller's own list. Operations that end in NonAlloc return that same list, so that they can be chained.
namespace vtl::QuorLinq {

// Whether a function or reference was left out.
template <class T>
bool IsAbsent(const T& value) {
    if constexpr (std::is_constructible_v<T, std::nullptr_t> && requires { value == nullptr; }) {
        return value == nullptr;
    } else if constexpr (requires { value.has_value(); }) {
        return !value.has_value();
    } else {
        return false;
    }
}

template <class T>
std::vector<T>& Append(std::vector<T>& list, std::type_identity_t<T> element) {
    list.push_back(std::move(element));
    return list;
}

// Whether the element was there to be added.
template <class T>
bool AddIfNotNull(std::vector<T>& list, std::type_identity_t<T> element) {
    const bool isThere = !IsAbsent(element);
    if (isThere) {
        list.push_back(std::move(element));
    }
    return isThere;
}

template <class T, class List>
std::vector<T>& ConcatNonAlloc(std::vector<T>& first, const List& second) {
    first.insert(first.end(), std::ranges::begin(second), std::ranges::end(second));
    return first;
}

// Keeps what the predicate holds for, asked from the last element to the first. Without a predicate all stay.
template <class T, class Predicate>
std::vector<T>& WhereNonAlloc(std::vector<T>& list, const Predicate& predicate) {
    if (!IsAbsent(predicate)) {
        const auto isUnwanted = [&](const T& element) { return !std::invoke(predicate, element); };
        list.erase(list.begin(), std::remove_if(list.rbegin(), list.rend(), isUnwanted).base());
    }
    return list;
}

// Of equal elements the first one stays.
template <class T, class Equality = std::equal_to<>>
std::vector<T>& DistinctNonAlloc(std::vector<T>& list, const Equality& areEqual = {}) {
    for (std::size_t i = 0; i < list.size(); ++i) {
        const auto isRepeated = [&](const T& later) { return areEqual(list[i], later); };
        list.erase(std::remove_if(list.begin() + std::ptrdiff_t(i) + 1, list.end(), isRepeated), list.end());
    }
    return list;
}

// Keeps the first elements, or all but the last ones if the number is negative.
template <class T>
std::vector<T>& TakeNonAlloc(std::vector<T>& list, int take) {
    const auto size = std::ssize(list);
    const auto kept = take >= 0 ? std::min<std::ptrdiff_t>(take, size) : std::max<std::ptrdiff_t>(size + take, 0);
    list.erase(list.begin() + kept, list.end());
    return list;
}

// Removes and returns an element; the default value if there is none at the index.
template <class T>
T Pop(std::vector<T>& list, int index) {
    if (index < 0 || index >= std::ssize(list)) {
        return T();
    }
    T element = std::move(list[std::size_t(index)]);
    list.erase(list.begin() + index);
    return element;
}

template <class T>
T PopLast(std::vector<T>& list) {
    return Pop(list, int(list.size()) - 1);
}

template <class T>
T PopFirst(std::list<T>& list) {
    if (list.empty()) {
        return T();
    }
    T element = std::move(list.front());
    list.pop_front();
    return element;
}

template <class T, class Predicate>
int RemoveAll(std::list<T>& list, const Predicate& predicate) {
    return int(list.remove_if(std::cref(predicate)));
}

// Compares by one key after the other, each followed by whether smaller values come first.
template <class T, class Selector, class... More>
bool IsBefore(const T& a, const T& b, const Selector& getKey, bool isAscending, const More&... more) {
    const auto& keyA = std::invoke(getKey, a);
    const auto& keyB = std::invoke(getKey, b);
    if (keyA < keyB || keyB < keyA) {
        return (keyA < keyB) == isAscending;
    }
    if constexpr (sizeof...(more) > 0) {
        return IsBefore(a, b, more...);
    } else {
        return false;
    }
}

// Sorts by up to three keys. Elements with equal keys keep their order.
//
//     OrderByNonAlloc(products, &Product::isSold, true, &Product::price, false)
template <class List, class Selector, class... More>
List& OrderByNonAlloc(List& list, const Selector& getKey, bool isAscending, const More&... more) {
    std::stable_sort(std::ranges::begin(list), std::ranges::end(list),
                     [&](const auto& a, const auto& b) { return IsBefore(a, b, getKey, isAscending, more...); });
    return list;
}

template <class List, class Selector>
List& OrderByNonAlloc(List& list, const Selector& getKey) {
    return OrderByNonAlloc(list, getKey, true);
}

template <class List, class Selector>
List& OrderByDescendingNonAlloc(List& list, const Selector& getKey) {
    return OrderByNonAlloc(list, getKey, false);
}

template <class List>
List& OrderAscendingNonAlloc(List& list) {
    return OrderByNonAlloc(list, std::identity(), true);
}

// The comparison gives a negative number if its first argument belongs in front.
template <class List, class Comparison>
    requires std::is_invocable_r_v<int, const Comparison&, const ElementOf<List>&, const ElementOf<List>&>
List& OrderByNonAlloc(List& list, const Comparison& compare) {
    std::stable_sort(std::ranges::begin(list), std::ranges::end(list),
                     [&](const auto& a, const auto& b) { return compare(a, b) < 0; });
    return list;
}

} // namespace vtl::QuorLinq
