/*
 * Draws scenes into an offscreen picture and judges the pixels. The fixture owns a screen of 960
 * by 540 and wraps the elements of a test in a common scene with camera, event system and canvas.
 * Some tests compare the result with a stored picture, so a change to their markup needs a new
 * picture as well; the others compare two pictures of their own or look for bright pixels. After a
 * change to a scene that is already shown, frames have to run before the next picture is taken.
 */
#include "Engine/Interface/Canvas.h"
#include "ScreenSupport/TestScreen.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <algorithm>

// What the interface looks like, compared with pictures that were found good.
namespace {

// The first pair of braces takes the background colour, the second the elements inside the canvas.
// It is constexpr so that fmt can check the format while compiling. The canvas is tied to the
// camera by a path from the root.
constexpr std::string_view Frame = R"xml(<object name="scene">
    <object name="camera"><Camera orthographicSize="360" background="{}"/></object>
    <object name="events"><EventSystem/></object>
    <object name="canvas"><RectTransform/><Canvas camera="/camera"/><CanvasScaler/><CanvasRaycaster/>{}</object>
</object>)xml";

class InterfacePictures : public testing::Test {
protected:
    // The elements go in as an argument, so braces within them are left alone. Returns the root of
    // the scene, for tests that change something afterwards.
    engine::SceneObject& Show(std::string_view background, std::string_view elements) {
        return screen.ShowText(fmt::format(Frame, background, elements));
    }

    // Made anew for each test, as gtest builds a fixture per test, so no scene is left over from
    // the one before. The fixed size matters: stored pictures fit only this one.
    tests::TestScreen screen{VTL_CONTENT, {.width = 960, .height = 540, .isOffscreen = true}};
};

TEST_F(InterfacePictures, TextOfEveryCulture) {
    // The raw string needs its own delimiter, since the Arabic line has a closing bracket right
    // before a quotation mark, which would end a plain one. Angle brackets of the text's own tags
    // are escaped because they stand in an XML attribute. The Japanese and both Chinese lines
    // share some characters that have one code point but are drawn differently in each region, so
    // these lines name their culture. The Arabic and Hebrew lines mix digits into text that runs
    // from right to left.
    Show("#f6ecdb", R"xml(<object name="column"><RectTransform anchors="stretch" margin="30, 30, 20, 10"/>
        <VerticalLayoutGroup spacing="4" alignment="UpperLeft"/>
        <object name="title"><RectTransform/><Text text="Your city is growing! 0123456789" fontSize="44" weight="800"
            color="#1c5ba6"/></object>
        <object name="tags"><RectTransform/><Text text="Text in &lt;b&gt;bold&lt;/b&gt;, &lt;i&gt;italic&lt;/i&gt;, &lt;size=40&gt;large&lt;/size&gt; and &lt;color=#d0342c&gt;red&lt;/color&gt;, but &lt;nothing&gt;"
            fontSize="28" color="#5a4632"/></object>
        <object name="cyrillic"><RectTransform/><Text text="Добро пожаловать! Ваш город растёт." fontSize="30" color="#5a4632"/></object>
        <object name="arabic"><RectTransform/><Text text="مرحبا بكم في المدينة! مستوى 12 (جديد)" fontSize="30" color="#5a4632"/></object>
        <object name="hebrew"><RectTransform/><Text text="ברוכים הבאים לעיר! רמה 12" fontSize="30" color="#5a4632"/></object>
        <object name="thai"><RectTransform/><Text text="ยินดีต้อนรับสู่เมืองของคุณ" fontSize="30" color="#5a4632"/></object>
        <object name="japanese"><RectTransform/><Text text="あなたの街へようこそ！直角の骨" culture="Japanese" fontSize="30" color="#5a4632"/></object>
        <object name="simplified"><RectTransform/><Text text="欢迎来到你的城市！直角的骨" culture="Chinese_Simplified" fontSize="30" color="#5a4632"/></object>
        <object name="traditional"><RectTransform/><Text text="歡迎來到你的城市！直角的骨" culture="Chinese_Traditional" fontSize="30" color="#5a4632"/></object>
        <object name="korean"><RectTransform/><Text text="당신의 도시에 오신 것을 환영합니다!" culture="Korean" fontSize="30" color="#5a4632"/></object>
        <object name="latin"><RectTransform/><Text text="Ăn phở ở thành phố · Zażółć gęślą jaźń · Ğİş · नमस्ते" fontSize="30" color="#5a4632"/></object>
        <object name="effects"><RectTransform/><Text text="Shadow and outline" fontSize="36" weight="800" color="#ffd75a"/>
            <Outline effectColor="#7a4f22" distance="2, 2"/><Shadow effectColor="#00000066" distance="3, -4"/></object>
    </object>)xml");
    // The macro has to be a string literal, as it is joined with the rest of the path while
    // compiling.
    tests::ExpectPicture(screen.TakePicture(), VTL_TEST_DATA "/pictures/text.png");
}

TEST_F(InterfacePictures, ImagesMasksAndLayouts) {
    // Nine cells in five columns make a row of five and one of four, 5 * 200 + 4 * 30 = 1120 wide
    // and 410 high. The grid gives the cells their size, so most images state none. In the last
    // cell "cut" is as large as the cell but shifted by 60 and -40, so the mask has something to
    // cut off, and the group's alpha applies to both pictures in it.
    Show("#f6ecdb", R"xml(<object name="grid"><RectTransform anchors="stretch" margin="40"/>
        <GridLayoutGroup cellSize="200, 190" spacing="30, 30" alignment="MiddleCenter" columns="5"/>
        <object name="simple"><RectTransform/><Image sprite="interface/panel-gold"/></object>
        <object name="sliced"><RectTransform/><Image sprite="interface/panel-gold" type="Sliced"/></object>
        <object name="tiled"><RectTransform/><Image sprite="interface/star" type="Tiled"/></object>
        <object name="aspect"><RectTransform/><Image sprite="city/cafe" preservesAspect="true"/></object>
        <object name="covering"><RectTransform/><Image sprite="city/cafe" type="Covering"/></object>
        <object name="left"><RectTransform/><Image sprite="interface/button-green" type="Filled" fillAmount="0.6"/></object>
        <object name="up"><RectTransform/><Image sprite="interface/button-blue" type="Filled" fillMethod="Vertical" fillAmount="0.6"/></object>
        <object name="around"><RectTransform/><Image sprite="interface/button-round-red" type="Filled" fillMethod="Radial" fillAmount="0.7"/></object>
        <object name="faded"><RectTransform/><CanvasGroup alpha="0.4"/><RectMask/>
            <object name="cut"><RectTransform position="60, -40" size="200, 190"/><Image sprite="city/cottage-3" preservesAspect="true"/></object>
            <object name="grey"><RectTransform anchors="top left" size="90, 90"/><Image sprite="currency/gold" material="Veiled" preservesAspect="true"/></object></object>
    </object>)xml");
    tests::ExpectPicture(screen.TakePicture(), VTL_TEST_DATA "/pictures/images.png");
}

TEST_F(InterfacePictures, AnImageThatMovesAloneIsDrawnAnew) {
    // A single white square on black, with no layout group around it that could cause a redraw on
    // its own.
    auto& scene =
        Show("#000000", R"(<object name="image"><RectTransform size="40, 40"/><Image color="#ffffff"/></object>)");
    const auto before = screen.TakePicture();
    // Moves only the transform, by more than the width of 40, so the old and the new place don't
    // overlap. If the canvas went on drawing what it had prepared before, both pictures would be
    // equal.
    scene.Find("canvas/image")->GetTransform().SetLocalPosition({100, 0, 0});
    screen.RunFrames();
    const auto after = screen.TakePicture();
    EXPECT_NE(before.pixels, after.pixels);
}

TEST_F(InterfacePictures, LettersTooSmallToReadAreLeftOutOverAnIsland) {
    // Doesn't use the common frame, because this canvas has no camera of its own and is marked
    // restless; only its raycaster knows the camera.
    auto& scene = screen.ShowText(R"xml(<object name="scene">
        <object name="camera"><Camera orthographicSize="270" background="#000000"/></object>
        <object name="events"><EventSystem/></object>
        <object name="canvas"><RectTransform/><Canvas isRestless="true"/><CanvasRaycaster worldCamera="/camera"/>
            <object name="text"><RectTransform size="400, 100"/><Text text="5,000" fontSize="20"/></object>
        </object>
    </object>)xml");
    auto& camera = *scene.Find("camera")->GetComponent<engine::Camera>();
    // Sets the zoom, draws, and tells whether there is a pixel with much red in it. The background
    // is black, so such a pixel can only belong to the text.
    const auto isWritten = [&](float orthographicSize) {
        camera.SetOrthographicSize(orthographicSize);
        screen.RunFrames();
        return std::ranges::any_of(screen.TakePicture().pixels, [](engine::Color32 pixel) { return pixel.r > 128; });
    };
    EXPECT_TRUE(isWritten(270));
    // From 270 to 800 the letters shrink to 270 / 800, about a third of their size, and are then
    // not drawn at all.
    EXPECT_FALSE(isWritten(800));
}

TEST_F(InterfacePictures, AMirroredCanvasKeepsItsTextsAndPictures) {
    // Contains what shows a wrong side at once: a picture beside a text, an arrow, a bar filled to
    // 0.6, and parts placed from the left. One element carries ChangesSides and one group
    // KeepsSides, so the picture covers these, too.
    auto& scene =
        Show("#f6ecdb", R"xml(<object name="list"><RectTransform anchors="top left" position="30, -30" size="560, 460"/>
        <VerticalLayoutGroup spacing="20" expandsWidth="true"/>
        <object name="row"><RectTransform size="0, 90"/><HorizontalLayoutGroup spacing="12"/>
            <object name="cafe"><RectTransform size="100, 90"/><Image sprite="city/cafe" preservesAspect="true"/></object>
            <object name="text"><RectTransform size="220, 90"/><Text text="Café" fontSize="40" color="#5a4632" alignment="MiddleLeft"/></object>
            <object name="next"><RectTransform size="50, 50"/><Image sprite="glyph/next" color="#2a86dc"/><ChangesSides/></object></object>
        <object name="bar"><RectTransform size="0, 60"/><Image sprite="interface/button-green" type="Filled" fillAmount="0.6"/></object>
        <object name="parts"><RectTransform size="0, 120"/><KeepsSides/>
            <object name="sun"><RectTransform anchors="left" size="90, 90"/><Image sprite="interface/star"/></object>
            <object name="words"><RectTransform anchors="left" position="100, 0" size="300, 60"/><Text text="beside a star" fontSize="32" color="#5a4632" alignment="MiddleLeft"/></object></object>
    </object>)xml");
    // Mirrored only after the scene was built, so the test covers a canvas that changes while it
    // is in use.
    scene.Find("canvas")->GetComponent<engine::Canvas>()->SetMirrored(true);
    screen.RunFrames();
    tests::ExpectPicture(screen.TakePicture(), VTL_TEST_DATA "/pictures/mirrored.png");
}

TEST_F(InterfacePictures, AScrollViewInTheMiddleOfADrag) {
    std::string rows;
    // Twelve rows of 92 are at least 1104 high, while the list has 640 - 2 * 30 = 580, so there is
    // something to scroll. The numbered placeholders let the row's number appear several times;
    // row 3 gets the golden card.
    for (int i = 1; i <= 12; ++i) {
        rows +=
            fmt::format(R"xml(<object name="row{0}"><RectTransform/><Image sprite="interface/card-{1}" type="Sliced"/>
            <LayoutElement preferredHeight="92"/>
            <object name="rank"><RectTransform anchors="left" position="24, 2" size="70, 50"/>
                <Text text="{0}" fontSize="40" weight="800" color="#7a4f22"/></object>
            <object name="name"><RectTransform anchors="stretch" margin="110, 30, 10, 14"/>
                <Text text="Player {0}" fontSize="30" alignment="MiddleLeft" color="#5a4632"/></object>
        </object>)xml",
                        i, i == 3 ? "gold" : "white");
    }
    // The rows are put into the content object inside the template. They have been formatted
    // already and are only an argument here, so they aren't parsed a second time.
    Show("#8fd0f0", fmt::format(R"xml(<object name="panel"><RectTransform size="680, 640"/>
        <Image sprite="interface/panel-blue" type="Sliced"/>
        <use template="ui/list"><RectTransform margin="30"/><at path="viewport/content">{}</at></use></object>)xml",
                                rows));
    screen.input.FeedTouch(1, engine::TouchPhase::Began, {480, 150});
    screen.RunFrames();
    // Six moves, from 160 to 330 in steps of 34, each with a frame of its own so that the list
    // sees a drag and not one jump. The finger is never lifted: the picture shows the list while
    // it is held, before any swinging on.
    for (int y = 160; y <= 330; y += 34) {
        screen.input.FeedTouch(1, engine::TouchPhase::Moved, {480, float(y)});
        screen.RunFrames();
    }
    tests::ExpectPicture(screen.TakePicture(), VTL_TEST_DATA "/pictures/scroll-view.png");
}

} // namespace
