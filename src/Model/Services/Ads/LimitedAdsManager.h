#pragma once

#include "Definitions/Ads/AdsProperties.h"
#include "Engine/Base/DateTime.h"
#include "Engine/Scene/Routine.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Model/Core/Time/Moment.h"

#include <memory>
#include <vector>

namespace vtl {

class AdProviderPool;
class CriticalProcesses;
class GameStats;
class NoAdsManager;
class PopupManager;
class RoutineRunner;

// The ads of one feature, within that feature's limits. These count every ad that has begun, watched or not, and every
// reward that the pass has brought without one.
class LimitedAdsManager : public engine::Subscriber, public RewardedAdsManager, public IStorable {
public:
    struct Dependencies {
        NoAdsManager& noAds;
        AdProviderPool& pool;
        const CriticalProcesses& criticalProcesses;
        RoutineRunner& runner;
        PopupManager& popups;
        GameStats& stats;
    };

    LimitedAdsManager(StorageDictionary storage, const RewardedAdsProperties& limits, const Dependencies& dependencies,
                      GameContext context);
    StorageDictionary Serialize() override;

    double GetCooldownSecondsLeft() const; // of the first limit that holds
    bool IsOnCooldown() const override { return GetCooldownSecondsLeft() > 0; }
    bool IsReady() const override;
    bool HasNoAdsPass() const override;
    bool IsDeclined() const override;

    bool ShowAd(engine::Callback<> onWatched, VideoSource source, std::shared_ptr<IIconSettings> icon,
                const AdQuestion& question) override;
    void RequestAdUnavailablePopup() override;
    void RequestAdFailedToShowPopup() override;

private:
    engine::Routine FollowAvailability();
    double GetSecondsUntilBelowMaximum() const;
    bool IsValid(engine::DateTime timestamp) const;
    void AddTimestamp();
    void OnAdEnded(bool success, VideoSource source, const engine::Callback<>& onWatched);

    StorageDictionary _storage;
    RewardedAdsProperties _limits;
    Dependencies _dependencies;
    GameContext _context;
    Moment _startTime;
    std::vector<engine::DateTime> _watchedTimestamps; // the oldest first
};

} // namespace vtl
