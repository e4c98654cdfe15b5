/*
 * Builds small pieces of interface from markup and checks what the text components make of them:
 * wording, colour, alignment, font size and the vertices of the letters. Animated ones are checked
 * by letting the app run for a set time and reading the state in between. The expected values
 * follow from the attributes in the markup and from the styles and templates of the content, so a
 * change there can fail a test as well. The last tests cover badges, which hide themselves when
 * they have nothing to tell.
 */
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationCulture.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Services/Store/StoreProduct.h"
#include "ScreenSupport/Kit.h"
#include "Views/UI/Text/NumberTweener.h"
#include "Views/UI/Text/NumberViews.h"
#include "Views/UI/Text/ScrollingText.h"
#include "Views/UI/Text/TextBadge.h"
#include "Views/UI/Text/TextStyleSettings.h"

#include <fmt/format.h>

#include <algorithm>

namespace vtl {
namespace {

class TextTest : public tests::Kit {
protected:
    // The fields go into the text element as attributes, while what is given as beside becomes
    // further components of the same object.
    VTLText& BuildText(std::string_view fields, std::string_view size = "400, 80", std::string_view beside = "") {
        return Build<VTLText>(fmt::format(R"(<object name="text"><RectTransform size="{}"/><VTLText {}/>{}</object>)",
                                          size, fields, beside));
    }
};

TEST_F(TextTest, WhatTheCodeSetsBeforeATextWakesWinsOverItsTemplate) {
    // Inactive, so the text doesn't wake until SetActive below, and the code can set its values
    // first.
    auto& text = Build<VTLText>(R"(<object name="text" active="false"><RectTransform/>
        <VTLText key="ok" style="Default_Red" toUpper="true"/></object>)");
    text.SetLocalizedString(Localization::Key("cancel"));
    text.ApplyStyle(TextStyleType::Default_White);
    text.GetObject().SetActive(true);
    // Key and style come from the code, but toUpper wasn't set there and still applies from the
    // template.
    EXPECT_EQ(text.GetText(), "CANCEL");
    EXPECT_EQ(text.GetColor(), engine::Color::White);
}

TEST_F(TextTest, ATextInACultureThatReadsFromTheRightChangesSidesAndBack) {
    auto& text = BuildText(R"(alignment="UpperRight")");
    const LocalizationCulture arabic("Arabic", "Arabic", {"ar"}, "ar");
    // The settings hold a pointer to the culture, which therefore has to outlive their use.
    text.ApplySettings({.text = Localization::Literal("a"), .culture = &arabic});
    EXPECT_EQ(text.GetAlignment(), engine::TextAnchor::UpperLeft);
    // Without a culture the text returns to the side that the template gave it.
    text.ApplySettings({.text = Localization::Literal("a")});
    EXPECT_EQ(text.GetAlignment(), engine::TextAnchor::UpperRight);
    // An empty text hides its object instead of leaving an empty place.
    text.ApplySettings({.text = Localization::LiteralEmpty()});
    EXPECT_FALSE(IsShown("text"));
}

TEST_F(TextTest, ATextTakesTheLargestSizeOfTheDesignThatFits) {
    auto& text = BuildText(R"(text="Vantreel" fontSize="36" minFontSize="20")");
    // The first number is the size at which the text would just fit, the second the one chosen
    // from the steps 36, 30, 24 and 20. Room for 33 gives 30, as 36 is too large. Room for 5 still
    // gives 20, the smallest allowed, though the text is then wider than its place.
    for (const auto [fitting, chosen] : {std::pair(40.0f, 36), {33.0f, 30}, {29.0f, 24}, {21.0f, 20}, {5.0f, 20}}) {
        // The width is measured at the wanted size, and the height of 200 is ample, so that width
        // alone decides.
        text.GetRectTransform().SetSize({text.Measure(fitting).x, 200});
        EXPECT_EQ(text.GetActualFontSize(), chosen) << fitting;
    }
}

TEST_F(TextTest, AGradientLeavesTheRimAloneAndFadesWithItsText) {
    auto& text = BuildText(R"(text="I" color="#ffffff80" overrideTextAlpha="true" style="Gradient_EventYellow")");
    const auto& vertices = text.UpdateMesh().GetVertices();
    ASSERT_EQ(vertices.size(), 12u); // the rim's drop, the rim, the letter
    // Four vertices make a quad, so 4 is the first of the rim and 8 the first of the letter. The
    // rim has its own colour, but shares the alpha of 0x80 with the letter.
    EXPECT_EQ(vertices[4].color, engine::Color32(0x8a, 0x4a, 0x08, 0x80));
    EXPECT_EQ(vertices[8].color, engine::Color32(0xff, 0xc9, 0x28, 0x80));
    // Another corner of the same letter has another colour, which is the gradient.
    EXPECT_EQ(vertices[9].color, engine::Color32(0xff, 0xfb, 0xc2, 0x80));
}

TEST_F(TextTest, LettersJumpOneAfterTheOtherWithTheirShadows) {
    auto& text = BuildText(R"(text="II" style="Shadow_WhiteOnBlack")", "400, 80",
                           R"(<TextWaveAnimation playOnEnable="true" delayBetweenCharacters="1"/>)");
    // How much higher the letter of this quad is than the next one. Both shadows come before both
    // letters, so 0 compares the shadows and 2 the letters. The letters are equal, so any
    // difference comes from the jump.
    const auto getLead = [&](std::size_t quad) {
        const auto& vertices = text.UpdateMesh().GetVertices();
        return vertices.at(quad * 4).position.y - vertices.at(quad * 4 + 4).position.y;
    };
    // The first letter is at its height and the second, a second behind, still rests. One second
    // later it is the other way round.
    app.RunSeconds(0.48);
    EXPECT_NEAR(getLead(0), 100, 1);
    EXPECT_NEAR(getLead(2), 100, 1);
    app.RunSeconds(1);
    EXPECT_NEAR(getLead(2), -100, 1);
    app.RunSeconds(2);
    EXPECT_EQ(getLead(2), 0);
    // 6.48 seconds in all, which is the moment of the first check one round later.
    app.RunSeconds(3); // a round takes six seconds
    EXPECT_NEAR(getLead(2), 100, 2);
}

TEST_F(TextTest, ANumberIsCountedUpAndEndsExactly) {
    auto& tweener = Build<NumberTweener>(R"(<object name="number"><NumberTweener/></object>)");
    engine::Decimal shown;
    int finished = 0;
    tweener.FinishedTweeningEvent.Subscribe([&] { ++finished; });
    // No duration is given, and half a second turns out to be half the way. The end has 16 digits,
    // so a rounding error in the last step would show.
    tweener.StartTweening(100, 9'000'000'000'000'001, [&](const engine::Decimal& value) { shown = value; });
    app.RunSeconds(0.5);
    EXPECT_NEAR(shown.ToDouble(), 4.5e15, 1e10);
    // Starts again with a duration of 0 while the first count is running: the new callback gets 7
    // and nothing in between. The first count still has to arrive at its exact end, and the event
    // fires once for both.
    tweener.StartTweening(0, 7, 0, [](const engine::Decimal& value) { EXPECT_EQ(value, 7); });
    app.RunSeconds(1);
    EXPECT_EQ(shown, 9'000'000'000'000'001);
    EXPECT_EQ(finished, 1);
}

TEST_F(TextTest, CountsKeepToTheirRoom) {
    auto& view =
        Build<NumberTextView>(R"(<use template="ui/text"><NumberTextView maxDigits="2"/><BuildingAmountText/></use>)");
    view.Initialize(99);
    EXPECT_EQ(GetText("text"), "99");
    view.Initialize(100);
    // Two digits reach up to 99, and anything above is shown as "99+".
    EXPECT_EQ(GetText("text"), "99+");
    app.Find<BuildingAmountText>("text").TryShow(2);
    EXPECT_EQ(GetText("text"), "x2");
    // A single building needs no number, so the text is hidden.
    app.Find<BuildingAmountText>("text").TryShow(1);
    EXPECT_FALSE(IsShown("text"));
}

TEST_F(TextTest, ALineSlidesFromEndToEndOnlyWhileItIsTooLong) {
    Build<ScrollingText>(R"(<use template="ui/marquee"><ScrollingText scrollSpeed="1000"/></use>)");
    auto& text = app.Find<VTLText>("text");
    text.SetText("A line that is much too long for its place");
    app.RunSeconds(1);
    // After one second the line has slid to its end, where the right edges meet. Two seconds later
    // it is back at its start.
    EXPECT_NEAR(app.GetRect("text").GetRight(), app.GetRect("marquee").GetRight(), 0.01);
    app.RunSeconds(2);
    EXPECT_NEAR(app.GetRect("text").x, app.GetRect("marquee").x, 0.01);
    text.SetText("Short");
    app.RunFrames(2);
    // A text that fits rests in the middle of the screen, 1280 / 2, and needs no mask to cut it
    // off.
    EXPECT_NEAR(app.GetRect("text").GetCenter().x, 640, 0.01);
    EXPECT_FALSE(app.Find<engine::RectMask>("marquee").IsEnabled());
}

TEST_F(TextTest, AStickerShowsOnlyWhenThereIsSomethingToSay) {
    using engine::operator""_dec;
    auto& badge = Build<TextBadge>(R"(<use template="ui/sale-badge"/>)");
    EXPECT_TRUE(badge.TryShowSalePercentage(0.3f, false));
    EXPECT_EQ(GetText("label"), "-30%");
    // With true the whole factor is shown, 1.25 as 125%. A factor of 1 is no bonus, so the badge
    // hides below.
    EXPECT_TRUE(badge.TryShowBonusPercentage(1.25_dec, true));
    EXPECT_EQ(GetText("label"), "125%");
    EXPECT_TRUE(IsShown("label"));
    EXPECT_FALSE(badge.TryShowBonusPercentage(1, true));
    EXPECT_FALSE(IsShown("label"));
}

TEST_F(TextTest, AStickerComparesWhatThePlayerWouldPayIfTheStoreSaysSo) {
    using engine::operator""_dec;
    // Makes a product with a price in dollars and one in the currency of the player, where 0
    // stands for an unknown local price.
    const auto describe = [](engine::Decimal dollars, engine::Decimal local) {
        StorageDictionary metadata;
        metadata.Set("ProductDollarPrice", dollars);
        metadata.Set("ProductPrice", local);
        return metadata;
    };
    const StoreProduct normal(describe(9.99_dec, 1000)), sale(describe(4.99_dec, 600));
    const StoreProduct unpriced(describe(9.99_dec, 0));
    auto& badge = Build<TextBadge>(R"(<use template="ui/sale-badge"/>)");
    EXPECT_TRUE(badge.TryShowSalePercentage(&normal, &sale, false));
    // The local prices count, 600 instead of 1000. The dollars would have given 50%.
    EXPECT_EQ(GetText("label"), "-40%");
    EXPECT_TRUE(badge.TryShowSalePercentage(&unpriced, &sale, false));
    // One local price is missing, so both products are compared in dollars: 4.99 instead of 9.99.
    EXPECT_EQ(GetText("label"), "-50%");
    // Equal prices, a dearer sale and a missing product are all no sale, and the result says that
    // nothing is shown.
    EXPECT_FALSE(badge.TryShowSalePercentage(&normal, &normal, false));
    EXPECT_FALSE(badge.TryShowSalePercentage(&sale, &normal, false));
    EXPECT_FALSE(badge.TryShowSalePercentage(&normal, nullptr, false));
}

} // namespace
} // namespace vtl
