#include "Support/Diary.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>

namespace tests {
namespace {

using enum vtl::CurrencyType;

// More than this in the evening is more than the game offers to spend it on.
constexpr std::pair<vtl::CurrencyType, std::int64_t> MostInTheWallet[] = {
    {Gold, 600}, {SilverKey, 60}, {GoldKey, 40}, {DiamondKey, 20}, {Token, 20}, {Shovel, 120}};
constexpr int MostCashInGoals = 3, MostInTheWarehouse = 25;
constexpr std::size_t MostGreetings = 5;

std::size_t CountMostGreetings(const DiaryDay& day) {
    const auto most = std::ranges::max_element(day.greetings, {}, &std::vector<std::string>::size);
    return most == day.greetings.end() ? 0 : most->size();
}

} // namespace

std::string DiaryDay::GetTableHead() {
    return "| day | level | islands | buildings | works | cash earned |      cash | gold earned | gold | keys earned | "
           "tokens | shovels | warehouse | popups |\n|---|---|---|---|---|---|---|---|---|---|---|---|---|---|\n";
}

std::string DiaryDay::GetTableRow() const {
    const auto keys =
        fmt::format("{} / {} / {}", earned.GetValue(SilverKey), earned.GetValue(GoldKey), earned.GetValue(DiamondKey));
    return fmt::format(
        "| {:3} | {:5} | {:7} | {:9} | {:5} | {:11} | {:9} | {:11} | {:4} | {:>11} | {:6} | {:7} | {:9} | "
        "{:6} |\n",
        number, level, islands, buildings, worksBegun, earned.GetValue(Cash), wallet.GetValue(Cash),
        earned.GetValue(Gold), wallet.GetValue(Gold), keys, wallet.GetValue(Token), wallet.GetValue(Shovel),
        inWarehouse, CountMostGreetings(*this));
}

std::string DiaryDay::Describe() const {
    std::string text;
    for (const auto& popups : greetings) {
        text += fmt::format("    greeted by: {}\n", fmt::join(popups, ", "));
    }
    for (const auto& [type, count] : tutorials) {
        text += fmt::format("    tutorial: {} x {}\n", engine::ToText(type), count);
    }
    for (const auto& [event, progress] : events) {
        text += fmt::format("    event: {}, {}\n", event, progress);
    }
    for (const vtl::CurrencyType type : {Cash, Gold, SilverKey, GoldKey}) {
        text += fmt::format("    {} from:", engine::ToText(type));
        for (const auto& [reason, amounts] : sources) {
            if (amounts.GetValue(type) > 0) {
                text += fmt::format(" {} {}", engine::ToText(reason), amounts.GetValue(type));
            }
        }
        text += '\n';
    }
    return text;
}

std::vector<std::string> DiaryDay::FindFlaws() const {
    std::vector<std::string> flaws = errors;
    if (worksBegun == 0 || openQuests == 0) {
        flaws.emplace_back("There was nothing to build, or no quest.");
    }
    if (wallet.GetValue(Cash) > dearestGoal * MostCashInGoals) {
        flaws.push_back(fmt::format("Cash runs away: nothing costs more than {}.", dearestGoal));
    }
    for (const auto& [type, most] : MostInTheWallet) {
        if (wallet.GetValue(type) > most) {
            flaws.push_back(fmt::format("{} runs away: {}.", engine::ToText(type), wallet.GetValue(type)));
        }
    }
    if (inWarehouse > MostInTheWarehouse) {
        flaws.push_back(fmt::format("{} buildings wait in the warehouse.", inWarehouse));
    }
    if (CountMostGreetings(*this) > MostGreetings) {
        flaws.push_back(fmt::format("{} popups greeted the player at once.", CountMostGreetings(*this)));
    }
    return flaws;
}

} // namespace tests
