#pragma once

#include "Definitions/Balloons/WalkerBalloonProperties.h"
#include "Definitions/Traffic/TrafficEnums.h"
#include "Engine/Base/Decimal.h"
#include "Engine/Base/Event.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Foundation/Routines/RestartableRoutine.h"

#include <memory>

namespace vtl {

class Balance;
class BaseIsland;
class CityAdvisor;
class Currency;
class GameState;
class GameStats;
class LiveOpsEventQueryManager;
class PopupManager;
class PresentWalkerBalloonWaveController;
class XPLevel;

// What the balloons of one island work with.
struct WalkerBalloonDependencies {
    const WalkerBalloonSpawnerProperties& properties;
    Balance& balance;
    XPLevel& xpLevel;
    const GameState& state;
    GameStats& stats;
    PopupManager& popups;
    RoutineRunner& runner;
    LiveOpsEventQueryManager& liveOps;
    PresentWalkerBalloonWaveController& presentWaves;
    const CityAdvisor& advisor;
    BaseIsland& island;
};

// How many balloons of a group are seen on an island.
struct WalkerBalloonGroupData {
    bool IsAvailable() const { return maxVisible == 0 || visible < maxVisible; }

    int maxVisible = 0;
    int visible = 0;
};

// When a kind of balloon was last seen and tapped on an island, in minutes of playing.
class WalkerBalloonData : public IStorable {
public:
    WalkerBalloonData(StorageDictionary storage, WalkerBalloonGroupData& group, const GameState& state,
                      const WalkerBalloonProperties& properties);
    StorageDictionary Serialize() override;

    const WalkerBalloonProperties& GetProperties() const { return _properties; }
    bool IsAvailable() const;

    void Shown();
    void Hidden() { --_group.visible; }
    void Collected() { _minutesAtLastClick = GetMinutesPlayed(); }

private:
    std::int64_t GetMinutesPlayed() const;

    StorageDictionary _storage;
    WalkerBalloonGroupData& _group;
    const GameState& _state;
    const WalkerBalloonProperties& _properties;
    std::int64_t _minutesAtLastClick;
    std::int64_t _minutesAtLastShown;
};

// A gift or a hint above a walker. It waits until a view shows it; from then on it counts in its group and its time
// runs. It ends once: when it is tapped, when the time is up, or when its walker or its reason is gone.
class WalkerBalloon : public engine::Subscriber, public std::enable_shared_from_this<WalkerBalloon> {
public:
    // What every kind is built from.
    struct Setup {
        WalkerBalloonData& data;
        WalkerType walkerType;
        const WalkerBalloonDependencies& dependencies;
    };

    explicit WalkerBalloon(const Setup& setup);
    virtual ~WalkerBalloon() = default;

    engine::Event<WalkerBalloon&> ExpiredEvent;
    engine::Event<const Currency&, const engine::Decimal&> CurrenciesCollectedEvent; // with the factor in it

    WalkerBalloonType GetWalkerBalloonType() const { return GetProperties().balloonType; }
    virtual bool IsAvailable() const { return _data.IsAvailable(); } // whether it may be given to a walker now
    bool IsExpired() const { return _isExpired; }

    void Shown();
    void Collect();
    void Expire();

protected:
    const WalkerBalloonProperties& GetProperties() const { return _data.GetProperties(); }
    const WalkerBalloonDependencies& GetDependencies() const { return _dependencies; }

    virtual void OnCollected() = 0;

private:
    engine::Routine ExpireInTime();

    WalkerBalloonData& _data;
    WalkerType _walkerType;
    const WalkerBalloonDependencies& _dependencies;
    RestartableRoutine _expiry;
    bool _isShown = false;
    bool _isExpired = false;
};

} // namespace vtl
