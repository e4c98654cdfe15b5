/*
 * Shows an event's stored buildings on shelves and explains when there are none to see. Each
 * opening hands the shelves that event's filters and builder. Whenever the cards change,
 * UpdateMessage decides on the message and its buttons, and finds the offer that OnGetMoreClicked
 * later plays.
 */
#include "Views/Screens/EventIslands/EventIslandBuildingWarehousePopup.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Animations/GameAnimationQueue.h"
#include "Model/EventIslands/Ground/EventIslandBuildingWarehouseManager.h"

#include <algorithm>

namespace vtl {

void EventIslandBuildingWarehousePopup::OnInitialized() {
    _shelves->SetSlots({.vacant = 1});
    _shelves->CardsChangedEvent.Subscribe(this, &EventIslandBuildingWarehousePopup::UpdateMessage);
}

void EventIslandBuildingWarehousePopup::OnPopupOpen(EventIslandBuildingWarehousePopupRequest& request) {
    EventIslandEventBase& event = request.GetGameplayEvent();
    _shelves->Initialize(GetFiltersOf(event), event.GetGround().GetBuildingWarehouseBuilder());
    _shelves->OpenLastTab();
}

const std::shared_ptr<BuildingWarehouseFilters>&
EventIslandBuildingWarehousePopup::GetFiltersOf(EventIslandEventBase& event) {
    // Entries whose event is gone go first, so the search below meets only living events.
    std::erase_if(_filters, [](const auto& kept) { return !kept.first; });
    const auto known = std::ranges::find_if(_filters, [&](const auto& kept) { return kept.first == &event; });
    // An event seen before gets its old filters back, which is how they outlast the closing of the
    // popup.
    return known != _filters.end() ? known->second
                                   : _filters
                                         .emplace_back(&event, std::make_shared<BuildingWarehouseFilters>(
                                                                   event.GetGround().GetBuildingWarehouseManager()))
                                         .second;
}

void EventIslandBuildingWarehousePopup::UpdateMessage() {
    const BuildingFilter& filter = _shelves->GetFilter();
    // The two cases exclude each other: an empty rewarded tab, or a filter in use that matches
    // nothing. Another tab that is empty with a clear filter gets no message.
    const bool hasNoRewards = _shelves->GetActiveTab() == BuildingWarehouseTab::Rewarded && filter.IsEmpty();
    const bool hidesAll = !hasNoRewards && !filter.FilterIsClear() && filter.GetFilteredAndGroupedBuildings().empty();
    _more = hasNoRewards ? MoreBuildings::Find(GetGame(), GetRequest().GetGameplayEvent(), BuildingType::AllBuildings)
                         : std::nullopt;
    _messageContainer->SetActive(hasNoRewards || hidesAll);
    _messageButton->SetActive(hidesAll);
    // Shown only with an offer, which OnGetMoreClicked relies on: value() throws on an empty one.
    _getMoreButton->SetActive(_more.has_value());
    using namespace Localization;
    _messageText->SetLocalizedString(hasNoRewards ? Concat({Key("no_rewarded_buildings"), LiteralNewLine(),
                                                            _more ? _more->text : Key("built_all_there_is")})
                                                  : Key("no_buildings_with_filter"));
}

void EventIslandBuildingWarehousePopup::OnGetMoreClicked() {
    GetGame().Get<GameAnimationQueue>().PlayAnimation(_more.value().way);
}

} // namespace vtl
