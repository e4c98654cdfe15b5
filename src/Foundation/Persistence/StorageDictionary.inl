// The templates of StorageDictionary, which its header includes.

namespace vtl {

template <class T>
engine::Value StorageDictionary::ToValue(T& value) {
    using Plain = std::remove_const_t<T>;
    if constexpr (std::derived_from<Plain, StorageDictionary>) {
        return value.GetInternalDictionary();
    } else if constexpr (HasSerialize<T>) {
        return value.Serialize().GetInternalDictionary();
    } else if constexpr (HasSerializeFunction<T>) {
        return Serialize(value).GetInternalDictionary();
    } else if constexpr (Enumeration<Plain>) {
        return std::int32_t(value);
    } else if constexpr (std::same_as<Plain, engine::DateTime>) {
        return value.ToBinary();
    } else if constexpr (std::constructible_from<engine::Value, T&>) {
        return engine::Value(value);
    } else {
        return value ? ToValue(*value) : engine::Value();
    }
}

template <Collection T>
void StorageDictionary::Set(std::string_view key, const T& values) {
    if constexpr (requires { std::tuple_size<std::ranges::range_value_t<T>>::value; }) {
        Set(key, values, [](std::string_view text) { return text; });
    } else {
        auto list = engine::MakeShared<engine::ValueList>();
        for (const auto& item : values) {
            auto value = ToValue(item);
            if (value.IsNull()) {
                FailNull(NameOf(key, list->items.size()));
            }
            list->items.push_back(std::move(value));
        }
        Store(key, list);
    }
}

template <Collection Map, class ToKey>
void StorageDictionary::Set(std::string_view key, const Map& values, ToKey toKey) {
    auto node = engine::MakeShared<engine::ValueNode>();
    for (const auto& [itemKey, item] : values) {
        auto value = ToValue(item);
        if (value.IsNull()) {
            FailNull(NameOf(key, toKey(itemKey)));
        }
        node->Add(toKey(itemKey), std::move(value));
    }
    Store(key, node);
}

template <class T>
void StorageDictionary::SetOrRemove(std::string_view key, const T& value, bool remove) {
    if (remove || !value) {
        Remove(key);
    } else {
        Set(key, *value);
    }
}

template <class T, class... Item>
T StorageDictionary::Read(const engine::Value& value, std::string_view key, const Item&... item) {
    if (auto content = value.TryGet<T>()) {
        return *std::move(content);
    }
    FailType(NameOf(key, item...), value, engine::ToText(engine::KindOf<T>()));
}

template <engine::Storable T>
T StorageDictionary::Get(std::string_view key, T defaultValue) const {
    const auto* value = _storage->Find(key);
    return value ? Read<T>(*value, key) : std::move(defaultValue);
}

template <engine::Storable T>
std::optional<T> StorageDictionary::Get(std::string_view key) const {
    const auto* value = _storage->Find(key);
    if (value && value->GetKind() != engine::KindOf<T>()) {
        FailType(NameOf(key), *value, "Nullable");
    }
    return value ? value->TryGet<T>() : std::nullopt;
}

template <Enumeration T>
bool StorageDictionary::IsKnown(T value) {
    if constexpr (engine::NamedEnum<T> && !requires { value | value; }) {
        return engine::IsDefined(value);
    }
    return true;
}

template <Enumeration T>
std::optional<T> StorageDictionary::GetNullableEnum(std::string_view key) const {
    const auto value = Get<std::int32_t>(key);
    return value && IsKnown(T(*value)) ? std::optional(T(*value)) : std::nullopt;
}

template <Enumeration T>
std::vector<T> StorageDictionary::GetEnums(std::string_view key) {
    std::vector<T> values;
    for (const auto value : GetList<std::int32_t>(key)) {
        if (IsKnown(T(value))) {
            values.push_back(T(value));
        }
    }
    return values;
}

template <engine::Storable T>
std::vector<T> StorageDictionary::GetList(std::string_view key) {
    const auto& items = GetItems(key);
    std::vector<T> values;
    values.reserve(items.size());
    for (const auto& item : items) {
        values.push_back(Read<T>(item, key, values.size()));
    }
    return values;
}

template <engine::Storable T>
std::unordered_set<T> StorageDictionary::GetHashSet(std::string_view key) {
    const auto values = GetList<T>(key);
    return std::unordered_set<T>(values.begin(), values.end());
}

template <engine::Storable T>
engine::OrderedMap<std::string, T> StorageDictionary::GetDictionary(std::string_view key) {
    return GetDictionary<T>(key, [](const std::string& text) { return text; });
}

template <engine::Storable T, class ToKey>
auto StorageDictionary::GetDictionary(std::string_view key, ToKey toKey) {
    engine::OrderedMap<std::invoke_result_t<ToKey, const std::string&>, T> values;
    const auto stored = GetStorageDict(key);
    for (const auto& [itemKey, item] : *stored._storage) {
        values.Add(toKey(itemKey->text), Read<T>(item, key, itemKey->text));
    }
    return values;
}

template <class Factory>
auto StorageDictionary::GetModelOrDefault(std::string_view key, Factory factory) const {
    using Model = std::invoke_result_t<Factory, StorageDictionary>;
    return GetOrCreateModel(key, factory, [] { return Model(); });
}

template <class Factory, class CreateNew>
auto StorageDictionary::GetOrCreateModel(std::string_view key, Factory factory, CreateNew createNew) const {
    const auto nested = TryGetStorageDict(key);
    return nested ? factory(*nested) : createNew();
}

template <class Factory>
auto StorageDictionary::GetModels(std::string_view key, Factory factory) {
    std::vector<std::invoke_result_t<Factory, StorageDictionary>> models;
    for (const auto& node : GetList<Node>(key)) {
        models.push_back(factory(StorageDictionary(node)));
    }
    return models;
}

template <class Definitions, class Factory, class OnMismatch>
auto StorageDictionary::GetModels(std::string_view key, const Definitions& definitions, Factory factory,
                                  OnMismatch onMismatch) {
    const auto nodes = GetList<Node>(key);
    if (nodes.size() != std::size(definitions)) {
        return onMismatch(definitions);
    }
    std::invoke_result_t<OnMismatch, const Definitions&> models;
    for (std::size_t i = 0; i < nodes.size(); ++i) {
        models.push_back(factory(StorageDictionary(nodes[i]), i, definitions[i]));
    }
    return models;
}

template <class Factory>
auto StorageDictionary::GetModelsWithoutNulls(std::string_view key, Factory factory) {
    auto models = GetModels(key, factory);
    std::erase_if(models, [](const auto& model) { return !model; });
    return models;
}

template <class Factory>
auto StorageDictionary::GetDictionaryModels(std::string_view key, Factory factory) {
    engine::OrderedMap<std::string, std::invoke_result_t<Factory, StorageDictionary>> models;
    for (const auto& [itemKey, node] : GetDictionary<Node>(key)) {
        models.Add(itemKey, factory(StorageDictionary(node)));
    }
    return models;
}

} // namespace vtl
