#pragma once

#include "Views/World/HUD/HUDButton.h"

#include <memory>

namespace vtl {

class HUDVideoButtonManager;
class HUDVideoButtonOffer;

// Shows the gift that a video brings, while there is one and a video is ready.
class HUDVideoButtonView : public HUDButton {
public:
    FIELDS(HUDButton, _videoIcon, _noAdsIcon)

    void OnClicked() override;

private:
    void OnInitialized() override;
    void OnDestroyed() override;
    void OnOfferChanged(const std::shared_ptr<HUDVideoButtonOffer>& offer);
    void OnVisibilityChanged(bool isVisible);

    engine::Ref<engine::SceneObject> _videoIcon, _noAdsIcon;
    std::shared_ptr<HUDVideoButtonOffer> _currentOffer;
    engine::Ref<HUDVideoButtonManager> _hudVideoButtonManager;
};

} // namespace vtl
