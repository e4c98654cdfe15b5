/*
 * Sends the player's own city to the server and fetches those of others, which it caches for a
 * day. A push runs in steps: TryPushIslandVisitingData encodes the city on another thread,
 * OnEncoded decides whether it is worth sending, and the answer clears _isPushing, which lets no
 * second push start meanwhile. A visit is answered from the cache if both city and profile are
 * there, otherwise by the server.
 */
#include "Model/Services/Visiting/PellorVisitingManager.h"

#include "Engine/Base/Encoding.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/Backend/IfOK.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Storage/Migrations/Migrator.h"
#include "Storage/StorageController.h"

namespace vtl {
namespace {

constexpr auto VisitingDataCacheKey = "VisitingDataCache";
constexpr auto VisitingLogTag = "PellorVisitingManager";

// With the account in it: the same city is new to another one.
std::int32_t HashCity(const std::string& userId, const std::string& text) {
    // Eight hex digits are 32 bits, which unsigned long holds on every platform. The cast wraps
    // the upper half into negative numbers, "ffffffff" becoming -1, where a signed parse would
    // throw.
    return std::int32_t(std::stoul(engine::Sha256(userId + text).substr(0, 8), nullptr, 16));
}

engine::Callback<const PellorErrorResponse&> LogAndCall(const char* message, engine::Callback<> onError) {
    return [message, onError = std::move(onError)](const PellorErrorResponse& error) {
        LogErrorResponse(error, VisitingLogTag, message);
        onError();
    };
}

} // namespace

PellorVisitingManager::PellorVisitingManager(StorageDictionary storage, PellorServer& server)
    : _storage(std::move(storage)),
      _server(server),
      _pushCooldownEnd(AntiCheatDateTime::GetUtcNow()) {
    StorageDictionary entries = _storage.GetStorageDict(VisitingDataCacheKey);
    for (const auto& [userId, value] : *entries.GetInternalDictionary()) {
        _cachedVisitingData.emplace(userId->text, entries.GetStorageDict(userId->text));
    }
    // Entries may have expired, or lost their files, while the game wasn't running.
    PruneCache();
}

StorageDictionary PellorVisitingManager::Serialize() {
    // The entries go into the storage only here; changes to the cache in between touch the map
    // alone.
    _storage.Set(VisitingDataCacheKey, _cachedVisitingData);
    return _storage;
}

bool PellorVisitingManager::IsAllowedToPush() const {
    return !_isPushing && _server.IsAuthenticated() && AntiCheatDateTime::GetUtcNow() > _pushCooldownEnd;
}

void PellorVisitingManager::TryPushIslandVisitingData(StorageDictionary root, int playerLevel,
                                                      const std::string& saveGuid) {
    if (!IsAllowedToPush()) {
        return;
    }
    // Remembered now, as the player may change accounts while the city is being encoded; OnEncoded
    // compares it with the account of that moment.
    const std::string userId = _server.GetCachedMasterAccountUserData()->userId;
    // Freeing the tree takes as long as encoding it, so that is left to the other thread too.
    const auto handed = std::make_shared<StorageDictionary>(std::move(root));
    // Set before the load is made, so that no other call can replace _encoding while it runs.
    _isPushing = true;
    _encoding = std::make_unique<engine::BackgroundLoad<EncodedCity>>([handed, userId] {
        std::string text = StorageController::StorageToString(std::exchange(*handed, {}));
        const std::int32_t hash = HashCity(userId, text);
        return EncodedCity{hash, std::move(text)};
    });
    _encoding->CompletedEvent.Subscribe(this, [=, this] { OnEncoded(userId, playerLevel, saveGuid); });
}

void PellorVisitingManager::OnEncoded(const std::string& userId, int playerLevel, const std::string& saveGuid) {
    if (!_encoding->HasSucceeded()) {
        _isPushing = false;
        return;
    }
    EncodedCity city = std::move(_encoding->GetResult());
    // Three reasons to stop: the server already has this very city, nobody is logged in any more,
    // or another account is. The login is checked before the user data is dereferenced.
    _isPushing = city.hash != _pushedHash.GetValue() && _server.IsAuthenticated() &&
                 _server.GetCachedMasterAccountUserData()->userId == userId;
    if (!_isPushing) {
        return;
    }
    const auto onPushed = [this, hash = city.hash](const PellorBaseAPIResponse&) {
        // Remembered only after success, so a city that failed to arrive is sent again at a later
        // push.
        _pushedHash.SetValue(hash);
        _isPushing = false;
    };
    // Starts with the request, whatever becomes of it: a failed push has to wait as well, while an
    // unchanged city that was never sent costs no waiting time.
    _pushCooldownEnd = AntiCheatDateTime::GetUtcNow().AddSeconds(PushIntervalSeconds);
    const auto onFailed = LogAndCall("Failed to push visiting data.", {this, [this] { _isPushing = false; }});
    _server.GetAPI().GetVisitingAPI().PushVisitingData(Migrator::GetCurrentVisitingMigratorVersion(), saveGuid,
                                                       playerLevel, std::move(city.text), {},
                                                       {this, IfOK(onPushed, onFailed)}, onFailed);
}

void PellorVisitingManager::GetIslandVisitingData(const std::string& userId, const OnVisitingData& onSuccess,
                                                  const engine::Callback<>& onError) {
    // Both halves are needed. If the profile isn't cached, the city is fetched again too, since
    // one response brings both. On a hit the callback runs before this method returns.
    if (const auto kept = TryGetCachedVisitingData(userId)) {
        if (const auto profile = _server.GetGameProfileCache().TryGetProfileData(kept->ownerMasterAccountId)) {
            return onSuccess(*kept, profile);
        }
    }
    const auto onFetched = [this, userId, onSuccess](const PellorGetVisitingDataResponse& response) {
        const CachedVisitingData entry(userId, response.visitingData, AntiCheatDateTime::GetUtcNow());
        // The map gets a copy that shares the city with this entry. If no file can be written, the
        // next PruneCache drops the copy and the next visit asks the server again.
        _cachedVisitingData.insert_or_assign(userId, entry);
        entry.SaveToDisk();
        onSuccess(response.visitingData, _server.GetGameProfileCache().UpsertGameProfileData(response.gameProfile));
    };
    const auto onFailed = LogAndCall("Failed to retrieve visiting data.", onError);
    _server.GetAPI().GetVisitingAPI().GetVisitingData(userId, Migrator::GetCurrentVisitingMigratorVersion(), {},
                                                      {this, IfOK(onFetched, onFailed)}, onFailed);
}

std::shared_ptr<const PellorVisitingData> PellorVisitingManager::TryGetCachedVisitingData(const std::string& userId) {
    // Pruning first means that an expired city is never handed out.
    PruneCache();
    const auto found = _cachedVisitingData.find(userId);
    return found == _cachedVisitingData.end() ? nullptr : found->second.TryLoadData();
}

void PellorVisitingManager::RemoveFromCache(const std::string& userId) {
    // Extracting takes the entry out of the map but keeps it alive until its file is deleted. An
    // unknown id gives an empty node, and nothing happens.
    if (const auto entry = _cachedVisitingData.extract(userId)) {
        entry.mapped().DeleteFromDisk();
    }
}

void PellorVisitingManager::PruneCache() {
    // Goes through a copy, because RemoveFromCache erases from the map itself and would invalidate
    // the loop's iterator and the id it was given.
    for (const auto& [userId, entry] : std::map(_cachedVisitingData)) {
        if (entry.IsInvalid()) {
            RemoveFromCache(userId);
        }
    }
}

void PellorVisitingManager::AddLike(const std::string& userId, const engine::Callback<int>& onSuccess,
                                    const engine::Callback<>& onError) {
    const auto onLiked = [this, onSuccess](const PellorVisitingGameProfileResponse& response) {
        // The count is read from the profile just stored, so the caller's number and the cached
        // profile agree.
        onSuccess(_server.GetGameProfileCache().UpsertGameProfileData(response.gameProfile)->GetVisitingLikeAmount());
    };
    const auto onFailed = LogAndCall("Failed to add visiting like", onError);
    _server.GetAPI().GetVisitingAPI().AddLike(userId, {this, IfOK(onLiked, onFailed)}, onFailed);
}

} // namespace vtl
