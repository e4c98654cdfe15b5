#pragma once

#include "Engine/Base/OrderedMap.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <string>

namespace engine {
class WebRequest;
}

namespace vtl {

class CloudStorage;
class LiveOpsEventFactory;
class LiveOpsEventsManager;
class MiniJsonDictionary;
class User;
struct LiveOpsEventDependencies;

// Asks the server which events there are: once, when the game is built. An event that the answer leaves out goes on.
class LiveOpsEventsWebManager : public engine::Subscriber, public IStorable {
public:
    LiveOpsEventsWebManager(StorageDictionary storage, LiveOpsEventsManager& events,
                            const LiveOpsEventFactory& factory);
    StorageDictionary Serialize() override;

    void SendWebRequest(const User& user, const CloudStorage& cloudStorage,
                        const LiveOpsEventDependencies& dependencies);
    void ParseAnswer(const std::string& text);

private:
    void OnWebRequestCompleted(engine::WebRequest& request);
    void UpdateAbTests(const MiniJsonDictionary& definition);

    StorageDictionary _storage;
    LiveOpsEventsManager& _events;
    const LiveOpsEventFactory& _factory;
    engine::OrderedMap<std::string, std::string> _abTests; // the player's group in every test that was ever named
};

} // namespace vtl
