/*
 * Declares the popup that joins the quest items, the bonus for all of them and the rare
 * decoration. Items and bonus do not know each other: the popup listens to the items and sends the
 * stars.
 */
#pragma once

#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Views/Screens/Quests/AllDailyQuestsQuestItemView.h"
#include "Views/Screens/Quests/DailyQuestsRareDecorationRewardView.h"
#include "Views/UI/Bars/TimerView.h"
#include "Views/UI/Effects/FlyingObject.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Popups/Popup.h"

#include <vector>

namespace vtl {

class DailyQuestsManager;

// The day's quests. Each one that is collected sends a star to the bonus for all.
class DailyQuestsPopup : public PopupFor<DailyQuestsPopupRequest> {
public:
    FIELDS(PopupFor, _header, _timer, _items, _bonus, _rareDecoration, _flyingStarTemplate)

    std::string GetAnalyticsScreenName() const override { return "quests_daily"; }

protected:
    void OnInitialized() override;
    void OnPopupOpen(DailyQuestsPopupRequest& request) override;
    void OnPopupClosed() override;

private:
    DailyQuestsManager& GetManager() const;
    // Also runs while the popup is open, when the daily quests change.
    void ShowQuests();
    void ClearQuests();
    // Takes the place of the collected reward, as raised by the item's
    // CollectAnimationFinishedEvent.
    void SendStar(engine::Vector3 start);

    engine::Ref<PopupHeader> _header;
    engine::Ref<TimerView> _timer;
    // Their number limits how many quests can be shown.
    std::vector<engine::Ref<QuestItemView>> _items;
    engine::Ref<AllDailyQuestsQuestItemView> _bonus;
    engine::Ref<DailyQuestsRareDecorationRewardView> _rareDecoration;
    // Copied for each star that is sent.
    engine::Ref<FlyingObject> _flyingStarTemplate;

    std::vector<engine::Ref<engine::SceneObject>> _flyingStars; // empty ones have landed
};

} // namespace vtl
