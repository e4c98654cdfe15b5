/*
 * Answers promotion requests with one set of rules, takes in reports, and serves the pictures that
 * the rules point to.
 */
#include "Engine/Base/Text.h"
#include "server/StandInServer.h"

#include <filesystem>

namespace vtl::server {

// The same rules for everybody, and their pictures. Reports are kept in promotion-reports.txt.
void AddPromotionEndpoints(StandInServer& server) {
    server.On("/promo/", [&server](const Request& request) {
        if (request.GetField("command") == "report") {
            server.Collect("promotion-reports.txt", request.GetField("data") + "\n");
            return Answer{R"({"status": "OK"})", 200, "application/json"};
        }
        // The port is chosen when the server is made, so the address of the pictures can only be
        // filled in here.
        const auto rules = engine::ReplaceAll(server.Read("server/promotion-rules.txt"), "PICTURES",
                                              server.GetUrl() + "/promo/pictures");
        return Answer{rules, 200, "application/json"};
    });
    // This has to come after "/promo/", which matches these paths too: among matching prefixes the
    // latest one wins.
    server.On("/promo/pictures/", [&server](const Request& request) {
        for (const std::string& file : server.List("server/promotion")) {
            // Only the last part of the path is compared, with names from the list, so nothing
            // outside that folder can be asked for.
            if (std::filesystem::path(file).filename() == std::filesystem::path(request.path).filename()) {
                return Answer{server.Read(file), 200, "image/png"};
            }
        }
        return Answer{"There is no such picture.", 404};
    });
}

} // namespace vtl::server
