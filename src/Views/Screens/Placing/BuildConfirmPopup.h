/*
 * Declares the popup shown while a building is placed, as one class tied to a
 * BuildConfirmPopupRequest. The open and close hooks frame its life, the button handlers act in
 * between, and the start and stop callbacks receive the building preview as a shared pointer. The
 * builder is reached through one reference, which is separate from the interface parts.
 */
#pragma once

#include "Model/World/Placement/BuildingBuilder.h"
#include "Views/Screens/Placing/BuildConfirmCameraController.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tweens/Tweener.h"

#include <string>

namespace vtl {

// The bar below a building that is being placed. It starts the builder, and ends with it.
class BuildConfirmPopup : public PopupFor<BuildConfirmPopupRequest> {
public:
    // Interface parts are listed here by member name, so renaming one means changing this list
    // too. _builder is not in it, because it belongs to a single run and not to the layout.
    FIELDS(PopupFor, _cameraController, _buildingName, _buildCount, _infoRoot, _timedRoot, _duration, _instantRoot,
           _price, _obstacle, _refusalTweener, _defaultCloseIcon, _warehouseCloseIcon, _flipButton, _warehouseButton,
           _confirmButton)
    METHODS(PopupFor, OnConfirmClicked, OnFlipClicked, OnMoveToWarehouseClicked)

    void OnConfirmClicked();
    void OnFlipClicked();
    void OnMoveToWarehouseClicked();

    void OverrideCashBuildTime(double seconds); // for tutorials; an instant building stays one
    // Works on the confirm button's own object, so _confirmButton must be set before this is
    // called.
    engine::RectTransform& GetConfirmButtonTutorialMask() const {
        return engine::RectTransform::GetOrAdd(_confirmButton->GetObject());
    }
    bool CanConfirm() const; // the building stands well where it is
    std::string GetAnalyticsScreenName() const override { return "build_confirm"; }
    bool LetsCameraMove() const override { return true; }

protected:
    void OnPopupOpen(BuildConfirmPopupRequest& request) override;
    void OnPopupClosed() override;

private:
    void StartBuilder(const BuildConfirmPopupRequest& request);
    void UpdateInfo(const BuildingBuilderRequest& request);
    void UpdateAmountRemaining();
    void UpdateObstacle();
    void FollowPreview(BuildingPreview& preview);
    void OnStartBuilding(const std::shared_ptr<BuildingPreview>& preview, bool);
    void OnStopBuilding(const std::shared_ptr<BuildingPreview>&, bool);
    // Hands the reference back by value, so a caller can go on using the builder whatever happens
    // to the member.
    engine::Ref<BuildingBuilder> LeaveBuilder();

    engine::Ref<BuildConfirmCameraController> _cameraController;
    engine::Ref<VTLText> _buildingName, _buildCount, _duration, _obstacle;
    engine::Ref<Tweener> _refusalTweener;
    engine::Ref<engine::SceneObject> _infoRoot, _timedRoot, _instantRoot, _defaultCloseIcon, _warehouseCloseIcon;
    engine::Ref<CurrencyView> _price;
    engine::Ref<VTLButton> _flipButton, _warehouseButton, _confirmButton;

    engine::Ref<BuildingBuilder> _builder; // while it runs for this popup
};

} // namespace vtl
