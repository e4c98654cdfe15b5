/*
 * Runs the two sheets that can cover the leaderboard: one counts rank and score from the last
 * shown values to the current ones, the other presents the league the player ended in with its
 * rewards. Each entry point fills its sheet from the data first and then hands a routine to Play,
 * which marks the sheet as animating until the routine calls Finish. The rank sheet hides itself
 * when it is done, while the rewards sheet stays up until its owner hides it.
 */
#include "Views/Screens/League/LEILeaderboardAnimations.h"

#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Leaderboards/EventLeaderboardsManager.h"
#include "Views/Screens/League/LEILooks.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Text/PlayerName.h"
#include "Views/World/RewardImages/RewardImageData.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace vtl {
namespace {

// The delegate refers to the text and doesn't own it, so the text must outlive the tweening.
// Fractions on the way are cut off, not rounded: 12.9 shows as 12.
NumberTweener::SetValueDelegate ShowWholeNumberIn(VTLText& text) {
    return {&text, [&text](const engine::Decimal& value) {
                text.SetLocalizedString(Localization::Integer(value.Truncate()));
            }};
}

Clip GetTickSound(bool isRankUp, bool isReached) {
    if (isRankUp) {
        return isReached ? Clip::LEI_RankUp_Big : Clip::LEI_RankUp_Small;
    }
    return isReached ? Clip::LEI_RankDown_Big : Clip::LEI_RankDown_Small;
}

} // namespace

void LEILeaderboardAnimation::Play(engine::Routine routine) {
    // Set before the routine starts, or a routine that finished at once would leave the flag on
    // for good.
    _isAnimating = true;
    StartRoutine(std::move(routine));
}

void LEILeaderboardAnimation::Finish() {
    // Cleared before the event is raised, because the popup's handler asks IsAnimating and would
    // otherwise keep its buttons hidden.
    _isAnimating = false;
    FinishedEvent.Raise();
}

void LEILeaderboardAnimation::Hide() {
    StopAllRoutines();
    _isAnimating = false;
    GetObject().SetActive(false);
}

// Clears any earlier run, then compares the current rank with the one last shown. If nothing is
// remembered, the current entry is compared with itself, so nothing is animated. With equal ranks
// the entry is still stored, as the score may have moved; with different ranks storing is left to
// Animate.
void LEIRankChangedAnimation::TryShowAnimation(const LEILeaderboardData& data, EventLeaderboardsManager& leaderboards,
                                               PopupManager& popups) {
    Hide();
    const LastShownLeaderboardEntry now{data.myEntry.rank, data.myEntry.eventScore};
    const LastShownLeaderboardEntry last = leaderboards.GetLastShownEntry().value_or(now);
    if (last.rank == now.rank) {
        return leaderboards.SetLastShownEntry(now);
    }
    _leaderboards = &leaderboards;
    _popups = &popups;
    GetObject().SetActive(true);
    _scoreIcon->SetSprite(ToScoreIcon(data.scoreType));
    _playerNameText->SetLocalizedString(ToPlayerName(data.myEntry.displayName));
    // The entries are copied into the routine, but the leagues go in as references reached through
    // data.leagues. They must stay alive while the routine runs, whereas data itself need not.
    Play(Animate({data.leagues.GetLeagueProperties(last.rank), data.GetMyLeague(), last, now}));
}

engine::Routine LEIRankChangedAnimation::Animate(AnimationData change) {
    ShowLeague(change.fromLeague);
    // Ranks are shown one higher than they are stored, so a stored 4 reads as 5.
    _rankText->SetLocalizedString(Localization::Integer(ShiftRank(change.from.rank, 1)));
    _scoreText->SetLocalizedString(Localization::Integer(change.from.score));
    _slideTweener->StopAndReset();
    co_yield engine::Seconds(_tickDelaySeconds);
    co_yield Count(change);
    co_yield engine::Seconds(_slideDelaySeconds);

    _slideTweener->PlayFromStart();
    // Stored only after the counting. If the sheet is hidden before this point, the old entry
    // stays and the change is animated again at the next chance.
    _leaderboards->SetLastShownEntry(change.to);
    co_yield engine::WaitWhile([this] { return _slideTweener->IsPlaying(); });
    Finish();
    Hide();
}

engine::Routine LEIRankChangedAnimation::Count(AnimationData change) {
    const auto [from, to] = std::pair(change.from, change.to);
    const bool isRankUp = to.rank < from.rank;
    // Converted before subtracting, so a rise can't wrap around even if ranks are unsigned.
    const double places = std::abs(double(to.rank) - double(from.rank));
    // The inner max keeps the upper bound from dropping below 1, since std::clamp is undefined
    // when its bounds are crossed.
    const int ticks = int(std::clamp(places, 1.0, double(std::max(_maxTicks, 1))));
    const float seconds = _secondsPerTick * float(ticks);
    _rankNumberTweener->StartTweening(ShiftRank(from.rank, 1), ShiftRank(to.rank, 1), seconds,
                                      ShowWholeNumberIn(*_rankText));
    _scoreNumberTweener->StartTweening(from.score, to.score, seconds, ShowWholeNumberIn(*_scoreText));

    const RankChangedTweeners& tweeners = isRankUp ? _rankUpTweeners : _rankDownTweeners;
    for (int tick = 1; tick < ticks; ++tick) {
        tweeners.rankChangedTweener->PlayFromStart();
        AudioManager::PlayClip(GetTickSound(isRankUp, false));
        co_yield engine::Seconds(_secondsPerTick);
    }
    // The last tick has its own tween and sound, and a new league appears together with it. It
    // begins one tick's length before the numbers arrive, hence the wait at the end.
    tweeners.rankReachedTweener->PlayFromStart();
    AudioManager::PlayClip(GetTickSound(isRankUp, true));
    if (change.fromLeague.leagueType != change.toLeague.leagueType) {
        ShowLeague(change.toLeague);
        tweeners.leagueChangedParticles->SetActive(true);
    }
    co_yield engine::WaitWhile(
        [this] { return _rankNumberTweener->IsTweening() || _scoreNumberTweener->IsTweening(); });
}

void LEIRankChangedAnimation::ShowLeague(const LEILeagueProperties& league) {
    _leagueHeader->Initialize(league, *_popups);
    _background->SetColor(GetLook(league).backgroundColor);
    for (const auto& trophy : _trophyIcons) {
        trophy->SetSprite(GetLook(league).trophySprite);
    }
}

// Resets both directions, because a run can be cut off at any wait and the next one may go the
// other way. Nothing else switches the league particles off again.
void LEIRankChangedAnimation::Hide() {
    _rankNumberTweener->StopTweening();
    _scoreNumberTweener->StopTweening();
    for (const RankChangedTweeners* tweeners : {&_rankUpTweeners, &_rankDownTweeners}) {
        tweeners->rankChangedTweener->StopAndReset(true);
        tweeners->rankReachedTweener->StopAndReset(true);
        tweeners->leagueChangedParticles->SetActive(false);
    }
    LEILeaderboardAnimation::Hide();
}

void LEIReceiveRewardsAnimation::ShowAnimation(const LEILeaderboardData& data, PopupManager& popups) {
    GetObject().SetActive(true);
    const LEILeagueProperties& league = data.GetMyLeague();
    const LEILeaderboardAssetSettings& look = GetLook(league);
    _headerTop->SetColor(look.headerTopColor);
    _headerBottom->SetColor(look.headerBottomColor);
    look.ShowName(*_leagueNameText);
    _trophy->SetSprite(look.trophySprite);
    // Relies on the declared order of LEILeagueType: the rays show for Gold and for the leagues
    // declared before it.
    _trophyRays->SetActive(league.leagueType <= LEILeagueType::Gold);
    _scoreIcon->SetSprite(ToScoreIcon(data.scoreType));
    _scoreText->SetLocalizedString(Localization::Integer(data.myEntry.eventScore));
    _rankText->SetLocalizedString(Localization::Concat({Localization::Key("REZE_RANK"), Localization::LiteralSpace(),
                                                        Localization::Integer(ShiftRank(data.myEntry.rank, 1))}));
    ShowRewards(league.reward, popups);

    const LEILeagueProperties* missed = data.leagues.GetSuperiorLeagueProperties(league);
    // With no superior league there is nothing that was missed, so the section is hidden and its
    // header isn't touched.
    _missedLeague->SetActive(missed != nullptr);
    if (missed) {
        _missedLeagueHeader->Initialize(*missed, popups);
    }
    Play(Appear());
}

void LEIReceiveRewardsAnimation::ShowRewards(const Reward& reward, PopupManager& popups) {
    // Views from an earlier call go back first, so rewards don't pile up when the sheet is shown
    // again. The pool is made in OnCreated, which must have run by now.
    _rewardPool->PushAll();
    for (const RewardImageData& image : RewardImageData::CreateAllFromReward(
             reward, BuildingObtainSource::LeaderboardEventIslandEvent, GameContext::LeaderboardEventIslandEvent,
             BuildingGroupingType::BaseKey)) {
        _rewardPool->Pop(*_rewards).Initialize(image, popups);
    }
}

engine::Routine LEIReceiveRewardsAnimation::Appear() {
    _showTweener->PlayFromStart();
    AudioManager::PlayClip(Clip::LEI_RankUp_Big);
    co_yield engine::WaitWhile([this] { return _showTweener->IsPlaying(); });
    // Finishes without hiding: the popup offers its collect button while this sheet is showing and
    // no longer animating.
    Finish();
}

} // namespace vtl
