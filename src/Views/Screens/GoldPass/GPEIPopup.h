/*
 * Common ground for the event's popups: it sets the pictures from the event's assets and listens
 * for changes of the event's state until the popup closes. Derived popups reach the event and its
 * track through the request, and put their own subscriptions into the same set.
 */
#pragma once

#include "Engine/Interface/UIImage.h"
#include "Foundation/Utilities/Subscriptions.h"
#include "Model/EventIslands/GoldPass/GPEIPopupRequests.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Popups/Popup.h"

#include <concepts>

namespace vtl {

// A popup that fills the screen with the pictures of its event, and goes when that does. Template: gold-pass/screen.
template <std::derived_from<GPEIPopupRequest> T>
class GPEIPopup : public PopupFor<T> {
public:
    FIELDS(PopupFor<T>, _blurredBackgroundImage, _headerBackgroundImage, _passIcon)

protected:
    GoldPassEventIslandEvent& GetEvent() const { return this->GetRequest().GetGameplayEvent(); }
    GPEIRewardTrack& GetTrack() const { return GetEvent().GetRewardTrack(); }

    void FillIn() override {
        const GoldPassEventIslandEventAssets& assets = *GetEvent().GetAssets();
        _blurredBackgroundImage->SetSprite(assets.backgroundImage);
        _headerBackgroundImage->SetSprite(assets.popupHeaderBackgroundImage);
        // The icon is optional, so a template without it works too.
        if (_passIcon) {
            _passIcon->Initialize(GoldPassEventIslandEvent::GoldPass);
        }
        _whileOpen.AddPlain(GetEvent().StateChangedEvent, [this] {
            // A state change is passed on only while the request is still valid, so overrides
            // needn't ask for that themselves.
            if (this->GetRequest().IsValid()) {
                OnEventStateChanged();
            }
        });
        PopupFor<T>::FillIn();
    }
    void OnPopupClose(bool) override { _whileOpen.Clear(); } // overrides call it
    virtual void OnEventStateChanged() {}                    // it has expired, or was prolonged

    // Handlers here may capture this, since closing clears them. An override of OnPopupClose that
    // skips the base would leave them attached.
    Subscriptions _whileOpen;

private:
    engine::Ref<engine::UIImage> _blurredBackgroundImage, _headerBackgroundImage;
    engine::OptionalRef<CurrencyIconView> _passIcon;
};

} // namespace vtl
