/*
 * Declares the sheets laid over the leaderboard's list and the small protocol they share. A sheet
 * is showing while its object is active, and animating from Play until Finish or Hide, so it can
 * be showing without animating. A derived class fills its widgets and calls Play with a routine;
 * the routine's call to Finish tells the owner through FinishedEvent. Owners read both states to
 * decide which buttons to offer.
 */
#pragma once

#include "Foundation/SceneObjects/SceneObjectPool.h"
#include "Views/Screens/League/LEILeaderboardData.h"
#include "Views/Screens/League/LEILeagueHeaderView.h"
#include "Views/UI/Text/NumberTweener.h"
#include "Views/UI/Tweens/Tweener.h"

#include <optional>

namespace vtl {

class EventLeaderboardsManager;

// A sheet that covers the leaderboard's list.
class LEILeaderboardAnimation : public engine::Component {
public:
    engine::Event<> FinishedEvent;

    bool IsShowing() const { return GetObject().IsActive(); }
    bool IsAnimating() const { return _isAnimating; }
    // Stops the routines and deactivates the object without raising FinishedEvent, so whoever
    // calls it has to refresh its own controls. An override must still call this version, or the
    // routine keeps running.
    virtual void Hide();

protected:
    void Play(engine::Routine routine); // which ends with Finish
    void Finish();

private:
    bool _isAnimating = false;
};

// Counts rank and score from where the player last saw them to where they are, and slides away.
class LEIRankChangedAnimation : public LEILeaderboardAnimation {
public:
    // One set serves a rise in rank and another a fall. The first tweener plays on every tick but
    // the last, the second on the last, and the particles go on only if the league changes too.
    struct RankChangedTweeners {
        engine::Ref<Tweener> rankChangedTweener, rankReachedTweener;
        engine::Ref<engine::SceneObject> leagueChangedParticles;

        RECORD_FIELDS(rankChangedTweener, rankReachedTweener, leagueChangedParticles)
    };

    FIELDS(engine::Component, _leagueHeader, _background, _playerNameText, _trophyIcons, _rankText, _rankNumberTweener,
           _rankUpTweeners, _rankDownTweeners, _scoreIcon, _scoreText, _scoreNumberTweener, _tickDelaySeconds,
           _secondsPerTick, _maxTicks, _slideDelaySeconds, _slideTweener)

    // Only if the rank has changed. Either way the manager learns what the player has seen.
    void TryShowAnimation(const LEILeaderboardData& data, EventLeaderboardsManager& leaderboards, PopupManager& popups);
    void Hide() override;

private:
    struct AnimationData {
        const LEILeagueProperties &fromLeague, &toLeague;
        LastShownLeaderboardEntry from, to;
    };

    // Shows the old standing, waits, counts, waits again, slides away and hides the sheet. It uses
    // _leaderboards and _popups, which TryShowAnimation sets before it calls Play.
    engine::Routine Animate(AnimationData change);
    engine::Routine Count(AnimationData change);
    void ShowLeague(const LEILeagueProperties& league);

    engine::Ref<LEILeagueHeaderView> _leagueHeader;
    engine::Ref<engine::UIImage> _background, _scoreIcon;
    std::vector<engine::Ref<engine::UIImage>> _trophyIcons;
    engine::Ref<VTLText> _playerNameText, _rankText, _scoreText;
    engine::Ref<NumberTweener> _rankNumberTweener, _scoreNumberTweener;
    RankChangedTweeners _rankUpTweeners, _rankDownTweeners;
    engine::Ref<Tweener> _slideTweener;
    // How long the old rank stands still before the counting starts.
    float _tickDelaySeconds = 1;
    float _secondsPerTick = 0.15f;
    // Together with _secondsPerTick this limits the length of the counting, by default to 20 times
    // 0.15, or 3 seconds. A larger change makes the numbers run faster, not longer.
    int _maxTicks = 20;
    // How long the new rank can be read before the sheet slides away.
    float _slideDelaySeconds = 2.5f;

    engine::Ref<EventLeaderboardsManager> _leaderboards;
    engine::Ref<PopupManager> _popups;
};

// The league in which the player has finished, its rewards, and the one that was missed.
class LEIReceiveRewardsAnimation : public LEILeaderboardAnimation {
public:
    FIELDS(engine::Component, _missedLeague, _missedLeagueHeader, _showTweener, _headerTop, _headerBottom, _scoreIcon,
           _scoreText, _leagueNameText, _trophy, _trophyRays, _rankText, _rewards, _rewardTemplate)

    void ShowAnimation(const LEILeaderboardData& data, PopupManager& popups);

private:
    void OnCreated() override { _rewardPool.emplace(*_rewardTemplate, GetObject()); }
    void ShowRewards(const Reward& reward, PopupManager& popups);
    engine::Routine Appear();

    engine::Ref<engine::SceneObject> _missedLeague, _trophyRays, _rewards;
    engine::Ref<LEILeagueHeaderView> _missedLeagueHeader;
    engine::Ref<Tweener> _showTweener;
    engine::Ref<engine::UIImage> _headerTop, _headerBottom, _scoreIcon, _trophy;
    engine::Ref<VTLText> _scoreText, _leagueNameText, _rankText;
    engine::Ref<RewardImage> _rewardTemplate;

    // Empty until OnCreated, because the pool can't be built before _rewardTemplate is set.
    std::optional<SceneObjectPool<RewardImage>> _rewardPool;
};

} // namespace vtl
