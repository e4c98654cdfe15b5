/*
 * Gives the shop's sections a common base with their tab, currency bar and visibility. Derived
 * sections fill themselves in Initialize, clear themselves in Deinitialize and report through
 * SetVisible whether they have anything to show.
 */
#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/SceneObject.h"
#include "Model/Services/Store/IAPShopPopupRequest.h"

namespace vtl {

class Game;
class PopupViewModel;

ENUM(IAPShopCurrencyBarType, Currencies, Keys)

// One section of the strip in the shop that sells for money. It is filled at every opening.
class IAPShopContentBase : public engine::Component {
public:
    engine::Event<IAPShopContentBase&> IsVisibleChangedEvent;

    bool IsVisible() const { return _isVisible; }
    // Adds a rect if the object has none, so the call can change the object although it is const.
    engine::RectTransform& GetLayoutRect() const { return engine::RectTransform::GetOrAdd(GetObject()); }

    virtual IAPShopTab GetIAPShopTab() const = 0;
    virtual IAPShopCurrencyBarType GetCurrencyBarType() const = 0;
    virtual void Initialize(Game& game, const PopupViewModel& views) = 0;
    virtual void Deinitialize() = 0;

protected:
    void SetVisible(bool isVisible) {
        if (_isVisible != isVisible) {
            _isVisible = isVisible;
            GetObject().SetActive(isVisible);
            // Raised last and only on a real change, so listeners already find the new state in
            // place.
            IsVisibleChangedEvent.Raise(*this);
        }
    }

private:
    // Starts as true, so a first SetVisible(true) raises no event.
    bool _isVisible = true;
};

} // namespace vtl
