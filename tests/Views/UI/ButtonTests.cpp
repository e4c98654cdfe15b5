/*
 * Sends clicks, taps and drags to buttons and tabs built from templates and checks their events
 * and the sprites they end up with. Buttons are tested for what counts as a click and for the look
 * that fits their state, including a state imposed by a parent canvas group. Tabs are tested
 * through a controller whose callback records each reported change, so silent selections show up
 * as missing entries.
 */
#include "Engine/Interface/CanvasGroup.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "ScreenSupport/Kit.h"
#include "Views/UI/Buttons/VTLButtonComponents.h"
#include "Views/UI/Tabs/TabController.h"

#include <vector>

namespace vtl {
namespace {

class ButtonTest : public tests::Kit {};

TEST_F(ButtonTest, OneClickOfTheLeftButtonGetsThroughInAFrame) {
    auto& button = Build<VTLButton>(R"(<use template="ui/button"/>)");
    int clicks = 0;
    button.ClickedEvent.Subscribe([&] { ++clicks; });
    // A default event stands for the left button. The two left clicks and the submit fall into one
    // frame and count once; the later tap counts again.
    engine::PointerEvent left, right{.button = engine::MouseButton::Right};
    button.OnPointerClick(right);
    EXPECT_EQ(clicks, 0);
    button.OnPointerClick(left);
    button.OnPointerClick(left);
    button.OnSubmit();
    EXPECT_EQ(clicks, 1);
    app.Tap("button");
    EXPECT_EQ(clicks, 2);
}

TEST_F(ButtonTest, AButtonWearsItsOtherLookWhileAGroupLocksIt) {
    auto& button = Build<VTLButton>(R"(<object name="group"><RectTransform/><CanvasGroup/><use template="ui/button">
        <object name="lock"><VTLButtonObject showWhenInteractable="false"/></object></use></object>)");
    std::vector<bool> changes;
    button.InteractableChangedEvent.Subscribe([&](bool is) { changes.push_back(is); });
    button.SetUninteractableStyle(ButtonStyleType::RectangleLarge_Purple);
    // None leaves the button with the green look of its template, while the uninteractable style
    // only shows once the group locks it.
    button.SetInteractableStyle(ButtonStyleType::None);
    app.Tap("button");
    EXPECT_EQ(GetSprite("button"), "interface/button-green");
    EXPECT_FALSE(IsShown("lock"));

    app.Find<engine::CanvasGroup>("group").SetInteractable(false);
    app.Tap("button");
    EXPECT_EQ(GetSprite("button"), "interface/button-purple");
    EXPECT_TRUE(IsShown("lock"));
    app.Find<engine::CanvasGroup>("group").SetInteractable(true);
    // Only real changes are reported: one for locking and one for unlocking, none for the styles
    // or the taps.
    EXPECT_EQ(changes, (std::vector{false, true}));
}

TEST_F(ButtonTest, AButtonThatIsHiddenUnderTheFingerComesBackRaised) {
    auto& button = Build<VTLButton>(R"(<use template="ui/button"/>)");
    // Taken before the press, so that the last check finds a face that has stayed pushed down.
    const engine::Rect face = app.GetRect("face");
    // The drag goes nowhere and its last argument keeps the finger down. Hiding the button then
    // means that no release reaches it, so it has to reset itself.
    app.Drag({640, 360}, {640, 360}, 1, false);
    EXPECT_EQ(GetSprite("button"), "interface/button-green-pressed");
    button.GetObject().SetActive(false);
    button.GetObject().SetActive(true);
    EXPECT_EQ(GetSprite("button"), "interface/button-green");
    EXPECT_EQ(app.GetRect("face"), face);
}

class TabsTest : public tests::Kit {
protected:
    TabsTest() {
        // The members exist before this body runs, so the callback can safely refer to changes
        // although it is declared after tabs.
        tabs.Initialize(engine::Callback<BuildingType>([this](BuildingType tab) { changes.push_back(tab); }));
    }

    TabController& tabs = Build<TabController>(R"(<use template="ui/tabs">
        <use template="ui/tab" name="homes"><TabView tabId="Residential"/></use>
        <use template="ui/tab" name="pretty"><TabView tabId="AllDecorations" allowFlags="true"/></use></use>)");
    std::vector<BuildingType> changes;
};

TEST_F(TabsTest, OnlyAnotherTabIsAChange) {
    using enum BuildingType;
    // Once homes is selected silently, choosing it again by code or by tap reports nothing.
    tabs.SelectTabWithoutNotify(Residential);
    tabs.SelectTab(Residential);
    app.Tap("homes");
    EXPECT_TRUE(changes.empty());
    app.Tap("pretty");
    // The tap on pretty gives the first entry; the true passed here reports the tab again although
    // it is already selected, which gives the second.
    tabs.SelectTab(AllDecorations, true);
    EXPECT_EQ(changes, (std::vector{AllDecorations, AllDecorations}));
    EXPECT_EQ(GetSprite("homes"), "interface/tab-idle");
    EXPECT_EQ(GetSprite("pretty"), "interface/button-small-blue");
}

TEST_F(TabsTest, ATabOfSeveralKindsStandsForEachOfThem) {
    using enum BuildingType;
    // A tab that allows flags is selected by a kind it contains, so Fence selects AllDecorations
    // while None matches nothing. The controller keeps the kind it was asked for, even Commercial,
    // which has no tab here.
    for (const auto [kind, isSelected] :
         {std::pair(Fence, true), {Commercial, false}, {AllDecorations, true}, {None, false}}) {
        tabs.SelectTab(kind);
        EXPECT_EQ(tabs.GetTab(AllDecorations)->IsSelected(), isSelected) << engine::ToText(kind);
        EXPECT_EQ(tabs.GetSelectedTabId<BuildingType>(), kind);
    }
    // GetTab wants the exact id and finds nothing for Fence, whereas ToggleVisibility also reaches
    // the tab that contains it.
    EXPECT_EQ(tabs.GetTab(Fence), nullptr);
    tabs.ToggleVisibility(Fence, false);
    EXPECT_FALSE(IsShown("pretty"));
    // The callback's enum has to match that of the tab ids, or Initialize throws.
    EXPECT_THROW(tabs.Initialize(engine::Callback<BuildingRarity>()), engine::Error);
}

} // namespace
} // namespace vtl
