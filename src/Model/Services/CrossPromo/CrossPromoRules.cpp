/*
 * Turns the server's JSON answer into rules: games first, then the ads that refer to them, then
 * the campaigns that refer to those ads. An unusable ad is left out by itself, whereas an error
 * thrown while reading the rules discards the whole set. The paths of the picture cache and of the
 * save file, which share a folder, are defined here as well.
 */
#include "Model/Services/CrossPromo/CrossPromoRules.h"

#include "Engine/Base/Error.h"
#include "Engine/Platform/Files.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Collections/Queries.h"
#include "Foundation/Json/JsonHelper.h"
#include "Foundation/Utilities/DebugUtility.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Model/Core/Device/NativeBindings.h"

#include <algorithm>

namespace vtl::promo {

namespace {

constexpr auto RulesVer = "0.2";
constexpr int RulesDefaultLifeTime = 3600; // seconds
// The position is the number of the AdType, as the loops below cast the index to it; a change in
// the order of either must be made in both.
constexpr const char* BucketNames[] = {"ads.interstitial", "ads.banner", "ads.icon"};

bool IsSafeToOpen(std::string_view address) {
    return address.starts_with("https://") || address.starts_with("http://") || address.starts_with("market://");
}

// It must stay inside the cache, and keep away from the save file and its stand-bys.
bool IsSafeFileName(std::string_view name) {
    const bool isReserved =
        name == "promo" || name.starts_with("promo.") || name == "promo_temp" || name == "promo_back";
    // A '/' needs no check because ReadAd passes only what follows the last one. The leading dot
    // rules out "..", and "promo.png" is refused for its reserved beginning.
    return !name.empty() && name.size() < 200 && !name.starts_with('.') && !isReserved &&
           std::ranges::none_of(name, [](unsigned char letter) { return letter < ' ' || letter == '\\'; });
}

std::vector<JsonHelper> GetObjects(const JsonHelper& json, std::string_view path) {
    const auto values = json.GetArrayAsList(path);
    return {values.begin(), values.end()};
}

AdGame ReadGame(const JsonHelper& json) {
    return {json.GetUInt("id"), json.GetInt("cap"), json.GetString("name"), json.GetString("app_id"),
            json.GetString("download_url")};
}

std::shared_ptr<const Ad> ReadAd(const JsonHelper& json, AdType type, const std::vector<AdGame>& games) {
    const AdGame* game = QuorLinq::FindBy(games, &AdGame::id, json.GetUInt("game"));
    // For "a/b/icon.png" the file is "icon.png". Without a slash, rfind gives npos, which plus 1
    // wraps to 0 and keeps the whole string; a slash at the end leaves an empty name, which is
    // refused below.
    const std::string url = json.GetString("asset"), file = url.substr(url.rfind('/') + 1);
    // Drops ads whose game is unknown or has no app id, and also those for this very game.
    if (!game || game->appId.empty() || game->appId == VTLGameConstants::AppID || !IsSafeToOpen(game->downloadUrl) ||
        !IsSafeFileName(file)) {
        return nullptr;
    }
    return std::make_shared<const Ad>(
        Ad{json.GetUInt("id"), type, *game, json.GetInt("weight"), json.GetInt("cap"), url, file});
}

engine::DateTime ReadDate(const JsonHelper& json, std::string_view key) {
    const auto date = engine::DateTime::Parse(json.GetString(key));
    // The exception ends the reading of all rules, so one campaign with a bad date costs the whole
    // answer.
    return date ? *date : throw engine::Error(fmt::format("A campaign's '{}' is no date.", key));
}

AdCampaign ReadCampaign(const JsonHelper& json, const AdBuckets& all) {
    AdCampaign campaign{json.GetUInt("id"), json.GetInt("cap", 1), ReadDate(json, "start"), ReadDate(json, "end")};
    for (std::size_t type = 0; type < all.size(); ++type) {
        for (const std::int32_t id : json.GetIntArray(BucketNames[type])) {
            // Campaigns list only ids, and those not found among the ads of the same type are
            // skipped. The campaign shares the Ad object with the general bucket. The ids arrive
            // signed, hence the cast: -1 would match 4294967295.
            if (auto ad = QuorLinq::Find(all[type], [id](const auto& each) { return each->id == std::uint32_t(id); })) {
                campaign.adBuckets[type].push_back(std::move(ad));
            }
        }
    }
    return campaign;
}

void ReadAdsAndCampaigns(const JsonHelper& json, CrossPromoRules& rules) {
    std::vector<AdGame> games;
    std::ranges::transform(GetObjects(json, "games"), std::back_inserter(games), ReadGame);
    for (std::size_t type = 0; type < rules.adBuckets.size(); ++type) {
        for (const JsonHelper& each : GetObjects(json, BucketNames[type])) {
            if (auto ad = ReadAd(each, AdType(type), games)) {
                rules.adBuckets[type].push_back(std::move(ad));
            }
        }
    }
    for (const JsonHelper& each : GetObjects(json, "campaigns")) {
        rules.campaigns.push_back(ReadCampaign(each, rules.adBuckets));
    }
}

} // namespace

std::string GetCacheDir() {
    return engine::Application::Get().GetFiles().GetPersistentFolder() + "/promocache";
}

std::string GetSaveFilePath() {
    return GetCacheDir() + "/promo";
}

bool AdGame::IsInstalled() const {
    return InstallChecker::IsAppInstalled(appId);
}

bool Ad::IsDownloaded() const {
    // Asks the disk at every call, so the answer changes as soon as a picture is written or
    // cleaned away.
    return engine::Application::Get().GetFiles().Exists(GetAssetPath());
}

std::optional<CrossPromoRules> CrossPromoRules::ProcessRules(std::string_view answer, engine::DateTime creationDate) {
    const JsonHelper root = JsonHelper::Parse(answer);
    const auto json = root.GetObject("rules");
    // Answers without a version, without rules or with rules of another version give no result,
    // and the caller keeps what it has.
    if (root.GetString("version").empty() || !json || json->GetString("version") != RulesVer) {
        return std::nullopt;
    }
    try {
        // Life is counted from the given date and not from the moment of reading: rules created at
        // 12:00 without a lifetime of their own expire at 13:00, even when loaded from the save
        // file at 12:50.
        CrossPromoRules rules{std::string(answer), json->GetString("uuid"), creationDate,
                              creationDate.AddSeconds(json->GetInt("lifetime", RulesDefaultLifeTime))};
        ReadAdsAndCampaigns(*json, rules);
        return rules;
    } catch (const std::exception& error) {
        DebugUtility("CrossPromoSDK").LogWarning("An error occurred: " + engine::Describe(error));
        return std::nullopt;
    }
}

} // namespace vtl::promo
