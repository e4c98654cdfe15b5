#pragma once

#include "Model/Services/Backend/Records/ProfileRecords.h"
#include "server/Backend/Backend.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// The invented players of content/server/rivals.txt. All that they do follows from their names and from the time.

namespace vtl::server {

struct Rival {
    std::string GetId() const;

    std::string name;
    int level = 0;
};

std::vector<Rival> ReadRivals(std::string_view text);

// Gives those who lack them an account, and all their places on the leaderboards that last. In the table of cities each
// stands with the scores of the city that make-rival-cities has laid out: lines "ID KINDS BUILDINGS EMPLOYEES" in
// cities/scores-*.txt.
void AddRivals(Database& db, const StandInServer& server);

// Brings their scores on an event's board up to now.
void LetRivalsPlay(const Call& call, std::int64_t eventId, const std::string& board);

// The blob cities/ID.txt.
std::optional<PellorVisitingData> FindRivalCity(const StandInServer& server, const std::string& id);

} // namespace vtl::server
