#pragma once

#include "Foundation/Collections/RandomPicks.h"

namespace vtl {

// Items that are drawn the more often the heavier they are. The same item may stand in it several times.
template <class T>
class WeightedList {
public:
    int GetCount() const { return int(_items.size()); }
    const T& operator[](int index) const { return _items.at(std::size_t(index)).item; }
    bool Contains(const T& item) const {
        return QuorLinq::Any(_items, [&](const Weighted& weighted) { return weighted.item == item; });
    }

    void Add(T item, float weight) { _items.push_back({std::move(item), weight}); }
    void RemoveAll(const T& item) {
        std::erase_if(_items, [&](const Weighted& weighted) { return weighted.item == item; });
    }
    void Clear() { _items.clear(); }

    // The default value if the list is empty.
    T PickRandom() const { return QuorLinq::PickWeightedRandom(_items, &Weighted::weight).item; }
    // Heavy items tend to come first.
    void Shuffle() { _items = QuorLinq::WeightedShuffle(_items, &Weighted::weight); }

    template <class Selector>
    auto Select(const Selector& selector) const {
        return QuorLinq::Select(_items, [&](const Weighted& weighted) { return std::invoke(selector, weighted.item); });
    }
    std::vector<T> GetAllKeys() const { return QuorLinq::Select(_items, &Weighted::item); }

private:
    struct Weighted {
        T item{};
        float weight = 0;
    };

    std::vector<Weighted> _items;
};

} // namespace vtl
