/*
 * Declares the components for currency conversions: a line that pairs two currencies, a pooled
 * button around such a line, the list of these buttons and the view of a running conversion. The
 * button and the running view share the line type, so an offer and its progress are drawn by the
 * same code. The two contents don't know each other; whoever owns them has to show one and hide
 * the other.
 */
#pragma once

#include "Engine/Interface/RectTransform.h"
#include "Engine/Interface/ScrollRect.h"
#include "Foundation/SceneObjects/SceneObjectPool.h"
#include "Model/Economy/Conversions/CurrencyConversionProcess.h"
#include "Views/Screens/Common/Processes/UpspeedableProcessView.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Levels/LevelLockOverlay.h"

#include <optional>
#include <span>

namespace vtl {

class CurrencyConverter;
struct CurrencyConversionProperties;

// What goes in and what comes out.
class CurrencyConversionLine : public engine::Component {
public:
    FIELDS(engine::Component, _from, _to)

    void Initialize(const Currency& from, const Currency& to);

private:
    engine::Ref<CurrencyView> _from, _to;
};

// Lives in a pool and is used again for other offers, so Initialize has to set whatever depends on
// the offer.
class CurrencyConversionButton : public engine::Component, public IObjectPoolElement {
public:
    FIELDS(engine::Component, _button, _line)
    METHODS(engine::Component, OnClicked)

    void Initialize(const Balance& balance, CurrencyConverter& converter, const CurrencyConversion& conversion,
                    engine::Callback<> onWithdrawn);
    // A click that still arrives afterwards finds no converter and goes to the refresh callback.
    void Deinitialize() override { _converter = nullptr; }

    // Keeps its last value after the button returns to the pool, so it means something only while
    // the button is in use.
    const CurrencyConversion& GetCurrencyConversion() const { return _conversion; }
    engine::RectTransform& GetTutorialMaskArea() const { return engine::RectTransform::GetOrAdd(GetObject()); }

private:
    void OnClicked();

    engine::Ref<VTLButton> _button;
    engine::Ref<CurrencyConversionLine> _line;

    engine::Ref<CurrencyConverter> _converter;
    // A copy, since the offers come as a span that the button doesn't own.
    CurrencyConversion _conversion{};
    engine::Callback<> _onWithdrawn;
};

// What a building can convert, a button for each.
class BuildingPopupCurrencyConversionsContent : public engine::Component {
public:
    FIELDS(engine::Component, _lockOverlay, _buttonTemplate, _list)

    void Show(const Balance& balance, CurrencyConverter& converter, std::span<const CurrencyConversion> conversions,
              const engine::Callback<>& onWithdrawn);
    // May be called before the first Show, when there is no pool yet.
    void Hide();

    // For tutorials. Null if it isn't shown.
    CurrencyConversionButton* GetConversionButton(const CurrencyConversionProperties& recipe) const;
    engine::RectTransform& GetCurrencyConversionsTutorialMask() const {
        return engine::RectTransform::GetOrAdd(GetObject());
    }

private:
    engine::Ref<LevelLockOverlay> _lockOverlay;
    engine::Ref<CurrencyConversionButton> _buttonTemplate;
    engine::Ref<engine::ScrollRect> _list;

    // Empty until the first Show, because the pool needs the template and the object of this
    // component to be made.
    std::optional<SceneObjectPool<CurrencyConversionButton>> _pool;
};

// A conversion under way.
class BuildingPopupActiveCurrencyConversionContent : public engine::Component {
public:
    FIELDS(engine::Component, _line, _processView)

    void Show(const std::shared_ptr<CurrencyConversionProcess>& process, engine::Callback<> onFinished);
    void Hide();

private:
    // Filled once per Show, from the first currencies of the process.
    engine::Ref<CurrencyConversionLine> _line;
    engine::Ref<UpspeedableProcessView> _processView;
};

} // namespace vtl
