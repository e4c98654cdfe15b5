/*
 * Shows the weekly event with its time left, prize, score and challenge slots. OnPopupOpen fills
 * the parts and subscribes to the event, and OnPopupClosed undoes both, so that the popup can be
 * opened again. The score bar starts where the player last saw it and catches up with the real
 * score. When the score tweener has finished, the popup may close itself.
 */
#include "Views/Screens/WeeklyChallenges/WeeklyChallengesEventPopup.h"

#include "Definitions/Rewards/BuildingReward.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Economy/Chests/TreasureChestPopupRequests.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"

namespace vtl {

void WeeklyChallengesEventPopup::OnPopupOpen(WeeklyChallengesEventPopupRequest& request) {
    WeeklyChallengesEvent& event = request.GetGameplayEvent();
    event.TrackEventPopupShown();
    _header->SetTitle(
        Localization::Format(Localization::Key("challenges_event_title_exclamation"), {event.GetTitle()}));
    _timer->Initialize(event.GetLiveOpsEvent());
    _targetFinder->Initialize();
    _buildingImage->Initialize(*event.GetShownReward());
    ShowScore(event);
    // The popup's views set the count. The event needs at least as many slots, as at() throws past
    // the end; further ones would not be shown.
    for (std::size_t index = 0; index < _slots.size(); ++index) {
        _slots[index]->Initialize(*event.GetChallengeSlots().at(index), GetPopupManager());
    }
}

void WeeklyChallengesEventPopup::ShowScore(WeeklyChallengesEvent& event) {
    // Reads the progress when it runs, so the same lambda serves the opening and later changes of
    // the score.
    const auto animate = [this, &event] { _scoreBar->AnimateProgress(event.GetProgress(), event.GetTarget()); };
    _scoreIcon->Initialize(WeeklyChallengesEvent::ScoreCurrency);
    _scoreTweener->StopAndReset();
    // With 30 shown last, 50 reached and a target of 100, the bar is set to 30 of 100 here, and
    // animate() then moves it to 50.
    _scoreBar->SetProgress(event.GetLastShownProgress(), event.GetTarget());
    // Stored while the bar moves: if the popup closes halfway, the next opening goes on from
    // there.
    _whileOpen.Add(_scoreBar->AnimationPercentageShownEvent,
                   [&event](float shown) { event.SetLastShowProgress(shown); });
    _whileOpen.Add(event.ScoreChangedEvent, animate);
    _whileOpen.AddPlain(_scoreTweener->FinishedPlayingEvent, [this] { OnScoreLanded(); });
    animate();
}

// Makes room for what was won.
void WeeklyChallengesEventPopup::OnScoreLanded() {
    // Either reason is enough: a reward still pending, or a chest popup already requested.
    // Otherwise the popup stays open.
    if (GetEvent().HasPendingReward() || GetPopupManager().IsPopupRequested<TreasureChestPopupRequest>()) {
        OnCloseClicked();
    }
}

void WeeklyChallengesEventPopup::OnRewardInfoClicked() {
    GetPopupManager().RequestInActiveSequence(std::make_shared<InfoBuildingPopupRequest>(
        *GetEvent().GetShownReward(), BuildingObtainSource::WeeklyChallengesEvent, GameContext::ChallengesEvent));
}

void WeeklyChallengesEventPopup::OnPopupClosed() {
    // Goes first, so that no event reaches parts that are being taken down.
    _whileOpen.Clear();
    for (const auto& slot : _slots) {
        slot->Deinitialize();
    }
    _timer->Deinitialize();
    _targetFinder->Deinitialize();
    _buildingImage->Deinitialize();
    // Having had the popup open counts as attention paid; the HUD button listens for that change
    // to update its badge.
    GetEvent().ResetRequireAttention();
}

} // namespace vtl
