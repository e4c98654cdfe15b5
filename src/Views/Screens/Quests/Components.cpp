#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Quests/DailyQuestsPopup.h"
#include "Views/Screens/Quests/OngoingQuestsPopup.h"
#include "Views/Screens/Quests/QuestButtons.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddQuestsComponents(engine::ComponentRegistry& registry) {
    AddPopup<DailyQuestsPopup>(registry, "DailyQuestsPopup", "quests/daily");
    AddPopup<OngoingQuestsPopup>(registry, "OngoingQuestsPopup", "quests/ongoing");
    AddHUDButton<HUDDailyQuestsButton>(registry, "HUDDailyQuestsButton", "quests/daily-button");
    AddHUDButton<HUDOngoingQuestsButton>(registry, "HUDOngoingQuestsButton", "quests/ongoing-button");
    registry.Add<AllDailyQuestsQuestItemView>("AllDailyQuestsQuestItemView");
    registry.Add<DailyQuestsRareDecorationRewardView>("DailyQuestsRareDecorationRewardView");
    registry.Add<QuestIconView>("QuestIconView");
    registry.Add<QuestItemStar>("QuestItemStar");
    registry.Add<QuestItemView>("QuestItemView");
}

} // namespace vtl
