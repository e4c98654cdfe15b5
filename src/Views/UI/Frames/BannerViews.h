#pragma once

#include "Engine/Interface/UIImage.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

ENUM(EdgeBannerTextType, None, New, Sale)

// A flag on the corner of a card.
class EdgeBannerView : public engine::Component {
public:
    FIELDS(engine::Component, _bannerImage, _bannerText)

    void Initialize(EdgeBannerStyleType style, EdgeBannerTextType type); // hidden for None
    void Initialize(EdgeBannerStyleType style, LocalizedString text);

private:
    engine::Ref<engine::UIImage> _bannerImage;
    engine::Ref<VTLText> _bannerText;
};

// A ribbon above an offer.
class HeaderBannerView : public engine::Component {
public:
    FIELDS(engine::Component, _bannerRoot, _bannerText)

    void Initialize(IapBannerType type); // hidden for None
    void Initialize(bool show, LocalizedString text);

private:
    engine::Ref<engine::SceneObject> _bannerRoot;
    engine::Ref<VTLText> _bannerText;
};

} // namespace vtl
