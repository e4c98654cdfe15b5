/*
 * Drives the two HUD buttons that lead to the quests popups and show what waits there. Each
 * subscribes to its manager, passes on the level requirement with its texts, and redraws
 * everything in UpdateVisuals. A click does not open a popup directly but asks the manager to
 * request it.
 */
#include "Views/Screens/Quests/QuestButtons.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/Game.h"
#include "Model/Features/Quests/QuestsManager.h"
#include "Views/UI/Bars/TimerView.h"

namespace vtl {

DailyQuestsManager& HUDDailyQuestsButton::GetManager() const {
    return GetGame().Get<QuestsManager>().GetDailyQuestsManager();
}

// Whatever changes the stars or the countdown also changes whether the quests need attention.
void HUDDailyQuestsButton::OnInitialized() {
    GetManager().RequiresAttentionChangedEvent.Subscribe(this, &HUDDailyQuestsButton::UpdateVisuals);
    FollowRequirement(GetManager().GetUnlockableFeatureLevelRequirement(), Localization::Key("quests.title_daily"),
                      Localization::Key("daily_quests_tooltip_description"));
}

void HUDDailyQuestsButton::UpdateVisuals() {
    const DailyQuestsManager& manager = GetManager();
    // With 2 quests completed, the stars at index 0 and 1 are shown.
    for (int index = 0; const auto& star : _stars) {
        star->SetActive(index++ < manager.GetDailyQuestsCompleted());
    }
    // The end time is part of the condition because the callback below dereferences it.
    const bool counts = IsUnlocked() && !manager.AreAllQuestsCompleted() && manager.GetEndTimestampUTC();
    _countdown->SetActive(counts);
    if (counts) {
        // The timer gets a callback instead of a fixed time, so it reads the end from the manager
        // whenever it asks.
        Get<TimerView>().StartTimer([&manager] { return *manager.GetEndTimestampUTC(); });
    }
    ShowBadge(manager.RequiresAttention());
}

void HUDDailyQuestsButton::OnClicked() {
    GetManager().RequestPopup(false);
    GetManager().SetHasShownHUDBadge();
}

OngoingQuestsManager& HUDOngoingQuestsButton::GetManager() const {
    return GetGame().Get<QuestsManager>().GetOngoingQuestsManager();
}

void HUDOngoingQuestsButton::OnInitialized() {
    // The new count is dropped, as UpdateVisuals asks the manager itself.
    GetManager().AchievedQuestCountChangedEvent.Subscribe(this, [this](int) { UpdateVisuals(); });
    FollowRequirement(GetManager().GetUnlockableFeatureLevelRequirement(), Localization::Key("qvpmenu.achievements"),
                      Localization::Key("ongoing_quests_tooltip_description"));
}

void HUDOngoingQuestsButton::UpdateVisuals() {
    // One answer drives both marks, so they agree. A locked button shows neither, even if a reward
    // waits.
    const bool hasReward = IsUnlocked() && GetManager().HasUncollectedQuest();
    _achieved->SetActive(hasReward);
    ShowBadge(hasReward);
}

void HUDOngoingQuestsButton::OnClicked() {
    GetManager().RequestPopup(false);
}

} // namespace vtl
