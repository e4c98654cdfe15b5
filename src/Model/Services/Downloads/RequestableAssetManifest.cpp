/*
 * Builds the content server's addresses and turns the manifest's text into a lookup from key to
 * CRC. A text is accepted only if its hash is the expected one, and is then parsed into the map.
 * Serialize stores text and hash, not the map, so a saved manifest passes the same check as a
 * downloaded one.
 */
#include "Model/Services/Downloads/RequestableAssetManifest.h"

#include "Engine/Base/Json.h"
#include "Engine/Base/Text.h"
#include "Foundation/Json/MiniJsonDictionary.h"
#include "Foundation/Servers/ServerAddresses.h"
#include "Foundation/Servers/WebRequestExtensions.h"
#include "Foundation/Utilities/VTLGameConstants.h"

#include <fmt/format.h>

namespace vtl {
namespace {

std::string GetContentUrl(std::string_view file) {
    return fmt::format("{}/requestableassets/vtl6/v{}/{}/{}", GetServerAddress("content"),
                       RequestableAssetsUrl::CDNVersion, engine::ToText(VTLGameConstants::CurrentPlatformType), file);
}

} // namespace

bool RequestableAssetsUrl::HasServer() {
    return !GetServerAddress("content").empty();
}

std::string RequestableAssetsUrl::GetManifestHashUrl() {
    return GetContentUrl("hash.txt");
}

std::string RequestableAssetsUrl::GetManifestUrl() {
    return GetContentUrl("manifest.json");
}

// Only the address is in lower case; the cache and the CRC lookup use the key as given. Escaping
// comes last so that its output isn't altered.
std::string RequestableAssetsUrl::GetAssetUrl(std::string_view key) {
    return GetContentUrl(engine::EscapeForUrl(engine::ToLowerAscii(key)));
}

RequestableAssetManifest::RequestableAssetManifest(std::string json, std::uint32_t expectedHash)
    : _json(std::move(json)),
      _hash(expectedHash) {
    if (ToHash(_json) != _hash) {
        throw engine::Error("HashCode mismatch");
    }
    try {
        ReadAssets();
    } catch (const engine::Error& error) {
        throw engine::Error(fmt::format("Failed to parse JSON to RequestableAssetManifestJson with exception:\n{}\n{}",
                                        error.what(), Excerpt(_json)));
    }
}

RequestableAssetManifest::RequestableAssetManifest(const StorageDictionary& storage)
    : RequestableAssetManifest(storage.Get("JSON", ""), storage.Get("Hash", std::uint32_t(0))) {}

StorageDictionary RequestableAssetManifest::Serialize() const {
    StorageDictionary storage;
    storage.Set("JSON", _json);
    storage.Set("Hash", _hash);
    return storage;
}

void RequestableAssetManifest::ReadAssets() {
    const auto root = MiniJsonDictionary::TryCastObject(engine::ParseJson(_json));
    const auto* assets = root ? root->TryGetList("_assets") : nullptr;
    if (!assets) {
        throw engine::Error("There is no list '_assets'.");
    }
    for (const engine::Value& asset : *assets) {
        // Items that aren't objects are skipped. If a key comes twice, emplace keeps the first
        // CRC. The CRC is read with 64 bits because one above 2147483647 doesn't fit a signed
        // 32-bit number.
        if (const auto entry = MiniJsonDictionary::TryCastObject(asset)) {
            _crcs.emplace(entry->GetValue<std::string>("_key"), std::uint32_t(entry->GetValue<std::int64_t>("_crc")));
        }
    }
}

std::uint32_t RequestableAssetManifest::ToHash(std::string_view text) {
    std::uint32_t hash = 2166136261;
    for (const char16_t unit : engine::ToUtf16(text)) {
        // Unsigned arithmetic wraps at 32 bits, which the hash relies on: "a" gives (2166136261 ^
        // 97) * 16777619, cut to 3826002220.
        hash = (hash ^ unit) * 16777619;
    }
    return hash;
}

std::uint32_t RequestableAssetManifest::GetCRC(std::string_view key) const {
    const auto found = _crcs.find(key);
    return found == _crcs.end() ? 0 : found->second;
}

} // namespace vtl
