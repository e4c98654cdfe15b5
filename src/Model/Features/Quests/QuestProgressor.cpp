/*
 * Keeps progress as the sum of changes in a statistic and saves it with the last value seen, so
 * that changes between save and load are counted on construction.
 */
#include "Model/Features/Quests/QuestProgressor.h"

#include <algorithm>
#include <limits>

namespace vtl {

QuestProgressor::QuestProgressor(const StorageDictionary& storage, std::int64_t stateValue,
                                 QuestProgressOriginType origin, bool countsDeeds)
    : _leastProgress(
          countsDeeds && origin == QuestProgressOriginType::Current ? 0 : std::numeric_limits<std::int64_t>::min()),
      _progress(storage.Get<std::int64_t>("Progress", origin == QuestProgressOriginType::Zero ? stateValue : 0)),
      _lastStateValue(storage.Get("LastStateValue", stateValue)) {
    Count(stateValue);
}

StorageDictionary QuestProgressor::Serialize() {
    StorageDictionary storage;
    storage.Set("Progress", _progress);
    storage.Set("LastStateValue", _lastStateValue);
    return storage;
}

void QuestProgressor::Count(std::int64_t stateValue) {
    const std::int64_t before = _progress;
    // Saved progress 4 at value 100 and a value of 103 now give 4 + 103 - 100 = 7. The new value
    // is remembered even where the floor holds.
    _progress = std::max(_progress + stateValue - std::exchange(_lastStateValue, stateValue), _leastProgress);
    if (_progress != before) {
        ProgressChangedEvent.Raise(before, _progress);
    }
}

} // namespace vtl
