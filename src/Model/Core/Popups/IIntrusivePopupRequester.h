#pragma once

#include "Engine/Base/Event.h"

namespace vtl {

// A feature with a popup that nobody asked for. It gets its turn when the screen is free.
class IIntrusivePopupRequester {
public:
    virtual ~IIntrusivePopupRequester() = default;

    engine::Event<> QualifiedForRatingChangedEvent; // it may have one now

    virtual bool TryRequestPopup() = 0; // whether it requested one
};

} // namespace vtl
