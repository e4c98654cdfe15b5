#pragma once

#include "Model/Services/Downloads/AssetPacksManager.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/World/HUD/HUDButton.h"

namespace engine {
class UIImage;
}

namespace vtl {

class AnimatedToggle;
class PopupHeader;
class ProgressBarWithText;
class VTLText;

// Follows the download of a pack, offers another try if that fails, and closes when the pack is there or
// the player prefers to wait for Wi-Fi.
class AssetPackDownloadPopup : public PopupFor<AssetPackDownloadPopupRequest> {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(PopupFor, OnRetryClicked, OnDontShowMessageClicked)

    std::string GetAnalyticsScreenName() const override { return "asset_pack_downloading"; }

protected:
    void OnPopupOpen(AssetPackDownloadPopupRequest& request) override;
    void OnPopupClose(bool instant) override;

private:
    engine::Routine ProgressRoutine();
    void ShowProgress();
    void UpdateVisuals();
    void OnRetryClicked();
    void OnDontShowMessageClicked();

    engine::Ref<PopupHeader> _header;
    engine::Ref<VTLText> _bottomText;
    engine::Ref<ProgressBarWithText> _progressBar;
    engine::Ref<AnimatedToggle> _toggle;
    engine::Ref<engine::SceneObject> _regularIcon, _regularRoot; // until it fails
    engine::Ref<engine::SceneObject> _errorIcon, _retryButton;
};

// There while an island makes do with its coarse picture.
class AssetPackDownloadHUDButton : public HUDButton {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    void OnClicked() override;

private:
    void OnInitialized() override;
    void OnUpdate() override;
    void Refresh();

    engine::Ref<engine::UIImage> _fill;
    engine::Ref<IAssetPackLoader> _loader;
};

} // namespace vtl
