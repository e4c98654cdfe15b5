/*
 * Checks the JSON layers from the strict parser up to the helpers that read and write values.
 * MiniJsonDictionary gives a value if its kind fits, whereas JsonHelper converts what it finds and
 * falls back to a default when a path leads nowhere. The encoder is compared character by
 * character, spaces included.
 */
#include "Engine/Base/Error.h"
#include "Engine/Base/Json.h"
#include "Foundation/Grid/Direction.h"
#include "Foundation/Json/JsonHelper.h"
#include "Foundation/Json/MiniJsonDictionary.h"
#include "Support/TestApplication.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::ElementsAre;
using vtl::JsonHelper;
using vtl::MiniJsonDictionary;

namespace {

std::string Repeat(std::string_view text, int count) {
    std::string result;
    for (int i = 0; i < count; ++i) {
        result += text;
    }
    return result;
}

TEST(JsonTest, RefusesDamagedAndEndlessTexts) {
    // Besides broken syntax, a second value, a byte that is not UTF-8 and an empty text are
    // refused. The last entry is well formed but 201 levels deep, one more than allowed. A million
    // open brackets must end in an error too, not in an exhausted stack.
    for (const std::string& text :
         {std::string("{"), std::string("{\"a\":}"), std::string("1 2"), std::string("\"\xFF\""), std::string(),
          Repeat("[", 1'000'000), Repeat("{\"a\":", 1'000'000), Repeat("[", 201) + Repeat("]", 201)}) {
        // The message shows just the first 20 characters, because some of these texts are millions
        // long.
        EXPECT_THROW(engine::ParseJson(text), engine::Error) << text.substr(0, 20);
    }
    EXPECT_NO_THROW(engine::ParseJson(Repeat("[", 200) + Repeat("]", 200)));
}

TEST(MiniJsonDictionaryTest, ReadsEveryKindStrictly) {
    const auto json = MiniJsonDictionary::TryParseJson(
        R"({"whole": 5, "point": 5.0, "large": 4294967297, "huge": 18446744073709551615, "text": "nE", "yes": true, "endless": 1e300,
            "texts": ["a", "b"], "mixed": ["a", 1], "none": [], "inner": {"a": 1}, "null": null})");
    ASSERT_TRUE(json);
    EXPECT_EQ(json->TryGetValue<std::int64_t>("whole"), 5);
    // A whole number can be read as a double, but 5.0 is not accepted as an integer, as the next
    // line shows.
    EXPECT_EQ(json->TryGetValue<double>("whole"), 5);
    EXPECT_EQ(json->TryGetValue<std::int64_t>("point"), std::nullopt);
    EXPECT_EQ(json->GetValue<float>("point"), 5);
    EXPECT_EQ(json->GetValue<engine::Decimal>("point"), 5);
    EXPECT_EQ(json->TryGetValue<engine::Decimal>("endless"), std::nullopt);
    // 4294967297 is 2^32 + 1, so the narrower type keeps 1. A number too large for 64 signed bits
    // is refused instead.
    EXPECT_EQ(json->GetValue<std::int32_t>("large"), 1) << "the low 32 bits";
    EXPECT_EQ(json->TryGetValue<std::int64_t>("huge"), std::nullopt);
    // 2^64 - 1 has no exact double, and the nearest one is 2^64.
    EXPECT_EQ(json->TryGetValue<double>("huge"), 18446744073709551616.0);
    EXPECT_EQ(json->GetValue<std::int32_t>("text", 7), 7);
    EXPECT_EQ(json->GetEnum<vtl::Direction>("text"), vtl::Direction::NE);
    EXPECT_TRUE(json->GetValue<bool>("yes"));
    EXPECT_EQ(json->TryGetValue<std::string>("null"), std::nullopt);
    EXPECT_THAT(json->TryGetTextList("texts").value(), ElementsAre("a", "b"));
    // One element of another kind spoils the list, whereas an empty list is a valid answer and
    // differs from nullopt.
    EXPECT_EQ(json->TryGetTextList("mixed"), std::nullopt);
    EXPECT_TRUE(json->TryGetTextList("none").value().empty());
    EXPECT_EQ(json->TryGetNestedDictionary("inner")->GetValue<std::int32_t>("a"), 1);
    EXPECT_FALSE(json->TryGetNestedDictionary("texts"));
}

TEST(MiniJsonDictionaryTest, LogsOnlyWhatIsMalformed) {
    tests::TestLog log;
    // Empty text and a valid array are refused silently. Just the broken text leaves a log entry.
    EXPECT_FALSE(MiniJsonDictionary::TryParseJson(""));
    EXPECT_FALSE(MiniJsonDictionary::TryParseJson("[1,2]"));
    EXPECT_TRUE(log.messages.empty());
    EXPECT_FALSE(MiniJsonDictionary::TryParseJson("{"));
    EXPECT_TRUE(log.Expect(engine::LogType::Error, "Failed to deserialize json string. Error: "));
}

TEST(JsonHelperTest, FollowsPaths) {
    const JsonHelper json =
        JsonHelper::Parse(R"({"rules": {"campaigns": [{}, {}, {"games": ["7", 8.9, "x", -1e20]}], "id": 2.5}} rest)");
    // Text is read as a number, 8.9 is cut to 8, "x" becomes 0, and -1e20 stops at the lowest int.
    // That is written as a difference because 2147483648 does not fit an int literal.
    EXPECT_THAT(json.GetIntArray("rules.campaigns[2].games"), ElementsAre(7, 8, 0, -2147483647 - 1));
    EXPECT_EQ(json.GetString("rules..id"), "2.5");
    EXPECT_EQ(json.GetObject("rules")->GetInt("id"), 2);
    EXPECT_EQ(json.GetUInt("rules.campaigns[2].games[0]"), 7u);
    // A bad index, a step into the wrong kind, a missing name and an unclosed bracket are treated
    // alike: the default is returned and nothing is thrown.
    for (const char* path : {"rules.campaigns[3]", "rules.campaigns[-1]", "rules[0]", "rules.campaigns[x]", "none.a",
                             "rules.id.a", "rules.campaigns[2"}) {
        EXPECT_EQ(json.GetInt(path, 9), 9) << path;
        EXPECT_EQ(json.GetArrayCount(path), 0) << path;
    }
    EXPECT_EQ(JsonHelper::Parse("{").GetInt("a", 9), 9);
}

TEST(JsonToolTest, WritesWhatServicesExpect) {
    const auto encode = [](std::string_view text) { return vtl::JsonTool::Encode(engine::ParseJson(text)); };
    // There is a space after a comma but none after a colon, and 1.0 loses its fraction.
    EXPECT_EQ(encode(R"({ "a" : 1.0,"b":[true,null,0.25, []] })"), R"({"a":1, "b":[true, null, 0.25, []]})");
    EXPECT_EQ(encode("\"\xC3\xA9 \\n\\\"/\\u0001\""), R"("\u00e9 \n\"/\u0001")");
}

} // namespace
