#pragma once

#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Services/Backend/Records/ProfileRecords.h"

#include <memory>
#include <string>

namespace vtl {

// A fetched city. The save knows whose it is and since when; the city itself lies in a file that the device may delete.
class CachedVisitingData {
public:
    static constexpr double ValidForSeconds = 86400;

    explicit CachedVisitingData(const StorageDictionary& storage);
    CachedVisitingData(std::string userId, PellorVisitingData data, engine::DateTime timestamp);
    StorageDictionary Serialize() const;

    bool HasExpired() const;
    bool HasFile() const;
    bool IsInvalid() const { return HasExpired() || !HasFile(); }

    // Failures of the disk are logged.
    std::shared_ptr<const PellorVisitingData> TryLoadData(); // null if it can't be read
    void SaveToDisk() const;
    void DeleteFromDisk() const;

private:
    std::string GetFilePath() const;

    std::string _userId;
    Moment _timestamp;
    std::shared_ptr<const PellorVisitingData> _data; // once it was needed
};

} // namespace vtl
