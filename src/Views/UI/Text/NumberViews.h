#pragma once

#include "Foundation/Localizations/Localization.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

// A count with room for only so many digits: "9+".
class NumberTextView : public engine::Component {
public:
    FIELDS(engine::Component, _text, _maxDigits)

    void Initialize(int amount);

private:
    engine::Ref<VTLText> _text;
    int _maxDigits = 1; // at most 9
};

// "x3" beside a building; nothing beside a single one.
class BuildingAmountText : public engine::Component {
public:
    FIELDS(engine::Component, _text, _numberFormatting)

    void TryShow(int amount);

private:
    engine::Ref<VTLText> _text;
    NumberFormatting _numberFormatting = NumberFormatting::TimesX;
};

} // namespace vtl
