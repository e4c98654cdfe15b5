#pragma once

#include "Definitions/Rewards/BuildingReward.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/PointerEvents.h"
#include "Engine/Interface/UIImage.h"
#include "Views/Screens/Chests/TreasureChestAssetSettings.h"
#include "Views/UI/Audio/AudioTriggers.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/World/RewardImages/RewardItemData.h"

#include <limits>
#include <vector>

namespace vtl {

class RewardDistributorView;
class TreasureChestRewards;

// A chest that is tapped open, and then gives one thing for each tap. Its animator decides when: it hears "Tapped",
// "Close" and "HasLandmark", and calls back. Used once. Template: chests/chest.
class TreasureChestView : public engine::Component, public engine::IPointerClickHandler {
public:
    static constexpr double TapCooldown = 0.5; // seconds

    FIELDS(engine::Component, _animator, _animationSfxTrigger, _chestLeaveTweener, _body, _lid, _mouth, _tapParticles)
    METHODS(engine::Component, SetLid, OnChestOpened, OnChestLandmarkOpened, OnChestClosed)

    void Initialize(const TreasureChestRewards& rewards, const RewardDistributorView& distributor);
    void SetActive(bool isActive); // whether it takes taps and makes sounds
    void Leave();

    engine::Event<bool, bool> TreasureChestTappedEvent; // whether after the cooldown, and whether it was empty
    engine::Event<> TreasureChestOpenedEvent;
    engine::Event<const RewardItemData&> TreasureChestRewardFlyStartEvent;
    engine::Event<bool> TreasureChestClosedEvent; // and whether landmarks are still to come
    engine::Event<const BuildingRewards&> TreasureChestLandmarkOpenedEvent;
    engine::Event<> TreasureChestLeftEvent;

    void OnPointerClick(engine::PointerEvent& event) override;

private:
    void AddCurrencyItems(const Currency& currency, const RewardDistributorView& distributor);
    bool HasMore() const { return _rewardIndex < _items.size() + _landmarkRewards.size(); }
    void GiveNextReward();

    void SetLid(float opening); // from 0 to 1
    void OnChestOpened();
    void OnChestLandmarkOpened();
    void OnChestClosed(int landmark);
    void OnLeft(Tweener&) { TreasureChestLeftEvent.Raise(); }

    engine::Ref<engine::Animator> _animator;
    engine::Ref<AnimationSfxTrigger> _animationSfxTrigger;
    engine::Ref<Tweener> _chestLeaveTweener;
    engine::Ref<engine::UIImage> _body, _lid;
    engine::Ref<engine::SceneObject> _mouth, _tapParticles;

    SpriteFrames _lidFrames;
    std::vector<RewardItemData> _items; // buildings, then currencies
    BuildingRewards _landmarkRewards;   // come last, all at once
    std::size_t _rewardIndex = 0;
    double _tapTimeStamp = std::numeric_limits<double>::lowest();
    bool _chestOpened = false;
    bool _isActive = true;
    bool _isDone = false; // nothing is left to tap for
};

} // namespace vtl
