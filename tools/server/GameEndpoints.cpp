#include "server/StandInServer.h"

#include "Engine/Base/Encoding.h"
#include "server/GiftEndpoints.h"

#include <fmt/format.h>

#include <cstdint>
#include <string>

namespace vtl::server {
namespace {

// A device's ids follow from its secret one. So nothing has to be kept, and whoever only knows the support id of a
// player can't speak for them.
struct User {
    std::int64_t id;
    std::string key;
};

User GetUser(const Request& request) {
    const std::string digest = engine::Sha256(request.GetField("uid"));
    return {std::stoll(digest.substr(0, 7), nullptr, 16), digest.substr(7, 8)};
}

Answer DescribeUser(const StandInServer& server, const Request& request) {
    const User user = GetUser(request);
    return {fmt::format("userId = {}\nuserKey = {}\ntime = {:.0f}\n", user.id, user.key, request.now.GetUnixSeconds()) +
            ListGifts(server, user.key) + server.Read("server/user-properties.txt")};
}

// No mail is sent.
Answer Subscribe(const std::string& email) {
    const auto at = email.find('@');
    const bool isAddress = at > 0 && email.find('.', at) != std::string::npos;
    return {isAddress ? "SUCCESS" : "Invalid email address"};
}

Answer AnswerAction(const StandInServer& server, const Request& request) {
    const std::string action = request.GetField("action");
    const std::string userKey = GetUser(request).key, claimedKey = request.GetField("userKey");
    if (!claimedKey.empty() && claimedKey != userKey) { // none before the first answer
        return {"This is another player's key.", 400};
    }
    if (action == "getallpricepoints") {
        return {server.Read("store/defaultpricepoints-android.txt")};
    }
    if (action == "register") {
        return Subscribe(request.GetField("email"));
    }
    if (action == "redeemcode_extended") {
        return {RedeemGiftCode(server, userKey, request.GetField("code")) ? "SUCCESS" : "Invalid code"};
    }
    if (action == "account_delete") {
        ForgetGifts(server, userKey);
        return {"SUCCESS"};
    }
    return action == "purchase_intent" ? Answer{"ok"} : Answer{"There is no such action.", 400};
}

} // namespace

// The game's older server, and the one that puts players into test groups.
void AddGameEndpoints(StandInServer& server) {
    server.SetAnswer("/game/time.html", ""); // its date is what counts
    server.On("/game/v2/vtl6/userprops.php",
              [&server](const Request& request) { return DescribeUser(server, request); });
    server.On("/game/v2/vtl6/api.php", [&server](const Request& request) { return AnswerAction(server, request); });
    server.On("/ab/vtl6", [&server](const Request&) { return Answer{server.Read("server/test-groups.txt")}; });
}

} // namespace vtl::server
