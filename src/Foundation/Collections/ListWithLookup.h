#pragma once

#include <cstddef>
#include <functional>
#include <type_traits>
#include <unordered_map>
#include <utility>
#include <vector>

namespace vtl {

// A list whose values are found, added and removed by their key in no time. Removing moves the last value into the gap.
// Without a key function every value is its own key.
//
//     ListWithLookup<std::shared_ptr<Boost>, &Boost::GetId>
template <class Value, auto GetKey = std::identity()>
class ListWithLookup {
public:
    using Key = std::decay_t<std::invoke_result_t<decltype(GetKey), const Value&>>;

    const std::vector<Value>& GetValues() const { return _values; }

    // Whether it was added: a value with the same key stays.
    bool Add(Value value) {
        const bool isNew = _indices.try_emplace(std::invoke(GetKey, value), _values.size()).second;
        if (isNew) {
            _values.push_back(std::move(value));
        }
        return isNew;
    }

    // Whether there was one.
    bool RemoveValue(const Value& value) { return RemoveKey(std::invoke(GetKey, value)); }
    bool RemoveKey(const Key& key) {
        const auto found = _indices.find(key);
        if (found == _indices.end()) {
            return false;
        }
        const std::size_t index = found->second;
        _indices.erase(found);
        if (index != _values.size() - 1) {
            _values[index] = std::move(_values.back());
            _indices[std::invoke(GetKey, _values[index])] = index;
        }
        _values.pop_back();
        return true;
    }

    // Empty if there is no such key. Valid until the list changes.
    const Value* Find(const Key& key) const {
        const auto found = _indices.find(key);
        return found == _indices.end() ? nullptr : &_values[found->second];
    }

private:
    std::vector<Value> _values;
    std::unordered_map<Key, std::size_t> _indices;
};

} // namespace vtl
