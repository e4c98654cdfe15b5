/*
 * Fills corner flags and ribbons. In both views the overload that takes an enum chooses the words
 * and decides on visibility, then passes the text to the other overload, which writes it into the
 * components.
 */
#include "Views/UI/Frames/BannerViews.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Views/UI/Frames/FrameStyles.h"

namespace vtl {

void EdgeBannerView::Initialize(EdgeBannerStyleType style, EdgeBannerTextType type) {
    // For None the old text and style stay in place, merely hidden.
    GetObject().SetActive(type != EdgeBannerTextType::None);
    if (type != EdgeBannerTextType::None) {
        Initialize(style, type == EdgeBannerTextType::New ? Localization::Key("badge.new") : Localization::Key("sale"));
    }
}

// Leaves visibility alone, so a flag hidden by None stays hidden if only this overload is called.
void EdgeBannerView::Initialize(EdgeBannerStyleType style, LocalizedString text) {
    _bannerText->SetLocalizedString(std::move(text));
    // An unknown style still gets the new text, but keeps the former image and text style.
    if (const auto settings = EdgeBannerStyleAssetCollection::GetStyle(style)) {
        _bannerImage->SetSprite(settings->bannerImage);
        _bannerText->ApplyStyle(settings->textStyle);
    }
}

void HeaderBannerView::Initialize(IapBannerType type) {
    switch (type) {
    case IapBannerType::BestValue:
        return Initialize(true, Localization::Key("iap.best_value"));
    case IapBannerType::PopularChoice:
        return Initialize(true, Localization::Key("iap.popular_choice"));
    case IapBannerType::GreatValue:
        return Initialize(true, Localization::Key("iap.great_value"));
    case IapBannerType::None:
        break;
    }
    Initialize(false, {});
}

void HeaderBannerView::Initialize(bool show, LocalizedString text) {
    _bannerRoot->SetActive(show);
    _bannerText->SetLocalizedString(std::move(text));
}

} // namespace vtl
