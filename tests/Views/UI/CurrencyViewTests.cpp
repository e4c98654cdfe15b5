/*
 * Covers how currencies are shown, from single text components to a picture of a whole screen. The
 * fixture places small components under a CurrencyView, initialises the view with a type and an
 * amount, and reads the text that results. Further tests check the shared asset collections, which
 * supply names and sprites by type and can be overridden in part by remote assets. The last two
 * use a played game, one to follow its balance and one to lay out finished views for a picture.
 */
#include "Engine/Interface/UIImage.h"
#include "Foundation/Localizations/Localization.h"
#include "ScreenSupport/PopupScreen.h"
#include "ScreenSupport/TestInterface.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/GameplayFeatures/GameplayFeatureImage.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Sprites/SpriteCollections.h"
#include "Views/UI/Text/VTLText.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

namespace vtl {
namespace {

class CurrencyViewTest : public testing::Test, public tests::TestInterface {
protected:
    CurrencyViewTest() : TestInterface(VTL_CONTENT) {}

    // The components under test go into the label, a child of the object that holds the view, so
    // they have to find the view above them.
    CurrencyView& Make(std::string_view components) {
        auto& object =
            Build(fmt::format("<object><CurrencyView/><use template='ui/label'>{}</use></object>", components));
        return *object.GetComponent<CurrencyView>();
    }
    static std::string Read(const engine::Component& view) {
        const auto& text = *view.GetObject().GetComponentInChildren<VTLText>();
        // A hidden text is told apart from one that is shown but empty, which is what the
        // visibility cases expect as an empty string.
        return text.GetObject().IsActive() ? text.GetText() : "hidden";
    }
};

TEST_F(CurrencyViewTest, EachComponentSaysItsSideOfAnAmount) {
    using enum CurrencyType;
    // Some types have rules of their own: LevelPercentage reads +25% even when TimesX is asked
    // for, and 168 hours become 7 days. UnlessOneThing hides a single crane but not a cash amount
    // of 1, and Present passes as an Event type.
    const std::vector<std::tuple<const char*, CurrencyType, int, const char*>> cases{
        {"<CurrencyAmountView/>", Cash, 12500, "12,500"},
        {"<CurrencyAmountView/>", Cash, 0, "0"},
        {"<CurrencyAmountView zeroHandling='Free'/>", Cash, 0, "Free"},
        {"<CurrencyAmountView zeroHandling='Hide'/>", Cash, 0, "hidden"},
        {"<CurrencyAmountView/>", LevelUp, 3, "3 levels"},
        {"<CurrencyAmountView textHandling='Short' numberFormatting='PlusX'/>", LevelUp, 3, "+3"},
        {"<CurrencyAmountView numberFormatting='TimesX'/>", LevelPercentage, 25, "+25%"},
        {"<CurrencyNameView/>", Token, 1, "Tokens"},
        {"<CurrencyNameView pluralHandling='BasedOnValue'/>", Token, 1, "Token"},
        {"<CurrencyNameView pluralHandling='BasedOnValue'/>", Token, 2, "Tokens"},
        {"<TemporaryCraneDurationViewComponent/>", Crane24h, 1, "24 hours!"},
        {"<TemporaryCraneDurationViewComponent/>", Crane168h, 1, "7 days!"},
        {"<TemporaryCraneDurationViewComponent/>", Crane, 1, "hidden"},
        {"<VisibilityCurrencyViewComponent valueVisibility='GreaterThanOne'/>", Cash, 1, "hidden"},
        {"<VisibilityCurrencyViewComponent valueVisibility='UnlessOneThing'/>", Cash, 1, ""},
        {"<VisibilityCurrencyViewComponent valueVisibility='UnlessOneThing'/>", Crane, 1, "hidden"},
        {"<VisibilityCurrencyViewComponent typeVisibility='Crane, Event'/>", Cash, 2, "hidden"},
        {"<VisibilityCurrencyViewComponent typeVisibility='Crane, Event'/>", Present, 2, ""}};
    for (const auto& [component, type, amount, wanted] : cases) {
        CurrencyView& view = Make(component);
        // The first amount leaves a visible 77 behind, so a component that fails to update or hide
        // itself on the second call is caught.
        view.Initialize(Gold, 77); // as in a pool
        view.Initialize(type, amount);
        EXPECT_EQ(Read(view), wanted) << component;
    }
}

TEST_F(CurrencyViewTest, ANumberCountsOnFromWhereItIs) {
    CurrencyView& view = Make("<NumberTweener/><AnimatedCurrencyAmountView tweenToInitialValue='true'/>");
    view.Initialize(CurrencyType::Cash, 500);
    EXPECT_EQ(Read(view), "0");
    RunSeconds(0.5);
    // After half of a count that lasts about a second, the number stands near 250. The new goal
    // must leave it there and count on, not jump to 0, 500 or 800.
    view.SetAmount(800);
    EXPECT_NEAR(std::stoi(Read(view)), 250, 20);
    RunSeconds(1.1);
    EXPECT_EQ(Read(view), "800");
}

TEST_F(CurrencyViewTest, TheOldPriceShowsOnlyWhileItDiffers) {
    Build("<use template='currencies/sale-button'/>");
    Find<CurrencySaleButton>("buyButton").Initialize(Currency::GoldCurrency(50), Currency::GoldCurrency(50));
    EXPECT_EQ(Read(Find<CurrencyView>("oldPrice")), "hidden");
    // The price is changed through the CurrencyView on the same object, not through the sale
    // button, which must notice by itself that 30 now differs from the old 50.
    Find<CurrencyView>("buyButton").SetAmount(30);
    EXPECT_EQ(Read(Find<CurrencyView>("oldPrice")), "50");
    EXPECT_EQ(Read(Find<CurrencyView>("buyButton")), "30");
}

TEST_F(CurrencyViewTest, AnEventReplacesOnlyWhatItBrings) {
    using Currencies = CurrencySpriteAssetCollection;
    // Only two fields are filled in; whatever is left empty must fall back on the built-in looks.
    // Hence the default sprite and the name for an amount of 1 stay, while the special sprite and
    // the pack title, which uses the plural, change.
    auto remote = std::make_shared<RemoteCurrencyAssets>();
    remote->specialSprite = GetSprite(UISpriteType::Alert);
    remote->namePlural = {"shells", {{"Shells"}}};
    Currencies::ApplyRemoteAssets(CurrencyType::Gold, remote);

    const auto& gold = Currencies::GetSettings(CurrencyType::Gold);
    EXPECT_EQ(gold.GetDefaultSprite()->name, "currency/gold");
    EXPECT_EQ(gold.GetSpecialSprite()->name, "icon/alert");
    EXPECT_EQ(Localization::Translate(gold.GetLocalization(1)), "Gold");
    // Pack indices outside the range still give a result: -1 gets a title and 99 ends at the
    // sprite of pack 6.
    EXPECT_EQ(Localization::Translate(gold.GetLocalizedPackTitle(-1)), "Handful of shells");
    EXPECT_EQ(gold.GetPackSprite(99)->name, "currency/gold-pack-6");
}

// A picture that is missing is an error in the log.
TEST_F(CurrencyViewTest, EverythingThatTheModelNamesHasItsLooks) {
    const auto expectWords = [](const LocalizedString& text) {
        // Finds any one of the three characters, not the sequence, such as the underscore of an
        // untranslated key or the brace of an unfilled placeholder.
        EXPECT_EQ(Localization::Translate(text).find_first_of("_{!"), std::string::npos) << ToText(text);
    };
    // The first value of the enum is left out. Amounts 1 and 2 cover the singular and the plural,
    // which are separate texts.
    for (const CurrencyType type : engine::EnumValues<CurrencyType>().subspan(1)) {
        expectWords(CurrencySpriteAssetCollection::GetLocalization({type, 1}));
        expectWords(CurrencySpriteAssetCollection::GetLocalization({type, 2}));
    }
    for (const auto type : engine::EnumValues<GameplayFeatureType>()) {
        ASSERT_TRUE(GameplayFeatureAssetCollection::ContainsAsset(type)) << engine::ToText(type);
        expectWords(GameplayFeatureAssetCollection::GetAsset(type)->GetLooks().name);
    }
    for (const auto type : engine::EnumValues<PopupHeaderStyleType>()) {
        EXPECT_TRUE(PopupHeaderStyleSettingsAssetCollection::ContainsAsset(type)) << engine::ToText(type);
    }
    for (const auto property : engine::EnumValues<BuildingProperty>()) {
        // The lookup itself is the check, so its result is not used.
        GetSprite(BuildingPropertySprite{property, GameContext::Default});
    }
    for (const auto island : engine::EnumValues<IslandId>().subspan(1)) {
        GetSprite(island);
    }
    EXPECT_NE(CharacterSpriteAssetCollection::GetAsset(CharacterType::M2MEvent), nullptr);
    EXPECT_NE(GetSprite(UISpriteType::Alert), nullptr);
    EXPECT_EQ(AppIconAssetCollection::GetAppIconSprite("variantb")->name, "app-icon/variant-b");
    EXPECT_EQ(AppIconAssetCollection::GetAppIconSprite("")->name, "app-icon/default");
}

TEST(BalanceCurrencyViewTest, ItFollowsTheWalletUntilItIsToldToStop) {
    tests::PlayedGame game;
    tests::PopupScreen screen(game);
    auto& view = screen.Show("currencies/amount").AddComponent<BalanceCurrencyView>();
    auto& balance = game.Get<Balance>();
    // Called once while the view follows the balance and once after it has stopped, with the same
    // 5 each time.
    const auto earn = [&] {
        balance.EarnCurrencies(Currency::CashCurrency(5), CurrenciesEarnedReason::Quest, GameContext::Default);
    };
    view.Initialize(balance);
    earn();
    view.Deinitialize();
    earn();
    // Measured against the balance, so the cash that the game starts with does not matter: the
    // view has to lag by exactly the second 5.
    EXPECT_EQ(screen.Find<CurrencyView>("currency").GetAmount(), balance.GetValue(CurrencyType::Cash) - 5);
}

TEST(CurrencyPictureTest, PricesAndRewardsLookAsTheyShould) {
    tests::PlayedGame game;
    tests::PopupScreen screen(game, "small-phone");
    // The return type has to be spelled out, since a lambda without it would return the object by
    // value instead of the reference that callers go on to use.
    const auto show = [&](std::string_view name, float x, float y) -> engine::SceneObject& {
        engine::SceneObject& shown = screen.Show(name);
        engine::RectTransform::GetOrAdd(shown).SetAnchoredPosition({x, y});
        return shown;
    };
    using enum CurrencyType;
    float x = -700;
    for (const CurrencyType type : {Cash, Gold, LevelUp, Crane18h, DiamondTreasureChest, M2M_Ore}) {
        // x grows before it is used, so the six cards stand from -500 to 500 in steps of 200.
        show("currencies/card", x += 200, 230).GetComponent<CurrencyView>()->Initialize(type, 3);
    }
    for (int pack = 0; pack < 12; ++pack) {
        // Icons 100 wide at steps of 104 leave gaps of 4, and the row runs evenly from -572 to
        // 572. The first six show the cash packs 0 to 5 and the rest show the same packs of gold.
        auto& icon = show("ui/icon", float(pack) * 104 - 572, 50);
        engine::RectTransform::GetOrAdd(icon).SetSize({100, 100});
        icon.GetComponent<engine::UIImage>()->SetSprite(
            CurrencySpriteAssetCollection::GetSettings(pack < 6 ? Cash : Gold).GetPackSprite(pack % 6));
    }
    // The amounts are chosen for their extremes: a price of nine digits tests the width of the
    // button, and a price of 0 tests how nothing to pay is shown.
    show("currencies/button", -480, -80).GetComponent<CurrencyButton>()->Initialize({Cash, 999'999'999});
    show("currencies/button", -200, -80).GetComponent<CurrencyButton>()->Initialize({Gold, 0});
    show("currencies/sale-button", 80, -80).GetComponent<CurrencySaleButton>()->Initialize({Gold, 60}, {Gold, 1200});
    show("currencies/button-small", -480, -200).GetComponent<CurrencyButton>()->Initialize({SilverKey, 5}, false);
    show("currencies/amount", -240, -200).GetComponent<CurrencyView>()->Initialize(XP, 1250);
    show("currencies/missing", 60, -200).GetComponent<MissingCurrencyView>()->Initialize({Cash, 5000}, 120);
    // One picture covers everything placed above, so a change to any position, amount or type here
    // changes it too.
    screen.ExpectPicture("currencies");
}

} // namespace
} // namespace vtl
