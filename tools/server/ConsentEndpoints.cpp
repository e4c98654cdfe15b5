/*
 * Answers the consent requests of the game with an empty JSON object if the command and the record
 * are as expected, and with status 400 otherwise.
 */
#include "server/StandInServer.h"

#include "Engine/Base/Json.h"

namespace vtl::server {
namespace {

// Only the presence of the two members counts, not their values. Text that can't be parsed throws,
// which is taken as no record.
bool IsConsentRecord(const std::string& text) {
    try {
        const engine::Value record = engine::ParseJson(text);
        return record.GetNode() && record.GetNode()->Contains("InstallId") &&
               record.GetNode()->Contains("ConsentGiven");
    } catch (const std::exception&) {
        return false;
    }
}

} // namespace

// Hears what a player has agreed to, and keeps nothing of it.
void AddConsentEndpoints(StandInServer& server) {
    server.On("/consent/", [](const Request& request) {
        const bool isUnderstood =
            request.GetField("command") == "getrules" && IsConsentRecord(request.GetField("data"));
        return isUnderstood ? Answer{"{}", 200, "application/json"} : Answer{"That is no record of a consent.", 400};
    });
}

} // namespace vtl::server
