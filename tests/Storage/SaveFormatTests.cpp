/*
 * Holds the byte format of saves in place from both sides: values must give fixed bytes and come
 * back as the same kind, and malformed bytes must end in a known error. Most cases go through
 * SerializeObject and DeserializeObject directly. Damaged files go through the fuzzer's entry
 * point instead, which aborts the whole test process when a value doesn't survive a second round.
 */
#include "Storage/SaveFormat.h"

#include "Engine/Base/Error.h"
#include "Engine/Platform/Files.h"
#include "Support/ErrorOf.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <random>

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size);

using engine::Decimal;
using engine::MakeShared;
using engine::Shared;
using engine::Value;
using engine::ValueArray;
using engine::ValueList;
using engine::ValueNode;
using vtl::DeserializeObject;
using vtl::SerializeObject;
using namespace std::string_literals;

namespace {

// Gives the message of the error, or "no error" when the bytes could be read, which the depth
// check below relies on.
std::string ErrorOf(std::string_view bytes) {
    return tests::ErrorOf([&] { DeserializeObject(bytes); });
}

std::string ToHex(std::string_view bytes) {
    std::string text;
    for (const char byte : bytes) {
        // Without the cast, bytes from 80 upwards would be negative wherever char is signed.
        text += fmt::format("{:02X}", static_cast<unsigned char>(byte));
    }
    return text;
}

void Fuzz(const std::string& bytes) {
    LLVMFuzzerTestOneInput(reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size());
}

// Each "[\x01" opens a list of one item, so a depth of 2 is a null inside two lists, in five
// bytes.
std::string Nested(int depth) {
    std::string bytes;
    for (int i = 0; i < depth; ++i) {
        bytes += "[\x01";
    }
    return bytes + "n";
}

TEST(SaveFormat, WritesEveryKindWithItsOwnBytes) {
    // The first byte is a letter for the kind, and numbers follow with their high byte first: 258
    // is 53, then 01 02. Lengths of texts count bytes and not characters, so "é" has length 2.
    const std::pair<Value, const char*> cases[] = {
        {{}, "6E"},
        {true, "31"},
        {false, "30"},
        {std::int8_t(-1), "62FF"},
        {std::uint8_t(200), "42C8"},
        {std::int16_t(-2), "73FFFE"},
        {std::uint16_t(258), "530102"},
        {u'ß', "6300DF"},
        {-1, "69FFFFFFFF"},
        {1u, "4900000001"},
        {std::int64_t(-2), "6CFFFFFFFFFFFFFFFE"},
        {std::uint64_t(3), "4C0000000000000003"},
        {1.0f, "663F800000"},
        {1.0, "643FF0000000000000"},
        {*Decimal::Parse("1.5"), "610000000F000000000000000000010000"},
        {"", "2400"},
        {"é", "2402C3A9"},
        {MakeShared<ValueNode>(), "7B00"},
        {MakeShared<ValueList>(), "5B00"},
        {MakeShared<ValueArray>(), "5D00"},
    };
    for (const auto& [value, bytes] : cases) {
        EXPECT_EQ(ToHex(SerializeObject(value)), bytes);
        const auto read = DeserializeObject(SerializeObject(value));
        // Equal bytes alone would not say that a reader returned the same kind, so a small number
        // that came back as an int is caught here.
        EXPECT_EQ(read.GetKind(), value.GetKind());
        EXPECT_EQ(SerializeObject(read), SerializeObject(value));
    }
}

TEST(SaveFormat, WritesEachTextOnce) {
    auto root = MakeShared<ValueNode>();
    root->Add("a", 1);
    root->Add("b", "a");
    // The text "a" is written in full as 24 01 61 when it is first met, here as a key. As the
    // value of "b" it is only 23 00, a reference to entry 0 of the string table, so keys and
    // values share one table.
    EXPECT_EQ(ToHex(SerializeObject(root)), "7B022401616900000001"
                                            "2401622300");
    EXPECT_EQ(vtl::DictToString(root), "ewIkAWFpAAAAASQBYiMA");
    EXPECT_EQ(vtl::DictToString(vtl::StringToDict("ewIkAWFpAAAAASQBYiMA")), "ewIkAWFpAAAAASQBYiMA");
    // StringToDict has two ways to fail, an empty result here and an exception below, and callers
    // have to deal with both.
    EXPECT_FALSE(vtl::StringToDict("bg=="));
    EXPECT_THROW(vtl::StringToDict("ewIk?"), engine::Error);
    EXPECT_THROW(vtl::StringToDict("WwA="), engine::Error);
}

TEST(SaveFormat, ACopySharesNothing) {
    const auto levels = MakeShared<ValueArray>();
    levels->items = {4, 7};
    const auto root = MakeShared<ValueNode>();
    root->Set("Levels", levels);
    root->Set("Name", "Ada");
    const Value copy = vtl::CloneObject(root);
    // Both changes come after the copy, one to the root and one to the array inside it, so a copy
    // of the top level alone would lose the 4 and 7.
    levels->items.clear();
    root->Set("Name", "Bob");
    EXPECT_EQ(vtl::DescribeValue(copy), "{Levels:[4,7],Name:Ada}");
    EXPECT_EQ(copy.GetNode()->Find("Levels")->GetKind(), engine::ValueKind::Array);
}

TEST(SaveFormat, WritesLengthsInGroupsOfSevenBits) {
    // The low seven bits come first, and the high bit says that more follow: 300 is 2 * 128 + 44,
    // so 44 with the high bit gives AC, and then comes 02.
    for (const auto& [length, bytes] : {std::pair(127, "247F"), {128, "248001"}, {300, "24AC02"}}) {
        const auto written = SerializeObject(std::string(std::size_t(length), 'x'));
        EXPECT_TRUE(ToHex(written).starts_with(bytes));
        EXPECT_EQ(DeserializeObject(written).GetText()->text.size(), length);
    }
}

TEST(SaveFormat, KeepsLargeTreesInTheirOrder) {
    auto root = MakeShared<ValueNode>();
    for (int i = 0; i < 5000; ++i) {
        auto child = MakeShared<ValueNode>();
        child->Add("Name", fmt::format("name {}", i % 700));
        child->Add("Index", i);
        // 7919 and 5000 have no common factor, so all 5000 keys differ but are added in scrambled
        // order. A reader that sorted them would fail the index check below. The names repeat
        // after 700 and so go through the string table.
        root->Add(fmt::format("key {}", i * 7919 % 5000), child);
    }
    const auto bytes = SerializeObject(root);
    const auto read = DeserializeObject(bytes);
    EXPECT_EQ(SerializeObject(read), bytes);
    int index = 0;
    for (const auto& [key, child] : *read.GetNode()) {
        ASSERT_EQ(child.GetNode()->Find("Index")->TryGet<std::int32_t>(), index++);
    }
}

TEST(SaveFormat, RefusesWhatIsNoValue) {
    // Literals with a zero byte need the s suffix, or the string would end there. Others are split
    // because a hex escape swallows the hex digits after it. In "$\xFF\xFF\xFF\xFF\x8F" the fifth
    // byte still announces another, which makes the length invalid. With \x0F instead, it is a
    // valid count of 4294967295, and the reader must simply find that the items are missing.
    const std::pair<std::string, const char*> cases[] = {
        {"", "Unexpected end of stream."},
        {"x", "Unknown type (x) encountered."},
        {"i\x01", "Unexpected end of stream."},
        {"$\x05"
         "abc",
         "Unexpected end of stream."},
        {"#\x00"s, "String table index out of bounds."},
        {"[\x02$\x01"
         "a#\x01",
         "String table index out of bounds."},
        {"$\xFF\xFF\xFF\xFF\x8F", "Invalid length."},
        {"{\x01i\x00\x00\x00\x01n"s, "A key is no text."},
        {"{\x02$\x01"
         "an$\x01"
         "an",
         "The key 'a' is there already."},
        {"[\xFF\xFF\xFF\xFF\x0F", "Unexpected end of stream."},
        {"{\xFF\xFF\xFF\xFF\x0F", "Unexpected end of stream."},
        {Nested(100'000), "Nested too deeply."},
    };
    for (const auto& [bytes, message] : cases) {
        EXPECT_EQ(ErrorOf(bytes), message);
    }
    // A decimal of 1 with a scale of 1D, which is 29. Any error will do here, whatever its
    // wording.
    EXPECT_NE(ErrorOf("a\x00\x00\x00\x01\x00\x00\x00\x00\x00\x00\x00\x00\x00\x1D\x00\x00"s), "no error");
    EXPECT_EQ(ErrorOf(Nested(vtl::MaxSaveDepth)), "no error");
}

TEST(SaveFormat, NeverWritesWhatItCouldNotRead) {
    auto node = MakeShared<ValueNode>();
    node->Set("itself", node);
    EXPECT_THROW(SerializeObject(node), engine::Error);
    // The node holds a reference to itself and would never be freed if the cycle stayed.
    node->Remove("itself");
}

TEST(SaveFormat, ReadsFilesOfTheFirstVersion) {
    const auto bytes = engine::ReadFile(VTL_TEST_DATA "/saves/first-format");
    const auto root = DeserializeObject(bytes);
    EXPECT_EQ(SerializeObject(root), bytes);
    const auto& kinds = *root.GetNode()->Find("ForeverRoot")->GetNode()->Find("Kinds")->GetNode();
    EXPECT_EQ(kinds.GetCount(), 18);
    EXPECT_EQ(kinds.Find("String")->GetText()->text, "Zoë 🏠");
    EXPECT_EQ(kinds.Find("Decimal")->TryGet<Decimal>(), Decimal::Parse("-1.5"));
    EXPECT_EQ(kinds.Find("Double")->TryGet<double>(), -1e300);

    // The root announces how many entries follow, so a cut at any byte leaves something missing.
    // The full length is left out, as it can be read.
    for (std::size_t length = 0; length < bytes.size(); ++length) {
        EXPECT_EQ(ErrorOf(std::string_view(bytes).substr(0, length)), "Unexpected end of stream.");
    }
}

// The inputs that the fuzzer found worth keeping, and each of them damaged in many ways.
TEST(SaveFormat, SurvivesDamagedFiles) {
    // The fixed seed repeats the same sequence of damages in each run, though the order in which
    // the folder lists its files is up to the system.
    std::mt19937 random(1);
    int count = 0;
    for (const auto& file : std::filesystem::directory_iterator(VTL_TEST_DATA "/saves/fuzz-corpus")) {
        const auto bytes = engine::ReadFile(file.path().string());
        Fuzz(bytes);
        for (int i = 0; i < 100 && !bytes.empty(); ++i) {
            auto damaged = bytes;
            // Changes one to four bytes, depending on i.
            for (int changes = 0; changes <= i % 4; ++changes) {
                damaged[random() % damaged.size()] = char(random());
            }
            Fuzz(damaged);
        }
        ++count;
    }
    // An empty folder would otherwise pass without testing anything.
    EXPECT_GT(count, 0);
}

} // namespace
