#pragma once

#include "Model/Services/Backend/Records/ProfileRecords.h"
#include "server/Backend/Backend.h"

#include <string>

namespace vtl::server {

// With those of its custom values that the keys name. Refuses with the code if there is no such player.
PellorGameProfile GetProfile(const Call& call, const std::string& userId, const StringList& keys,
                             Code code = Code::GameProfileNotFound);

void SetProfileValue(Database& db, const std::string& userId, const std::string& key, const std::string& value);
void SetCallersLevel(const Call& call, std::int32_t level);

void RequireGoodName(const std::string& name);

} // namespace vtl::server
