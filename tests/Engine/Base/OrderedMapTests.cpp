/*
 * Checks that OrderedMap walks its entries in the order of their keys' arrival while still finding
 * them by key. Walk turns a map into text, so that one comparison covers keys, values and order.
 * The last test runs the same random changes on a std::map and compares the two.
 */
#include "Engine/Base/OrderedMap.h"

#include <gtest/gtest.h>

#include <map>
#include <memory>
#include <random>

using engine::Error;
using engine::OrderedMap;

namespace {

std::string Walk(const OrderedMap<std::string, int>& map) {
    std::string text;
    for (const auto& [key, value] : map) {
        text += key + std::to_string(value) + " ";
    }
    return text;
}

TEST(OrderedMapTest, KeepsTheOrderInWhichKeysWereAdded) {
    OrderedMap<std::string, int> map{{"b", 1}, {"a", 2}, {"c", 3}};
    map.Set("b", 4);
    EXPECT_EQ(Walk(map), "b4 a2 c3 ");
    EXPECT_TRUE(map.Remove("b"));
    EXPECT_FALSE(map.Remove("b"));
    // Setting a present key keeps its place, as b did above, but a removed key comes back at the
    // end.
    map.Set("b", 5);
    EXPECT_EQ(Walk(map), "a2 c3 b5 ");
    for (auto& [key, value] : map) {
        value *= 2;
    }
    EXPECT_EQ(Walk(map), "a4 c6 b10 ");
}

TEST(OrderedMapTest, RefusesKeysTwiceAndNamesMissingOnes) {
    OrderedMap<std::string, int> map{{"a", 1}};
    EXPECT_THROW(map.Add("a", 2), Error);
    EXPECT_FALSE(map.TryAdd("a", 2));
    EXPECT_EQ(map.Get("a"), 1);
    EXPECT_EQ(map.Find("b"), nullptr);
    EXPECT_THROW(map.Get("b"), Error);
}

TEST(OrderedMapTest, HoldsWhatCannotBeCopied) {
    OrderedMap<int, std::unique_ptr<int>> map;
    for (int i = 0; i < 100; ++i) {
        map.Add(i * 1024, std::make_unique<int>(i));
    }
    // Of the values 0 to 99 the even ones go, which leaves 50, and 99 is among them.
    map.RemoveIf([](int key, const auto& value) { return *value % 2 == 0; });
    EXPECT_EQ(map.size(), 50u);
    EXPECT_EQ(*map.Get(99 * 1024), 99);
}

TEST(OrderedMapTest, FindsEveryKeyAfterManyChanges) {
    OrderedMap<std::string, int> map;
    std::map<std::string, int> expected;
    std::mt19937 random(3);
    for (int i = 0; i < 20000; ++i) {
        // With 300 possible keys in 20000 steps, keys are added, overwritten and removed many
        // times over.
        const std::string key = std::to_string(random() % 300);
        if (random() % 3 == 0) {
            EXPECT_EQ(map.Remove(key), expected.erase(key) == 1);
        } else {
            map.Set(key, i);
            expected[key] = i;
        }
    }
    ASSERT_EQ(map.size(), expected.size());
    for (const auto& [key, value] : expected) {
        EXPECT_EQ(map.Get(key), value);
    }
}

} // namespace
