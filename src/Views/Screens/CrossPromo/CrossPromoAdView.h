#pragma once

#include "Engine/Scene/Component.h"
#include "Model/Services/CrossPromo/CrossPromoAd.h"

namespace engine {
class UIImage;
}

namespace vtl {

// The picture of another game, as an icon, a banner or in a popup; a tap leads to its page. Where it has badges, a game
// that is installed is dimmed.
class CrossPromoAdView : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(engine::Component, OnClicked)

    void Initialize(std::shared_ptr<promo::CrossPromoAd> ad, std::shared_ptr<const engine::Sprite> sprite);
    void Release();
    void AddViewWhenFullyVisible(const engine::RectTransform& viewport) const;

private:
    void OnClicked();

    engine::Ref<engine::UIImage> _image;
    engine::OptionalRef<engine::SceneObject> _installedBadge, _notInstalledBadge;
    std::shared_ptr<promo::CrossPromoAd> _crossPromoAd;
};

} // namespace vtl
