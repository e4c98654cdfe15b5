#pragma once

#include "Model/Core/Trackers/DailyFirstAppOpenTracker.h"

#include <utility>

namespace vtl {

// What watches in the background how the game is played.
class Trackers : public IStorable {
public:
    Trackers(StorageDictionary storage, const DailyFirstAppOpenTrackerProperties& firstAppOpen)
        : _storage(std::move(storage)),
          _dailyFirstAppOpenTracker(_storage.GetStorageDict("DailyFirstAppOpenTracker"), firstAppOpen) {}

    StorageDictionary Serialize() override {
        _dailyFirstAppOpenTracker.Serialize();
        return _storage;
    }

    const DailyFirstAppOpenTracker& GetDailyFirstAppOpenTracker() const { return _dailyFirstAppOpenTracker; }

private:
    StorageDictionary _storage;
    DailyFirstAppOpenTracker _dailyFirstAppOpenTracker;
};

} // namespace vtl
