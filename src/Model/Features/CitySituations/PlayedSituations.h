#pragma once

#include "Engine/Base/DateTime.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Foundation/Utilities/Range.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace vtl {

// When situations ended within a window that slides along with the trusted time, and the pause that was drawn after
// the last one. All in seconds.
class PlayedSituations {
public:
    PlayedSituations(StorageDictionary storage, double window, Range<std::int32_t> cooldowns);
    void Serialize();

    void AddOne(); // that ended just now

    int GetCount() const { return int(GetRecent().size()); }
    std::optional<double> GetSecondsSinceLast() const;
    double GetCooldownLeft() const;        // below 0 once it has passed; 0 without any situation
    double GetSecondsUntilOneLess() const; // 0 without any

private:
    std::vector<engine::DateTime> GetRecent() const; // the oldest first

    StorageDictionary _storage;
    double _window;
    Range<std::int32_t> _cooldowns;
    std::vector<engine::DateTime> _endTimes;
    std::int32_t _cooldown;
};

} // namespace vtl
