/*
 * Turns the game's general advice into a line of text and a "show me" for the event shop. Both
 * searches build the same wish for more buildings and differ in the steps they allow. The first
 * piece of advice found supplies the text, by its step, and the way there.
 */
#include "Views/Screens/EventIslands/MoreBuildings.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/EventIslands/Events/EventIslandEventBase.h"
#include "Model/World/ShowMe/Advice.h"

namespace vtl {
namespace {

LocalizedString Describe(AdviceStep step) {
    using namespace Localization;
    switch (step) {
    case AdviceStep::OpenChest:
    // Chests and land share one text, which names the expansion chest in both cases.
    case AdviceStep::BuyLand:
        return Format(Key("open_x_unlock_buildings"), {Key("expansion_chest$n")});
    case AdviceStep::Upgrade:
        return Key("upgrade_for_more");
    default:
        return Key("some_buildings_need_your_attention");
    }
}

std::optional<MoreBuildings> FindFor(Game& game, const EventIslandEventBase& event, BuildingType types,
                                     AdviceStep steps) {
    Wish wish = Wish::ForMore(types);
    // Limits the search itself, so advice of an excluded kind can't hide one that is allowed.
    wish.steps = steps;
    const auto advice = Advice::Find(game, event.GetGameContext(), wish);
    return advice ? std::optional(MoreBuildings{Describe(advice->step), advice->Show()}) : std::nullopt;
}

} // namespace

// What lies in the warehouse leads back to where this is said.
std::optional<MoreBuildings> MoreBuildings::Find(Game& game, const EventIslandEventBase& event, BuildingType types) {
    // The mask takes both placing steps out of AllNow and leaves its other steps as they are.
    return FindFor(game, event, types, AdviceStep::AllNow & ~(AdviceStep::Place | AdviceStep::PlaceAgain));
}

std::optional<MoreBuildings> MoreBuildings::FindOnLand(Game& game, const EventIslandEventBase& event,
                                                       BuildingType types) {
    return FindFor(game, event, types, AdviceStep::OpenChest | AdviceStep::BuyLand);
}

} // namespace vtl
