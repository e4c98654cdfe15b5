/*
 * Serves the files of server/bundles together with a manifest of their keys and checksums and a
 * hash of that manifest. The manifest is written anew for each request that needs it, so a changed
 * bundle shows at once in both the hash and the manifest.
 */
#include "server/StandInServer.h"

#include "Engine/Base/Text.h"
#include "Model/Services/Downloads/RequestableAssetManifest.h"

#include <fmt/format.h>

#include <filesystem>

namespace vtl::server {
namespace {

// The file name without folder and extension: "server/bundles/Winter.zip" has the key "Winter".
std::string GetBundleKey(const std::string& file) {
    return std::filesystem::path(file).stem().string();
}

std::string WriteManifest(const StandInServer& server) {
    std::vector<std::string> assets;
    // The order of the list goes into the text and so into the hash. List returns sorted names,
    // which keeps the hash the same while the files are the same.
    for (const std::string& file : server.List("server/bundles")) {
        assets.push_back(fmt::format(R"({{"_key": "{}", "_crc": {}}})", GetBundleKey(file), server.GetCrc(file)));
    }
    return fmt::format(R"({{"_cdnVersion": {}, "_commitHash": "", "_assets": [{}]}})", RequestableAssetsUrl::CDNVersion,
                       engine::Join(assets, ", "));
}

Answer ServeContentFile(const StandInServer& server, std::string_view name) {
    if (name == "hash.txt") {
        return {std::to_string(RequestableAssetManifest::ToHash(WriteManifest(server)))};
    }
    if (name == "manifest.json") {
        return {.body = WriteManifest(server), .contentType = "application/json"};
    }
    for (const std::string& file : server.List("server/bundles")) {
        // The name asked for has to be in lower case, while the manifest gives the key as the file
        // spells it.
        if (engine::ToLowerAscii(GetBundleKey(file)) == name) {
            return {.body = server.Read(file), .contentType = "application/zip"};
        }
    }
    return {"There is no such bundle.", 404};
}

} // namespace

// The bundles of live events.
void AddContentEndpoints(StandInServer& server) {
    const auto path = fmt::format("/content/requestableassets/vtl6/v{}/Playstore/", RequestableAssetsUrl::CDNVersion);
    // The handler is chosen by this prefix, so the path is at least that long and substr can't run
    // past its end.
    server.On(path, [&server, length = path.size()](const Request& request) {
        return ServeContentFile(server, std::string_view(request.path).substr(length));
    });
}

} // namespace vtl::server
