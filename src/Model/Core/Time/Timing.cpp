#include "Model/Core/Time/Timing.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Time/AntiCheatDateTime.h"

#include <algorithm>

namespace vtl {
namespace {

constexpr double SecondsPerTick = 1e-7;
constexpr std::array GroupKeys = {"UnscaledGroup", "AnimationGroup", "GameGroup"}; // in order of DeltaTimeType

// No frame would come to an end if its animations had to catch up with the scale of a damaged save.
double ReadScale(const StorageDictionary& storage) {
    constexpr double Fastest = 10'000;
    const double scale = storage.Get("Scale", 1.0);
    return scale >= 1 && scale <= Fastest ? scale : 1;
}

// It lies before the first year once a clock was put back by more than the time since then.
std::int64_t ReadStart(const StorageDictionary& storage) {
    return std::clamp(storage.Get("StartTicks", AntiCheatDateTime::GetUtcNow().GetTicks()), -engine::DateTime::MaxTicks,
                      engine::DateTime::MaxTicks);
}

} // namespace

TimeGroup::TimeGroup(StorageDictionary storage)
    : _storage(std::move(storage)),
      _baseTime(_storage.Get("BaseTime", std::int64_t(0))),
      _startTicks(ReadStart(_storage)),
      _clock(_storage, engine::DateTime(std::max<std::int64_t>(_startTicks, 0))),
      _scale(ReadScale(_storage)) {}

double TimeGroup::GetTime() const {
    const engine::DateTime now = AntiCheatDateTime::GetUtcNow();
    _startTicks -= _clock.TakePutBack(now).GetTicks();
    return (_scale * double(now.GetTicks() - _startTicks) + double(_baseTime)) * SecondsPerTick;
}

void TimeGroup::SetScale(double scale) {
    _baseTime = engine::TimeSpan::FromSeconds(GetTime()).GetTicks();
    _startTicks = AntiCheatDateTime::GetUtcNow().GetTicks();
    _scale = std::max(1.0, scale);
}

StorageDictionary TimeGroup::Serialize() {
    GetTime(); // it follows the clock up to now
    _storage.Set("BaseTime", _baseTime);
    _storage.Set("StartTicks", _startTicks);
    _storage.Set("Scale", _scale);
    _clock.Write(_storage);
    return _storage;
}

Timing::Timing(StorageDictionary storage)
    : _storage(std::move(storage)),
      _groups{TimeGroup(_storage.GetStorageDict(GroupKeys[0])), TimeGroup(_storage.GetStorageDict(GroupKeys[1])),
              TimeGroup(_storage.GetStorageDict(GroupKeys[2]))} {}

std::size_t Timing::IndexOf(DeltaTimeType type) {
    if (!engine::IsDefined(type)) {
        engine::Log::Error("Cannot get time group for DeltaTimeType: {}", engine::ToText(type));
        return 0;
    }
    return std::size_t(type);
}

void Timing::SetTimeScale(DeltaTimeType type, double scale) {
    if (type == DeltaTimeType::Unscaled) {
        engine::Log::Error("Cannot change the timescale of the Unscaled time group.");
        return;
    }
    if (const std::size_t index = IndexOf(type); index > 0) { // an unknown one reads as the unscaled
        _groups[index].SetScale(scale);
    }
}

float Timing::GetDeltaTime(DeltaTimeType type) const {
    return engine::Application::Get().GetTime().unscaledDelta * float(GetTimeScale(type));
}

StorageDictionary Timing::Serialize() {
    for (std::size_t i = 0; i < _groups.size(); ++i) {
        _storage.Set(GroupKeys[i], _groups[i]);
    }
    return _storage;
}

} // namespace vtl
