#pragma once

#include "Engine/Scene/Component.h"
#include "Views/UI/Text/NumberViews.h"

namespace vtl {

// How many things wait behind a button.
class BadgeView : public engine::Component {
public:
    FIELDS(engine::Component, _text, _number)

    void SetAmount(int amount) { SetAmount(amount > 0, amount); }
    void SetAmount(bool active, int amount);

private:
    engine::Ref<VTLText> _text;
    engine::Ref<NumberTextView> _number; // of the text
};

} // namespace vtl
