/*
 * Shows one quest and carries out its button: leading to the task, offering a video or collecting
 * the reward. The item subscribes to its quest, and each event ends in a redraw of all or just the
 * progress. While the collect animation runs, _isCollecting holds redraws back; the routine makes
 * up for them at its end. Derived classes supply the progress display.
 */
#include "Views/Screens/Quests/QuestItemView.h"

#include "Engine/Interface/Newcomers.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/CollectVideoMultipliedRewardPopupRequest.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Frames/FrameStyles.h"
#include "Views/World/Plings/SpawnedParticles.h"

#include <algorithm>
#include <utility>

namespace vtl {

void QuestItemBaseView::Initialize(std::shared_ptr<Quest> quest, PopupManager& popups) {
    // Lets go of the quest shown before, so an item can be used again without staying subscribed
    // to the old one.
    QuestItemBaseView::Deinitialize();
    _quest = std::move(quest);
    _popups = &popups;
    _quest->StateChangedEvent.Subscribe(this, &QuestItemBaseView::OnQuestStateChanged);
    _quest->ProgressChangedEvent.Subscribe(this, &QuestItemBaseView::OnProgressChanged);
    _quest->RewardChangedEvent.Subscribe(this, &QuestItemBaseView::UpdateLook);
    _rewardSource->Initialize(*_quest);
    UpdateLook();
}

// May run repeatedly or before the first Initialize: each exchange leaves null behind, so nothing
// is unsubscribed twice.
void QuestItemBaseView::Deinitialize() {
    StopCollecting();
    if (const auto reward = std::exchange(_offeredReward, nullptr)) {
        reward->RewardMultipliedEvent.Unsubscribe(this, &QuestItemBaseView::UpdateLook);
    }
    if (const auto quest = std::exchange(_quest, nullptr)) {
        quest->StateChangedEvent.Unsubscribe(this, &QuestItemBaseView::OnQuestStateChanged);
        quest->ProgressChangedEvent.Unsubscribe(this, &QuestItemBaseView::OnProgressChanged);
        quest->RewardChangedEvent.Unsubscribe(this, &QuestItemBaseView::UpdateLook);
    }
    _rewardSource->Deinitialize();
}

void QuestItemBaseView::UpdateLook() {
    // A redraw skipped while collecting is not lost, as AnimateCollecting calls this again when it
    // ends.
    if (_isCollecting || !_quest) {
        return;
    }
    ApplyFrameStyle();
    _descriptionText->SetLocalizedString(_quest->GetDescription());
    UpdateProgress();
    _rewardView->Initialize(_quest->GetReward()->GetReward());
    _collectTweener->StopAndReset();
    UpdateButton();
}

void QuestItemBaseView::ApplyFrameStyle() {
    // Without a style for this state the item keeps the frame it had.
    const auto style = QuestFrameStyleAssetCollection::GetAsset(_quest->GetState());
    if (!style) {
        return;
    }
    _descriptionBackground->SetSprite(_isUpright ? style->topFrameSprite : style->leftFrameSprite);
    _rewardBackground->SetSprite(_isUpright ? style->bottomFrameSprite : style->rightFrameSprite);
    _iconGradient->ApplyStyle(style->iconGradient);
    _descriptionText->ApplyStyle(style->descriptionTextStyle);
    // Read back only after ApplyStyle, so that the alpha is changed on the new style's color and
    // not on the old one.
    engine::Color color = _descriptionText->GetColor();
    color.a = style->descriptionTextStyleAlpha;
    _descriptionText->SetColor(color);
    _rewardText->ApplyStyle(style->rewardTextStyle);
}

// Shows exactly one of three things: the mark when completed, the button when achieved or when the
// quest leads somewhere, and otherwise the text to keep playing.
void QuestItemBaseView::UpdateButton() {
    const bool isAchieved = _quest->GetState() == QuestState::Achieved;
    const bool isCompleted = _quest->GetState() == QuestState::Completed;
    _completedMark->SetActive(isCompleted);
    _button->GetObject().SetActive(isAchieved || (!isCompleted && LeadsSomewhere()));
    _keepPlayingText->SetActive(!isAchieved && !isCompleted && !LeadsSomewhere());
    _button->SetInteractable(true); // what was collected gives way to the next one
    // LeadsOn still tells what the button did before this redraw, so it has to be read before
    // SetLeadsOn. The case here is a button that changes from "Collect" to "Show me".
    if (_button->LeadsOn() && !isAchieved) {
        engine::Newcomers::Get().Add(_button->GetObject()); // "Show me" leads away from whoever taps "Collect" again
    }
    _button->SetLeadsOn(isAchieved);
    _button->SetInteractableStyle(isAchieved ? ButtonStyleType::RectangleSmall_Green
                                             : ButtonStyleType::RectangleSmall_White);
    _button->SetText(Localization::Key(isAchieved ? "rewards.collect" : "show_me"));
    isAchieved ? _achievedTweener->PlayIfStopped() : _achievedTweener->StopAndReset();
}

// Only the progress is redrawn, since description, reward and button do not depend on it.
void QuestItemBaseView::OnProgressChanged(std::int64_t, std::int64_t) {
    if (!_isCollecting && _quest) {
        UpdateProgress();
    }
}

engine::RectTransform& QuestItemBaseView::GetCollectButtonTutorialMask() const {
    return _button->GetRectTransform();
}

// An achieved quest is collected at once if its reward is already multiplied; otherwise the video
// is offered first. A completed quest ignores the tap.
void QuestItemBaseView::OnItemClicked() {
    if (_isCollecting || !_quest) {
        return;
    }
    if (_quest->GetState() == QuestState::InProgress) {
        _quest->ShowMe();
    } else if (_quest->GetState() == QuestState::Achieved) {
        // Collect gets its own pointer, because the events it sets off may deinitialize this item
        // and reset _quest.
        _quest->GetReward()->IsMultiplied() ? Collect(std::shared_ptr(_quest)) : OfferVideo();
    }
}

// The offer holds on to its quest: it is paid even if a new day has brought other quests meanwhile.
void QuestItemBaseView::OfferVideo() {
    // A dismissed offer can be followed by another one, so the earlier subscription is dropped
    // first.
    if (_offeredReward) {
        _offeredReward->RewardMultipliedEvent.Unsubscribe(this, &QuestItemBaseView::UpdateLook);
    }
    _offeredReward = _quest->GetReward();
    _offeredReward->RewardMultipliedEvent.Subscribe(this, &QuestItemBaseView::UpdateLook);
    // The callback captures the quest itself; _quest may be another one by the time it runs.
    _popups->RequestInActiveSequence(std::make_shared<CollectVideoMultipliedRewardPopupRequest>(
        _offeredReward, "quest", engine::Callback<>(this, [this, quest = _quest] { Collect(quest); }),
        PopupDismissableType::All));
}

void QuestItemBaseView::Collect(const std::shared_ptr<Quest>& quest) {
    // A quest that is no longer shown here, or whose item is hidden, is still collected, but
    // without animation and without the event that follows it. The routine is started before
    // quest->Collect(), so that _isCollecting can hold back the redraw for the new state.
    if (quest == _quest && GetObject().IsActiveInHierarchy()) {
        StartRoutine(AnimateCollecting());
    }
    quest->Collect();
    AudioManager::PlayClip(Clip::QuestComplete);
}

engine::Routine QuestItemBaseView::AnimateCollecting() {
    _isCollecting = true;
    _button->SetInteractable(false);
    SpawnCurrencyParticles(ParticleType::Currency_Burst, _rewardSource->GetObject())
        .Play(_rewardView->GetCurrencyType(), true);
    _collectTweener->PlayFromStart();
    co_yield engine::WaitWhile([this] { return _collectTweener->IsPlaying(); });
    // Cleared before UpdateLook, which would otherwise return at once.
    _isCollecting = false;
    // In the daily quests popup this sends off the star for the bonus.
    CollectAnimationFinishedEvent.Raise(_rewardSource->GetTransform().GetPosition());
    UpdateLook();
}

// A stopped routine never reaches the line that clears the flag, so it is cleared here. Otherwise
// the item would ignore taps and redraws from then on.
void QuestItemBaseView::StopCollecting() {
    StopAllRoutines();
    _isCollecting = false;
}

void QuestItemView::Initialize(std::shared_ptr<Quest> quest, PopupManager& popups) {
    // Comes before the base call, which moves the quest away.
    _questIcon->Initialize(quest->GetProperties());
    QuestItemBaseView::Initialize(std::move(quest), popups);
}

void QuestItemView::UpdateProgress() {
    const Quest& quest = GetQuest();
    const std::int64_t target = quest.GetTargetAmount();
    const bool isCompleted = quest.GetState() == QuestState::Completed;
    // With a target of 10, a progress of 12 shows as 10 and one of -1 as 0. A completed quest
    // shows 10 whatever its progress says.
    _progressBar->SetProgress(isCompleted ? target : std::max<std::int64_t>(0, std::min(quest.GetProgress(), target)),
                              target);

    const engine::Decimal multiplier = quest.GetXPMultiplier();
    // The badge needs both an XP reward and a multiplier above 1; at exactly 1 it is hidden.
    const bool isExtra = multiplier > 1 && quest.GetReward()->GetReward().IsMatchingName(CurrencyType::XP);
    isExtra ? _extraXpBadge->ShowMultiplier(multiplier, false) : _extraXpBadge->Hide();
}

} // namespace vtl
