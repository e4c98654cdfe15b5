#include "Model/Features/Citydex/CitydexManager.h"
#include "Support/ShownIsland.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class CitydexPopupTest : public testing::Test, public tests::ShownIsland {};

TEST_F(CitydexPopupTest, AFullPagePaysAndThenShowsItsVariations) {
    Play("level 11");
    GetMayor().UnlockAllLand();
    CitydexCategory& page = *Get<CitydexManager>().GetCategories(CitydexTab::XPLevels).front();
    for (const CitydexBuilding& entry : page.GetBuildings()) {
        GetMayor().Build(entry.GetBuildingProperties().baseKey);
    }
    Play(R"(begin
            tap citydexButton
            expect "New!"
            wait 1s
            shot /tmp/q_a.png
            tap claimButton
            tap smallCollectButton
            expect "Tier 2"
            expect no "New!"
            wait 2s
            shot /tmp/q_b.png
            tap "Bakery"
            expect "Variation 3"
            wait 1s
            shot /tmp/q_c.png
            tap "Variation 2"
            expect timedButton)");
    EXPECT_TRUE(page.GetRewards().GetTierOneReward().IsCollected());
}

} // namespace
