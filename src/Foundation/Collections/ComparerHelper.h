#pragma once

#include "Foundation/Collections/InPlace.h"

#include <functional>

namespace vtl {

// Negative if x belongs in front of y, positive if behind it, 0 if it makes no difference.
template <class T>
using CompareElements = std::function<int(const T& x, const T& y)>;

namespace ComparerHelper {

// The first comparison that tells the two apart decides.
template <class T>
int Compare(const T& x, const T& y, const std::vector<CompareElements<T>>& comparisons) {
    for (const auto& compare : comparisons) {
        if (const int result = compare(x, y)) {
            return result;
        }
    }
    return 0;
}

// Puts what is absent at the end. Comparisons that follow it only see what is there.
template <class T>
int CompareNull(const T& x, const T& y) {
    return int(QuorLinq::IsAbsent(x)) - int(QuorLinq::IsAbsent(y));
}

} // namespace ComparerHelper

} // namespace vtl
