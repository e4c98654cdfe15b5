/*
 * Declares the popup that leads through a chest's opening and the state it keeps between the
 * steps. The chest itself belongs to a renderer shared through the views; the popup holds a
 * reference to it and shows its picture. One Content value at a time decides which part is
 * visible, and the handlers below switch it as the chest reports its progress.
 */
#pragma once

#include "Engine/Interface/PointerEvents.h"
#include "Engine/Interface/UIImage.h"
#include "Model/Economy/Chests/TreasureChestPopupRequests.h"
#include "Views/Screens/Chests/TreasureChestPopupContentOverview.h"
#include "Views/Screens/Chests/TreasureChestPopupOpeningView.h"
#include "Views/Screens/Chests/TreasureChestRenderer.h"
#include "Views/UI/Effects/Gradients.h"
#include "Views/UI/Popups/Popup.h"

#include <memory>
#include <string>

namespace vtl {

// The opening of a chest: tap by tap, then each landmark by itself, then all at a glance. Only collecting ends it. A
// tap anywhere goes to the chest.
class TreasureChestPopup : public PopupFor<TreasureChestPopupRequest>, public engine::IPointerClickHandler {
public:
    static constexpr double SecondsPerLandmark = 3;

    FIELDS(PopupFor, _backgroundGradient, _treasureChestImage, _openingView, _landmarkBackground, _landmarkView,
           _landmarkImage, _landmarkButton, _contentOverview)
    METHODS(PopupFor, ShowRewards, OnCollectClicked)

    std::string GetAnalyticsScreenName() const override { return "treasure_chest"; }
    void OnPointerClick(engine::PointerEvent& event) override;

private:
    // None hides every part, as between OnPopupOpen and OnPopupOpened. Landmark and Overview also
    // remove the chest, so Opening can't follow them without a new one.
    enum class Content { None, Opening, Landmark, Overview };

    void OnInitialized() override;
    void OnPopupOpen(TreasureChestPopupRequest& request) override;
    void OnPopupOpened() override;
    void OnPopupFocusChanged() override;
    void OnPopupClose(bool instant) override;
    void OnPopupClosed() override;

    TreasureChestRenderer& GetRenderer() const { return GetViews().Get<TreasureChestRenderer>(); }
    void OnRenderTextureChanged(const TreasureChestRenderer::Picture& picture);
    void RemoveChest();
    void ToggleContent(Content content);
    void OnChestClosed(bool hasLandmark);
    // The landmarks belong to the chest, so the routine gets a copy of them.
    void OnLandmarksOpened(const BuildingRewards& landmarks) { StartRoutine(ShowLandmarks(landmarks)); }
    engine::Routine ShowLandmarks(BuildingRewards landmarks);
    void ShowRewards();
    void OnCollectClicked();

    engine::Ref<FrameGradient> _backgroundGradient;
    engine::Ref<engine::RawImage> _treasureChestImage;
    engine::Ref<TreasureChestView> _treasureChestView;
    engine::Ref<engine::SceneObject> _landmarkButton;
    engine::Ref<TreasureChestPopupOpeningView> _openingView;
    engine::Ref<Tweener> _landmarkBackground, _landmarkView;
    engine::Ref<RewardImage> _landmarkImage;
    engine::Ref<TreasureChestPopupContentOverview> _contentOverview;
    // The overworld's camera while this popup has it switched off, otherwise null.
    engine::Ref<engine::Camera> _hiddenCamera;
    std::shared_ptr<TreasureChestRewards> _rewards; // until they are collected
};

} // namespace vtl
