/*
 * Remembers the level and time of the last newsletter request and checks them against the
 * configured limits. CanShowNextRequest changes nothing; the caller reports each request through
 * IncrementRequestCount.
 */
#include "Model/Services/Newsletter/NewsletterRequestData.h"

#include "Definitions/Start/NewsletterProperties.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/XPLevel/XPLevel.h"

#include <utility>

namespace vtl {

NewsletterRequestData::NewsletterRequestData(StorageDictionary storage, const NewsletterProperties& properties,
                                             const XPLevel& xpLevel)
    : _storage(std::move(storage)),
      _properties(properties),
      _xpLevel(xpLevel) {
    if (const auto last = _storage.TryGetStorageDict("LastRequest")) {
        _lastRequest = {last->Get("Level", 0), Moment(*last, "Time")};
    }
}

StorageDictionary NewsletterRequestData::Serialize() {
    if (_lastRequest) {
        auto last = _storage.GetStorageDict("LastRequest");
        last.Set("Level", _lastRequest->level);
        _lastRequest->time.Write(last, "Time");
    }
    return _storage;
}

bool NewsletterRequestData::CanShowNextRequest() const {
    // A negative maximum means no limit, and 0 means never. The count is not stored, so it starts
    // at 0 with each new object.
    if (_properties.requestMaximumRequestCount >= 0 && _requestCount >= _properties.requestMaximumRequestCount) {
        return false;
    }
    // The first request depends on the level alone; there is no time to wait from.
    if (!_lastRequest) {
        return _xpLevel.GetLevel() >= _properties.requestMinimumLevel;
    }
    // Both must hold. With an interval of 5, a delay of 24 hours and a last request at level 10,
    // the next comes from level 15 on and after 86400 seconds.
    return _xpLevel.GetLevel() - _properties.requestLevelInterval >= _lastRequest->level &&
           _lastRequest->time.GetSecondsSince() >= _properties.requestMinimumDelayHours * 3600;
}

void NewsletterRequestData::IncrementRequestCount() {
    _lastRequest = {_xpLevel.GetLevel(), AntiCheatDateTime::GetUtcNow()};
    ++_requestCount;
}

} // namespace vtl
