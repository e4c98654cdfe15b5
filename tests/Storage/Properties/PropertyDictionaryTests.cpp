/*
 * Tests how balance text becomes values. ParsePropertyFileFormat turns lines into a tree of nodes
 * by the dots in their keys and takes in the overrides of providers; GetProperty then parses the
 * text of a value into the type that is asked for. So a bad value is found when it is read, not
 * when the file is. The tests follow that path from lines to values, lists, failures and
 * overrides, and end with the server's answer, which overrides can come from.
 */
#include "Storage/Properties/PersistentProperty.h"
#include "Storage/Properties/PropertiesFileParser.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

using vtl::PropertiesFileParser::ParsePropertyFileFormat;

namespace {

// Each season has its own bit, so several fit into one value: 'winter, Spring' is 4 + 1 = 5.
ENUM(Season, Spring = 1, Summer = 2, Winter = 4)

template <class Action>
std::string MessageOf(Action action) {
    try {
        action();
    } catch (const std::exception& error) {
        return engine::Describe(error);
    }
    return "no failure";
}

class Source : public vtl::IPropertyOverrideProvider {
public:
    // The name is only viewed and must outlive the source, as literals do; the lines are owned.
    Source(std::string_view name, vtl::PropertyLines lines) : _name(name), _lines(std::move(lines)) {}
    std::string_view GetName() const override { return _name; }
    const vtl::PropertyLines* GetPropertyOverrides() const override { return &_lines; }

private:
    std::string_view _name;
    vtl::PropertyLines _lines;
};

TEST(BalanceFileTest, ReadsLinesIntoATreeOfNodes) {
    // A # makes a comment only as the first character of a line, so ' #b' is a key. The first =
    // ends the key, which leaves 'b = c' as a value. A leading dot opens no node, an empty value
    // is kept, and the later price, 7, wins over 5.
    const auto root = ParsePropertyFileFormat("#a = 1\n"
                                              " #b = 1\r\n"
                                              "no separator\n"
                                              "= no key\n"
                                              "formula = b = c\r\n"
                                              "shop.cranes.price = 5\n"
                                              "shop.open =\n"
                                              ".odd = 3\n"
                                              "shop.cranes.price = 7");
    EXPECT_FALSE(root->HasProperty("#a"));
    EXPECT_EQ(root->GetProperty<int>("#b"), 1);
    EXPECT_EQ(root->GetProperty<std::string>("formula"), "b = c");
    EXPECT_EQ(root->GetProperty<int>(".odd"), 3);
    EXPECT_EQ(root->GetNested("shop").GetProperty<std::string>("open"), "");
    EXPECT_EQ(root->GetNested("shop").GetNested("cranes").GetProperty<int>("price"), 7);
}

TEST(BalanceFileTest, TellsWhetherThereAreComments) {
    for (const auto& [text, expected] : {std::pair("#a = 1", true), {"a = 1\n# b", true}, {" #a = 1\nb = #", false}}) {
        // Starts as the opposite, so a flag that the parser leaves alone fails the test.
        bool hasComments = !expected;
        ParsePropertyFileFormat(text, {}, &hasComments);
        EXPECT_EQ(hasComments, expected) << text;
    }
}

TEST(BalanceFileTest, LeavesOutAPathThatGoesTooDeep) {
    tests::TestLog log;
    std::string text = "a.b = 1\n";
    // Makes one key with 200000 dots. It is left out with an error, while the lines before and
    // after it are read as usual.
    for (int i = 0; i < 200'000; ++i) {
        text += "a.";
    }
    const auto root = ParsePropertyFileFormat(text + "b = 2\na.c = 3");
    EXPECT_TRUE(log.Expect(engine::LogType::Error, "A property is nested too deeply: 'a.a.a."));
    EXPECT_EQ(root->GetNested("a").GetProperty<int>("b"), 1);
    EXPECT_EQ(root->GetNested("a").GetProperty<int>("c"), 3);
}

TEST(BalanceFileTest, FindsNodesByTypeInTheOrderOfTheFile) {
    const auto root = ParsePropertyFileFormat("bakery.price = 1\nschool.type = community\nkiosk.type = commercial\n"
                                              "bakery.type = commercial\nodd.type = Commercial");
    // bakery comes first because its price opens the node in the first line, though its type
    // follows that of kiosk. Types are compared with their case, so odd is not found.
    std::string found;
    for (const auto* node : root->GetAllNestedWithType("commercial")) {
        found += std::string(node->GetBaseKey()) + " ";
    }
    EXPECT_EQ(found, "bakery kiosk ");
}

TEST(BalanceFileTest, FlatLinesAndBakedOverridesAreTextAgain) {
    const std::string text = "a.b = 1\n#note = 2\na.c = 2\na.b = 3\n";
    // The later a.b replaces the value but keeps the place of the first.
    EXPECT_EQ(vtl::PropertiesFileParser::MergeProperties(vtl::PropertiesFileParser::ParsePropertyLines(text)),
              "a.b = 3\na.c = 2\n");
    const Source source("WebService", {{"a.c", "9"}, {"new", "1"}});
    // a.c is in the text and takes the 9; new is not, and is left out.
    EXPECT_EQ(vtl::PropertiesFileParser::BakeOverrides(text, vtl::PropertyOverrideProviders({&source})),
              "a.b = 3\na.c = 9\n");
}

TEST(BalanceValueTest, ReadsEveryKindOfNumber) {
    using namespace vtl::PropertiesParser;
    // Commas between digits are skipped, a minus may stand at the end, and an int may have a
    // fraction if it is zero.
    EXPECT_EQ(Parse<int>(" 1,000 "), 1000);
    EXPECT_EQ(Parse<int>("5-"), -5);
    EXPECT_EQ(Parse<int>("+5.00"), 5);
    EXPECT_EQ(Parse<std::int64_t>("9223372036854775807"), 9223372036854775807);
    EXPECT_EQ(Parse<double>("-1,234.5"), -1234.5);
    EXPECT_EQ(Parse<float>(".5"), 0.5f);
    for (const auto* text : {"", "5.5", "1e3", "0x10", "$5", "--5", "2147483648", "nan", "1 2"}) {
        EXPECT_THROW(Parse<int>(text), ParseError) << text;
    }
    for (const auto* text : {"", "1e3", "inf", "1.2.3", "-"}) {
        EXPECT_THROW(Parse<double>(text), ParseError) << text;
    }
}

TEST(BalanceValueTest, ReadsTheOtherKindsOfValues) {
    using namespace vtl::PropertiesParser;
    EXPECT_TRUE(Parse<bool>(" True "));
    EXPECT_THROW(Parse<bool>("1"), ParseError);
    EXPECT_EQ(Parse<Season>("winter, Spring"), Season(5));
    EXPECT_EQ((Parse<std::pair<std::string, int>>("a,,5")), (std::pair<std::string, int>("a", 5)));
    EXPECT_EQ(Parse<engine::DateTime>("2024-03-01 10:00"), engine::DateTime(2024, 3, 1, 10));
    EXPECT_EQ(MessageOf([] { Parse<std::pair<Season, int>>("Winter"); }),
              "Failed to parse 'Winter' to type 'pair<Season,int>' <- "
              "Cannot parse 'Winter' into a 'pair<Season,int>'");
}

TEST(BalanceValueTest, ReadsLists) {
    using namespace vtl::PropertiesParser;
    // Brackets are optional and empty parts are skipped. A list of pairs is divided by |, as the
    // comma already divides the pair.
    EXPECT_EQ(ParseList<int>("[1, 2,,3]"), (std::vector{1, 2, 3}));
    EXPECT_EQ(ParseList<int>("[]"), std::vector<int>());
    EXPECT_EQ((ParseList<std::pair<int, int>>("1,5 | 60,50")), (std::vector<std::pair<int, int>>{{1, 5}, {60, 50}}));
    EXPECT_EQ(MessageOf([] { ParseList<int>("[1,2"); }), "Unable to parse array: [1,2");
    EXPECT_EQ(MessageOf([] { ParseList<int>("]1["); }), "Unable to parse array: ]1[");
}

TEST(PropertyDictionaryTest, FailuresNameTheFullKey) {
    const auto root = ParsePropertyFileFormat("cranes.price = many");
    const auto& cranes = root->GetNested("cranes");
    EXPECT_EQ(MessageOf([&] { cranes.GetProperty<int>("speed"); }),
              "Failed to parse property key 'cranes.speed' <- Property does not exist 'cranes.speed'");
    // A default stands in for a missing key only: text that can't be read is still a failure.
    EXPECT_EQ(MessageOf([&] { cranes.GetOptionalProperty<int>("price", 1); }),
              "Failed to parse property key 'cranes.price' <- Failed to parse 'many' to type 'int' <- "
              "The text has another form.");
    EXPECT_EQ(MessageOf([&] { cranes.GetNested("offer"); }),
              "Nested property dictionary does not exist 'cranes.offer'");
    EXPECT_EQ(cranes.GetOptionalProperty<int>("speed", 3), 3);
    EXPECT_EQ(cranes.GetOptionalProperty<int>("speed"), std::nullopt);
}

TEST(PropertyOverrideTest, OnlyTheFirstOverrideOfAnOpenKeyOfTheFileCounts) {
    tests::TestApplication game;
    // The first provider goes before the second, so its 5 beats the 6. The * closes speed to
    // overrides and isn't part of the key, the type stays what the file says, and bridges is not
    // in the file, so no node is made for it.
    const Source tester("MABManager", {{"cranes.price", "5"}, {"cranes.type", "b"}, {"bridges.price", "1"}});
    const Source server("WebService", {{"cranes.price", "6"}, {"cranes.speed", "9"}, {"cranes.size", "huge"}});
    const auto root = ParsePropertyFileFormat("cranes.price = 1\n*cranes.speed = 2\ncranes.type = a\ncranes.size = 3",
                                              vtl::PropertyOverrideProviders({&tester, &server}));
    const auto& cranes = root->GetNested("cranes");

    EXPECT_EQ(cranes.GetProperty<int>("price"), 5);
    EXPECT_EQ(cranes.GetProperty<int>("speed"), 2);
    EXPECT_EQ(cranes.GetType(), "a");
    EXPECT_FALSE(root->HasNestedProperties("bridges"));
    EXPECT_TRUE(game.log.Expect(engine::LogType::Warning,
                                "Property override from 'WebService' will be ignored. The key 'speed' can not be "
                                "overridden: 'cranes.speed = 9'"));
    EXPECT_TRUE(game.log.Expect(engine::LogType::Warning,
                                "Property override from 'MABManager' will be ignored. The key does not exist in the "
                                "balance: 'bridges = 1'"));

    // The override is plain text until it is asked for as an int, so the error is logged by this
    // read.
    EXPECT_EQ(cranes.GetProperty<int>("size"), 3) << "an override that doesn't read leaves the file's value";
    EXPECT_TRUE(game.log.Expect(engine::LogType::Error, "Failed to parse 'huge' to 'int'"));

    // This also reaches nodes already handed out: cranes gives the file's 1 again.
    root->SetOverridesIgnored(true);
    EXPECT_EQ(cranes.GetProperty<int>("price"), 1);
}

TEST(ServerPropertiesTest, FindsOverridesAndTheTestGroupInAnAnswer) {
    tests::TestApplication game;
    // Only keys that begin with 'property.' in small letters are overrides, and they lose that
    // beginning; the carriage return after the 5 is cut off.
    const vtl::ServerProperties answer("abgroup=B\nproperty.cranes.x = 5\r\nfoo=1\nfoo=2\nProperty.y=1\nrubbish\n=5",
                                       "WebService");
    EXPECT_EQ(answer.GetABGroup(), "B");
    EXPECT_EQ(answer.GetOverrideProperties(), (vtl::PropertyLines{{"cranes.x", "5"}}));
    EXPECT_EQ(answer.GetProperties().size(), 5u);
    EXPECT_TRUE(
        game.log.Expect(engine::LogType::Warning,
                        "Duplicate key in 'WebService' server response. This value will be ignored: 'foo = 2'"));
    EXPECT_EQ(vtl::ServerProperties("", "WebService").GetABGroup(), "notset");
}

} // namespace
