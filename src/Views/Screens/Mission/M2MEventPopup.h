/*
 * Gives the mission's popups their common header and a typed way to their event. A derived popup
 * calls ShowHeader when it opens and keeps its subscriptions in _whileOpen.
 */
#pragma once

#include "Engine/Interface/UIImage.h"
#include "Foundation/Utilities/Subscriptions.h"
#include "Model/EventIslands/Mission/M2MEventIslandEvent.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

// What the two popups of a mission share. Their templates have mission/parts/header.
template <std::derived_from<M2MPopupRequest> T>
class M2MEventPopup : public PopupFor<T> {
public:
    // A derived popup that overrides VisitFields has to call this one too, or the header's fields
    // stay unbound.
    FIELDS(PopupFor<T>, _title, _headerBackground, _eventTimerView)
    METHODS(PopupFor<T>, OnInfoClicked)

protected:
    // The base depends on T, so its members are found only through this->.
    M2MEventIslandEvent& GetEvent() const { return this->GetRequest().GetGameplayEvent(); }

    void ShowHeader() {
        _title->SetLocalizedString(GetEvent().GetTitle());
        _eventTimerView->Initialize(GetEvent().GetLiveOpsEvent());
        // The picture is optional; without one, the header keeps its present sprite.
        if (const auto& picture = GetEvent().GetAssets()->popupHeaderBackgroundImage) {
            _headerBackground->SetSprite(picture);
        }
    }

    engine::Ref<LiveOpsEventTimerView> _eventTimerView;
    // Nothing here clears it, so the derived popup must do that when it closes.
    Subscriptions _whileOpen;

private:
    void OnInfoClicked() { GetEvent().TryShowInfoPopup(true, false); }

    engine::Ref<VTLText> _title;
    engine::Ref<engine::UIImage> _headerBackground;
};

} // namespace vtl
