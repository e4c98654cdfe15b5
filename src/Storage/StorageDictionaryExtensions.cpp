/*
 * Translates small values to and from dictionaries of the save. Each Serialize writes the keys
 * that the matching reader looks up, so a key can only be changed in both places, and saves
 * already written would still hold the old one. Currencies are filtered by name on reading, while
 * SetCurrencies carries the unknown ones over.
 */
#include "Storage/StorageDictionaryExtensions.h"

namespace vtl {
namespace {

// A name that parses is not enough: Unknown and values outside the enum are turned down as well.
bool IsKnownCurrency(std::string_view name) {
    const auto type = TryParseCurrencyType(name);
    return type && type != CurrencyType::Unknown && engine::IsDefined(*type);
}

} // namespace

Currencies GetCurrencies(const StorageDictionary& storage, std::string_view key) {
    return storage.GetModelOrDefault(key, [](const StorageDictionary& stored) {
        Currencies currencies;
        for (const auto& [name, value] : *stored.GetInternalDictionary()) {
            if (IsKnownCurrency(name->text)) {
                currencies.SetValue(name->text, stored.Get(name->text, std::int64_t(0)));
            }
        }
        return currencies;
    });
}

void SetCurrencies(StorageDictionary& storage, std::string_view key, const Currencies& currencies) {
    // Fetched before Set puts the new currencies under the key, as the old entries are needed
    // afterwards.
    const auto before = storage.TryGetStorageDict(key);
    storage.Set(key, currencies);
    if (before) {
        const auto stored = storage.GetStorageDict(key).GetInternalDictionary();
        for (const auto& [name, value] : *before->GetInternalDictionary()) {
            // Known names are skipped because the new set decides about them, even by leaving them
            // out. If the save holds a known currency at 5 and an unknown one at 3, setting the
            // known one to 7 leaves 7 and 3.
            if (!IsKnownCurrency(name->text)) {
                stored->Set(name->text, value);
            }
        }
    }
}

Currency GetCurrency(const StorageDictionary& storage, std::string_view key) {
    return storage.GetModelOrDefault(key, ReadCurrency);
}

Currency GetPrize(const StorageDictionary& storage, std::string_view key) {
    const Currency prize = GetCurrency(storage, key);
    return prize.IsValid() ? prize : Currency::CashCurrency(0);
}

// Only the name decides whether the currency is known; the amount is passed on unchecked.
Currency ReadCurrency(const StorageDictionary& stored) {
    const Currency currency(stored.Get("Name", ""), stored.Get("Value", std::int64_t(0)));
    return IsKnownCurrency(currency.GetName()) ? currency : Currency();
}

GridIndex GetGridIndex(const StorageDictionary& storage, std::string_view key) {
    return storage.GetOrCreateModel(
        key, [](const StorageDictionary& stored) { return GridIndex(stored.Get("U", -1), stored.Get("V", -1)); },
        [] { return GridIndex::Invalid; });
}

GridPoint GetGridPoint(const StorageDictionary& storage, std::string_view key) {
    return storage.GetOrCreateModel(
        key, [](const StorageDictionary& stored) { return GridPoint(stored.Get("U", -1.0f), stored.Get("V", -1.0f)); },
        [] { return GridPoint(GridIndex::Invalid); });
}

// A missing part counts as 0, but a missing dictionary as the running version: Major 2 alone reads
// as 2.0.0.
VTLGameVersion GetVersion(const StorageDictionary& storage, std::string_view key) {
    return storage.GetOrCreateModel(
        key,
        [](const StorageDictionary& stored) {
            return VTLGameVersion{stored.Get("Major", 0), stored.Get("Minor", 0), stored.Get("Revision", 0)};
        },
        [] { return VTLGameVersion::Current; });
}

StorageDictionary Serialize(const Currency& currency) {
    StorageDictionary storage;
    storage.Set("Name", currency.GetName());
    storage.Set("Value", currency.GetValue());
    return storage;
}

StorageDictionary Serialize(GridIndex index) {
    StorageDictionary storage;
    storage.Set("U", index.u);
    storage.Set("V", index.v);
    return storage;
}

StorageDictionary Serialize(GridPoint point) {
    StorageDictionary storage;
    storage.Set("U", point.u);
    storage.Set("V", point.v);
    return storage;
}

StorageDictionary Serialize(const VTLGameVersion& version) {
    StorageDictionary storage;
    storage.Set("Major", version.major);
    storage.Set("Minor", version.minor);
    storage.Set("Revision", version.revision);
    return storage;
}

} // namespace vtl
