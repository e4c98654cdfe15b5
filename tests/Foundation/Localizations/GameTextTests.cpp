/*
 * Checks how texts come out in the end: counters, the game title, texts that a template brings
 * along, and the delivered languages. GameTextTest works on the fixture's small written content,
 * so its expected strings depend on what the fixture or the test wrote before translating.
 * DeliveredTextsTest instead opens the content directory given by VTL_CONTENT, and therefore fails
 * when delivered language data changes. Both rely on the log of a TestApplication where a fallback
 * or a loading problem must show.
 */
#include "Foundation/Localizations/LocalizationFixture.h"
#include "Foundation/Localizations/LocalizationUtils.h"
#include "Foundation/Localizations/RemoteLocalizationAsset.h"
#include "Foundation/Localizations/SerializedLocalizationKey.h"

#include "Engine/Scene/TemplateLibrary.h"

using namespace vtl;

namespace tests {

namespace {

class EventAssets : public engine::Component {
public:
    FIELDS(engine::Component, _title, _name)

    RemoteLocalizationAsset _title;
    SerializedLocalizationKey _name;
};

} // namespace

using GameTextTest = LocalizationTest;

TEST_F(GameTextTest, CountersAreWrittenAsTheCultureDoes) {
    EXPECT_EQ(Localization::Translate(LocalizationUtils::FormatXY(1234, 5000)), "1,234/5,000");
    // Without a second argument the counter is written against 1.
    EXPECT_EQ(Localization::Translate(LocalizationUtils::FormatXY(3)), "3/1");
    EXPECT_EQ(Localization::Translate(LocalizationCache::GameTitle()), "Vantreel 6");
}

TEST_F(GameTextTest, ATemplateBringsTextsOfItsOwnAndNamesThoseOfTheGame) {
    // The title's texts carry no language, so their position counts: the first is read under
    // English, the second under German. The name instead refers to the key "crane" and lists three
    // parts, which fill {0}, {1} and {2} in that order.
    app.folder.Write("content/templates/fair.xml", R"(<object name="fair"><EventAssets>
        <title referenceKey="fair"><translations><text text="Fair"/><text text="Messe"/><text/></translations></title>
        <name serializedLocalizationKey="crane">
            <parameters><part parameterType="Hours" hours="12"/>
                        <part parameterType="Key" parameterLocalizationKey="hello"/><part literal="!"/></parameters>
        </name>
    </EventAssets></object>)");
    // The hour part goes through hour_symbol and the key part through hello, so 12, hello and "!"
    // give "12h crane Hello!". Both languages need these helper keys too, or the parts would not
    // follow the culture.
    Write("English", "crane = {0} crane {1}{2}\nhour_symbol = {0}h\nhello = Hello");
    Write("German", "crane = {0}-Kran {1}{2}\nhour_symbol = {0} Std.\nhello = Hallo");
    auto& scenes = app.application.GetScenes();
    engine::TemplateLibrary library(app.application.GetContent(), scenes);
    // The template names its component by the tag EventAssets, so the type is registered before
    // anything is instantiated.
    library.GetRegistry().Add<EventAssets>();
    const auto& assets = library.Instantiate<EventAssets>("fair", scenes.GetActiveScene());

    EXPECT_EQ(Localization::Translate(assets._title.GetLocalization()), "Fair");
    EXPECT_EQ(Localization::Translate(assets._name.Translate()), "12h crane Hello!");
    Localization::SetCulture(LanguageType::German);
    EXPECT_EQ(Localization::Translate(assets._title.GetLocalization()), "Messe");
    EXPECT_EQ(Localization::Translate(assets._name.Translate()), "12 Std.-Kran Hallo!");

    Localization::SetCulture(LanguageType::Turkish); // which the fair doesn't speak
    EXPECT_EQ(Localization::Translate(assets._title.GetLocalization()), "Fair");
    EXPECT_TRUE(HasWarned("Missing remote localization 'fair' for language 'Turkish'. Fallback to english."));
    // An asset without any texts has no English to fall back to and shows a marker instead.
    EXPECT_EQ(Localization::Translate(RemoteLocalizationAsset().GetLocalization()), "!!!MISSING!!!");
}

TEST(DeliveredTextsTest, APhoneOfAnyCountryGetsItsOwnLanguage) {
    const engine::Content content(VTL_CONTENT);
    // Locales come with an underscore or a hyphen. An Austrian phone gets German although the
    // region differs, and Ukrainian, which has no match, ends at English.
    constexpr std::pair<const char*, std::string_view> Phones[] = {
        {"zh_TW", "Chinese_Traditional"}, {"zh-HK", "Chinese_Traditional"},
        {"zh_CN", "Chinese_Simplified"},  {"de-AT", "German"},
        {"pt_PT", "Portugese"},           {"uk_UA", "English"},
    };
    for (const auto& [locale, expected] : Phones) {
        const LocalizationCultures cultures(content, GetDefaultLanguages({.languages = {locale}}));
        EXPECT_EQ(cultures.GetDefaultCulture().GetIdentifier(), expected) << locale;
    }
}

TEST(DeliveredTextsTest, EveryLanguageOfTheGameLoadsWithoutAComplaint) {
    TestApplication app;
    const engine::Content content(VTL_CONTENT);
    const LocalizationCultures cultures(content, {"en"});
    // Ties the delivered cultures to the enumeration: a LanguageType added without its culture
    // data fails here.
    EXPECT_EQ(cultures.GetSupportedCultures().size(), engine::EnumValues<LanguageType>().size());
    for (const auto& culture : cultures.GetSupportedCultures()) {
        const LoadedLocalizations texts(content, culture);
        EXPECT_TRUE(texts.Find("hour_symbol")) << culture.GetIdentifier();
        // A right-to-left culture must carry one of the two flags, and a left-to-right one
        // neither.
        EXPECT_EQ(culture.GetInfo().IsRightToLeft(),
                  culture.HasFlag(CultureFlags::RtlFix) || culture.HasFlag(CultureFlags::ArabicFixer));
    }
    // Checked after the loop, because loading the texts is what would log. A mere warning already
    // fails the test.
    for (const auto& message : app.log.messages) {
        EXPECT_EQ(message.type, engine::LogType::Log) << message.text;
    }
}

} // namespace tests
