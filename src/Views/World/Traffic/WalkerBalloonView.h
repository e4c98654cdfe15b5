#pragma once

#include "Engine/Interface/UIImage.h"
#include "Views/UI/Flights/CurrencyAnimationSource.h"
#include "Views/World/Overlays/GridTileIcon.h"

namespace vtl {

class WalkerBalloon;

// The gift or the hint above a walker. A tap collects it.
class WalkerBalloonView : public ButtonGridTileIcon {
public:
    FIELDS(ButtonGridTileIcon, _picture, _currencyAnimationSource)

    void Initialize(WalkerBalloon& balloon); // whose time runs from now on

private:
    void OnExpired(WalkerBalloon&) { ButtonGridTileIcon::Initialize({}); }

    engine::Ref<engine::UIImage> _picture;
    engine::Ref<CurrencyAnimationSource> _currencyAnimationSource;
};

} // namespace vtl
