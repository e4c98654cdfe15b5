#pragma once

#include "Foundation/Persistence/StorageDictionary.h"

namespace vtl {

// What the trusted clock showed last. A clock that was ahead goes back when it is put right, by minutes or by years,
// and nothing that was measured by it may wait for the wrong time to come again. So whoever keeps times of that clock
// keeps this beside them, in the save too, and learns by how much it has been put back. Moments and the game's own
// clocks do.
class ClockMemory {
public:
    explicit ClockMemory(engine::DateTime lastSeen) : _lastSeen(lastSeen) {}
    // All times in a dictionary are written together, and so share one memory.
    ClockMemory(const StorageDictionary& storage, engine::DateTime ifMissing);
    void Write(StorageDictionary& storage) const;

    // Since the last call. Zero unless the clock was wrong: at a start it may go back by a moment.
    engine::TimeSpan TakePutBack(engine::DateTime now) {
        constexpr engine::TimeSpan Inaccuracy(2 * engine::TimeSpan::TicksPerSecond);
        const engine::TimeSpan back = _lastSeen - now;
        _lastSeen = now;
        return back > Inaccuracy ? back : engine::TimeSpan();
    }

private:
    engine::DateTime _lastSeen;
};

} // namespace vtl
