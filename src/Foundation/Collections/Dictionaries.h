#pragma once

#include "Foundation/Collections/Copies.h"

// Operations on dictionaries. Their functions take a key and a value.
namespace vtl::QuorLinq {

template <class Key, class Value, class Hash>
using Dictionary = engine::OrderedMap<Key, Value, Hash>;

// The key's value; a missing one is made first.
template <class Key, class Value, class Hash, class Factory>
Value& Get(Dictionary<Key, Value, Hash>& dictionary, const std::type_identity_t<Key>& key, const Factory& createValue) {
    Value* const value = dictionary.Find(key);
    return value ? *value : dictionary.Add(key, createValue());
}

template <class Key, class Value, class Hash>
Value& Get(Dictionary<Key, Value, Hash>& dictionary, const std::type_identity_t<Key>& key) {
    return Get(dictionary, key, [] { return Value(); });
}

// Puts the value into the list under the key, and returns that list.
template <class Key, class T, class Hash>
std::vector<T>& Add(Dictionary<Key, std::vector<T>, Hash>& dictionary, const std::type_identity_t<Key>& key,
                    std::type_identity_t<T> value) {
    return Append(Get(dictionary, key), std::move(value));
}

template <class Key, class Value, class Hash, class Predicate>
int Count(const Dictionary<Key, Value, Hash>& dictionary, const Predicate& predicate) {
    return int(std::ranges::count_if(dictionary,
                                     [&](const auto& entry) { return predicate(entry.GetKey(), entry.GetValue()); }));
}

// The default value if there is none.
template <class Key, class Value, class Hash, class Predicate>
Value FindValue(const Dictionary<Key, Value, Hash>& dictionary, const Predicate& predicate) {
    for (const auto& [key, value] : dictionary) {
        if (predicate(key, value)) {
            return value;
        }
    }
    return Value();
}

template <class Key, class Value, class Hash, class Predicate>
Dictionary<Key, Value, Hash>& RemoveAll(Dictionary<Key, Value, Hash>& dictionary, const Predicate& predicate) {
    dictionary.RemoveIf(predicate);
    return dictionary;
}

// Keeps what the predicate holds for; without a predicate all stay.
template <class Key, class Value, class Hash, class Predicate>
Dictionary<Key, Value, Hash>& WhereNonAlloc(Dictionary<Key, Value, Hash>& dictionary, const Predicate& predicate) {
    if (!IsAbsent(predicate)) {
        dictionary.RemoveIf([&](const Key& key, const Value& value) { return !predicate(key, value); });
    }
    return dictionary;
}

template <class Key, class Value, class Hash, class Selector>
auto Select(const Dictionary<Key, Value, Hash>& dictionary, const Selector& selector) {
    return Select(std::ranges::subrange(dictionary.begin(), dictionary.end()),
                  [&](const auto& entry) { return selector(entry.GetKey(), entry.GetValue()); });
}

// A key that comes twice raises an error.
template <class Key, class Value, class Hash, class KeySelector, class ValueSelector>
auto ToDictionary(const Dictionary<Key, Value, Hash>& dictionary, const KeySelector& getKey,
                  const ValueSelector& getValue) {
    return ToDictionary(
        std::ranges::subrange(dictionary.begin(), dictionary.end()),
        [&](const auto& entry) { return getKey(entry.GetKey(), entry.GetValue()); },
        [&](const auto& entry) { return getValue(entry.GetKey(), entry.GetValue()); });
}

// A key that is already there raises an error; what came before it is added.
template <class Key, class Value, class Hash>
Dictionary<Key, Value, Hash>& AddRange(Dictionary<Key, Value, Hash>& destination,
                                       const std::type_identity_t<Dictionary<Key, Value, Hash>>& source) {
    for (const auto& [key, value] : source) {
        destination.Add(key, value);
    }
    return destination;
}

} // namespace vtl::QuorLinq
