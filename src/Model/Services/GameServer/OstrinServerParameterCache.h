#pragma once

#include <cstdint>

namespace vtl {

// What servers are told of the player's progress. Kept outside the save, for the questions that are asked before there
// is a game. Numbers are cut to 32 bits.
struct OstrinServerParameterCache {
    static OstrinServerParameterCache Load();
    void Store() const;

    std::int64_t minutesPlayed = 0;
    std::int64_t sessions = 0;
    std::int64_t level = 0;
    std::int64_t gold = 0;
    std::int64_t cash = 0;
    std::int64_t islandsUnlocked = 0;
    std::int64_t chestsOpened = 0;
    std::int64_t videosWatched = 0;
    bool hasNoAdsPass = false;
};

} // namespace vtl
