/*
 * Keeps three counters in memory, read from storage at construction and written back when
 * Serialize runs.
 */
#include "Model/World/Leaderboards/LEILeaderboardScoreTracker.h"

namespace vtl {
namespace {

constexpr auto DiamondPlacementsKey = "NumberOfDiamondLeaguePlacements";
constexpr auto GoldPlacementsKey = "NumberOfGoldLeaguePlacements";
constexpr auto SilverPlacementsKey = "NumberOfSilverLeaguePlacements";

} // namespace

// The counters are read from _storage, since the parameter has been moved from; _storage must
// therefore stay declared before _placements.
LEILeaderboardScoreTracker::LEILeaderboardScoreTracker(StorageDictionary storage)
    : _storage(std::move(storage)),
      _placements{_storage.Get(DiamondPlacementsKey, 0), _storage.Get(GoldPlacementsKey, 0),
                  _storage.Get(SilverPlacementsKey, 0)} {}

StorageDictionary LEILeaderboardScoreTracker::Serialize() {
    _storage.Set(DiamondPlacementsKey, _placements.primary);
    _storage.Set(GoldPlacementsKey, _placements.secondary);
    _storage.Set(SilverPlacementsKey, _placements.tertiary);
    return _storage;
}

// Raises one counter at most: Gold turns 2, 5, 1 into 2, 6, 1, while Bronze matches no line and
// changes nothing.
void LEILeaderboardScoreTracker::AddEventScore(LEILeagueType league) {
    _placements.primary += league == LEILeagueType::Diamond ? 1 : 0;
    _placements.secondary += league == LEILeagueType::Gold ? 1 : 0;
    _placements.tertiary += league == LEILeagueType::Silver ? 1 : 0;
}

} // namespace vtl
