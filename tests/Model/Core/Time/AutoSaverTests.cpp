/*
 * Lets real time pass in steps and counts the saves an AutoSaver asks of the storage: one for a
 * minute on the screen, even after a handler has thrown, and none once the application has quit.
 */
#include "Model/Core/Time/AutoSaver.h"

#include "Foundation/Routines/RoutineRunner.h"
#include "Storage/StorageController.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

namespace {

TEST(AutoSaverTest, SavesEveryMinuteThatThePlayerSeesWhateverGoesWrong) {
    tests::TestApplication app;
    vtl::StorageController storage;
    storage.Migrate();
    int saves = 0;
    storage.SerializeEvent.Subscribe([&](vtl::SaveContext context) {
        EXPECT_EQ(context, vtl::SaveContext::AutoSave);
        if (++saves == 1) {
            throw std::runtime_error("a careless manager");
        }
    });
    vtl::RoutineRunner runner("ForeverRoutineRunner");
    vtl::AutoSaver saver(storage, runner);
    const auto pass = [&](double seconds) {
        app.clock.Advance(seconds);
        app.RunFrames();
    };
    app.application.SetTimeScale(0); // real time counts
    pass(59);
    EXPECT_EQ(saves, 0);
    pass(2);
    EXPECT_EQ(saves, 1);
    EXPECT_TRUE(app.log.Expect(engine::LogType::Exception, "a careless manager"));
    pass(61);
    EXPECT_EQ(saves, 2);

    // A pause starts the minute anew: neither the 50 seconds before it nor the 100 within it
    // count, so the save comes after 50 + 11 seconds.
    pass(50);
    saver.ApplicationPaused(true);
    pass(100);
    saver.ApplicationPaused(false);
    pass(50);
    EXPECT_EQ(saves, 2);
    pass(11);
    EXPECT_EQ(saves, 3);
    saver.ApplicationQuit();
    pass(100);
    EXPECT_EQ(saves, 3);
}

} // namespace
