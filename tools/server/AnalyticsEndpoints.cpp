#include "server/StandInServer.h"

#include <filesystem>
#include <fstream>

namespace vtl::server {
namespace {

constexpr std::uintmax_t MaxCollectedBytes = 16 << 20; // then the file is put aside, in the place of the one before

// Batches that follow each other read as one, so a single `protoc --decode` shows them all.
Answer Collect(const std::filesystem::path& folder, const Request& request) {
    if (request.method != "POST" || request.body.empty()) {
        return {"That is no batch of events.", 400};
    }
    const auto path = folder / "events.bin";
    std::filesystem::create_directories(folder);
    if (std::filesystem::exists(path) && std::filesystem::file_size(path) > MaxCollectedBytes) {
        std::filesystem::rename(path, folder / "events-before.bin");
    }
    std::ofstream file(path, std::ios::binary | std::ios::app);
    return file << request.body << std::flush ? Answer{"ok"} : Answer{"The batch can't be kept.", 500};
}

} // namespace

// The collector of the game's events, and the remote values of the mobile services.
void AddAnalyticsEndpoints(StandInServer& server) {
    server.On("/analytics/events",
              [&server](const Request& request) { return Collect(server.GetDataFolder(), request); });
    server.SetAnswer("/analytics/get_properties",
                     R"({"sendIntervalSeconds": 10, "maxQueueLength": 1000, "chunkSize": 100})");
    server.On("/mobile/remote-values", [&server](const Request&) {
        return Answer{"[remote values]\n" + server.Read("server/remote-values.txt")};
    });
}

} // namespace vtl::server
