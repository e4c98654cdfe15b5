#pragma once

#include "Model/Core/Time/ClockMemory.h"

#include <optional>

namespace vtl {

// A moment that the game has set by the trusted clock: when an offer ends, when the wheel last span. It follows the
// clock if that is put back: what lay ahead is as far away as before, and what is over was over by now. The dates that
// servers name are no such moments.
class Moment {
public:
    Moment(engine::DateTime time = {});
    Moment(const StorageDictionary& storage, std::string_view key, engine::DateTime ifMissing = {});
    static std::optional<Moment> Find(const StorageDictionary& storage, std::string_view key);
    void Write(StorageDictionary& storage, std::string_view key) const;
    // Some past ones are kept in seconds since the year 1.
    static Moment FromSeconds(double seconds);
    double ToSeconds() const;

    engine::DateTime Get() const;
    operator engine::DateTime() const { return Get(); }
    double GetSecondsSince() const;

private:
    mutable engine::DateTime _time;
    mutable ClockMemory _clock;
};

} // namespace vtl
