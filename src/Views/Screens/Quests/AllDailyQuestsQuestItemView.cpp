/*
 * Shows the daily bonus as a row of stars that fill when flying stars land, not when the quest
 * counts them. Two counters start at the quest's progress: GetNextTarget moves one on at take-off,
 * and OnFlyingQuestObjectCompleted the other at landing. The full redraw waits until the landed
 * stars have caught up with the quest.
 */
#include "Views/Screens/Quests/AllDailyQuestsQuestItemView.h"

#include "Engine/Scene/SceneObject.h"
#include "Views/UI/Audio/AudioManager.h"

#include <algorithm>
#include <utility>

namespace vtl {

void QuestItemStar::Initialize(bool isFilled) {
    _fillTweener->StopAndReset(true);
    _filledRoot->SetActive(isFilled);
    _fillEffect->SetActive(false);
}

void QuestItemStar::UpdateLook(bool isFilled) {
    // Asked before SetActive below, so that jump, effect and sound come only when a pale star
    // turns filled.
    const bool fills = isFilled && !_filledRoot->IsActive();
    _filledRoot->SetActive(isFilled);
    if (fills) {
        _fillTweener->PlayFromStart();
        _fillEffect->SetActive(true);
        AudioManager::PlayClip(Clip::CollectCoinsCash);
    }
}

void AllDailyQuestsQuestItemView::OnCreated() {
    _stars.back()->GetFillTweener().FinishedPlayingEvent.Subscribe(this,
                                                                   &AllDailyQuestsQuestItemView::OnLastStarFilled);
}

void AllDailyQuestsQuestItemView::Initialize(std::shared_ptr<Quest> quest, PopupManager& popups) {
    // Set before the base class redraws. Stars filled here count as filled already, so opening
    // plays no sound.
    _aimedAt = _showingProgress = quest->GetProgress();
    for (std::int64_t index = 0; const auto& star : _stars) {
        star->Initialize(index++ < _showingProgress);
    }
    QuestItemBaseView::Initialize(std::move(quest), popups);
}

QuestItemStar& AllDailyQuestsQuestItemView::GetNextTarget() {
    // With 5 stars and a progress of 2 this gives index 2, then 3, and stays at 4 from there on.
    return *_stars[std::size_t(std::clamp<std::int64_t>(_aimedAt++, 0, std::ssize(_stars) - 1))];
}

void AllDailyQuestsQuestItemView::OnFlyingQuestObjectCompleted() {
    ++_showingProgress;
    UpdateProgress();
    // If the last star has just begun to fill, OnLastStarFilled does the redraw instead.
    if (_showingProgress == GetQuest().GetProgress() && !_stars.back()->GetFillTweener().IsPlaying()) {
        UpdateLook();
    }
}

void AllDailyQuestsQuestItemView::UpdateProgress() {
    for (std::int64_t index = 0; const auto& star : _stars) {
        star->UpdateLook(index++ < _showingProgress);
    }
    for (std::int64_t index = 0; const auto& star : _questIconStars) {
        star->SetActive(index++ < _showingProgress);
    }
}

void AllDailyQuestsQuestItemView::OnStateChanged(QuestState before, QuestState now) {
    // Stars may still be in the air when the bonus becomes achieved, so that one change is left to
    // the landing.
    if (before != QuestState::InProgress || now != QuestState::Achieved) {
        UpdateLook();
    }
}

} // namespace vtl
