#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Storage/Properties/PropertyOverrides.h"

#include <optional>
#include <string>
#include <vector>

namespace vtl {

class WebService;

// The gifts that the game's server lists for this device. It goes on listing them for ever, so the device remembers
// which of them are over.
class ListedGifts : public engine::Subscriber, public IStorable {
public:
    ListedGifts(StorageDictionary storage, WebService& webService);
    StorageDictionary Serialize() override;

    engine::Event<> ListedEvent; // the server has answered

    const PropertyLines& GetGifts() const { return _gifts; } // names and contents
    // They are settled, or were there before the game was installed.
    bool IsOver(const std::string& name) const;
    void SetOver(const std::string& name);

private:
    void OnPullRequestCompleted(const PropertyLines& properties);

    StorageDictionary _storage;
    PropertyLines _gifts;
    std::optional<std::vector<std::string>> _over; // none before the first answer
};

} // namespace vtl
