#include "Model/Core/Time/Moment.h"

#include "Model/Core/Time/AntiCheatDateTime.h"

#include <algorithm>

namespace vtl {

using engine::DateTime;

namespace {

// Saves of earlier versions tell nothing of the clock. But no pause and no offer is so long: what lies further ahead
// was set by a clock that was wrong, and that showed this time at least.
DateTime GuessLastSeen(DateTime moment) {
    constexpr int LongestDays = 30;
    return moment > AntiCheatDateTime::GetUtcNow().AddDays(LongestDays) ? moment : DateTime();
}

} // namespace

Moment::Moment(DateTime time) : _time(time), _clock(AntiCheatDateTime::GetUtcNow()) {}

Moment::Moment(const StorageDictionary& storage, std::string_view key, DateTime ifMissing)
    : _time(storage.GetDateTime(key, ifMissing)),
      _clock(storage, GuessLastSeen(_time)) {
    Get(); // from here on it follows the clock, whenever it is asked next
}

std::optional<Moment> Moment::Find(const StorageDictionary& storage, std::string_view key) {
    return storage.Contains(key) ? std::optional<Moment>(std::in_place, storage, key) : std::nullopt;
}

void Moment::Write(StorageDictionary& storage, std::string_view key) const {
    storage.SetDateTime(key, Get());
    _clock.Write(storage);
}

Moment Moment::FromSeconds(double seconds) {
    const DateTime now = AntiCheatDateTime::GetUtcNow();
    return seconds < (now - DateTime()).GetTotalSeconds() ? DateTime().AddSeconds(std::max(seconds, 0.0)) : now;
}

double Moment::ToSeconds() const {
    return (Get() - DateTime()).GetTotalSeconds();
}

DateTime Moment::Get() const {
    const DateTime now = AntiCheatDateTime::GetUtcNow();
    const engine::TimeSpan back = _clock.TakePutBack(now);
    if (back > engine::TimeSpan() && _time > now) {
        _time = std::max(_time - back, now);
    }
    return _time;
}

double Moment::GetSecondsSince() const {
    const DateTime time = Get();
    return (AntiCheatDateTime::GetUtcNow() - time).GetTotalSeconds();
}

} // namespace vtl
