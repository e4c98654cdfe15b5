#pragma once

#include "Engine/Interface/UIImage.h"
#include "Model/EventIslands/GoldPass/GoldPassEventIslandEvent.h"
#include "Views/UI/Flights/CurrencyAnimationSource.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/UI/Widgets/LockIconViews.h"
#include "Views/World/RewardImages/RewardImage.h"
#include "Views/World/RewardImages/RewardImageData.h"

#include <memory>
#include <vector>

namespace vtl {

// Each thing in a reward of a gold-pass event, and the first of them.
std::vector<RewardImageData> GetGPEIRewardImages(const Reward& reward);
RewardImageData GetGPEIRewardImage(const Reward& reward);

// A reward on a card: golden for the pass, and in the event's colours otherwise. Template: gold-pass/parts/frame.
class GPEIRewardFrameView : public engine::Component {
public:
    FIELDS(engine::Component, _backgroundImage, _goldPassFrameSprite, _shineRoot, _rewardImage, _texts, _lightTextStyle,
           _darkTextStyle)

    void Initialize(const RewardImageData& reward, const GoldPassEventIslandEventAssets& assets, bool isGoldPassFrame,
                    PopupManager& popups);

private:
    engine::Ref<engine::UIImage> _backgroundImage;
    std::shared_ptr<const engine::Sprite> _goldPassFrameSprite;
    engine::Ref<engine::SceneObject> _shineRoot;
    engine::Ref<RewardImage> _rewardImage;
    std::vector<engine::Ref<VTLText>> _texts;
    TextStyleType _lightTextStyle = TextStyleType::None, _darkTextStyle = TextStyleType::None;
};

// Such a card on the track, with its lock. It can be collected once the bar has been seen to reach it.
class GPEIRewardView : public engine::Component {
public:
    FIELDS(engine::Component, _frameView, _rewardSource, _lockIconView, _collectedTweener, _collectRoot)
    METHODS(engine::Component, OnCollectClicked)

    void Initialize(GoldPassEventIslandEvent& event, GPEIMilestone& milestone, GPEIMilestoneReward& reward,
                    PopupManager& popups);
    void UpdateContents();
    void UnlockGoldPass();

private:
    void OnCollectClicked();

    engine::Ref<GPEIRewardFrameView> _frameView;
    engine::Ref<CurrencyAnimationSource> _rewardSource;
    engine::Ref<AnimatedLockIconView> _lockIconView;
    engine::Ref<Tweener> _collectedTweener;
    engine::Ref<engine::SceneObject> _collectRoot;
    GPEIMilestone* _milestone = nullptr;
    GPEIMilestoneReward* _reward = nullptr;
    bool _isLocked = false;
};

} // namespace vtl
