/*
 * Checks the scrolling lists from arithmetic to touch. RecyclerLayout is tested alone, as it
 * computes places from sizes without a scene. RecyclerTest fills a list with numbered rows and
 * reads back which numbers have views, which shows that a few views serve any length. The last
 * tests use ScrollRectAnimations, a slider and arrow buttons, where journeys take time and a newer
 * one has to replace or extend an older one.
 */
#include "Engine/Interface/UIImage.h"
#include "Foundation/SceneObjects/InstancePool.h"
#include "ScreenSupport/Kit.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"
#include "Views/UI/Lists/ScrollHelpers.h"

#include <fmt/format.h>

#include <numeric>
#include <vector>

namespace vtl {
namespace {

using engine::Rect;
using engine::Vector2;

TEST(RecyclerLayoutTest, ElementsFillRowsOrColumnsOfTheSizeOfTheirLargest) {
    std::vector<Vector2> sizes(7, {100, 50});
    sizes[1] = {120, 70};
    RecyclerLayoutSettings settings{.contentAlignment = engine::TextAnchor::UpperLeft,
                                    .columns = 3,
                                    .padding = {.left = 10, .top = 20},
                                    .spacing = {5, 5}};
    // The width is 10 + 100 + 5 + 120 + 5 + 100 = 340 and the height 20 + 70 + 5 + 50 + 5 + 50 =
    // 200. Rects count upwards from the top of the content, so their y is negative, while
    // positions relative to the top left count downwards: the last row begins at 20 + 75 + 55 =
    // 150.
    const RecyclerLayout rows(sizes, settings);
    EXPECT_EQ(rows.GetSize(), (Vector2{340, 200}));
    EXPECT_EQ(rows.GetElementRect(0), (Rect{10, -80, 100, 50})); // in the middle of a higher row
    EXPECT_EQ(rows.GetPositionRelativeToContentTopLeft(6), (Vector2{10, 150}));

    // Seven elements now run down three columns as 3, 3 and 1. Element 6 heads the last column at
    // 10 + 125 + 105 = 240. With forceExpand, element 0 takes the full 120 of its column.
    settings.layoutDirection = LayoutDirection::TopToBottom;
    settings.forceExpand = true;
    const RecyclerLayout columns(sizes, settings);
    EXPECT_EQ(columns.GetElementRect(0), (Rect{10, -70, 120, 50}));
    EXPECT_EQ(columns.GetPositionRelativeToContentTopLeft(6), (Vector2{240, 20}));

    // The assignment also resets padding and spacing. With 0 columns everything stands in one row,
    // 6 * 100 + 120 = 720 wide.
    settings = {.scrollDirection = ScrollDirection::Horizontal, .columns = 0};
    EXPECT_EQ(RecyclerLayout(sizes, settings).GetSize(), (Vector2{720, 70}));
    EXPECT_EQ(RecyclerLayout({}, settings).GetSize(), Vector2());
}

TEST(RecyclerLayoutTest, SearchingFindsWhatLookingAtEachElementFinds) {
    // The seed is fixed, so a round that fails will fail again, and its number is printed.
    engine::Random random(7);
    for (int round = 0; round < 300; ++round) {
        std::vector<Vector2> sizes(std::size_t(random.Range(1, 60)));
        std::ranges::generate(sizes,
                              [&] { return Vector2{float(random.Range(1, 9) * 10), float(random.Range(1, 9) * 10)}; });
        const RecyclerLayout layout(sizes, {.scrollDirection = ScrollDirection(random.Range(0, 2)),
                                            .layoutDirection = LayoutDirection(random.Range(0, 2)),
                                            .contentAlignment = engine::TextAnchor(random.Range(0, 9)),
                                            .columns = random.Range(1, 5),
                                            .spacing = {10, 0}});
        // Sizes, spacing and area are multiples of ten, so edges often meet exactly. The strict
        // comparisons below say that touching is not overlapping, and the search must agree, also
        // in the order of what it finds.
        const Rect area{float(random.Range(-20, 20) * 10), float(random.Range(-40, 10) * 10), 200, 150};
        std::vector<int> wanted, found;
        for (int i = 0; i < layout.GetCount(); ++i) {
            const Rect rect = layout.GetElementRect(i);
            if (rect.x < area.GetRight() && area.x < rect.GetRight() && rect.y < area.GetTop() &&
                area.y < rect.GetTop()) {
                wanted.push_back(i);
            }
        }
        layout.FindOverlapping(area, found);
        ASSERT_EQ(found, wanted) << round;
    }
}

// A number of -1 marks a row that is back in the pool, which GetShown compares with whether its
// object is active.
struct NumberRow : engine::Component, IObjectPoolElement {
    void Deinitialize() override { number = -1; }

    int number = -1;
};

// Rows of 100 in a viewport of 400.
class RecyclerTest : public tests::Kit {
protected:
    RecyclerTest() {
        // The type must be registered before the markup that names NumberRow is built.
        app.templates.GetRegistry().Add<NumberRow>();
        list =
            &Build<RecyclerScrollRect>(R"(<use template="ui/recycler"><RectTransform anchors="center" size="620, 400"/>
            <RecyclerScrollRect template="row" padding="0" spacing="0, 0" contentAlignment="MiddleCenter"/>
            <RecyclerScrollRectSafeAreaHandler/>
            <object name="row" active="false"><RectTransform anchors="top stretch" size="0, 100"/><NumberRow/></object></use>)");
    }

    void Fill(int count) {
        // Without the extra parentheses this line would declare a function.
        std::vector<int> numbers((std::size_t(count)));
        std::iota(numbers.begin(), numbers.end(), 0);
        list->Initialize<NumberRow>(numbers, [](NumberRow& row, int number) { row.number = number; });
    }
    // In the order in which they are drawn.
    std::vector<int> GetShown() const {
        std::vector<int> shown;
        for (const auto& view : list->GetContent().GetObject().GetChildren()) {
            EXPECT_EQ(view->IsActive(), view->GetComponent<NumberRow>()->number >= 0);
            if (view->IsActive()) {
                shown.push_back(view->GetComponent<NumberRow>()->number);
            }
        }
        return shown;
    }
    // Only for a row that has a view at the moment, since the result is not checked.
    Rect GetRow(int index) const {
        return list->TryGetElementView<NumberRow>(index)
            ->GetObject()
            .GetComponent<engine::RectTransform>()
            ->GetWorldRect();
    }

    engine::Ref<RecyclerScrollRect> list;
};

TEST_F(RecyclerTest, AListThatWasEmptyBeginsAtItsStart) {
    Fill(0);
    app.RunFrames(2);
    Fill(50);
    app.RunFrames(2);
    // A vertical position of 1 is the top of the list.
    EXPECT_EQ(list->GetNormalizedPosition().y, 1);
    EXPECT_EQ(GetShown().front(), 0);
}

TEST_F(RecyclerTest, TenThousandRowsScrollInFiveViews) {
    Fill(10'000);
    EXPECT_EQ(GetShown(), (std::vector{0, 1, 2, 3}));
    // The finger itself moves the list by three rows, and the glide after it must carry it past
    // the fifth.
    app.Drag({600, 200}, {600, 500}, 4);
    app.RunSeconds(3);
    EXPECT_GT(GetShown().front(), 5);
    // The top of row 5000 is put 50 below that of the viewport, so half of row 4999 shows above it
    // and five views are needed instead of four. 50 of 400 is 0.125.
    list->ScrollToElement(5000, {.inViewport = {0, 50}});
    EXPECT_EQ(GetShown(), (std::vector{4999, 5000, 5001, 5002, 5003}));
    EXPECT_NEAR(list->GetNormalizedPositionInViewport(5000).y, 0.125, 0.001);
    // An index past the end stops at the last row.
    list->ScrollToElement(20'000);
    EXPECT_EQ(GetShown().back(), 9999);
    EXPECT_EQ(list->GetContent().GetObject().GetChildren().size(), 5u);
}

TEST_F(RecyclerTest, AShortListRestsInItsPlaceAndScrollsAgainWhenItGrows) {
    Fill(50);
    list->ScrollToElement(30);
    Fill(2);
    // Two rows are shorter than the viewport, so neither finger nor call may move them. They stay
    // centred between 260 and 460, which puts the bottom of row 0 at 360.
    app.Drag({600, 200}, {600, 500});
    list->ScrollToElement(1);
    EXPECT_EQ(GetRow(0), (Rect{330, 360, 600, 100}));
    Fill(50);
    EXPECT_EQ(GetShown().front(), 0);
    app.Drag({600, 200}, {600, 500}, 10, false);
    EXPECT_GT(GetShown().front(), 0);
}

TEST_F(RecyclerTest, RowsShareTheRoomThatWindowAndNotchLeave) {
    Fill(3);
    list->SetColumns(2);
    EXPECT_EQ(GetRow(1).width, 300);
    // The rows get 20 less than the list is wide, so 800 is left for two columns.
    list->GetRectTransform().SetSize({820, 400});
    app.RunFrames();
    EXPECT_EQ(GetRow(1).width, 400);
    // The inset of 100 on the left moves the rows from 230 to 330 and leaves 700 for both columns.
    app.device.ChangeFacts().safeArea = {100, 0, 1180, 720};
    app.RunFrames();
    EXPECT_EQ(GetRow(0).x, 330);
    EXPECT_EQ(GetRow(0).width, 350);
}

TEST_F(RecyclerTest, OnlyTheLatestJourneyArrivesAndFingersCanBeKeptOut) {
    list->ScrollToElement(3);
    EXPECT_TRUE(app.log.Expect(engine::LogType::Warning, "Failed ScrollToElement, since this"));
    Fill(50);
    std::vector<int> arrivals;
    // A journey of no seconds arrives before the next one can replace it.
    list->ScrollToElementOverTime(5, 0, [&] { arrivals.push_back(GetShown().front()); });
    list->ScrollToElementOverTime(40, 1, [&] { arrivals.push_back(-1); });
    app.RunSeconds(0.5);
    // Replaces the journey to row 40 halfway, whose callback must then never run, or -1 would be
    // among the arrivals.
    list->ScrollToElementOverTime(10, 1, [&] { arrivals.push_back(GetShown().front()); });
    // Keeps out the finger below but not the journey that is under way.
    list->ToggleScrolling(false);
    app.RunSeconds(1.1);
    app.Drag({600, 200}, {600, 500});
    EXPECT_EQ(arrivals, (std::vector{5, 10}));
    EXPECT_EQ(GetShown().front(), 10);
}

class ScrollViewTest : public tests::Kit {};

TEST_F(ScrollViewTest, ARowOfAColumnIsBroughtToTheTopWhileArrowAndSliderFollow) {
    std::string rows;
    for (int i = 0; i < 10; ++i) {
        rows += fmt::format(R"(<object name="row{}"><RectTransform pivot="0.5, 1" size="100, 192"/></object>)", i);
    }
    auto& animations = Build<ScrollRectAnimations>(fmt::format(R"(<use template="ui/list">
        <ScrollRectAnimations scrollRect="."/><SliderScrollBar scrollRect="."/><at path="viewport/content">{}</at>
        <object name="slider"><RectTransform/><Slider/></object>
        <use template="ui/icon" name="up"><ScrollArrow scrollRect="/" image="." direction="Up"/></use></use>)",
                                                               rows));
    app.RunFrames();
    // At the top there is nothing further up, so the arrow is hidden until the list has moved.
    EXPECT_FALSE(app.Find<engine::UIImage>("up").IsEnabled());
    int arrivals = 0;
    animations.ScrollToElement(app.Find<engine::RectTransform>("row3"), 0.5f, [&] { ++arrivals; });
    EXPECT_TRUE(animations.IsAnimating());
    app.RunSeconds(0.6);
    EXPECT_EQ(arrivals, 1);
    EXPECT_NEAR(app.GetRect("row3").GetTop(), 720, 0.1);
    EXPECT_TRUE(app.Find<engine::UIImage>("up").IsEnabled());
    // Rows stand 200 apart, so row 3 begins at 600, out of the 1272 that can be scrolled. The
    // slider is 1 at the top and 0 at the bottom.
    EXPECT_NEAR(app.Find<engine::Slider>("slider").GetValue(), 1 - 600 / 1272.0, 0.001);
    app.Find<engine::Slider>("slider").SetValue(0);
    EXPECT_NEAR(app.GetRect("row9").y, 0, 0.1);
}

TEST_F(ScrollViewTest, QuickTapsOnAnArrowGoOnByAStepEach) {
    auto& row = Build<RecyclerScrollRect>(
        R"(<use template="shop/row"><RectTransform anchors="stretch"/><RecyclerScrollRect template="@shop/item"/></use>)");
    row.Initialize<engine::RectTransform>(std::vector<int>(50), [](engine::RectTransform&, int) {});
    app.RunSeconds(1);
    const float start = row.GetContent().GetAnchoredPosition().x;
    app.Tap("after");
    app.RunSeconds(1);
    const float step = row.GetContent().GetAnchoredPosition().x - start;
    EXPECT_LT(step, -700);
    app.Tap("after");
    app.RunSeconds(0.3);
    // Comes while the second step is still running and must count from where that one would end.
    // Both sides below are negative, so less than 2.5 steps means further than that.
    app.Tap("after");
    app.RunSeconds(1);
    EXPECT_LT(row.GetContent().GetAnchoredPosition().x - start, 2.5f * step);
    for (int i = 0; i < 3; ++i) {
        app.Tap("before");
        app.RunSeconds(1);
    }
    // Compared exactly: steps back must not leave a remainder.
    EXPECT_EQ(row.GetContent().GetAnchoredPosition().x, start);

    app.Tap("after");
    row.Initialize<engine::RectTransform>(std::vector<int>(40), [](engine::RectTransform&, int) {}); // another tab
    // The step begun by the tap must not go on in the new list and pull it away from its start.
    row.ScrollToNormalizedPosition({});
    app.RunSeconds(1);
    EXPECT_EQ(row.GetContent().GetAnchoredPosition().x, start);
}

} // namespace
} // namespace vtl
