/*
 * Opens building popups in a running game and checks what they show against what the model then
 * does. The fixture turns a building, or a kind that is for sale, into a popup request, while its
 * text helper skips the popup and reads the property lines directly. A test usually sets the scene
 * with a level, an event or a finished building, opens a popup, taps its buttons by path and then
 * looks at the balance or the state of the building. Where a popup has to react to a change in the
 * model, the screen must settle before it is examined.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"

#include "Definitions/Traffic/WalkerPropertiesList.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Animations/GameAnimationQueue.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Features/Citydex/CitydexManager.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Islands/IslandState.h"
#include "Model/World/Profit/CommercialBuilding.h"
#include "Model/World/Profit/CurrencyConverter.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Views/Screens/Buildings/BuildingPopup.h"
#include "Views/Screens/Buildings/BuildingSuggestions.h"
#include "Views/Screens/Shop/ShopScreenTest.h"

namespace vtl {
namespace {

class BuildingPopupTest : public tests::ShopScreenTest {
protected:
    // The two overloads choose the popup: a building that exists gets the one for built buildings,
    // a mere kind the one that sells it in the shop for cash.
    void OpenFor(AnyBuilding& building) { screen.Open(std::make_shared<BuiltBuildingPopupRequest>(building)); }
    void OpenFor(const AnyBuildingProperties& kind) {
        screen.Open(
            std::make_shared<PurchaseBuildingPopupRequest>(kind, BuildingImageData(), BuildingObtainSource::ShopCash));
    }
    bool IsOpen() const { return screen.GetView().IsShowingPopup(); }

    // "People 0/4 ^+2 *+1": with what an upgrade and landmarks add.
    static std::string Describe(const AnyBuildingProperties& kind, AnyBuilding* building = nullptr) {
        // Without a building the lines describe the kind as the shop would sell it; with one they
        // describe that very building, including its upgrade and boost.
        const BuildingPropertyLines lines(building ? Share(*building) : nullptr, kind, BuildingObtainSource::ShopCash);
        const auto say = [](const char* mark, const LocalizedString& text) {
            return text ? mark + Localization::Translate(text) : "";
        };
        std::string text;
        for (const BuildingProperty property : lines.GetProperties()) {
            // A property without an amount is left out of the text altogether, so an expected
            // string also proves which lines are absent.
            if (const auto line = lines.TryGetPropertyLine(property); line->amountText) {
                text += (text.empty() ? "" : ", ") + std::string(engine::ToText(property)) +
                        say(" ", line->amountText) + say(" ^", line->upgradeText) + say(" *", line->boostText);
            }
        }
        return text;
    }
    static std::string Describe(AnyBuilding& building) { return Describe(building.GetBuildingProperties(), &building); }
};

TEST_F(BuildingPopupTest, AKindTellsWhatItBeginsWithAndABuildingWhatItHas) {
    EXPECT_EQ(Describe(GetKind("bakery")), "ConstructionReward 4, Employees 5, Profit 9, TimeUntilProfit 30s");
    EXPECT_EQ(Describe(GetKind("villageStation")),
              "ConstructionReward 38, Employees 17, ProfitPerTile 4, TrainLength 2");
    // Right after the purchase the reward is gone from the list, but the figures are still the
    // plain ones of the kind: "Employees 5" instead of the "0/5" of a finished bakery.
    EXPECT_EQ(Describe(*Buy("bakery", {17, 22})), "Employees 5, Profit 9, TimeUntilProfit 30s");

    auto& bakery = Build("bakery", {20, 22});
    EXPECT_EQ(Describe(bakery), "Employees 0/5 ^+2, Profit 9 ^+3, ProfitXp 1, TimeUntilProfit 30s");
    EXPECT_EQ(Describe(Build("lighthouse", {22, 22})), "BoostReach 3, BoostPercentage 10% ^+2%");
    // The lighthouse changes the bakery that already stood there. Its 10% turns 5 places for staff
    // into 6 and shows the gain as *+1, while the profit keeps its 9 and has the +1 beside it.
    EXPECT_EQ(Describe(bakery),
              "Employees 0/6 ^+2 *+1, Profit 9 ^+3 *+1, ProfitXp 1, TimeUntilProfit 30s, BoostedPercentage 10%");
}

TEST_F(BuildingPopupTest, EveryKindCanBeShown) {
    for (const auto* kind : GetSection<BuildingPropertiesList>(*game->model->GetGame()).GetAllBuildingProperties()) {
        Get<PopupManager>().RequestInActiveSequence(
            std::make_shared<PurchaseBuildingPopupRequest>(*kind, BuildingImageData(), BuildingObtainSource::ShopCash));
        EXPECT_TRUE(screen.IsShown("timedButton")) << kind->baseKey;
        EXPECT_NE(Describe(*kind), "") << kind->baseKey;
        // Closed before the next turn, so that the popup of one kind can't satisfy the checks
        // meant for another.
        Get<PopupManager>().CloseAllPopups(true);
    }
}

TEST_F(BuildingPopupTest, ThePriceThatIsShownIsPaidAndUpgradesEndAtTheTop) {
    auto& home = Build("cottage", {17, 22});
    // The event names the instant price alone, so the popup has one price in the sale (1 gold) and
    // one outside it (64).
    StartEvent(
        R"("event_type": "UpgradeSaleEvent", "building_type": "Cash", "discount_type": "InstantPrice", "discount_multiplier": 0.5)");
    OpenFor(home);
    EXPECT_TRUE(screen.IsShown("outlook")) << "The next level stands beside today's.";
    EXPECT_TRUE(screen.IsShown("eventTimer"));
    EXPECT_EQ(screen.GetText("timedButton/buyButton"), "64");
    EXPECT_EQ(screen.GetText("instantButton/buyButton"), "1");
    // Read just before the tap, so that the difference is the price of this one upgrade.
    const auto gold = Has(CurrencyType::Gold);
    screen.Tap("instantButton/buyButton");
    EXPECT_EQ(Has(CurrencyType::Gold), gold - 1);
    EXPECT_FALSE(IsOpen());

    // Instant upgrades raise the building until no level is left, which is what ends the loop. No
    // time is skipped, so the sale still runs afterwards and the missing timer below is due to the
    // top level.
    while (home.IsUpgradable()) {
        home.StartUpgrade(home.GetInstantUpgradeCost(), true);
    }
    OpenFor(home);
    EXPECT_EQ(screen.GetText("purchase/titleText"), "MAX");
    EXPECT_FALSE(screen.IsShown("outlook"));
    EXPECT_FALSE(screen.IsShown("timedButton"));
    EXPECT_FALSE(screen.IsShown("eventTimer"));
}

TEST_F(BuildingPopupTest, TheCatalogueSellsOnlyWhatTheShopSells) {
    game->ReachLevel(14);
    // This event gives the popups a reason to show a countdown, which the last check in the loop
    // depends on.
    StartEvent(R"("event_type": "MultipliedXPEvent", "multiplier": 2)");
    Build("treeHouse", {20, 22}); // won before its level
    const std::pair<const char*, bool> kinds[] = {
        {"bakery", true},  {"treeHouse", false}, {"snowman", false}, {"crystalStation", false},
        {"oakTree", true}, {"roseArch", false}}; // these two also come with packs, the last is for level 16
    for (const auto& [kind, isSold] : kinds) {
        for (const auto& page : Get<CitydexManager>().GetAllCategories()) {
            // Kinds are matched by address: the projection yields the address of an entry's
            // properties, and that is compared with the address of the kind looked up by name. A
            // page without the kind is passed over.
            const auto entry = std::ranges::find(page->GetBuildings(), &GetKind(kind),
                                                 [](const auto& any) { return &any.GetBuildingProperties(); });
            if (entry != page->GetBuildings().end()) {
                screen.Open(std::make_shared<CitydexBuildingPopupRequest>(*entry, entry->GetSuggestedVariation()));
                EXPECT_EQ(screen.IsShown("timedButton"), isSold) << kind;
                // A countdown makes sense only beside something to buy, for cash or through the
                // store. A popup with neither button must therefore hide the timer although the
                // event is running.
                const bool isToBeHadHere = isSold || screen.IsShown("iapButton");
                EXPECT_TRUE(isToBeHadHere || !screen.IsShown("eventTimer")) << kind;
                Get<PopupManager>().CloseAllPopups(true);
            }
        }
    }
}

TEST_F(BuildingPopupTest, NobodyPromisesExperienceOnTheLastLevel) {
    StartEvent(R"("event_type": "MultipliedXPEvent", "multiplier": 2)");
    OpenFor(GetKind("bakery"));
    EXPECT_TRUE(screen.IsShown("eventTimer"));
    // Counts the lines that are really visible. The collected components can include inactive
    // ones, so each is tested for being active in the hierarchy.
    const auto countLines = [&] {
        std::vector<BuildingPropertyLineView*> lines;
        screen.Find<BuildingPropertyLinesLayout>("propertyLines").GetObject().CollectComponents(lines);
        return std::ranges::count_if(lines, [](auto* line) { return line->GetObject().IsActiveInHierarchy(); });
    };
    const auto lines = countLines();
    Get<PopupManager>().CloseAllPopups(true);

    game->ReachLevel(Get<XPLevel>().GetMaxLevel());
    OpenFor(GetKind("bakery"));
    EXPECT_FALSE(screen.IsShown("eventTimer"));
    // The popup is for the same kind as before, so a smaller count means that lines were dropped
    // on reaching the last level, not merely that the timer went away.
    EXPECT_LT(countLines(), lines);
}

TEST_F(BuildingPopupTest, WhatTakesNoTimeIsNotSoldForMoreGoldToSaveIt) {
    OpenFor(GetKind("snowman"));
    EXPECT_TRUE(screen.IsShown("timedButton"));
    EXPECT_FALSE(screen.IsShown("instantButton"));
}

TEST_F(BuildingPopupTest, ALockedBuildingIsActivatedAndNotWarnedOfItsRoad) {
    // A building at {28, 28} can't be reached, which is what the popup warns of; a bakery at the
    // same place gets "Nobody can get here" in a later test.
    auto& home = Build("cottage", {28, 28});
    OpenFor(home);
    screen.Tap("warning/showMeButton");
    EXPECT_TRUE(Get<GameAnimationQueue>().HasPendingAnimation());

    // The popup is still open when the building gets locked, and it has to close by itself. It is
    // then opened anew to see the locked form.
    home.SetLocked();
    screen.Settle();
    EXPECT_FALSE(IsOpen());
    OpenFor(home);
    EXPECT_FALSE(screen.IsShown("warning"));
    // On a locked building the same button starts the construction instead of an upgrade.
    screen.Tap("timedButton/buyButton");
    EXPECT_EQ(home.GetState(), BuildingState::Constructing);
    EXPECT_FALSE(IsOpen());
}

TEST_F(BuildingPopupTest, ALowFigureSaysWhyAndLeadsToTheRemedy) {
    auto& bakery = Build("bakery", {17, 22});
    // Gives the translated advice for one property of a building, or an empty text if there is
    // nothing to advise.
    const auto describe = [&](AnyBuilding& building, BuildingProperty property) {
        const auto suggestion = TryGetBuildingPropertyWarningSuggestion(*game->model->GetGame(), building, property);
        return suggestion ? Localization::Translate(suggestion->description) : "";
    };
    EXPECT_TRUE(describe(bakery, BuildingProperty::Profit).starts_with("This place is short of staff"));
    EXPECT_EQ(describe(bakery, BuildingProperty::Happiness), "");
    bakery.GetBaseIsland()->GetIslandState().AddPopulation(1); // who has no job yet is on the way there
    EXPECT_TRUE(describe(bakery, BuildingProperty::Profit).starts_with("New staff"));
    // Takes the extra inhabitant away again, so that the next bakery lacks staff as well. That it
    // is told of the missing access instead shows which of the two reasons comes first.
    bakery.GetBaseIsland()->GetIslandState().AddPopulation(-1);
    EXPECT_TRUE(describe(Build("bakery", {28, 28}), BuildingProperty::Profit).starts_with("Nobody can get here"));

    OpenFor(bakery);
    std::vector<TooltipDisplayHandler*> tooltips;
    screen.Find<BuildingPropertyLinesLayout>("propertyLines").GetObject().CollectComponents(tooltips);
    // Lines without advice have a tooltip handler too, but a hidden one. Just the short-staffed
    // profit should leave a visible one.
    std::erase_if(tooltips, [](const auto* tooltip) { return !tooltip->IsVisible(); });
    // An assertion that ends the test, because the next line reads the first element.
    ASSERT_EQ(tooltips.size(), 1);
    tooltips[0]->GetObject().GetComponentInChildren<VTLButton>()->OnSubmit();
    EXPECT_TRUE(Get<GameAnimationQueue>().HasPendingAnimation());
}

TEST_F(BuildingPopupTest, DemolishingAsksFirstAndStoringDoesNot) {
    const auto home = Share(Build("cottage", {17, 22}));
    OpenFor(*home);
    // Cancelling has to leave the building as it was; the second round accepts and starts the
    // demolition.
    screen.Tap("demolishButton");
    screen.Tap("cancelButton");
    EXPECT_EQ(home->GetState(), BuildingState::Normal);
    screen.Tap("demolishButton");
    screen.Tap("acceptButton");
    EXPECT_EQ(home->GetState(), BuildingState::Demolishing);
    EXPECT_FALSE(IsOpen());
    // Pressing the building in the world, without a request made by the test, brings up the popup
    // from which the demolition can be stopped.
    home->OnPressed();
    screen.Settle();
    screen.Tap("stopButton"); // nothing is lost
    Skip(1);
    EXPECT_EQ(home->GetState(), BuildingState::Normal);

    OpenFor(Build("bakery", {20, 22}));
    // No question comes in between: this single tap stores the bakery and closes the popup.
    screen.Tap("warehouseButton");
    EXPECT_EQ(Get<BuildingWarehouseManager>().GetStoredBuildingCount(), 1);
    EXPECT_FALSE(IsOpen());
}

TEST_F(BuildingPopupTest, AConversionTakesThePlaceOfTheUpgradeUntilItEnds) {
    Build("cottage", {20, 22});
    Build("school", {25, 22});
    auto& bakery = Build<CommercialBuilding>("bakery", {17, 22});
    Play(20);
    OpenFor(bakery);
    screen.Tap("conversion");
    EXPECT_FALSE(bakery.GetCurrencyConverter().IsConverting()); // not at this level
    screen.PressBack();

    // At level 9 the same tap that did nothing before starts the conversion.
    game->ReachLevel(9);
    OpenFor(bakery);
    screen.Tap("conversion");
    EXPECT_TRUE(screen.IsShown("activeConversion"));
    EXPECT_FALSE(screen.IsShown("purchase"));
    // The button stays in the popup but can't be used as long as the conversion runs.
    EXPECT_FALSE(screen.Find<VTLButton>("demolishButton").IsInteractable());
    screen.Tap("stopButton");
    screen.Tap("cancelButton"); // no, go on
    EXPECT_TRUE(bakery.GetCurrencyConverter().IsConverting());
    screen.Tap("stopButton"); // too late
    // The conversion runs out while the question whether to stop it is still open. Both the
    // question and the popup behind it have to go, or the player could agree to stop something
    // that has already ended.
    Skip(30'000);
    screen.Settle();
    EXPECT_FALSE(IsOpen() || screen.IsShown("acceptButton"));

    OpenFor(bakery);
    screen.Tap("conversion");
    screen.Tap("stopButton");
    // Accepted in time, the stop takes effect at once, without any time being skipped.
    screen.Tap("acceptButton");
    EXPECT_FALSE(bakery.GetCurrencyConverter().IsConverting());
}

TEST_F(BuildingPopupTest, ExtraExperienceIsToldToOneDecimal) {
    // A multiplier with a fraction is needed here: printed as a whole number, 1.5 would turn into
    // 1x or 2x.
    StartEvent(R"("event_type": "MultipliedXPEvent", "multiplier": 1.5)");
    OpenFor(GetKind("cottage"));
    EXPECT_TRUE(screen.IsShown("propertyLines/line/extraXp"));
    EXPECT_EQ(screen.GetText("propertyLines/line/extraXp"), "1.5x");
}

TEST_F(BuildingPopupTest, ItShowsWhoComesWithABuilding) {
    OpenFor(GetKind("fountain"));
    // The fountain brings nobody, so the entry is hidden instead of opening an empty tooltip.
    EXPECT_FALSE(screen.IsShown("walkers"));
    screen.PressBack();

    const auto& station = GetKind("townStation");
    OpenFor(station);
    screen.Tap("walkers");
    EXPECT_TRUE(screen.IsShown("walkers/tooltip"));
    const auto& kinds = GetSection<WalkerPropertiesList>(*game->model->GetGame());
    // The row has one child for each kind of walker and one for each kind of train agent. The two
    // come from separate lists, so a station shows whether both were added.
    EXPECT_EQ(screen.Find<engine::RectTransform>("walkers/tooltip/row").GetObject().GetChildren().size(),
              kinds.GetWalkerPropertiesListForBuilding(station).size() +
                  kinds.GetTrainAgentPropertiesListForBuilding(station).size());
}

TEST_F(BuildingPopupTest, ABuildingToLookAtHasNothingToPayFor) {
    // This request is for information alone, so neither the purchase area nor the row of actions
    // may appear.
    screen.Open(std::make_shared<InfoBuildingPopupRequest>(GetKind("mansion"), BuildingImageData(),
                                                           BuildingObtainSource::Chest, GameContext::Default));
    EXPECT_EQ(screen.GetText("header/subtitle"), "Legendary");
    EXPECT_FALSE(screen.IsShown("purchase"));
    EXPECT_FALSE(screen.IsShown("actions"));
}

} // namespace
} // namespace vtl
