/*
 * Finds parts of the model that were left alive or have gone missing. It builds a tree of expected
 * counts from what the managers hold at the moment, and FindMiscounts walks that tree against the
 * live counts of ModelCounter. The two meet only through the id, so ids here have to be formed as
 * the counter forms them.
 */
#include "Model/Session/ModelHierarchy.h"

#include "Model/Core/Game/Game.h"
#include "Model/Core/Game/GameOrder.h"
#include "Model/Core/Game/ModelCounter.h"
#include "Model/EventIslands/Events/EventIslandEventBase.h"
#include "Model/Services/GameplayEvents/GameplayEventManager.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Visiting/VisitingManager.h"
#include "Model/World/Visiting/VisitingPlayer.h"

#include <fmt/format.h>

#include <iterator>
#include <map>
#include <utility>

namespace vtl {
namespace {

using Islands = std::vector<BaseIsland*>;

ModelHierarchy Exactly(std::string id, int count) {
    return {.id = std::move(id), .minExpectedCount = count, .maxExpectedCount = count};
}

// One more building may be on its way to its place.
std::vector<ModelHierarchy> GetIslandsOf(GameContext context, const Islands& islands) {
    // Buildings are summed over all islands, not compared island by island: two islands with 3 and
    // 4 buildings give 2 islands and 7 to 8 buildings.
    int buildings = 0;
    for (const BaseIsland* island : islands) {
        buildings += int(island->GetGridObjectCollection().GetBuildings().size());
    }
    return {Exactly(ModelCounter::GetId("Island", context), int(islands.size())),
            {.id = ModelCounter::GetId("Building", context),
             .minExpectedCount = buildings,
             .maxExpectedCount = buildings + 1}};
}

std::vector<ModelHierarchy> GetVisitedCity(const Game& game) {
    const auto& player = game.Get<VisitingManager>().GetVisitingPlayer();
    // Without a visit the list is empty, so 0 islands and at most 1 building are expected, and an
    // island that outlives its visit is reported.
    return GetIslandsOf(GameContext::Visiting, player ? player->game->GetIslandsManager().GetBaseIslands() : Islands());
}

// Every event is counted, but only those with an island add to the children. Three events of which
// one has an island give 3 events and 1 island.
std::vector<ModelHierarchy> GetEvents(const GameplayEventManager& manager) {
    const auto events = manager.GetAllEvents();
    Islands islands;
    for (GameplayEvent* event : events) {
        if (auto* withIsland = dynamic_cast<EventIslandEventBase*>(event)) {
            islands.push_back(&withIsland->GetEventIsland());
        }
    }
    ModelHierarchy parts = Exactly(ModelCounter::GetId("", manager.GetGameContext()), int(events.size()));
    parts.children = GetIslandsOf(manager.GetGameContext(), islands);
    return {std::move(parts)};
}

// A line for each manager that makes parts of the model.
std::map<std::string_view, std::vector<ModelHierarchy>> GetPartsOfManagers(const Game& game) {
    std::map<std::string_view, std::vector<ModelHierarchy>> parts{
        {"IslandsManager", GetIslandsOf(GameContext::Default, game.Get<IslandsManager>().GetBaseIslands())},
        {"VisitingManager", GetVisitedCity(game)}};
    for (const GameplayEventManager* manager : game.Get<GameplayEventManagerCollection>().GetManagers()) {
        // The first manager creates the entry and the others append to it, so the events of all
        // managers end up in one list.
        auto& events = parts["GameplayEventManagerCollection"];
        std::ranges::move(GetEvents(*manager), std::back_inserter(events));
    }
    return parts;
}

// Reports a part before its children and goes on into them even if the part itself is miscounted.
void Compare(const ModelHierarchy& part, const std::map<std::string, int>& counts,
             std::vector<std::string>& miscounts) {
    const auto found = counts.find(part.id);
    // An id that the counter doesn't know counts as 0, which is a miscount unless the minimum is 0
    // as well.
    const int count = found == counts.end() ? 0 : found->second;
    if (!part.HasExpectedCount(count)) {
        miscounts.push_back(
            fmt::format("{}: {} instead of {} to {}", part.id, count, part.minExpectedCount, part.maxExpectedCount));
    }
    for (const ModelHierarchy& child : part.children) {
        Compare(child, counts, miscounts);
    }
}

} // namespace

ModelHierarchy GetModelHierarchy(const Game& game) {
    ModelHierarchy root{.id = "Game"};
    auto parts = GetPartsOfManagers(game);
    for (const auto& place : GameOrder::GetBuilding()) {
        // Each manager in the order is expected once, by the defaults of ModelHierarchy. One
        // without an entry in parts gets no children. An entry whose key isn't a name in the order
        // would be dropped silently, so the keys in GetPartsOfManagers must match.
        root.children.push_back({.id = std::string(place.name), .children = std::move(parts[place.name])});
    }
    return root;
}

std::vector<std::string> FindMiscounts(const Game& game) {
    std::vector<std::string> miscounts;
    Compare(GetModelHierarchy(game), ModelCounter::GetCounts(), miscounts);
    return miscounts;
}

} // namespace vtl
