/*
 * Appends the reports that the game posts to reports.txt as readable text. Two addresses share
 * KeepReport and differ in the field that has to be filled and that heads the report.
 */
#include "server/StandInServer.h"

namespace vtl::server {
namespace {

Answer KeepReport(const StandInServer& server, const Request& request, const std::string& kindField) {
    if (request.method != "POST" || request.GetField(kindField).empty()) {
        return {"That is no report.", 400};
    }
    std::string report = "== " + request.GetField(kindField) + "\n";
    // The heading's field appears again here among the others, each as "name: value".
    for (const auto& [name, value] : request.fields) {
        report.append(name).append(": ").append(value).append("\n");
    }
    // The answer of Collect is passed on, so the game gets a 500 if the report could not be
    // written.
    return server.Collect("reports.txt", report);
}

} // namespace

// Errors, freezes and crashes of the game.
void AddReportEndpoints(StandInServer& server) {
    server.On("/game/v2/vtl6/error.php",
              [&server](const Request& request) { return KeepReport(server, request, "log"); });
    server.On("/game/v2/vtl6/ng_log.php",
              [&server](const Request& request) { return KeepReport(server, request, "lType"); });
}

} // namespace vtl::server
