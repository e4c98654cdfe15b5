/*
 * Leads the player to the quests popup and finishes once a quest has been collected. The state
 * mirrors whether that popup is open: OnBegin picks the first one and the popup handlers switch
 * between the two. The subscription made in OnBegin ends the tutorial from either state.
 */
#include "Model/Tutorials/Rewards/UncollectedQuestsTutorial.h"

#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Features/Quests/OngoingQuestsManager.h"

namespace vtl {

bool UncollectedQuestsTutorial::HasMetSoftStartRequirements() const {
    const OngoingQuestsManager& quests = GetDependencies().quests;
    return Tutorial::HasMetSoftStartRequirements() && GetDependencies().stats.QuestRewardsClaimed.GetValue() == 0 &&
           quests.HadUncollectedQuestAtStart() && quests.GetLevelRequirement().IsUnlocked() &&
           quests.HasUncollectedQuest();
}

void UncollectedQuestsTutorial::OnBegin() {
    _whileRunning.AddPlain(GetDependencies().quests.QuestCollectedEvent, [this] { Finish(); });
    // The popup may have been requested before the tutorial began, so waiting for its opening
    // alone could leave the state behind.
    const bool isOpen = GetDependencies().popups.IsPopupRequested<OngoingQuestsPopupRequest>();
    SetCurrentState(isOpen ? TutorialState::CollectQuest : TutorialState::OpenQuestsPopup);
}

void UncollectedQuestsTutorial::OnPopupOpened(const PopupRequest& request) {
    if (IsRequest<OngoingQuestsPopupRequest>(request)) {
        SetCurrentState(TutorialState::CollectQuest);
    }
}

void UncollectedQuestsTutorial::OnPopupClosed(const PopupRequest& request) {
    if (IsRequest<OngoingQuestsPopupRequest>(request)) {
        SetCurrentState(TutorialState::OpenQuestsPopup);
    }
}

} // namespace vtl
