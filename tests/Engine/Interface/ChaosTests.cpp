/*
 * Plays random input against a tree of widgets for thousands of steps and counts the clicks that
 * get through. A step feeds touches and keys, now and then changes or destroys an object, and then
 * runs a frame; each click also changes the tree from inside the button's own event. When the tree
 * is gone a new one is built. All choices come from one seeded generator, so a failing seed can be
 * played again.
 */
#include "Engine/Interface/Button.h"
#include "ScreenSupport/TestInterface.h"

#include <gtest/gtest.h>

#include <random>

// A player who does everything at once, while the game takes things away under the fingers. The sanitizers tell whether
// anything that is gone was touched.
namespace {

using engine::SceneObject;
using engine::Vector2;

// Puts parts together that affect each other: a sideways scroll area inside another one, layout
// groups and a fitter that move things when a child vanishes, and a slider and a text field whose
// handle, text and caret are objects that can be hidden.
constexpr std::string_view Widgets = R"xml(<object name="widgets"><RectTransform anchors="stretch"/><CanvasGroup/>
    <object name="rows"><RectTransform anchors="left stretch" size="500, 0"/><ScrollRect content="content"/><TouchArea/>
        <object name="content"><RectTransform anchors="top stretch"/><ContentSizeFitter fitsHeight="true"/>
            <VerticalLayoutGroup spacing="5"/>
            <object name="button"><RectTransform size="300, 150"/><TouchArea/><Button/>
                <object name="label"><RectTransform anchors="stretch"/><Text text="Build"/></object></object>
            <object name="inner"><RectTransform size="300, 300"/><Image/><RectMask/><ScrollRect content="map" vertical="false"/>
                <object name="map"><RectTransform size="900, 300"/><object name="place"><RectTransform/><Image/><Button/></object></object></object>
            <object name="grid"><RectTransform size="300, 300"/><GridLayoutGroup cellSize="90, 90"/>
                <object name="a"><RectTransform/><Image/><Button/></object>
                <object name="b"><RectTransform/><Image/><Shadow/><Button/></object></object>
        </object></object>
    <object name="slider"><RectTransform anchors="top right" size="400, 100"/><Image/><Slider handle="handle"/>
        <object name="handle"><RectTransform size="40, 100"/><Image/></object></object>
    <object name="field"><RectTransform anchors="bottom right" size="400, 100"/><Image/><InputField/>
        <object name="text"><RectTransform anchors="stretch"/><Text/></object>
        <object name="caret"><RectTransform size="4, 60"/><Image/></object></object>
</object>)xml";

class Chaos : public engine::Subscriber {
public:
    explicit Chaos(unsigned seed) : _random(seed) { Build(); }

    void Play(int steps) {
        for (int step = 0; step < steps; ++step) {
            // Besides replacing a destroyed tree, this renews it every 30 steps. Otherwise the
            // changes would wear it down until hardly a button was left to click.
            if (!_widgets || step % 30 == 0) {
                Build();
            }
            TouchSomething();
            PressKeys();
            if (Choose(10) == 0) {
                ChangeSomething();
            }
            // Layout, drawing and events now meet whatever the step has left behind.
            test.RunFrames();
        }
    }

    tests::TestInterface test;
    int clicks = 0;

private:
    // Gives 0 to count - 1, as the distribution includes both ends; count must be at least 1.
    int Choose(int count) { return std::uniform_int_distribution(0, count - 1)(_random); }
    Vector2 PickPlace() { return {float(Choose(1280)), float(Choose(720))}; }

    // The old tree may go while a finger is still on it or a field is being written in. The new
    // buttons have to be subscribed each time, because the earlier subscriptions belonged to the
    // old ones.
    void Build() {
        if (_widgets) {
            _widgets->Destroy();
        }
        _widgets = &test.Build(Widgets);
        std::vector<engine::Button*> buttons;
        _widgets->CollectComponents(buttons);
        for (engine::Button* button : buttons) {
            button->ClickedEvent.Subscribe(this, &Chaos::OnClicked);
        }
    }

    // Runs while the button is still reporting its click, so the change may destroy that very
    // button or the whole tree around it.
    void OnClicked() {
        ++clicks;
        ChangeSomething();
    }

    void TouchSomething() {
        switch (Choose(4)) {
        case 0:
            return test.Tap(PickPlace());
        case 1:
            return test.Drag(PickPlace(), PickPlace(), 3, Choose(4) != 0);
        case 2: // another finger meanwhile
            // The phase is drawn without regard to the one before, so this finger may move or end
            // without ever having begun.
            return test.input.FeedTouch(2, engine::TouchPhase(Choose(5)), PickPlace());
        default:
            test.input.FeedMousePosition(PickPlace());
            test.input.FeedMouseButton(engine::MouseButton(Choose(3)), Choose(2) == 0);
            // Turns the wheel by -1, 0 or 1.
            test.input.FeedWheel({0, float(Choose(3) - 1)});
        }
    }

    // Presses and releases are drawn independently, so a key may go down twice or up without
    // having been down. The texts take more than one byte per letter, and the Arabic one runs from
    // right to left.
    void PressKeys() {
        const auto keys = engine::EnumValues<engine::Key>();
        test.input.FeedKey(keys[std::size_t(Choose(int(keys.size())))], Choose(2) == 0);
        test.input.FeedText(Choose(2) == 0 ? "é" : "عم");
    }

    void ChangeSomething() {
        SceneObject* object = _widgets.Get();
        // Goes one level deeper with a chance of 3 in 4, so the root itself is picked in a quarter
        // of the cases and deep objects less often.
        while (object && !object->GetChildren().empty() && Choose(4) != 0) {
            object = object->GetChildren()[std::size_t(Choose(int(object->GetChildren().size())))].get();
        }
        // An earlier click in the same step may have destroyed the root, and Build only comes with
        // the next step.
        if (!object) {
            return;
        }
        // Only the root and selectable objects can lose a component or be destroyed. The others
        // are just reordered, scaled or switched on and off.
        const bool isWidget = object->GetComponent<engine::Selectable>() || object == _widgets;
        switch (Choose(isWidget ? 5 : 3)) {
        case 0:
            return object->SetSiblingIndex(0);
        case 1:
            // The factor may be 0, which leaves the object without any width.
            return object->GetTransform().SetLocalScale({float(Choose(3)), 1, 1});
        case 2:
            return object->SetActive(!object->IsActive());
        case 3:
            // Removes only the component, so the object and its children live on without it.
            if (auto* element = object->GetComponent<engine::InterfaceElement>()) {
                element->Destroy();
            }
            return;
        default:
            return object->Destroy();
        }
    }

    std::mt19937 _random;
    // Turns empty once the object is destroyed, which is what Play and ChangeSomething test for.
    engine::Ref<SceneObject> _widgets;
};

class ChaosTest : public testing::TestWithParam<unsigned> {};

TEST_P(ChaosTest, NothingBreaksUnderTheFingers) {
    Chaos chaos(GetParam());
    chaos.Play(2000);
    // Shows that the random touches really reached buttons, as a run without clicks would prove
    // little.
    EXPECT_GT(chaos.clicks, 10);
}

// The end is exclusive, so the seeds are 1 to 4.
INSTANTIATE_TEST_SUITE_P(Seeds, ChaosTest, testing::Range(1u, 5u));

} // namespace
