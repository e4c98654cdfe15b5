/*
 * Draws whole screens of interface elements and compares them with stored pictures, so a change to
 * a template, style or layout shows up as a difference. Gallery holds the test screen and the
 * current scene: Show builds the scene from markup, Find then reaches components in it to fill
 * them with sample data, and ExpectPicture compares what is on the screen at that moment.
 * ForEachStyle turns an enum into markup, so a new style gets a cell by itself, but the stored
 * picture then no longer matches. ShowKit is shared by the device tests and the Arabic one.
 */
#include "App/DeviceProfile.h"
#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Platform/Files.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Localizations/Localization.h"
#include "ScreenSupport/TestScreen.h"
#include "Views/UI/Bars/ProgressBar.h"
#include "Views/UI/Bars/TimerView.h"
#include "Views/UI/Effects/FlutteringImageSystem.h"
#include "Views/UI/Frames/BannerViews.h"
#include "Views/UI/Frames/FrameStyles.h"
#include "Views/UI/Frames/FrameViews.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"
#include "Views/UI/Tabs/TabController.h"
#include "Views/UI/Text/TextBadge.h"
#include "Views/UI/Tooltips/TooltipVisuals.h"
#include "Views/UI/Widgets/AnimatedToggle.h"
#include "Views/UI/Widgets/BadgeView.h"
#include "Views/UI/Widgets/LockIconViews.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

// What the kit and its styles look like, compared with pictures that were found good.
namespace vtl {
namespace {

class Gallery {
public:
    // Large screens are drawn with fewer pixels, but are as large in the hand.
    explicit Gallery(const DeviceProfile& device, int coarseness = 1)
        : screen(VTL_CONTENT, {.width = device.width / coarseness,
                               .height = device.height / coarseness,
                               .left = device.left / float(coarseness),
                               .bottom = device.bottom / float(coarseness)}) {
        // Density must shrink along with the pixels, or the screen would count as a smaller
        // device. With a coarseness of 2, 2000 pixels at 250 dots per inch become 1000 at 125,
        // which is 8 inches both times.
        screen.device.ChangeFacts().dotsPerInch = device.dotsPerInch / float(coarseness);
    }

    // The camera sees 360 units up and down from its centre, so the scene is 720 units high on any
    // device. SmallWidgets relies on this when it turns a place in the scene into a touch.
    void Show(std::string_view background, std::string_view elements) {
        _scene = &screen.ShowText(fmt::format(R"(<object name="scene">
            <object name="camera"><Camera orthographicSize="360" background="{}"/></object>
            <object name="events"><EventSystem/></object>
            <use template="ui/canvas"><Canvas camera="/camera"/>{}</use></object>)",
                                              background, elements));
    }
    void ShowGrid(std::string_view cell, std::string_view elements) {
        Show("#f6ecdb", fmt::format(R"(<object name="grid"><RectTransform anchors="stretch"/>
            <GridLayoutGroup cellSize="{}" spacing="12, 12" alignment="MiddleCenter"/>{}</object>)",
                                    cell, elements));
    }
    // Looks in the scene of the latest Show, and the component must exist, since the result is
    // dereferenced at once.
    template <class T>
    T& Find(std::string_view path) {
        return *engine::Ref<T>(_scene->Find(path)->GetComponent<T>());
    }
    // The name is that of a PNG in the pictures folder of the test data, without its ending.
    void ExpectPicture(std::string_view name) {
        tests::ExpectPicture(screen.TakePicture(), fmt::format(VTL_TEST_DATA "/pictures/{}.png", name));
    }

    // Open to the tests, which move time forward, read the clock and feed touches themselves.
    tests::TestScreen screen;

private:
    // Null until the first Show, so Show or ShowGrid has to come before Find.
    engine::SceneObject* _scene = nullptr;
};

// The pattern once for each style, with its name as {0}.
template <class Style>
std::string ForEachStyle(std::string_view pattern) {
    std::string all;
    for (const Style style : engine::EnumValues<Style>()) {
        // None stands for no style and gets no cell. The pattern is known only at run time, so fmt
        // needs to be told not to check it while compiling.
        all += style == Style::None ? "" : fmt::format(fmt::runtime(pattern), engine::ToText(style));
    }
    return all;
}

// Offers that name no banner get None, as the last three in ShowKit do.
struct Offer {
    std::string name, picture;
    int price = 0;
    GradientFrameStyleType frame = GradientFrameStyleType::Surface_Grass;
    EdgeBannerTextType banner = EdgeBannerTextType::None;
};

// The list calls this for a card and the offer it is to show. A card may have shown another offer
// before, so everything that differs between offers is set again, even the button that a locked
// offer switches off.
void ShowOffer(GradientFrameViewBase& card, const Offer& offer) {
    engine::SceneObject& object = card.GetObject();
    auto& sprites = engine::Application::Get().GetService<engine::SpriteLibrary>();
    card.ApplyStyle(offer.frame);
    object.Find("title")->GetComponent<VTLText>()->SetLocalizedString(Localization::Literal(offer.name));
    object.Find("content/icon")->GetComponent<engine::UIImage>()->SetSprite(sprites.Get(offer.picture));
    object.GetComponentInChildren<EdgeBannerView>()->Initialize(EdgeBannerStyleType::Red, offer.banner);
    VTLButton& button = *object.GetComponentInChildren<VTLButton>();
    button.SetText(Localization::Integer(offer.price));
    button.SetInteractable(offer.frame != GradientFrameStyleType::Locked_Square);
}

void ShowKit(Gallery& gallery) {
    using enum GradientFrameStyleType;
    // The markup must contain the objects that are looked up by name below, from "tabs" to
    // "tooltip".
    gallery.Show("#4fb0e8", engine::ReadFile(VTL_TEST_DATA "/galleries/kit.xml"));
    gallery.Find<TabController>("tabs").Initialize(engine::Callback<BuildingType>());
    gallery.Find<TabController>("tabs").SelectTab(BuildingType::Commercial);
    // The offers are chosen for their extremes: an accented letter, a name too long for its card,
    // a price of ten digits that still fits an int, and a locked frame.
    gallery.Find<RecyclerScrollRect>("list").Initialize<GradientFrameViewBase>(
        std::vector<Offer>{{"Cottage", "city/brick-loft", 250, Surface_Grass, EdgeBannerTextType::New},
                           {"Café", "city/cafe", 12'500, Rarity_Rare, EdgeBannerTextType::Sale},
                           {"A cottage with a very long name", "city/chalet", 1'250'000'000, Rarity_Legendary},
                           {"Villa", "city/farmhouse", 4'000, Locked_Square},
                           {"Corner café", "city/cafe", 900, Surface_Water}},
        ShowOffer);
    // 86'390 seconds are 23 hours, 59 minutes and 50 seconds, just short of a full day. The end is
    // counted from the clock of the test screen, not from that of the machine.
    gallery.Find<TimerView>("timer").StartTimer(gallery.screen.clock.utcNow.AddSeconds(86'390), false);
    gallery.Find<ProgressBarWithText>("progressBar").SetProgress(5, 12, 0.7f);
    gallery.Find<AnimatedToggle>("toggle").Toggle(true, true);
    gallery.Find<BadgeView>("badge").SetAmount(12);
    gallery.Find<TooltipTitleDescription>("tooltip").Initialize(
        {Localization::Literal("Shops"), Localization::Literal("They earn cash while you are away.")});
    gallery.Find<TooltipDisplayHandler>("tooltip").Show();
    // Time moves on by a fixed amount before a picture is taken, so whatever is in motion is
    // caught at the same moment in each run.
    gallery.screen.RunSeconds(0.3);
}

class KitPictures : public testing::TestWithParam<std::string> {};

TEST_P(KitPictures, AScreenOfTheKitFitsTheDevice) {
    // The tablet is drawn with half the pixels in both directions, which leaves a quarter of them
    // to draw and compare.
    Gallery gallery(*FindDeviceProfile(GetParam()), GetParam() == "tablet" ? 2 : 1);
    ShowKit(gallery);
    gallery.ExpectPicture("kit-" + GetParam());
}

// A name added here needs both a device profile and a picture, such as kit-phone.png for "phone".
INSTANTIATE_TEST_SUITE_P(Devices, KitPictures, testing::Values("small-phone", "phone", "tablet"));

// GoogleTest makes a new fixture for each test, so no scene is carried over from one picture to
// the next.
class StylePictures : public testing::Test {
protected:
    Gallery gallery{*FindDeviceProfile("small-phone")};
};

TEST_F(StylePictures, RowsRunFromTheRightForThoseWhoReadSo) {
    // The culture is set before the kit is built, so texts and rows are made under Arabic from the
    // start.
    Localization::SetCulture(LanguageType::Arabic);
    ShowKit(gallery);
    gallery.ExpectPicture("kit-arabic");
}

TEST_F(StylePictures, Texts) {
    // Each style writes its own name, so a wrong cell can be told from the picture alone.
    gallery.ShowGrid("242, 27", ForEachStyle<TextStyleType>(R"(<object name="{0}"><RectTransform/>
        <Image color="#9db8c9"/><use template="ui/label"><RectTransform size="242, 40"/>
        <VTLText text="{0}" style="{0}" fontSize="20" minFontSize="14"/></use></object>)"));
    gallery.ExpectPicture("text-styles");
}

TEST_F(StylePictures, Buttons) {
    gallery.ShowGrid("128, 100", ForEachStyle<ButtonStyleType>(R"(<object name="cell"><RectTransform/>
        <use template="ui/button-small" name="{0}"><VTLButton style="{0}"/><at path="face/label"><VTLText text="OK"/></at></use>
        <use template="ui/text"><RectTransform anchors="bottom" position="0, -10" size="136, 20"/>
            <VTLText text="{0}" fontSize="12" minFontSize="9" wraps="false"/></use></object>)"));
    // The grid has no cell for None, so the loop leaves out the first value. This holds only as
    // long as None is declared first in the enum.
    for (const ButtonStyleType style : engine::EnumValues<ButtonStyleType>().subspan(1)) {
        auto& image = gallery.Find<engine::UIImage>(engine::ToText(style));
        // A sprite with a border can be stretched without harm to its corners and is set to a
        // width of 124, within the cell of 128. One without a border keeps its native size, and
        // its label is hidden.
        const bool stretches = image.GetSprite()->border != engine::Border();
        image.GetRectTransform().SetSize({stretches ? 124 : image.GetNativeSize().x, image.GetNativeSize().y});
        image.GetObject().Find("label")->SetActive(stretches);
    }
    gallery.ExpectPicture("button-styles");
}

TEST_F(StylePictures, Frames) {
    constexpr std::string_view Title = R"(<VTLText text="{0}" fontSize="14" minFontSize="9" wraps="false"/>)";
    // Patterns that pass through fmt::format twice write {{0}}, which the first pass turns into
    // {0} for ForEachStyle. The {0} inside Title survives as well, since fmt does not look for
    // fields in its arguments. The banner pattern is formatted once and so has single braces.
    gallery.ShowGrid(
        "146, 128",
        ForEachStyle<GradientFrameStyleType>(fmt::format(R"(<use template="ui/frame-footer">
            <GradientFrameViewWithFooter style="{{0}}"/><at path="footer/title">{}</at></use>)",
                                                         Title)) +
            ForEachStyle<SpriteFrameStyleType>(fmt::format(
                R"(<use template="ui/card"><SpriteFrameView style="{{0}}"/><at path="label">{}</at></use>)", Title)) +
            ForEachStyle<EdgeBannerStyleType>(
                R"(<use template="ui/frame"><use template="ui/edge-banner" name="{0}"/></use>)"));
    // The banners carry the names of their styles, so they can be found again here and given their
    // text.
    for (const EdgeBannerStyleType style : engine::EnumValues<EdgeBannerStyleType>().subspan(1)) {
        gallery.Find<EdgeBannerView>(engine::ToText(style)).Initialize(style, EdgeBannerTextType::Sale);
    }
    gallery.ExpectPicture("frame-styles");
}

TEST_F(StylePictures, BarsAndGradients) {
    gallery.ShowGrid("196, 42",
                     ForEachStyle<ProgressBarType>(R"(<object name="cell"><RectTransform/>
        <use template="ui/progress-bar-text" name="{0}"><RectTransform size="196, 36"/><ProgressBarWithText style="{0}"/></use></object>)") +
                         ForEachStyle<FrameGradientType>(R"(<object name="cell"><RectTransform/>
        <Image sprite="interface/frame-square" type="Sliced"/><FrameGradient style="{0}"/>
        <use template="ui/text"><VTLText text="{0}" fontSize="11"/></use></object>)") +
                         ForEachStyle<BannerGradientType>(R"(<use template="ui/banner"><BannerGradient style="{0}"/>
        <at path="text"><VTLText text="Banner"/></at></use>)"));
    for (const ProgressBarType style : engine::EnumValues<ProgressBarType>().subspan(1)) {
        // The number of the style serves as its progress, so the bars are filled differently:
        // style 3 shows 3 of 13.
        gallery.Find<ProgressBarWithText>(engine::ToText(style)).SetProgress(int(style), 13);
    }
    gallery.ExpectPicture("bar-styles");
}

TEST_F(StylePictures, SmallWidgets) {
    gallery.Show("#8fd0f0", engine::ReadFile(VTL_TEST_DATA "/galleries/widgets.xml"));
    gallery.Find<LockIconView>("timedLock").Show(true, true);
    gallery.Find<AnimatedLockIconView>("openLock").Show(LockState::UnlockedAnimation);
    gallery.Find<HeaderBannerView>("headerBanner").Initialize(IapBannerType::PopularChoice);
    gallery.Find<BadgeView>("badge").SetAmount(125);
    gallery.Find<FlutteringImageSystem>("fluttering").PlayBoost();
    gallery.Find<TextBadge>("saleBadge").TryShowSalePercentage(0.3f, true);
    // These three tooltips have an empty title and only a description, while "Right" below has a
    // button as well.
    for (const char* name : {"Up", "Down", "Left"}) {
        gallery.Find<TooltipTitleDescription>(name).Initialize({{}, Localization::Literal(name)});
        gallery.Find<TooltipDisplayHandler>(name).ShowInstant();
    }
    gallery.Find<TooltipDescriptionButton>("Right").Initialize(
        {Localization::Literal("All cranes are busy."), Localization::Literal("Hire one"), [] {}});
    gallery.Find<TooltipDisplayHandler>("Right").ShowInstant();
    const auto pressed = gallery.Find<engine::RectTransform>("pressed").GetWorldRect().GetCenter();
    // Turns scene units into pixels of a screen of 1136 by 640, whose centre is 568, 320. A point
    // at 90, -180 becomes 80 + 568 and -160 + 320, so 648, 160. Another device would need other
    // numbers. The touch is never ended, so the finger is still down when the picture is taken.
    gallery.screen.input.FeedTouch(1, engine::TouchPhase::Began, pressed * (640.0f / 720) + engine::Vector2{568, 320});
    gallery.screen.RunSeconds(0.4);
    gallery.ExpectPicture("widgets");
}

} // namespace
} // namespace vtl
