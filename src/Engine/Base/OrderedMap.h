#pragma once

#include "Engine/Base/Error.h"

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <tuple>
#include <type_traits>
#include <utility>
#include <vector>

namespace engine {

// Reads as a pair: auto& [key, value] = entry. Only the value can be changed.
template <class Key, class Value>
class OrderedMapEntry {
public:
    OrderedMapEntry(Key key, Value value) : _key(std::move(key)), _value(std::move(value)) {}

    const Key& GetKey() const { return _key; }
    Value& GetValue() { return _value; }
    const Value& GetValue() const { return _value; }
    bool operator==(const OrderedMapEntry&) const = default;

    template <std::size_t Index>
    auto& get() {
        return std::get<Index>(std::tie(std::as_const(_key), _value));
    }
    template <std::size_t Index>
    const auto& get() const {
        return std::get<Index>(std::tie(_key, _value));
    }

private:
    Key _key;
    Value _value;
};

// A map that is walked in the order in which its keys were added. Replacing a value keeps its place; a key that is
// removed and added again moves to the end.
//
// Adding may move the values, as in a std::vector. Removing a key takes as long as walking the map: RemoveIf removes
// many at once.
template <class Key, class Value, class Hash = std::hash<Key>>
class OrderedMap {
public:
    using Entry = OrderedMapEntry<Key, Value>;
    using value_type = Entry;
    // Texts are looked up without making a std::string.
    using KeyView = std::conditional_t<std::is_same_v<Key, std::string>, std::string_view, const Key&>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> entries) { // with different keys
        Reserve(entries.size());
        for (const Entry& entry : entries) {
            Add(entry.GetKey(), entry.GetValue());
        }
    }

    auto begin() { return _entries.begin(); }
    auto begin() const { return _entries.begin(); }
    auto end() { return _entries.end(); }
    auto end() const { return _entries.end(); }
    std::size_t size() const { return _entries.size(); }
    bool empty() const { return _entries.empty(); }

    bool Contains(KeyView key) const { return FindPosition(key) != NotFound; }

    // Empty if there is no such key.
    Value* Find(KeyView key) { return const_cast<Value*>(std::as_const(*this).Find(key)); }
    const Value* Find(KeyView key) const {
        const std::size_t position = FindPosition(key);
        return position == NotFound ? nullptr : &_entries[position].GetValue();
    }

    // An error if there is no such key.
    Value& Get(KeyView key) { return const_cast<Value&>(std::as_const(*this).Get(key)); }
    const Value& Get(KeyView key) const {
        const Value* const value = Find(key);
        return value ? *value : throw Error(DescribeKey("There is no key", key));
    }

    // Adds the key or replaces its value.
    Value& Set(KeyView key, Value value) {
        Value* const old = Find(key);
        return old ? *old = std::move(value) : Append(Key(key), std::move(value));
    }
    // Leaves a value that is already there.
    bool TryAdd(KeyView key, Value value) {
        const bool isNew = !Contains(key);
        if (isNew) {
            Append(Key(key), std::move(value));
        }
        return isNew;
    }
    // An error if the key is already there.
    Value& Add(Key key, Value value) {
        return Contains(key) ? throw Error(DescribeKey("There already is a key", key))
                             : Append(std::move(key), std::move(value));
    }

    bool Remove(KeyView key) {
        const std::size_t position = FindPosition(key);
        if (position == NotFound) {
            return false;
        }
        _entries.erase(_entries.begin() + std::ptrdiff_t(position));
        BuildIndex();
        return true;
    }
    // Asks the function about each key and value; returns how many it removed.
    template <class Function>
    std::size_t RemoveIf(Function&& isUnwanted) {
        const auto removed =
            std::erase_if(_entries, [&](Entry& entry) { return isUnwanted(entry.GetKey(), entry.GetValue()); });
        BuildIndex();
        return removed;
    }
    void Clear() {
        _entries.clear();
        _slots.clear();
    }
    void Reserve(std::size_t size) { _entries.reserve(size); }

    bool operator==(const OrderedMap& other) const { return _entries == other._entries; }

private:
    static constexpr std::size_t NotFound = std::size_t(-1);
    static constexpr std::uint32_t FreeSlot = std::uint32_t(-1);
    // Up to here comparing one after the other is as fast as hashing.
    static constexpr std::size_t SmallSize = 12;

    std::size_t FindPosition(KeyView key) const {
        if (_slots.empty()) {
            const auto found =
                std::ranges::find_if(_entries, [&](const Entry& entry) { return entry.GetKey() == key; });
            return found == _entries.end() ? NotFound : std::size_t(found - _entries.begin());
        }
        const std::uint32_t position = _slots[FindSlot(key)];
        return position == FreeSlot ? NotFound : position;
    }

    // The slot that names the key's position, or the free one where it would go.
    std::size_t FindSlot(KeyView key) const {
        const std::size_t mask = _slots.size() - 1;
        std::size_t slot = HashOf(key) & mask;
        while (_slots[slot] != FreeSlot && !(_entries[_slots[slot]].GetKey() == key)) {
            slot = (slot + 1) & mask;
        }
        return slot;
    }

    static std::size_t HashOf(KeyView key) {
        std::size_t hash;
        if constexpr (std::is_same_v<Key, std::string> && std::is_same_v<Hash, std::hash<Key>>) {
            hash = std::hash<std::string_view>()(key);
        } else {
            hash = Hash()(key);
        }
        return (hash * 0x9E3779B97F4A7C15u) >> 32; // neighbouring numbers would share their slots
    }

    Value& Append(Key key, Value value) {
        _entries.emplace_back(std::move(key), std::move(value));
        if (_entries.size() * 2 > _slots.size()) {
            BuildIndex();
        } else {
            _slots[FindSlot(_entries.back().GetKey())] = std::uint32_t(_entries.size() - 1);
        }
        return _entries.back().GetValue();
    }

    void BuildIndex() {
        if (_entries.size() <= SmallSize) {
            _slots.clear();
            return;
        }
        std::size_t size = 64;
        while (size < _entries.size() * 4) {
            size *= 2;
        }
        _slots.assign(size, FreeSlot);
        for (std::size_t i = 0; i < _entries.size(); ++i) {
            _slots[FindSlot(_entries[i].GetKey())] = std::uint32_t(i);
        }
    }

    static std::string DescribeKey(std::string text, KeyView key) {
        if constexpr (std::is_convertible_v<KeyView, std::string_view>) {
            text += " '" + std::string(key) + "'";
        }
        return text + ".";
    }

    std::vector<Entry> _entries;
    std::vector<std::uint32_t> _slots; // positions by hash, empty for small maps
};

} // namespace engine

template <class Key, class Value>
struct std::tuple_size<engine::OrderedMapEntry<Key, Value>> : std::integral_constant<std::size_t, 2> {};

template <std::size_t Index, class Key, class Value>
struct std::tuple_element<Index, engine::OrderedMapEntry<Key, Value>> {
    using type = std::conditional_t<Index == 0, const Key, Value>;
};
