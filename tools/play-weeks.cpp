// Lets a simulated player play the real program from a new game on, and prints how the city grows: the curve of
// docs/balance.md. Ends with 1 if a day had a flaw.
//
//     play-weeks [DAYS [SEED [FIRST DAY OF THE CALENDAR]]]

#include "Engine/Base/Error.h"
#include "ScreenSupport/RegularPlayer.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <cctype>
#include <cstdio>
#include <filesystem>
#include <string>

// Who begins then sees every event from its start to its end within 56 days.
constexpr int DayForAllEvents = 5;

int main(int argc, char** argv) try {
    if (std::any_of(argv + 1, argv + std::min(argc, 4), [](const char* number) { return !std::isdigit(*number); })) {
        fmt::print(stderr, "Usage: play-weeks [DAYS [SEED [FIRST DAY OF THE CALENDAR]]]\n");
        return 2;
    }
    namespace fs = std::filesystem;
    const auto argument = [&](int index, int otherwise) { return index < argc ? std::stoi(argv[index]) : otherwise; };
    fs::current_path(fs::canonical("/proc/self/exe").parent_path() / "../../.."); // from where the content is found
    tests::RegularPlayer player(std::uint64_t(argument(2, 1)), argument(3, DayForAllEvents));
    bool isFlawless = true;
    fmt::print("{}", tests::DiaryDay::GetTableHead());
    for (int number = 0; number <= argument(1, 56); ++number) { // the first row is the first hour
        const tests::DiaryDay day = number == 0 ? player.PlayFirstHour() : player.PlayDay();
        fmt::print("{}", day.GetTableRow());
        std::fflush(stdout);
        fmt::print(stderr, "{}", day.Describe());
        for (const std::string& flaw : day.FindFlaws()) {
            fmt::print(stderr, "    FLAW: {}\n", flaw);
            isFlawless = false;
        }
    }
    fmt::print(stderr, "Events of the calendar that were not played: {}\n", player.GetCalendar().FindUnplayedNumbers());
    return isFlawless ? 0 : 1;
} catch (const std::exception& error) {
    fmt::print(stderr, "{}\n", engine::Describe(error));
    return 1;
}
