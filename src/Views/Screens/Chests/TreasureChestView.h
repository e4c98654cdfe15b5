#pragma once

#include "Definitions/Rewards/BuildingReward.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Views/Screens/Chests/TreasureChestAssetSettings.h"
#include "Views/UI/Audio/AudioTriggers.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/World/RewardImages/RewardItemData.h"

#include <limits>
#include <vector>

namespace vtl {

class RewardDistributorView;
class TreasureChestRewards;

// What flies out of a chest before the player sees it large. Template: chests/flying-reward.
class TreasureChestFlyingReward : public engine::Component {
public:
    FIELDS(engine::Component, _renderer)
    METHODS(engine::Component, OnFlyingFinished)

    void Initialize(const RewardItemData& data);

private:
    void OnFlyingFinished() { GetObject().Destroy(); }

    engine::Ref<engine::SpriteRenderer> _renderer;
};

// A chest that is tapped open, and then gives one thing for each tap. Its animator decides when: it hears "Tapped",
// "Close" and "HasLandmark", and calls back. Used once. Template: chests/chest.
class TreasureChestView : public engine::Component {
public:
    static constexpr double TapCooldown = 0.5; // seconds
    static constexpr int TapsToOpen = 3;       // the animator has a state for each

    FIELDS(engine::Component, _animator, _animationSfxTrigger, _chestLeaveTweener, _mouth, _tapParticles,
           _rewardFlyTemplate)
    METHODS(engine::Component, OnLidLifted, OnChestOpened, OnChestLandmarkOpened, OnChestClosed)

    void Initialize(const TreasureChestRewards& rewards, const RewardDistributorView& distributor,
                    Tweener& cameraTweener);
    void SetActive(bool isActive); // whether it takes taps and makes sounds
    void Tap(engine::Vector3 place);
    void Leave();

    // Of what comes out with a tap each: landmarks come all at once.
    int GetRewardCount() const { return int(_items.size()) + (_landmarkRewards.empty() ? 0 : 1); }
    int GetGivenCount() const { return int(_rewardIndex); }

    engine::Event<bool, bool> TreasureChestTappedEvent; // whether after the cooldown, and whether it was empty
    engine::Event<> LidLiftedEvent;                     // a little further, by each tap that the animator has answered
    engine::Event<> TreasureChestOpenedEvent;
    engine::Event<const RewardItemData&> TreasureChestRewardFlyStartEvent;
    engine::Event<bool> TreasureChestClosedEvent; // and whether landmarks are still to come
    engine::Event<const BuildingRewards&> TreasureChestLandmarkOpenedEvent;
    engine::Event<> TreasureChestLeftEvent;

private:
    void AddCurrencyItems(const Currency& currency, const RewardDistributorView& distributor);
    bool HasMore() const { return _rewardIndex < _items.size() + _landmarkRewards.size(); }
    void GiveNextReward();

    void OnLidLifted() { LidLiftedEvent.Raise(); }
    void OnChestOpened();
    void OnChestLandmarkOpened();
    void OnChestClosed(int landmark);
    void OnLeft(Tweener&) { TreasureChestLeftEvent.Raise(); }

    engine::Ref<engine::Animator> _animator;
    engine::Ref<AnimationSfxTrigger> _animationSfxTrigger;
    engine::Ref<Tweener> _chestLeaveTweener, _cameraTweener;
    engine::Ref<engine::SceneObject> _mouth, _tapParticles;
    engine::Ref<TreasureChestFlyingReward> _rewardFlyTemplate;

    std::vector<RewardItemData> _items; // buildings, then currencies
    BuildingRewards _landmarkRewards;   // come last, all at once
    std::size_t _rewardIndex = 0;
    double _tapTimeStamp = std::numeric_limits<double>::lowest();
    bool _chestOpened = false;
    bool _isActive = true;
    bool _isDone = false; // nothing is left to tap for
};

} // namespace vtl
