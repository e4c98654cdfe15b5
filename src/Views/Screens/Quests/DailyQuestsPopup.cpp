/*
 * Fills the popup with the day's quests and their bonus, and fills it anew whenever the manager
 * reports other quests. When an item's collect animation ends, SendStar flies a star to the bonus,
 * whose view is told of the landing. ClearQuests undoes ShowQuests, both on closing and before
 * each refill.
 */
#include "Views/Screens/Quests/DailyQuestsPopup.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Features/Quests/QuestsManager.h"
#include "Model/World/ShowMe/IslandAnimationBuilders.h"

#include <utility>

namespace vtl {

void DailyQuestsPopup::OnInitialized() {
    _rareDecoration->Initialize(GetGame());
    // Subscribed once, as the items stay with the popup while their quests change.
    for (const auto& item : _items) {
        item->CollectAnimationFinishedEvent.Subscribe(this, &DailyQuestsPopup::SendStar);
    }
}

void DailyQuestsPopup::OnPopupOpen(DailyQuestsPopupRequest&) {
    _header->ToggleSubtitle(HasEventIsland(GetGame()));
    GetManager().DailyQuestsChangedEvent.Subscribe(this, &DailyQuestsPopup::ShowQuests);
    ShowQuests();
    _rareDecoration->Show();
}

void DailyQuestsPopup::OnPopupClosed() {
    GetManager().DailyQuestsChangedEvent.Unsubscribe(this, &DailyQuestsPopup::ShowQuests);
    ClearQuests();
    _rareDecoration->Hide();
}

DailyQuestsManager& DailyQuestsPopup::GetManager() const {
    return GetGame().Get<QuestsManager>().GetDailyQuestsManager();
}

void DailyQuestsPopup::ShowQuests() {
    ClearQuests();
    // Without an end time the timer gets the present moment, so there is nothing to count down.
    _timer->StartTimer(GetManager().GetEndTimestampUTC().value_or(AntiCheatDateTime::GetUtcNow()));
    const auto show = [this](QuestItemBaseView& item, const std::shared_ptr<Quest>& quest) {
        item.GetObject().SetActive(quest != nullptr);
        if (quest) {
            item.Initialize(quest, GetPopupManager());
        }
    };
    show(*_bonus, GetManager().GetAllDailyQuestsQuest());
    const Quests& quests = GetManager().GetDailyQuests();
    // With 5 items and 3 quests, items 3 and 4 are hidden. Quests beyond the last item are not
    // shown.
    for (std::size_t index = 0; index < _items.size(); ++index) {
        show(*_items[index], index < quests.size() ? quests[index] : nullptr);
    }
}

void DailyQuestsPopup::ClearQuests() {
    _bonus->Deinitialize();
    for (const auto& item : _items) {
        item->Deinitialize();
    }
    // A refilled bonus starts from its quest's progress, so a star still in flight from before
    // would be counted on top of it.
    for (const auto& star : std::exchange(_flyingStars, {})) {
        if (star) {
            star->Destroy();
        }
    }
}

void DailyQuestsPopup::SendStar(engine::Vector3 start) {
    // Without a bonus on show the star has no target.
    if (!_bonus->GetObject().IsActive()) {
        return;
    }
    auto& star = Instantiate(_flyingStarTemplate->GetObject(), GetObject());
    _flyingStars.emplace_back(&star);
    star.GetComponent<FlyingObject>()->PlayAnimation(
        start, _bonus->GetNextTarget().GetTransform().GetPosition(),
        {_bonus.Get(), &AllDailyQuestsQuestItemView::OnFlyingQuestObjectCompleted});
}

} // namespace vtl
