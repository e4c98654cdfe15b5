#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Enum.h"

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace vtl::promo {

ENUM(AdType, Interstitial, Banner, Icon)

std::string GetCacheDir(); // for the pictures, and for the file that GetSaveFilePath names
std::string GetSaveFilePath();

// One of the maker's other games.
struct AdGame {
    bool IsInstalled() const;

    std::uint32_t id = 0;
    int maxViews = 0; // of its interstitials, a day; none if not positive
    std::string name, appId;
    std::string downloadUrl; // of the web or the store
};

// One picture for a game.
struct Ad {
    bool IsDownloaded() const;
    std::string GetAssetPath() const { return GetCacheDir() + "/" + assetFile; }
    std::string GetCreativeName() const { return assetFile.substr(0, assetFile.rfind('.')); }
    // Nobody interrupts a player for a game that is there already.
    bool IsWanted() const { return type != AdType::Interstitial || !game.IsInstalled(); }

    std::uint32_t id = 0;
    AdType type = AdType::Interstitial;
    AdGame game;
    int weight = 0;
    int maxViews = 0; // a day; none if not positive
    std::string assetUrl;
    std::string assetFile; // a plain name, harmless in the cache
};

using AdBucket = std::vector<std::shared_ptr<const Ad>>;
using AdBuckets = std::array<AdBucket, 3>; // by type

// Ads that come first for a while.
struct AdCampaign {
    std::uint32_t id = 0;
    int maxViews = 1;
    engine::DateTime startDate, endDate; // local
    AdBuckets adBuckets;
};

// What the promotion service wants to be shown. Ads that could do harm, or that are for this very game, are left out.
struct CrossPromoRules {
    // Nothing if the answer has no rules of our version, or broken ones.
    static std::optional<CrossPromoRules> ProcessRules(std::string_view answer, engine::DateTime creationDate);

    std::string jsonRules; // the whole answer
    std::string rulesTag;
    engine::DateTime creationDate, expirationDate; // expired rules are shown until there are new ones
    AdBuckets adBuckets;
    std::vector<AdCampaign> campaigns; // the most important first
};

} // namespace vtl::promo
