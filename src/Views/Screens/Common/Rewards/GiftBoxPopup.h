/*
 * Presents a gift as a separate opening step before its rewards are seen. The request arrives in
 * OnPopupOpen, the tap in OnOpenClicked, and paying is left to the RewardPopup base, so what is
 * declared here deals with showing the gift. The reward images come from a pool that lives as long
 * as the popup does.
 */
#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Foundation/SceneObjects/SceneObjectPool.h"
#include "Model/Core/Rewards/GiftBoxPopupRequest.h"
#include "Views/Screens/Common/Rewards/RewardPopup.h"
#include "Views/World/RewardImages/RewardImage.h"

#include <optional>

namespace vtl {

// The box drops in, and a tap lets its content out.
class GiftBoxPopup : public RewardPopup<GiftBoxPopupRequest> {
public:
    FIELDS(RewardPopup, _openingAnimator, _openButton, _rewards, _collectButtons, _confettiParent, _rewardTemplate)
    METHODS(RewardPopup, OnOpenClicked)

    void OnOpenClicked();
    std::string GetAnalyticsScreenName() const override { return "gift_box"; }

protected:
    // The pool needs the template reference and the popup's own object, so it is made here and
    // stays an empty optional until then.
    void OnInitialized() override { _rewardImages.emplace(*_rewardTemplate, GetObject()); }
    void OnPopupOpen(GiftBoxPopupRequest& request) override;
    void OnPopupClosed() override;

private:
    engine::Routine Celebrate();

    engine::Ref<engine::Animator> _openingAnimator;
    engine::Ref<engine::SceneObject> _openButton, _collectButtons, _confettiParent;
    engine::Ref<engine::CanvasGroup> _rewards; // shown by the animation
    engine::Ref<RewardImage> _rewardTemplate;
    std::optional<SceneObjectPool<RewardImage>> _rewardImages;
};

} // namespace vtl
