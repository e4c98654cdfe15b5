#pragma once

#include "Foundation/Persistence/StorageDictionary.h"

#include <cstdint>
#include <map>
#include <string>
#include <string_view>

namespace vtl {

// Where the content server keeps what.
namespace RequestableAssetsUrl {

// Another one makes all downloads void. To be raised once the game can't read what players may have downloaded.
inline constexpr std::int32_t CDNVersion = 5;

bool HasServer();
std::string GetManifestHashUrl();
std::string GetManifestUrl();
std::string GetAssetUrl(std::string_view key);

} // namespace RequestableAssetsUrl

// The list of all bundles on the content server, with the CRC of each file.
class RequestableAssetManifest {
public:
    // An error if the text doesn't have that hash, or isn't such a list.
    RequestableAssetManifest(std::string json, std::uint32_t expectedHash);
    explicit RequestableAssetManifest(const StorageDictionary& storage);
    StorageDictionary Serialize() const;

    // FNV-1a over the UTF-16 units.
    static std::uint32_t ToHash(std::string_view text);

    std::uint32_t GetHash() const { return _hash; }
    std::uint32_t GetCRC(std::string_view key) const; // 0 if it isn't listed

private:
    void ReadAssets();

    std::string _json;
    std::uint32_t _hash;
    std::map<std::string, std::uint32_t, std::less<>> _crcs;
};

} // namespace vtl
