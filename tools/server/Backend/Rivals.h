#pragma once

#include "Model/Services/Backend/Records/ProfileRecords.h"
#include "server/Backend/Backend.h"

#include <cstdint>
#include <optional>
#include <string>

// The invented players of content/server/rivals.txt. All that they do follows from their names and from the time.

namespace vtl::server {

// Gives those who lack them an account, and their places on the leaderboards that last.
void AddRivals(Database& db, const StandInServer& server);

// Brings their scores on an event's board up to now.
void LetRivalsPlay(const Call& call, std::int64_t eventId, const std::string& board);

// Of the blobs cities/LEVEL.txt, the one for the rival's level.
std::optional<PellorVisitingData> FindRivalCity(const StandInServer& server, const PellorGameProfile& rival);

} // namespace vtl::server
