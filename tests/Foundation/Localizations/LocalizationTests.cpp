/*
 * Pins down how a LocalizedString becomes text: key lookup with its fallbacks, plural forms,
 * numbers, dates and durations, composed texts, letter case, and right-to-left marking. A text is
 * built once without a language and resolved only when translated, so the same object is often
 * checked in several cultures. Tests write their language files first, then either set the current
 * culture and call Translate, or name a culture through In(). Failures are checked on two sides,
 * by the returned text and by the logged message.
 */
#include "Foundation/Localizations/LocalizationFixture.h"
#include "Foundation/Localizations/LocalizationUtils.h"

#include <limits>

using namespace vtl;
using engine::DateTime;
using engine::TimeSpan;

namespace tests {

using enum LanguageType;

TEST_F(LocalizationTest, AMissingTranslationFallsBackToEnglishAndThenToItsKey) {
    Write("German", "onlyGerman = Ja\ndays = Tage");
    Localization::SetCulture(German);
    EXPECT_EQ(Localization::Translate(Localization::Key("onlyGerman")), "Ja");
    EXPECT_EQ(Localization::Translate(Localization::Key("hello")), "Hello");
    EXPECT_TRUE(HasWarned("No translation found for 'hello'; falling back to English"));
    // The last resort is the key itself, logged as an error rather than a warning.
    EXPECT_EQ(Localization::Translate(Localization::Key("nowhere")), "nowhere");
    EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "Not even English has a translation for nowhere"));

    // A text without a count in the language is better than the right form in English.
    EXPECT_EQ(Localization::Translate(Localization::PluralKey("days", 1)), "Tage");
    EXPECT_EQ(Localization::Translate(Localization::PluralKey("nothing", -1)), "nothing");
    EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "Not even English has a plural translation for nothing"));
}

TEST_F(LocalizationTest, TheCountChoosesThePluralForm) {
    // An exact count is looked up first, negative ones included, and $n takes the rest: 7 has no
    // form of its own and gives "keys".
    Write("English", "key$0 = no keys\nkey$1 = a key\nkey$-1 = a lost key\nkey$n = keys\nbare = bare");
    const std::vector<std::pair<int, std::string_view>> cases = {
        {0, "no keys"}, {1, "a key"}, {-1, "a lost key"}, {7, "keys"}};
    for (const auto& [count, expected] : cases) {
        EXPECT_EQ(Localization::Translate(Localization::PluralKey("key", count)), expected);
    }
    // A key without any counted form serves for all counts.
    EXPECT_EQ(Localization::Translate(Localization::PluralKey("bare", 3)), "bare");
}

TEST_F(LocalizationTest, NumbersFollowTheCulture) {
    using enum NumberFormatting;
    struct Case {
        LocalizedString text;
        std::string_view english;
        std::string_view german;
    };
    // Halves round away from zero, so 2.5 gives 3, and -0.4 loses its minus with its digits.
    // 0.145f lies slightly below 0.145 in binary yet gives 0.15, so its decimal digits are what is
    // rounded. The flag after the decimals turns on both thousands separators and trailing zeros:
    // 1234.5 is "1,234.50" with it and "1234.5" without. A fractional percentage is scaled, 0.256
    // to 25.6%, but a whole 25 is taken as it is.
    const std::vector<Case> cases = {
        {Localization::Integer(1234567), "1,234,567", "1.234.567"},
        {Localization::Integer(-1234567, PlusX), "+-1,234,567", "+-1.234.567"},
        {Localization::Integer(std::numeric_limits<std::int64_t>::min()), "-9,223,372,036,854,775,808",
         "-9.223.372.036.854.775.808"},
        {Localization::Integer(2.5), "3", "3"},
        {Localization::Integer(-0.4f), "0", "0"},
        {Localization::Integer(1e15), "1,000,000,000,000,000", "1.000.000.000.000.000"},
        {Localization::Float(1234.5f, 2, true), "1,234.50", "1.234,50"},
        {Localization::Float(1234.5, 2, false), "1234.5", "1234,5"},
        {Localization::Float(0.145f, 2, false), "0.15", "0,15"},
        {Localization::Float(*engine::Decimal::Parse("0.125"), 2, true), "0.13", "0,13"},
        {Localization::Float(2, 2, false, XTimes), "2x", "2x"},
        {Localization::Float(1.5, -1, true), "1.50", "1,50"},
        {Localization::Integer(5, PlusPercentage), "+5%", "+5%"},
        {Localization::Percentage(25), "25%", "25%"},
        {Localization::Percentage(0.256f, 1), "25.6%", "25,6%"},
    };
    for (const auto& [text, english, german] : cases) {
        // The text's own description names the failing case.
        EXPECT_EQ(In(English, text), english) << ToText(text);
        EXPECT_EQ(In(German, text), german) << ToText(text);
    }
    // French groups digits with a no-break space, which looks like a plain one in a failure
    // message.
    EXPECT_EQ(engine::CultureInfo("fr").FormatNumber("1234567", "N0"), "1\u00A0234\u00A0567");
    // A decimal count of -1 leaves the count to the culture, which works only together with the
    // flag; 1.5 above becomes "1.50" that way.
    EXPECT_THROW(Localization::Float(1.0f, -1, false), engine::Error);
    // Infinity and NaN have no integer value; the test asks only that they neither throw nor
    // vanish.
    for (const double odd : {std::numeric_limits<double>::infinity(), std::numeric_limits<double>::quiet_NaN()}) {
        EXPECT_FALSE(In(English, Localization::Integer(odd)).empty());
    }
}

TEST_F(LocalizationTest, TheMinusStandsBeforeAPercentageHoweverItIsWritten) {
    // The translator puts the sign in front. Filling in "-50" as it stands would give "%-50", so
    // the minus has to be taken off the number and set before the whole pattern.
    Write("Turkish", "percentage = %{0}");
    Localization::SetCulture(Turkish);
    EXPECT_EQ(Localization::Translate(Localization::Percentage(-50)), "-%50");
}

TEST_F(LocalizationTest, DatesFollowTheCulture) {
    const DateTime date(2024, 5, 1, 9, 5, 0);
    // The patterns differ by language as well as the names: German pads the hour to 09:05 where
    // English writes 9:05. The Thai calendar counts 543 years ahead, so 2024 becomes 2567.
    const std::vector<std::tuple<LanguageType, DateFormatting, std::string_view>> cases = {
        {English, DateFormatting::Date, "5/1/2024"},
        {German, DateFormatting::Date, "1.5.2024"},
        {English, DateFormatting::DateHourMinute, "01 May 2024 9:05"},
        {German, DateFormatting::DateHourMinute, "1. Mai 2024, 09:05"},
        {Turkish, DateFormatting::MonthYear, "Mayıs 2024"},
        {English, DateFormatting::Time, "9:05\u00A0AM"},
        {German, DateFormatting::Time, "09:05"},
        {Thai, DateFormatting::MonthYear, "พ.ค. 2567"}, // the short name, in the country's calendar
    };
    for (const auto& [language, formatting, expected] : cases) {
        EXPECT_EQ(In(language, Localization::Date(date, formatting)), expected);
    }
    // The pattern asks for the day first, but Japanese gets year, month and day in its own order;
    // only the time part stays as written.
    EXPECT_EQ(engine::CultureInfo("ja").FormatDate(date, "dd MMM yyyy H:mm"), "2024年5月1日 9:05");
}

TEST_F(LocalizationTest, DurationsShowTheirLargestUnits) {
    using enum TimeSpanFormatting;
    // The sum is taken in seconds, so span(1, 0, 5, 0) is 86,700 and a negative part makes a
    // negative duration.
    const auto span = [](int days, int hours, int minutes, int seconds) {
        return TimeSpan::FromSeconds(((days * 24.0 + hours) * 60 + minutes) * 60 + seconds);
    };
    struct Case {
        TimeSpan duration;
        TimeSpanFormatting parts;
        std::string_view withZeros;
        std::string_view withoutZeros;
    };
    // Parts are counted from the largest unit that isn't zero, and zeros inside use up a part. One
    // day and five minutes in two parts is "1d 0h"; dropping zeros leaves "1d" and does not bring
    // the minutes back. If nothing is left, seconds stand alone as "0s".
    const std::vector<Case> cases = {
        {span(1, 0, 5, 0), ThreeParts, "1d 0h 5m", "1d 5m"},
        {span(1, 0, 5, 0), TwoParts, "1d 0h", "1d"},
        {span(0, 2, 0, 30), ThreeParts, "2h 0m 30s", "2h 30s"},
        {span(0, 0, 0, 45), FourParts, "45s", "45s"},
        {span(0, 0, 0, 0), TwoParts, "0s", "0s"},
        {span(0, 0, 0, -5), TwoParts, "-5s", "-5s"},
        {span(1200, 1, 1, 1), FourParts, "1200d 1h 1m 1s", "1200d 1h 1m 1s"},
    };
    for (const auto& [duration, parts, withZeros, withoutZeros] : cases) {
        // The second argument says whether zero units are dropped.
        EXPECT_EQ(Localization::Translate(Localization::TimeSpan(duration, false, parts)), withZeros);
        EXPECT_EQ(Localization::Translate(Localization::TimeSpan(duration, true, parts)), withoutZeros);
    }
    EXPECT_EQ(Localization::Translate(Localization::Days(1)), "1 day");
    // Unlike the "1200d" of a duration, a spelled-out count of days is grouped.
    EXPECT_EQ(Localization::Translate(Localization::Days(1000)), "1,000 days");
}

TEST_F(LocalizationTest, ATextIsComposedOfOthersAndFollowsTheLanguage) {
    Write("German", "hello = Hallo");
    // Arguments may be used in any order, doubled braces print single ones, and Join without a
    // separator puts its parts side by side. The literal "{0}" comes in as an argument and is not
    // filled in again, so it survives as "a{0}".
    const auto text = Localization::Format(
        "{1}: {0} {{0}}", {Localization::Join(nullptr, {Localization::Key("hello"), Localization::Integer(1000)}),
                           Localization::Concat({Localization::Literal("a"), Localization::Literal("{0}")})});
    EXPECT_EQ(Localization::Translate(text), "a{0}: Hello1,000 {0}");
    Localization::SetCulture(German);
    // The same object follows the new culture, so a translation must not be kept inside it across
    // SetCulture.
    EXPECT_EQ(Localization::Translate(text), "a{0}: Hallo1.000 {0}");
}

TEST_F(LocalizationTest, ANameStandsInASentenceInTheFormThatTheTranslatorAsksFor) {
    // {0:what} looks for an entry named after the translated word plus the form, here
    // "Anahtarlar:what", not after the key "keys". {0:lower} needs no entry and changes the case
    // itself.
    Write("Turkish", "keys = Anahtarlar\nAnahtarlar:what = anahtarları\nspend = Ver {0:what}, {0:lower} bitti");
    // German nouns keep their capital even under "lower", and a number pattern on a text has no
    // effect.
    Write("German", "keys = Goldschlüssel\nspend = Gib {0:lower} aus, {0:N0}!");
    const auto text = Localization::Format(Localization::Key("spend"), {Localization::Key("keys")});
    Localization::SetCulture(Turkish);
    EXPECT_EQ(Localization::Translate(text), "Ver anahtarları, anahtarlar bitti");
    Localization::SetCulture(German);
    EXPECT_EQ(Localization::Translate(text), "Gib Goldschlüssel aus, Goldschlüssel!");
    // Both capitals are lowered, not just the first, which would give "iJssalon".
    EXPECT_EQ(In(English, Localization::Format("een {0:lower}", {Localization::Literal("IJssalon")})), "een ijssalon");
}

TEST_F(LocalizationTest, ATranslationWithAWrongPlaceholderShowsItsRawText) {
    // These are an index without an argument, unbalanced braces, a placeholder that is no number,
    // an empty one, and an index too large for an integer type.
    const std::vector<std::pair<std::string, std::string>> texts = {
        {"wrong", "Level {1}"},  {"open", "Level {0"}, {"closed", "Level }"},
        {"letter", "Level {x}"}, {"none", "Level {}"}, {"huge", "{99999999999999999999}"}};
    std::string file;
    for (const auto& [key, raw] : texts) {
        file += key + " = " + raw + "\n";
    }
    Write("English", file);
    for (const auto& [key, raw] : texts) {
        const auto text = Localization::Format(Localization::Key(key), {Localization::Integer(3)});
        // Translate passes the failure on, while TranslateSafely returns the raw translation and
        // logs the key and the language.
        EXPECT_THROW(Localization::Translate(text), TranslationError);
        EXPECT_EQ(Localization::TranslateSafely(text), raw);
        EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "[KeyString=" + key + "], English")) << raw;
    }
}

TEST_F(LocalizationTest, CapitalsFollowTheCultureAndSpareTheTags) {
    // A "<" that no ">" follows is no tag, so the text after it still counts as text.
    const auto title = Localization::Literal("Title <3");
    EXPECT_EQ(In(English, Localization::ToUpper(title)), "TITLE <3");
    // Turkish pairs i with a dotted capital, which is why the culture has to do the casing.
    EXPECT_EQ(In(Turkish, Localization::ToUpper(title)), "TİTLE <3");
    // Only the text between the tags is changed. The channel 0.5 becomes 80 in hexadecimal, and
    // the fourth component does not appear in the tag.
    EXPECT_EQ(In(English, Localization::ToUpper(Localization::Colored(title, {1, 0, 0.5f, 0}))),
              "<color=#FF0080>TITLE <3</color>");
    EXPECT_EQ(In(English, Localization::ToLower(Localization::Bold(Localization::Literal("Stadt")), true)),
              "<b>stadt</b>");
    // With true, a language that capitalizes its nouns keeps them, so German leaves "Stadt" alone
    // while English gives "stadt". With false German lowers as well.
    EXPECT_EQ(In(German, Localization::ToLower(Localization::Literal("Stadt"), true)), "Stadt");
    EXPECT_EQ(In(German, Localization::ToLower(Localization::Literal("Groß"), false)), "groß");
}

TEST_F(LocalizationTest, ArabicTextsAreMarkedAndWrittenInTheirOwnDigits) {
    // The direction mark is set at the start of both lines, outside the tag, and digits inside the
    // tag are replaced while the size 30 in it stays. Arabic also drops the vowel marks, which
    // Farsi keeps.
    const auto text = Localization::Format("{0}\n{1}", {Localization::FontSize(Localization::Literal("مَدِينَة 12"), 30),
                                                        Localization::Literal("Vantreel 6")});
    EXPECT_EQ(In(Arabic, text), "\u200F<size=30>مدينة ١٢</size>\n\u200FVantreel ٦");
    EXPECT_EQ(In(Farsi, text), "\u200F<size=30>مَدِينَة ۱۲</size>\n\u200FVantreel ۶");
    // A text without letters shows that the two cultures mark a negative number differently:
    // Arabic right-to-left, Farsi left-to-right.
    EXPECT_EQ(In(Arabic, Localization::Literal("-5")), "\u200F-٥");
    EXPECT_EQ(In(Farsi, Localization::Literal("-5")), "\u200E-۵");
    // An empty text gets no mark, so it stays empty to callers that compare it.
    EXPECT_EQ(In(Arabic, Localization::LiteralEmpty()), "");
}

TEST_F(LocalizationTest, WhatOthersWroteKeepsItsLettersAndTheirOrder) {
    const auto greeting = [](std::string name) {
        return Localization::Format("مدينة 12: {0}", {Localization::Verbatim(std::move(name))});
    };
    // The "<" of a name is doubled, so it doesn't come out as the tag it spells.
    EXPECT_EQ(In(English, greeting("<b>Ada 5</b>")), "مدينة 12: <<b>Ada 5<</b>");
    // In a right-to-left sentence the name is enclosed in isolates, and its 5 keeps its shape
    // while the 12 outside changes.
    EXPECT_EQ(In(Arabic, greeting("<b>Ada 5</b>")), "\u200Fمدينة ١٢: \u2068<<b>Ada 5<</b>\u2069");
    EXPECT_EQ(In(Farsi, greeting("Ada P.")), "\u200Fمدينة ۱۲: \u2068Ada P.\u2069");
    // Direction controls within the name are removed; a closing isolate left in would end the
    // enclosure early.
    EXPECT_EQ(In(English, greeting("\u202EAda\u2069")), "مدينة 12: Ada") << "nobody turns the words around their name";
    EXPECT_EQ(In(Arabic, Localization::Verbatim("")), "");
}

TEST_F(LocalizationTest, TextsAreEqualIfKindAndContentAre) {
    const auto key = Localization::Key("a");
    EXPECT_EQ(key, Localization::Key("a"));
    EXPECT_NE(key, Localization::PluralKey("a", 1));
    EXPECT_NE(Localization::PluralKey("a", 1), Localization::PluralKey("a", 2));
    EXPECT_NE(key, LocalizedString());
    EXPECT_EQ(Localization::Format("{0}", {Localization::Integer(1)}),
              Localization::Format("{0}", {Localization::Integer(1)}));
    // The type of the number counts as content: an int 1 and a 64-bit 1 are different.
    EXPECT_NE(Localization::Format("{0}", {Localization::Integer(1)}),
              Localization::Format("{0}", {Localization::Integer(std::int64_t(1))}));
    // The flag of ToLower takes no part in the comparison, so texts that compare equal may still
    // translate differently in German.
    EXPECT_EQ(Localization::ToLower(key, true), Localization::ToLower(key, false));

    EXPECT_TRUE(Localization::IsNullOrEmpty(nullptr));
    EXPECT_TRUE(Localization::IsNullOrEmpty(Localization::LiteralEmpty()));
    // A literal built from "" is not the empty text here; the check does not look at its content.
    EXPECT_FALSE(Localization::IsNullOrEmpty(Localization::Literal("")));
}

TEST_F(LocalizationTest, TextsDescribeThemselvesInLogs) {
    const auto text = Localization::Format(Localization::PluralKey("days", 2),
                                           {Localization::Integer(2), Localization::Float(1.5f, 2, false),
                                            Localization::Date(DateTime(2024, 5, 1)), nullptr});
    // Values appear as stored, with an invariant date and the pattern kept beside them, so log
    // lines do not change with the language. A null argument is written out rather than skipped.
    EXPECT_EQ(ToText(text), "[FormatString: Format=[KeyString=days,Count=2], Args=[RawIntegerString: Integer=2];"
                            "[RawFloatString: Float=1.5, Format=0.##];"
                            "[RawDateTimeString: DateTime=05/01/2024 00:00:00, Format=d];null]");
}

TEST_F(LocalizationTest, PlaceholdersMayCarryAPatternAndCanBeCounted) {
    using namespace vtl;
    EXPECT_EQ(Localization::Translate(Localization::Format("{0:N0}!", {Localization::Integer(1200)})), "1,200!");
    // Escaped braces don't count, patterns are ignored, and repeated ids are merged and sorted:
    // {2}, {0:N0} and {2} give 0 and 2.
    EXPECT_EQ(LocalizationUtilities::GetPlaceholderIds("{2} {{1}} {0:N0} {2}"), (std::vector{0, 2}));
    std::string error;
    EXPECT_TRUE(LocalizationUtilities::TryValidateFormatPlaceholders(Localization::Key("percentage"), 1, error));
    EXPECT_FALSE(LocalizationUtilities::TryValidateFormatPlaceholders(Localization::Key("hello"), 1, error));
    // The message gives the found count, the expected one and then the text: "Hello" has 0
    // placeholders where 1 was asked for.
    EXPECT_TRUE(error.ends_with("0 != 1\nHello"));
}

} // namespace tests
