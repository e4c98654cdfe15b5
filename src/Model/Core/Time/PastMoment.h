#pragma once

#include "Engine/Base/DateTime.h"

namespace vtl {

// When something happened, on the trusted clock. If that has been put right since, and it now lies ahead, it happened
// just now: whatever waits for some hours since then must not wait for years.
class PastMoment {
public:
    PastMoment(engine::DateTime time) : _time(time) {}

    engine::DateTime Get() const;
    double GetSecondsSince() const;

private:
    mutable engine::DateTime _time;
};

// The same for the end of a pause that never takes longer than so many seconds.
void LimitPause(engine::DateTime& end, double longestSeconds);

} // namespace vtl
