/*
 * Decides whether a feature may show an ad now, shows it through the pool and keeps the timestamps
 * from which its limits are reckoned. ShowAd goes from the readiness check to the pass, then to a
 * possible question, then to the pool, whose answer ends in OnAdEnded. Each way that yields an ad
 * or a free reward adds a timestamp, and the cooldown is worked out afresh from these whenever it
 * is asked for. A routine started by the constructor watches for changes in readiness and
 * announces them.
 */
#include "Model/Services/Ads/LimitedAdsManager.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Time/CriticalProcesses.h"
#include "Model/Services/AdProviders/AdConsentManager.h"
#include "Model/Services/Ads/AdProviderPool.h"
#include "Model/Services/NoAds/NoAdsManager.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

// Negative if the moment lies ahead of the clock; the callers test for that and disregard such
// timestamps.
double GetSecondsSince(engine::DateTime moment) {
    return (AntiCheatDateTime::GetUtcNow() - moment).GetTotalSeconds();
}

} // namespace

LimitedAdsManager::LimitedAdsManager(StorageDictionary storage, const RewardedAdsProperties& limits,
                                     const Dependencies& dependencies, GameContext context)
    : _storage(std::move(storage)),
      _limits(limits),
      _dependencies(dependencies),
      _context(context),
      _startTime(_storage, "StartTime", AntiCheatDateTime::GetUtcNow()),
      _watchedTimestamps(_storage.GetDateTimes("WatchedTimestamps")) {
    dependencies.runner.StartRoutine(FollowAvailability());
}

StorageDictionary LimitedAdsManager::Serialize() {
    _startTime.Write(_storage, "StartTime");
    _storage.SetDateTimes("WatchedTimestamps", _watchedTimestamps);
    return _storage;
}

// Readiness can change merely because time passes, so it is polled. The pass is compared too:
// gained while an ad is ready, it leaves IsReady true but still has to be announced. The new state
// is noted before the event is raised, so a change made by a subscriber counts as the next one.
engine::Routine LimitedAdsManager::FollowAvailability() {
    const auto look = [this] { return std::pair(IsReady(), HasNoAdsPass()); };
    for (auto known = look();;) {
        co_yield engine::NextFrame();
        co_yield engine::WaitUntil([&] { return look() != known; });
        known = look();
        engine::RaiseGuarded("RewardedAdsManager", AvailabilityChangedEvent);
    }
}

// The limits are tried in turn and the first that holds gives the answer, even if a later one
// would last longer. With 60 seconds before the first ad and a start 20 seconds ago, it is 40,
// whatever the timestamps say.
double LimitedAdsManager::GetCooldownSecondsLeft() const {
    if (const double first = _limits.minDurationBeforeFirstAdSeconds;
        first > 0 && _startTime.GetSecondsSince() < first) {
        return first - _startTime.GetSecondsSince();
    }
    if (const double left = GetSecondsUntilBelowMaximum(); left > 0) {
        return left;
    }
    // Searched from the back, for the newest timestamp that is not in the future. If it is 10
    // seconds old and the gap is 30, 20 are left.
    const auto newest = std::find_if(_watchedTimestamps.rbegin(), _watchedTimestamps.rend(),
                                     [](auto timestamp) { return GetSecondsSince(timestamp) >= 0; });
    return newest == _watchedTimestamps.rend()
               ? 0
               : std::max(0.0, _limits.minDurationBetweenAdsSeconds - GetSecondsSince(*newest));
}

double LimitedAdsManager::GetSecondsUntilBelowMaximum() const {
    const auto isValid = [this](engine::DateTime timestamp) { return IsValid(timestamp); };
    const int maximum = _limits.maxAdsPerTimespan;
    if (maximum == 0) {
        // At least 1, so that a maximum of zero means a lasting cooldown even with a timespan of
        // zero.
        return std::max(_limits.timespanDurationSeconds, 1.0); // and it never gets less
    }
    // A negative maximum means no limit. The size is compared first, which spares checking each
    // timestamp when there are too few anyway.
    if (maximum < 0 || std::ssize(_watchedTimestamps) < maximum ||
        std::ranges::count_if(_watchedTimestamps, isValid) < maximum) {
        return 0;
    }
    // A place comes free when the oldest valid timestamp expires. With a maximum of 3 in 3600
    // seconds and ages of 3000, 2000 and 100, that takes 600 seconds.
    return _limits.timespanDurationSeconds - GetSecondsSince(*std::ranges::find_if(_watchedTimestamps, isValid));
}

bool LimitedAdsManager::IsValid(engine::DateTime timestamp) const {
    const double age = GetSecondsSince(timestamp);
    return age >= 0 && age < _limits.timespanDurationSeconds;
}

void LimitedAdsManager::AddTimestamp() {
    _watchedTimestamps.push_back(AntiCheatDateTime::GetUtcNow());
    std::erase_if(_watchedTimestamps, [this](engine::DateTime timestamp) { return !IsValid(timestamp); });
}

bool LimitedAdsManager::IsReady() const {
    const bool canShowAd =
        !_dependencies.criticalProcesses.HasCriticalProcess() && _dependencies.pool.IsReady(_limits.adType);
    // The pass stands in for a loaded ad and overrides a critical process, but not the cooldown:
    // free rewards have the same limits.
    return (canShowAd || HasNoAdsPass()) && !IsOnCooldown();
}

bool LimitedAdsManager::HasNoAdsPass() const {
    return _dependencies.noAds.HasNoAdsPass();
}

bool LimitedAdsManager::IsDeclined() const {
    return !HasNoAdsPass() && !AdConsentManager::HasConsent() && AdConsentManager::CanManageConsent();
}

bool LimitedAdsManager::ShowAd(engine::Callback<> onWatched, VideoSource source, std::shared_ptr<IIconSettings> icon,
                               const AdQuestion& question) {
    if (!IsReady()) {
        engine::Log::Error("[RewardedAdsManager] Failed to show '{}' ad for VideoSource '{}'",
                           engine::ToText(_limits.adType), engine::ToText(source));
        return false;
    }
    if (HasNoAdsPass()) {
        // Counted before the callback runs, so whatever it looks up already sees the new cooldown.
        AddTimestamp();
        _dependencies.stats.RewardedAdSkipped(_limits.adType, source, _context);
        onWatched();
        return true;
    }
    // A confirmation starts ShowAd over without the question, so readiness and the pass are
    // checked again after the player's pause for thought.
    const auto onConfirmed = [=, this] { ShowAd(onWatched, source, icon, false); };
    // The answer comes after this call has returned, so isStillWanted is copied out of the
    // question, which is only a reference here.
    const auto isStillWanted = [=, isWanted = question.isStillWanted] { return !onWatched.IsOver() && isWanted(); };
    // True here means that the player is being asked; no ad has begun and nothing is counted yet.
    if (question.mayAsk && _dependencies.noAds.TryShowWatchAdConfirmation({this, onConfirmed}, isStillWanted, icon)) {
        return true;
    }
    const auto onEnded = [=, this](bool success) { OnAdEnded(success, source, onWatched); };
    if (!_dependencies.pool.ShowAd(_limits.adType, source, {this, onEnded})) {
        return false;
    }
    AddTimestamp(); // it counts, even if the game never sees its end
    _dependencies.stats.RewardedAdOpened(_limits.adType, source, _context);
    return true;
}

// Moves the ad's timestamp from its start to its end, so it counts once. Begun at 0 and ended at
// 30 seconds, with a gap of 60, it holds the next one back until 90. This relies on the last entry
// being this ad's own.
void LimitedAdsManager::OnAdEnded(bool success, VideoSource source, const engine::Callback<>& onWatched) {
    if (!_watchedTimestamps.empty()) {
        _watchedTimestamps.pop_back(); // from now on its end counts
    }
    AddTimestamp();
    if (success) {
        _dependencies.stats.RewardedAdWatched(_limits.adType, source, _context);
        onWatched();
    } else {
        _dependencies.stats.RewardedAdCancelled(_limits.adType, source, _context);
        AdCancelledEvent.Raise();
    }
}

void LimitedAdsManager::RequestAdUnavailablePopup() {
    using Localization::Key;
    if (_dependencies.pool.IsWatchingAd()) {
        return; // it takes a moment to come up, and the player has tapped again
    }
    PopupManager& popups = _dependencies.popups;
    auto request = std::make_shared<GenericPopupRequest>("ad_not_available");
    IsDeclined() ? request->SetTexts(Key("confirm_watch_ad_title"), Key("videos_need_consent"))
                 : request->SetTexts(Key("please_wait"), Key("no_video_ad_available"));
    request->SetLeftOkButton();
    // This doesn't depend on which text was chosen, so the button is also offered to a player who
    // has consented but finds no ad.
    if (AdConsentManager::CanManageConsent()) {
        request->SetRightButton(Key("manage_consent"),
                                {&popups, [&popups] { AdConsentManager::ManageConsent(popups); }},
                                ButtonStyleType::RectangleLarge_Blue);
    }
    popups.RequestInActiveSequence(std::move(request));
}

void LimitedAdsManager::RequestAdFailedToShowPopup() {
    auto request = std::make_shared<GenericPopupRequest>("ad_failed_to_show");
    request->SetHeaderStyle(PopupHeaderStyleType::Square_Red)
        .SetTexts(Localization::Key("error"), Localization::Key("social_code_error"))
        .SetLeftOkButton();
    _dependencies.popups.RequestInActiveSequence(std::move(request));
}

} // namespace vtl
