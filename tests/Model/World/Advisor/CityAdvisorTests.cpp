/*
 * Sets the city's housing, happiness and jobs to chosen numbers and checks what the advisor says
 * or opens for them. Advise() changes the figures and returns the advice; ShowAdvice() then opens
 * a popup, which the fixture's PopupAnswer answers and keeps, or moves the camera. The tests also
 * cover the order of the advice: a building without a road goes before any lack, and new land
 * comes up when nothing is lacking.
 */
#include "Model/World/Advisor/CityAdvisor.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Camera/IslandCameraOperator.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Support/PlayedCity.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class CityAdvisorTest : public testing::Test {
protected:
    // Adds the difference to each current figure, so the result is exact whatever was built
    // before: from 40 to 100 it adds 60. value() throws if there is no advice.
    CityAdvisorAdvice Advise(int housing, int happiness, int jobs) const {
        auto& state = city.Get<GameState>();
        state.AddGlobalHousing(housing - state.GetHousing());
        state.AddGlobalHappiness(happiness - state.GetHappiness());
        state.AddGlobalJobs(jobs - state.GetJobs());
        return city.GetIsland().GetCityAdvisor().GenerateAdvice().value();
    }

    tests::PlayedCity city;
    // Has to follow the city, from whose PopupManager it is made.
    tests::PopupAnswer player{city.Get<PopupManager>(), tests::PopupAnswer::Way::LeftButton};
};

TEST_F(CityAdvisorTest, TellsWhatIsLackingMost) {
    city.game->ReachLevel(5);
    // The first two cases show the limit: 5 happiness short goes before 20 missing jobs, while 4
    // short does not.
    const struct {
        int housing, happiness, jobs;
        const char* words;
    } cases[] = {{100, 95, 80, "could be happier"},
                 {100, 96, 80, "20 jobs short"},
                 {100, 96, 101, "one more job than"},
                 {100, 101, 100, "ready to grow"},
                 {100, 100, 100, "perfect balance"}};
    for (const auto& [housing, happiness, jobs, words] : cases) {
        const std::string text = Localization::Translate(Advise(housing, happiness, jobs).GetRequest().GetBody().text);
        EXPECT_NE(text.find(words), std::string::npos) << text;
    }
}

TEST_F(CityAdvisorTest, ShowsWhatHasNoRoadBeforeMoreIsBuilt) {
    // The cottage stands without a road, and this must win although happiness and jobs are short
    // as well.
    const AnyBuilding& lonely = city.GetMayor().Build("cottage", {{18, 18}});
    Advise(100, 50, 80).ShowAdvice();
    const auto popup = std::dynamic_pointer_cast<BuiltBuildingPopupRequest>(player.answered.back());
    ASSERT_NE(popup, nullptr);
    EXPECT_EQ(popup->GetBuilding().get(), &lonely);
}

TEST_F(CityAdvisorTest, OffersABuildingThatThePlayerCanBuy) {
    Advise(100, 100, 80).ShowAdvice();
    const auto purchase = std::dynamic_pointer_cast<PurchaseBuildingPopupRequest>(player.answered.back());
    ASSERT_NE(purchase, nullptr);
    // Only jobs are lacking, 20 of them, so the offer has to be a commercial building, and one for
    // the player's level.
    const auto& kind = city.GetMayor().GetKind(purchase->GetBuildingProperties().baseKey);
    EXPECT_EQ(kind.buildingType, BuildingType::Commercial);
    EXPECT_TRUE(kind.IsUnlocked(city.Get<XPLevel>().GetLevel()));
    EXPECT_EQ(purchase->GetBuildingObtainSource(), BuildingObtainSource::CityAdvisor);
}

TEST_F(CityAdvisorTest, OffersNothingThatTheShopKeepsLocked) {
    city.game->ReachLevel(40);
    // One advice could miss a locked kind by chance. If twenty kinds were equally likely, a
    // hundred tries would miss a given one in about 0.6 percent of runs.
    for (int advice = 0; advice < 100; ++advice) { // of some twenty kinds that make happy
        EXPECT_EQ(Advise(100, 50, 100).GetDescription().find("RareDecoration"), std::string::npos);
    }
}

TEST_F(CityAdvisorTest, ShowsNewLandOnceWhatWasBoughtIsFull) {
    city.GetIsland().GetExpansionManager().GetBlock(GridIndex{32, 16})->TryPurchase({});
    EXPECT_EQ(Advise(100, 100, 100).GetDescription(), "Generic advice");
    // Eight rows of eight tiles fill the new block with road, so that no room is left in it.
    for (int v = 16; v < 24; ++v) {
        city.GetMayor().DrawRoad({{32, v}, {39, v}});
    }
    bool isShown = false;
    city.GetIsland().GetCameraOperator().ScrollToClosestExpansionEvent.Subscribe(
        [&](ZoomLevel, float) { isShown = true; });
    Advise(100, 100, 100).ShowAdvice();
    EXPECT_TRUE(isShown);
}

} // namespace
