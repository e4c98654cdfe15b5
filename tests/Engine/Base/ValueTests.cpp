/*
 * Checks that a Value remembers the exact type it was made from and that a ValueNode keeps its
 * keys in order. Values made from a node share it, so a change through one copy shows in the
 * others. KeysOf lists the keys of a node in walking order for the comparisons.
 */
#include "Engine/Base/ValueNode.h"

#include "Engine/Base/Error.h"

#include <fmt/format.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using engine::Decimal;
using engine::MakeShared;
using engine::Value;
using engine::ValueNode;

namespace {

std::vector<std::string> KeysOf(const ValueNode& node) {
    std::vector<std::string> keys;
    for (const auto& [key, value] : node) {
        keys.push_back(key->text);
    }
    return keys;
}

TEST(Value, KeepsItsExactKind) {
    EXPECT_EQ(Value(-5).TryGet<std::int32_t>(), -5);
    // TryGet doesn't convert: a number stored as 32 bits is not handed out as 64 bits, even though
    // it would fit.
    EXPECT_EQ(Value(-5).TryGet<std::int64_t>(), std::nullopt);
    EXPECT_EQ(Value(u'ß').TryGet<char16_t>(), u'ß');
    EXPECT_EQ(Value(u'ß').TryGet<std::uint16_t>(), std::nullopt);
    EXPECT_EQ(Value(Decimal(15)).TryGet<Decimal>(), Decimal(15));
    EXPECT_EQ(Value("text").TryGet<std::string>(), "text");
    // The byte C3 begins a UTF-8 sequence of two bytes that the text cuts short, so U+FFFD takes
    // its place.
    EXPECT_EQ(Value("cut \xC3").TryGet<std::string>(), "cut \uFFFD");
    EXPECT_TRUE(Value().IsNull());
}

TEST(Value, CopiesShowTheSameNode) {
    const Value first = MakeShared<ValueNode>();
    const Value second = first;
    first.GetNode()->Set("Level", 3);
    EXPECT_EQ(second.GetNode()->Find("Level")->TryGet<std::int32_t>(), 3);
}

TEST(ValueNode, KeepsTheOrderOfItsKeysHoweverManyThereAre) {
    for (const int count : {5, 1000}) {
        ValueNode node;
        std::vector<std::string> expected;
        for (int i = 0; i < count; ++i) {
            expected.push_back(fmt::format("key{}", i));
            node.Add(expected.back(), i);
        }
        node.Set("key2", "replaced");
        EXPECT_THROW(node.Add("key3", 0), engine::Error);
        EXPECT_EQ(KeysOf(node), expected);

        EXPECT_TRUE(node.Remove("key1"));
        EXPECT_FALSE(node.Remove("key1"));
        node.Add("key1", "moved");
        node.RemoveIf([](const auto& entry) { return entry.key->text == "key0"; });
        // key0 is gone and key1 was added anew, so with five keys the order is now key2, key3,
        // key4, key1.
        expected.erase(expected.begin(), expected.begin() + 2);
        expected.push_back("key1");
        EXPECT_EQ(KeysOf(node), expected);
        EXPECT_EQ(node.Find("key0"), nullptr);
        EXPECT_EQ(node.Find("key4")->TryGet<std::int32_t>(), 4);
        EXPECT_EQ(node.Find("key1")->TryGet<std::string>(), "moved");
    }
}

} // namespace
