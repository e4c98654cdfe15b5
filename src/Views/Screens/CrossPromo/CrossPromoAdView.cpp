/*
 * Shows an ad's picture and passes views and taps on to the ad it holds. Initialize must come
 * before AddViewWhenFullyVisible, which uses the ad without a check; OnClicked does check, so a
 * tap after Release does nothing.
 */
#include "Views/Screens/CrossPromo/CrossPromoAdView.h"

#include "Engine/Interface/RectTransform.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/SceneObject.h"
#include "Model/Services/CrossPromo/CrossPromoRules.h"

#include <utility>

namespace vtl {

void CrossPromoAdView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _image, _installedBadge, _notInstalledBadge);
}

void CrossPromoAdView::Initialize(std::shared_ptr<promo::CrossPromoAd> ad,
                                  std::shared_ptr<const engine::Sprite> sprite) {
    _crossPromoAd = std::move(ad);
    _image->SetSprite(std::move(sprite));
    // The badges are optional and count only as a pair; without both, the picture's colour is left
    // alone even for an installed game.
    if (_installedBadge && _notInstalledBadge) {
        const bool isInstalled = _crossPromoAd->GetAd().game.IsInstalled();
        _image->SetColor(isInstalled ? engine::Color{0.5f, 0.5f, 0.5f, 1} : engine::Color::White);
        _installedBadge->SetActive(isInstalled);
        _notInstalledBadge->SetActive(!isInstalled);
    }
}

void CrossPromoAdView::Release() {
    _crossPromoAd = nullptr;
    _image->SetSprite(nullptr);
}

void CrossPromoAdView::AddViewWhenFullyVisible(const engine::RectTransform& viewport) const {
    _crossPromoAd->AddViewIfFullyVisible(_image->GetRectTransform(), viewport);
}

void CrossPromoAdView::OnClicked() {
    if (_crossPromoAd) {
        _crossPromoAd->Click();
    }
}

} // namespace vtl
