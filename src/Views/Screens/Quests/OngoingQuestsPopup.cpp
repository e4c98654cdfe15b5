/*
 * Fills a scrolling list with the ongoing quests, sorted anew at each opening, and empties it on
 * closing. It can also scroll to the first achieved quest and hand out its view.
 */
#include "Views/Screens/Quests/OngoingQuestsPopup.h"

#include "Model/Core/Game/Game.h"
#include "Model/Features/Quests/QuestsManager.h"
#include "Model/World/ShowMe/IslandAnimationBuilders.h"

#include <algorithm>

namespace vtl {

void OngoingQuestsPopup::OnPopupOpen(OngoingQuestsPopupRequest&) {
    _header->ToggleSubtitle(HasEventIsland(GetGame()));
    // Sorted before the list is filled: GetFirstCollectableQuestItem uses a quest's index as that
    // of its row.
    GetManager().SortQuests();
    _list->Initialize<QuestItemView>(GetManager().GetOngoingQuests(),
                                     [this](QuestItemView& item, const std::shared_ptr<Quest>& quest) {
                                         item.Initialize(quest, GetPopupManager());
                                     });
    // Scrolling may still be off from an earlier ToggleScrolling(false).
    _list->ToggleScrolling(true);
    _list->ScrollToNormalizedPosition({0, 1});
}

void OngoingQuestsPopup::OnPopupClosed() {
    _list->Deinitialize();
}

OngoingQuestsManager& OngoingQuestsPopup::GetManager() const {
    return GetGame().Get<QuestsManager>().GetOngoingQuestsManager();
}

QuestItemView* OngoingQuestsPopup::GetFirstCollectableQuestItem() {
    const Quests& quests = GetManager().GetOngoingQuests();
    const auto found = std::ranges::find(quests, QuestState::Achieved, &Quest::GetState);
    if (found == quests.end()) {
        return nullptr;
    }
    const int index = int(found - quests.begin());
    // The row is scrolled to before its view is asked for, and the result may still be null.
    _list->ScrollToElement(index, {.withPadding = true});
    return _list->TryGetElementView<QuestItemView>(index);
}

} // namespace vtl
