#pragma once

#include "server/StandInServer.h"

#include <string>

// Gift codes: players redeem them on a web page, and the game's older server lists their gifts from then on.
namespace vtl::server {

std::string ListGifts(const StandInServer& server, const std::string& userKey); // lines of "gift.CODE = reward"
bool RedeemGiftCode(const StandInServer& server, const std::string& userKey, const std::string& typedCode);
void ForgetGifts(const StandInServer& server, const std::string& userKey); // but not that their codes are used

} // namespace vtl::server
