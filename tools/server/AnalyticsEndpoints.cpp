#include "server/StandInServer.h"

namespace vtl::server {

// The collector of the game's events, and the remote values of the mobile services.
void AddAnalyticsEndpoints(StandInServer& server) {
    // Batches that follow each other read as one, so a single `protoc --decode` shows them all.
    server.On("/analytics/events", [&server](const Request& request) {
        const bool isBatch = request.method == "POST" && !request.body.empty();
        return isBatch ? server.Collect("events.bin", request.body) : Answer{"That is no batch of events.", 400};
    });
    server.SetAnswer("/analytics/get_properties",
                     R"({"sendIntervalSeconds": 10, "maxQueueLength": 1000, "chunkSize": 100})");
    server.On("/mobile/remote-values", [&server](const Request&) {
        return Answer{"[remote values]\n" + server.Read("server/remote-values.txt")};
    });
}

} // namespace vtl::server
