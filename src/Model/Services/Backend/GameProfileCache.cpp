/*
 * Keeps what the game knows of other players as records that go to and from a StorageDictionary. A
 * backend profile enters through UpsertGameProfileData, which refreshes the record already held or
 * adds a new one, and each refresh stamps it with the current time. That stamp decides what
 * PruneCache drops when the cache is built from storage. Serialize writes the members back into
 * the same dictionary they were read from.
 */
#include "Model/Services/Backend/GameProfileCache.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/Backend/Records/ProfileRecords.h"
#include "Storage/Migrations/Migrator.h"

namespace vtl {

namespace {

constexpr std::string_view GameProfileDataCacheKey = "GameProfileDataCache";

} // namespace

// Delegating with an empty dictionary first gives each field its default. UpdateData may leave the
// visiting fields alone, so they need a value beforehand, and it doesn't set the user id either.
GameProfileData::GameProfileData(const PellorGameProfile& profile) : GameProfileData(StorageDictionary()) {
    _userId = profile.userId;
    UpdateData(profile);
}

// The -1 for the visiting version marks a record without visiting data, see HasVisitingData.
GameProfileData::GameProfileData(StorageDictionary storage)
    : _storage(std::move(storage)),
      _userId(_storage.Get("UserId", "00000000-0000-0000-0000-000000000000")),
      _displayName(_storage.Get("DisplayName", "unknown")),
      _playerLevel(_storage.Get("PlayerLevel", -1)),
      _visitingDataVersion(_storage.Get("VisitingDataVersion", -1)),
      _visitingLikeAmount(_storage.Get("VisitingLikeAmount", 0)),
      _lastUpdated(_storage, "LastUpdated", AntiCheatDateTime::GetUtcNow()) {}

StorageDictionary GameProfileData::Serialize() {
    _storage.Set("UserId", _userId);
    _lastUpdated.Write(_storage, "LastUpdated");
    _storage.Set("DisplayName", _displayName);
    _storage.Set("PlayerLevel", _playerLevel);
    _storage.Set("VisitingDataVersion", _visitingDataVersion);
    _storage.Set("VisitingLikeAmount", _visitingLikeAmount);
    return _storage;
}

void GameProfileData::UpdateData(const PellorGameProfile& profile) {
    _displayName = profile.displayName;
    _playerLevel = profile.playerLevel;
    // A profile may come without these keys. What an earlier answer told is then kept, not reset
    // to the defaults.
    if (profile.customProfileData.Contains(VisitingGameProfileData::DataVersionKey)) {
        _visitingDataVersion = profile.GetVisitingDataVersion();
    }
    if (profile.customProfileData.Contains(VisitingGameProfileData::LikeAmountKey)) {
        _visitingLikeAmount = profile.GetVisitingLikeAmount();
    }
    _lastUpdated = AntiCheatDateTime::GetUtcNow();
}

LocalizedString GameProfileData::GetLocalizedDisplayName() const {
    return Localization::Verbatim(_displayName);
}

// With a current migrator version of 3, data of versions 0 to 3 passes, while the default of -1
// and data of version 4 from a newer game don't.
bool GameProfileData::HasVisitingData() const {
    return _visitingDataVersion >= 0 && _visitingDataVersion <= Migrator::GetCurrentVisitingMigratorVersion();
}

GameProfileCache::GameProfileCache(StorageDictionary storage)
    : _storage(std::move(storage)),
      _profiles(_storage.GetDictionaryModels(GameProfileDataCacheKey, [](StorageDictionary profile) {
          return std::make_shared<GameProfileData>(std::move(profile));
      })) {
    // Pruning happens here and nowhere else, so a record that gets too old while the game runs
    // stays until the cache is next loaded.
    PruneCache();
}

StorageDictionary GameProfileCache::Serialize() {
    _storage.Set(GameProfileDataCacheKey, _profiles);
    return _storage;
}

std::shared_ptr<const GameProfileData> GameProfileCache::TryGetProfileData(std::string_view userId) const {
    const auto* known = _profiles.Find(userId);
    return known ? *known : nullptr;
}

std::shared_ptr<const GameProfileData> GameProfileCache::UpsertGameProfileData(const PellorGameProfile& profile) {
    // The known object is changed in place. Replacing it would leave those who hold the pointer
    // with outdated data.
    if (const auto* known = _profiles.Find(profile.userId)) {
        (*known)->UpdateData(profile);
        return *known;
    }
    return _profiles.Add(profile.userId, std::make_shared<GameProfileData>(profile));
}

void GameProfileCache::PruneCache() {
    // On 20 March this gives 6 March at the same time of day: a record last updated on 5 March
    // goes, one of exactly that moment stays.
    const auto oldest = AntiCheatDateTime::GetUtcNow().AddDays(-CacheDurationDays);
    _profiles.RemoveIf([oldest](const auto&, const auto& profile) { return profile->GetLastUpdated() < oldest; });
}

} // namespace vtl
