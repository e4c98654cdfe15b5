/*
 * Breaks an event's properties down into wares with a price in gold, and looks for those that are
 * worth at least what they cost. ForEachEventWare picks the lister of the event type from a table;
 * the lister parses the lines and hands each ware to the visitor. FindEventPriceProblems first
 * checks halving, free buildings and lookalike prizes, then runs over the wares. It collects its
 * findings as text and goes on after each, so one call reports them all.
 */
#include "Model/EventIslands/Events/EventWares.h"

#include "Definitions/Presents/PresentsEventProperties.h"
#include "Definitions/Properties/PriceCheck.h"
#include "Definitions/WeeklyChallenges/WeeklyChallengesEventProperties.h"
#include "Model/EventIslands/GoldPass/GoldPassEventIslandEventProperties.h"
#include "Model/EventIslands/Mission/M2MEventProperties.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

using Visitor = std::function<void(const EventWare&)>;

void ListPresents(const PropertyDictionary& lines, const Properties& main, const Visitor& visit) {
    const PresentsEventProperties event(lines, main);
    // Milestones are running totals, so a step is priced by its distance from the one before. At 2
    // gold a ticket, milestones of 100 and 250 cost 200 and 300 gold. This relies on ascending
    // order; otherwise a price would come out negative.
    for (std::int64_t before = 0; const auto& step : event.allMilestoneProperties) {
        const double tickets = double(step.milestone - std::exchange(before, step.milestone));
        visit({fmt::format("{} tickets", step.milestone), tickets * event.ticketToGoldPrice.ToDouble(),
               Reward(step.reward)});
    }
}

// Without the pass, and with it.
void ListGoldPass(const PropertyDictionary& lines, const Properties& main, const Visitor& visit) {
    const GoldPassEventIslandEventProperties event(lines, main);
    for (const auto& step : event.milestones) {
        if (step.skipCost.IsValid()) {
            // Both contents have the same price, so a step that pays back only for owners of the
            // pass is found too. Steps without a valid skip cost can't be bought and are left out.
            for (const Reward& content : {step.freeReward, step.freeReward + step.goldPassReward}) {
                visit({fmt::format("{} points", step.milestone), double(step.skipCost.GetValue()), content});
            }
        }
    }
}

void ListMission(const PropertyDictionary& lines, const Properties& main, const Visitor& visit) {
    const M2MEventProperties event(lines, main);
    for (const auto& step : event.milestones) {
        // Each choice is a ware of its own at the full price; the choices aren't added up, and a
        // single generous one is enough for a finding.
        for (const Reward& choice : step.rewardChoices) {
            visit({fmt::format("{} ore", step.milestone), double(step.lastChanceGoldCost.GetValue()), choice});
        }
    }
}

void ListChallenges(const PropertyDictionary& lines, const Properties& main, const Visitor& visit) {
    const WeeklyChallengesEventProperties event(lines, main);
    for (const auto& challenge : event.challengeProperties) {
        // Each possible reward is held against the full price, not their average. With a price of
        // 50 and rewards worth 20 and 60, the second is reported although the mean is only 40.
        for (const Currency& reward : challenge.randomRewards) {
            visit({challenge.identifier, double(challenge.skipPrice.GetValue()), Reward(reward)});
        }
    }
}

// Whoever has spent all the money of an island must still be able to build what earns some.
void FindDeadEnds(const PropertyDictionary& lines, std::vector<std::string>& problems) {
    const auto isFree = [](const PropertyDictionary* kind) {
        return kind->GetOptionalProperty("constructionCost", Currency()).GetValue() == 0;
    };
    for (const std::string_view type : {"eventResidential", "eventCommercial", "eventPowerGenerator"}) {
        const auto kinds = lines.GetAllNestedWithType(type);
        // One free kind of a type is enough: costs of 0, 100 and 500 pass, while 50, 100 and 500
        // are reported. The test for emptiness is needed because none_of is true for an empty
        // range, and an event without that type would be reported.
        if (!kinds.empty() && std::ranges::none_of(kinds, isFree)) {
            problems.push_back(fmt::format("Each {} costs money, so a player without any is stuck.", type));
        }
    }
}

// Who wins something that looks like the grand prize of the pass believes to have won that.
void FindFalsePrizes(const PropertyDictionary& lines, const Properties& main, std::vector<std::string>& problems) {
    const GoldPassEventIslandEventProperties event(lines, main);
    for (const auto& prize : event.goldPassInfo.finalReward.GetBuildings()) {
        for (const auto& step : event.milestones) {
            for (const auto& building : step.freeReward.GetBuildings()) {
                // Compares the template, not the key, as two kinds with different keys can share
                // one template. Only free rewards are searched, so a step of the pass itself may
                // show the same building.
                if (building->buildingProperties.templateName == prize->buildingProperties.templateName) {
                    problems.push_back(fmt::format("{} points: {} looks like the prize of the pass.", step.milestone,
                                                   building->buildingProperties.baseKey));
                }
            }
        }
    }
}

constexpr std::pair<std::string_view, void (*)(const PropertyDictionary&, const Properties&, const Visitor&)> Lists[] =
    {{"PresentsEvent", ListPresents},
     {"GoldPassEventIsland", ListGoldPass},
     {"MissionToMarsEvent", ListMission},
     {"WeeklyChallengesEvent", ListChallenges}};

} // namespace

// A type that isn't in the table yields no wares and no error.
void ForEachEventWare(std::string_view eventType, const PropertyDictionary& lines, const Properties& main,
                      const Visitor& visit) {
    for (const auto& [type, list] : Lists) {
        if (type == eventType) {
            list(lines, main, visit);
        }
    }
}

std::vector<std::string> FindEventPriceProblems(std::string_view eventType, const PropertyDictionary& lines,
                                                const Properties& main) {
    std::vector<std::string> problems;
    if (lines.HasNestedProperties("cutTimeInHalf")) {
        // This assigns, while the later checks append. It has to stay first, or it would wipe out
        // their findings.
        problems = FindHalvingProblems(RewardedAdsProperties(lines.GetNested("rewardedAds")));
    }
    FindDeadEnds(lines, problems);
    if (eventType == "GoldPassEventIsland") {
        FindFalsePrizes(lines, main, problems);
    }
    const GoldWorth worth(main);
    ForEachEventWare(eventType, lines, main, [&](const EventWare& ware) {
        // Only the currencies count towards the worth; buildings in the content add nothing.
        // Breaking even is already a problem: at a price of 100, a worth of 100 is reported and 99
        // is not.
        if (worth.Get(ware.content.GetCurrencies()) >= ware.price) {
            problems.push_back(fmt::format("{}: The step costs {} gold and pays it back: {}.", ware.name, ware.price,
                                           ToText(ware.content)));
        }
    });
    return problems;
}

} // namespace vtl
