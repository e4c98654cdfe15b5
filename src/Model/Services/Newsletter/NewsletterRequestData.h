#pragma once

#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Time/Moment.h"

#include <cstdint>
#include <optional>

namespace vtl {

class XPLevel;
struct NewsletterProperties;

// When the player was last asked to subscribe, and whether it is time to ask again.
class NewsletterRequestData : public IStorable {
public:
    NewsletterRequestData(StorageDictionary storage, const NewsletterProperties& properties, const XPLevel& xpLevel);
    StorageDictionary Serialize() override;

    bool CanShowNextRequest() const;
    void IncrementRequestCount();

private:
    struct LastRequestData {
        std::int32_t level;
        Moment time;
    };

    StorageDictionary _storage;
    const NewsletterProperties& _properties;
    const XPLevel& _xpLevel;
    int _requestCount = 0; // in this game
    std::optional<LastRequestData> _lastRequest;
};

} // namespace vtl
