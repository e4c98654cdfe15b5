/*
 * Declares the popup that lists the ongoing quests, with two extra methods by which tutorials
 * steer the list.
 */
#pragma once

#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Views/Screens/Quests/QuestItemView.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Popups/Popup.h"

namespace vtl {

class OngoingQuestsManager;

// All long goals, the nearest first.
class OngoingQuestsPopup : public PopupFor<OngoingQuestsPopupRequest> {
public:
    FIELDS(PopupFor, _header, _list)

    std::string GetAnalyticsScreenName() const override { return "quests_ongoing"; }

    // For tutorials.
    QuestItemView* GetFirstCollectableQuestItem(); // scrolls there; null if no reward waits
    // Lasts until the next opening at most, as OnPopupOpen turns scrolling on again.
    void ToggleScrolling(bool isOn) { _list->ToggleScrolling(isOn); }

protected:
    void OnPopupOpen(OngoingQuestsPopupRequest& request) override;
    void OnPopupClosed() override;

private:
    OngoingQuestsManager& GetManager() const;

    engine::Ref<PopupHeader> _header;
    // Filled only between OnPopupOpen and OnPopupClosed, so its rows can be looked up only then.
    engine::Ref<RecyclerScrollRect> _list;
};

} // namespace vtl
