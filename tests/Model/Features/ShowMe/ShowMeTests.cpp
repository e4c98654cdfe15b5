/*
 * Checks where the game leads a player who asks what to do next. A test asks an AnimationBuilder,
 * or a feature, need or advice that yields one, for AnimationData and compares the building, chest
 * or island in it with the expected one. The data's action is separate and runs only through
 * Follow; its effects, such as a popup or a started road, are then read from the game. Many tests
 * go through stages of one city, so each expectation depends on the buildings, popups and unlocked
 * land left by the steps before it.
 */
#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Map/WorldMap.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Profit/CommercialBuilding.h"
#include "Model/World/Profit/CurrencyConverter.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/ShowMe/Advice.h"
#include "Model/World/ShowMe/CityNeed.h"
#include "Model/World/ShowMe/GameAnimationFactory.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Support/CityTest.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

class ShowMeTest : public tests::CityTest {
protected:
    // Only builds the data and doesn't run its action. An empty result means that the builder
    // found nowhere to go.
    std::optional<AnimationData> Ask(const AnimationBuilder& builder) const { return builder(*game->model->GetGame()); }
    // Returns nullptr if no feature of this type is listed for the currency. The list holds
    // pointers, so the result doesn't depend on the local list.
    IGameplayFeatureWithCurrency* FindFeature(GameplayFeatureType type, CurrencyType currency) const {
        const auto features = Get<GameplayFeaturesCollection>().GetGameplayFeaturesForCurrency(currency);
        const auto found = std::ranges::find(features, type, &IGameplayFeature::GetGameplayFeatureType);
        return found == features.end() ? nullptr : *found;
    }
    // What the camera would go to, after the action has been done.
    IGridObject* Follow(const AnimationBuilder& builder) const {
        // value() throws if the builder found nothing, so a nullptr from Follow has one meaning:
        // there was an action, but no grid object to go to, as when the shop is opened.
        const AnimationData data = Ask(builder).value();
        data.action();
        return data.gridObject.get();
    }
    IGridObject* Follow(GameplayFeatureType type, CurrencyType currency) const {
        auto* feature = FindFeature(type, currency);
        // The throwing branch has no value, so the whole expression stays a reference to the
        // feature and nothing is copied.
        return Follow((feature ? *feature : throw engine::Error("It doesn't earn that.")).CallToAction(currency));
    }
    // Empty both without a shop popup and for a shop popup that names no tab, so comparing with a
    // tab fails in either case.
    std::optional<BuildingShopTabs> TakeShopTab() const {
        const auto shop = TakePopup<BuildingShopPopupRequest>();
        return shop ? shop->GetTab() : std::nullopt;
    }
    // Compares addresses, so another building of the same kind doesn't match. The filter keeps a
    // reference, and the building has to outlive it.
    static GridObjectFilter<AnyBuilding> Is(const AnyBuilding& wanted) {
        return [&wanted](AnyBuilding& building) { return &building == &wanted; };
    }
};

TEST_F(ShowMeTest, TheOpenIslandComesFirstAndThenEachFilterOnAllIslands) {
    auto& home = Build("cottage", {18, 22});
    GetMayor().MoveTo(IslandId::IslandB);
    auto& abroad = GetMayor().Build("cottage");
    const auto find = [&](bool canLeave, const std::vector<GridObjectFilter<AnyBuilding>>& filters) {
        const auto data = Ask(FindGridObjectAnimationBuilder<AnyBuilding>(canLeave, GameContext::Default, filters));
        return data ? data->gridObject.get() : nullptr;
    };
    // Island B is open, so the building there wins although the filter for home comes first.
    EXPECT_EQ(find(true, {Is(home), Is(abroad)}), &abroad);
    // Nothing on the open island matches, and canLeave lets the search go on to the other one.
    EXPECT_EQ(find(true, {Is(home)}), &home);
    // The same search without leave to go elsewhere ends on the open island with no data.
    EXPECT_EQ(find(false, {Is(home)}), nullptr);

    Get<IslandsManager>().CloseCurrentIsland();
    // With no island open, canLeave = false no longer confines the search. Now the order of the
    // filters decides, and the one for abroad is first.
    EXPECT_EQ(find(false, {Is(abroad), Is(home)}), &abroad);
}

TEST_F(ShowMeTest, FromTheMapItLeadsToTheLastIslandAndNeverToALockedOne) {
    GetMayor().MoveTo(IslandId::IslandB);
    Get<IslandsManager>().CloseCurrentIsland();
    // IslandId::None stands for "no data", and an empty isWanted puts no condition on the island.
    const auto leadsTo = [&](GameContext context, const IslandFilter<BaseIsland>& isWanted) {
        const auto data =
            Ask(PerformActionOnIslandFromContextAnimationBuilder(context, [](Game&, BaseIsland&) {}, isWanted));
        return data ? data->island->GetIslandId() : IslandId::None;
    };
    const auto is = [](IslandId id) { return [id](BaseIsland& island) { return island.GetIslandId() == id; }; };
    EXPECT_EQ(leadsTo(GameContext::Default, {}), IslandId::IslandB);
    // The filter turns down island B, the last one visited, so the choice falls to another
    // unlocked island.
    EXPECT_EQ(leadsTo(GameContext::Default, is(IslandId::IslandA)), IslandId::IslandA);
    // Island C is locked, so even a filter that accepts just this island gets nothing.
    EXPECT_EQ(leadsTo(GameContext::Default, is(IslandId::IslandC)), IslandId::None);
    EXPECT_EQ(leadsTo(GameContext::EventIslandEvent, {}), IslandId::None);
}

TEST_F(ShowMeTest, AHomeWithoutARoadIsShownBeforeMoreAreBuilt) {
    // Looks for the need anew on every call, so the remedy follows from the city as it is at that
    // moment.
    const auto fix = [&] {
        const CityNeed need =
            CityNeed::Find(*game->model->GetGame(), Get<GameState>(), GameContext::Default, BuildingType::Residential);
        return Follow(need.FindRemedy(*game->model->GetGame(), GameContext::Default)->Show());
    };
    // There is no home at all yet, so the remedy is the shop and there is no building to go to.
    EXPECT_EQ(fix(), nullptr);
    EXPECT_EQ(TakeShopTab(), BuildingShopTabs::Residential);

    auto& lonely = Build("cottage", {18, 18});
    // The cottage has no road. Showing it now comes before the shop, and its own popup opens.
    EXPECT_EQ(fix(), &lonely);
    EXPECT_TRUE(TakePopup<BuiltBuildingPopupRequest>());
    EXPECT_EQ(Follow(GameAnimationFactory::TryStartRoadBuilderForBuilding(lonely)), &lonely);
    EXPECT_TRUE(GetIsland().GetRoadBuilder().GetCurrentProcess());
}

TEST_F(ShowMeTest, AHomeThatNoRoadCanReachIsMoved) {
    auto& home = Build("cottage", {20, 20});
    for (const GridIndex tile : home.GetArea().ExpandFromCenter(1).GetDirectNeighbourIndices()) {
        // Checked before each flower bed is placed, so a single free neighbouring tile must be
        // enough for the home not to count as walled in.
        EXPECT_FALSE(IsWalledIn(home));
        Build("flowerBed", tile);
    }
    EXPECT_TRUE(IsWalledIn(home));
    EXPECT_EQ(Follow(GameAnimationFactory::TryStartRoadBuilderForBuilding(home)), &home);
    // With no tile left for a road to start from, the same call that starts the road builder for a
    // reachable home asks to confirm a new place instead.
    EXPECT_TRUE(TakePopup<BuildConfirmPopupRequest>());
    EXPECT_FALSE(GetIsland().GetRoadBuilder().GetCurrentProcess());
}

TEST_F(ShowMeTest, AFinishedConstructionIsShownButLeftToThePlayersTap) {
    const auto follow = [&] { return Follow(GameplayFeatureType::BuildingConstruction, CurrencyType::XP); };
    EXPECT_EQ(follow(), nullptr);
    EXPECT_EQ(TakeShopTab(), BuildingShopTabs::Commercial);

    // Buy leaves the cottage under construction, whereas Build is used where a test needs a
    // finished building.
    AnyBuilding* cottage = Buy("cottage", {18, 22});
    EXPECT_EQ(follow(), cottage);
    EXPECT_TRUE(TakePopup<PopupRequest>());
    Skip(600);
    // The construction time is over. Both the XP feature and the advice still lead to the cottage,
    // but the state stays WaitingForConstructionFinish because neither of their actions completes
    // it.
    EXPECT_EQ(follow(), cottage);
    EXPECT_EQ(Follow(ShowAdvice(GameContext::Default, Wish::ForMore(BuildingType::Residential))), cottage);
    EXPECT_EQ(cottage->GetState(), BuildingState::WaitingForConstructionFinish);
    EXPECT_FALSE(TakePopup<PopupRequest>());
}

TEST_F(ShowMeTest, AnUpgradeIsShownWhileTheNextBuildingWouldCostGold) {
    const auto follow = [&] {
        return Follow(ShowAdvice(GameContext::Default, Wish::ForMore(BuildingType::Community)));
    };
    EXPECT_EQ(follow(), nullptr);
    EXPECT_EQ(TakeShopTab(), BuildingShopTabs::Community);

    AnyBuilding* school = Buy("school", {18, 22}); // the only one on the first level
    Skip(600);
    // Stands for the player's tap that ends the construction. From then on the advice leads to the
    // school and its popup, no longer to the shop.
    school->OnPressed();
    EXPECT_EQ(follow(), school);
    EXPECT_TRUE(TakePopup<BuiltBuildingPopupRequest>());
}

TEST_F(ShowMeTest, ProfitLeadsToTheShopThatIsNearestToPaying) {
    const auto follow = [&] { return Follow(GameplayFeatureType::BuildingProfit, CurrencyType::Cash); };
    EXPECT_EQ(follow(), nullptr);
    EXPECT_EQ(TakeShopTab(), BuildingShopTabs::Commercial);

    AnyBuilding* rising = Buy("bakery", {18, 22});
    // A failed purchase would give nullptr, which is also what follow returns when it opens the
    // shop, so the next comparison could pass for the wrong reason.
    ASSERT_TRUE(rising);
    EXPECT_EQ(follow(), rising);
    EXPECT_TRUE(TakePopup<PopupRequest>());
    auto& working = Build("bakery", {22, 22});
    auto& rich = Build<CommercialBuilding>("bakery", {26, 22});
    // A working bakery is nearer to paying than one under construction, although the latter was
    // placed first.
    EXPECT_EQ(follow(), &working);
    EXPECT_TRUE(TakePopup<BuiltBuildingPopupRequest>());
    // Gives this bakery profit that is ready to collect, which puts it ahead of the one still
    // working.
    rich.GetProfitCollectionHandler().AddProfit(
        std::make_shared<FullProfitCollectBehaviour>(Currency::CashCurrency(5), CurrenciesEarnedReason(), true));
    EXPECT_EQ(follow(), &rich);
    // The action has run, yet the profit is still there: collecting it is left to the player.
    EXPECT_TRUE(rich.GetProfitCollectionHandler().HasProfit());
    EXPECT_FALSE(TakePopup<PopupRequest>());
}

TEST_F(ShowMeTest, UpgradesAndConversionsOpenTheBuildingThatOffersThem) {
    auto& bakery = Build("bakery", {18, 22});
    EXPECT_EQ(Follow(GameplayFeatureType::BuildingUpgrade, CurrencyType::SilverKey), &bakery);
    EXPECT_TRUE(TakePopup<BuiltBuildingPopupRequest>());
    for (const CurrencyType sought : {CurrencyType::GoldKey, CurrencyType::SilverKey}) {
        EXPECT_EQ(Follow(GameplayFeatureType::CurrencyConversion, sought), &bakery);
        EXPECT_TRUE(TakePopup<BuiltBuildingPopupRequest>());
        const auto& converter = dynamic_cast<ICurrencyConversionBuilding&>(bakery).GetCurrencyConverter();
        // The sought conversion must have been moved to the front. The second turn shows this,
        // since the same bakery has to change from GoldKey to SilverKey.
        EXPECT_TRUE(converter.GetAvailableCurrencyConversions().front().toCurrency.IsMatchingName(sought));
    }
}

TEST_F(ShowMeTest, ChestsLeadToOneOnTheLandThenToALockedIslandUntilAllAreGone) {
    auto* chests = FindFeature(GameplayFeatureType::ExpansionChests, CurrencyType::Gold);
    ASSERT_TRUE(chests);
    EXPECT_TRUE(dynamic_cast<ExpansionChest*>(Ask(chests->CallToAction(CurrencyType::Gold))->gridObject.get()));

    GetMayor().UnlockAllLand();
    // The land of the open island has no chest left and no other island qualifies yet, so there is
    // no data at all.
    EXPECT_FALSE(Ask(chests->CallToAction(CurrencyType::Gold)));
    // Once revealed, the locked island is a target, but as a place on the world map and not as a
    // chest on the land.
    Get<WorldMap>().GetIsland(IslandId::IslandC)->SetRevealed();
    EXPECT_TRUE(Ask(chests->CallToAction(CurrencyType::Gold))->isOnWorldMap);

    for (const auto& island : Get<IslandsManager>().GetIslands()) {
        GetMayor().MoveTo(island->GetIslandId());
        GetMayor().UnlockAllLand();
        // The value is a fraction, so 1 means that all the land is unlocked.
        EXPECT_EQ(island->GetExpansionManager().GetPercentageOfUnlockedElements(), 1);
    }
    EXPECT_FALSE(chests->IsAvailable());
    EXPECT_TRUE(chests->GetEarnableCurrencies().empty());
}

} // namespace
} // namespace vtl
