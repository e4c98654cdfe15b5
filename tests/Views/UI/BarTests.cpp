/*
 * Checks progress bars and timers by what a player would see: the label's text and the width of
 * the fill. Bars are built from templates, given an amount at once or through an animation, and
 * measured after app time has run. Timers are started from a moment or from a timing process and
 * must follow whatever changes underneath them, be it a new start, a corrected clock, another
 * process or a new duration.
 */
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Servers/ServerAddresses.h"
#include "Model/Core/Processes/TimingProcess.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "ScreenSupport/Kit.h"
#include "Views/UI/Bars/ProgressBar.h"
#include "Views/UI/Bars/TimerView.h"

#include <fmt/format.h>

#include <vector>

namespace vtl {
namespace {

class BarTest : public tests::Kit {
protected:
    // A ratio of widths keeps the expectations free of the bar's size on screen.
    float GetShare(std::string_view fill) { return app.GetRect(fill).width / app.GetRect("area").width; }
};

TEST_F(BarTest, ABarSaysHowFarItIs) {
    // The text shows the real amounts while the fill stops at 1, as 1,500/1,000 shows. An offset
    // of 0.2 leaves 0.8 for progress, so half way is 0.2 + 0.8 * 0.5 = 0.6. With a maximum of 0,
    // an amount of 0 counts as full and -1 as empty.
    const struct {
        const char* fields;
        std::int64_t current, max;
        const char* text;
        float share;
    } cases[] = {{R"(textFormat="CurrentAndMax")", 1500, 1000, "1,500/1,000", 1},
                 {R"(textFormat="Remaining")", 3, 10, "7 left", 0.3f},
                 {R"(textFormat="Timer")", 0, 125, "2m 5s", 0},
                 {R"(textFormat="Percentage" startProgressOffset="0.2")", 1, 2, "50%", 0.6f},
                 {R"(textFormat="Percentage")", 0, 0, "100%", 1},
                 {R"(textFormat="Percentage")", -1, 0, "0%", 0},
                 {R"(textFormat="CurrentAndMaxAsFileSizeAbbreviated")", 524288, 1048576, "0.5/1.0 MB", 0.5f},
                 {R"(fullLocalizationKey="ok")", 4, 4, "OK", 1}};
    for (const auto& [fields, current, max, text, share] : cases) {
        // Each bar uses the same object names, so the previous one has to go before label and fill
        // are looked up.
        app.canvas->DestroyChildren();
        Build<ProgressBarWithText>(
            fmt::format(R"(<use template="ui/progress-bar-text"><ProgressBarWithText {}/></use>)", fields))
            .SetProgress(current, max);
        EXPECT_EQ(GetText("label"), text);
        EXPECT_NEAR(GetShare("fill"), share, 0.001) << text;
    }
}

TEST_F(BarTest, AFillRunsTowardsItsGoalWhichShowsAtOnceAndEndsOnTheExactAmount) {
    auto& bar = Build<ProgressBarWithText>(
        R"(<use template="ui/progress-bar-text"><ProgressBarWithText animationSpeed="4"/></use>)");
    // The goal is half the bar, and a speed of 4 covers a quarter of it in the first second, so
    // the end comes after about 2 s. A float cannot hold 500,000,001 exactly, so the final label
    // shows whether the whole number was kept.
    bar.AnimateProgress(500'000'001, 1'000'000'000);
    app.RunSeconds(1);
    EXPECT_NEAR(GetShare("fill"), 0.25, 0.01);
    EXPECT_NEAR(GetShare("gain"), 0.5, 0.001);
    app.RunSeconds(1.1);
    EXPECT_EQ(GetText("label"), "500,000,001/1,000,000,000");
}

TEST_F(BarTest, AnAnimationWaitsWhileItsBarIsHiddenAndItsEndMayBeginTheNext) {
    auto& bar = Build<ProgressBar>(R"(<use template="ui/progress-bar" active="false"/>)");
    int ends = 0;
    bar.AnimateProgress(1, {}, [&](float, bool isFinished) {
        // The next animation starts inside the callback of the one that is ending, so finishing
        // the first must not wipe out the second. It gets no callback, which leaves ends at 1.
        if (isFinished && ++ends == 1) {
            bar.SetProgress(0);
            bar.AnimateProgress(0.3f);
        }
    });
    app.RunSeconds(3);
    EXPECT_EQ(ends, 0);
    bar.GetObject().SetActive(true);
    app.RunSeconds(3);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(bar.GetCurrentPercentage(), 0.3f);
}

class TimerViewTest : public tests::Kit {
protected:
    std::shared_ptr<TimingProcess> MakeProcess(double seconds) const {
        return std::make_shared<TimingProcess>(timing, seconds, DeltaTimeType::Game, true);
    }

    Timing timing{StorageDictionary()};
    TimerView& timer = Build<TimerView>(R"(<use template="ui/timer"/>)");
};

TEST_F(TimerViewTest, ATimerThatHasRunOutCountsAgainWhenItIsStartedAgain) {
    timer.StartTimer(app.clock.utcNow.AddSeconds(-5), false);
    EXPECT_EQ(GetText("label"), "0s");
    // The half second keeps the label away from a change of digit: 10.5 - 3.2 = 7.3 is shown as
    // 7s. Once time is up, it stays at 0 within the new text.
    timer.StartTimer(app.clock.utcNow.AddSeconds(10.5), Localization::Literal("in {0}"), false);
    app.RunSeconds(3.2);
    EXPECT_EQ(GetText("label"), "in 7s");
    app.RunSeconds(9);
    EXPECT_EQ(GetText("label"), "in 0s");
}

TEST_F(TimerViewTest, ATimerFollowsAClockThatIsPutBack) {
    timer.StartTimer(Moment(AntiCheatDateTime::GetUtcNow().AddMinutes(330)));
    EXPECT_EQ(GetText("label"), "5h 30m");
    SetAddressOfAllServers("https://game.example.com");
    app.application.SetFocus(false);
    app.application.SetFocus(true);
    // Regaining focus has sent a request, and the Date header of its answer moves the clock. The
    // month is asserted first so that the label is judged only after a real jump; the time left
    // must not grow by the distance between the dates.
    app.network.exchanges.at(0)->Answer(200, {{"Date", "Mon, 01 Apr 2024 12:00:00 GMT"}}, "");
    app.RunSeconds(1.5);
    ASSERT_EQ(AntiCheatDateTime::GetUtcNow().GetMonth(), 4);
    EXPECT_EQ(GetText("label"), "5h 30m");
}

TEST_F(TimerViewTest, ATimerFollowsOnlyItsLatestProcessAtThatOnesSpeed) {
    // Game time runs four times as fast: 0.6 s takes 2.4 from 20.5 and leaves 18.1, and the 2 s
    // spent hidden take another 8 and leave 10.1. The label drops the fraction.
    timing.SetTimeScale(DeltaTimeType::Game, 4);
    const auto first = MakeProcess(50), second = MakeProcess(2 * 3600 + 30);
    timer.StartTimer(first);
    timer.StartTimer(second);
    EXPECT_EQ(GetText("label"), "2h");
    // A subscription left on the first process would let its changes reach a timer that now
    // belongs to the second.
    EXPECT_FALSE(first->TimingChangedEvent.HasSubscribers());
    second->OverrideDuration(20.5);
    EXPECT_EQ(GetText("label"), "20s");
    app.RunSeconds(0.6);
    EXPECT_EQ(GetText("label"), "18s");
    timer.GetObject().SetActive(false);
    app.RunSeconds(2);
    timer.GetObject().SetActive(true);
    EXPECT_EQ(GetText("label"), "10s");
}

} // namespace
} // namespace vtl
