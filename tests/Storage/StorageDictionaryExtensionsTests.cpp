/*
 * Settles how currencies, tiles and versions are read from a StorageDictionary. An entry that is
 * missing altogether and one that lacks some of its parts have separate defaults, and names or
 * numbers that the game doesn't know are treated as missing. Reading must never add entries.
 */
#include "Storage/StorageDictionaryExtensions.h"

#include <gtest/gtest.h>

using vtl::Currencies;
using vtl::Currency;
using vtl::GridIndex;
using vtl::StorageDictionary;
using vtl::VTLGameVersion;

namespace {

TEST(StorageDictionaryExtensions, MissingValuesAndMissingPartsHaveTheirOwnDefaults) {
    StorageDictionary storage;
    EXPECT_EQ(GetCurrencies(storage, "Balance").GetKeyCount(), 0);
    EXPECT_EQ(GetCurrency(storage, "Price"), Currency());
    EXPECT_EQ(GetGridIndex(storage, "Tile"), GridIndex::Invalid);
    EXPECT_EQ(GetVersion(storage, "Version"), VTLGameVersion::Current);
    EXPECT_EQ(storage.GetInternalDictionary()->GetCount(), 0) << "reading stores nothing";

    // These entries exist but are incomplete: Gold has no amount and gets 0, and the tile has only
    // U, so its other part is -1. The bare GetStorageDict stores an empty version, which reads as
    // Zero, whereas an absent one reads as Current.
    storage.GetStorageDict("Price").Set("Name", "Gold");
    storage.GetStorageDict("Tile").Set("U", 3);
    storage.GetStorageDict("Version");
    EXPECT_EQ(GetCurrency(storage, "Price"), Currency::GoldCurrency(0));
    EXPECT_EQ(GetGridIndex(storage, "Tile"), GridIndex(3, -1));
    EXPECT_EQ(GetVersion(storage, "Version"), VTLGameVersion::Zero);
}

TEST(StorageDictionaryExtensions, ValuesComeBackAsTheyWereStored) {
    StorageDictionary storage;
    const auto balance = Currencies::Parse("Gold,5,Cash,0,XP,-3");
    storage.Set("Balance", balance);
    storage.Set("Price", Currency::CashCurrency(7));
    storage.Set("Tile", GridIndex(3, 4));
    storage.Set("Version", VTLGameVersion{1, 2, 3});
    EXPECT_EQ(ToText(GetCurrencies(storage, "Balance")), ToText(balance));
    EXPECT_EQ(GetCurrency(storage, "Price"), Currency::CashCurrency(7));
    EXPECT_EQ(GetGridIndex(storage, "Tile"), GridIndex(3, 4));
    EXPECT_EQ(GetVersion(storage, "Version"), (VTLGameVersion{1, 2, 3}));
}

TEST(StorageDictionaryExtensions, WhatTheGameDoesNotKnowReadsAsMissing) {
    StorageDictionary storage;
    // Names must match exactly, so "gold" is as unknown as "nonsense". A list of currencies loses
    // just the unknown entry and keeps its 5 Gold, while a single currency falls back as a whole,
    // for a prize to 0 Cash.
    for (const char* name : {"nonsense", "gold", "Unknown", "Invalid", "77"}) {
        storage.Set("Balance", Currencies{{name, 3}, {"Gold", 5}});
        storage.Set("Price", Currency(name, 7));
        EXPECT_EQ(GetCurrencies(storage, "Balance"), Currencies("Gold", 5)) << name;
        EXPECT_EQ(GetCurrency(storage, "Price"), Currency()) << name;
        EXPECT_EQ(GetPrize(storage, "Price"), Currency::CashCurrency(0)) << name;
    }
    using enum vtl::CurrencyType;
    // No currency has the number 77. A single value then gives the default passed in, but a list
    // drops it and gets shorter, so positions don't carry over.
    storage.Set("Type", 77);
    storage.Set("Types", std::vector{77, 1});
    EXPECT_EQ(storage.GetEnum("Type", Cash), Cash);
    EXPECT_EQ(storage.GetEnums<vtl::CurrencyType>("Types"), std::vector{Gold});
}

} // namespace
