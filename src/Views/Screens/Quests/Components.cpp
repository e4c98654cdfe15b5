/*
 * Registers the popups, HUD buttons and smaller views of the quests with the component registry,
 * the popups and buttons together with the paths of their templates.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Quests/DailyQuestsPopup.h"
#include "Views/Screens/Quests/OngoingQuestsPopup.h"
#include "Views/Screens/Quests/QuestButtons.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddQuestsComponents(engine::ComponentRegistry& registry) {
    AddPopup<DailyQuestsPopup>(registry, "quests/daily");
    AddPopup<OngoingQuestsPopup>(registry, "quests/ongoing");
    AddHUDButton<HUDDailyQuestsButton>(registry, "quests/daily-button");
    AddHUDButton<HUDOngoingQuestsButton>(registry, "quests/ongoing-button");
    // QuestItemBaseView is abstract, so only the two classes derived from it are listed.
    registry.Add<AllDailyQuestsQuestItemView, DailyQuestsRareDecorationRewardView, QuestIconView, QuestItemStar,
                 QuestItemView>();
}

} // namespace vtl
