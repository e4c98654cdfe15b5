#pragma once

#include "Engine/Scene/Component.h"
#include "Model/Core/Time/FPSLimiter.h"

namespace vtl {

// Asks for smooth motion as long as its object is shown: for popups that scroll or play an animation.
class UnlimitedFPSRequest : public engine::Component {
public:
    FIELDS(engine::Component, _source)

private:
    void OnEnabled() override { FPSLimiter::PushUnlimitedFPSRequest(_source); }
    void OnDisabled() override { FPSLimiter::PopUnlimitedFPSRequest(_source); }

    FPSLimitRequestSource _source = FPSLimitRequestSource::BasePopup;
};

} // namespace vtl
