/*
 * Plays the Citydex on a shown island: a page whose buildings have all been built pays its reward
 * and then shows variations, and the page keeps within the window when that gets narrower. The
 * tests prepare the city through the model, tap through scripts and read the outcome from both.
 */
#include "Model/Features/Citydex/CitydexManager.h"
#include "ScreenSupport/ShownIsland.h"
#include "Support/FindInScenes.h"
#include "Views/Screens/Citydex/CitydexPopupCategoryView.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class CitydexPopupTest : public testing::Test, public tests::ShownIsland {
protected:
    CitydexPopupTest() : ShownIsland(Texts::Proofread) {}
};

TEST_F(CitydexPopupTest, AFullPagePaysAndThenShowsItsVariations) {
    Play("level 11");
    GetMayor().UnlockAllLand();
    CitydexCategory& page = *Get<CitydexManager>().GetCategories(CitydexTab::XPLevels).front();
    // The page has to be full before the popup opens, or there would be nothing to claim.
    for (const CitydexBuilding& entry : page.GetBuildings()) {
        GetMayor().Build(entry.GetBuildingProperties().baseKey);
    }
    Play(R"(begin
            tap citydexButton
            expect "New!"
            tap claimButton
            tap smallCollectButton
            expect "Tier 2"
            expect no "New!"
            tap "Bakery"
            expect "Variation 3"
            tap "Variation 2"
            expect timedButton)");
    EXPECT_TRUE(page.GetRewards().GetTierOneReward().IsCollected());
}

TEST_F(CitydexPopupTest, ItHasAsManyColumnsAsTheWindowHasRoomFor) {
    Play("level 11 \n begin \n tap citydexButton \n expect \"Bakery\"");
    // The width changes while the popup is open, so the layout needs the second that follows to
    // take it up.
    engine::Application::Get().GetDevice().ChangeFacts().screenWidth -= 300;
    Play("wait 1s");
    const auto getWidth = [](const engine::Component& element) {
        return engine::Ref<engine::RectTransform>(element.GetObject().GetComponent<engine::RectTransform>())
            ->GetSize()
            .x;
    };
    const auto& page = tests::FindInScenes<CitydexPopupCategoryView>();
    EXPECT_LE(getWidth(page), getWidth(*page.GetObject().GetComponentInParents<RecyclerScrollRect>()));
}

} // namespace
