#pragma once

#include "Model/World/Cranes/CranePopupRequests.h"
#include "Views/Screens/Cranes/CraneIAPFrameView.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"
#include "Views/UI/PopupHeaders/TimedPopupHeaders.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/World/HUD/HUDButton.h"

#include <string>

namespace vtl {

// A card for each idle crane, and then one for each piece of work, the shortest first.
class CranesOverviewPopup : public PopupFor<CranesOverviewPopupRequest> {
public:
    FIELDS(PopupFor, _header, _purchaseCard, _cards)

    std::string GetAnalyticsScreenName() const override { return "cranes_overview"; }

protected:
    void OnPopupOpen(CranesOverviewPopupRequest& request) override;
    void OnPopupClose(bool instant) override;
    void OnPopupClosed() override;

private:
    void ShowPurchase();
    void UpdateVisuals();

    engine::Ref<PopupHeaderWithSale> _header;
    engine::Ref<CraneIAPFrameView> _purchaseCard;
    engine::Ref<RecyclerScrollRect> _cards;
};

// Comes with the second island, when work is no longer all in one place. That of an event's HUD is told its cranes.
class CranesOverviewHudButton : public HUDButton {
public:
    // Before its HUD initializes it.
    void SetEventCranes(ICraneManager& cranes, bool isEnabled);

    void OnClicked() override;

private:
    void OnInitialized() override;

    ICraneManager* _craneManager = nullptr;
    bool _isEnabled = false;
};

} // namespace vtl
