/*
 * Fetches the two tables of a leaderboard, keeps them in caches and tells listeners by event.
 * GetLeaderboard chooses a cache and gives it Fetch as its way to load; Fetch turns the server's
 * answer into entries and returns them through onEntries. The derived managers only add the texts
 * that explain the scores.
 */
#include "Model/World/Leaderboards/SimpleLeaderboardsManagers.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Services/Backend/IfOK.h"
#include "Model/Services/Backend/PellorServer.h"

#include <algorithm>

namespace vtl {

using Localization::Format;
using Localization::Key;

BaseSimpleLeaderboardsManager::BaseSimpleLeaderboardsManager(StorageDictionary storage, std::string name,
                                                             PellorServer& server,
                                                             const BaseSimpleLeaderboardScoreSyncer& scoreSyncer)
    : _storage(std::move(storage)),
      _name(std::move(name)),
      _server(server),
      _scoreSyncer(scoreSyncer),
      _top(_storage.GetStorageDict("GlobalTopCache"), server, MaxLeaderboardEntries),
      _aroundMe(_storage.GetStorageDict("GlobalAroundCache"), server, MaxLeaderboardEntries) {}

StorageDictionary BaseSimpleLeaderboardsManager::Serialize() {
    // This has to come before the caches serialize, or the old lines would be saved once more.
    if (!_server.GetAuthenticationController().IsAuthenticationAllowed()) { // after a deletion nothing names the player
        _top.Forget();
        _aroundMe.Forget();
    }
    // The results are dropped, because the caches were built on dictionaries taken from _storage,
    // which is what gets returned.
    _top.Serialize();
    _aroundMe.Serialize();
    return _storage;
}

// The type is bound into Fetch and into both callbacks, so the cache needn't know which table it
// holds, and listeners can tell the answers apart.
void BaseSimpleLeaderboardsManager::GetLeaderboard(LeaderboardEntriesType type, bool force) {
    const bool isTop = type == LeaderboardEntriesType::Top;
    // The choice below tests for Top alone; without this check an unknown value would be taken for
    // Around.
    if (!isTop && type != LeaderboardEntriesType::Around) {
        throw engine::Error(fmt::format("Unknown LeaderboardEntriesType: {}", int(type)));
    }
    (isTop ? _top : _aroundMe)
        .PullLeaderboard(
            _name + (isTop ? " SLB - Top" : " SLB - AroundMe"), force,
            std::bind_front(&BaseSimpleLeaderboardsManager::Fetch, this, type),
            {this, [this, type](const SimpleLeaderboard& table) { LeaderboardChangedEvent.Raise(table, type); }},
            {this, [this, type] { LeaderboardErrorEvent.Raise(type); }});
}

void BaseSimpleLeaderboardsManager::Fetch(LeaderboardEntriesType type, const Cache::OnEntries& onEntries,
                                          const Cache::OnBackendError& onError) {
    const StringList profileKeys{VisitingGameProfileData::DataVersionKey, VisitingGameProfileData::LikeAmountKey};
    // onEntries is copied into the lambda, since the answer may arrive after Fetch has returned.
    const auto onAnswer = [this, onEntries](const GetLeaderboardEntriesResponse& response) {
        std::vector<SimpleLeaderboardEntry> entries;
        for (const auto& entry : response.entries) {
            // The limit is checked before the profile is saved, so of 130 lines the last 30 leave
            // neither an entry nor a cached profile.
            if (std::ssize(entries) == MaxLeaderboardEntries) {
                break; // profiles are saved too
            }
            if (entry.gameProfile) {
                _server.GetGameProfileCache().UpsertGameProfileData(*entry.gameProfile);
            }
            entries.push_back(SimpleLeaderboardEntry::FromBackend(entry));
        }
        onEntries(std::move(entries));
    };
    auto& api = _server.GetAPI().GetSimpleLeaderboardsAPI();
    const std::string& key = _scoreSyncer.GetLeaderboardKey();
    if (type == LeaderboardEntriesType::Top) {
        api.GetLeaderboardTop(key, MaxLeaderboardEntries, profileKeys, {this, IfOK(onAnswer, onError)}, onError);
    } else {
        // Asks by the total of this moment and not by the last synced one, so the neighbours fit
        // the score the player has now.
        api.GetLeaderboardAround40(key, _scoreSyncer.GetLocalEntry().totalScore, profileKeys,
                                   {this, IfOK(onAnswer, onError)}, onError);
    }
}

// Gold, silver and bronze stand for the primary, secondary and tertiary score. The first two texts
// name a building level, the third names employees.
LeaderboardInfoText SimpleLeaderboardsManager::GetInfoText() const {
    const auto gold = Key("gold_medal$n"), silver = Key("silver_medal$n"), bronze = Key("bronze_medal$n");
    // With maximum levels of 3, 10 and 7 the texts say 10. The list must not be empty, as
    // std::ranges::max needs at least one element.
    const auto* best = std::ranges::max(_buildings.GetAllBuildingProperties(), {}, &BuildingProperties::maximumLevel);
    const auto level = Localization::Integer(best->maximumLevel);
    return {Format(Key("leaderboard_score_info"), {Localization::ToLower(Key("medal$n"), true), gold, silver, bronze}),
            Format(Key("leaderboard_gold_score"), {gold, level}),
            Format(Key("leaderboard_silver_score"), {silver, level}),
            Format(Key("leaderboard_bronze_score"), {bronze, Key("employees")})};
}

// One sentence pattern serves the three leagues, in the order in which the tracker counts them:
// diamond, gold, silver.
LeaderboardInfoText LEILeaderboardsManager::GetInfoText() const {
    const auto finishIn = [](const LocalizedString& league) {
        return Format(Key("leaderboard_info_lei_rank"), {league});
    };
    return {Key("leaderboard_info_lei_description"), finishIn(Key("leaderboard_event_diamond_league")),
            finishIn(Key("leaderboard_event_gold_league")), finishIn(Key("leaderboard_event_silver_league"))};
}

} // namespace vtl
