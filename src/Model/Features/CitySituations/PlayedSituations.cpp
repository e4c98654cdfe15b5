/*
 * Keeps the end times of situations and answers from them how many count and how long to wait.
 * Each answer filters the list anew, so entries expire simply because time passes, while AddOne is
 * what trims the list itself and draws the next pause.
 */
#include "Model/Features/CitySituations/PlayedSituations.h"

#include "Model/Core/Time/AntiCheatDateTime.h"

#include <utility>

namespace vtl {

namespace {

double GetAge(engine::DateTime time) {
    return (AntiCheatDateTime::GetUtcNow() - time).GetTotalSeconds();
}

} // namespace

PlayedSituations::PlayedSituations(StorageDictionary storage, double window, Range<std::int32_t> cooldowns)
    : _storage(std::move(storage)),
      _window(window),
      _cooldowns(cooldowns),
      _endTimes(_storage.GetDateTimes("PlayedEvents")),
      _cooldown(_storage.Get("CooldownTime", 0)) {}

void PlayedSituations::Serialize() {
    _storage.SetDateTimes("PlayedEvents", GetRecent());
    _storage.Set("CooldownTime", _cooldown);
}

void PlayedSituations::AddOne() {
    _endTimes = GetRecent();
    // What GetRecent keeps is never later than now, so appending keeps the oldest first, which
    // front and back rely on.
    _endTimes.push_back(AntiCheatDateTime::GetUtcNow());
    _cooldown = PickRandom(_cooldowns);
}

std::optional<double> PlayedSituations::GetSecondsSinceLast() const {
    const auto recent = GetRecent();
    return recent.empty() ? std::nullopt : std::optional(GetAge(recent.back()));
}

double PlayedSituations::GetCooldownLeft() const {
    const auto seconds = GetSecondsSinceLast();
    // A pause of 100 seconds gives 70 after 30, and -30 after 130.
    return seconds ? _cooldown - *seconds : 0;
}

double PlayedSituations::GetSecondsUntilOneLess() const {
    const auto recent = GetRecent();
    // With a window of 86400 seconds and the oldest end 80000 ago, 6400 are left.
    return recent.empty() ? 0 : _window - GetAge(recent.front());
}

std::vector<engine::DateTime> PlayedSituations::GetRecent() const {
    auto recent = _endTimes;
    // None lies ahead, unless the clock was wrong and has been put right.
    std::erase_if(recent, [this](engine::DateTime time) { return GetAge(time) < 0 || GetAge(time) >= _window; });
    return recent;
}

} // namespace vtl
