#pragma once

#include "Views/UI/Currencies/CurrencyView.h"

#include <memory>
#include <vector>

namespace vtl {

class CurrencyAssetSettings;

class CurrencyIconView : public CurrencyViewComponent {
public:
    FIELDS(CurrencyViewComponent, _currencySpriteType)

    void Initialize(CurrencyType currencyType, std::int64_t value) override;
    void Initialize(CurrencyType currencyType) { Initialize(currencyType, 0); }

private:
    CurrencySpriteType _currencySpriteType = CurrencySpriteType::Default;
};

// Makes its rectangle as large as the currency's category needs it.
class CurrencySizeView : public CurrencyViewComponent {
public:
    FIELDS(CurrencyViewComponent, _defaultSize, _categorySizeOverrides)

    void Initialize(CurrencyType currencyType, std::int64_t value) override;

private:
    struct Config {
        CurrencyCategoryType categoryType = CurrencyCategoryType::Basic;
        engine::Vector2 size;

        RECORD_FIELDS(categoryType, size)
    };

    engine::Vector2 _defaultSize;
    std::vector<Config> _categorySizeOverrides;
};

// These three give a button, a gradient and a frame the currency's colours.
//
// The button also knows from here whether a tap costs gold. If the template says that it isn't paid at once, it only
// leads on.
class ButtonCurrencyViewComponent : public CurrencyViewComponent {
public:
    FIELDS(CurrencyViewComponent, _largeButton, _paysAtOnce)

    void Initialize(CurrencyType currencyType, std::int64_t value) override;
    void SetAmount(std::int64_t value) override;

private:
    bool _largeButton = true;
    bool _paysAtOnce = true;
    bool _isDear = false;
};

class CurrencyBackgroundView : public CurrencyViewComponent {
public:
    void Initialize(CurrencyType currencyType, std::int64_t value) override;
};

class CurrencyViewFrameComponent : public CurrencyViewComponent {
public:
    void Initialize(CurrencyType currencyType, std::int64_t value) override;
};

ENUM(PluralHandling, AlwaysPlural, AlwaysSingular, BasedOnValue)

class CurrencyNameView : public CurrencyViewComponent {
public:
    FIELDS(CurrencyViewComponent, _pluralHandling)

    void Initialize(CurrencyType currencyType, std::int64_t value) override;
    void SetAmount(std::int64_t value) override;

private:
    PluralHandling _pluralHandling = PluralHandling::AlwaysPlural;
    std::shared_ptr<const CurrencyAssetSettings> _currencyAssetSettings;
};

// For how long a temporary crane stays; hidden for all other currencies.
class TemporaryCraneDurationViewComponent : public CurrencyViewComponent {
public:
    void Initialize(CurrencyType currencyType, std::int64_t value) override;
};

// A bit for each CurrencyCategoryType, in its order.
ENUM(CurrencyTypeVisibility, None = 0, Basic = 1, Crane = 2, LevelUp = 4, TreasureChest = 8, Event = 16, All = -1)
// "1" is left out everywhere, or only where it says nothing: on a single chest or crane.
ENUM(CurrencyValueVisibility, Always, GreaterThanOne, UnlessOneThing)

// Shows its object for some currencies and amounts only.
class VisibilityCurrencyViewComponent : public CurrencyViewComponent {
public:
    FIELDS(CurrencyViewComponent, _typeVisibility, _valueVisibility)

    void Initialize(CurrencyType currencyType, std::int64_t value) override;
    void SetAmount(std::int64_t value) override;

private:
    CurrencyTypeVisibility _typeVisibility = CurrencyTypeVisibility::All;
    CurrencyValueVisibility _valueVisibility = CurrencyValueVisibility::Always;
    CurrencyCategoryType _category = CurrencyCategoryType::Basic;
};

// A button with a price. Its object has the button and the currency view.
class CurrencyButton : public engine::Component {
public:
    void Initialize(const Currency& price, bool interactable = true);
};

// The same for a price that was another before; its object has ComparisonCurrencyViews.
class CurrencySaleButton : public engine::Component {
public:
    void Initialize(const Currency& price, const Currency& oldPrice, bool interactable = true);
};

} // namespace vtl
