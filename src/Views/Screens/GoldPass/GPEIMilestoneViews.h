/*
 * Shows milestones as views in the track's ladder, with a common base for the bar and the paid
 * ways forward. The base runs the order of calls and the derived views supply the contents:
 * OnInitialized once per Initialize, then UpdateVisuals and MakeRoomForLastChance on each refresh.
 * The ordinary view has a reward for each of the two passes, and the end view shows one big prize
 * with its own collect and buy buttons.
 */
#pragma once

#include "Views/Screens/GoldPass/GPEIRewardViews.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Ladders/LadderSegment.h"
#include "Views/UI/Tweens/Tweener.h"

#include <memory>

namespace vtl {

// One milestone of the track: its piece of the bar, and the buttons with which the rest of the way is bought.
class GPEIMilestoneBaseView : public engine::Component {
public:
    FIELDS(engine::Component, _segment, _skipAheadButton, _lastChanceButton, _lastChanceBarTweener)
    METHODS(engine::Component, OnSkipClicked)

    void Initialize(GoldPassEventIslandEvent& event, GPEIMilestone& milestone, PopupManager& popups);
    void UpdateProgress();
    engine::Routine AnimateProgressRoutine(); // fills the bar with the points that weren't shown yet
    void ToggleLastChanceBar(bool active);
    virtual void UnlockGoldPass() {}

protected:
    // Called from Initialize once the pointers and the segment are set, so the getters below may
    // be used here but not earlier.
    virtual void OnInitialized() = 0;
    virtual void UpdateVisuals() = 0;
    // Each refresh calls it with false, even if no room was made, so an override must bear
    // repeated calls with the same value.
    virtual void MakeRoomForLastChance(bool isShown) {}

    GoldPassEventIslandEvent& GetEvent() const { return *_event; }
    GPEIRewardTrack& GetTrack() const { return _milestone->GetTrack(); }
    GPEIMilestone& GetMilestone() const { return *_milestone; }
    PopupManager& GetPopupManager() const { return *_popups; }

private:
    // A track that has never shown any progress counts as shown up to 0, so the bar starts empty.
    std::int64_t GetShownAmount() const { return GetTrack().GetLastShownProgressAmount().value_or(0); }
    void OnSkipClicked();

    engine::Ref<LadderSegment> _segment;
    engine::Ref<engine::SceneObject> _skipAheadButton;
    engine::Ref<CurrencyButton> _lastChanceButton;
    engine::Ref<Tweener> _lastChanceBarTweener;
    // These three are not owned and are null until Initialize. The getters dereference them
    // unchecked, and the event, milestone and popup manager must outlive their use here.
    GoldPassEventIslandEvent* _event = nullptr;
    GPEIMilestone* _milestone = nullptr;
    PopupManager* _popups = nullptr;
};

// An ordinary milestone, with a reward for the pass above all and one that is free. Unlocking the
// pass touches the gold one alone.
class GPEIMilestoneView : public GPEIMilestoneBaseView {
public:
    FIELDS(GPEIMilestoneBaseView, _goldReward, _freeReward)

    void UnlockGoldPass() override { _goldReward->UnlockGoldPass(); }
    engine::RectTransform& GetFreeRewardTutorialMask() const {
        return engine::RectTransform::GetOrAdd(_freeReward->GetObject());
    }

private:
    void OnInitialized() override;
    void UpdateVisuals() override;

    engine::Ref<GPEIRewardView> _goldReward, _freeReward;
};

// The grand prize: a last milestone that has a reward for the pass alone.
class GPEIEndMilestoneView : public GPEIMilestoneBaseView {
public:
    // A new serialized field must be added to the binding in the source file, since this class
    // doesn't use the FIELDS macro.
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(GPEIMilestoneBaseView, OnCollectClicked, OnBuyGoldPassClicked)

    static bool CanShow(GPEIMilestone& last);

private:
    void OnInitialized() override;
    void UpdateVisuals() override;
    void MakeRoomForLastChance(bool isShown) override;
    void OnCollectClicked();
    void OnBuyGoldPassClicked() { GetEvent().TryOpenGoldPassPopup(); }

    engine::Ref<engine::UIImage> _backgroundImage;
    std::shared_ptr<const engine::Sprite> _legendaryBuildingBackgroundSprite, _regularRewardBackgroundSprite;
    engine::Ref<RewardImage> _rewardImage;
    engine::Ref<CurrencyAnimationSource> _rewardSource;
    engine::Ref<engine::SceneObject> _buyGoldPassRoot, _goldPassBoughtText, _collectButton, _collectedRoot,
        _pointsToGoRoot;
    engine::Ref<VTLText> _buyGoldPassText, _buyGoldPassButtonText, _pointsToGoAmountText, _pointsToGoText;
    engine::Ref<engine::RectTransform> _way;
    // Bound like the other fields, so 120 is what holds when the binder supplies no other value.
    float _lastChanceSpacing = 120;
    float _extraWidth = 0; // that it has now
};

} // namespace vtl
