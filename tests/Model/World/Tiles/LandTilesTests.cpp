/*
 * Plays through the special objects that stand on an island's land: chests, signs, portals and the
 * trader. Each test finds or builds such an object, presses it or buys land, and then looks at the
 * popup, event, balance or grid that results. Popups are taken in the order in which the presses
 * raise them, so the steps within a test cannot be swapped.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Definitions/Properties/Properties.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/World/Buildings/BuildingDependencies.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Tiles/CurrenciesTraderBuilding.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Model/World/Tiles/ExpansionSign.h"
#include "Model/World/Tiles/PortalBuilding.h"
#include "Support/CityTest.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class LandTilesTest : public tests::CityTest {
protected:
    template <class T>
    std::shared_ptr<T> Find() const {
        // The island must hold a T, because the result is dereferenced unchecked. The shared
        // pointer lets a test go on using the object after it has left the grid.
        return Share(*GetIsland().GetGridObjectCollection().FindGridObject<T>());
    }
};

TEST_F(LandTilesTest, AChestLeadsToItsLandAndThenPaysOnce) {
    const auto chest = Find<ExpansionChest>();
    int openings = 0;
    chest->OpenedEvent.Subscribe([&] { ++openings; });
    chest->OnPressed();
    // While the land is not bought, a press raises a question first, and its left button leads on
    // to the popup that sells the land.
    TakePopup<GenericPopupRequest>()->GetLeftButton()->action();
    TakePopup<BuyExpansionPopupRequest>()->GetBlock().TryPurchase(Currency::CashCurrency(1));

    // The land is owned now, so each press fires OpenedEvent. Opening pays nothing by itself; that
    // is left to EarnRewardWithPopup.
    chest->OnPressed();
    chest->OnPressed(); // the player left the island before its lid was up
    EXPECT_EQ(openings, 2);
    const std::int64_t gold = Has(CurrencyType::Gold);
    chest->EarnRewardWithPopup();
    const std::int64_t found = Has(CurrencyType::Gold) - gold;
    EXPECT_GE(found, 1);
    // A second call must leave the balance at gold + found.
    chest->EarnRewardWithPopup();
    EXPECT_EQ(Has(CurrencyType::Gold), gold + found);
    EXPECT_FALSE(GetIsland().GetIsometricGrid().ContainsGridObject(*chest));
}

TEST_F(LandTilesTest, AChestWithABuildingKeepsItsRewardUntilThePopupHandsItOut) {
    // A copy, so that the reward list can be changed for this test alone.
    ExpansionChestProperties kind = Find<ExpansionChest>()->GetExpansionChestProperties();
    kind.buildingRewards = {&GetKind("school")};
    const auto load = [&](const StorageDictionary& storage) {
        return std::make_shared<ExpansionChest>(storage, kind, GridIndex{20, 20}, Get<BuildingDependencies>());
    };
    const auto first = load({});
    first->EarnRewardWithPopup();
    // Saved while the popup is still waiting, so the record has to carry the reward already drawn.
    // The chest loaded from it must offer the same currencies and not draw again.
    const StorageDictionary saved = first->Serialize();
    const Currencies drawn = TakePopup<ReceiveRewardPopupRequest>()->GetReward().GetCurrencies();

    const auto chest = load(saved);
    chest->AddToIsland(&GetIsland());
    chest->EarnRewardWithPopup();
    // Earning alone does not take this chest off the grid; it goes once its popup has been taken.
    EXPECT_TRUE(GetIsland().GetIsometricGrid().ContainsGridObject(*chest));
    EXPECT_EQ(TakePopup<ReceiveRewardPopupRequest>()->GetReward().GetCurrencies(), drawn);
    EXPECT_FALSE(GetIsland().GetIsometricGrid().ContainsGridObject(*chest));
}

TEST_F(LandTilesTest, SignsAndPortalsOpenTheirPopups) {
    const auto sign = Find<ExpansionSign>();
    sign->OnPressed();
    // Compares addresses: the popup must sell the very block that the sign stands for.
    EXPECT_EQ(&TakePopup<BuyExpansionPopupRequest>()->GetBlock(), sign->GetExpansionBlock());
    Find<PortalBuilding>()->OnPressed();
    EXPECT_EQ(TakePopup<IslandPopupRequest>()->GetIslandId(), IslandId::IslandB);
}

TEST_F(LandTilesTest, TheTraderTellsOnceThatHisLandWasBought) {
    const auto trader = Find<CurrenciesTraderBuilding>();
    int told = 0;
    trader->ExpansionUnlockedEvent.Subscribe([&] { ++told; });
    ExpansionManager& land = GetIsland().GetExpansionManager();
    // Another block is bought before and after the trader's own. The count has to stay 0, become 1
    // and then stay 1.
    land.GetBlock(ExpansionIndex{1, 2})->TryPurchase({});
    EXPECT_EQ(told, 0);
    trader->GetExpansionBlock()->TryPurchase({});
    land.GetBlock(ExpansionIndex{1, 3})->TryPurchase({});
    EXPECT_EQ(told, 1);
}

} // namespace
