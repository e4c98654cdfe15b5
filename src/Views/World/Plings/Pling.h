#pragma once

#include "Engine/Base/Decimal.h"
#include "Engine/Interface/UIImage.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/UI/Widgets/VisibilityStateMachine.h"
#include "Views/World/BuildingImages/BuildingPropertyAssetCollection.h"

namespace vtl {

// What a pling says.
class PlingComponent : public engine::Component {};

// What was earned, and beside it what an event added.
class CurrencyPling : public PlingComponent {
public:
    FIELDS(PlingComponent, _currencyView, _extraCurrencyAmountView, _multiplierText)

    void Initialize(const Currency& currency, const engine::Decimal& multiplier); // which is in the amount already

private:
    engine::Ref<CurrencyView> _currencyView;
    engine::Ref<CurrencyViewComponent> _extraCurrencyAmountView;
    engine::Ref<VTLText> _multiplierText;
};

// People who came or went.
class BuildingPropertyPling : public PlingComponent {
public:
    FIELDS(PlingComponent, _image, _text)

    void Initialize(BuildingProperty property, GameContext context, int difference);

private:
    engine::Ref<engine::UIImage> _image;
    engine::Ref<VTLText> _text;
};

class TextPling : public PlingComponent {
public:
    FIELDS(PlingComponent, _text)

    void Initialize(const engine::Decimal& multiplier, TextStyleType style);
    void Initialize(LocalizedString text, TextStyleType style);

private:
    engine::Ref<VTLText> _text;
};

// A small label that rises once and is gone, or waits hidden to be used again.
class Pling : public VisibilityStateMachine {
public:
    FIELDS(VisibilityStateMachine, _moveTweener, _plingComponent)

    static int GetCount();                                      // of all that are in use
    static Pling* TakeSpare(const engine::SceneObject& parent); // null if none waits there
    void KeepAsSpare() { _isKept = true; }                      // once it has risen

    // Null if it is of another class.
    template <class T>
    T* GetPlingComponent() const {
        return dynamic_cast<T*>(_plingComponent.Get());
    }

protected:
    void OnCreated() override;
    void OnDestroyed() override;
    void OnStateChanged(VisibilityStatus status) override { _isShown |= IsVisible(); }
    void OnShown() override { _moveTweener->PlayIfStopped(); }
    void OnHidden() override;

private:
    void OnMoved(Tweener&) { Hide(); }

    engine::Ref<Tweener> _moveTweener;
    engine::Ref<PlingComponent> _plingComponent;
    bool _isShown = false;
    bool _isKept = false;
};

} // namespace vtl
