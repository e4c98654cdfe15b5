/*
 * Checks which calls the breadcrumb trail forgets first and when a call counts as complete. A Call
 * stands for a running call and closes its breadcrumb when it goes out of scope, so the tests
 * steer the trail by how long they keep these objects.
 */
#include "Foundation/Diagnostics/PluginBreadcrumbs.h"

#include "Engine/Base/Error.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

using namespace vtl;

TEST(PluginBreadcrumbs, CallsThatMayBeHangingAreForgottenLast) {
    const tests::TestApplication app;
    // Holding the Calls keeps their breadcrumbs open, even when the growing vector moves them.
    std::vector<PluginBreadcrumbs::Call> calls;
    for (int number = 1; number <= 26; ++number) {
        calls.push_back(PluginBreadcrumbs::AddBreadcrumb(std::to_string(number)));
        if (number == 3) {
            calls.back().Complete();
        }
    }
    auto trail = PluginBreadcrumbs::GetBreadcrumbs();
    // The trail holds 25. The 26th entry pushes out the completed 3, although 1 and 2 are older.
    // With none completed, the 27th pushes out 1.
    ASSERT_EQ(trail.size(), 25U);
    EXPECT_EQ(trail[0].name + trail[1].name + trail[2].name, "124");

    calls.push_back(PluginBreadcrumbs::AddBreadcrumb("27"));
    EXPECT_EQ(PluginBreadcrumbs::GetBreadcrumbs()[0].name, "2");
}

TEST(PluginBreadcrumbs, ACallIsCompleteOnceItFirstReturnedButStaysOpenIfItThrew) {
    const tests::TestApplication app;
    {
        auto call = PluginBreadcrumbs::AddBreadcrumb("save");
        app.clock.Advance(1.5);
        // The end of the scope, one second later, must not overwrite this time.
        call.Complete();
        app.clock.Advance(1);
    }
    try {
        const auto call = PluginBreadcrumbs::AddBreadcrumb("start");
        throw engine::Error("Out of order.");
    } catch (const engine::Error&) {
        // The exception is already caught here, so this Call ends normally and is completed,
        // unlike "start", which was destroyed while the stack unwound.
        const auto call = PluginBreadcrumbs::AddBreadcrumb("tidy up");
    }
    const auto trail = PluginBreadcrumbs::GetBreadcrumbs();
    EXPECT_EQ(trail.at(0).completeTimeSinceStartup, 1.5);
    EXPECT_FALSE(trail.at(1).IsComplete());
    EXPECT_TRUE(trail.at(2).IsComplete());
}
