/*
 * Stores scores and answers rankings for the simple, event and monthly leaderboards. They share
 * one scores table, where a board's name begins with its family, as in "event/12". A reading call
 * gets that name from GetBoard, loads the whole board into a Standings and takes a slice or one
 * entry from it. The Boards structs supply what differs between families, so that GetTop and
 * GetAround are written once as templates.
 */
#include "Model/Services/Backend/Records/LeaderboardRecords.h"
#include "server/Backend/Profiles.h"
#include "server/Backend/Rivals.h"

#include <fmt/format.h>

#include <algorithm>
#include <span>

namespace vtl::server {

namespace {

using Entries = std::span<const BaseLeaderboardsEntry>;

constexpr std::ptrdiff_t EntriesAround = 40;

// One leaderboard as it stands now. Among equals players come before rivals, so they find themselves around their
// score.
class Standings {
public:
    Standings(const Call& call, const std::string& board) {
        for (const Row& row : call.db.All("SELECT id, name, total, level FROM scores JOIN accounts ON id = account "
                                          "WHERE board = ? ORDER BY total DESC, is_rival, id",
                                          board)) {
            // The fourth value is the number of entries loaded before this one. Places therefore
            // start at 0, and equal totals still get different places.
            _entries.push_back({row.Text(0), row.Text(1), row.Long(2), std::ssize(_entries), row.Int(3)});
        }
    }

    // The span looks into this object, so it must be used up while the Standings lives. A board
    // shorter than the amount is given whole.
    Entries GetTop(std::int32_t amount) const {
        return Entries(_entries).first(std::min(std::size_t(amount), _entries.size()));
    }
    // Finds where the score would stand and takes up to 40 entries around it, shifted to stay
    // inside the board. Of 100 entries with 70 better, it gives 50 to 89; with 95 better, the
    // start of 75 is cut to 60; with 10 better, it is raised to 0. A board of 5 has count 5 and
    // can only start at 0.
    Entries GetAround(std::int64_t score) const {
        const auto count = std::min(EntriesAround, std::ssize(_entries));
        const auto better =
            std::ranges::count_if(_entries, [score](const auto& entry) { return entry.totalScore > score; });
        return {_entries.begin() + std::clamp<std::ptrdiff_t>(better - count / 2, 0, std::ssize(_entries) - count),
                std::size_t(count)};
    }
    // The reference points into this Standings, so callers copy the entry before it goes.
    const BaseLeaderboardsEntry& GetEntryOf(const std::string& userId, Code code) const {
        const auto found = std::ranges::find(_entries, userId, &BaseLeaderboardsEntry::userId);
        Require(found != _entries.end(), code, "The player has no score there.");
        return *found;
    }

private:
    std::vector<BaseLeaderboardsEntry> _entries;
};

// The three families differ in how a call names its board and score, and in what their entries tell.
struct SimpleBoards {
    using Entry = SimpleLeaderboardsEntry;
    static constexpr auto ScoreField = "totalScore";

    static std::string GetBoard(const Call& call) { return "simple/" + call.OptionalText("optionalLeaderboardKey"); }
    static Entry Describe(const Call& call, const BaseLeaderboardsEntry& base) {
        using namespace LeaderboardsUtils;
        // One number holds three scores, the primary from bit 42 up, the secondary from bit 21 and
        // the tertiary below it, so sorting by total sorts by primary first. In 5 * 2^21 + 7 the
        // shift by 21 leaves 5 and the shift by 42 leaves 0.
        Entry entry{base, std::int32_t(base.totalScore >> 42 & MaxPrimaryScore),
                    std::int32_t(base.totalScore >> 21 & MaxSecondaryScore),
                    std::int32_t(base.totalScore & MaxTertiaryScore)};
        // Without keys no profile is read, which spares the queries for each entry.
        if (const auto keys = call.List("optionalProfileKeysJson"); !keys.empty()) {
            entry.gameProfile = GetProfile(call, base.userId, keys);
        }
        return entry;
    }
};

struct EventBoards {
    using Entry = EventLeaderboardsEntry;
    static constexpr auto ScoreField = "score";

    // This is more than a name: LetRivalsPlay has its turn here, before the caller loads or
    // changes the board, so scores it writes there are part of the standings.
    static std::string GetBoard(const Call& call) {
        std::string board = fmt::format("event/{}", call.Long("eventId"));
        LetRivalsPlay(call, call.Long("eventId"), board);
        return board;
    }
    static Entry Describe(const Call&, const BaseLeaderboardsEntry& base) {
        return {base, std::int32_t(base.totalScore)};
    }
};

struct MonthlyBoards {
    using Entry = MonthlyLeaderboardsEntry;
    static constexpr auto ScoreField = "score";

    static std::string GetBoard(const Call& call) { return "monthly/" + call.Text("leaderboardId"); }
    static Entry Describe(const Call&, const BaseLeaderboardsEntry& base) { return base; }
};

template <class Boards>
auto ListEntries(const Call& call, Entries entries) {
    LeaderboardEntriesResponse<typename Boards::Entry> response;
    for (const BaseLeaderboardsEntry& entry : entries) {
        response.entries.push_back(Boards::Describe(call, entry));
    }
    return response;
}

template <class Boards>
LeaderboardEntriesResponse<typename Boards::Entry> GetTop(const Call& call) {
    // The temporary Standings lives until the end of the whole expression, so the span stays valid
    // while ListEntries copies from it.
    return ListEntries<Boards>(call, Standings(call, Boards::GetBoard(call)).GetTop(call.Amount("amount")));
}

template <class Boards>
EntriesAroundResponse<LeaderboardEntriesResponse<typename Boards::Entry>> GetAround(const Call& call) {
    // The centre is the score named in the call, not the stored one, so a player without an entry
    // can ask too.
    return {ListEntries<Boards>(call, Standings(call, Boards::GetBoard(call)).GetAround(call.Long(Boards::ScoreField))),
            ELeaderboardAroundMode::FortyMaxAround};
}

// The level is set first because Standings reads it from accounts, and the returned entry should
// show the new one. The total is stored without a comparison with an earlier score, and the board
// is then loaded again to find the player's new place.
BaseLeaderboardsEntry PostScore(const Call& call, const std::string& board, std::int64_t total) {
    SetCallersLevel(call, call.Int("xpLevel"));
    call.db.Run("REPLACE INTO scores VALUES (?, ?, ?)", board, call.user, total);
    return Standings(call, board).GetEntryOf(call.user, Code::LeaderboardsError);
}

PostLeaderboardScoreResponse PostSimpleScore(const Call& call) {
    using namespace LeaderboardsUtils;
    // Each part is held to its own range, so a negative one counts as 0 and none can spill into
    // the bits of its neighbour.
    const auto total = CalcTotalScore(std::clamp(call.Int("primaryScore"), 0, MaxPrimaryScore),
                                      std::clamp(call.Int("secondaryScore"), 0, MaxSecondaryScore),
                                      std::clamp(call.Int("tertiaryScore"), 0, MaxTertiaryScore));
    return {.updatedEntry = SimpleBoards::Describe(call, PostScore(call, SimpleBoards::GetBoard(call), total))};
}

GetLeaderboardScoreResponse GetSimpleScore(const Call& call) {
    const Standings standings(call, SimpleBoards::GetBoard(call));
    return {.leaderboardEntry =
                SimpleBoards::Describe(call, standings.GetEntryOf(call.Text("userId"), Code::LeaderboardsError))};
}

PostEventLeaderboardScoreResponse PostEventScore(const Call& call) {
    return {.updatedEntry =
                EventBoards::Describe(call, PostScore(call, EventBoards::GetBoard(call), call.Int("score")))};
}

// Its id reads "2026-03", and the key behind that.
MonthlyLeaderboardSettingResponseObject GetMonth(engine::DateTime day, const std::string& key = {}) {
    const engine::DateTime first(day.GetYear(), day.GetMonth(), 1);
    // 31 days after the first is in the next month, whatever the length of this one, and going
    // back to day 1 gives its start. From 1 February 2026 this reaches 4 March, then 1 March.
    const engine::DateTime later = first.AddDays(31);
    return {fmt::format("{}-{:02}{}", first.GetYear(), first.GetMonth(), key), std::int64_t(first.GetUnixSeconds()),
            std::int64_t(later.AddDays(1 - later.GetDay()).GetUnixSeconds())};
}

PostMonthlyLeaderboardScoreResponse PostMonthlyScore(const Call& call) {
    // The month comes from the time of the request and not from the call, so a past month can be
    // read by its id but gets no new scores.
    const auto month = GetMonth(call.request.now, call.OptionalText("optionalLeaderboardKey"));
    return {{.updatedEntry = PostScore(call, "monthly/" + month.leaderboardId, call.Long("score"))},
            month.leaderboardId,
            month.startedDateTimeUTC,
            month.archiveDateTimeUTC};
}

// Wraps a listing handler and adds the id the call asked for to its answer.
template <auto GetEntries>
GetMonthlyLeaderboardEntriesResponse WithLeaderboardId(const Call& call) {
    return {GetEntries(call), call.Text("leaderboardId")};
}

GetMonthlyLeaderboardEntryResponse GetMonthlyScore(const Call& call) {
    return {.leaderboardEntry =
                Standings(call, MonthlyBoards::GetBoard(call)).GetEntryOf(call.user, Code::MonthlyLeaderboardsError)};
}

GetMonthlyLeaderboardsDataResponse GetMonths(const Call& call) {
    const engine::DateTime now = call.request.now;
    // Going back by the day of the month lands on the last day of the month before: 15 March less
    // 15 days is 28 February in 2026.
    return {.activeLeaderboardSetting = GetMonth(now),
            .previousLeaderboardSetting = GetMonth(now.AddDays(-now.GetDay()))};
}

} // namespace

void AddLeaderboardCalls(Backend& backend) {
    backend.On("POST simpleLeaderboards/postscore", PostSimpleScore);
    backend.On("POST simpleLeaderboards/getTopX", GetTop<SimpleBoards>);
    backend.On("POST simpleLeaderboards/getAround40", GetAround<SimpleBoards>);
    backend.On("POST simpleLeaderboards/getUserRankAndScore", GetSimpleScore);

    backend.On("POST eventleaderboards/v1/postscore", PostEventScore);
    backend.On("POST eventleaderboards/v1/getTopX", GetTop<EventBoards>);
    backend.On("POST eventleaderboards/v1/getAround40", GetAround<EventBoards>);

    backend.On("POST monthlyleaderboards/v1/postscore", PostMonthlyScore);
    backend.On("POST monthlyleaderboards/v1/getTopX", WithLeaderboardId<GetTop<MonthlyBoards>>);
    backend.On("POST monthlyleaderboards/v1/getAround40", WithLeaderboardId<GetAround<MonthlyBoards>>);
    backend.On("POST monthlyleaderboards/v1/getUserRankAndScore", GetMonthlyScore);
    backend.On("POST monthlyleaderboards/v1/getCurrentAndPreviousLeaderboards", GetMonths);
}

} // namespace vtl::server
