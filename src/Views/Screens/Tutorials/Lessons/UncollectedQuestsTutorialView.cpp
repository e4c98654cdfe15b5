/*
 * Points at the button for the ongoing quests, then at the first quest in their popup that can be
 * collected. ShowState goes by whether the popup is on top, and stops its scrolling so that the
 * item stays under the pointer; OnHidden lets it scroll again.
 */
#include "Views/Screens/Tutorials/Lessons/UncollectedQuestsTutorialView.h"

#include "Views/Screens/Quests/OngoingQuestsPopup.h"
#include "Views/Screens/Quests/QuestItemView.h"

namespace vtl {

bool UncollectedQuestsTutorialView::CanShowState() const {
    return GetState() == State::CollectQuest ? IsOnIslandWith<OngoingQuestsPopup>() : IsOnIslandWithoutPopup();
}

// The button of a quest is on the right.
AdvisorPositionType UncollectedQuestsTutorialView::GetAdvisorPosition() const {
    return GetState() == State::CollectQuest ? AdvisorPositionType::Left : AdvisorPositionType::Right;
}

void UncollectedQuestsTutorialView::ShowState() {
    auto* quests = FindTopPopup<OngoingQuestsPopup>();
    if (!quests) {
        PointTo(HUDRegionType::OngoingQuests);
        Say(Text("tutorial_uncollectedachievement_openpopup"));
    } else if (const QuestItemView* item = quests->GetFirstCollectableQuestItem()) {
        quests->ToggleScrolling(false);
        PointTo(item->GetMaskTransform());
        Hint(item->GetCollectButtonTutorialMask());
        Say(Text("tutorial_uncollectedachievement_collectreward"));
    }
}

void UncollectedQuestsTutorialView::OnHidden() {
    // Looked up afresh, as the popup may have closed by now.
    if (auto* quests = FindTopPopup<OngoingQuestsPopup>()) {
        quests->ToggleScrolling(true);
    }
}

} // namespace vtl
