/*
 * Fills the database with computed players. AddRivals reads their list, inserts the accounts that
 * are lacking, has Settle give the new ones their lasting scores and profile values, and then
 * ranks the cities. LetRivalsPlay can be called again and again for an event: it works out how
 * much of the event has passed and overwrites the scores on its board. The luck of a rival comes
 * from Dice seeded with the name, so it doesn't have to be stored.
 */
#include "server/Backend/Rivals.h"

#include "Engine/Base/Encoding.h"
#include "Engine/Base/Numbers.h"
#include "Engine/Base/Text.h"
#include "Foundation/Utilities/VTLGameVersion.h"
#include "Model/Services/Backend/Records/LeaderboardRecords.h"
#include "server/Backend/Profiles.h"
#include "server/LiveOpsEndpoints.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <random>
#include <sstream>

namespace vtl::server {

namespace {

constexpr auto CityBoard = "simple/";
constexpr auto MedalBoard = "simple/c839bcf5-8ce9-9f01-c9d9-31525510f22d";
constexpr int LeagueLevel = 15;
constexpr std::int64_t UnlistedEventSeconds = 5 * 24 * 3600;

// The field of an event. Its best ends near the top score, which an eager player beats; most end far below.
constexpr double TopEventScore = 8000;
constexpr double ShareWhoTakePart = 0.5;
constexpr double VisitsInAnEvent = 30;

// Numbers from 0 to 1, the same for the same subject.
class Dice {
public:
    // The first 8 hex digits of the digest make a seed of 32 bits. The rolls come in a fixed
    // sequence, so a roll added or moved in a caller changes the results of those after it.
    explicit Dice(const std::string& subject)
        : _numbers(std::stoul(engine::Sha256(subject).substr(0, 8), nullptr, 16)) {}

    // The generator gives 1 at the least, so a roll is above 0 and at most 1.
    double Roll() { return double(_numbers()) / double(std::minstd_rand::max()); }
    // From 0.6 to 1.4 times the usual, with the fraction cut off: around 6 gives 3 to 8.
    int Around(double usual) { return int(usual * (0.6 + 0.8 * Roll())); }

private:
    std::minstd_rand _numbers;
};

void SetScore(Database& db, const std::string& board, const std::string& account, std::int64_t total) {
    db.Run("REPLACE INTO scores VALUES (?, ?, ?)", board, account, total);
}

void Settle(Database& db, const std::string& id, const Rival& rival) {
    Dice dice(rival.name);
    const double level = rival.level;
    // Up to level 15 this is zero or less, so there are no medals. At level 35 it is 5 times the
    // roll, which reaches 2 from a roll of 0.4.
    if (const double leagues = (level - LeagueLevel) / 4 * dice.Roll(); leagues >= 2) {
        SetScore(db, MedalBoard, id,
                 LeaderboardsUtils::CalcTotalScore(dice.Around(leagues / 4), dice.Around(leagues / 2),
                                                   dice.Around(leagues)));
    }
    // At level 30 the likes lie between about 60 and 140. The visits below are the likes plus
    // about as many again, so they don't fall short of the likes.
    const int likes = dice.Around(level * level / 9);
    SetProfileValue(db, id, VisitingGameProfileData::DataVersionKey, "0");
    SetProfileValue(db, id, VisitingGameProfileData::LikeAmountKey, std::to_string(likes));
    SetProfileValue(db, id, VisitingGameProfileData::UniqueVisitsAmountKey, std::to_string(likes + dice.Around(likes)));
}

void RankCities(Database& db, const StandInServer& server) {
    for (const std::string& file : server.List("cities")) {
        if (file.starts_with("cities/scores-")) {
            std::istringstream lines(server.Read(file));
            std::string id;
            // Reading stops at the first line that doesn't fit the pattern, and the rest of that
            // file is passed over.
            for (int kinds = 0, buildings = 0, employees = 0; lines >> id >> kinds >> buildings >> employees;) {
                SetScore(db, CityBoard, id, LeaderboardsUtils::CalcTotalScore(kinds, buildings, employees));
            }
        }
    }
}

// From 0 to 1. An event that the calendar doesn't know has begun when it is first heard of.
double GetEventProgress(const Call& call, std::int64_t eventId) {
    auto time = FindEventTime(call.server, eventId);
    if (!time) {
        // Later inserts for the same event are ignored, so the time of the first call stays. Half
        // of the event has passed 2.5 days after it.
        call.db.Run("INSERT OR IGNORE INTO unlisted_events VALUES (?, ?)", eventId, call.Now());
        time = {call.db.Number("SELECT first_heard_of FROM unlisted_events WHERE id = ?", eventId),
                UnlistedEventSeconds};
    }
    return std::clamp(double(call.Now() - time->start) / double(time->duration), 0.0, 1.0);
}

// A rival joins at some time, most of them early, and then scores visit by visit, ever faster as the island fills.
std::optional<int> GetEventScore(const Rival& rival, std::int64_t eventId, double progress) {
    // Name and event together seed the dice. A later call repeats the same rolls, so with more
    // progress the score stays or grows.
    Dice dice(fmt::format("{}/{}", rival.name, eventId));
    // A roll of 0.25 joins at the very start, 0.5 after 6.5% of the event, and 1 after 59%.
    const double joined = std::max(0.0, 0.6 * std::pow(dice.Roll(), 3) - 0.01);
    if (rival.level < LeagueLevel || dice.Roll() > ShareWhoTakePart || progress < joined) {
        return std::nullopt;
    }
    const double zeal = dice.Roll();
    // The sixteenth power matters only near 1: a zeal of 0.5 leads to about 270, a zeal of 1 to
    // 8000.
    const double finalScore = TopEventScore * (0.005 + 0.115 * zeal * zeal + 0.88 * std::pow(zeal, 16));
    const double visits = std::floor((progress - joined) * VisitsInAnEvent + dice.Roll());
    // With 15 of the 30 visits made, the power of 1.8 gives about 29% of the final score.
    return dice.Around(6) + int(finalScore * std::pow(visits / VisitsInAnEvent, 1.8));
}

} // namespace

// The first 32 hex digits of the digest, laid out as a GUID. The id depends on the name alone, so
// a rival who is renamed in the list becomes another account.
std::string Rival::GetId() const {
    const std::string hex = engine::ToLowerAscii(engine::Sha256(name));
    return fmt::format("{}-{}-{}-{}-{}", hex.substr(0, 8), hex.substr(8, 4), hex.substr(12, 4), hex.substr(16, 4),
                       hex.substr(20, 12));
}

std::vector<Rival> ReadRivals(std::string_view text) {
    std::vector<Rival> rivals;
    std::istringstream lines{std::string(text)};
    for (std::string line; std::getline(lines, line);) {
        // A line such as "30=A,B" gives two rivals of level 30. A line without two sides or
        // without a number on the left gives none.
        const auto sides = engine::Split(line, '=');
        const auto level = sides.size() == 2 ? engine::ParseInt32(sides[0]) : std::nullopt;
        for (const std::string_view name : level ? engine::Split(sides[1], ',') : std::vector<std::string_view>()) {
            rivals.push_back({std::string(engine::Trim(name)), level.value_or(0)});
        }
    }
    return rivals;
}

void AddRivals(Database& db, const StandInServer& server) {
    for (const Rival& rival : ReadRivals(server.Read("server/rivals.txt"))) {
        const std::string id = rival.GetId();
        // An account that exists is left as it is, so a level changed in the list doesn't reach
        // it.
        if (db.Run("INSERT OR IGNORE INTO accounts (id, name, created, level, is_rival) VALUES (?, ?, 0, ?, 1)", id,
                   rival.name, rival.level)) {
            Settle(db, id, rival);
        }
    }
    RankCities(db, server);
}

void LetRivalsPlay(const Call& call, std::int64_t eventId, const std::string& board) {
    const double progress = GetEventProgress(call, eventId);
    for (const Row& row : call.db.All("SELECT id, name, level FROM accounts WHERE is_rival")) {
        if (const auto score = GetEventScore({row.Text(1), row.Int(2)}, eventId, progress)) {
            SetScore(call.db, board, row.Text(0), *score);
        }
    }
}

std::optional<PellorVisitingData> FindRivalCity(const StandInServer& server, const std::string& id) {
    const std::string city = server.Read(fmt::format("cities/{}.txt", id));
    return city.empty() ? std::nullopt
                        : std::optional(PellorVisitingData{.ownerMasterAccountId = id,
                                                           .gameVersion = ToText(VTLGameVersion::Current),
                                                           .saveGuid = id,
                                                           .visitingDataPayloadBase64 = city});
}

} // namespace vtl::server
