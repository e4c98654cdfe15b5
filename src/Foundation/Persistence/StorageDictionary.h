#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/OrderedMap.h"
#include "Engine/Base/ValueNode.h"

#include <concepts>
#include <cstdint>
#include <functional>
#include <optional>
#include <ranges>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_set>
#include <utility>
#include <vector>

namespace vtl {

class StorageDictionary;

// A model object that is kept in save files. It is built from its StorageDictionary, reading every key with a default,
// so that new games and old saves load the same way. Small values (prices, places) have a function
// Serialize(value) instead.
class IStorable {
public:
    virtual ~IStorable() = default;
    // Writes the current state and returns the dictionary that holds it.
    virtual StorageDictionary Serialize() = 0;
};

template <class T>
concept HasSerialize = requires(T& model) {
    { model.Serialize() } -> std::convertible_to<StorageDictionary>;
};
template <class T>
concept HasSerializeFunction = requires(T& value) {
    { Serialize(value) } -> std::convertible_to<StorageDictionary>;
};
template <class T>
concept Enumeration = std::is_enum_v<T> && sizeof(T) == sizeof(std::int32_t);
template <class T>
concept Collection = std::ranges::input_range<T> && !std::convertible_to<T, std::string_view> && !HasSerialize<T> &&
                     !HasSerializeFunction<T>;

// A model object's view of its own node of the save tree. Copies and views of the same node see each other's changes;
// nothing is written to disk before the next save.
//
// Reading is strict: a stored value of another kind than asked for is an error that names the key and both kinds.
// Reading a missing nested dictionary, list or map stores an empty one.
class StorageDictionary {
public:
    StorageDictionary() : StorageDictionary(engine::MakeShared<engine::ValueNode>()) {}
    explicit StorageDictionary(engine::Shared<engine::ValueNode> node) : _storage(std::move(node)) {}

    const engine::Shared<engine::ValueNode>& GetInternalDictionary() const { return _storage; }
    bool Contains(std::string_view key) const { return _storage->Contains(key); }
    void Remove(std::string_view key) { _storage->Remove(key); }

    // Flags, characters, numbers and texts; nested dictionaries and models, whose node is linked and not copied; lists
    // and sets of all these; maps with text keys. An empty pointer to a model is an error.
    template <class T>
        requires(!Collection<std::remove_cvref_t<T>>)
    void Set(std::string_view key, T&& value) {
        Store(key, ToValue(value));
    }
    template <Collection T>
    void Set(std::string_view key, const T& values);
    // A map whose keys are turned into texts; two that give the same text are an error.
    template <Collection Map, class ToKey>
    void Set(std::string_view key, const Map& values, ToKey toKey);
    // For optional values and pointers to models: removes the key when there is nothing to store.
    template <class T>
    void SetOrRemove(std::string_view key, const T& value, bool remove = false);

    void SetDateTime(std::string_view key, engine::DateTime value) { Set(key, value.ToBinary()); }
    void SetDateTimes(std::string_view key, const std::vector<engine::DateTime>& values) { Set(key, values); }
    template <Enumeration T>
    void SetEnum(std::string_view key, T value) {
        Set(key, std::int32_t(value));
    }
    template <Collection Enums>
    void SetEnums(std::string_view key, const Enums& values) {
        Set(key, values);
    }
    template <Enumeration T>
    void SetOrRemoveEnum(std::string_view key, std::optional<T> value) {
        SetOrRemove(key, value);
    }

    template <engine::Storable T>
    T Get(std::string_view key, T defaultValue) const;
    std::string Get(std::string_view key, const char* defaultValue) const {
        return Get(key, std::string(defaultValue));
    }
    template <engine::Storable T>
    std::optional<T> Get(std::string_view key) const;

    engine::DateTime GetDateTime(std::string_view key, engine::DateTime defaultValue) const;
    std::optional<engine::DateTime> GetDateTime(std::string_view key) const;
    std::vector<engine::DateTime> GetDateTimes(std::string_view key);
    // A number that is no member reads as missing. Sets of flags are for their owners to judge.
    template <Enumeration T>
    T GetEnum(std::string_view key, T defaultValue) const {
        const auto value = T(Get(key, std::int32_t(defaultValue)));
        return IsKnown(value) ? value : defaultValue;
    }
    template <Enumeration T>
    std::optional<T> GetNullableEnum(std::string_view key) const;
    template <Enumeration T>
    std::vector<T> GetEnums(std::string_view key);

    // A live view of the nested dictionary.
    StorageDictionary GetStorageDict(std::string_view key);
    // Empty for a missing key.
    std::optional<StorageDictionary> TryGetStorageDict(std::string_view key) const;

    template <engine::Storable T>
    std::vector<T> GetList(std::string_view key);
    template <engine::Storable T>
    std::unordered_set<T> GetHashSet(std::string_view key);
    template <engine::Storable T>
    engine::OrderedMap<std::string, T> GetDictionary(std::string_view key);
    // With every key made from its text; two texts that give the same key are an error.
    template <engine::Storable T, class ToKey>
    auto GetDictionary(std::string_view key, ToKey toKey);

    // A factory makes the model from a live view of its dictionary. For a missing key: an empty model, or a new one
    // that is not stored.
    template <class Factory>
    auto GetModelOrDefault(std::string_view key, Factory factory) const;
    template <class Factory, class CreateNew>
    auto GetOrCreateModel(std::string_view key, Factory factory, CreateNew createNew) const;

    template <class Factory>
    auto GetModels(std::string_view key, Factory factory);
    // For a list that runs beside a list of definitions: factory(storage, index, definition) makes each model, and
    // onMismatch(definitions) makes them all when the lengths differ.
    template <class Definitions, class Factory, class OnMismatch>
    auto GetModels(std::string_view key, const Definitions& definitions, Factory factory, OnMismatch onMismatch);
    // Leaves out those for which the factory gives an empty pointer or optional.
    template <class Factory>
    auto GetModelsWithoutNulls(std::string_view key, Factory factory);
    template <class Factory>
    auto GetDictionaryModels(std::string_view key, Factory factory);

private:
    using Node = engine::Shared<engine::ValueNode>;

    // Null for an empty pointer, which is never stored.
    template <class T>
    static engine::Value ToValue(T& value);
    void Store(std::string_view key, engine::Value value);
    // The stored list, put there first if it is missing.
    const std::vector<engine::Value>& GetItems(std::string_view key);

    template <Enumeration T>
    static bool IsKnown(T value);
    // The value as a T; an error that names the key, or the item of the key, for a value of another kind.
    template <class T, class... Item>
    static T Read(const engine::Value& value, std::string_view key, const Item&... item);
    static std::string NameOf(std::string_view key) { return std::string(key); }
    static std::string NameOf(std::string_view key, std::string_view item);
    static std::string NameOf(std::string_view key, std::size_t index) { return NameOf(key, std::to_string(index)); }
    [[noreturn]] static void FailType(const std::string& name, const engine::Value& found, std::string_view expected);
    [[noreturn]] static void FailNull(const std::string& name);

    Node _storage;
};

} // namespace vtl

#include "Foundation/Persistence/StorageDictionary.inl"
