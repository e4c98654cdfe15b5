#include "Model/Core/Time/Moment.h"

#include "Model/Core/Time/AntiCheatDateTime.h"

#include <algorithm>

namespace vtl {

using engine::DateTime;

Moment::Moment(DateTime time) : _time(time), _clock(AntiCheatDateTime::GetUtcNow()) {}

Moment::Moment(const StorageDictionary& storage, std::string_view key, DateTime ifMissing)
    : _time(storage.GetDateTime(key, ifMissing)),
      _clock(storage, DateTime()) {
    // No pause and no offer is so long. What lies further ahead is damaged, or was set by a clock that was wrong in an
    // earlier version, whose saves tell nothing of the clock.
    constexpr int LongestDays = 30;
    if (const DateTime now = AntiCheatDateTime::GetUtcNow(); Get() > now.AddDays(LongestDays)) {
        _time = now;
    }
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
        _time = now + std::max(_time - now - back, engine::TimeSpan());
    }
    return _time;
}

double Moment::GetSecondsSince() const {
    const DateTime time = Get();
    return (AntiCheatDateTime::GetUtcNow() - time).GetTotalSeconds();
}

} // namespace vtl
