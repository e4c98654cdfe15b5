/*
 * Declares the popup that lists the contents of a reward. The request given at opening supplies
 * the text, the list and the background, while closing and paying are inherited from RewardPopup.
 */
#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/UIImage.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Views/Screens/Common/Rewards/RewardPopup.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"
#include "Views/UI/Sharing/NativeSharingView.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/World/RewardImages/RewardImageData.h"

namespace vtl {

class ReceiveRewardPopup : public RewardPopup<ReceiveRewardPopupRequest> {
public:
    FIELDS(RewardPopup, _animator, _backgroundImage, _bodyText, _rewardList, _share)

    std::string GetAnalyticsScreenName() const override { return "receive_currencies"; }

protected:
    void OnPopupOpen(ReceiveRewardPopupRequest& request) override;
    void OnPopupOpened() override;
    void OnPopupClosed() override;

private:
    // Goes by the player's present state, such as the roads unlocked so far, so it has to run
    // before the reward is collected.
    std::vector<RewardImageData> ListRewards(const ReceiveRewardPopupRequest& request) const;

    engine::Ref<engine::Animator> _animator;
    // Its object is switched off if there is no such event or its assets aren't loaded.
    engine::Ref<engine::UIImage> _backgroundImage; // of the event that gives the reward
    engine::Ref<VTLText> _bodyText;
    engine::Ref<RecyclerScrollRect> _rewardList;
    engine::Ref<NativeSharingButton> _share;
};

} // namespace vtl
