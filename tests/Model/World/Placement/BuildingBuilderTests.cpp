/*
 * Follows a building from the request through its preview to the finished home, and through the
 * ways this can be interrupted. A request goes either through the processor, which opens popups or
 * leads to another island, or straight to the builder of an island. The builder then holds a
 * preview that can be moved and flipped until FinishProcess confirms it. Confirming takes the
 * money and a crane, so many tests check cash, cranes and the number of buildings together. The
 * city starts with 1000 cash, on which the sums rest.
 */
#include "Model/World/Placement/BuildingBuilder.h"

#include "Model/Core/Animations/GameAnimationQueue.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/World/Buildings/BuildingPreview.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Placement/BuildingBuilderRequestProcessor.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Support/PlayedCity.h"

#include <gtest/gtest.h>

namespace {

using namespace vtl;

class BuildingBuilderTest : public testing::Test {
protected:
    std::shared_ptr<BuildingBuilderRequest> MakeRequest(std::string_view baseKey, std::int64_t cash = 10) const {
        const auto& kind = mayor.GetKind(baseKey);
        return std::make_shared<ShopBuildingBuilderRequest>(kind, BuildingImageData(), Currency::CashCurrency(cash),
                                                            kind.constructionDurationSeconds, true);
    }
    template <class T>
    std::shared_ptr<T> GetPopup() const {
        // Null if the popup on top is of another type.
        return std::dynamic_pointer_cast<T>(popups.GetTopPopupRequest());
    }
    int CountBuildings() const { return city.Get<IslandsManager>().GetTotalBuildingCount(); }

    // Confirms a bakery that costs more than the player has.
    std::shared_ptr<NotEnoughCurrencyPopupRequest> ConfirmWithoutMoney() {
        // The city has 1000 cash, so 500 are missing. The place matters to the tests that use it
        // up meanwhile.
        builder.StartBuilding(MakeRequest("bakery", 1500), {20, 22}, false);
        builder.FinishProcess();
        return GetPopup<NotEnoughCurrencyPopupRequest>();
    }

    // The members below are taken from city, so it has to come first. After ComeBackAfter the
    // tests ask city again instead of using them.
    tests::PlayedCity city;
    const tests::Mayor mayor = city.GetMayor();
    BuildingBuilder& builder = city.GetIsland().GetBuildingBuilder();
    BuildingBuilderRequestProcessor& processor = city.Get<BuildingBuilderRequestProcessor>();
    PopupManager& popups = city.Get<PopupManager>();
};

TEST_F(BuildingBuilderTest, ThePreviewAppearsOnTheNearestFreeLandBesideARoad) {
    const auto& cottage = mayor.GetKind("cottage");
    EXPECT_EQ(builder.FindOpenIndex({20, 22}, cottage), (GridIndex{20, 22}));
    // A cottage needs a road beside it, so {20, 19} will not do. {23, 22} and {20, 22} are both
    // three tiles off along the longer axis; the order of the search decides between them.
    EXPECT_EQ(builder.FindOpenIndex({20, 19}, cottage), (GridIndex{23, 22}));
    EXPECT_EQ(builder.FindOpenIndex({300, 22}, cottage), (GridIndex{31, 25}));
    // An index far outside ends at the same tile as a nearer one, so the distance must not
    // overflow on the way.
    EXPECT_EQ(builder.FindOpenIndex({2'000'000'000, 22}, cottage), (GridIndex{31, 25}));
    EXPECT_EQ(builder.FindOpenIndex(GridIndex::Invalid, cottage), (GridIndex{25, 25}));
    // A fence needs no road and may stay where the cottage could not.
    EXPECT_EQ(builder.FindOpenIndex({20, 19}, mayor.GetKind("picketFence")), (GridIndex{20, 19}));
}

TEST_F(BuildingBuilderTest, FromTheShopToAFinishedHome) {
    popups.RequestSinglePopup(std::make_shared<GenericPopupRequest>("shop"));
    processor.RequestBuildingBuilder(MakeRequest("cottage"), true);
    // The question whether to build has taken the place of the shop popup instead of lying on top
    // of it.
    ASSERT_EQ(popups.GetOpenedPopupRequests().size(), 1u);
    GetPopup<BuildConfirmPopupRequest>()->StartBuilder({20, 22});

    builder.GetBuildingPreview()->MoveTo({20, 23}, false); // onto the road
    // Confirming on the road must neither charge anything nor end the process, as the preview is
    // used again below.
    builder.FinishProcess();
    EXPECT_EQ(city.GetCash(), 1000);
    builder.GetBuildingPreview()->MoveTo({20, 25}, false);
    builder.FlipPreviewBuilding();
    builder.FinishProcess();
    EXPECT_FALSE(builder.IsActive());
    EXPECT_EQ(city.GetCash(), 990);
    EXPECT_EQ(city.Get<GameStats>().TotalNumberOfBuildingsBuiltOnGrass.GetValue(), 1);

    city.ComeBackAfter(60);
    city.Wait(1);
    city.GetMayor().CollectAll();
    // An index names the highest corner of a building. The cottage at {20, 25} covers two tiles
    // each way, so it is found at {19, 24} as well.
    const auto* home = city.GetIsland().GetIsometricGrid().GetGridObject<AnyBuilding>({19, 24});
    EXPECT_TRUE(home->IsFlipped() && home->HasRoad() && home->IsAvailableForInteraction());
}

TEST_F(BuildingBuilderTest, DecorationsAreBoughtOneAfterTheOtherInARowThatTurnsWhereItHasTo) {
    // Covers {23, 19} to {24, 20} and so blocks the row after {22, 19}. The next fence cannot go
    // to {23, 19} and turns to {22, 20}, then keeps that direction.
    mayor.Build("cottage", GridIndex{24, 20});
    builder.StartBuilding(MakeRequest("picketFence"), {20, 19}, false);
    for (const GridIndex next : {GridIndex{21, 19}, GridIndex{22, 19}, GridIndex{22, 20}, GridIndex{22, 21}}) {
        builder.FinishProcess();
        ASSERT_TRUE(builder.IsActive());
        EXPECT_EQ(builder.GetBuildingPreview()->GetArea().index, next);
    }
    // Four fences and the cottage. The fifth fence is still a preview and has not been paid: 1000
    // - 4 * 10 = 960.
    EXPECT_EQ(city.GetIsland().GetGridObjectCollection().GetBuildingCount(&AnyBuilding::IsAvailableForInteraction), 5);
    EXPECT_EQ(city.GetCash(), 960);

    builder.GetBuildingPreview()->MoveTo({28, 28}, false); // where the player begins another row
    builder.FlipPreviewBuilding();
    builder.FinishProcess();
    EXPECT_TRUE(builder.GetBuildingPreview()->IsFlipped());
    // The direction of a row comes from its last two pieces: after {28, 28} and {28, 27} the next
    // is {28, 26}. The flip is carried over too.
    builder.GetBuildingPreview()->MoveTo({28, 27}, false);
    builder.FinishProcess();
    EXPECT_EQ(builder.GetBuildingPreview()->GetArea().index, GridIndex(28, 26));
}

TEST_F(BuildingBuilderTest, ABuildingIsMovedOnlyWhereItFits) {
    AnyBuilding& home = mayor.Build("cottage", GridIndex{20, 22});
    EXPECT_FALSE(mayor.Move(home, {16, 22})); // half of it on locked land
    // Asked directly, the island throws for a place on the road, and the building must still be
    // where it was.
    EXPECT_THROW(city.GetIsland().MoveBuilding(home, {20, 23}, true), engine::Error);
    EXPECT_EQ(home.GetArea().index, (GridIndex{20, 22}));
    EXPECT_TRUE(mayor.Move(home, {20, 21}));
    // Moving is allowed without a road. The cottage now ends at row 21, and the road runs along
    // row 23.
    EXPECT_FALSE(home.HasRoad());
}

TEST_F(BuildingBuilderTest, ABuildingThatIsGoneMeanwhileIsNotMoved) {
    AnyBuilding& home = mayor.Build("cottage", GridIndex{20, 22});
    home.StartDemolishing();
    builder.StartMoving(std::make_shared<MoveBuildingBuilderRequest>(home), false);
    // The duration is read before the waiting starts. Afterwards the home is gone and its
    // reference must not be used.
    city.Wait(home.GetBuildingProperties().demolishDurationSeconds + 30);
    EXPECT_FALSE(builder.IsActive());
    EXPECT_EQ(CountBuildings(), 0);
}

TEST_F(BuildingBuilderTest, WhileThePlayerIsAskedForMoneyNothingElseIsConfirmed) {
    const auto question = ConfirmWithoutMoney();
    // There is enough money now, but the open question still blocks the builder. Otherwise the
    // bakery could be paid here and once more by the answer.
    mayor.Earn(Currency::CashCurrency(5000));
    builder.FinishProcess();
    EXPECT_EQ(CountBuildings(), 0);

    popups.ClosePopup(question, true); // without an answer
    builder.FinishProcess();
    EXPECT_EQ(CountBuildings(), 1);
    // 1000 + 5000 - 1500: paid once, although it was confirmed three times.
    EXPECT_EQ(city.GetCash(), 4500);
}

TEST_F(BuildingBuilderTest, ABuildingWhosePlaceIsTakenBeforeItIsPaidGoesToTheWarehouse) {
    const auto question = ConfirmWithoutMoney();
    // Takes a tile of the bakery's place while the question is open. The bakery is then paid for
    // in full, so it has to be kept in the warehouse, and its crane must be free again.
    mayor.Build("cottage", GridIndex{21, 22});
    mayor.Earn(Currency::CashCurrency(500));
    question->GetPurchasedExtraCallback()();

    EXPECT_EQ(city.GetCash(), 0);
    EXPECT_TRUE(city.Get<BuildingWarehouseManager>().FindBuilding("bakery", true));
    EXPECT_EQ(city.Get<CraneManager>().GetOccupiedCraneCount(), 0);
    EXPECT_FALSE(builder.IsActive());
}

TEST_F(BuildingBuilderTest, QuittingWhileAskedForMoneyCostsNothing) {
    // Makes sure that the question was open when the player quit; otherwise the checks below would
    // prove little.
    ASSERT_TRUE(ConfirmWithoutMoney());
    city.ComeBackAfter(60);
    EXPECT_EQ(city.GetCash(), 1000);
    EXPECT_EQ(CountBuildings(), 0);
    EXPECT_EQ(city.Get<CraneManager>().GetOccupiedCraneCount(), 0);
}

TEST_F(BuildingBuilderTest, ADealHasToBeAffordableBeforeItIsPlaced) {
    processor.RequestBuildingBuilder(MakeRequest("cottage", 5000), false);
    // No cash was earned here; the callback goes on to the placing by itself.
    GetPopup<NotEnoughCurrencyPopupRequest>()->GetPurchasedExtraCallback()();
    EXPECT_TRUE(GetPopup<BuildConfirmPopupRequest>());
}

TEST_F(BuildingBuilderTest, WithoutItsGroundThePlayerIsSentToExplore) {
    // A changed copy, as this island has no snow to build on.
    BuildingProperties igloo = mayor.GetKind("cottage");
    igloo.surfaceType = SurfaceType::Snow;
    const auto request = std::make_shared<BuildingBuilderRequest>(igloo, BuildingBuilderRequest::Terms());
    processor.RequestBuildingBuilder(request, true);
    GetPopup<GenericPopupRequest>()->GetLeftButton()->action();
    // No current island means that the map is shown. The popup must be gone there too.
    EXPECT_EQ(city.Get<IslandsManager>().GetCurrentIsland(), nullptr);
    EXPECT_FALSE(popups.IsShowingPopup());
    processor.RequestBuildingBuilder(request, true); // from the map
    EXPECT_TRUE(GetPopup<GenericPopupRequest>());
}

TEST_F(BuildingBuilderTest, FreeLandOnAnotherIslandComesBeforeLandForSale) {
    const Island& home = mayor.GetIsland();
    const GridSize size = home.GetIsometricGrid().GetSize();
    // An area is given by its highest corner, so this one spans the whole grid. Each tile is
    // tested first, since roads, water or locked land cannot take a flower bed.
    for (const GridIndex tile : GridArea{{size.u - 1, size.v - 1}, size}.GetIndices()) {
        if (home.CanPlaceGridObject({tile, GridSize::One}, SurfaceType::AnyTypeOfLand, false)) {
            mayor.Build("flowerBed", tile);
        }
    }
    processor.RequestBuildingBuilder(MakeRequest("cottage"), true);
    EXPECT_TRUE(GetPopup<BuildConfirmPopupRequest>()) << "There is no other island yet.";
    popups.CloseAllPopups(true);

    // Going there once makes the second island available; the player then returns to the full one.
    mayor.MoveTo(IslandId::IslandB);
    mayor.MoveTo(IslandId::IslandA);
    processor.RequestBuildingBuilder(MakeRequest("cottage"), true);
    GetPopup<GenericPopupRequest>()->GetLeftButton()->action();
    // The way is only queued, so it is taken out and built here to see where it leads.
    const auto way = city.Get<GameAnimationQueue>().TakePendingAnimationBuilder()(*city.game->model->GetGame());
    EXPECT_EQ(way->island->GetIslandId(), IslandId::IslandB);
}

TEST_F(BuildingBuilderTest, FromTheMapThePlayerIsLedToTheLastIslandThatCanTakeIt) {
    mayor.MoveTo(IslandId::IslandB);
    // Closing the island puts the player on the map, where no island is current and the last one
    // visited has to be remembered.
    city.GetIsland().CloseIsland();
    processor.RequestBuildingBuilder(MakeRequest("cottage"), true);
    const auto way = city.Get<GameAnimationQueue>().TakePendingAnimationBuilder()(*city.game->model->GetGame());
    EXPECT_EQ(way->island->GetIslandId(), IslandId::IslandB);
    way->action();
    // The fixture's builder belongs to the island the city began with, so the one of the current
    // island is asked for. Addresses are compared, as it must be the same object.
    EXPECT_EQ(&GetPopup<BuildConfirmPopupRequest>()->GetBuildingBuilder(), &city.GetIsland().GetBuildingBuilder());
}

} // namespace
