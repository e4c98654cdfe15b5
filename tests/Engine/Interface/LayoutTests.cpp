/*
 * Checks the rectangles that anchors, layout groups and the canvas itself arrive at. The fixture
 * gives each test its own TestInterface; a tree is built from markup and its rectangles are
 * compared with numbers worked out by hand, with y running upwards from the bottom left. Changes
 * to a RectTransform are read back at once. After a change to a layout group or its children the
 * tests first run frames, or update the canvases through the registry, so that the layout is
 * computed anew.
 */
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Interface/RebuildRegistry.h"
#include "ScreenSupport/TestInterface.h"

#include <gtest/gtest.h>

using engine::Rect;
using engine::RectTransform;
using engine::Vector2;

namespace {

class LayoutTest : public testing::Test {
protected:
    tests::TestInterface app;
};

// Compares with a tolerance, because positions come out of float divisions and multiplications by
// anchors and pivots.
void ExpectRect(const Rect& actual, const Rect& expected) {
    EXPECT_NEAR(actual.x, expected.x, 0.01f);
    EXPECT_NEAR(actual.y, expected.y, 0.01f);
    EXPECT_NEAR(actual.width, expected.width, 0.01f);
    EXPECT_NEAR(actual.height, expected.height, 0.01f);
}

TEST_F(LayoutTest, ElementsHoldOnToTheirAnchors) {
    app.Build(R"(<object name="panel"><RectTransform anchors="bottom left" size="400, 200"/>
        <object name="corner"><RectTransform anchors="top right" position="-10, -20" size="50, 40"/></object>
        <object name="bar"><RectTransform anchors="top stretch" margin="10, 30, 0, 0" size="0, 25"/></object>
        <object name="all"><RectTransform anchors="stretch" margin="1, 2, 3, 4"/></object>
    </object>)");
    ExpectRect(app.GetRect("panel"), {0, 0, 400, 200});
    // The position is measured from the anchored corner to the same corner of the element: 400 -
    // 10 - 50 = 340 and 200 - 20 - 40 = 140.
    ExpectRect(app.GetRect("corner"), {340, 140, 50, 40});
    // Margins are read as left, right, top, bottom. The width is 400 - 10 - 30 = 360, while the
    // height stays the given 25, hung from the top edge.
    ExpectRect(app.GetRect("bar"), {10, 175, 360, 25});
    ExpectRect(app.GetRect("all"), {1, 4, 397, 193});

    auto& panel = app.Find<RectTransform>("panel");
    panel.SetSize({500, 300});
    ExpectRect(app.GetRect("corner"), {440, 240, 50, 40});
    ExpectRect(app.GetRect("all"), {1, 4, 497, 293});
    // Pivot and position change together so that the panel covers the same area as before. Its
    // children must not move, as they hang on the parent's rectangle and not on its pivot.
    panel.SetPivot({1, 1});
    panel.SetAnchoredPosition({500, 300});
    ExpectRect(app.GetRect("corner"), {440, 240, 50, 40});
}

TEST_F(LayoutTest, OffsetsAndSizesAreTwoViewsOfTheSame) {
    app.Build(R"(<object name="box"><RectTransform anchors="bottom left" size="100, 60" position="20, 30"/></object>)");
    auto& box = app.Find<RectTransform>("box");
    EXPECT_EQ(box.GetOffsetMin(), (Vector2{20, 30}));
    EXPECT_EQ(box.GetOffsetMax(), (Vector2{120, 90}));
    // Moving one corner leaves the opposite one where it is: the right edge stays at 120, so the
    // width becomes 120 - 10 = 110.
    box.SetOffsetMin({10, 40});
    ExpectRect(app.GetRect("box"), {10, 40, 110, 50});
    box.SetOffsetMax({60, 80});
    ExpectRect(app.GetRect("box"), {10, 40, 50, 40});
    box.SetSize(engine::Axis::Horizontal, 70);
    EXPECT_EQ(box.GetSizeDelta(), (Vector2{70, 40}));
}

TEST_F(LayoutTest, ARowSharesItsRoom) {
    app.Build(R"(<object name="row"><RectTransform anchors="bottom left" size="400, 100"/>
        <HorizontalLayoutGroup spacing="10" padding="5, 5, 0, 0" alignment="MiddleLeft"/>
        <object name="a"><RectTransform/><LayoutElement preferredWidth="100" preferredHeight="50"/></object>
        <object name="b"><RectTransform/><LayoutElement flexibleWidth="1" preferredHeight="200"/></object>
        <object name="hidden" active="false"><RectTransform/></object>
        <object name="free"><RectTransform anchors="top right" size="7, 7"/><LayoutElement ignoresLayout="true"/></object>
        <object name="c"><RectTransform size="60, 20"/></object>
    </object>)");
    // Of the 400 units, 10 go to padding, 20 to the two gaps, 100 to "a" and 60 to "c", which
    // leaves 210 for the flexible "b". The inactive child and the one that ignores the layout take
    // neither room nor a gap. The height of 200 that "b" prefers is cut to the row's 100.
    ExpectRect(app.GetRect("a"), {5, 25, 100, 50});
    ExpectRect(app.GetRect("b"), {115, 0, 210, 100});
    ExpectRect(app.GetRect("c"), {335, 40, 60, 20});
    ExpectRect(app.GetRect("free"), {393, 93, 7, 7});

    app.canvas->Find("hidden")->SetActive(true);
    // An index beyond the last child puts "a" at the end, so its right edge meets the padding at
    // 400 - 5.
    app.canvas->Find("a")->SetSiblingIndex(9);
    app.RunFrames();
    EXPECT_LT(app.GetRect("b").x, app.GetRect("hidden").x);
    EXPECT_NEAR(app.GetRect("a").GetRight(), 395, 0.01f);

    app.Find<engine::HorizontalLayoutGroup>("row").SetReversed(true);
    app.RunFrames();
    EXPECT_NEAR(app.GetRect("a").x, 5, 0.01f);
}

TEST_F(LayoutTest, AHiddenButtonMayKeepItsPlace) {
    app.Build(R"(<object name="row"><RectTransform anchors="bottom left" size="400, 100"/>
        <HorizontalLayoutGroup spacing="20" alignment="MiddleCenter" controlsWidth="false" controlsHeight="false"/>
        <object name="free"><RectTransform size="100, 50"/><LayoutElement keepsPlace="true"/></object>
        <object name="gold"><RectTransform size="100, 50"/></object>
    </object>)");
    // Two buttons and the gap take 220 of 400, so "gold" begins at 210. Without the kept place it
    // would slide to 150 once its neighbour is hidden.
    const Rect gold = app.GetRect("gold");
    app.canvas->Find("free")->SetActive(false);
    app.RunFrames();
    ExpectRect(app.GetRect("gold"), gold);
}

TEST_F(LayoutTest, AListIsAsHighAsItsRowsNeed) {
    app.Build(R"(<object name="list"><RectTransform anchors="top left" size="300, 10"/>
        <VerticalLayoutGroup spacing="4" padding="10"/><ContentSizeFitter fitsHeight="true"/>
        <object name="first"><RectTransform/><LayoutElement preferredHeight="30"/></object>
        <object name="inner"><RectTransform/><HorizontalLayoutGroup spacing="2"/>
            <object name="x"><RectTransform size="40, 70"/></object>
            <object name="y"><RectTransform size="40, 50"/></object>
        </object>
    </object>)");
    // The height is 10 + 30 + 4 + 70 + 10 = 124, where 70 is the taller child of the inner row.
    // The list hangs from the top, so its y is 720 - 124 = 596.
    ExpectRect(app.GetRect("list"), {0, 596, 300, 124});
    ExpectRect(app.GetRect("inner"), {10, 606, 82, 70});
    ExpectRect(app.GetRect("y"), {52, 626, 40, 50});

    app.Find<engine::LayoutElement>("first").SetPreferredHeight(50);
    // Does the pending layout right here, without a frame.
    engine::RebuildRegistry::Get().UpdateCanvases();
    EXPECT_NEAR(app.GetRect("list").height, 144, 0.01f);
}

TEST_F(LayoutTest, AGridFillsRowsOfCells) {
    app.Build(R"(<object name="grid"><RectTransform anchors="bottom left" size="230, 300"/>
        <GridLayoutGroup cellSize="50, 40" spacing="10, 20" alignment="UpperCenter"/>
        <object name="c0"><RectTransform/></object><object name="c1"><RectTransform/></object>
        <object name="c2"><RectTransform/></object><object name="c3"><RectTransform/></object>
        <object name="c4"><RectTransform/></object>
    </object>)");
    // Four columns fit exactly: 4 * 50 + 3 * 10 = 230. The fifth cell starts a second row, 40 + 20
    // lower.
    ExpectRect(app.GetRect("c0"), {0, 260, 50, 40});
    ExpectRect(app.GetRect("c3"), {180, 260, 50, 40});
    ExpectRect(app.GetRect("c4"), {0, 200, 50, 40});
    app.Find<engine::GridLayoutGroup>("grid").SetColumns(2);
    app.RunFrames();
    // Two columns are 110 wide, so the block is centred with (230 - 110) / 2 = 60 on its left. The
    // half-empty last row still starts in the first column.
    ExpectRect(app.GetRect("c0"), {60, 260, 50, 40});
    ExpectRect(app.GetRect("c4"), {60, 140, 50, 40});
}

TEST_F(LayoutTest, ACanvasFitsItsScreen) {
    auto& canvas = app.Find<engine::Canvas>("canvas");
    auto& facts = app.device.ChangeFacts();
    facts.screenWidth = 2400;
    facts.screenHeight = 1080;
    canvas.SetScaleFactor(1.5f);
    app.RunFrames(2);
    // Pixels divided by the scale factor give the canvas units: 2400 / 1.5 = 1600 and 1080 / 1.5 =
    // 720.
    EXPECT_EQ(canvas.GetRectTransform().GetSize(), (Vector2{1600, 720}));
    EXPECT_EQ(canvas.GetPixelSize(), (Vector2{2400, 1080}));

    facts.screenWidth = facts.screenHeight = 0; // a window without size
    app.RunFrames(2);
    // A screen of zero size is passed over, and the canvas keeps the last size it had.
    EXPECT_EQ(canvas.GetRectTransform().GetSize(), (Vector2{1600, 720}));
}

} // namespace
