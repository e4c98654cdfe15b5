#pragma once

#include "Definitions/Rewards/Reward.h"
#include "Foundation/Utilities/Range.h"
#include "Model/World/Leaderboards/LEILeaderboardScoreTracker.h"

#include <cstdint>
#include <limits>
#include <string>
#include <vector>

namespace vtl {

class IBuildingPropertiesList;
class PropertyDictionary;

// Some ranks of an event's leaderboard, and what is won by finishing there.
struct LEILeagueProperties {
    static constexpr std::int64_t Unbounded = std::numeric_limits<std::int64_t>::max();

    std::string baseKey;
    LEILeagueType leagueType = LEILeagueType::Bronze;
    Range<std::int64_t> range; // 0 is the first place
    Reward reward;
};

// The leagues of one event, the best first. Their ranges may leave gaps, or overlap.
class LEILeaguesProperties {
public:
    explicit LEILeaguesProperties(std::vector<LEILeagueProperties> leagues); // an error if there is none
    LEILeaguesProperties(const PropertyDictionary& section, const IBuildingPropertiesList& buildings);

    const std::vector<LEILeagueProperties>& GetLeaguePropertiesList() const { return _leagues; }
    const LEILeagueProperties& GetLeagueProperties(std::int64_t rank) const; // the last one, if none has that rank
    const LEILeagueProperties* GetSuperiorLeagueProperties(const LEILeagueProperties& league) const; // may be null

private:
    std::vector<LEILeagueProperties> _leagues;
};

} // namespace vtl
