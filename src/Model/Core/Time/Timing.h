#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Subscriber.h"
#include "Engine/Base/TimeSpan.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Time/ClockMemory.h"

#include <array>

namespace vtl {

ENUM(DeltaTimeType, Unscaled, Animation, Game)

// A clock that follows the trusted time at a speed of its own. It goes on while the game is closed, and never goes
// back.
class TimeGroup : public IStorable {
public:
    explicit TimeGroup(StorageDictionary storage);

    double GetTime() const; // in seconds
    double GetScale() const { return _scale; }
    void SetScale(double scale); // never below 1; the time goes on from where it is
    StorageDictionary Serialize() override;

private:
    StorageDictionary _storage;
    std::int64_t _baseTime;           // the group's time when the scale took effect, in ticks
    mutable std::int64_t _startTicks; // the trusted time at that moment
    mutable ClockMemory _clock;
    double _scale;
};

// The three clocks of a game. All times in seconds.
class Timing : public engine::Subscriber, public IStorable {
public:
    explicit Timing(StorageDictionary storage);

    double GetUnscaledGameTime() const { return GetTime(DeltaTimeType::Unscaled); }
    double GetAnimationTime() const { return GetTime(DeltaTimeType::Animation); }
    double GetGameTime() const { return GetTime(DeltaTimeType::Game); }
    engine::TimeSpan GetAnimationTimeSpan() const { return engine::TimeSpan::FromSeconds(GetAnimationTime()); }

    double GetTime(DeltaTimeType type) const { return _groups[IndexOf(type)].GetTime(); }
    double GetTimeScale(DeltaTimeType type) const { return _groups[IndexOf(type)].GetScale(); }
    void SetTimeScale(DeltaTimeType type, double scale); // not of the unscaled clock
    // Since the last frame.
    float GetDeltaTime(DeltaTimeType type) const;

    StorageDictionary Serialize() override;

private:
    static std::size_t IndexOf(DeltaTimeType type);

    StorageDictionary _storage;
    std::array<TimeGroup, 3> _groups;
};

} // namespace vtl
