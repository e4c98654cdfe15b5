#pragma once

#include "Model/World/Leaderboards/LeaderboardEntries.h"

#include <algorithm>
#include <concepts>
#include <vector>

namespace vtl {

// A table of players, by rank. It never changes: the server's next answer is another one.
template <std::derived_from<BaseLeaderboardEntry> Entry>
class Leaderboard {
public:
    struct Merged;

    Leaderboard(std::vector<Entry> entries, std::size_t maxEntries)
        : _entries(std::move(entries)),
          _maxEntries(maxEntries) {
        std::ranges::stable_sort(_entries, {}, &Entry::rank);
    }
    Leaderboard(StorageDictionary storage, std::size_t maxEntries)
        : Leaderboard(storage.GetModels("Entries", &Entry::FromStorage), maxEntries) {}

    StorageDictionary Serialize() const {
        StorageDictionary storage;
        storage.Set("Entries", _entries);
        return storage;
    }

    const std::vector<Entry>& GetEntries() const { return _entries; }
    bool IsEmpty() const { return _entries.empty(); }

    // With the player's line where it belongs by the score of this moment, which the server may not know yet. Of two
    // equal scores the other player's comes first.
    Merged WithLocalEntry(const Entry& local, bool appendLocalEntryToEndIfMissing) const;

private:
    std::vector<Entry> _entries;
    std::size_t _maxEntries;
};

template <std::derived_from<BaseLeaderboardEntry> Entry>
struct Leaderboard<Entry>::Merged {
    Leaderboard leaderboard;
    Entry myEntry; // as it stands there; if it doesn't, the local entry
};

template <std::derived_from<BaseLeaderboardEntry> Entry>
auto Leaderboard<Entry>::WithLocalEntry(const Entry& local, bool appendLocalEntryToEndIfMissing) const -> Merged {
    std::vector<Entry> entries = _entries;
    const auto shiftFrom = [&entries](auto first, int places) {
        std::for_each(first, entries.end(), [places](Entry& entry) { entry.rank = ShiftRank(entry.rank, places); });
    };
    if (const auto old = std::ranges::find(entries, local.userId, &Entry::userId); old != entries.end()) {
        if (old->totalScore == local.totalScore) {
            return {*this, *old};
        }
        shiftFrom(entries.erase(old), -1);
    }

    Entry mine = local;
    const auto beaten =
        std::ranges::find_if(entries, [&](const Entry& other) { return other.totalScore < mine.totalScore; });
    if (beaten != entries.end()) {
        mine.rank = beaten->rank;
        shiftFrom(entries.insert(beaten, mine) + 1, 1);
        if (entries.size() > _maxEntries) {
            entries.pop_back();
        }
    } else if (appendLocalEntryToEndIfMissing && !entries.empty() && entries.size() == _maxEntries) {
        mine.rank = entries.back().rank;
        entries.back() = mine;
    } else if (appendLocalEntryToEndIfMissing) {
        mine.rank = entries.empty() ? 0 : ShiftRank(entries.back().rank, 1);
        entries.push_back(mine);
    }
    return {{std::move(entries), _maxEntries}, mine};
}

using SimpleLeaderboard = Leaderboard<SimpleLeaderboardEntry>;
using EventLeaderboard = Leaderboard<EventLeaderboardEntry>;

} // namespace vtl
