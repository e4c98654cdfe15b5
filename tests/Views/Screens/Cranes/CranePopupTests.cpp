/*
 * Plays through what happens when work needs more cranes than are idle: the popup that offers to
 * hire or buy, the limited offers that follow refusals, and the overview of the cranes. The
 * fixture asks the crane manager with callbacks that append to `answers`, and lines of script tap
 * and wait in the player's place. As the string keeps every answer in order, comparing it shows a
 * missing, a doubled and a misplaced answer alike.
 */
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Features/Offers/CraneOfferManager.h"
#include "Model/World/Cranes/CraneManager.h"
#include "ScreenSupport/ShownIsland.h"

#include <gtest/gtest.h>

#include <functional>

namespace {

using namespace vtl;

class CranePopupTest : public testing::Test, public tests::ShownIsland {
protected:
    static constexpr int GoldForADay = 90; // of work that is ended at once

    CranePopupTest() : ShownIsland(Texts::Proofread) {}

    // Asks for 100 cranes, so that one more crane doesn't satisfy it. Hiring answers with a price,
    // such as "Gold:4 ", and closing with "cancelled ".
    void AskForMoreCranesThanThereAre() {
        Get<CraneManager>().CheckCraneAvailable([this](const Currency& price) { answers += ToText(price) + " "; },
                                                [this] { answers += "cancelled "; }, 100, GoldForADay);
    }

    // One crane more is enough here. Once it has come, the answer carries an invalid price, which
    // means that nothing is left to pay for the work.
    void AskForOneMoreCraneThanIsFree(const std::function<void()>& begin) {
        auto& cranes = Get<CraneManager>();
        cranes.CheckCraneAvailable(
            [begin](const Currency& price) {
                EXPECT_FALSE(price.IsValid());
                begin();
            },
            [this] { answers += "cancelled "; }, cranes.GetAvailableCraneCount() + 1, GoldForADay);
    }

    // Waits after each refusal, so that the popup is gone before the next request.
    void RefuseThreeTimes() {
        for (int refusal = 0; refusal < 3; ++refusal) {
            AskForMoreCranesThanThereAre();
            Play("tap closeButton \n wait 0.5s");
        }
    }

    std::string answers;
};

TEST_F(CranePopupTest, WhoeverAskedForACraneGetsOneAnswerHoweverThePopupCloses) {
    for (const char* line : {"tap hireButton", "tap closeButton", "back"}) {
        AskForMoreCranesThanThereAre();
        Play("wait 0.4s");
        Play(line);
        Play("wait 0.5s");
    }
    AskForMoreCranesThanThereAre();
    // Comes straight after the request, with no wait for the popup to appear, and still has to
    // bring the fourth answer.
    Get<PopupManager>().CloseAllPopups(true);
    EXPECT_EQ(answers, "Gold:4 cancelled cancelled cancelled ");
}

TEST_F(CranePopupTest, ABoughtCraneBeginsTheWaitingWorkOnce) {
    AskForOneMoreCraneThanIsFree([this] { answers += "begun "; });
    Play("wait 0.4s \n tap purchaseCard/buyButton \n tap payButton \n tap \"Collect\" \n wait 0.5s");
    EXPECT_EQ(answers, "begun ");
    Play("expect no hireButton");
}

TEST_F(CranePopupTest, WorkThatBeginsByItselfMayAskForTheNextCraneAtOnce) {
    AskForOneMoreCraneThanIsFree([this] {
        answers += "begun ";
        // Asks again from within the answer to the first request, so the new popup must survive
        // the closing of the old one.
        AskForMoreCranesThanThereAre();
    });
    Play("wait 0.4s");
    // The crane arrives without a tap in the popup, which has to notice it, begin the work and go.
    Get<CraneManager>().AddCranes(1);
    Play("wait 0.5s");
    EXPECT_EQ(answers, "begun ");
    Play("tap hireButton \n wait 0.5s \n expect no hireButton");
    EXPECT_EQ(answers, "begun Gold:4 ");
}

TEST_F(CranePopupTest, ThreeRefusalsBringACheaperCraneAndLaterOneForGold) {
    Play("restart \n begin \n offers on"); // a first visit brings none
    const int cranes = Get<CraneManager>().GetPermanentCranes();
    RefuseThreeTimes();
    Play(
        "expect \"Limited offer\" \n tap \"$1.49\" \n tap payButton \n tap \"Collect\" \n expect no \"Limited offer\"");
    EXPECT_EQ(Get<CraneManager>().GetPermanentCranes(), cranes + 1);

    // The second offer takes a long absence and three new refusals, and this time it is paid from
    // the gold given here. The count is still compared with that of the beginning, hence + 2.
    Play("away 49h \n begin \n give Gold 120");
    RefuseThreeTimes();
    Play("expect \"Limited offer\" \n tap goldButton \n expect no \"Limited offer\" \n expect no craneOfferButton");
    EXPECT_EQ(Get<CraneManager>().GetPermanentCranes(), cranes + 2);
}

TEST_F(CranePopupTest, TheBarAndTheOverviewCountDownToTheEndOfAnOffer) {
    const auto openOverview = [this] {
        Get<CraneManager>().ShowCranesOverview();
        Play("wait 0.4s");
    };
    Play("expect no craneBar/craneOffer");
    RefuseThreeTimes();
    Play("tap craneBar/craneOffer \n expect \"Limited offer\" \n tap closeButton \n wait 0.5s");
    openOverview();
    Play("expect saleTimer \n tap closeButton");

    Play("away 3h \n begin \n expect no craneBar/craneOffer");
    openOverview();
    Play("expect no saleTimer");
}

TEST_F(CranePopupTest, AnOfferThatRunsOutBeforeThePlayersEyesLeavesTheUsualCrane) {
    RefuseThreeTimes();
    // After 118 minutes the timer is still there; the 3 minutes further down end the offer while
    // its popup is open. The popup must then turn into the usual one, with the overview still
    // lying beneath it.
    Play("away 118m \n begin");
    Get<CraneManager>().ShowCranesOverview();
    Play("expect saleTimer");
    Get<CraneOfferManager>().TryShowCurrentOffer(true);
    Play("expect \"Limited offer\" \n away 3m \n expect \"One more crane\" \n expect no \"Limited offer\" "
         "\n tap closeButton \n wait 0.5s \n expect closeButton \n expect no saleTimer");
}

TEST_F(CranePopupTest, TheOverviewComesWithTheSecondIslandAndListsIdleCranesAndThenTheShortestWork) {
    Play("expect no cranesButton");
    Play("level 12");
    TravelTo(IslandId::IslandB);
    TravelTo(IslandId::IslandA);
    // The bungalow is bought first, so a list in the order of buying would fail below, where the
    // cottage has to come before it.
    ASSERT_TRUE(GetMayor().Buy("bungalow", GridIndex{19, 25}) && GetMayor().Buy("cottage", GridIndex{24, 25}));
    Play("tap cranesButton \n wait 0.4s");
    const std::string seen = Look();
    ASSERT_NE(seen.find("Ready to work"), std::string::npos);
    // A text that isn't found gives `npos`, the greatest position. A missing cottage fails here,
    // but a missing bungalow would pass, which is why the last line asks for it by name.
    EXPECT_LT(seen.find("Cottage"), seen.find("Bungalow"));
    EXPECT_LT(seen.find("Ready to work"), seen.find("Cottage"));
    Play("expect no \"Cosy Cottage\" \n expect \"Bungalow\"");
}

} // namespace
