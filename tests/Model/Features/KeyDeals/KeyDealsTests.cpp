/*
 * Plays a city through the life of its key deals: they come with a level, are seen, bought,
 * replaced by time or for gold, and saved. The tests first raise the level, then act through
 * KeyDealsManager or on a deal itself, and read the outcome from the manager, the balance or the
 * popups. Times, amounts and price limits come from KeyDealsProperties, so a change to those
 * settings needs no change here, while building keys and the levels around them are written out.
 */
#include "Definitions/Buildings/KeyDealsProperties.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Features/KeyDeals/KeyDealsManager.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Placement/BuildingBuilderRequestProcessor.h"
#include "Support/CityTest.h"

#include <set>

namespace vtl {
namespace {

class KeyDealsTest : public tests::CityTest {
protected:
    KeyDealsManager& GetManager() const { return Get<KeyDealsManager>(); }
    const KeyDealsProperties& GetRules() const { return GetSection<KeyDealsProperties>(*game->model->GetGame()); }

    // Writes one line per deal with its building, price and flags, so two texts are equal only if
    // order, buildings, prices and flags all match. Text can be compared across a restart, where
    // comparing pointers would not show whether the content was kept.
    std::string Describe() const {
        std::string text;
        for (const auto& deal : GetManager().GetKeyDeals()) {
            text += deal->GetBuildingProperties().baseKey + " " + ToText(deal->GetPrice()) +
                    (deal->IsViewed() ? " seen" : "") + (deal->IsPurchased() ? " bought" : "") + "\n";
        }
        return text;
    }
};

TEST_F(KeyDealsTest, DealsComeWithTheirLevelAndAskToBeSeen) {
    game->ReachLevel(GetRules().unlockLevel - 1);
    EXPECT_TRUE(GetManager().GetKeyDeals().empty());
    EXPECT_FALSE(GetManager().RequiresAttention());

    game->ReachLevel(GetRules().unlockLevel);
    ASSERT_EQ(std::ssize(GetManager().GetKeyDeals()), GetRules().amount);
    for (const auto& deal : GetManager().GetKeyDeals()) {
        // Asked before each deal is viewed, so a single unseen deal, even the last one, must be
        // enough to ask for attention.
        EXPECT_TRUE(GetManager().RequiresAttention());
        deal->OnViewed();
    }
    EXPECT_FALSE(GetManager().RequiresAttention());
}

TEST_F(KeyDealsTest, OnlyWhatIsNearThePlayersLevelAndHasItsGroundIsDealt) {
    game->ReachLevel(28);
    std::set<std::string> dealt;
    // One round shows only GetRules().amount deals, so the set gathers the buildings of forty
    // rounds before presence and absence are judged. The price checks hold for each deal of each
    // round.
    for (int refresh = 0; refresh < 40; ++refresh) {
        GetManager().BuyKeyDealsRefresh();
        for (const auto& deal : GetManager().GetKeyDeals()) {
            const BuildingProperties& kind = deal->GetBuildingProperties();
            dealt.insert(kind.baseKey);
            EXPECT_EQ(deal->GetPrice().ToCurrencyType(),
                      kind.rarity == BuildingRarity::Common ? CurrencyType::SilverKey : CurrencyType::GoldKey);
            // Both ends are allowed: the price lies from the building's cost times the smallest
            // modifier up to its cost times the largest.
            EXPECT_GE(deal->GetPrice().GetValue(),
                      (kind.GetKeyDealCost() * GetRules().priceModifierRange.minimum).GetValue());
            EXPECT_LE(deal->GetPrice().GetValue(),
                      (kind.GetKeyDealCost() * GetRules().priceModifierRange.maximum).GetValue());
        }
    }
    // For a player at level 28, a common building 4 levels ahead is dealt and one 6 ahead is not,
    // while a legendary one may still be 7 ahead. The reach therefore depends on rarity.
    EXPECT_TRUE(dealt.contains("gardenTower"));  // common, level 32
    EXPECT_FALSE(dealt.contains("hotel"));       // common, level 34
    EXPECT_TRUE(dealt.contains("mansion"));      // legendary, level 35
    EXPECT_FALSE(dealt.contains("observatory")); // rare, level 36
    EXPECT_FALSE(dealt.contains("cottage"));     // never dealt
}

TEST_F(KeyDealsTest, DealsLastOverARestartUntilTheirTimeIsUp) {
    game->ReachLevel(12);
    // One deal is seen and another bought, so that both flags are part of the text that has to
    // survive the restart.
    GetManager().GetKeyDeals()[0]->OnViewed();
    GetManager().GetKeyDeals()[1]->OnPurchased();
    const auto deals = Describe();
    ComeBackAfter(GetRules().refreshTimeSeconds - 60);
    EXPECT_EQ(Describe(), deals);

    for (int round = 0; round < 2; ++round) {
        // Deals are compared by pointer, so a new deal counts as new even if it offers the same
        // building. The second round shows that the time starts again after a refresh.
        const auto first = GetManager().GetKeyDeals()[0];
        Skip(GetRules().refreshTimeSeconds + 1);
        EXPECT_NE(GetManager().GetKeyDeals()[0], first);
    }
    // The absence outlasts the refresh time, so the bought deal must have been replaced on return.
    GetManager().GetKeyDeals()[1]->OnPurchased();
    ComeBackAfter(GetRules().refreshTimeSeconds + 60);
    EXPECT_EQ(Describe().find("bought"), std::string::npos);
}

TEST_F(KeyDealsTest, NewDealsCostGoldAndDontComeWithoutIt) {
    game->ReachLevel(12);
    const auto gold = Has(CurrencyType::Gold);
    GetManager().BuyKeyDealsRefresh();
    EXPECT_EQ(Has(CurrencyType::Gold), gold - GetRules().refreshCost.GetValue());

    // Spends all the gold there is, so that the next refresh cannot be paid.
    Get<Balance>().SpendCurrencies(Get<Balance>().GetCurrency(CurrencyType::Gold), CurrenciesSpentReason::KeyDeals,
                                   GameContext::Default);
    const auto deals = GetManager().GetKeyDeals();
    GetManager().BuyKeyDealsRefresh();
    EXPECT_EQ(GetManager().GetKeyDeals(), deals);

    // Nobody is asked for gold any more once new ones have come by themselves.
    auto& popups = Get<PopupManager>();
    // Closing invalid popups here, before the time is up, shows that the request is still valid
    // while the old deals stand. Its disappearance below is then due to the new deals.
    popups.CloseInvalidPopups();
    EXPECT_TRUE(popups.IsPopupRequested<NotEnoughCurrencyPopupRequest>());
    Skip(GetRules().refreshTimeSeconds + 1);
    popups.CloseInvalidPopups();
    EXPECT_FALSE(popups.IsPopupRequested<NotEnoughCurrencyPopupRequest>());
}

TEST_F(KeyDealsTest, ADealIsPaidAndGoneWhenItsBuildingIsPlaced) {
    game->ReachLevel(12);
    // Keys of both kinds are needed, because the currency depends on the rarity of whichever deal
    // is picked.
    Earn({Currency::SilverKeyCurrency(100), Currency::GoldKeyCurrency(100)});
    // surfaceType is a set of flags, so a building that accepts grass among other grounds is fine
    // too.
    const auto deal = *std::ranges::find_if(GetManager().GetKeyDeals(), [](const auto& deal) {
        return (deal->GetBuildingProperties().surfaceType & SurfaceType::Grass) != SurfaceType::None;
    });
    const auto keys = Has(deal->GetPrice().ToCurrencyType());
    Get<BuildingBuilderRequestProcessor>().RequestBuildingBuilder(
        std::make_shared<KeyDealBuildingBuilderRequest>(deal, deal->GetPrice()), false);
    TakePopup<BuildConfirmPopupRequest>()->StartBuilder({20, 20});
    // Starting the builder buys nothing yet; the keys are taken and the deal is marked when the
    // placement is confirmed.
    EXPECT_FALSE(deal->IsPurchased());

    const AnyBuilding* building = GetMayor().Confirm();
    ASSERT_TRUE(building);
    EXPECT_EQ(building->GetBuildingObtainSource(), BuildingObtainSource::Keydeal);
    EXPECT_EQ(Has(deal->GetPrice().ToCurrencyType()), keys - deal->GetPrice().GetValue());
    // A click on a bought deal must not offer it again.
    deal->OnClicked();
    EXPECT_FALSE(TakePopup<KeyDealBuildingPopupRequest>());
}

TEST_F(KeyDealsTest, ASavedDealForABuildingThatIsGoneIsDropped) {
    game->ReachLevel(12);
    // The function edits the save before the game loads it again. Only the third deal gets an
    // unknown building, so exactly one deal is missing afterwards: it is neither replaced nor does
    // it take the others with it.
    ComeBackAfter(1, [](StorageDictionary root) {
        auto deals =
            root.GetStorageDict("KeyDealsManager").GetModels("KeyDeals", [](StorageDictionary deal) { return deal; });
        deals[2].Set("BuildingBaseKey", "moonPalace");
    });
    EXPECT_EQ(std::ssize(GetManager().GetKeyDeals()), GetRules().amount - 1);
}

} // namespace
} // namespace vtl
