/*
 * Plays the crook hunt through the shown island's own controls and checks that the city's normal
 * controls come back however the hunt ends. The fixture waits for a hunt to become active before a
 * test body runs, so the tests start from a city that already offers one. They then take different
 * ways out, by catching everyone, leaving or restarting, and finish with the same check of the
 * restored city.
 */
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Dialogs/DialogManager.h"
#include "Model/Features/CitySituations/CatchingCrooksEvent.h"
#include "Model/Features/CitySituations/CitySituationsManager.h"
#include "ScreenSupport/ShownIsland.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

class CatchingCrooksViewTest : public testing::Test, public tests::ShownIsland {
protected:
    CatchingCrooksViewTest() {
        Play("level 8 \n begin");
        GetMayor().DrawRoad({{20, 21}, {27, 21}, {27, 18}, {20, 18}, {20, 21}}, RoadType::Path);
        GetMayor().Build("cottage", GridIndex{24, 25});
        // Up to 600 steps of 0.3 s give the event 180 s of stage time to turn up, and the loop
        // stops at the step that brings it.
        for (int i = 0; i < 600 && !GetHunt(); ++i) {
            GetStage().Step(0.3);
        }
        Play("begin \n expect crooksButton");
    }

    // Null both when no event is active and when the active one is of another kind, so it also
    // tells whether the hunt is over.
    CatchingCrooksEvent* GetHunt() {
        return dynamic_cast<CatchingCrooksEvent*>(Get<CitySituationsManager>().GetActiveEvent());
    }
    void ExpectCityIsBack() {
        EXPECT_FALSE(GetHunt());
        // The cottage is tapped and its popup closed to prove that the ground takes taps again,
        // not just that the buttons are back.
        Play("expect shopButton \n expect no leaveButton \n expect no \"Catch the crooks\" \n tap cottage \n tap "
             "closeButton");
    }
};

TEST_F(CatchingCrooksViewTest, TheCarIsTappedAllRobbersAreCaughtAndEachIsPaidFor) {
    GetCamera().ZoomTo({}, 600, 0, true);
    Play("tap catchingCrooksBalloon \n tap skipButton \n expect \"Tap the crooks\" \n expect no shopButton");
    // Both numbers are read before the first catch, because the hunt is gone when they are
    // compared: 4 robbers and 10 keys must end as 14 keys.
    const auto robbers = std::ssize(GetHunt()->GetSpawnedRobbers());
    const auto keys = Get<Balance>().GetValue(CurrencyType::SilverKey);
    // The hunt is looked up anew for each round, so it must still exist in the state that follows
    // Playing.
    while (GetHunt()->GetCurrentState() == CitySituationState::Playing) {
        Play("tap RoadAgent_robber");
    }
    Play("expect \"Well caught\" \n wait 1s \n tap continueButton \n tap \"Collect\"");
    ExpectCityIsBack();
    EXPECT_EQ(Get<Balance>().GetValue(CurrencyType::SilverKey), keys + robbers);
}

TEST_F(CatchingCrooksViewTest, LeavingDuringTheDialogGivesTheCityBack) {
    Play("tap crooksButton \n tap quitButton \n tap \"Yes\"");
    ExpectCityIsBack();
}

TEST_F(CatchingCrooksViewTest, LeavingTheHuntGivesTheCityBack) {
    Play("tap crooksButton \n tap skipButton \n tap leaveButton \n tap \"Yes\"");
    ExpectCityIsBack();
}

TEST_F(CatchingCrooksViewTest, ARestartDuringTheHuntGivesTheCityBack) {
    Play("tap crooksButton \n tap skipButton \n expect leaveButton \n restart \n begin");
    ExpectCityIsBack();
}

} // namespace
} // namespace vtl
