/*
 * Shows a cross-promotion picture in a popup, and runs the routine that prompts the scheduler for
 * the next one. Opening sizes and fills the picture and counts a view; closing releases it and
 * reports to the scheduler.
 */
#include "Views/Screens/CrossPromo/CrossPromoPopup.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/Interface/Layout.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Model/Core/Game/Game.h"
#include "Views/Screens/CrossPromo/CrossPromoAdView.h"

#include <algorithm>
#include <utility>

namespace vtl {

void CrossPromoPopup::VisitFields(engine::FieldBinder& binder) {
    PopupFor::VisitFields(binder);
    BIND_FIELDS(binder, _picture, _layoutElement);
}

void CrossPromoPopup::OnPopupOpen(CrossPromoPopupRequest& request) {
    constexpr engine::Vector2 MaxImageSize{750, 500};
    const engine::Vector2 size = request.sprite->rect.GetSize();
    // The smallest ratio keeps the proportions, and the 1 prevents enlarging: 1500 by 500 gives
    // 0.5 and becomes 750 by 250, while 300 by 200 stays as it is.
    const float scale = std::min({MaxImageSize.x / size.x, MaxImageSize.y / size.y, 1.0f});
    _layoutElement->SetPreferredWidth(size.x * scale);
    _layoutElement->SetPreferredHeight(size.y * scale);
    _picture->Initialize(request.crossPromoAd, request.sprite);
    request.crossPromoAd->AddView();
}

void CrossPromoPopup::OnPopupClosed() {
    _picture->Release();
    GetGame().Get<CrossPromoPopupScheduler>().ShowedPromo();
}

void CrossPromoPopupSchedulerView::Initialize(CrossPromoPopupScheduler& scheduler, std::function<bool()> isScreenBusy) {
    StartRoutine(ShowWhenDue(&scheduler, std::move(isScreenBusy)));
}

engine::Routine CrossPromoPopupSchedulerView::ShowWhenDue(CrossPromoPopupScheduler* scheduler,
                                                          std::function<bool()> isScreenBusy) {
    constexpr double SecondsBetweenTries = 60, SecondsBetweenLooks = 5;
    const engine::FrameTime& time = engine::Application::Get().GetTime();
    const double loadedAt = time.scaled;
    while (true) {
        co_yield engine::Seconds(SecondsBetweenTries);
        // The time is read through a reference, so the elapsed value grows with each look. The
        // screen is asked about only once the scheduler agrees.
        while (!scheduler->CanShowPopup(time.scaled - loadedAt) || isScreenBusy()) {
            co_yield engine::RealSeconds(SecondsBetweenLooks);
        }
        // Whatever comes of this, the loop waits the full 60 seconds before it looks again.
        scheduler->TryShowCrossPromo();
    }
}

} // namespace vtl
