/*
 * Presents another game's picture when the scheduler finds the time right. The scheduler view only
 * waits and triggers; the popup displays the request it was opened with and tells the scheduler
 * once it has closed.
 */
#pragma once

#include "Engine/Scene/Routine.h"
#include "Model/Features/Outreach/CrossPromoPopupScheduler.h"
#include "Views/UI/Popups/Popup.h"

#include <functional>

namespace engine {
class LayoutElement;
}

namespace vtl {

class CrossPromoAdView;

class CrossPromoPopup : public PopupFor<CrossPromoPopupRequest> {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    std::string GetAnalyticsScreenName() const override { return "cross_promo"; }

protected:
    void OnPopupOpen(CrossPromoPopupRequest& request) override;
    void OnPopupClosed() override;

private:
    engine::Ref<CrossPromoAdView> _picture;
    engine::Ref<engine::LayoutElement> _layoutElement;
};

// Waits for the moment of that popup, for as long as the city is on the screen.
class CrossPromoPopupSchedulerView : public engine::Component {
public:
    void Initialize(CrossPromoPopupScheduler& scheduler, std::function<bool()> isScreenBusy);

private:
    // Static and with arguments taken by value, so the routine works on its own copies and not on
    // members of the view.
    static engine::Routine ShowWhenDue(CrossPromoPopupScheduler* scheduler, std::function<bool()> isScreenBusy);
};

} // namespace vtl
