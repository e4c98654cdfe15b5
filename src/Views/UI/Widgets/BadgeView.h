#pragma once

#include "Engine/Scene/Component.h"
#include "Views/UI/Text/NumberViews.h"

namespace vtl {

// How many things wait behind a button.
class BadgeView : public engine::Component {
public:
    FIELDS(engine::Component, _text)

    void SetAmount(int amount) { SetAmount(amount > 0, amount); }
    void SetAmount(bool active, int amount);

private:
    engine::Ref<NumberTextView> _text;
};

} // namespace vtl
