#pragma once

#include "Engine/Base/OrderedMap.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Time/Moment.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

namespace vtl {

struct PellorGameProfile;

// What is known of another player.
class GameProfileData : public IStorable {
public:
    explicit GameProfileData(const PellorGameProfile& profile);
    explicit GameProfileData(StorageDictionary storage);
    StorageDictionary Serialize() override;

    void UpdateData(const PellorGameProfile& profile); // what it doesn't tell of visits stays as it was

    const std::string& GetUserId() const { return _userId; }
    const std::string& GetDisplayName() const { return _displayName; }
    LocalizedString GetLocalizedDisplayName() const; // never read as markup
    std::int32_t GetPlayerLevel() const { return _playerLevel; }
    std::int32_t GetVisitingDataVersion() const { return _visitingDataVersion; }
    std::int32_t GetVisitingLikeAmount() const { return _visitingLikeAmount; }
    bool HasVisitingData() const; // that this version of the game can read
    engine::DateTime GetLastUpdated() const { return _lastUpdated; }

private:
    StorageDictionary _storage;
    std::string _userId;
    std::string _displayName;
    std::int32_t _playerLevel;
    std::int32_t _visitingDataVersion;
    std::int32_t _visitingLikeAmount;
    Moment _lastUpdated;
};

// The players whom the game has met in the last two weeks. Whoever holds a profile sees it change.
class GameProfileCache : public IStorable {
public:
    static constexpr int CacheDurationDays = 14;

    explicit GameProfileCache(StorageDictionary storage);
    StorageDictionary Serialize() override;

    std::shared_ptr<const GameProfileData> TryGetProfileData(std::string_view userId) const; // null for a stranger
    std::shared_ptr<const GameProfileData> UpsertGameProfileData(const PellorGameProfile& profile);
    void Forget(std::string_view userId) { _profiles.Remove(userId); }

private:
    void PruneCache();

    StorageDictionary _storage;
    engine::OrderedMap<std::string, std::shared_ptr<GameProfileData>> _profiles;
};

} // namespace vtl
