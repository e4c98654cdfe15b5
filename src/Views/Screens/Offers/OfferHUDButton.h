#pragma once

#include "Model/Core/Game/Game.h"
#include "Views/UI/Bars/TimerView.h"
#include "Views/World/HUD/LiveOpsEventButton.h"

namespace vtl {

class BuildingOfferManager;
class BundleOfferManager;
class OfferManager;
class URBOfferManager;

// There while its manager has an offer, with the time that is left. Its template begins with hud/event-button.
class OfferHUDButtonBase : public LiveOpsEventButton {
public:
    void OnClicked() override;

protected:
    virtual OfferManager& GetManager() const = 0;
    virtual void ShowPicture() {} // unless the template's will do

private:
    void OnInitialized() override;
    void Refresh();
};

template <class Manager>
class OfferHUDButton : public OfferHUDButtonBase {
protected:
    Manager& GetOwnManager() const { return GetGame().template Get<Manager>(); }
    OfferManager& GetManager() const override { return GetOwnManager(); }
};

// For offers whose events bring the picture.
template <class Manager>
class LiveOfferHUDButton : public OfferHUDButton<Manager> {
    void ShowPicture() override { this->SetButtonSprite(this->GetOwnManager().TryGetOffer()->assets->hudButton); }
};

class URBOfferHUDButton : public OfferHUDButtonBase {
    OfferManager& GetManager() const override;
    void ShowPicture() override;
};

} // namespace vtl
