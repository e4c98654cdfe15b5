/*
 * Checks the collection book: which kinds of buildings stand on its pages, when a kind or a
 * variation counts as built, new or stored, and what a finished page pays. The fixture works
 * mostly on the first page of the level tab, builds what it lists and claims its rewards through
 * popups. Restarts in between show that progress, viewed marks and rewards are saved.
 */
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Rewards/CollectVideoMultipliedRewardPopupRequest.h"
#include "Model/Features/BuildingPacks/BuildingPacksPopupRequest.h"
#include "Model/Features/Citydex/CitydexManager.h"
#include "Model/World/Warehouse/StoredBuilding.h"
#include "Support/CityTest.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class CitydexTest : public tests::CityTest {
protected:
    CitydexCategory& GetFirstPage() const { return *Get<CitydexManager>().GetCategories(CitydexTab::XPLevels).front(); }
    CitydexRewards& GetRewards() const { return GetFirstPage().GetRewards(); }
    CitydexBuilding& GetEntry(std::string_view kind) const {
        // Compares the addresses of the properties, not names. The result is dereferenced
        // unchecked, so the kind has to be on the first page.
        return *std::ranges::find(GetFirstPage().GetBuildings(), &GetKind(kind),
                                  [](auto& entry) { return &entry.GetBuildingProperties(); });
    }
    void BuildEach(bool inAllVariations) const {
        for (const CitydexBuilding& entry : GetFirstPage().GetBuildings()) {
            // Aims at one copy, or at as many as there are variations. Copies that already stand
            // count, so a second call only adds what is missing.
            for (int copies = inAllVariations ? int(entry.GetVariations().size()) : 1;
                 copies > entry.GetBuiltCount();) {
                const int before = entry.GetBuiltCount();
                GetMayor().Build(entry.GetBuildingProperties().baseKey);
                // Also guards the loop: if a building did not raise the count, it would build for
                // ever, and a failed ASSERT returns first.
                ASSERT_EQ(entry.GetBuiltCount(), before + 1) << entry.GetBuildingProperties().baseKey;
            }
        }
    }
    // Gives null when no reward is due. Older popups are closed first, so that they are not taken
    // for the claim.
    std::shared_ptr<CollectVideoMultipliedRewardPopupRequest> Claim() const {
        Get<PopupManager>().CloseAllPopups(true);
        GetRewards().TryCollectNextReward();
        return TakePopup<CollectVideoMultipliedRewardPopupRequest>();
    }
};

TEST_F(CitydexTest, BesideThePacksEachKindStandsOnOnePageWithTheRarestFirst) {
    // A multiset, so that a kind standing on two pages is counted twice and not hidden.
    std::multiset<std::string> listed;
    for (const auto& page : Get<CitydexManager>().GetAllCategories()) {
        EXPECT_TRUE(std::ranges::is_sorted(page->GetBuildings(), std::greater(),
                                           [](auto& entry) { return entry.GetBuildingProperties().rarity; }));
        for (const CitydexBuilding& entry : page->GetBuildings()) {
            // Kinds on pack pages are left out of the count, so they may appear elsewhere too.
            if (!page->GetBuildingPack()) {
                listed.insert(entry.GetBuildingProperties().baseKey);
            }
        }
    }
    for (const char* kind :
         {"cottage", "skyTower", "observatory", "grandStation", "crystalStation", "gazebo", "castle", "mansion"}) {
        EXPECT_EQ(listed.count(kind), 1) << kind;
    }
    EXPECT_EQ(Localization::Translate(GetFirstPage().GetLocalizedTitle()), "Level 1 - 4");
    EXPECT_FALSE(Get<CitydexManager>().HasAnyPendingReward());
}

TEST_F(CitydexTest, PacksThatAreSoldHavePagesTheNewOnesFirst) {
    const auto pages = Get<CitydexManager>().GetCategories(CitydexTab::BuildingPacks);
    ASSERT_GT(pages.size(), 1);
    EXPECT_TRUE(pages.front()->GetBuildingPack()->GetProperties().isNew);
    for (CitydexCategory* page : pages) {
        EXPECT_TRUE(page->GetBuildingPack()->IsAvailable()) << page->GetName();
        // Taking the offer also clears the way for that of the next page.
        page->GetBuildings().front().TryShowBuildingPacks();
        const auto offer = TakePopup<BuildingPacksPopupRequest>();
        EXPECT_TRUE(offer && std::ranges::count(offer->GetBuildingPacks(), page->GetBuildingPack()) == 1)
            << page->GetName();
    }
}

TEST_F(CitydexTest, OnlyWhatStandsFinishedCountsAndItIsNewOnlyOnce) {
    AnyBuilding* bakery = Buy("bakery", {19, 22});
    const int look = bakery->GetAccessoryIndex();
    // Looked up afresh at each call, so no reference is held across the restart below; the look is
    // kept as a plain number for the same reason.
    const auto variation = [&]() -> auto& { return GetEntry("bakery").GetVariations().at(std::size_t(look)); };
    EXPECT_FALSE(GetEntry("bakery").IsBuilt());
    Skip(60);
    GetMayor().CollectAll();
    EXPECT_EQ(GetEntry("bakery").GetBuiltCount(), 1);
    EXPECT_TRUE(variation().IsNew());
    // Viewing takes away the mark, and the restart must not bring it back.
    variation().ViewedBuilding();

    ComeBackAfter(1);
    EXPECT_TRUE(variation().IsBuilt());
    EXPECT_FALSE(GetEntry("bakery").IsNew());
    // A stored building no longer counts as built, but its variation is the one suggested.
    ASSERT_TRUE(At({19, 22}).TryMoveToWarehouse());
    EXPECT_FALSE(variation().IsBuilt());
    EXPECT_TRUE(variation().IsInWarehouse());
    EXPECT_EQ(&GetEntry("bakery").GetSuggestedVariation(), &variation());

    Build("bakery", {19, 22}).SetAccessoryIndex(look);
    EXPECT_EQ(GetEntry("bakery").GetBuiltCount(), 1);
    EXPECT_FALSE(GetEntry("bakery").IsInWarehouse());
    // The entry stops counting as soon as demolition starts, not when it is finished.
    At({19, 22}).StartDemolishing();
    EXPECT_FALSE(GetEntry("bakery").IsBuilt());
}

TEST_F(CitydexTest, APagePaysForAllKindsAndThenForAllVariations) {
    // Makes room for all the copies that are built below.
    GetMayor().UnlockAllLand();
    EXPECT_FALSE(Claim());
    BuildEach(false);
    EXPECT_TRUE(Get<CitydexManager>().HasAnyPendingReward());
    const auto gold = Has(CurrencyType::Gold);
    const auto offer = Claim();
    offer->onCollect();
    // A second collect pays nothing: the gold goes up by 3, not 6.
    offer->onCollect();
    EXPECT_EQ(Has(CurrencyType::Gold), gold + 3);

    ComeBackAfter(1);
    EXPECT_EQ(GetRewards().GetProgress().tier, 2);
    EXPECT_FALSE(Claim());
    BuildEach(true);
    // The multiplied reward has to outlast the restart before it is claimed. It pays 20, which
    // with the first 3 makes 23 gold.
    GetRewards().GetProgress().reward->MultiplyWithoutVideo();
    ComeBackAfter(1);
    Claim()->onCollect();
    EXPECT_EQ(Has(CurrencyType::Gold), gold + 3 + 20);
    EXPECT_TRUE(GetRewards().IsCompleted());
    EXPECT_FALSE(Get<CitydexManager>().HasAnyPendingReward());
}

} // namespace
