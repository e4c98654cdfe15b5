/*
 * Gathers the rows of every feature into one GameRows and then holds them against the building
 * order. The macro both declares and calls a feature's function, so a new feature needs one line
 * here and no header.
 */
#include "Model/Session/AllRows.h"

#include "Engine/Base/Error.h"
#include "Model/Core/Game/GameOrder.h"
#include "Model/Core/Game/GameRows.h"

#include <fmt/format.h>

// Each function stands in the file of its name in Rows/.
#define ADD_ROWS(feature)                                                                                              \
    void Add##feature##Rows(GameRows&);                                                                                \
    Add##feature##Rows(rows)

namespace vtl {
namespace {

// Checks one direction only: a name in the order without a row throws, while a row that the order
// doesn't name passes.
void CheckThatNoRowIsMissing(const GameRows& rows) {
    for (const auto& place : GameOrder::GetBuilding()) {
        if (!rows.Find(place.name)) {
            throw engine::Error(fmt::format("GameOrder names a manager '{}' that no row adds.", place.name));
        }
    }
}

} // namespace

void AddAllRows(GameRows& rows) {
    ADD_ROWS(Account);
    ADD_ROWS(Ad);
    ADD_ROWS(AdventCalendar);
    ADD_ROWS(Building);
    ADD_ROWS(Comeback);
    ADD_ROWS(Citydex);
    ADD_ROWS(CitySituation);
    ADD_ROWS(Core);
    ADD_ROWS(DeepLink);
    ADD_ROWS(Diagnostics);
    ADD_ROWS(GameplayEvent);
    ADD_ROWS(EventIsland);
    ADD_ROWS(Gift);
    ADD_ROWS(Island);
    ADD_ROWS(KeyDeal);
    ADD_ROWS(Leaderboard);
    ADD_ROWS(LiveOps);
    ADD_ROWS(Offer);
    ADD_ROWS(Outreach);
    ADD_ROWS(Quest);
    ADD_ROWS(ShowMe);
    ADD_ROWS(Store);
    ADD_ROWS(Tutorial);
    ADD_ROWS(Visiting);
    // Has to stay last, as rows added after it would count as missing.
    CheckThatNoRowIsMissing(rows);
}

} // namespace vtl
