/*
 * Follows a manager of test groups through a series of server answers and checks which group
 * changes it reports and which property overrides it keeps. A listener gathers the reported
 * changes as text. Each sync sets the answer, runs the manager's routine for a few frames and
 * returns what was reported. The state is then serialized and read by a second manager.
 */
#include "Model/Services/GameServer/MABManager.h"

#include "Foundation/Routines/RoutineRunner.h"
#include "Foundation/Servers/ServerAddresses.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Device/Device.h"
#include "Model/Services/GameServer/WebService.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class GroupChanges : public IAnalyticsSink {
public:
    void LogEvent(const std::string& name, const AnalyticsParameters& parameters) override {
        if (name == "mab_group_changed") {
            changes += std::get<std::string>(parameters.Get("mab_change_type")) + " " +
                       std::get<std::string>(parameters.Get("mab_group")) + ", ";
        }
    }
    void SetUserProperty(const std::string&, const AnalyticsValue&) override {}
    std::string changes;
};

TEST(MABManagerTest, TheLastAnswerHoldsUntilThereIsANewOne) {
    GroupChanges reported;
    tests::TestApplication app({.content = VTL_CONTENT});
    app.application.AddService(std::make_unique<Analytics::Service>()).AddSink(reported);
    StorageDictionary storage;
    SetAddressOfAllServers("https://servers.example");
    RoutineRunner runner("test");
    Device device{StorageDictionary()};
    WebService webService({}, runner, device);
    const std::string saveGuid;
    const User& user = device.GetUser();
    MABManager manager(storage, webService, user, saveGuid);
    const auto sync = [&](int status, const char* answer) {
        app.network.AnswerAll("/ab/vtl6", status, answer);
        runner.StartRoutine(manager.SyncWithServer());
        app.RunFrames(3);
        // Taking the text out leaves it empty, so every sync returns only its own changes.
        return std::exchange(reported.changes, {});
    };

    // The answer "12a3b" names two groups, each a number followed by a letter: 12a and 3b.
    EXPECT_EQ(sync(200, "abgroup = 12a3b\nproperty.xpLevels.level2.xpNeeded = 7"), "added 12a, added 3b, ");
    ASSERT_EQ(manager.GetPropertyOverrides()->size(), 1u);
    EXPECT_EQ(manager.GetPropertyOverrides()->front().first, "xpLevels.level2.xpNeeded");
    // A failed status counts for nothing, though its body names a group.
    EXPECT_EQ(sync(500, "abgroup = 1z"), "");
    EXPECT_EQ(sync(200, "abgroup = error"), "");
    // Group 12 stays with another letter, which is a change, and 3 is no longer named. The new
    // property replaces the old one.
    EXPECT_EQ(sync(200, "abgroup = 12c\nproperty.a.b = 8"), "changed 12c, removed 3b, ");
    manager.Serialize();

    // Groups read from the storage are already known and must not be reported again.
    const MABManager later(storage, webService, user, saveGuid);
    EXPECT_EQ(reported.changes, "");
    EXPECT_EQ(*later.GetPropertyOverrides(), (PropertyLines{{"a.b", "8"}}));
}

} // namespace
