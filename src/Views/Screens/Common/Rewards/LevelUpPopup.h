#pragma once

#include "Engine/Animation/Animator.h"
#include "Model/Core/XPLevel/LevelUpPopupRequest.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/World/RewardImages/RewardImage.h"

#include <vector>

namespace vtl {

// A card of what a level brings.
class LevelUpPopupRewardView : public engine::Component, public IObjectPoolElement {
public:
    struct RewardElement {
        RewardImageData rewardImageData;
        bool isNew = false;
    };

    FIELDS(engine::Component, _rewardImage, _newBadge)

    void Initialize(const RewardElement& element, PopupManager& popups);
    void Deinitialize() override { _rewardImage->Deinitialize(); }

private:
    engine::Ref<RewardImage> _rewardImage;
    engine::Ref<engine::SceneObject> _newBadge;
};

// Stays until the level is paid, which may wait for the answer to a video offer.
class LevelUpPopup : public PopupFor<LevelUpPopupRequest> {
public:
    FIELDS(PopupFor, _animator, _levelText, _rewardList)

    std::string GetAnalyticsScreenName() const override { return "level_up"; }

protected:
    void OnPopupOpen(LevelUpPopupRequest& request) override;
    void OnPopupOpened() override { _animator->SetSpeed(1); }
    bool CanCloseManually() const override { return PopupFor::CanCloseManually() && IsInFocus(); }
    void OnHandleCloseClicked() override;
    void OnPopupClosed() override;

private:
    using RewardElement = LevelUpPopupRewardView::RewardElement;

    std::vector<RewardElement> ListRewards(const XPLevelProperties& level) const;

    engine::Ref<engine::Animator> _animator;
    engine::Ref<VTLText> _levelText;
    engine::Ref<RecyclerScrollRect> _rewardList;
};

} // namespace vtl
