/*
 * Follows text on its way from marked-up string to styles, to lines of placed glyphs, and on to
 * the vertices of a mesh and the glyph atlas. The layout tests use the game's own fonts and
 * measure their expected widths with the same layout call, so they hold no pixel numbers that a
 * new font would upset. The fitting tests build interface objects from markup inside a temporary
 * application, which gets those fonts through a link. A missing or damaged font has to cost only
 * its own glyphs.
 */
#include "Engine/Interface/GlyphAtlas.h"
#include "Engine/Interface/UIText.h"
#include "ScreenSupport/TestInterface.h"

#include <gtest/gtest.h>

#include <filesystem>

using engine::FontLibrary;
using engine::LayOutText;
using engine::LogType;
using engine::ParseRichText;
using engine::TextLayout;
using engine::UIText;

namespace {

class TextTest : public testing::Test {
protected:
    // Both statics are built once, on first use, and shared by the tests of the process, so the
    // fonts are not loaded again for each one. The library is built from the content, hence the
    // order.
    FontLibrary& GetFonts() {
        static const engine::Content content(VTL_CONTENT);
        static FontLibrary fonts(content);
        return fonts;
    }
    // Tests leave the width at 0 to learn the natural width of a text and then pass that width
    // back in to provoke a line break.
    TextLayout LayOut(std::string_view text, float width = 0) {
        return LayOutText(GetFonts(), ParseRichText(text, 20), {}, width);
    }
};

TEST_F(TextTest, TagsBecomeStylesAndAllElseStaysText) {
    const auto rich = ParseRichText("a<b>b<size=30><color=#ff000080>c</color></size></b> 1 < 2 <i>d</i></x>", 20);
    // The stray closing tag and the lone less-than sign are no tags of the parser and stay in the
    // text, so indices count them: c is letter 2, the digit 1 is letter 4 and d is letter 10.
    EXPECT_EQ(rich.text, u"abc 1 < 2 d</x>");
    EXPECT_EQ(rich.GetStyle(0), (engine::LetterStyle{.size = 20}));
    EXPECT_EQ(rich.GetStyle(2),
              (engine::LetterStyle{.isBold = true, .size = 30, .color = engine::Color32(255, 0, 0, 128)}));
    EXPECT_EQ(rich.GetStyle(4), rich.GetStyle(0));
    EXPECT_TRUE(rich.GetStyle(10).isItalic);
}

TEST_F(TextTest, LinesBreakBetweenWords) {
    EXPECT_EQ(LayOut("").lines.size(), 0u);
    // The empty line between two line breaks counts as a line, which makes four.
    EXPECT_EQ(LayOut("one\ntwo\n\nfour").lines.size(), 4u);

    // The extra 0.1 keeps rounding from pushing the last word off a line that it fills exactly.
    const float width = LayOut("Your city grows").size.x + 0.1f;
    const TextLayout lines = LayOut("Your city grows every day", width);
    ASSERT_EQ(lines.lines.size(), 2u);
    EXPECT_NEAR(lines.lines[1].width, LayOut("every day").size.x, 0.01f);
    EXPECT_FALSE(lines.hasBrokenWords);

    // Languages without spaces between words.
    EXPECT_GT(LayOut("ยินดีต้อนรับสู่เมืองของคุณ", 120).lines.size(), 1u);
    EXPECT_FALSE(LayOut("ยินดีต้อนรับสู่เมืองของคุณ", 120).hasBrokenWords);
    // A word wider than the line is split and reported. A single letter wider than the line still
    // gets a line of its own.
    EXPECT_TRUE(LayOut("Unbreakable", 40).hasBrokenWords);
    EXPECT_GT(LayOut("W", 1).lines.size(), 0u);
}

TEST_F(TextTest, ThaiBreaksBetweenPhrasesWhereverOneFitsOnALine) {
    const std::string visit = "ทุกวันที่แวะมา ", gift = "ของ", rest = "ขวัญชิ้นต่อไป";
    // The width has room for the visit and the gift, but the gift and the rest form one phrase.
    // The break therefore comes before the gift, and the space left at the end of the first line
    // does not count in its width.
    const TextLayout lines = LayOut(visit + gift + rest, LayOut(visit + gift).size.x + 0.1f);
    EXPECT_EQ(lines.lines.size(), 2u);
    EXPECT_NEAR(lines.lines[0].width, LayOut("ทุกวันที่แวะมา").size.x, 0.01f);
    EXPECT_EQ(lines.brokenPhrases, 0);
    // Here the line is only as wide as the rest, so the phrase that begins with the gift cannot
    // fit on any line and has to be broken.
    EXPECT_GT(LayOut(visit + gift + rest, LayOut(rest).size.x).brokenPhrases, 0);
}

TEST_F(TextTest, KoreanAndJapaneseBreakWhereAWordBegins) {
    struct Case {
        std::string line, next, rest; // the beginning of the next word would still fit
    };
    for (const auto& [line, next, rest] : {
             Case{"쿠키를 ", "모으", "세요"},
             {"タップすると", "工", "事が始まります。"},
             {"街を", "作りま", "しょう！"},
             {"次は", "お", "店を建てよう"},
             {"賞品を", "受け", "取ろう！"},
             {"もう", "10", "分待つ"},
             {"4時間 ", "30", "分"},
             {"1日 ", "12時", "間"},
             {"4시간 ", "30", "분"},
         }) {
        SCOPED_TRACE(next + rest);
        // The line has room for the first part of the next word, yet that part has to move down
        // with its remainder. A number likewise stays with its counter, as 30 does with the sign
        // for minutes.
        const TextLayout lines = LayOut(line + next + rest, LayOut(line + next).size.x + 0.1f);
        EXPECT_NEAR(lines.lines.at(0).width, LayOut(line).size.x, 0.01f);
    }
}

TEST_F(TextTest, RightToLeftLettersStandInTheOrderInWhichTheyAreSeen) {
    const auto hebrew = LayOut("אבג 12");
    // Letters are stored from left to right as seen: 1, 2, the space, then the Hebrew letters in
    // reverse. The number keeps its own direction, so 1 comes first and alef, the first letter
    // typed, comes last.
    ASSERT_EQ(hebrew.letters.size(), 6u);
    EXPECT_EQ(hebrew.letters[0].glyph, LayOut("1").letters[0].glyph);
    EXPECT_EQ(hebrew.letters[5].glyph, LayOut("א").letters[0].glyph);
    for (std::size_t i = 1; i < hebrew.letters.size(); ++i) {
        EXPECT_GT(hebrew.letters[i].pen.x, hebrew.letters[i - 1].pen.x);
    }
}

TEST_F(TextTest, EmojiOfANameStandAmongLettersOfTheSameFont) {
    const auto name = LayOut("Ana 🎉🏙️❤️👨‍👩‍👧 7");
    for (const TextLayout::Letter& letter : name.letters) {
        EXPECT_NE(letter.glyph, 0u) << "A letter that no font has is an empty box.";
    }
    // The 7 after the emoji has to return to the font of the first letter instead of staying with
    // the one that supplied the emoji.
    EXPECT_EQ(name.letters.back().file, name.letters.front().file);
}

TEST_F(TextTest, DamagedTextAndUnknownLettersAreHarmless) {
    // Among these are bytes that are not valid UTF-8, a sequence cut short, an absurd size,
    // unpaired tags, direction marks that are never closed and stacked accents. The layout only
    // has to finish with a size that is not negative.
    for (const std::string_view text :
         {"\xff\xfe broken \xe2\x82", "\xf0\x9f\x98\x80 \xf3\xa0\x80\x81", "<size=99999>x", "<color=>y", "<", "</b>",
          "\u202e\u202d\u2066 nested", "a\u0301\u0301\u0301"}) {
        EXPECT_GE(LayOut(text, 30).size.x, 0);
    }
}

TEST(FontTest, ABrokenFontFileIsLeftOut) {
    tests::TestInterface app;
    const auto fonts = std::filesystem::path(VTL_CONTENT) / "fonts";
    app.folder.Write("content/fonts/broken.woff2", "wOF2 but not really");
    app.folder.Write("content/fonts/fonts.xml", R"(<fonts><font family="A" weight="700" file="broken.woff2"/>
        <font family="B" weight="700" file="missing.woff2"/><font family="C" weight="700" file="good.woff2"/></fonts>)");
    std::filesystem::copy(fonts / "baloo-2-latin-700-normal.woff2", app.folder.GetPath() + "/content/fonts/good.woff2");
    FontLibrary library(app.application.GetContent());
    // The index counts the entries of fonts.xml, including the two that fail to load, so the third
    // font is number 2.
    EXPECT_EQ(library.FindFile(U'a', {}), 2);
    EXPECT_TRUE(app.log.Expect(LogType::Error, "Failed to load font 'broken.woff2'"));
    EXPECT_TRUE(app.log.Expect(LogType::Error, "Failed to load font 'missing.woff2'"));

    // Without any font there are no letters, but the interface works.
    app.Build(R"(<object name="text"><RectTransform/><Text text="unseen"/></object>)");
    EXPECT_TRUE(app.Find<UIText>("text").UpdateMesh().GetVertices().empty());
}

class FittingTextTest : public TextTest {
protected:
    FittingTextTest() {
        // The link has to exist before the library is built from this application's content two
        // lines below.
        std::filesystem::create_directory_symlink(std::filesystem::path(VTL_CONTENT) / "fonts",
                                                  app.folder.GetPath() + "/content/fonts");
        app.application.AddService(std::make_unique<FontLibrary>(app.application.GetContent()));
    }

    tests::TestInterface app;
};

// Makes the choice of font size callable from a test and lets the test set the rim directly,
// whatever the font size.
class SizedText : public UIText {
public:
    using UIText::ChooseFontSize;
    Rim ChooseRim(float) const override { return rim; }

    Rim rim;
};

TEST_F(FittingTextTest, BalancedLinesLeaveNoWordAlone) {
    app.Build(R"(<object><RectTransform/>
        <object name="plain"><RectTransform/><Text text="There is plenty of land around us."/></object>
        <object name="balanced"><RectTransform/><Text text="There is plenty of land around us." balances="true"/></object>
        </object>)");
    auto &plain = app.Find<UIText>("plain"), &balanced = app.Find<UIText>("balanced");
    // All words but the last fit into this width. Plain text therefore leaves "us." alone on the
    // second line, while balanced text takes the same two lines but shares the words out, so its
    // widest line is much shorter.
    const float width = plain.MeasureText("There is plenty of land around").x + 0.1f;
    EXPECT_GT(plain.Measure(24, width).x, width * 0.95f);
    EXPECT_LT(balanced.Measure(24, width).x, width * 0.7f);
    EXPECT_EQ(balanced.Measure(24, width).y, plain.Measure(24, width).y);
    EXPECT_EQ(balanced.Measure(24), plain.Measure(24));
}

TEST_F(FittingTextTest, TakesTheLargestSizeThatFits) {
    // The markup below names this type, so it is registered before the build.
    app.templates.GetRegistry().Add<SizedText>();
    app.Build(R"(<object name="text"><RectTransform size="200, 60"/>
        <SizedText text="Collect" fontSize="40" minFontSize="12"/></object>)");
    auto& text = app.Find<SizedText>("text");
    EXPECT_EQ(text.ChooseFontSize(), 40);
    // Four vertices for each of the seven letters make 28. A rim doubles that to 56.
    EXPECT_EQ(text.UpdateMesh().GetVertices().size(), 7u * 4);
    text.rim.width = 2;
    // Writing to the field tells the component nothing, so the mesh has to be marked as outdated
    // by hand.
    text.SetVerticesDirty();
    EXPECT_EQ(text.UpdateMesh().GetVertices().size(), 7u * 8);

    text.SetText("Einsammeln und weitermachen");
    const float size = text.ChooseFontSize();
    EXPECT_LT(size, 40);
    EXPECT_LE(text.Measure(size, 200).y, 60);
    // One unit more would overflow the height of 60, which shows that the chosen size is the
    // largest and not merely one that fits.
    EXPECT_GT(text.Measure(size + 1, 200).y, 60);
    text.SetText(std::string(400, 'W'));
    // This text does not fit at any allowed size, so the choice ends at the minimum.
    EXPECT_EQ(text.ChooseFontSize(), 12);
}

TEST(GlyphAtlasTest, GrowsAndThenBeginsAnew) {
    // The side starts at 32 and may grow to 64. Letters of 15 pixels fit at most two to a side at
    // first, so nine of them force one growth. At 64 there is room for at most 16, so the second
    // nine force the atlas to be cleared.
    engine::GlyphAtlas atlas(32, 64);
    const engine::Image letter(15, 15, engine::Color32(1, 2, 3, 4));
    for (int i = 0; i < 9; ++i) {
        ASSERT_TRUE(atlas.Add(letter));
    }
    EXPECT_EQ(atlas.GetGrowthCount(), 1);
    EXPECT_EQ(atlas.GetClearCount(), 0);
    EXPECT_EQ(atlas.GetTexture()->GetPixels().At(1, 1), engine::Color32(1, 2, 3, 4)); // kept its place
    for (int i = 0; i < 9; ++i) {
        ASSERT_TRUE(atlas.Add(letter));
    }
    EXPECT_EQ(atlas.GetClearCount(), 1);
    EXPECT_EQ(atlas.GetTexture()->GetWidth(), 64);
    // An image wider than the largest side can never fit, and clearing would not help, so it is
    // refused.
    EXPECT_FALSE(atlas.Add(engine::Image(80, 5)));
}

} // namespace
