/*
 * Checks when polling processes make their calls, both driven by hand through Poll and run by a
 * BuildingPoller frame by frame.
 */
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/World/Buildings/BuildingPoller.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

// Activation starts the second anew, so 0.9 twice with a restart between makes no call. One Poll
// makes one call at most, and the rest of the 100 seconds is dropped.
TEST(BuildingPollerTest, AStatsPollerWaitsASecondAfterEveryActivationAndNeverCatchesUp) {
    const tests::TestApplication app;
    int calls = 0;
    const auto process = BuildingPollingProcess::StatsPoller([&] { ++calls; });
    process->Poll(5);
    process->SetActive(true);
    process->Poll(0.9f);
    process->SetActive(false);
    process->SetActive(true);
    process->Poll(0.9f);
    EXPECT_EQ(calls, 0);
    process->Poll(100);
    process->Poll(0.9f);
    EXPECT_EQ(calls, 1);
    process->Poll(2.2f);
    EXPECT_EQ(calls, 2);
}

TEST(BuildingPollerTest, ProcessesMayLeaveAndFailWithoutHarmToTheOthers) {
    tests::TestApplication app;
    RoutineRunner runner("Test");
    BuildingPoller poller(runner);
    int calls = 0;
    std::shared_ptr<BuildingPollingProcess> leaving;
    leaving = BuildingPollingProcess::ProfitPoller([&] {
        poller.DeregisterProcess(*leaving);
        throw engine::Error("broken");
    });
    for (const auto& process : {leaving, BuildingPollingProcess::ProfitPoller([&] { ++calls; })}) {
        process->SetActive(true);
        poller.RegisterProcess(process);
    }
    poller.StartPolling();
    // A second start must not double the calls: three frames give 3, not 6, although the other
    // process removes itself and throws.
    poller.StartPolling();
    app.RunFrames(3);
    poller.StopPolling();
    app.RunFrames(3);
    EXPECT_EQ(calls, 3);
    EXPECT_TRUE(app.log.Expect(engine::LogType::Exception, "broken"));
}

} // namespace
