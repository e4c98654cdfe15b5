#include "Model/EventIslands/Events/EventWares.h"

#include "Definitions/Presents/PresentsEventProperties.h"
#include "Definitions/Properties/PriceCheck.h"
#include "Definitions/WeeklyChallenges/WeeklyChallengesEventProperties.h"
#include "Model/EventIslands/GoldPass/GoldPassEventIslandEventProperties.h"
#include "Model/EventIslands/Mission/M2MEventProperties.h"

#include <fmt/format.h>

#include <utility>

namespace vtl {
namespace {

using Visit = std::function<void(const EventWare&)>;

void ListPresents(const PropertyDictionary& lines, const Properties& main, const Visit& visit) {
    const PresentsEventProperties event(lines, main);
    for (std::int64_t before = 0; const auto& step : event.allMilestoneProperties) {
        const double tickets = double(step.milestone - std::exchange(before, step.milestone));
        visit({fmt::format("{} tickets", step.milestone), tickets * event.ticketToGoldPrice.ToDouble(),
               Reward(step.reward)});
    }
}

// Without the pass, and with it.
void ListGoldPass(const PropertyDictionary& lines, const Properties& main, const Visit& visit) {
    const GoldPassEventIslandEventProperties event(lines, main);
    for (const auto& step : event.milestones) {
        if (step.skipCost.IsValid()) {
            for (const Reward& content : {step.freeReward, step.freeReward + step.goldPassReward}) {
                visit({fmt::format("{} points", step.milestone), double(step.skipCost.GetValue()), content});
            }
        }
    }
}

void ListMission(const PropertyDictionary& lines, const Properties& main, const Visit& visit) {
    const M2MEventProperties event(lines, main);
    for (const auto& step : event.milestones) {
        for (const Reward& choice : step.rewardChoices) {
            visit({fmt::format("{} ore", step.milestone), double(step.lastChanceGoldCost.GetValue()), choice});
        }
    }
}

void ListChallenges(const PropertyDictionary& lines, const Properties& main, const Visit& visit) {
    const WeeklyChallengesEventProperties event(lines, main);
    for (const auto& challenge : event.challengeProperties) {
        for (const Currency& reward : challenge.randomRewards) {
            visit({challenge.identifier, double(challenge.skipPrice.GetValue()), Reward(reward)});
        }
    }
}

constexpr std::pair<std::string_view, void (*)(const PropertyDictionary&, const Properties&, const Visit&)> Lists[] = {
    {"PresentsEvent", ListPresents},
    {"GoldPassEventIsland", ListGoldPass},
    {"MissionToMarsEvent", ListMission},
    {"WeeklyChallengesEvent", ListChallenges}};

} // namespace

void ForEachEventWare(std::string_view eventType, const PropertyDictionary& lines, const Properties& main,
                      const Visit& visit) {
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
        problems = FindHalvingProblems(RewardedAdsProperties(lines.GetNested("rewardedAds")));
    }
    const GoldWorth worth(main);
    ForEachEventWare(eventType, lines, main, [&](const EventWare& ware) {
        if (worth.Get(ware.content.GetCurrencies()) >= ware.price) {
            problems.push_back(fmt::format("{}: The step costs {} gold and pays it back: {}.", ware.name, ware.price,
                                           ToText(ware.content)));
        }
    });
    return problems;
}

} // namespace vtl
