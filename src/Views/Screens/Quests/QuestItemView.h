/*
 * Declares the common base of the quest views and the usual view with icon and bar. The base owns
 * the subscriptions, the button and the collecting; derived classes fill in UpdateProgress and may
 * change when a new state is shown. An item holds one quest from Initialize to Deinitialize, and
 * can then be used for the next.
 */
#pragma once

#include "Engine/Interface/UIImage.h"
#include "Foundation/SceneObjects/SceneObjectPool.h"
#include "Model/Features/Quests/Quest.h"
#include "Views/Screens/Quests/QuestIconView.h"
#include "Views/UI/Bars/ProgressBar.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Effects/Gradients.h"
#include "Views/UI/Flights/CurrencyAnimationSource.h"
#include "Views/UI/Text/TextBadge.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tweens/Tweener.h"

#include <memory>

namespace vtl {

class PopupManager;

// A quest in a popup: what it asks, what it pays, and a button that leads there or collects. Templates begin with
// quests/parts/item.
class QuestItemBaseView : public engine::Component, public IObjectPoolElement {
public:
    FIELDS(engine::Component, _isUpright, _descriptionBackground, _rewardBackground, _iconGradient, _descriptionText,
           _rewardText, _rewardView, _rewardSource, _button, _completedMark, _keepPlayingText, _achievedTweener,
           _collectTweener)
    METHODS(engine::Component, OnItemClicked)

    virtual void Initialize(std::shared_ptr<Quest> quest, PopupManager& popups);
    void Deinitialize() override;

    // Raised only if the animation runs to its end, not when the item is disabled or deinitialized
    // before.
    engine::Event<engine::Vector3> CollectAnimationFinishedEvent; // with the place of the reward

    engine::RectTransform& GetMaskTransform() const {
        return engine::RectTransform::GetOrAdd(GetObject());
    } // for tutorials
    engine::RectTransform& GetCollectButtonTutorialMask() const;
    void OnItemClicked();

protected:
    // Dereferences _quest, so it may be called only between Initialize and Deinitialize.
    const Quest& GetQuest() const { return *_quest; }
    void UpdateLook(); // not while the reward is being collected
    // Called by each full redraw and by each change of progress outside collecting, always with a
    // quest set.
    virtual void UpdateProgress() = 0;
    // Decides between the "Show me" button and the text to keep playing while a quest is in
    // progress.
    virtual bool LeadsSomewhere() const { return bool(_quest->GetQuestActions()); }
    // Override this to put off the redraw, as the bonus does until its stars have landed.
    virtual void OnStateChanged(QuestState before, QuestState now) { UpdateLook(); }
    // Resets _isCollecting as well, so an item hidden in the middle of collecting works when it is
    // shown again.
    void OnDisabled() override { StopCollecting(); }

private:
    void ApplyFrameStyle();
    void UpdateButton();
    // The event is bound to this fixed method, and the virtual one decides what happens.
    void OnQuestStateChanged(QuestState before, QuestState now) { OnStateChanged(before, now); }
    void OnProgressChanged(std::int64_t, std::int64_t);
    void OfferVideo();
    void Collect(const std::shared_ptr<Quest>& quest);
    engine::Routine AnimateCollecting();
    void StopCollecting();

    bool _isUpright = false; // the reward lies below the description, not beside it
    engine::Ref<engine::UIImage> _descriptionBackground, _rewardBackground;
    engine::Ref<FrameGradient> _iconGradient;
    engine::Ref<VTLText> _descriptionText, _rewardText;
    engine::Ref<CurrencyView> _rewardView;
    engine::Ref<CurrencyAnimationSource> _rewardSource;
    engine::Ref<VTLButton> _button;
    engine::Ref<engine::SceneObject> _completedMark, _keepPlayingText;
    engine::Ref<Tweener> _achievedTweener, _collectTweener;

    // Null while the item shows nothing.
    std::shared_ptr<Quest> _quest;
    // The reward last offered with a video, kept so that its event can be unsubscribed. It stays
    // set until the next offer or Deinitialize.
    QuestTarget::Reward _offeredReward;
    // Not owned. Set by each Initialize, and used to request the video offer.
    PopupManager* _popups = nullptr;
    // True while AnimateCollecting runs; blocks taps and redraws.
    bool _isCollecting = false;
};

// With an icon and a bar: quests/card and quests/row.
class QuestItemView : public QuestItemBaseView {
public:
    FIELDS(QuestItemBaseView, _questIcon, _progressBar, _extraXpBadge)

    void Initialize(std::shared_ptr<Quest> quest, PopupManager& popups) override;

private:
    // Keeps the bar between 0 and the target, and shows the badge for extra XP.
    void UpdateProgress() override;

    engine::Ref<QuestIconView> _questIcon;
    engine::Ref<ProgressBarWithText> _progressBar;
    engine::Ref<TextBadge> _extraXpBadge;
};

} // namespace vtl
