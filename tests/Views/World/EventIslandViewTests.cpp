/*
 * Shows a small event island in a running game and checks what its buildings, suggestions and
 * placing tools tell the player about power, oxygen and prices. The fixture opens the island
 * before a test and closes it afterwards, while the game, the pictures and the event still exist.
 * Tests build through the model and then look at the building's view parts or at the screen.
 * Placing goes through the request processor, as a purchase in the shop does.
 */
#include "Engine/Graphics/AssetBundle.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Animations/GameAnimationQueue.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Placement/BuildingBuilderRequestProcessor.h"
#include "ScreenSupport/ShownIsland.h"
#include "Support/SmallEventIsland.h"
#include "Views/Screens/Buildings/BuildingSuggestions.h"
#include "Views/World/BuildingComponents/EventIslandViewComponents.h"
#include "Views/World/Overlays/GridTileIconManager.h"
#include "Views/World/Tiles/BuildingView.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

class EventIslandViewTest : public testing::Test {
protected:
    EventIslandViewTest() {
        game.Get<IslandsManager>().OpenIsland(&event.GetIsland());
        game.Play("begin");
    }
    // Popups go first and the island after them, and the game then plays on before the members are
    // destroyed, so nothing on the screen still belongs to the event when it goes.
    ~EventIslandViewTest() override {
        game.Get<PopupManager>().CloseAllPopups(true);
        game.Get<IslandsManager>().CloseEventIsland();
        game.Play("begin");
    }

    // As near to the middle of the player's land as it can be.
    AnyBuilding& Build(std::string_view kind) {
        const auto& builder = event.GetIsland().GetBuildingBuilder();
        const GridPoint middle = *event.GetIsland().GetExpansionManager().TryGetLargestUnlockedExpansionGroupCenter();
        return event.Build(kind, builder.FindOpenIndex({int(middle.u), int(middle.v)}, event.GetKind(kind)));
    }
    // Ends with the building still in hand, so the caller has to confirm or cancel it.
    void StartPlacing(std::string_view kind) {
        game.Get<BuildingBuilderRequestProcessor>().RequestBuildingBuilder(
            std::make_shared<ShopBuildingBuilderRequest>(event.GetKind(kind), BuildingImageData(), Currency(), 60,
                                                         false),
            true);
        game.Play("wait 1s");
    }
    template <class T>
    T& PartOf(const AnyBuilding& building) {
        return *engine::Ref<T>(game.ViewOf<BuildingView>(building).GetViewComponent<T>());
    }
    // The icon found is turned into a bool, so a building without an icon of this type gives
    // false.
    bool HasIcon(const AnyBuilding& building, GridTileIconType type) {
        return PartOf<GridTileIconManager>(building).FindIcon(type);
    }

    // The order of these members matters: the event is made from the game and comes after the
    // pictures its island shows. Destruction runs the other way, with the event first and the game
    // last.
    tests::ShownIsland game;
    engine::AssetBundle pictures{"red-planet",
                                 engine::Application::Get().GetContent().Read("server/bundles/red-planet.zip")};
    // The added settings switch off the road check for the plant and the statue, so they can be
    // built without drawing a road to them.
    tests::SmallEventIsland event{
        game.GetStage().GetGame(), GameContext::MissionToMarsEvent,
        "\nevent.eventIslandId = M2M_EventIsland01\nplant.checkForRoad = false\nstatue.checkForRoad = false"};
};

TEST_F(EventIslandViewTest, BuildingsTellWhatTheyLackAndWhatTheyHaveToSpare) {
    auto& statue = Build("statue");
    EXPECT_TRUE(HasIcon(statue, GridTileIconType::MissingRequirementBalloon));
    EXPECT_TRUE(
        TryGetBuildingPropertyWarningSuggestion(game.GetStage().GetGame(), statue, BuildingProperty::RequiredPower));
    statue.OnPressed();
    game.Play("wait 1s");
    // The statue's popup has to say that it has 0 of the 1 it requires.
    EXPECT_NE(game.Look().find("0/1"), std::string::npos);

    // The plant supplies the statue's missing power, and the balloon must go at once, without a
    // wait.
    Build("plant");
    EXPECT_FALSE(HasIcon(statue, GridTileIconType::MissingRequirementBalloon));
    auto& pump = Build("pump");
    EXPECT_TRUE(HasIcon(pump, GridTileIconType::GeneratedOxygenIcon));
    // Starting the demolition is enough to remove the icon; the pump need not be gone yet.
    pump.StartDemolishing();
    EXPECT_FALSE(HasIcon(pump, GridTileIconType::GeneratedOxygenIcon));
}

TEST_F(EventIslandViewTest, WhoLacksOxygenThatIsLeftOverIsLedToTheTunnelThatIsMissing) {
    auto& dome = Build("dome");
    // The search for the pump's place starts 5 cells along from the dome: a dome at (10, 10) gives
    // (15, 10). The gap leaves oxygen that does not reach the dome, so a tunnel is the answer
    // rather than another pump.
    const GridIndex apart = dome.GetArea().index + GridIndex{5, 0};
    event.Build("pump", event.GetIsland().GetBuildingBuilder().FindOpenIndex(apart, event.GetKind("pump")));
    game.Play("wait 1s");
    const auto suggestion =
        TryGetBuildingPropertyWarningSuggestion(game.GetStage().GetGame(), dome, BuildingProperty::RequiredOxygen);
    ASSERT_TRUE(suggestion && suggestion->animation);
    game.Get<GameAnimationQueue>().PlayAnimation(suggestion->animation);
    game.Play("expect \"Hold, then drag\"");
}

// The request is made while the event island is open but for a kind of the city, so the game has
// to change to the city before placing can begin.
TEST_F(EventIslandViewTest, WhatIsBoughtForTheCityIsPlacedThere) {
    game.Get<BuildingBuilderRequestProcessor>().RequestBuildingBuilder(
        std::make_shared<ShopBuildingBuilderRequest>(game.GetMayor().GetKind("cottage"), BuildingImageData(),
                                                     Currency(), 60, false),
        true);
    game.Play("expect confirmButton");
    EXPECT_EQ(game.Get<IslandsManager>().GetCurrentIsland()->GetGameContext(), GameContext::Default);
}

TEST_F(EventIslandViewTest, GeneratorsShowTheirRangeWhileSomethingIsPlacedThatNeedsPower) {
    const auto& range = PartOf<PowerGeneratorViewComponent>(Build("plant"));
    // A plant makes power and yet shows the range too, while a hut does not. Each round cancels
    // its placing and sees the range vanish, so the next one starts from a hidden range.
    for (const auto& [kind, isShown] : {std::pair("hut", false), {"statue", true}, {"plant", true}}) {
        StartPlacing(kind);
        EXPECT_EQ(range.IsShowingRange(), isShown) << kind;
        event.GetIsland().GetBuildingBuilder().CancelProcess(false);
        game.Play("wait 1s");
        EXPECT_FALSE(range.IsShowingRange());
    }
}

TEST_F(EventIslandViewTest, ThePopupOfAKindAsksForTheEventsPrices) {
    game.Get<PopupManager>().RequestSinglePopup(std::make_shared<PurchaseBuildingPopupRequest>(
        event.GetKind("hut"), BuildingImageData(), BuildingObtainSource::ShopCash, GameContext::MissionToMarsEvent));
    game.Play("wait 1s \n tap timedButton/buyButton \n wait 1s \n tap confirmButton \n wait 1s");
    // The balance read is that of the event's own currency, so a purchase paid with the city's
    // cash would leave it unchanged and fail.
    EXPECT_EQ(game.Get<Balance>().GetValue(CurrencyType::M2M_Cash), 950);
}

} // namespace
} // namespace vtl
