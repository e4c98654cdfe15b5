/*
 * Shows one step of the reward track and keeps just enough state to tell a fresh unlock from an
 * old one. Its owner calls Initialize, then UpdateProgress or the animation routine when the
 * amounts change. The arrow handlers go through ChooseReward and end in the same redraw. Amounts
 * are read anew from the track each time and not stored here.
 */
#pragma once

#include "Engine/Scene/Component.h"
#include "Engine/Scene/Routine.h"
#include "Foundation/Styles/StyleTypes.h"

#include <cstdint>

namespace engine {
class UIImage;
}

namespace vtl {

class AnimatedLockIconView;
class CurrencyButton;
class CurrencyIconView;
class LadderSegment;
class M2MEventIslandEvent;
class M2MMilestone;
class M2MRewardTrack;
class PopupManager;
class RewardImage;
class SwappingContent;
class VTLText;

// One milestone with its piece of the bar. It counts as reached only once the bar has got there: until then it shows
// its most tempting rewards in turn, and afterwards the one that the player chooses.
class M2MMilestoneView : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(engine::Component, OnPreviousRewardClicked, OnNextRewardClicked, OnLastChanceClicked)

    void Initialize(M2MEventIslandEvent& event, M2MMilestone& milestone, PopupManager& popups);
    void UpdateProgress();
    engine::Routine AnimateProgressRoutine();

    // Can be false for a milestone whose amount is already earned but not yet shown. The track
    // view uses this to find the steps that its walk still has to visit.
    bool IsReachedVisually() const;
    LadderSegment& GetSegment() const { return *_segment; }

private:
    M2MRewardTrack& GetTrack() const;
    std::int64_t GetShownAmount() const;

    void UpdateContents();
    void UpdateFooter(bool isReached);
    void ShowRandomReward();
    void ShowReward(int index);
    // The offset counts from the reward on screen, and nothing happens before the milestone is
    // reached.
    void ChooseReward(int offset);
    void OnPreviousRewardClicked() { ChooseReward(-1); }
    void OnNextRewardClicked() { ChooseReward(1); }
    void OnLastChanceClicked();

    engine::Ref<LadderSegment> _segment;
    engine::Ref<VTLText> _headerText, _progressText, _rewardIndexText;
    engine::Ref<SwappingContent> _swappingContent;
    engine::Ref<RewardImage> _rewardImage;
    engine::Ref<AnimatedLockIconView> _lock;
    engine::Ref<engine::UIImage> _ownedImage;
    engine::Ref<engine::SceneObject> _progressRoot, _unlockedRoot, _rays;
    engine::Ref<CurrencyIconView> _progressIcon;
    engine::Ref<CurrencyButton> _lastChanceButton;
    TextStyleType _unlockedRewardTextStyle = TextStyleType::None, _lockedRewardTextStyle = TextStyleType::None;

    // Borrowed from the caller of Initialize and not owned, so all three have to outlive this
    // view.
    M2MEventIslandEvent* _event = nullptr;
    M2MMilestone* _milestone = nullptr;
    PopupManager* _popups = nullptr;
    // -1 matches no reward, so the first random pick has the full list to draw from.
    int _shownRewardIndex = -1;
    // The state at the last redraw; the unlock plays when this turns from false to true.
    bool _wasReached = false;
};

} // namespace vtl
