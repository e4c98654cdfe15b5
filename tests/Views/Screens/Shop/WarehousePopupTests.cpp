/*
 * Checks how the warehouse groups, filters and sorts its buildings, and how its popup shows them.
 * Store fills the warehouse of the test city. Two tests then ask a BuildingFilter directly and
 * compare its groups as text; the others open the popup, tap its controls and look at tabs, cards
 * and what the manager holds. Whether a building was viewed is remembered by the warehouse, so it
 * outlasts the popup and decides where the next one opens.
 */
#include "Definitions/Buildings/BuildingProperties.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Warehouse/BuildingWarehouseBuilder.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Views/Screens/Shop/ShopScreenTest.h"
#include "Views/Screens/Warehouse/BuildingWarehousePopup.h"

namespace vtl {
namespace {

class WarehousePopupTest : public tests::ShopScreenTest {
protected:
    // A new building turns up in GetNewBuildings, any other in GetStoredBuildings, so isNew also
    // decides which tab holds it.
    void Store(std::string_view kind, bool isNew, int level = 0) {
        warehouse.SaveBuilding(GetKind(kind), 0, level, isNew, BuildingObtainSource::Chest);
    }

    // Joins the groups' names in the order the filter gives them, so that one comparison checks
    // both choice and order. No groups give an empty text.
    static std::string Describe(const BuildingFilter& filter) {
        std::string text;
        for (const auto& group : filter.GetFilteredAndGroupedBuildings()) {
            text += (text.empty() ? "" : " ") + group->GetStoredBuilding()->GetName();
        }
        return text;
    }

    RecyclerScrollRect& GetList() const { return screen.Find<RecyclerScrollRect>("list"); }
    // The list must already hold a card at that index, and the card an object of that name, even
    // if it is hidden.
    bool CardShows(int index, std::string_view part) const {
        return GetList()
            .TryGetElementView<BuildingWarehouseItemView>(index)
            ->GetObject()
            .Find(part)
            ->IsActiveInHierarchy();
    }

    BuildingWarehouseManager& warehouse = Get<BuildingWarehouseManager>();
};

TEST_F(WarehousePopupTest, CopiesShareACardThatShowsTheBestOfThem) {
    // The best copy is stored in the middle, so that neither the first nor the last one can pass
    // for it by chance.
    for (const int level : {1, 3, 2}) {
        Store("bakery", false, level);
    }
    const BuildingFilter filter(warehouse.GetStoredBuildings());
    ASSERT_EQ(Describe(filter), "bakery");
    EXPECT_EQ(filter.GetFilteredAndGroupedBuildings()[0]->GetAmount(), 3);
    EXPECT_EQ(filter.GetFilteredAndGroupedBuildings()[0]->GetStoredBuilding()->GetLevel(), 3);
}

TEST_F(WarehousePopupTest, TheFilterKeepsWhatCanStandOnAChosenGround) {
    for (const auto* kind : {"mansion", "houseboat", "beachHut", "fountain", "bank"}) {
        Store(kind, true);
    }
    BuildingFilter filter(warehouse.GetNewBuildings());
    filter.AddAllowedSurfaceType(SurfaceType::Beach);
    EXPECT_EQ(Describe(filter), "fountain beachHut");
    filter.AddAllowedSurfaceType(SurfaceType::Water);
    filter.RemoveAllowedSurfaceType(SurfaceType::Beach);
    EXPECT_EQ(Describe(filter), "houseboat");
    EXPECT_EQ(filter.GetFilterableBuildingTypes(), BuildingType::Residential);

    // Water is still chosen, and the only commercial building here, the bank, can't stand on it.
    // IsEmpty stays false although no group is left, so it can't be used to ask whether the list
    // has cards.
    filter.AddAllowedBuildingType(BuildingType::Commercial);
    EXPECT_EQ(Describe(filter), "");
    EXPECT_EQ(filter.GetFilterableSurfaceTypes(), SurfaceType::Grass | SurfaceType::Sand | SurfaceType::Snow);
    EXPECT_FALSE(filter.IsEmpty());

    filter.ResetAll();
    filter.SetSortingType(SortingType::Rarity);
    EXPECT_EQ(Describe(filter), "mansion houseboat bank fountain beachHut");
    filter.SetSortingType(SortingType::BuildingType);
    EXPECT_EQ(Describe(filter), "beachHut houseboat mansion bank fountain");
}

TEST_F(WarehousePopupTest, AStoredBuildingIsPlacedByATapAndExplainedByItsButton) {
    Store("bakery", false, 1);
    Open<BuildingWarehousePopup>();
    screen.Tap("storedTab");
    screen.Tap("infoButton");
    EXPECT_TRUE(Get<PopupManager>().IsPopupRequested<WarehouseBuildingPopupRequest>());
    // Reading about a building doesn't take it out of the warehouse.
    EXPECT_EQ(warehouse.GetStoredBuildings().size(), 1u);
}

TEST_F(WarehousePopupTest, ThePanelsFoldOutAndTheirChoicesEndWithThePopup) {
    Store("houseboat", true);
    Store("bakery", true);
    Open<BuildingWarehousePopup>();
    screen.Tap("filterButton");
    EXPECT_FALSE(screen.IsShown("filterPanel/snow"));
    screen.Tap("filterPanel/water");
    EXPECT_EQ(GetList().GetCount(), 1);
    screen.Tap("sortButton");
    EXPECT_FALSE(screen.IsShown("filterPanel"));
    screen.Tap("sortButton");
    EXPECT_FALSE(screen.IsShown("sortPanel"));

    // Water was still chosen and left one card of two. Both are back in the next popup, so the
    // choice wasn't kept.
    screen.PressBack();
    Open<BuildingWarehousePopup>();
    EXPECT_EQ(GetList().GetCount(), 2);
}

TEST_F(WarehousePopupTest, OnlyCardsThatWereShownAreNoLongerNew) {
    Store("bank", true);
    Store("bakery", false);
    // The request names the bakery, so the popup opens at it, and the bank on the other tab stays
    // unseen.
    Open<BuildingWarehousePopup>(warehouse.GetStoredBuildings()[0]);
    EXPECT_TRUE(CardShows(0, "newBanner"));
    screen.PressBack();
    EXPECT_TRUE(warehouse.GetStoredBuildings()[0]->WasViewed());
    EXPECT_FALSE(warehouse.GetNewBuildings()[0]->WasViewed());
}

TEST_F(WarehousePopupTest, ItOpensWhereSomethingNewLies) {
    Store("bank", true);
    Store("bakery", false);
    // The unseen bakery draws the first popup to its tab. Closing marks it as viewed, which leaves
    // the bank for the second. By the third, both have been seen.
    for (const char* tab : {"Stored", "Rewarded", "Rewarded"}) {
        EXPECT_EQ(Open<BuildingWarehousePopup>().GetAnalyticsScreenName(), std::string("building_warehouse_") + tab);
        screen.PressBack();
    }
}

TEST_F(WarehousePopupTest, ASlotThatIsBoughtShowsAtOnce) {
    auto& popup = Open<BuildingWarehousePopup>();
    EXPECT_TRUE(screen.IsShown("empty"));
    ASSERT_TRUE(popup.ScrollToAndGetEmptySlot());
    screen.Settle();
    EXPECT_FALSE(screen.IsShown("empty"));
    // One card is the free slot, the other offers the next slot for sale. Each slot that is
    // unlocked adds a card, hence 3 below.
    ASSERT_EQ(GetList().GetCount(), 2);
    EXPECT_FALSE(CardShows(0, "unlockButton"));
    EXPECT_TRUE(CardShows(1, "unlockButton"));

    warehouse.UnlockSlot();
    screen.Settle();
    screen.Tap("acceptButton");
    EXPECT_EQ(GetList().GetCount(), 3);
}

} // namespace
} // namespace vtl
