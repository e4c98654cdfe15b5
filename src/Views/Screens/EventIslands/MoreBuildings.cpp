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
    case AdviceStep::BuyLand:
        return Format(Key("open_x_unlock_buildings"), {Key("expansion_chest$n")});
    case AdviceStep::Upgrade:
        return Key("upgrade_for_more");
    default:
        return Key("some_buildings_need_your_attention");
    }
}

std::optional<MoreBuildings> ToMoreBuildings(const std::optional<Advice>& advice) {
    return advice ? std::optional(MoreBuildings{Describe(advice->step), advice->Show()}) : std::nullopt;
}

} // namespace

std::optional<MoreBuildings> MoreBuildings::Find(Game& game, const EventIslandEventBase& event, BuildingType types) {
    return ToMoreBuildings(Advice::Find(game, event.GetGameContext(), Wish::ForMore(types)));
}

std::optional<MoreBuildings> MoreBuildings::FindOnLand(Game& game, const EventIslandEventBase& event,
                                                       BuildingType types) {
    const auto find = [&](AdviceStep step) {
        return ToMoreBuildings(Advice::Find(game, event.GetGameContext(), Wish::ForMore(types), step));
    };
    const auto chest = find(AdviceStep::OpenChest);
    return chest ? chest : find(AdviceStep::BuyLand);
}

} // namespace vtl
