// Lets a simulated player play the real program from a new game on, and prints how the city grows: the curve of
// docs/balance.md. Ends with 1 if a day had a flaw.
//
//     play-weeks [DAYS [SEED [FIRST DAY OF THE CALENDAR [rarely]]]]
//
// "rarely" is for every second evening, instead of three times a day.

#include "Engine/Base/Error.h"
#include "ScreenSupport/RegularPlayer.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <cctype>
#include <cstdio>
#include <filesystem>
#include <string>
#include <string_view>

// Who begins then sees every event from its start to its end within 56 days.
constexpr int DayForAllEvents = 5;

int main(int argc, char** argv) try {
    if (std::any_of(argv + 1, argv + std::min(argc, 4), [](const char* number) { return !std::isdigit(*number); })) {
        fmt::print(stderr, "Usage: play-weeks [DAYS [SEED [FIRST DAY OF THE CALENDAR [rarely]]]]\n");
        return 2;
    }
    namespace fs = std::filesystem;
    const auto argument = [&](int index, int otherwise) { return index < argc ? std::stoi(argv[index]) : otherwise; };
    fs::current_path(fs::canonical("/proc/self/exe").parent_path() / "../../.."); // from where the content is found
    const bool playsRarely = argc > 4 && std::string_view(argv[4]) == "rarely";
    tests::RegularPlayer player(std::uint64_t(argument(2, 1)), argument(3, DayForAllEvents),
                                playsRarely ? tests::Habit::EverySecondEvening : tests::Habit::ThreeTimesADay);
    bool isFlawless = true;
    const auto tell = [&](const tests::DiaryDay& day) {
        fmt::print("{}", day.GetTableRow());
        std::fflush(stdout);
        fmt::print(stderr, "{}", day.Describe());
        for (const std::string& flaw : day.FindFlaws()) {
            fmt::print(stderr, "    FLAW: {}\n", flaw);
            isFlawless = false;
        }
        return day.number;
    };
    fmt::print("{}", tests::DiaryDay::GetTableHead());
    tell(player.PlayFirstHour());
    for (int day = 0; day < argument(1, 56);) {
        day = tell(player.PlayDay());
    }
    fmt::print(stderr, "Events of the calendar that were not played: {}\n", player.GetCalendar().FindUnplayedNumbers());
    return isFlawless ? 0 : 1;
} catch (const std::exception& error) {
    fmt::print(stderr, "{}\n", engine::Describe(error));
    return 1;
}
