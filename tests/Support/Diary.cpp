/*
 * Turns the figures of one day into a table row and a longer text, and judges them. FindFlaws
 * begins with the day's own errors and adds what it finds, with FindRunaways comparing the
 * player's means with a limit for each currency. The row and the judgement count popups with the
 * same helper, so they agree on the number.
 */
#include "Support/Diary.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <iterator>

namespace tests {
namespace {

using enum vtl::CurrencyType;

// Chests and spins never run out, but stop being a treat: the richest week may bring so many, times their price.
constexpr std::pair<vtl::CurrencyType, std::int64_t> MostInAWeek[] = {
    {SilverKey, 35 * 30}, {GoldKey, 12 * 10}, {DiamondKey, 5 * 5}, {Token, 70}};
// Exactly 25 buildings still pass, and the 26th makes a flaw.
constexpr std::size_t MostInTheWarehouse = 25;
constexpr std::size_t MostGreetings = 5;

std::size_t CountMostGreetings(const DiaryDay& day) {
    // Finds the visit with the most popups; a day without visits has no such element and counts as
    // 0.
    const auto most = std::ranges::max_element(day.greetings, {}, &std::vector<std::string>::size);
    return most == day.greetings.end() ? 0 : most->size();
}

// What the player spends doesn't count: it is judged what they could have if they saved.
std::vector<std::string> FindRunaways(const DiaryDay& day) {
    std::vector<std::string> flaws;
    // Means equal to the limit are still fine, only more is a flaw.
    const auto hold = [&](vtl::CurrencyType type, std::int64_t means, std::int64_t most) {
        if (means > most) {
            flaws.push_back(fmt::format("{} runs away: {} against {}.", engine::ToText(type), means, most));
        }
    };
    const vtl::Currencies& week = day.earnedInAWeek;
    // What the week's cash would bring in gold, rounded down: at a goldForCash of 0.01, 5050 cash
    // count as 50 gold.
    const auto convertible = std::int64_t(double(week.GetValue(Cash)) * day.goldForCash);
    hold(Cash, day.wallet.GetValue(Cash) + day.earned.GetValue(Cash), day.onSale.GetValue(Cash));
    // The larger figure counts, not the sum: 300 in the wallet, 200 earned in the week and 50 from
    // cash make 300, since 200 + 50 is less.
    hold(Gold, std::max(day.wallet.GetValue(Gold), week.GetValue(Gold) + convertible), day.onSale.GetValue(Gold));
    hold(Shovel, day.wallet.GetValue(Shovel), day.onSale.GetValue(Shovel));
    for (const auto& [type, most] : MostInAWeek) {
        // For silver keys the limit is 35 * 30 = 1050, so a wallet with 1051 is a flaw even after
        // a week that brought none.
        hold(type, std::max(day.wallet.GetValue(type), week.GetValue(type)), most);
    }
    return flaws;
}

// Serves the reasons for earning and for spending alike. Reasons without any of this currency are
// left out, so the text may be empty.
template <class Reason>
std::string ListByReason(const std::map<Reason, vtl::Currencies>& reasons, vtl::CurrencyType type) {
    std::string text;
    for (const auto& [reason, amounts] : reasons) {
        if (amounts.GetValue(type) > 0) {
            text += fmt::format(" {} {}", engine::ToText(reason), amounts.GetValue(type));
        }
    }
    return text;
}

} // namespace

std::string DiaryDay::GetTableHead() {
    return "| day | level | islands | buildings | begun | cash earned | cash left | on sale for cash | gold earned | "
           "on sale for gold | keys earned | tokens earned | shovels earned | on sale for shovels | warehouse | popups "
           "|\n"
           "|---|---|---|---|---|---|---|---|---|---|---|---|---|---|---|---|\n";
}

std::string DiaryDay::GetTableRow() const {
    const auto keys =
        fmt::format("{} / {} / {}", earned.GetValue(SilverKey), earned.GetValue(GoldKey), earned.GetValue(DiamondKey));
    // The widths are those of the titles in GetTableHead, such as 19 for "on sale for shovels",
    // and the order of the arguments is that of its columns. The keys are text, so they need the >
    // to stand on the right as numbers do.
    return fmt::format("| {:3} | {:5} | {:7} | {:9} | {:5} | {:11} | {:9} | {:16} | {:11} | {:16} | {:>11} | {:13} | "
                       "{:14} | {:19} | {:9} | {:6} |\n",
                       number, level, islands, buildings, worksBegun, earned.GetValue(Cash), wallet.GetValue(Cash),
                       onSale.GetValue(Cash), earned.GetValue(Gold), onSale.GetValue(Gold), keys,
                       earned.GetValue(Token), earned.GetValue(Shovel), onSale.GetValue(Shovel), warehouse.size(),
                       CountMostGreetings(*this));
}

std::string DiaryDay::Describe() const {
    std::string text;
    for (const auto& popups : greetings) {
        text += fmt::format("    greeted by: {}\n", fmt::join(popups, ", "));
    }
    for (const auto& [type, count] : tutorials) {
        // Each tutorial that is counted needs an entry in lessonSteps too, as at() throws without
        // one.
        text += fmt::format("    tutorial: {} x {}, {} steps in a row\n", engine::ToText(type), count,
                            lessonSteps.at(type));
    }
    for (const auto& [deal, count] : deals) {
        text += fmt::format("    deal: {} x {}\n", deal, count);
    }
    for (const PlayedEvent& event : endedEvents) {
        text += fmt::format("    event: {}\n", event.Describe());
    }
    text += fmt::format("    in the warehouse: {}\n", fmt::join(warehouse, ", "));
    for (const vtl::CurrencyType type : {Cash, Gold, SilverKey, GoldKey, DiamondKey, Token, Shovel}) {
        text += fmt::format("    {} from:{}\n", engine::ToText(type), ListByReason(sources, type));
        text += fmt::format("    {} for:{}\n", engine::ToText(type), ListByReason(purposes, type));
    }
    return text;
}

std::vector<std::string> DiaryDay::FindFlaws() const {
    std::vector<std::string> flaws = errors;
    // One of the three is enough, and together they still make only one flaw.
    if (worksBegun == 0 || openQuests == 0 || hasWonAll) {
        flaws.emplace_back("There was nothing to build, no quest, or neither a level nor an island to reach.");
    }
    for (const PlayedEvent& event : endedEvents) {
        if (!event.IsPlayed() && !isOneOfFew) {
            flaws.push_back(fmt::format("An event passed without progress or a reward: {}.", event.Describe()));
        }
    }
    if (!isOneOfFew) {
        std::ranges::move(FindRunaways(*this), std::back_inserter(flaws));
    }
    if (warehouse.size() > MostInTheWarehouse) {
        flaws.push_back(fmt::format("{} buildings wait in the warehouse.", warehouse.size()));
    }
    // Visits aren't added up: greetings of 4, 5 and 2 popups give 5, which passes.
    if (CountMostGreetings(*this) > MostGreetings) {
        flaws.push_back(fmt::format("{} popups greeted the player at once.", CountMostGreetings(*this)));
    }
    return flaws;
}

} // namespace tests
